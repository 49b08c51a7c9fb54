using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Merge;
using Quellmark.Game.Replay;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>How the pieces of a board decide.</summary>
public enum AIBehaviorType { BehaviorTree, FiniteStateMachine }

/// <summary>
/// One player's seat in a match: a board, the pieces on it, and what the player has. A client has one of its own and
/// one for looking at others; a battle server has one for every seat. <see cref="Seats"/> builds them.
/// </summary>
public sealed partial class QMGameManager : Component, IUpdate
{
    private const float SecondsBeforeFirstRound = 0.25f;
    private const int HighestReplayId = 99999;

    // To whom a seat reports: on a client its battle link; on a battle server that program's end of the links, and who leads the match.
    private const string BattleClient = QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER;
    private const string BattleServer = QMNetConst.MESSAGE_BATTLE_SERVER_FILTER;
    private const string Coordinator = QMNetConst.QM_SERVER_GAME_MANAGER_FILTER;

    public QMGameManager() => (unplaced, excessMarks, cards) = (new UnplacedPieces(this), new ExcessMarks(this), new ShopCards(this));

    /// <summary>The seat of the player in front of this program, as long as there is one.</summary>
    public static QMGameManager? clientMeInstance => World.Current.Find<QMGameManager>() is { } own && own.Exists() ? own : null;

    /// <summary>The board's address on the bus: the name of the game manager's object.</summary>
    public string MessageFilter => Object.Name;

    /// <summary>Set before <see cref="LayTable"/>. A table for one fight that nobody watches keeps the role of a server.</summary>
    public SeatRole Role { get; set; } = SeatRole.Server;

    /// <summary>A bot plays here, and nobody looks on.</summary>
    public bool IsBot { get; set; }

    public bool IsServer => Role == SeatRole.Server;

    /// <summary>The seat belongs to a program with a player in front of it.</summary>
    public bool IsClient => !IsServer;

    /// <summary>No battle server is there: the seat keeps its own time and draws its own shop.</summary>
    public bool IsOfflineMode => Role == SeatRole.Offline;

    /// <summary>The seat only shows the board of another player.</summary>
    public bool IsBotViewBoard => Role == SeatRole.Viewed;

    /// <summary>Somebody can see this board. All others do without effects, hints and waits for the eye.</summary>
    public bool IsWatched => IsClient && !IsBot;

    /// <summary>The seat is set up for a match; a table for one fight never is.</summary>
    public bool isInitted { get; private set; }

    /// <summary>Set where the scene is built, before the first piece.</summary>
    public AIBehaviorType aiBehaviorType { get; set; }

    public ChessBoardHexagon chessBoard { get; set; } = null!;

    public ChessManager piecesManager { get; private set; } = null!;

    public QMMappingController UpgradeCharacterController { get; set; } = null!;

    public ChessPool PoolData { get; set; } = null!;

    public PlayerData playerdata { get; private set; } = null!;

    /// <summary>The kings beside the board; boards that nobody looks at have none.</summary>
    public KingManager? kingManager { get; set; }

    /// <summary>The opponent's bench; boards that nobody looks at have none.</summary>
    public EnemyBench? enemyPool { get; set; }

    public KingBuffGiver kingBuff { get; private set; } = null!;

    public RaceClassBuffGiver buffList { get; private set; } = null!;

    public ReplayRecorder? replayRecorder { get; set; }

    public ReplayPlayer? replayPlayer { get; set; }

    /// <summary>The rules of the match, as they were when the seat first asked for them.</summary>
    public ConfigGamePhasesRecord gamPhaseConfig => field ??= QMConfigManager.Tables.configGamePhases.GetConfigById(0)
        ?? throw new InvalidOperationException("ConfigGamePhases has no record 0.");

    /// <summary>The player in front of this program plays at this seat.</summary>
    internal bool IsOwnBoard => IsWatched && !IsBotViewBoard;

    /// <summary>The screen, for a seat that is on it.</summary>
    internal MatchScreen? Screen => IsWatched ? World.Get<MatchScreen>() : null;

    /// <summary>The eyes and ears of whoever looks at this board.</summary>
    internal Presentation? Shown => IsWatched ? World.Get<Presentation>() : null;

    /// <summary>All that one fight needs: the board, whose kings have been set, gets its pieces' manager and givers of buffs.</summary>
    public void LayTable()
    {
        ProjectileTemplates.Register(World);
        piecesManager = new ChessManager(this);
        piecesManager.Subscribe();
        chessBoard.InitOnStart(this);
        chessBoard.Subscribe();
        buffList = new RaceClassBuffGiver(piecesManager);
        kingBuff = new KingBuffGiver(this);
        kingManager?.Init(this);
        Listen(MessageType.OnBattlePhase, _ => OnBattlePhase());
        Listen(MessageType.OnFinishedRound, OnFinishedRound);
    }

