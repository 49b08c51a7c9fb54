using Quellmark.Game.Match;

namespace Quellmark.Game.Buffs;

/// <summary>Lets the two kings of a board cast what they know, right after the synergies. A board without kings has none of it.</summary>
public sealed class KingBuffGiver(QMGameManager gameManager)
{
    private readonly QMGameManager gameManager = gameManager;

    public void StartBuff()
    {
        _ = gameManager;
    }
}
