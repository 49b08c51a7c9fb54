using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// One match against seven bots, played through the battle screen of a whole client. In every preparation what the screen shows is
/// held against the seat on the battle server, whose own books are audited too; so is the player's table as each fight begins.
/// </summary>
public sealed class ScreenTrial(ulong seed, Func<Player, Temper> temper)
{
    public bool HasTray { get; init; } = true;

    public PhaseLengths? Phases { get; init; }

    /// <summary>Of the match; the way there is always clear.</summary>
    public Weather Weather { get; init; } = Weather.None;

    /// <summary>Of every king at the beginning; fewer make a short match.</summary>
    public int HitPoints { get; init; } = 100;

    /// <summary>As the services have stored it; the first is 1.</summary>
    public int Place { get; private set; }

    public int Rounds { get; private set; }

    public int Comparisons { get; private set; }

    /// <summary>What the link has had to put right. Everything arrives, so that is a fault.</summary>
    public List<string> Mended { get; } = [];

    public List<string> Faults { get; } = [];

    public ScreenTrial Run()
    {
        using var evening = new Evening(seed, new Deployment { Phases = Phases });

        try
        {
            Play(evening, evening.JoinMatch("Ada", HasTray));
        }
        catch (StuckException stuck)
        {
            Faults.Add(stuck.Message);
        }

        Faults.AddRange(evening.Errors);
        return this;
    }

    private void Play(Evening evening, Player ada)
    {
        var (seat, rivals, id) = (evening.SeatOf(ada), evening.RivalsOf(ada), ada.Id);
        var audit = new MatchAudit(seat.World);

        Weather.Come(evening.Simulation.Network);
        Revokes.Watch(evening.Simulation.Network, seat.World, Faults.Add);

        evening.Stage(ada, own => rivals.Append(own).ToList().ForEach(king => king.playerHP = HitPoints));

        ada.Do(() => QMBattleClient.Instance!.Sync.Mended += difference => Mended.Add($"seed {seed}, round {seat.round}: {difference}"));
        seat.World.Bus.ListenNow(MessageType.OnBattlePhase, _ => CompareBeforeFight(ada, seat), seat.MessageFilter);
        var playing = temper(ada);
        playing.Resting = () =>
        {
            ada.Wait(2 * (Weather.Delay + Weather.Jitter));

            // The server's clock is ahead by the delay.
            if (seat.IsPreparePhase)
                Compare(ada, seat);
        };
        playing.PlayMatch();

        Rounds = seat.round;
        var book = evening.Services.Running.Matches;
        ada.WaitUntil(() => book.LastSeatOf(id) is { IsSettled: true }, "his place");
        Place = book.LastSeatOf(id)!.Reward!.idxRank + 1;
        Faults.AddRange([.. audit.Faults, .. Mended]);

        if (((ResultDialogUI)ada.WaitFor("ResultDialog")).meRank is var shown && shown != Place)
            Faults.Add($"the result shows place {shown}, the services have stored {Place}");
    }

    private void Compare(Player ada, QMGameManager seat)
    {
        Comparisons++;

        if ((SeatComparison.FirstDifference(ada.Table, seat) ?? FirstDifferenceOfScreen(ada, seat)) is { } difference)
            Faults.Add($"round {seat.round}: {difference}");
    }

    // Both ends have trimmed and filled the board by themselves, and the link looks at what came of it only after the fight.
    private void CompareBeforeFight(Player ada, QMGameManager seat)
    {
        // He goes on until the last moment, and beyond; only without a delay is nothing on the wire.
        if (Weather == Weather.None && !ada.Table.IsAwaitingShop && SeatComparison.FirstDifference(ada.Table, seat) is { } difference)
            Faults.Add($"before the fight of round {seat.round}: {difference}");
    }

    private static string? FirstDifferenceOfScreen(Player ada, QMGameManager seat)
    {
        var screen = ada.Screen;
        var cards = screen.Shop.poolComp.Where(card => !card.IsSold).Select(card => card.currHeroId).Order();

        if (!cards.SequenceEqual(seat.roundInfo.drawChesses.Where(card => card != ChessPool.NoCard).Order()))
            return $"the cards are {string.Join(' ', cards)}, the seat has {string.Join(' ', seat.roundInfo.drawChesses)}";

        if (screen.IsAtHome && ada.TextOf("MainGameUI/Gold").Split(' ', '$')[0] is var gold && gold != $"{seat.playerGold}")
            return $"the screen shows {gold} gold, the seat has {seat.playerGold}";

        // A merged piece may not have appeared yet; all that can be seen must stand where the books have it.
        return ada.Table.OwnPieces.Find(piece => piece.IsActive && !PieceMover.Of(piece.Object).IsMoving
            && Vector3.Distance(piece.Transform.Position, DropSpot.Of(piece).PositionOn(ada.Table.chessBoard)!.Value) > 0.2f) is { } stray
            ? $"{stray.Home} is shown at {stray.Transform.Position}, not at {DropSpot.Of(stray)}"
            : null;
    }
}
