using System.Numerics;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// A movement, written as a few poses: for each joint, what it does at which part of the clip (0 to 1). Between two
/// poses it speeds up and slows down; a snappy movement has its poses close together. A loop ends as it began.
/// </summary>
public sealed class Clip(string name, float seconds, bool isLoop = false)
{
    private readonly List<Track> tracks = [];

    private delegate JointPose Reading(Vector3 value);

    public string Name { get; } = name;

    public float Seconds { get; } = seconds;

    public bool IsLoop { get; } = isLoop;

    /// <summary>Turns a joint: the part of the clip, then pitch, yaw and roll in degrees.</summary>
    public Clip Turn(Joint joint, params ReadOnlySpan<(double At, double Pitch, double Yaw, double Roll)> keys) =>
        Add(joint, Convert(keys), static value => new JointPose(default, value, 0));

    /// <summary>Moves a joint: the part of the clip, then right, up and forwards.</summary>
    public Clip Move(Joint joint, params ReadOnlySpan<(double At, double X, double Y, double Z)> keys) =>
        Add(joint, Convert(keys), static value => new JointPose(value, default, 0));

    /// <summary>Stretches a joint by so much of its height, or squashes it.</summary>
    public Clip Stretch(Joint joint, params ReadOnlySpan<(double At, double By)> keys)
    {
        var points = new Vector4[keys.Length];

        for (int i = 0; i < keys.Length; i++)
            points[i] = new Vector4((float)keys[i].By, 0, 0, (float)keys[i].At);

        return Add(joint, points, static value => new JointPose(default, default, value.X));
    }

    /// <summary>Adds this clip's pose at a moment to a pose.</summary>
    /// <param name="at">In parts of the clip; beyond 1 a loop goes on and any other clip holds its end.</param>
    public void AddTo(Span<JointPose> pose, float at)
    {
        at = IsLoop ? at - MathF.Floor(at) : Math.Clamp(at, 0, 1);

        foreach (var track in tracks)
            pose[(int)track.Joint] += track.Read(Between(track.Keys, at));
    }

    private static Vector3 Between(Vector4[] keys, float at)
    {
        int next = 0;
        while (next < keys.Length && keys[next].W <= at)
            next++;

        if (next == 0 || next == keys.Length)
            return Value(keys[Math.Min(next, keys.Length - 1)]);

        var (from, to) = (keys[next - 1], keys[next]);
        float t = (at - from.W) / (to.W - from.W);
        return Vector3.Lerp(Value(from), Value(to), t * t * (3 - 2 * t));
    }

    private static Vector3 Value(Vector4 key) => new(key.X, key.Y, key.Z);

    private static Vector4[] Convert(ReadOnlySpan<(double At, double X, double Y, double Z)> keys)
    {
        var points = new Vector4[keys.Length];

        for (int i = 0; i < keys.Length; i++)
            points[i] = new Vector4((float)keys[i].X, (float)keys[i].Y, (float)keys[i].Z, (float)keys[i].At);

        return points;
    }

    private Clip Add(Joint joint, Vector4[] keys, Reading read)
    {
        tracks.Add(new Track(joint, keys, read));
        return this;
    }

    // W of a key is its moment.
    private readonly record struct Track(Joint Joint, Vector4[] Keys, Reading Read);
}
