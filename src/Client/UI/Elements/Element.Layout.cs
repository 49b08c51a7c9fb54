using System.Numerics;

namespace Quellmark.Client.UI.Elements;

// Two passes: every element says how much room it wants, and then its parent gives it a place.
public partial class Element
{
    private Rect bounds;
    private bool isMeasured, isArranged;
    private Vector2 measuredIn;

    /// <summary>The room that the content wants, padding included, where there is at most this much of it.</summary>
    protected virtual Vector2 MeasureContent(Vector2 room)
    {
        var wanted = Vector2.Zero;

        foreach (var child in Children)
        {
            if (child.Visible)
                wanted = Vector2.Max(wanted, child.Measure(room - Padding.Size));
        }

        return wanted + Padding.Size;
    }

    /// <summary>Gives the children their places with <see cref="Place"/>.</summary>
    protected virtual void ArrangeContent()
    {
        var room = new Rect(Padding.From, Size - Padding.Size);

        foreach (var child in Children)
        {
            if (child.Visible)
                Place(child, room, Align);
        }
    }

    /// <summary>What decides the size has changed.</summary>
    protected internal void Relayout()
    {
        // A parent is never clean while a visible child is not, so the way up ends at the first that knows already.
        for (var element = this; element is not null && (element.isMeasured || element.isArranged); element = element.Parent)
            element.isMeasured = element.isArranged = false;
    }

    protected void SetLayout<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Relayout();
    }

    /// <summary>Puts a child into a part of this element.</summary>
    protected static void Place(Element child, Rect slot, Anchor align)
    {
        var room = slot.Size - child.Margin.Size;
        var wanted = child.Measure(slot.Size) - child.Margin.Size;
        var size = new Vector2(child.Width.In(room.X, wanted.X), child.Height.In(room.Y, wanted.Y));
        child.Arrange(new Rect(slot.From + child.Margin.From + (child.At ?? align).Of(room - size), size));
    }

    /// <summary>The last answer of <see cref="Measure"/>.</summary>
    protected internal Vector2 Measured { get; private set; }

    /// <summary>The size that it wants with its margin.</summary>
    protected internal Vector2 Measure(Vector2 room)
    {
        // In less room that is still enough, the answer stays the same.
        if (isMeasured && IsBetween(Measured.X, room.X, measuredIn.X) && IsBetween(Measured.Y, room.Y, measuredIn.Y))
            return Measured;

        var inner = Vector2.Max(Vector2.Zero, room - Margin.Size);
        inner = new Vector2(Width.Within(inner.X), Height.Within(inner.Y));
        var content = MeasureContent(inner);

        measuredIn = room;
        isMeasured = true;
        return Measured = Margin.Size + new Vector2(
            Width.Units ?? Math.Max(content.X, Width.Least), Height.Units ?? Math.Max(content.Y, Height.Least));

        static bool IsBetween(float wanted, float room, float before) => room == before || wanted <= room && room <= before;
    }

    /// <summary>Moves a child without a new layout, as scrolling does.</summary>
    private protected static void Shift(Element child, Vector2 way) => child.bounds = new Rect(child.bounds.From + way, child.Size);

    internal void Arrange(Rect place)
    {
        bool isSameSize = place.Size == Size;
        bounds = place;

        if (isArranged && isSameSize)
            return;

        ArrangeContent();
        isArranged = true;
    }
}
