using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>The door to a small room, beside the stage: a sign or a picture, and its name.</summary>
public sealed class SideButton : ThemeButton
{
    public SideButton(string name, string text, Color color, char sign)
        : this(name, text, color, new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 72 }) })
    {
    }

    public SideButton(string name, string text, Color color, Element picture) : base(color, radius: 38)
    {
        (Name, Width, Height, Padding) = (name, 152, 152, new Edges(8, 10));

        Add(new Column
        {
            Gap = 4,
            Align = Anchor.Center,
            Children = { picture, new Label(text) { Style = Theme.On(color, Theme.Strong with { Size = 32 }) } },
        });
    }

    /// <summary>Moves a badge out to the button's round corner.</summary>
    public static UINotifiyComponent Badge(UINotifiyComponent badge)
    {
        badge.Offset = new(22, -24);
        return badge;
    }
}
