using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// The host of the match. It knows who sits where and begins when they are ready. The rules never touch the network: they post to
/// "BattleNetServer", and the host tells the players, the game server and the match log.
/// </summary>
public sealed partial class QMBattleServer(BattleServerConnector connector, QMServerGameManager match, ExternalHttpServer matchLog)
    : ManualSingletonMono<QMBattleServer>, IUpdate
{
    /// <summary>Seconds for which the first player who is ready waits for the others.</summary>
    private const int USERS_INIT_TIMEOUT = 5;

    private const float SecondsToSitDown = 1;

    private readonly ByteWriter writer = new();
    private readonly Watchdog timeSinceFirstUserInit = new();

    // Runs while the match has players, and none of them is connected.
    private readonly Watchdog timeSinceUsersDisconnected = new();
    private bool hasStartInfo;
    private bool sentInit;

    /// <summary>The seats by their players' ids, in the order in which they came. The ranking is another order.</summary>
    public OrderedDictionary<string, UserBattleDataBundle> listUsers { get; } = [];

    /// <summary>The game server's number for this match; 0 until it has told it.</summary>
    public int sessionId { get; private set; }

    public bool IsAllUsersInitialized => listUsers.Values.All(seat => seat.isBot || seat.isQuited || seat.IsInitialized);

    public void SendMessageToClient(IVNUMessageSender message, UserBattleDataBundle seat)
    {
        if (seat.endPoint is null)
            return;

        BattleFrame.Write(writer, message, SenderType.BATTLE_SERVER);
        seat.Sign(writer, (MessageFromBattleServer)message.GetId(SenderType.BATTLE_SERVER));
        connector.Send(writer.Data, seat.peer, seat.endPoint);
    }

    /// <summary>Also to those whose kings have fallen.</summary>
    public void SendMessageToAll(IVNUMessageSender message)
    {
        foreach (var seat in listUsers.Values)
            seat.Send(message);
    }

    public void Update()
    {
        if (timeSinceUsersDisconnected.HasWaited(World.Clock, World.Get<Deployment>().connectUsersTimeout))
            OnUsersTimeout();

        if (sentInit || !hasStartInfo || !(IsAllUsersInitialized || timeSinceFirstUserInit.HasWaited(World.Clock, USERS_INIT_TIMEOUT)))
            return;

        World.Log.Info(IsAllUsersInitialized ? "All users initialized" : "The match begins without waiting for everybody");
        sentInit = true;
        World.Bus.Post(this, MessageType.OnAllUserInitialized, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER, SecondsToSitDown);
    }

    protected override void OnCreated()
    {
        connector.MayJoin = MayJoin;
        connector.OnStartInfo += OnStartInfo;
        connector.OnUserGaveUp += OnUserGaveUp;
        connector.OnClientConnected += OnClientConnected;
        connector.OnClientDisconnected += OnClientDisconnected;
        connector.OnReceiveBattleMessage += OnReceiveBattleMessage;
        connector.Ending += matchLog.UpdateMatchStatusEnd;

        Listen(MessageType.OnGetUserInitBattleData, (seat, _) => OnGetUserInitBattleData(seat));
        Listen(MessageType.OnAllUserInitialized, _ => match.Begin(listUsers.Values));
        ListenForRelays();
        ListenForQuestions();
        ListenForReports();
    }

    private void Listen<T>(MessageType<T> type, Action<T> handler) =>
        Listeners.Add(type, handler, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER);

    /// <summary>Listens for a message whose sender is a seat.</summary>
    private void Listen<T>(MessageType<T> type, Action<UserBattleDataBundle, T> handler) => Listeners.Add(type, (data, message) =>
    {
        if (SeatOf(message.Sender) is { } seat)
            handler(seat, data);
    }, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER);

    /// <summary>The seat of a player's id, or of a game manager.</summary>
    private UserBattleDataBundle? SeatOf(object? who) =>
        QMServerGameManager.PlayerIdOf(who) is { } id ? listUsers.GetValueOrDefault(id) : null;

    private void OnGetUserInitBattleData(UserBattleDataBundle seat)
    {
        seat.IsInitialized = true;
        timeSinceFirstUserInit.ArmUnlessArmed(World.Clock);

        if (match.gamePhase == GamePhase.INIT || seat.gameManager is not { } player)
            return;

        World.Log.Info("Late join: sending the battle's init info");

        seat.Send(new S2C_BattleInitInfo(new BattleInitInfoPacket
        {
            round = match.round,
            playerGold = player.playerGold,
            playerLevel = player.playerLevel,
            playerExp = player.playerExp,
            playerHP = player.playerHP,
            listDrawChess = player.roundInfo.drawChesses,
            gamePhase = match.gamePhase,
        }));
    }
}
