/*
 * Plays one match from the first shop to the break after a fight. Half of the stations set the
 * table through Evening.Stage and then move the hand over it; the later ones mostly wait for the
 * phases to pass. A drag may span several stations: the hand stays down from one to the next, so
 * none of them can be left out or moved alone.
 */
using System.Numerics;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Tour;

/// <summary>The battle screen with its tray: a first round, and a late one.</summary>
public class BattleRoute : Route
{
    private const int Potlid = 1;

    protected virtual bool HasTray => true;

    public override IReadOnlyList<Station> Stations =>
    [
        new("first-shop", () => Player = Evening.JoinMatch("Wilhelmina", HasTray)) { Settles = 1.5 },
        new("hints", () => Evening.Stage(Player, seat =>
        {
            (seat.playerLevel, seat.playerGold) = (6, 4);
            seat.GiveArmy(4);
            // Two Potlids lie on the bench and the third is the first card of the offer, so that
            // pressing Card0 in "merge" completes the three.
            Array.ForEach([Potlid, 12, Potlid, 25, 38, 47, 53], unit => seat.PutOnBench(unit));
            seat.Offer(Potlid, 12, 30, 44, 55);
        })),
        new("drag", () => Player.Drag(Player.Bench(3), Player.Cell(3, 2), letsGo: false)) { Settles = 0.4 },
        new("sell", () => Player.Move(Player.PointOf("SellZone") + new Vector2(170, 40))) { Settles = 0.4 },
        new("card-drag", () =>
        {
            // Lets go of the piece held since "drag", before the hand can take a card.
            Player.Up(Player.PointOf("SellZone"));
            Player.Wait(0.3);
            Player.Drag(Player.PointOf("Card1"), Player.Bench(0), letsGo: false);
        }),
        new("merge", () =>
        {
            // Brings the card back to its own place before letting go, so that it is not dropped
            // on the bench.
            Player.Move(Player.PointOf("Card1"));
            Player.Up(Player.PointOf("Card1"));
            // The empty station after this one takes a second picture of the same merge, a little
            // later.
            Player.Press("Card0");
        }) { Settles = 0.4 },
        new("merged", () => { }) { Settles = 0.7 },
        new("rarities", () => Evening.Stage(Player, seat => seat.Offer(12, 26, 43, 51, 57))),
        new("late-round", () => Evening.StageLateRound(Player)),
        new("ready", () => Player.WaitForPhase(GamePhase.READY)) { Settles = 3 },
        new("fight", () => Player.WaitForPhase(GamePhase.BATTLE)) { Settles = 3.5 },
        new("round-result", () => Player.WaitUntil(() => !Player.Table.IsFighting, "the end of the fight", 90)),
        new("waiting", () => Player.WaitUntil(() => !Player.Table.IsBoardBusy, "the next shop")) { Settles = 2.4 },
        new("tea-break", () => Player.WaitUntilGone("LossNote")),
    ];
}

/// <summary>The same with the shop that opens over the board.</summary>
public sealed class ClassicRoute : BattleRoute
{
    /// <summary>
    /// Only JoinMatch sees the difference; the stations are inherited, and the class name makes the
    /// area "classic".
    /// </summary>
    protected override bool HasTray => false;
}
