using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Pictures;

/// <summary>Draws one figurine into a square of a picture, as large as it fits.</summary>
internal static class Photo
{
    // Fully clear, but of the dark violet that most panels have: soft edges take on a little of it.
    private static readonly Vector4 clear = new(0.14f, 0.11f, 0.24f, 0);

    /// <param name="yaw">In degrees; 0 looks at the player.</param>
    public static void Take(
        Renderer renderer, FigurineModel model, ReadOnlySpan<JointPose> pose, float yaw, Framing framing, uint target, Vector2 corner,
        float side)
    {
        var mesh = model.At(Detail.Fine);
        var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(180 + yaw));
        Span<Matrix4x4> joints = stackalloc Matrix4x4[Renderer.JointCount];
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
            middle = new Vector3(0, (mesh.Low.Y + mesh.High.Y) / 2, 0);
            float width = model.Recipe.Rank == Rank.Thing ? (mesh.High.X - mesh.Low.X) * 1.02f + (mesh.High.Z - mesh.Low.Z) * 0.4f : 0;
            height = MathF.Max((mesh.High.Y - mesh.Low.Y) * 1.12f, MathF.Max(width, 1.02f * (float)model.Recipe.Size));
        }

        const float FieldOfView = 24;
        float distance = height / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        var camera = new Camera(middle + new Vector3(0, 0.24f, -0.97f) * distance, middle, FieldOfView)
        {
            Near = distance * 0.3f, Far = distance * 2,
        };

        renderer.ShadowBox = (
            new Vector3(-0.8f, 0, -0.8f) * (float)model.Recipe.Size, new Vector3(0.8f, mesh.High.Y, 0.8f * (float)model.Recipe.Size));
        renderer.Add(mesh, joints, new Look(), model.At(Detail.Board));
        var background = framing == Framing.Head ? new Vector4(Pedestals.Color(model.Recipe.Rarity).Darker(0.3).Color, 1) : clear;
        renderer.DrawPicture(camera, Light.Studio, target, corner, new Vector2(side), background);
    }
}
