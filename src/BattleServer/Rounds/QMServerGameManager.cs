using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// Runs the match: lays a table for every seat, keeps the clock, and says when a phase begins and for whom. What a phase does to a
/// seat is that seat's own business, and what the players hear of it is the host's.
/// </summary>
public sealed partial class QMServerGameManager(ChessPool poolData) : ManualSingletonMono<QMServerGameManager>, IUpdate
{
    private const string Address = QMNetConst.QM_SERVER_GAME_MANAGER_FILTER;

    private PhaseClock clock = null!;
    private PhaseLengths lengths;
    private double timeSinceInit;

    /// <summary>INIT until the seats stand.</summary>
    public GamePhase gamePhase { get; private set; }

    /// <summary>The first one is 1.</summary>
    public int round { get; set; }

    /// <summary>The ticks of all countdowns so far: the seconds of the match without its pauses.</summary>
    public int matchLength { get; set; }

    /// <summary>The bots are kind to beginners.</summary>
    public bool easyMode { get; set; }

    public CooldownData cooldownData => new() { intCooldown = clock.intCountdown, gamePhase = gamePhase, round = round };

    /// <summary>Messages name a seat by its game manager or by its player's id.</summary>
    public static string? PlayerIdOf(object? seat) => seat is QMGameManager manager ? manager.MessageFilter : seat as string;

    public QMGameManager? GetUserManagerByID(string? playerId) => ranking.Find(seat => seat.MessageFilter == playerId);

    public void Update()
    {
        if (clock.TryTick())
        {
            matchLength++;
            TellHost(MessageType.OnCooldown, cooldownData, delay: 0);

            // The seats get ready for the fight at the same tick as the players' own boards.
            if (gamePhase == GamePhase.READY)
                Each(Playing, seat => World.Bus.Post(this, MessageType.OnCooldown, cooldownData, seat.MessageFilter));
        }

        if (clock.HasRunOut)
            SwitchToNextGamePhase();

        if (openDraws is { } draws && HaveAllAnswered)
            CountDraws(draws);

        KeepPace();
    }

    /// <summary>Lays the seats, in the order of the players, and begins the first round.</summary>
    internal void Begin(IEnumerable<UserBattleDataBundle> users)
    {
        var rules = QMConfigManager.Tables.configGamePhases.GetConfigById(0)!;
        lengths = World.Get<Deployment>().Phases ?? new PhaseLengths(rules.timePrepare, rules.timeReady, rules.timeBattle);
        timeSinceInit = World.Clock.Seconds;
        ranking.AddRange(users.Take(GameConst.Seats).Select(LaySeat));
        InitBots();
        ChangeGamePhase(GamePhase.PREPARE);

        foreach (var user in users)
        {
            if (user is { isQuited: true, gameManager: { } seat })
                Retire(seat);
        }
    }

    protected override void OnCreated()
    {
        clock = new PhaseClock(World.Clock);
        Listeners.Add(MessageType.OnFinishedRound, OnFinishedRound, Address);
        Listeners.Add(MessageType.OnEndBattleForUser, _ => OnKingFell(), Address);
        Listeners.Add(MessageType.ClientSendChatToServer, chat => TellHost(MessageType.ServerSendChatToClient, chat, delay: 0), Address);
    }

    private void TellHost<T>(MessageType<T> type, T data, float delay = MessageBus.NextUpdate) =>
        World.Bus.Post(this, type, data, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER, delay);

    private void TellHost(MessageType<NoData> type) =>
        World.Bus.Post(this, type, QMNetConst.MESSAGE_BATTLE_SERVER_FILTER, MessageBus.NextUpdate);

    private QMGameManager LaySeat(UserBattleDataBundle user)
    {
        var seat = Seats.Build(World, user.PlayerId, SeatRole.Server, user.isBot, poolData);
        seat.IsPeerConnected = () => user.IsConnected;

        if (user.account.ssrPieces is { } owned)
            seat.ssrInfo = new ChessPool.SSRInfo(owned.Values.Sum(), [.. owned.Keys]);

        return user.gameManager = seat;
    }

    private void InitBots()
    {
        var bots = ranking.FindAll(seat => seat.IsBot)
            .ConvertAll(seat => seat.Object.Add(new QMServerBotController(seat, lengths.Prepare)));
        Company.SitDown(bots, isRanked: !easyMode, World.Random);
    }
}
