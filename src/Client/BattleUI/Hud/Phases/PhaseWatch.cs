using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>Reads a seat's phase for the <see cref="PhaseBanner"/>. A finished round keeps the title that it had.</summary>
public sealed class PhaseWatch(QMGameManager seat)
{
    private (string Term, Color Color) title = ("UI_PREPARE", Theme.Prepare);
    private GamePhase phase;

    // The battle server tells what is left, never of how much.
    private int longest;

    public PhaseView Look()
    {
        if (seat.gamePhase != phase && !seat.IsFinishedRound)
            (phase, longest) = (seat.gamePhase, 0);

        title = seat switch
        {
            { IsPreparePhase: true } => ("UI_PREPARE", Theme.Prepare),
            { isWaitingPhase: true } => ("UI_WAITING", Theme.Prepare),
            { IsReadyPhase: true } => ("UI_READY", Theme.Ready),
            { IsBattlePhase: true } => ("UI_BATTLE", Theme.Battle),
            _ => title,
        };

        // When the last fight of the others is over the round ends, whatever its clock says. Until then the player just waits.
        if (seat.isWaitingPhase || seat.IsFinishedRound)
            return new(seat.World.Terms.Translate(title.Term), title.Color, SecondsLeft: 0, ShareLeft: 1, IsPressing: false);

        int left = seat.intCountdown;
        longest = Math.Max(longest, left);
        float share = longest == 0 ? 1 : (float)left / longest;
        return new(seat.World.Terms.Translate(title.Term), title.Color, left, share, seat.IsPreparePhase);
    }
}
