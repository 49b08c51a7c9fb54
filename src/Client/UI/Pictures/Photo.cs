using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.UI.Pictures;

/// <summary>Puts one figurine into a square picture, as large as it fits.</summary>
internal static class Photo
{
    /// <summary>A little from the side, so that a nose is seen to be one.</summary>
    public const float UsualYaw = 22;

    /// <param name="yaw">In degrees; 0 looks at the player.</param>
    /// <param name="headroom">How much higher than its width the picture is; the figurine stays as large as without.</param>
    public static void Take(
        Drawing drawing, FigurineModel model, ReadOnlySpan<JointPose> pose, float yaw, Framing framing, float headroom = 0)
    {
        var mesh = model.At(Detail.Fine).Mesh;
        var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(180 + yaw));
        Span<Matrix4x4> joints = stackalloc Matrix4x4[Skeleton.JointCount];
        Skeleton.Compose(pose, model.Pivots, turn, joints);

        Vector3 middle;
        float height;

        if (framing == Framing.Head)
        {
            float scale = (float)(model.Recipe.Size * model.Recipe.Body.HeadSize);

            // A king is nobody without his crown.
            var (up, high) = model.Recipe.Rank == Rank.King ? (0.13f, 0.84f) : (0.05f, 0.62f);
            middle = Vector3.Transform(model.Recipe.Body.Head, model.Standing * turn) + Vector3.UnitY * (up * scale);
            height = high * scale;
        }
        else
        {
            // Wide wings may leave the picture; a tall hat may not, nor the corner of a chest.
            middle = (mesh.Low + mesh.High) / 2 * Vector3.UnitY;
            float width = 0;

            if (model.Recipe.Rank == Rank.Thing)
            {
                middle = Vector3.Transform(middle with { X = (mesh.Low.X + mesh.High.X) / 2 }, turn);
                width = (mesh.High.X - mesh.Low.X) * 1.02f + (mesh.High.Z - mesh.Low.Z) * 0.4f;
            }

            height = MathF.Max((mesh.High.Y - mesh.Low.Y) * 1.12f, MathF.Max(width, 1.02f * (float)model.Recipe.Size));
        }

        const float FieldOfView = 24;
        float distance = height / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        drawing.Camera = new Camera(middle + new Vector3(0, 0.24f, -0.97f) * distance, middle, FieldOfView)
        {
            Near = distance * 0.3f, Far = distance * 2, Headroom = headroom,
        };

        drawing.ShadowBox = (
            new Vector3(-0.8f, 0, -0.8f) * (float)model.Recipe.Size, new Vector3(0.8f, mesh.High.Y, 0.8f * (float)model.Recipe.Size));
        drawing.Light = Light.Studio;
        drawing.Add(model.At(Detail.Fine), joints, new Look(), model.At(Detail.Board));

        if (framing == Framing.Head)
            drawing.Background = new Vector4(Pedestals.Color(model.Rarity).Darker(0.3).Color, 1);
    }
}
