using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>
/// Somebody in his first match, who remembers what the tutorial has taught: he buys the cards with an arrow, then the first that he can
/// pay for, and levels with what is left. He lets the game put his pieces on the board, and sells nothing.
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

        if (Cards.Where(IsWithinReach).MaxBy(CopiesOf) is { } card)
            return Do(() => Hand.Buy(card.id));

        return Table.playerGold >= Table.expBundleCost && Table.playerLevel < Table.maxLevelKing && Do(Hand.BuyExp);
    }

    private bool IsWithinReach(UnitInfoData card) => card.cost <= Table.playerGold && (!Table.chessBoard.IsFull || CopiesOf(card) >= 2);

    private int CopiesOf(UnitInfoData card) => Table.OwnPieces.Count(copy => copy.Home.Id == card.id && copy.Home.Star == 1);
}
