using System.Numerics;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// The weight of a figurine: it leans back when it is pulled along, stretches in flight and is squashed when it
/// lands. It only watches where the figurine is, so hops, walks and a player's finger all feel the same.
/// </summary>
public sealed class Sway
{
    private const float Stiffness = 260, Damping = 17;

    // A jump further than this is no movement: the piece was put somewhere else.
    private const float Teleport = 3;

    private Vector3? last;
    private Vector3 velocity;
    private Vector3 lean;
    private Vector3 leanSpeed;

    /// <summary>Adds to the pose what the last movement does to the body.</summary>
    /// <param name="turn">How the figurine stands, for what is forwards to it.</param>
    public void AddTo(Span<JointPose> pose, Vector3 position, Quaternion turn, float seconds)
    {
        if (seconds <= 0)
            return;

        var moved = position - (last ?? position);
        last = position;
        var now = moved.Length() > Teleport ? Vector3.Zero : moved / seconds;
        var push = Vector3.Clamp((now - velocity) * 0.9f, new Vector3(-14), new Vector3(14));
        velocity = now;

        // A spring in small steps, so that a slow frame does not make it explode.
        leanSpeed -= push;

        for (float left = Math.Min(seconds, 0.1f); left > 0; left -= 0.01f)
        {
            float step = Math.Min(left, 0.01f);
            leanSpeed += (-lean * Stiffness - leanSpeed * Damping) * step;
            lean += leanSpeed * step;
        }

        var local = Vector3.Transform(lean, Quaternion.Inverse(turn));
        pose[1] += new JointPose(default, new Vector3(local.Z, 0, local.X) * 28, Math.Clamp(local.Y * 0.45f, -0.3f, 0.25f));
    }
}
