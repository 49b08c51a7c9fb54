using System.Diagnostics;
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.Resources;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Platform;

/// <summary>Makes the pictures of the interface on the card. Stills share one texture as long as there is room.</summary>
internal sealed class Studio(Renderer renderer) : IStudio, IDisposable
{
    // A larger sheet takes a software renderer so long to make that the frame stutters.
    private const int Cell = 256, Columns = 4, PerSheet = Columns * Columns;
    private const int SmallestSide = 16, LargestSide = 1280;

    // On Low a large film is drawn so much larger and shown shrunk. That smooths its edges, at half the price of several samples.
    private const float Oversize = 1.5f;

    private readonly List<PictureTarget> sheets = [];
    private readonly Dictionary<IMotif, PicturePart> stills = [];
    private readonly Shelf<IMotif, PictureTarget> films = new(framesToKeep: 120);
    private readonly Shelf<WebPicture, Texture> prints = new(framesToKeep: 120);

    /// <summary>They are kept for good: there are no more of them than the content has figurines and arenas.</summary>
    public int Stills => stills.Count;

    public int Sheets => sheets.Count;

    /// <summary>What is left of the time for new stills in the present picture. One that is begun is finished; the others wait.</summary>
    public TimeSpan TimeForStills { get; set; }

    public PicturePart Still(IMotif motif)
    {
        if (stills.TryGetValue(motif, out var part) || TimeForStills <= TimeSpan.Zero)
            return part;

        long begun = Stopwatch.GetTimestamp();

        if (stills.Count == sheets.Count * PerSheet)
            sheets.Add(new PictureTarget(Columns * Cell, Columns * Cell));

        int place = stills.Count % PerSheet;
        var corner = new Vector2(place % Columns, place / Columns) * Cell;
        renderer.DrawPicture(motif, sheets[^1], corner, new Vector2(Cell));
        TimeForStills -= Stopwatch.GetElapsedTime(begun);
        return stills[motif] = sheets[^1].Part(corner, new Vector2(Cell));
    }

    public PicturePart Film(IMotif motif, Vector2 pixels)
    {
        float side = MathF.Max(pixels.X, pixels.Y);
        bool isThrifty = !renderer.Settings.IsLitByPixel && side > Cell;
        pixels *= MathF.Min(isThrifty ? Oversize : 1, LargestSide / side);
        var size = Vector2.Max(new(SmallestSide), Vector2.Round(pixels));

        if (films.Find(motif) is not { } target || target.Size != size)
            target = films.Put(motif, new PictureTarget((int)size.X, (int)size.Y));

        if (isThrifty)
            renderer.DrawLargePicture(motif, target, Lighting.CornersAndShadows);
        else
            renderer.DrawPicture(motif, target, default, size);

        return target.Part(default, size);
    }

    public PicturePart Print(WebPicture picture)
    {
        var (width, height, pixels) = picture;
        var texture = prints.Find(picture)
            ?? prints.Put(picture, new Texture(width, height, Raylib_cs.PixelFormat.UncompressedR8G8B8A8, pixels));
        return new PicturePart(texture.Id, Vector2.Zero, Vector2.One, new Vector2(width, height));
    }

    public void EndFrame()
    {
        films.EndFrame();
        prints.EndFrame();
    }

    public void Dispose()
    {
        films.Dispose();
        prints.Dispose();

        foreach (var sheet in sheets)
            sheet.Dispose();
    }
}
