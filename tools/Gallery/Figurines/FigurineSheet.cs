using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;

namespace Quellmark.Gallery;

/// <summary>
/// Figurines side by side as on a printed sheet: each stands at a pixel of the window and is so many pixels high,
/// and all show the same side, as if seen from far away.
/// </summary>
public sealed class FigurineSheet
{
    private const float Distance = 200;

    private static readonly Vector3 eye = Vector3.Normalize(new Vector3(0, 0.45f, -1)) * Distance;
    private static readonly JointPose[] atRest = new JointPose[Skeleton.JointCount];
    private static readonly Light light = Light.Studio with { Backdrop = new(0.93f, 0.88f, 0.78f) };

    private readonly List<(FigurineModel Model, Vector2 Foot, float Height, float Yaw, JointPose[]? Pose, Look Look)> standing = [];

    /// <param name="foot">The middle of the pedestal, in pixels.</param>
    /// <param name="height">What a figurine of height 1 measures, in pixels.</param>
    /// <param name="yaw">0 looks at the player, more turns it to its left.</param>
    /// <param name="pose">Rests when there is none.</param>
    public void Add(string name, int star, Vector2 foot, float height, float yaw = 20, JointPose[]? pose = null, Look? look = null)
    {
        if (FigurineModel.Find(name, star) is { } model)
            standing.Add((model, foot, height, yaw, pose, look ?? new Look()));
    }

    public void AddTo(Drawing drawing)
    {
        var size = drawing.Size;

        // One unit of the world is one hundredth of the window's height.
        var camera = new Camera(eye, default) { FlatHeight = 100, Near = 20, Far = 380 };
        float half = 50 * MathF.Max(size.X / size.Y, 1);
        drawing.ShadowBox = (new(-half, 0, -130), new(half, 45, 130));

        Span<Matrix4x4> joints = stackalloc Matrix4x4[Skeleton.JointCount];

        foreach (var (model, foot, height, yaw, pose, look) in standing)
        {
            var place = Matrix4x4.CreateScale(height * 100 / size.Y)
                * Matrix4x4.CreateRotationY(float.DegreesToRadians(180 + yaw))
                * Matrix4x4.CreateTranslation(camera.ToWorld(foot, size).AtHeight(0) ?? default);
            Skeleton.Compose(pose ?? atRest, model.Pivots, place, joints);
            drawing.Add(model.At(height > 80 ? Detail.Fine : drawing.Settings.Pieces), joints, look, model.Caster);
        }

        (drawing.Camera, drawing.Light, drawing.Background) = (camera, light, new Vector4(light.Backdrop, 1));
        standing.Clear();
    }
}
