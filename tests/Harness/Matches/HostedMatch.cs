using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Harness;

/// <summary>
/// A real battle server in a simulation, without the services: doubles play its game server, launcher and match log. Players connect
/// to it with what its <see cref="Record"/> says.
/// </summary>
public sealed class HostedMatch
{
    public const string MatchInfoId = "match-1";

    /// <param name="record">See <see cref="RecordFor"/>.</param>
    /// <param name="deployment">For shorter phases and other time-outs.</param>
    /// <param name="arrange">Has the battle server's world before its program does.</param>
    public HostedMatch(
        Simulation simulation, BattleServerConnectionInfoPacket record, Deployment? deployment = null, Action<World>? arrange = null)
    {
        (Simulation, Record) = (simulation, record);
        deployment ??= new Deployment();

        var outside = simulation.Add("game server", world => world.Set(deployment));
        GameServer = new GameServerDouble(outside, _ => IsStartInfoHeld ? null : record);
        simulation.Serve(outside, deployment.WebAddress + "/", Answer);

        World = simulation.Add("battle server", world =>
        {
            world.Set(deployment);
            arrange?.Invoke(world);
            BattleServerProgram.Start(
                world, $"-port {record.port}", $"-sec {record.secretKey}", $"-apihost {record.host}", $"-extport {deployment.WebPort}");
        });

        using (World.Enter())
            (Host, Match) = (QMBattleServer.Instance!, QMServerGameManager.Instance!);
    }

    public Simulation Simulation { get; }

    public BattleServerConnectionInfoPacket Record { get; }

    /// <summary>The battle server's.</summary>
    public World World { get; }

    public QMBattleServer Host { get; }

    public QMServerGameManager Match { get; }

    public GameServerDouble GameServer { get; }

    /// <summary>The game server does not say who plays when it is called.</summary>
    public bool IsStartInfoHeld { get; set; }

    /// <summary>What the battle server has posted to the match log and to the launcher.</summary>
    public List<WebRequest> Posts { get; } = [];

    /// <summary>The start record of a table with these players, and bots on the other seats. Their kings are those of a real match.</summary>
    /// <param name="seed">Draws the kings of the bots.</param>
    public static BattleServerConnectionInfoPacket RecordFor(ulong seed, params string[] players)
    {
        const int seats = GameConst.Seats;
        var services = new World(new WorldOptions { Content = KnownContent.Instance, Seed = seed });
        services.Set(KnownContent.Instance.Tables);
        using var _ = services.Enter();
        string[] ids = [.. players, .. Enumerable.Range(1, seats - players.Length).Select(bot => $"bot_{bot:00}")];
        int[] kings = [.. ids.Select((_, seat) => KingOn(seat).Number)];

        return new BattleServerConnectionInfoPacket
        {
            host = Deployment.Loopback,
            port = 8001,
            secretKey = "open sesame",
            sessionId = 1,
            userPFIDs = ids,
            usernames = ids,
            userKings = kings,
            userLevels = [.. ids.Select(_ => (ushort)1)],
            userRanks = new ushort[seats],
            userArenas = new int[seats],
            userAvatars = new int[seats],
            userAvatarFrames = new int[seats],
            vips = new bool[seats],
            equippedKingStar = [.. kings.Select(king => QMKingStarClient.FindStar(new(), king))],
        };

        Item KingOn(int seat) => seat < players.Length ? Catalog.OfNewcomer(CLASS_KING) : Catalog.OfBot(CLASS_KING, services.Random);
    }

    /// <summary>The server's seat of a player. To change it, enter the <see cref="World"/>.</summary>
    public QMGameManager Seat(string playerId) =>
        Match.GetUserManagerByID(playerId) ?? throw new KeyNotFoundException($"{playerId} has no seat yet.");

    /// <summary>Runs until the match is in a phase, and at least in a round.</summary>
    /// <exception cref="StuckException">It is not within an hour.</exception>
    public void RunUntil(GamePhase phase, int round = 0)
    {
        if (!Simulation.RunUntil(() => Match.gamePhase == phase && Match.round >= round, seconds: 3600))
            throw new StuckException($"The match stands in {Match.gamePhase} of round {Match.round}.");
    }

    private WebAnswer Answer(WebRequest request)
    {
        Posts.Add(request);
        return WebAnswer.Ok($$"""{"error":0,"matchInfoID":"{{MatchInfoId}}"}""");
    }
}
