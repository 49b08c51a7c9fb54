/*
 * Sets up each moment in one long match and returns just as it begins. Evening.Stage arranges who
 * is strong and who is weak, so that the fights end as the stations need them, and waiting for
 * phases does the rest. The stations share the match, and an army given in one still counts in the
 * next.
 */
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>What happens within a second or two and should have weight. Each station is the beginning of one, for a film of it.</summary>
public sealed class MomentsRoute : Route
{
    private const int Potlid = 1, Strong = 3;

    public override IReadOnlyList<Station> Stations =>
    [
        new("purchase", () =>
        {
            Player = Evening.JoinMatch("Wilhelmina");
            Evening.Stage(Player, seat =>
            {
                (seat.playerLevel, seat.playerGold) = (5, 60);
                seat.GiveArmy(3);
                // Two Potlids here and one as the second card of the offer: "purchase" buys card
                // 0, the 44, and "merge" then buys the third Potlid.
                Array.ForEach([Potlid, Potlid, 25], unit => seat.PutOnBench(unit));
                seat.Offer(44, Potlid, 12, 30, 55);
            });
            Player.Press("Card0");
        }),
        new("merge", () => Player.Press("Card1")),
        new("arrival", () =>
        {
            // The assignment sets the level to 9 and hands the same 9 to GiveArmy. Against her
            // level 5 and army of 3 that should bring the defeat that "loss" waits for.
            Evening.Stage(Player, _ => Evening.RivalsOf(Player).ForEach(seat => seat.GiveArmy(seat.playerLevel = 9)));
            Player.WaitForPhase(GamePhase.READY);
            Player.Wait(1.6);
        }),
        new("clash", () => Player.WaitForPhase(GamePhase.BATTLE)),
        new("loss", WaitForResult),
        new("visit", () =>
        {
            Player.WaitForPhase(GamePhase.PREPARE);
            Player.Wait(4);
            Player.Visit(Evening.RivalsOf(Player)[0].MessageFilter);
        }),
        new("host-loss", () =>
        {
            var host = Evening.RivalsOf(Player)[0];
            // The host keeps one piece, so that he loses. The list is copied first, because
            // selling changes it.
            Evening.Stage(Player, _ => host.OwnPieces.SkipLast(1).ToList().ForEach(piece => host.Sell(piece)));
            Player.WaitForPhase(GamePhase.BATTLE);
            // She is looking at the host's board, so his seat tells when the fight is over, not
            // her own table.
            Player.WaitUntil(() => host.processedFinishedRound, "the end of the host's fight", 90);
        }),
        new("crowd", () =>
        {
            Player.Press("Home");
            Player.WaitForPhase(GamePhase.PREPARE);
            Player.Wait(2);
            Evening.Stage(Player, seat =>
            {
                seat.playerLevel = 10;

                // The count is taken anew each turn, so it fills up whatever stands there already:
                // with 3 on the board, units 40 to 46 join them, all with three stars.
                for (int unit = 40; seat.piecesManager.OwnOnBoard().Count < 10; unit++)
                {
                    var cell = seat.chessBoard.FindRandomEmptyPlayerGrid();
                    seat.PutOnBoard(unit, Strong, cell.X, cell.Y);
                }
            });
            Player.WaitForPhase(GamePhase.BATTLE);
            Player.Wait(4);
        }),
        new("last-king", () =>
        {
            // Seven are all her rivals, so she is the last one left.
            Evening.Retire(Player, rivals: 7);
            Player.Wait(0.5);
        }),
        new("victory", WaitForResult),
    ];

    private void WaitForResult() => Player.WaitUntil(() => !Player.Table.IsFighting, "the end of the fight", 90);
}
