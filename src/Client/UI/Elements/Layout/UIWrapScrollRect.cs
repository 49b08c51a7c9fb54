using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// A list of any length that has only as many items as can be seen: one that leaves at one end comes in again at the other,
/// with another index. Items ask for what they show by their <see cref="UIWrapScrollRectItem.DataIndex"/>.
/// </summary>
/// <param name="fill">Builds what one item shows.</param>
public sealed class UIWrapScrollRect(Func<UIWrapScrollRectItem, Element> fill) : ScrollArea
{
    private readonly List<UIWrapScrollRectItem> items = [];

    // As long as the whole list would be, which is what can be scrolled.
    private readonly Element content = new();

    public Vector2 itemSize { get; init; } = new(100);

    public int totalItem { get; set; } = 100;

    public Vector2 gap { get; init; }

    public int maxPerLine { get; init => field = Math.Max(1, value); } = 1;

    private Vector2 Pitch => itemSize + gap;

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        var whole = Vector2.Max(Vector2.Zero, Turned((totalItem + maxPerLine - 1) / maxPerLine, maxPerLine) * Pitch - gap);
        (content.Width, content.Height) = (whole.X, whole.Y);

        if (content.Parent is null)
            Add(content);

        int axis = IsHorizontal ? 0 : 1;
        int first = (int)MathF.Floor((Position - Padding.From)[axis] / Pitch[axis]) * maxPerLine;

        while (items.Count < ((int)(Size[axis] / Pitch[axis]) + 2) * maxPerLine)
            AddItem();

        // An index always goes to the same item, so only those that leave get a new one.
        for (int index = first; index < first + items.Count; index++)
        {
            var item = items[Wrap(index, items.Count)];
            int slot = Wrap(index, maxPerLine);
            item.realIndex = index;
            item.DataIndex = totalItem > 0 ? Wrap(index, totalItem) : 0;
            item.Visible = totalItem > 0 && (IsEndless || index == item.DataIndex);
            item.Offset = Turned((index - slot) / maxPerLine, slot) * Pitch;
        }
    }

    private static int Wrap(int index, int count) => (index % count + count) % count;

    private Vector2 Turned(int line, int slot) => IsHorizontal ? new(line, slot) : new(slot, line);

    private void AddItem()
    {
        var item = new UIWrapScrollRectItem { Name = $"{items.Count:000}", Width = itemSize.X, Height = itemSize.Y, Visible = false };
        item.Add(fill(item));
        items.Add(item);
        Add(item);
    }
}

public sealed class UIWrapScrollRectItem : UIDepth
{
    /// <summary>In an endless list it runs past both ends.</summary>
    public int realIndex { get; internal set; }

    public int DataIndex { get; internal set; }
}
