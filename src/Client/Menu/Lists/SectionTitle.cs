using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>The heading of a part of a page: its name, a line, and at the end what belongs to it, such as a count or a time.</summary>
public sealed class SectionTitle : Row
{
    private static readonly BoxStyle rule = new() { Color = Theme.BrightEdge.Fade(0.6f), Radius = 2 };

    public SectionTitle(string text, params ReadOnlySpan<Element> atEnd) : this(() => text, atEnd)
    {
    }

    public SectionTitle(AskWords text, params ReadOnlySpan<Element> atEnd)
    {
        (Width, Height, Gap, Align) = (Length.Fill, Length.AtLeast(84), 20, Anchor.Left);
        Add(new Element
        {
            Box = Theme.Stud, Width = 24, Height = 24, Rotation = 45, Margin = new Edges(8, 0, 0, 0), BlocksPointer = false,
        });
        Add(new Label(text)
        {
            Style = Theme.Title with { Size = 52, Outline = 3, Drop = 3, OutlineColor = Theme.Night }, HasMarkup = true,
        });
        Add(new Element { Box = rule, Width = Length.Fill, Height = 4, BlocksPointer = false });

        foreach (var thing in atEnd)
            Add(thing);
    }
}
