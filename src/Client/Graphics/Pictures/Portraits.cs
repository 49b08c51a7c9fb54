using System.Numerics;
using Quellmark.Client.Graphics.Animation;
using Quellmark.Client.UI.Elements;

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

    private readonly List<PictureTarget> sheets = [];
    private readonly Dictionary<(string Name, int Star, Framing Framing), PicturePart> drawn = [];

    public IPicture Of(string name, int star = 1, Framing framing = Framing.Whole) => new Portrait(this, name, star, framing);

    public void Dispose()
    {
        foreach (var sheet in sheets)
            sheet.Dispose();
    }

    private PicturePart Take(string name, int star, Framing framing)
    {
        if (drawn.TryGetValue((name, star, framing), out var part))
            return part;

        if (models.Find(name, star) is not { } model)
            return default;

        if (drawn.Count == sheets.Count * PerSheet)
            sheets.Add(new PictureTarget(Columns * Cell, Columns * Cell));

        int place = drawn.Count % PerSheet;
        var corner = new Vector2(place % Columns, place / Columns) * Cell;
        Photo.Take(renderer, model, stackalloc JointPose[Renderer.JointCount], yaw: 22, framing, sheets[^1].Buffer, corner, Cell);
        return drawn[(name, star, framing)] = sheets[^1].Part(corner, new Vector2(Cell));
    }

    private sealed class Portrait(Portraits owner, string name, int star, Framing framing) : IPicture
    {
        public PicturePart Take(Vector2 pixels) => owner.Take(name, star, framing);
    }
}
