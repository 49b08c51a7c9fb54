/*
 * Plays one action per call of Move: Decide goes through its choices in a fixed order and takes
 * the first that has something to do. A choice only looks at the table and returns an action, or
 * null to pass on to the next, so the whole order is gone through again after each action.
 * PromiseOf rates cards and benched pieces on one scale, which settles what to buy and what to
 * sell for it.
 */
using Quellmark.BattleServer;
using Quellmark.Client.BattleUI;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// Somebody who knows the game: he collects copies and synergies, fields his best team with the shooters behind, saves for the
/// interest, and spends it on new cards late in the match or when his king is in danger.
/// </summary>
public class Careful(IHand hand) : Temper(hand)
{
    protected const int Desperate = 35;
    private const int FullPurse = 50, LevelToRerollAt = 8;

    /// <summary>
    /// Indexed by the level to be reached: from 5 to 6 he goes in round 9. The last entry is for
    /// level 10.
    /// </summary>
    private static readonly int[] roundOfLevel = [0, 1, 2, 3, 5, 6, 9, 12, 15, 20, 26];
    private static readonly int[] columnsFromMiddle = [3, 4, 2, 5, 1, 6, 0];

    private Team Team => new(Board.Select(Fighter.Of));

    /// <summary>
    /// In whole tens: 0 in round 4, 20 in round 10 (24 rounded down), 50 from round 17 on.
    /// </summary>
    private int Savings => Table.playerHP <= Desperate ? 0 : Math.Clamp(4 * (Table.round - 4), 0, FullPurse) / 10 * 10;

    /// <summary>
    /// The action runs after Ask has returned, because it waits and lets time pass.
    /// </summary>
    protected override bool Move() => Hand.Ask(Decide) is { } move && move();

    /// <summary>What he does next; null when he wants nothing more.</summary>
    protected virtual Func<bool>? Decide() =>
        FillBoard() ?? SwapInBetterPiece() ?? StandInFormation() ?? BuyBestCard() ?? LevelUp() ?? Reroll();

    protected Func<bool>? FillBoard()
    {
        var team = Team;

        return Board.Count < Table.playerLevel && Bench.MaxBy(piece => team.GainBy(Fighter.Of(piece))) is { } best
            ? () => Do(() => Hand.Put(best, FreeCellFor(best)))
            : null;
    }

    protected Func<bool>? SwapInBetterPiece()
    {
        // Leaving is an index into the team, so team and board must be read at the same moment.
        var (team, board) = (Team, Board);
        var swaps = Bench.Select(piece => (Piece: piece, Swap: team.BestSwap(Fighter.Of(piece)))).Where(one => one.Swap.Gain > 0.01f);

        return swaps.OrderByDescending(one => one.Swap.Gain).FirstOrDefault() is { Piece: not null } best
            ? () => Do(() => Hand.Put(best.Piece, DropSpot.Of(board[best.Swap.Leaving]).Cell!.Value))
            : null;
    }

    /// <summary>
    /// Rows 2 and 3 are the front here and in FreeCellFor; if the two disagreed, he would move the
    /// same piece again and again.
    /// </summary>
    protected Func<bool>? StandInFormation() => Board.Find(piece => DropSpot.Of(piece).Cell?.Y >= 2 != BelongsInFront(piece)) is { } stray
        ? () => Do(() => Hand.Put(stray, FreeCellFor(stray)))
        : null;

    private Func<bool>? BuyBestCard()
    {
        var wishes =
            from card in Cards
            let promise = PromiseOf(Fighter.Of(card), isOwned: false)
            where promise >= 1 && card.cost <= Table.playerGold - (promise >= 2 ? 0 : Savings)
            orderby promise descending
            select (Card: card, Promise: promise);

        if (wishes.FirstOrDefault() is not { Card: not null } wish)
            return null;

        if (!Table.chessBoard.IsFull)
            return () => Do(() => Hand.Buy(wish.Card.id));

        // With no room he only sells now, and buys at a later move. Copies of the wished card are
        // spared, as they count towards its next star.
        var least = Bench.Where(piece => piece.Home.Id != wish.Card.id).MinBy(piece => PromiseOf(Fighter.Of(piece), isOwned: true));
        return least is not null && PromiseOf(Fighter.Of(least), isOwned: true) < wish.Promise - 0.05f
            ? () => Do(() => Hand.Sell(least))
            : null;
    }

    // Half a level is worth nothing, unless the gold would lie idle.
    private Func<bool>? LevelUp()
    {
        if (Table.playerLevel >= Table.maxLevelKing || Table.playerLevel < 4)
            return null;

        // Rounds up to whole bundles: 10 missing at 4 a bundle makes 9 / 4 + 1 = 3.
        int price = ((Table.ExpNeeded - Table.playerExp - 1) / Table.expBundle + 1) * Table.expBundleCost;
        bool isDue = Table.round >= roundOfLevel[Table.playerLevel + 1] && price <= Table.playerGold;
        bool isIdle = Table.playerLevel < LevelToRerollAt && Table.playerGold - Table.expBundleCost >= FullPurse;
        return isDue || isIdle ? () => Do(Hand.BuyExp) : null;
    }

    /// <summary>
    /// Late in the match this may dip into the savings: in round 17 they are 50, yet 36 gold will
    /// do.
    /// </summary>
    private Func<bool>? Reroll() =>
        (Table.playerLevel >= LevelToRerollAt || Table.playerHP <= Desperate) && Table.playerGold >= Math.Min(Savings, 30) + 6
            ? () => Do(Hand.Reroll)
            : null;

    /// <summary>From 1 on a piece is worth a place on the bench, and from 2 on the savings.</summary>
    private float PromiseOf(Fighter piece, bool isOwned)
    {
        var team = Team;
        var copies = Table.OwnPieces.Select(Fighter.Of).Where(copy => copy.Id == piece.Id).ToList();
        float average = Math.Max(1, team.Worth / Math.Max(1, Board.Count));

        if (copies.Exists(copy => copy.Star == 3))
            return 0;

        if (Table.OwnPieces.Count < Table.playerLevel)
            return 2 + team.GainBy(piece);

        if (team.BestSwap(piece).Gain / average is > 0.1f and float gain)
            return 2 + gain;

        int cards = copies.Sum(copy => copy.Cards) + (isOwned ? 0 : 1);
        // Each missing card lowers the promise: a weight of 2 counts in full with none missing, as
        // 1.33 with one and as 1 with two.
        var (star, missing) = copies.Exists(copy => copy.Star == 2) ? (3, 9 - cards) : (2, 3 - cards);
        float weight = Board.Exists(member => member.Home.Id == piece.Id) ? 2.8f : 2;
        return weight * (piece with { Star = star }).Strength / average / (1 + 0.5f * Math.Max(0, missing));
    }

    /// <summary>
    /// Assassins start behind although they are no shooters.
    /// </summary>
    protected bool BelongsInFront(AIController piece) =>
        !Hand.Ask(() => Fighter.Of(piece)).IsShooter && !piece.Home.Classes.IsSet(EClass.Assassin);

    private Cell FreeCellFor(AIController piece) =>
        (from row in BelongsInFront(piece) ? (int[])[3, 2] : [1, 0] from column in columnsFromMiddle select new Cell(column, row))
        .First(Table.chessBoard.IsFreeGrid);
}
