namespace Quellmark.Harness;

/// <summary>
/// Somebody in his first match: he buys the first card that he can pay for, and lets the game put his pieces on the board. When his
/// bench is full he sells what has no company, and what gold is left goes into experience.
/// </summary>
public sealed class Naive(Player player) : Temper(player)
{
    private int soldInRound;

    protected override bool Move()
    {
        if (!Table.chessBoard.IsFull && Cards.FirstOrDefault(card => card.cost <= Table.playerGold) is { } first)
            return Buy(first);

        if (Table.chessBoard.IsFull && soldInRound != Table.round)
        {
            soldInRound = Table.round;
            return Sell(Bench.MinBy(piece => (piece.Home.Star, Table.OwnPieces.Count(other => other.Home.Id == piece.Home.Id)))!);
        }

        return Table.playerGold >= Table.expBundleCost && Table.playerLevel < Table.maxLevelKing && Press("BuyExp");
    }
}
