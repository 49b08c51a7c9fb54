using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>How many pieces stand on the board that is looked at, and how many may.</summary>
public sealed class ChessCount : UITooltipComponent
{
    private readonly Viewpoint view;
    private readonly Label text;

    public ChessCount(Viewpoint view) : base(() => Explanations.Pieces(view.Shown))
    {
        this.view = view;
        Name = "ChessCount";
        Box = HudLook.Pill;
        Padding = new Edges(18, 0);
        text = new Label(() => $"{On(view.Shown)}/{view.Shown.playerLevel}") { Style = Theme.Number with { Size = 50 } };
        Add(HudLook.Line(10, HudLook.Sign(Signs.Pawn, 46, Theme.Faint), text));
    }

    internal static int On(QMGameManager seat)
    {
        int count = 0;

        foreach (var unit in seat.piecesManager.listChessOnBoard)
            count += ChessManager.IsOwn(unit) ? 1 : 0;

        return count;
    }

    /// <summary>Yellow while there is room, green when the board is full, red when a piece will have to leave.</summary>
    internal static Color ColorOf(int current, int limit) => current < limit ? Theme.Ready : current == limit ? Theme.Good : Theme.Bad;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        text.Color = ColorOf(On(view.Shown), view.Shown.playerLevel);
    }
}
