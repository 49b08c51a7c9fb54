using System.Numerics;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;

namespace Quellmark.Client.UI.Elements;

/// <summary>Something that can be shown as a picture: a part of an atlas, or a model that is drawn anew for every frame.</summary>
public interface IPicture
{
    /// <summary>It was asked for by a name that nobody knows, and shows nothing.</summary>
    bool IsMissing => false;

    /// <summary>Once a frame while it is shown, with real time.</summary>
    void Update(float seconds)
    {
    }

    /// <summary>Called while the interface is being put together; what it gives must stay as it is until the frame is drawn.</summary>
    /// <param name="pixels">How large the picture will be on the screen.</param>
    PicturePart Take(IStudio studio, Vector2 pixels);
}

/// <summary>Shows a picture as large as possible without changing its proportions.</summary>
public class Picture : Element
{
    public Picture()
    {
    }

    public Picture(IPicture? source) => Source = source;

    public IPicture? Source { get; set; }

    /// <summary>Asked in every frame for <see cref="Source"/>.</summary>
    public Func<IPicture?>? SourceWhen { get; set; }

    /// <summary>Fills the whole element and leaves out what does not fit.</summary>
    public bool Covers { get; set; }

    /// <summary>Mixed into the picture; grey makes it darker.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Of the corners.</summary>
    public float Radius { get; set; }

    protected override void Update(float seconds)
    {
        if (SourceWhen is not null)
            Source = SourceWhen();

        Source?.Update(seconds);
    }

    protected override void Draw(Painter painter)
    {
        // What moves is filmed anew in every frame; a list that has scrolled it away need not pay for that.
        if (!painter.IsVisible(new Rect(Vector2.Zero, Size)))
            return;

        if (painter.Studio is not { } studio || Source?.Take(studio, Size * painter.PixelsPerUnit) is not { IsEmpty: false } part)
            return;

        var place = part.Size / new Vector2(1, 1 + part.Headroom);
        var shares = Size / Vector2.Max(place, Vector2.One);

        if (Covers)
        {
            // Cuts the same from both sides.
            var cut = (part.To - part.From) * (Vector2.One - shares / MathF.Max(shares.X, shares.Y)) / 2;
            painter.Picture(new Rect(Vector2.Zero, Size), part with { From = part.From + cut, To = part.To - cut }, Tint, Radius);
            return;
        }

        var shown = place * MathF.Min(shares.X, shares.Y);
        var air = new Vector2(0, shown.Y * part.Headroom);
        painter.Picture(new Rect((Size - shown) / 2 - air, shown + air), part, Tint, Radius);
    }
}
