using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// Children in cells of the same width, from left to right and then in the next line. A line is as high as its highest child.
/// </summary>
public class VNUIGrid : Element
{
    public int Columns { get; set => SetLayout(ref field, Math.Max(1, value)); } = 1;

    /// <summary>In more room than this there are more columns, so that the cells keep their size. Without it there never are.</summary>
    public float? GrowsFrom { get; set => SetLayout(ref field, value); }

    /// <summary>How many there are in the room that the grid has.</summary>
    public int ColumnsNow => ColumnsIn(Size.X);

    /// <summary>Between two children of a line.</summary>
    public float Gap { get; set => SetLayout(ref field, value); }

    /// <summary>Between two lines; without it the same as <see cref="Gap"/>.</summary>
    public float? LineGap { get; set => SetLayout(ref field, value); }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        int columns = ColumnsIn(room.X);
        float cell = CellWidth(room.X, columns), height = 0;

        if (float.IsInfinity(cell))
            cell = Children.Where(child => child.Visible).Select(child => child.Measure(new(cell)).X).DefaultIfEmpty().Max();

        for (int start = 0; start < Children.Count;)
        {
            int end = EndOfLine(start, columns);
            height += (start > 0 ? LineGap ?? Gap : 0) + LineHeight(start, end, cell);
            start = end;
        }

        return new Vector2(cell * columns + Gap * (columns - 1), height) + Padding.Size;
    }

    protected override void ArrangeContent()
    {
        int columns = ColumnsNow;
        float cell = CellWidth(Size.X, columns), top = Padding.Top;

        for (int start = 0; start < Children.Count;)
        {
            int end = EndOfLine(start, columns), column = 0;
            float height = LineHeight(start, end, cell);

            for (int i = start; i < end; i++)
            {
                if (Children[i].Visible)
                    Place(Children[i], new Rect(Padding.Left + column++ * (cell + Gap), top, cell, height), Align);
            }

            top += height + (LineGap ?? Gap);
            start = end;
        }
    }

    private int ColumnsIn(float width) =>
        GrowsFrom is { } usual && float.IsFinite(width) ? Math.Max(Columns, (int)(Columns * width / usual)) : Columns;

    private float CellWidth(float width, int columns) => (width - Padding.Size.X - Gap * (columns - 1)) / columns;

    /// <summary>Invisible children take no cell; those at the end belong to the last line.</summary>
    private int EndOfLine(int start, int columns)
    {
        int end = start;

        for (int seen = 0; end < Children.Count && (seen < columns || !Children[end].Visible); end++)
            seen += Children[end].Visible ? 1 : 0;

        return end;
    }

    private float LineHeight(int start, int end, float cell)
    {
        float height = 0;

        for (int i = start; i < end; i++)
        {
            if (Children[i].Visible)
                height = Math.Max(height, Children[i].Measure(new(cell, float.PositiveInfinity)).Y);
        }

        return height;
    }
}
