using System.Diagnostics;
using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Resources;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;

namespace Quellmark.Client.Platform;

/// <summary>
/// Makes the pictures of the interface on the card. Stills share one texture as long as there is room. Each has smaller copies beside
/// it: a large picture that is shown small would be jagged, and a copy costs a frame less than a shader that smooths.
/// </summary>
internal sealed class Studio(Renderer renderer) : IStudio, IDisposable
{
    // A larger sheet takes a software renderer so long to make that the frame stutters.
    private const int Cell = 256, Copies = 3, WithCopies = Cell + Cell / 2, Columns = 3, Rows = 4, PerSheet = Columns * Rows;

    // A copy may be so much smaller than it is shown, as a power of two; the letters beside it are sharper than that anyway.
    private const float Blur = 0.3f;

    private const int SmallestSide = 16, LargestSide = 1280;

    // On Low a large film is drawn so much larger and shown shrunk. That smooths its edges, at half the price of several samples.
    private const float Oversize = 1.5f;

    // While a film is late, new stills are made only in a picture that has more time than this: a photograph, which leaves nothing out.
    private static readonly TimeSpan timeForLateFilm = TimeSpan.FromMilliseconds(20);

    private readonly List<PictureTarget> sheets = [];
    private readonly Dictionary<IMotif, (PictureTarget Sheet, Vector2 Corner, int Copies)> stills = [];
    private readonly Shelf<IMotif, PictureTarget> films = new(framesToKeep: 120);
    private readonly Shelf<WebPicture, Texture> prints = new(framesToKeep: 120);
    private bool isFilmLate, wasFilmLate;

    /// <summary>They are kept for good: there are no more of them than the content has figurines and arenas.</summary>
    public int Stills => stills.Count;

    public int Sheets => sheets.Count;

    /// <summary>
    /// What is left of the time for new stills in the present picture. One that is begun is finished; the others wait, and all of them
    /// for a film that found no time in the picture before: it is what a dialog is about.
    /// </summary>
    public TimeSpan TimeForStills { get; set; }

    public PicturePart Still(IMotif motif, Vector2 pixels)
    {
        if (!stills.TryGetValue(motif, out var still))
        {
            if (TimeForStills <= (wasFilmLate ? timeForLateFilm : TimeSpan.Zero))
                return default;

            long begun = Stopwatch.GetTimestamp();
            stills[motif] = still = Take(motif);
            TimeForStills -= Stopwatch.GetElapsedTime(begun);
        }

        float larger = Cell / MathF.Max(pixels.X, MathF.Max(pixels.Y, 1));
        int copy = Math.Clamp((int)(MathF.Log2(larger) + Blur), 0, still.Copies);

        // From the middle of its outermost pixels, or the neighbours would shine through.
        return still.Sheet.Part(still.Corner + PlaceOf(copy) + new Vector2(0.5f), new Vector2((Cell >> copy) - 1));
    }

    /// <summary>The first copy stands beside the picture, and each smaller one above the one before.</summary>
    private static Vector2 PlaceOf(int copy) => copy == 0 ? Vector2.Zero : new Vector2(Cell, Cell - (Cell >> (copy - 1)));

    private (PictureTarget Sheet, Vector2 Corner, int Copies) Take(IMotif motif)
    {
        if (stills.Count == sheets.Count * PerSheet)
            sheets.Add(new PictureTarget(Columns * WithCopies, Rows * Cell));

        int place = stills.Count % PerSheet, copies = 0;
        var (sheet, corner) = (sheets[^1], new Vector2(place % Columns * WithCopies, place / Columns * Cell));
        renderer.DrawPicture(motif, sheet, corner, new Vector2(Cell));

        while (copies < Copies && renderer.TryHalve(sheet, corner + PlaceOf(copies), Cell >> copies, corner + PlaceOf(copies + 1)))
            copies++;

        return (sheet, corner, copies);
    }

    public PicturePart Film(IMotif motif, Vector2 pixels)
    {
        float side = MathF.Max(pixels.X, pixels.Y);
        bool isThrifty = !renderer.Settings.IsLitByPixel && side > Cell;
        pixels *= MathF.Min(isThrifty ? Oversize : 1, LargestSide / side);
        var size = Vector2.Max(new(SmallestSide), Vector2.Round(pixels));

        long begun = Stopwatch.GetTimestamp();
        var target = films.Find(motif);
        bool isSeen = target is { HasDepths: true };

        if (target?.Size != size)
            target = films.Put(motif, new PictureTarget((int)size.X, (int)size.Y));

        if (!isThrifty)
        {
            renderer.DrawPicture(motif, target, default, size);
            return target.Part(default, size);
        }

        // A software renderer may need half a frame for each of the two pieces of memory; then the film begins a frame or two later.
        if (IsTooLate())
            return default;

        target.AddDepths();

        if (IsTooLate())
            return default;

        renderer.DrawLargePicture(motif, target, isLitByPixel: false);
        return target.Part(default, size);

        bool IsTooLate()
        {
            bool isLate = !isSeen && 2 * Stopwatch.GetElapsedTime(begun) > TimeForStills;

            isFilmLate |= isLate;
            return isLate;
        }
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
        (wasFilmLate, isFilmLate) = (isFilmLate, false);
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
