using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The interface around a board. Its corners are those of the window, so that a wide one leaves the board more room;
/// the shop stays as wide as a phone.
/// </summary>
public sealed class BattleHud : Element
{
    public BattleHud(Func<int> round, Func<PhaseView> phase, ShopTray shop)
    {
        Width = Length.Fill;
        Height = Length.Fill;

        Synergies = new Column { Gap = 14, Margin = new Edges(24, 166, 0, 0) };
        Players = new Column { Gap = 12, Margin = new Edges(0, 166, 0, 0), At = Anchor.TopRight };
        shop.Width = Canvas.PortraitWidth;

        Add(Synergies);
        Add(Players);
        Add(Round(round));
        Add(new PhaseBanner(phase) { At = Anchor.Top, Margin = new Edges(0, 20, 0, 0) });
        Add(new SignButton(Signs.Settings, Theme.Quiet, 96) { Name = "Settings", At = Anchor.TopRight, Margin = new Edges(0, 22, 24, 0), Pressed = () => SettingsOpened?.Invoke() });
        Add(shop);
    }

    /// <summary>The <see cref="SynergyChip"/>s, the furthest first.</summary>
    public Column Synergies { get; }

    /// <summary>The <see cref="PlayerRow"/>s, the healthiest first.</summary>
    public Column Players { get; }

    public Action? SettingsOpened { get; set; }

    private static Row Round(Func<int> round) => new()
    {
        Height = 84,
        Margin = new Edges(24, 26),
        Box = Theme.Pill with { Border = 4, Shadow = 10 },
        Padding = new Edges(22, 0, 28, 0),
        Gap = 12,
        Align = Anchor.Center,
        Children = { new Pictogram(Signs.Crown) { Style = Theme.Strong with { Size = 42 }, Color = Theme.Gold }, new Label(() => $"Round {round()}") { Style = Theme.Strong } },
    };
}
