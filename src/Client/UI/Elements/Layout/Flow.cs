using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// Children side by side, each at least as wide as it asks for with <see cref="Length.FillFrom"/>, and the others in the lines below.
/// Those of one line share all of it, so in a narrow window each has a line of its own.
/// </summary>
public sealed class Flow : Element
{
    /// <summary>Between two children of a line.</summary>
    public float Gap { get; set => SetLayout(ref field, value); }

    /// <summary>Between two lines.</summary>
    public float LineGap { get; set => SetLayout(ref field, value); }

    protected override Vector2 MeasureContent(Vector2 room)
    {
        float bottom = 0;

        foreach (var (_, slot) in Slots(room.X - Padding.Size.X))
            bottom = Math.Max(bottom, slot.Bottom);

        return new Vector2(room.X, bottom + Padding.Size.Y);
    }

    protected override void ArrangeContent()
    {
        foreach (var (child, slot) in Slots(Size.X - Padding.Size.X))
            Place(child, slot with { X = slot.X + Padding.Left, Y = slot.Y + Padding.Top }, Align);
    }

    private List<(Element Child, Rect Slot)> Slots(float width)
    {
        var slots = new List<(Element, Rect)>();
        var shown = Children.Where(child => child.Visible).ToList();
        float top = 0;

        for (int start = 0; start < shown.Count;)
        {
            int end = start + 1;
            float asked = shown[start].Width.Least;

            for (; end < shown.Count && asked + shown[end].Width.Least + Gap * (end - start) <= width; end++)
                asked += shown[end].Width.Least;

            float spare = width - Gap * (end - start - 1), left = 0, height = 0;

            for (int i = start; i < end; i++)
            {
                float own = end - start == 1 ? spare : spare * shown[i].Width.Least / asked;
                float needed = shown[i].Measure(new(own, float.PositiveInfinity)).Y;
                slots.Add((shown[i], new Rect(left, top, own, needed)));
                (left, height) = (left + own + Gap, Math.Max(height, needed));
            }

            (start, top) = (end, top + height + LineGap);
        }

        return slots;
    }
}
