using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

/// <summary>The pieces on one board, own and opponent's, and the end of their fight.</summary>
public sealed partial class ChessManager(QMGameManager gameManager)
{
    public QMGameManager GameManager { get; } = gameManager;

    /// <summary>
    /// Every unit on the board in the order in which it came, the dead ones included. The list can grow while a fight
    /// goes on (revived and summoned units), so walk over it by index.
    /// </summary>
    public List<AIController> listChessOnBoard { get; } = [];

    /// <summary>The units of a side that are in the scene, in list order.</summary>
    public List<AIController> GetChessByTag(string tag, bool aliveOnly) => [];

    /// <summary>Those of them that can be attacked: no ghosts, and with a free cell around them within the range.</summary>
    public List<AIController> GetChessCanAttackByTag(string tag, int attackRange, bool aliveOnly) => [];
}
