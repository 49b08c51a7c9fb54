using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>How the pieces of a board decide.</summary>
public enum AIBehaviorType { BehaviorTree, FiniteStateMachine }

/// <summary>
/// One player's seat in a match: a board, the pieces on it, and what the player has. A client has one of its own and
/// one for looking at others; a battle server has one for every seat.
/// </summary>
public partial class QMGameManager : Component, IUpdate
{
    /// <summary>The board's address on the bus: the name of the game manager's object.</summary>
    public string MessageFilter => Object.Name;

    public GamePhase gamePhase { get; set; }

    /// <summary>The player's fight is over, those of others are not.</summary>
    public bool isWaitingPhase { get; set; }

    public bool IsBattlePhase => gamePhase == GamePhase.BATTLE;

    /// <summary>How this round's fight ended, or that it has not.</summary>
    public BattleResult currBattleResult { get; set; } = BattleResult.NONE;

    /// <summary>The seat belongs to a program with a player in front of it; else to a battle server.</summary>
    public bool IsClient { get; set; }

    public bool IsServer => !IsClient;

    /// <summary>Nobody listens to this board: it is a bot's.</summary>
    public bool IsBot { get; set; }

    public ChessBoardHexagon chessBoard { get; set; } = null!;

    public ChessManager piecesManager { get; private set; } = null!;

    /// <summary>The kings beside the board; boards that nobody looks at have none.</summary>
    public KingManager? kingManager { get; set; }

    public KingBuffGiver kingBuff { get; private set; } = null!;

    public RaceClassBuffGiver buffList { get; private set; } = null!;

    public ReplayRecorder? replayRecorder { get; set; }

    public int playerLevel { get; set; } = 1;

    public int playerHP { get; set; } = 100;

    /// <summary>Set where the scene is built, before the first piece.</summary>
    public AIBehaviorType aiBehaviorType { get; set; }

    /// <summary>The templates of a unit's shot at a king and of its hit.</summary>
    public virtual (string Projectile, string Hit) findShootToKingProjectile() => (QM_POOL.TO_KING_PROJECTILE, QM_POOL.TO_KING_HIT);

    /// <summary>Lays the table: the board, whose place and kings have been set, gets its pieces' manager and its givers of buffs.</summary>
    public void InitialSetup()
    {
        ProjectileTemplates.Register(World);
        piecesManager = new ChessManager(this);
        piecesManager.Subscribe();
        chessBoard.InitOnStart(this);
        chessBoard.Subscribe();
        buffList = new RaceClassBuffGiver(piecesManager);
        kingBuff = new KingBuffGiver(this);
        kingManager?.Init(this);
        World.Bus.Listen(MessageType.OnBattlePhase, OnBattlePhase, MessageFilter);
    }

    /// <summary>
    /// Gets both sides ready for the fight: units first, then what races, classes and kings give them. A set-up of the
    /// units after this would undo it.
    /// </summary>
    public void PrepareFight()
    {
        currBattleResult = BattleResult.NONE;
        piecesManager.InitOnBattlePhase();
        chessBoard.InitOnBattlePhase();
        buffList.StartBuff();
        kingBuff.StartBuff();
    }

    /// <summary>The fight is decided: the winners celebrate, and all buffs of the board end.</summary>
    public void FinishFight(BattleResult result)
    {
        if (currBattleResult != BattleResult.NONE)
            return;

        currBattleResult = result;
        gamePhase = GamePhase.FINISHED_ROUND;

        if (IsClient)
            CountResult(result);

        World.Bus.Post(this, MessageType.OnFinishedRound, MessageFilter, result);
    }

    /// <summary>Puts a piece of the player on the board. None comes back for an unknown unit or an occupied cell.</summary>
    public AIController? SpawnPiece(PiecesInfo piece) => SpawnACharacter(piece.id, piece.star, GameTag.Player, piece.gridPoint);

    /// <summary>The same for the copy of an opponent's piece, which stands where its owner sees it from the other side.</summary>
    public AIController? SpawnEnemy(PiecesInfo piece) =>
        SpawnACharacter(piece.id, piece.star, GameTag.Enemy, ChessBoardHexagon.OppositeOf(piece.gridPoint));

    /// <summary>
    /// Puts a new unit of the shop on a cell, in the middle of a fight too. None comes back for an unknown unit or an
    /// occupied cell.
    /// </summary>
    public AIController? SpawnACharacter(int id, int star, string tag, Cell cell) => Spawn(CharacterData.TryCreate(id, star), tag, cell);

    /// <summary>The same for a summoned creature.</summary>
    public AIController? SpawnAMinion(int id, int star, string tag, Cell cell) => Spawn(SummonData.TryCreate(id, star), tag, cell);

    void IUpdate.Update()
    {
        if (IsBattlePhase)
            piecesManager.UpdateOnBattlePhase();
    }

    protected override void Destroyed()
    {
        piecesManager?.Unsubscribe();
        World.Bus.Remove(MessageType.OnBattlePhase, OnBattlePhase, MessageFilter);
    }

    // What runs every frame may have been cleared since the last fight: every unit on the board joins it again.
    private void OnBattlePhase(Message message)
    {
        gamePhase = GamePhase.BATTLE;

        foreach (var unit in piecesManager.listChessOnBoard)
        {
            if (!unit.Exists() || !unit.aIBehavior.Exists())
                continue;

            if (unit.characterBTBaked.Exists())
                unit.characterBTBaked.JoinFrames();
            else
                unit.characterBTBaked = unit.Object.Add<CharacterBTBaked>();
        }
    }

    private AIController? Spawn(CharacterData? definition, string tag, Cell cell)
    {
        if (definition is null || !chessBoard.IsFreeGrid(cell))
            return null;

        var unit = CreatePiece(definition, tag);
        unit.Transform.Rotation = tag == GameTag.Player ? BoardGeometryHexagon.DIR_UP : BoardGeometryHexagon.DIR_DOWN;
        unit.Init(this, definition);
        chessBoard.SpawnPlayerToBoard(unit.Object, cell, isPlayer: tag == GameTag.Player);
        piecesManager.listChessOnBoard.Add(unit);
        World.Bus.Post(this, MessageType.OnAChessCreated, MessageFilter, unit);
        replayRecorder?.RecordAnAction(ReplayDataDefine.SpawnOnBoardData, new SpawnOnBoardData(
            unit.isPlayer, definition is not SummonData, definition.Id, definition.Star, cell.X, cell.Y, unit.Object.GetNetId()));
        return unit;
    }
}
