using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>Children side by side, from left to right.</summary>
public class Row() : Line(isRow: true);

/// <summary>Children below each other.</summary>
public class Column() : Line(isRow: false);

/// <summary>
/// Children one after another. Those that fill share what the others leave; when nobody fills, the children stand
/// together where <see cref="Element.Align"/> says. A line can be turned from a column into a row.
/// </summary>
public class Line(bool isRow) : Element
{
    public bool IsRow { get; set => SetLayout(ref field, value); } = isRow;

    /// <summary>Between two children.</summary>
    public float Gap { get; set => SetLayout(ref field, value); }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        var (along, across) = MeasureAll(Split(room - Padding.Size), out _, out _);
        return Split(new(along, across)) + Padding.Size;
    }

    protected override void ArrangeContent()
    {
        var room = Split(Size - Padding.Size);
        MeasureAll(room, out float spare, out float weights);
        float place = weights > 0 ? 0 : spare * (IsRow ? Align.X : Align.Y);

        foreach (var child in Children)
        {
            if (!child.Visible)
                continue;

            float weight = Weight(child);
            float length = weight > 0 ? spare * weight / weights : Split(child.Measured).X;

            Place(child, new Rect(Padding.From + Split(new(place, 0)), Split(new(length, room.Y))), Align);
            place += length + Gap;
        }
    }

    /// <summary>Works in lengths along the line (X) and across it (Y).</summary>
    private (float Along, float Across) MeasureAll(Vector2 room, out float spare, out float weights)
    {
        float known = -Gap, along = 0, across = 0;
        weights = 0;

        foreach (var child in Children)
        {
            if (!child.Visible)
                continue;

            known += Gap + (Units(child) ?? 0);
            weights += Weight(child);
        }

        foreach (var child in Children)
        {
            if (!child.Visible || Weight(child) > 0)
                continue;

            // Who fits its content may take what the fixed ones leave; the first gets it first.
            float most = Units(child) ?? Math.Max(0, room.X - known - along);
            var size = Split(child.Measure(Split(new(most, room.Y))));
            along += Units(child) is null ? size.X : 0;
            across = Math.Max(across, size.Y);
        }

        along += Math.Max(0, known);
        spare = Math.Max(0, room.X - along);

        if (weights == 0)
            return (along, across);

        foreach (var child in Children)
        {
            if (!child.Visible || Weight(child) == 0)
                continue;

            var size = Split(child.Measure(Split(new(spare * Weight(child) / weights, room.Y))));
            along += size.X;
            across = Math.Max(across, size.Y);
        }

        return (along, across);
    }

    private Length Along(Element child) => IsRow ? child.Width : child.Height;

    private float Weight(Element child) => Along(child).Weight;

    /// <summary>The whole length of a child that has a fixed one.</summary>
    private float? Units(Element child) => Along(child).Units + (IsRow ? child.Margin.Size.X : child.Margin.Size.Y);

    private Vector2 Split(Vector2 size) => IsRow ? size : new Vector2(size.Y, size.X);
}
