using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>
/// Somebody in his first match, who remembers what the tutorial has taught: he buys the cards with an arrow, and others as long as he
/// has fewer pieces than his king has levels; then he levels. He lets the game put his pieces on the board, and sells nothing.
/// </summary>
public sealed class Naive(IHand hand) : Temper(hand)
{
    private (int Round, int Gold) tried;

    protected override bool Move()
    {
        // A star may take two purchases, and the first be refused.
        if (tried == (Table.round, Table.playerGold))
            return false;

        tried = (Table.round, Table.playerGold);

        if (Cards.Where(IsWanted).MaxBy(CopiesOf) is { } card)
            return Do(() => Hand.Buy(card.id));

        return Table.playerGold >= Table.expBundleCost && Table.playerLevel < Table.maxLevelKing && Do(Hand.BuyExp);
    }

    private bool IsWanted(UnitInfoData card) => card.cost <= Table.playerGold
        && CopiesOf(card) >= (Table.chessBoard.IsFull ? 2 : Table.OwnPieces.Count <= Table.playerLevel ? 0 : 1);

    private int CopiesOf(UnitInfoData card) => Table.OwnPieces.Count(copy => copy.Home.Id == card.id && copy.Home.Star == 1);
}