    /// <summary>Lays the table for a whole match and gives the player what everybody starts with. Once is enough.</summary>
    public void InitialSetup()
    {
        if (isInitted)
            return;

        if (IsOwnBoard && clientMeInstance is null)
            World.Set(this);

        LayTable();
        chessBoard._callbackWhenPutANewChessToBoard += OnNewPieceOnBoard;
        ShowPlayer();
        UpgradeCharacterController.Init(this);
        playerdata = new PlayerData(this, gamPhaseConfig);
        playerdata.Subscribe();
        Subscribe();
        TakeStartingValues();
        timeHeartBeat = World.Clock.Seconds;
        isInitted = true;

        if (IsOwnBoard)
            World.Preferences.Remove(PlayerCache.MATCH_RANK);

        if (IsOwnBoard && World.Get<Deployment>().RecordsReplays)
            replayRecorder ??= new ReplayRecorder(this);

        replayRecorder?.StartRecord(World.Random.Range(-HighestReplayId, HighestReplayId), MessageFilter);
    }

    public override string ToString() =>
        $"KingHP={playerHP}, Lvl={playerLevel}, Round={round}, Exp={playerExp}, Gold={playerGold}, WinCount={winCount}, "
        + $"LastEndTime={lastEndTime}";

    /// <summary>Hears what is sent to this seat, from now on until the seat is gone.</summary>
    internal void Listen<T>(MessageType<T> type, Action<T> handler) => Listeners.Add(type, handler, MessageFilter);

    /// <summary>Tells everybody who is bound to this seat.</summary>
    internal void Post<T>(MessageType<T> type, T data, float delay = 0) => World.Bus.Post(this, type, data, MessageFilter, delay);

    /// <inheritdoc cref="Post{T}"/>
    internal void Post(MessageType<NoData> type, float delay = 0) => World.Bus.Post(this, type, MessageFilter, delay);

    /// <summary>Does something after seconds of game time, unless the seat is gone by then.</summary>
    internal void WaitTimeFor(float seconds, Action after) => StartRoutine(Wait.Seconds(seconds).Then(after));

    void IUpdate.Update()
    {
        if (isEndGame)
            return;

        if (IsFighting)
            piecesManager.UpdateOnBattlePhase();

        if (fight.OfCopy != BattleResult.NONE)
            ReportForAbsentPlayer();

        if (isCooldown)
            Tick();

        replayRecorder?.CatchUp();
    }

    // The tutorial begins its rounds itself.
    protected override void Started()
    {
        if (isInitted && IsOfflineMode && !SceneName.IsTutorialScene)
            WaitTimeFor(SecondsBeforeFirstRound, () => InitRound(isIncreaseExpGold: true));
    }

    protected override void Destroyed()
    {
        // A fallen king has ended the recording already. For a winner, or somebody who leaves, it ends here.
        replayRecorder?.EndRecord();
        piecesManager?.ClearListChessOnBoard();
        Unplaced.ToList().ForEach(piece => piece.Object.Destroy());
    }

    private void Subscribe()
    {
        Listen(MessageType.OnPreparePhase, OnPreparePhase);
        Listen(MessageType.OnReadyPhase, OnReadyPhase);
        Listen(MessageType.OnWattingPhaseServer, _ => OnWattingPhaseServer());
        Listen(MessageType.OnWattingPhaseClient, OnWattingPhaseClient);
        Listen(MessageType.OnEndBattle, _ => OnEndBattle());
        Listen(MessageType.OnCooldown, OnCooldown);
        Listen(MessageType.OnRoundResult, OnRoundResult);

        Listen(MessageType.OnBuyExp, _ => OnBuyExp());
        Listen(MessageType.OnLockDrawChess, _ => isLockDrawChess = !isLockDrawChess);
        Listeners.Add(MessageType.OnSendReRollData, OnReceiveRerollData);
        Listen(MessageType.OnBuyChessSuccess, OnBuyPieceSuccess);
        Listen(MessageType.OnBuyAndPutChessSuccess, OnBuyAndPutChessSuccess);
        Listen(MessageType.OnSellChessSucces, OnSellChessSucces);

        Listen(MessageType.OnPutChessToBoard, OnPutPieceToBoard);
        Listen(MessageType.OnChessWithPool, OnSwapPieceToPool);
        Listen(MessageType.OnPieceJumpFinished, _ => RedHighlightExcessChessPiece());

        Listen(MessageType.UISendChatToGameManager, OnSendMessageChatToServer);
        Listen(MessageType.ServerSendChatToClient, OnReceiveMessageChatData);
    }
}
