using Quellmark.Client.BattleUI;

namespace Quellmark.Harness;

/// <summary>
/// Somebody in his first match: he buys the first card that he can pay for, and lets the game put his pieces on the board. With a
/// full bench that leaves the cards that glow.
/// </summary>
public sealed class Naive(Player player) : Temper(player)
{
    private (int Round, int Gold) tried;

    protected override bool Move()
    {
        // A card may glow for a merge that takes two purchases, and be refused.
        if (tried == (Table.round, Table.playerGold))
            return false;

        tried = (Table.round, Table.playerGold);
        return Cards.FirstOrDefault(IsWithinReach) is { } first && Buy(first);
    }

    private bool IsWithinReach(ChessPoolInfoComp card) =>
        card.cost <= Table.playerGold && (!Table.chessBoard.IsFull || card.Hint == Hint.Merge);
}
