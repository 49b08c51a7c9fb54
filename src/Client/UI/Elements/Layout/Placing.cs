using System.Numerics;

namespace Quellmark.Client.UI.Elements;

internal static class Placing
{
    /// <summary>Gives an element a rectangle of its parent, or of the canvas when the parent begins at <paramref name="origin"/>.</summary>
    public static void PutAt(this Element element, Rect rect, Vector2 origin = default)
    {
        element.At = Anchor.TopLeft;
        element.Margin = new Edges(rect.X - origin.X, rect.Y - origin.Y, 0, 0);
        (element.Width, element.Height) = (rect.Width, rect.Height);
    }

    /// <summary>The same, with all that is in it drawn so many times as large.</summary>
    public static void PutAt(this Element element, Rect rect, float scale)
    {
        element.PutAt(rect with { Width = rect.Width / scale, Height = rect.Height / scale });
        (element.Pivot, element.Scale) = (Anchor.TopLeft, new Vector2(scale));
    }
}
