using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>A price beside its currency. It is red while the player has less, and a price of nothing reads "Free".</summary>
public sealed class PriceTag : Row
{
    private readonly Label number;
    private readonly string currency;
    private readonly Func<int> price;

    public PriceTag(string currency, Func<int> price, TextStyle? style = null)
    {
        (this.currency, this.price) = (currency, price);
        (Name, Gap, Align) = ("Price", 6, Anchor.Center);
        style ??= Theme.Number with { Size = 42 };
        Height = style.Size * 1.4f;

        Add(new Image(Purse.SpriteOf(currency), style.Size * 1.4f) { VisibleWhen = () => price() > 0 });
        Add(number = new Label(() => price() > 0 ? (Words)$"{price():N0}" : Terms.Translate("UI_FREE")) { Style = style });
    }

    protected override void Update(float seconds) => number.Color = Purse.Holds(currency) >= price() ? null : Theme.Bad.Lighter(0.15f);
}

/// <summary>
/// The button with which something is paid for in the menu. It can be pressed with an empty purse too: what it does begins with
/// <see cref="Purse.Affords"/>. No key presses it: whoever goes through a match's results with Enter would pay without wanting to.
/// </summary>
public sealed class PayButton : ThemeButton
{
    // The second half of a double click must not pay once more.
    private readonly DeafAtFirst deaf = new();

    /// <param name="caption">What it does; without it the price stands alone.</param>
    public PayButton(string currency, Func<int> price, string caption = "") : base(Theme.Confirm)
    {
        (Name, Width, Height, At, Costs) = ("Buy", Length.AtLeast(MainButton.Wide), MainButton.Tall, Anchor.Center, true);
        Habits.Add(deaf);
        var letters = Theme.On(Color, Theme.Number with { Size = 52 });

        Add(new Row
        {
            Gap = Theme.WideGap,
            Align = Anchor.Center,
            Children =
            {
                new Label(caption) { Style = letters, Visible = caption.Length > 0 },
                new PriceTag(currency, price, letters),
            },
        });
    }

    protected override void OnActivate()
    {
        deaf.Again();
        base.OnActivate();
    }
}
