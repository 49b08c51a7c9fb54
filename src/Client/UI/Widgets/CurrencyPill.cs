using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>How much the player has of something, and the way to get more.</summary>
public sealed class CurrencyPill : Row
{
    public CurrencyPill(Element sign, Func<int> amount, Action? more = null)
    {
        Box = Theme.Pill;
        Height = 76;
        Padding = new Edges(2, 0, 10, 0);
        Gap = 4;
        Align = Anchor.Center;
        Add(sign);
        Add(new Amount(amount) { Style = Theme.Number with { Size = 40 }, Width = Length.Fill, TextAlign = 0.5f, Align = Anchor.Center });

        if (more is not null)
            Add(new SignButton(Signs.Plus, Theme.Confirm, 58) { Name = "More", Pressed = more });
    }
}
