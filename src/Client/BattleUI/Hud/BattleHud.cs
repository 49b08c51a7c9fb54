using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The interface around a board, of which hardly anything lies over the cells. Its corners are those of the window, so that a wide
/// one leaves the board more room; the shop stays as wide as a phone.
/// </summary>
public sealed class BattleHud : Element
{
    public BattleHud(Func<int> round, Func<PhaseView> phase, ShopTray shop)
    {
        Width = Length.Fill;
        Height = Length.Fill;

        Players = new Row { Gap = 10, Margin = new Edges(0, 160, 0, 0), At = Anchor.Top };
        Synergies = new Column { Gap = 16, Margin = new Edges(12, 306, 0, 0) };
        shop.Width = Canvas.PortraitWidth;

        Add(Synergies);
        Add(Players);
        Add(Round(round));
        Add(new PhaseBanner(phase) { At = Anchor.Top, Margin = new Edges(0, 20, 0, 0) });
        Add(new SignButton(Signs.Settings, Theme.Quiet, 96)
        {
            Name = "Settings",
            At = Anchor.TopRight,
            Margin = new Edges(0, 22, 24, 0),
            Pressed = () => SettingsOpened?.Invoke(),
        });
        Add(shop);
    }

    /// <summary>The <see cref="SynergyChip"/>s, the furthest first.</summary>
    public Column Synergies { get; }

    /// <summary>The <see cref="PlayerTile"/>s, the healthiest first.</summary>
    public Row Players { get; }

    public Action? SettingsOpened { get; set; }

    private Row Round(Func<int> round) => new()
    {
        Height = 84,
        Margin = new Edges(24, 26),
        Box = Theme.Pill with { Border = 4, Shadow = 10 },
        Padding = new Edges(22, 0, 28, 0),
        Gap = 12,
        Align = Anchor.Center,
        Children =
        {
            new Pictogram(Signs.Crown) { Style = Theme.Strong with { Size = 42 }, Color = Theme.Gold },
            new Label(() => $"{Terms.Translate("UI_ROUND")} {round()}") { Style = Theme.Strong },
        },
    };
}
