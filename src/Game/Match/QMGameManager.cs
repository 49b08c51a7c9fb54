using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>How the pieces of a board decide.</summary>
public enum AIBehaviorType { BehaviorTree, FiniteStateMachine }

/// <summary>
/// One player's seat in a match: a board, the pieces on it, and what the player has. A client has one of its own and
/// one for looking at others; a battle server has one for every seat.
/// </summary>
public class QMGameManager : Component
{
    /// <summary>The board's address on the bus: the name of the game manager's object.</summary>
    public string MessageFilter => Object.Name;

    public GamePhase gamePhase { get; set; }

    /// <summary>The player's fight is over, those of others are not.</summary>
    public bool isWaitingPhase { get; set; }

    public bool IsBattlePhase => gamePhase == GamePhase.BATTLE;

    /// <summary>The seat belongs to a program with a player in front of it; else to a battle server.</summary>
    public bool IsClient { get; set; }

    public bool IsServer => !IsClient;

    /// <summary>Nobody listens to this board: it is a bot's.</summary>
    public bool IsBot { get; set; }

    public ChessBoardHexagon chessBoard { get; set; } = null!;

    public ChessManager piecesManager { get; set; } = null!;

    /// <summary>The kings beside the board; boards that nobody looks at have none.</summary>
    public KingManager? kingManager { get; set; }

    public KingBuffGiver kingBuff { get; set; } = null!;

    public RaceClassBuffGiver buffList { get; set; } = null!;

    public ReplayRecorder? replayRecorder { get; set; }

    public int playerLevel { get; set; } = 1;

    public int playerHP { get; set; } = 100;

    /// <summary>Set where the scene is built, before the first piece.</summary>
    public AIBehaviorType aiBehaviorType { get; set; }

    /// <summary>The templates of a unit's shot at a king and of its hit.</summary>
    public virtual (string Projectile, string Hit) findShootToKingProjectile() => (QM_POOL.TO_KING_PROJECTILE, QM_POOL.TO_KING_HIT);

    /// <summary>
    /// Puts a new unit of the shop on a cell, in the middle of a fight too. None comes back for an unknown unit or an
    /// occupied cell.
    /// </summary>
    public AIController? SpawnACharacter(int id, int star, string tag, Cell cell) => null;

    /// <summary>The same for a summoned creature.</summary>
    public AIController? SpawnAMinion(int id, int star, string tag, Cell cell) => null;
}
