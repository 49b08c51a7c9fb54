using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Pictures;

public enum Framing
{
    /// <summary>The whole figurine on nothing, for cards and rewards.</summary>
    Whole,

    /// <summary>The head on the colour of its rarity, for round frames.</summary>
    Head,
}

/// <summary>
/// Pictures of figurines for the interface. Each is drawn once, when it is first seen, and all share one texture
/// as long as there is room.
/// </summary>
public sealed class Portraits(Renderer renderer, ModelShelf models) : IDisposable
{
    private const int Cell = 256, Columns = 8, PerSheet = Columns * Columns;

    // Fully clear, but of the dark violet that most panels have: soft edges take on a little of it.
    private static readonly Vector4 clear = new(0.14f, 0.11f, 0.24f, 0);
    private static readonly Light light = new() { HazeFrom = 1000 };

    private readonly List<PictureTarget> sheets = [];
    private readonly Dictionary<(string Name, int Star, Framing Framing), Sprite> drawn = [];

    public IPicture Of(string name, int star = 1, Framing framing = Framing.Whole) => new Portrait(this, name, star, framing);

    public void Dispose()
    {
        foreach (var sheet in sheets)
            sheet.Dispose();
    }

    private Sprite Take(string name, int star, Framing framing)
    {
        if (drawn.TryGetValue((name, star, framing), out var sprite))
            return sprite;

        if (models.Find(name, star) is not { } model)
            return default;

        if (drawn.Count == sheets.Count * PerSheet)
            sheets.Add(new PictureTarget(Columns * Cell, Columns * Cell));

        int place = drawn.Count % PerSheet;
        var corner = new Vector2(place % Columns, place / Columns) * Cell;
        Draw(model, framing, sheets[^1].Buffer, corner);
        return drawn[(name, star, framing)] = sheets[^1].Part(corner, new Vector2(Cell));
    }

    private void Draw(FigurineModel model, Framing framing, uint target, Vector2 corner)
    {
        var mesh = model.At(Detail.Fine);
        var turn = Matrix4x4.CreateRotationY(float.DegreesToRadians(180 + 22));
        Span<Matrix4x4> joints = stackalloc Matrix4x4[Renderer.JointCount];
        Skeleton.Compose(new JointPose[Renderer.JointCount], model.Pivots, turn, joints);

        Vector3 middle;
        float height;

        if (framing == Framing.Head)
        {
            float scale = (float)(model.Recipe.Size * model.Recipe.Body.HeadSize);
            middle = Vector3.Transform(model.Recipe.Body.Head, model.Standing * turn) + Vector3.UnitY * (0.05f * scale);
            height = 0.62f * scale;
        }
        else
        {
            // Wide wings may leave the picture; a tall hat may not.
            middle = new Vector3(0, (mesh.Low.Y + mesh.High.Y) / 2, 0);
            height = MathF.Max((mesh.High.Y - mesh.Low.Y) * 1.12f, 1.02f * (float)model.Recipe.Size);
        }

        const float FieldOfView = 24;
        float distance = height / 2 / MathF.Tan(float.DegreesToRadians(FieldOfView / 2));
        var camera = new Camera(middle + new Vector3(0, 0.24f, -0.97f) * distance, middle, FieldOfView) { Near = distance * 0.3f, Far = distance * 2 };

        renderer.ShadowBox = (new Vector3(-0.8f, 0, -0.8f) * (float)model.Recipe.Size, new Vector3(0.8f, mesh.High.Y, 0.8f * (float)model.Recipe.Size));
        renderer.Add(mesh, joints, new Look(), model.At(Detail.Board));
        var background = framing == Framing.Head ? new Vector4(Pedestals.Color(model.Recipe.Rarity).Darker(0.3).Color, 1) : clear;
        renderer.DrawPicture(camera, light, target, corner, new Vector2(Cell), background);
    }

    private sealed class Portrait(Portraits owner, string name, int star, Framing framing) : IPicture
    {
        public Sprite Take(Vector2 pixels) => owner.Take(name, star, framing);
    }
}
