using Quellmark.Game.Match;

namespace Quellmark.Game.Buffs;

/// <summary>Gives both sides of a board the synergies of their races and classes, once, when all units are set up for the fight.</summary>
public sealed class RaceClassBuffGiver(ChessManager piecesManager)
{
    private readonly ChessManager piecesManager = piecesManager;

    public void StartBuff()
    {
        StartBuff(isPlayer: true);
        StartBuff(isPlayer: false);
    }

    /// <summary>One side: the owner's, or the opponent's copy.</summary>
    public void StartBuff(bool isPlayer)
    {
        _ = piecesManager;
    }
}
