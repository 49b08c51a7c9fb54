using System.Numerics;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>How far a joint is from its rest: moved, turned (degrees: pitch forwards, yaw and roll to the right), and stretched.</summary>
/// <param name="Stretch">0.1 makes it a tenth higher and so much slimmer that it keeps its volume.</param>
public readonly record struct JointPose(Vector3 Move, Vector3 Turn, float Stretch)
{
    public static JointPose operator +(JointPose a, JointPose b) => new(a.Move + b.Move, a.Turn + b.Turn, a.Stretch + b.Stretch);

    public static JointPose Lerp(in JointPose from, in JointPose to, float t) =>
        new(Vector3.Lerp(from.Move, to.Move, t), Vector3.Lerp(from.Turn, to.Turn, t), float.Lerp(from.Stretch, to.Stretch, t));

    /// <summary>The joint's matrix around the point that it turns on.</summary>
    public Matrix4x4 Around(Vector3 pivot)
    {
        float height = 1 + Stretch, width = 1 / MathF.Sqrt(MathF.Max(0.1f, height));
        return Matrix4x4.CreateTranslation(-pivot)
            * Matrix4x4.CreateScale(width, height, width)
            * Matrix4x4.CreateFromYawPitchRoll(
                float.DegreesToRadians(Turn.Y), float.DegreesToRadians(Turn.X), float.DegreesToRadians(-Turn.Z))
            * Matrix4x4.CreateTranslation(pivot + Move);
    }
}
