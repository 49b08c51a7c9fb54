using System.Numerics;

namespace Quellmark.Engine;

/// <summary>
/// The tweens of a world. A tween belongs to a target: killing by target, or the target's destruction, ends it
/// without completing.
/// </summary>
public sealed class Tweens(Clock clock, Log log)
{
    private readonly List<Tween> running = [];

    public int Count => running.Count;

    /// <summary>Hands the eased progress from 0 to 1 to <paramref name="apply"/>. All other tweens are built on this one.</summary>
    public Tween Run(object? target, float seconds, Action<float> apply)
    {
        var tween = new Tween(target, seconds, apply);
        running.Add(tween);
        return tween;
    }

    public Tween Value(object? target, float from, float to, float seconds, Action<float> apply) =>
        Run(target, seconds, t => apply(from + (to - from) * t));

    /// <summary>Counts a number up or down; it stops exactly at <paramref name="to"/>.</summary>
    public Tween CountTo(object? target, int from, int to, float seconds, Action<int> apply) =>
        Run(target, seconds, t => apply(from + (int)MathF.Round((to - from) * t)));

    /// <summary>Blends four numbers at once; colours, for example.</summary>
    public Tween Value(object? target, Vector4 from, Vector4 to, float seconds, Action<Vector4> apply) =>
        Run(target, seconds, t => apply(Vector4.Lerp(from, to, t)));

    public Tween Move(SceneObject thing, Vector3 to, float seconds)
    {
        var from = thing.Transform.Position;
        return Run(thing, seconds, t => thing.Transform.Position = Vector3.Lerp(from, to, t));
    }

    public Tween MoveLocal(SceneObject thing, Vector3 to, float seconds)
    {
        var from = thing.Transform.LocalPosition;
        return Run(thing, seconds, t => thing.Transform.LocalPosition = Vector3.Lerp(from, to, t));
    }

    public Tween ScaleLocal(SceneObject thing, Vector3 to, float seconds)
    {
        var from = thing.Transform.LocalScale;
        return Run(thing, seconds, t => thing.Transform.LocalScale = Vector3.Lerp(from, to, t));
    }

    public Tween Rotate(SceneObject thing, Quaternion to, float seconds)
    {
        var from = thing.Transform.Rotation;
        return Run(thing, seconds, t => thing.Transform.Rotation = Quaternion.Slerp(from, to, t));
    }

    public Sequence Sequence(object? target, bool onRealTime = false) => new(this, target, onRealTime);

    /// <summary>Ends all tweens of a target where they are; none of them completes.</summary>
    public void Kill(object target)
    {
        foreach (var tween in running)
        {
            if (ReferenceEquals(tween.Target, target))
                tween.Kill();
        }
    }

    public bool IsMoving(object target)
    {
        foreach (var tween in running)
        {
            if (!tween.IsDone && ReferenceEquals(tween.Target, target))
                return true;
        }

        return false;
    }

    internal void Update()
    {
        // By index: a tween that completes may start the next one.
        for (int i = 0; i < running.Count; i++)
        {
            var tween = running[i];

            if (tween.Target is IMortal { IsDestroyed: true })
                tween.Kill();

            if (tween.IsDone)
                continue;

            try
            {
                tween.Advance(tween.IsOnRealTime ? clock.RealDeltaTime : clock.DeltaTime);
            }
            catch (Exception failure)
            {
                log.Failure(tween.Target, failure);
                tween.Kill();
            }
        }

        running.RemoveAll(static tween => tween.IsDone);
    }
}
