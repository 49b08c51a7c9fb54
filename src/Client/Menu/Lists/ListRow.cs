using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>
/// One line of a list: its things stand side by side on a plate. With <see cref="Button.Pressed"/> the whole of it is a button.
/// </summary>
public class ListRow : Button
{
    private static readonly BoxStyle plate = new()
    {
        Color = 0x4A3E7E, LowerColor = 0x352B60, Radius = 30, Border = 3, BorderColor = Theme.Edge, Shadow = 10, Bevel = 5,
    };

    private static readonly BoxStyle own = plate with { Color = 0x7A5A9A, LowerColor = 0x54386E, Border = 5, BorderColor = Theme.Gold };

    public ListRow(params ReadOnlySpan<Element> things)
    {
        (Width, Height, Padding, Box) = (Length.Fill, Length.AtLeast(140), new Edges(24, 14), plate);
        Add(Line);

        foreach (var thing in things)
            Line.Add(thing);
    }

    public Row Line { get; } = new() { Width = Length.Fill, Gap = 20, Align = Anchor.Left };

    /// <summary>It stands out: the player's own line, or the one that is chosen.</summary>
    public bool IsMarked
    {
        get => Box == own;
        set => Box = value ? own : plate;
    }

    /// <summary>A name over a smaller line; together they take the room that the others leave.</summary>
    public static Column Caption(Label title, Label? below = null)
    {
        var caption = new Column { Width = Length.Fill, Gap = 4, Children = { title } };
        title.Style = Theme.Strong with { Size = 42 };

        if (below is not null)
        {
            below.Style = Theme.Small with { Size = 32 };
            caption.Add(below);
        }

        return caption;
    }

    // A row that does nothing must not sink and click as if it did.
    protected internal override bool OnPress(Touch touch) => Pressed is not null && base.OnPress(touch);
}
