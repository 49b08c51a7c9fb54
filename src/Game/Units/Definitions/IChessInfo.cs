using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>What a piece on the board, a card of the shop and a mere definition have in common.</summary>
public interface IChessInfo
{
    int Id { get; }

    int Star { get; }

    int Level { get; }

    ERace Races { get; }

    EClass Classes { get; }
}
