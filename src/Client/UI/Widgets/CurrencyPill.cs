using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>How much the player has of something, and the way to get more.</summary>
public sealed class CurrencyPill : Row
{
    public CurrencyPill(char sign, Color color, Func<int> amount, Action? more = null)
    {
        Box = Theme.Pill;
        Height = 76;
        Padding = new Edges(18, 0, 10, 0);
        Gap = 12;
        Align = Anchor.Center;
        Add(new Pictogram(sign) { Style = Theme.Strong with { Size = 44, Color = color, LowerColor = color.Darker(0.15f) } });
        Add(new Amount(amount) { Style = Theme.Number with { Size = 40 }, Width = Length.Fill, TextAlign = 0.5f, Align = Anchor.Center });

        if (more is not null)
            Add(new SignButton(Signs.Plus, Theme.Confirm, 58) { Name = "More", Pressed = more });
    }
}
