using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>Which round it is.</summary>
public sealed class RoundPill : Row
{
    public RoundPill(QMGameManager seat)
    {
        Name = "Round";
        Box = Theme.Pill with { Border = 4, Shadow = 10 };
        Padding = new Edges(18, 0, 22, 0);
        Gap = 12;
        Align = Anchor.Center;
        Add(new Pictogram(Signs.Crown) { Style = Theme.Strong with { Size = 42 }, Color = Theme.Gold });
        Add(new Label(() => $"{Terms.Translate("UI_ROUND")} {Math.Max(1, seat.round)}") { Style = Theme.Strong });
    }
}
