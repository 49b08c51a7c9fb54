using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>What can be said about a piece without knowing whether it is a plan, a card or alive.</summary>
public interface IChessInfo
{
    int Id { get; }

    int Star { get; }

    int Level { get; }

    ERace Races { get; }

    EClass Classes { get; }
}
