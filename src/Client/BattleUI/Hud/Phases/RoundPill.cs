/*
 * Shows the round number and, below it, the opponent's name while there is one to tell. Both are
 * functions that the labels ask again, so nothing here has to be notified. The round comes from
 * the player's own seat, but the opponent from the seat whose board is being shown.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.BattleUI;

/// <summary>Which round it is and, in a fight, against whom. Beside his king the name would lie in the way of the notices.</summary>
public sealed class RoundPill : Element
{
    private readonly Viewpoint view;

    public RoundPill(Viewpoint view)
    {
        this.view = view;
        (Name, Align) = ("Round", Anchor.Center);

        // A round of 0 is shown as 1.
        var round = HudLook.Line(12,
            new Pictogram(Signs.Crown) { Style = Theme.Strong with { Size = 42 }, Color = Theme.Gold },
            new Label(() => $"{Terms.Translate("UI_ROUND")} {Math.Max(1, view.Own.round)}") { Style = Theme.Strong });
        var opponent = HudLook.Line(8,
            HudLook.Sign(Signs.Shield, 26, Theme.Battle),
            new OutsideLabel(OpponentName) { Style = Theme.Strong with { Size = 30, Drop = 0 }, Color = Theme.Battle.Lighter(0.4f) });
        (opponent.Name, opponent.Visible, opponent.VisibleWhen) = ("Opponent", false, () => !string.IsNullOrEmpty(OpponentName()));

        Add(new Column
        {
            Width = Length.Fill,
            Height = Length.AtLeast(84),
            Box = Theme.Pill with { Radius = 42, Border = 4, Shadow = 10 },
            Padding = new Edges(16, 8, 16, 10),
            Align = Anchor.Center,
            Children = { round, opponent },
        });
    }

    /// <summary>
    /// Null, which hides the whole opponent line, when no seat is shown, the board is not busy, the
    /// opponent has not spawned, his id is empty or no player model is found for it.
    /// </summary>
    private string? OpponentName() => view.Shown is { IsBoardBusy: true, IsOpponentSpawned: true, currOpponentId: { Length: > 0 } id }
        ? VNPlayersManager.Instance.GetPlayerModelByID(id)?.Nickname
        : null;
}
