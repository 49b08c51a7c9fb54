using System.Numerics;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>Turns the poses of a figurine's joints into the matrices that place its corners.</summary>
public static class Skeleton
{
    /// <summary>The most joints that one model has.</summary>
    public const int JointCount = 12;

    // Every joint comes after the one that it hangs on.
    private static readonly Joint[] parents =
        [Joint.Root, Joint.Root, Joint.Body, Joint.Lid, Joint.Body, Joint.Body, Joint.RightArm, Joint.LeftArm, Joint.Body, Joint.Body,
            Joint.Body, Joint.Root];

    /// <param name="pivots">Where the joints are at rest.</param>
    /// <param name="place">Where the figurine stands.</param>
    public static void Compose(ReadOnlySpan<JointPose> pose, IReadOnlyList<Vector3> pivots, in Matrix4x4 place, Span<Matrix4x4> matrices)
    {
        matrices[0] = OnItsEdge(pose[0]) * place;

        for (int joint = 1; joint < matrices.Length; joint++)
        {
            var parent = matrices[(int)parents[joint]];
            matrices[joint] = pose[joint] == default ? parent : pose[joint].Around(pivots[joint]) * parent;
        }
    }

    /// <summary>A pedestal that leans stands on its edge, not in the table.</summary>
    private static Matrix4x4 OnItsEdge(in JointPose pose)
    {
        const float Radius = (float)Pedestals.Radius * 1.15f;
        var (pitch, roll) = (float.DegreesToRadians(pose.Turn.X), float.DegreesToRadians(pose.Turn.Z));
        var edge = new Vector3(MathF.Sin(roll), 0, MathF.Sin(pitch)) * Radius;
        var lifted = new Vector3(MathF.Sign(roll) * (1 - MathF.Cos(roll)), 0, MathF.Sign(pitch) * (1 - MathF.Cos(pitch))) * Radius;
        return (pose with { Move = pose.Move + lifted + Vector3.UnitY * edge.Length() }).Around(Vector3.Zero);
    }
}
