using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>One match on a real battle server, played over a simulated network by clients without screens.</summary>
public sealed class LinkedMatch
{
    // What a network that fails is bound to cause, and the parties that are not played here.
    private static readonly string[] expected =
    [
        "Network Error. Reason", "Request Failed", "Could not found request handler",
        "Error: GetPlayerStatistics", "Error: GetUserReadOnlyData",
    ];

    /// <param name="phases">Shorter ones than the game's.</param>
    /// <param name="isRanked">The bots do not hold back.</param>
    public LinkedMatch(ulong seed, int players = 2, int bots = 0, PhaseLengths? phases = null, bool isRanked = true)
    {
        Simulation = new Simulation(seed);
        Players = [.. Enumerable.Range(1, players).Select(number => new LinkedPlayer($"P{number}"))];
        var ticket = HostedMatch.RecordFor(seed, [.. Players.Select(player => player.Id)]);
        (ticket.userPFIDs, ticket.easyMode) = (ticket.userPFIDs![..(players + bots)], !isRanked);
        Hosted = new HostedMatch(Simulation, ticket, new Deployment { Phases = phases });
        Desk.Ticket = ticket;

        foreach (var player in Players)
            Simulation.Add(player.Id, player.Start);
    }

    public Simulation Simulation { get; }

    public IReadOnlyList<LinkedPlayer> Players { get; }

    public HostedMatch Hosted { get; }

    public PlayersDesk Desk => Hosted.GameServer.Desk;

    public World Server => Hosted.World;

    public QMServerGameManager Match => Hosted.Match;

    /// <summary>The errors in any log that neither the network nor the missing web services explain.</summary>
    public List<string> Errors => Simulation.Errors.FindAll(line => !expected.Any(line.Contains));

    /// <summary>Runs until all players prepare the first round.</summary>
    public LinkedMatch Begin()
    {
        HandOutTickets();
        Until(() => Players.All(player => player.Table is { IsPreparePhase: true } && player.Link!.Sync.IsSettled), "the match begins");
        return this;
    }

    public LinkedMatch HandOutTickets()
    {
        Until(() => Players.All(player => player.Ask(() => VNNetClient.Instance!.IsConnectedServerAPI)), "the players are in the menu");
        Simulation.Step();

        foreach (var player in Players)
            player.Do(() => MatchMakeConnectHandler.Instance!.Connect(Hosted.Record.For(player.Id), isResume: false));

        return this;
    }

    public QMGameManager SeatOf(LinkedPlayer player) => Hosted.Seat(player.Id);

    public string? FirstDifference(LinkedPlayer player) => SeatComparison.FirstDifference(player.Table!, SeatOf(player));

    /// <summary>Sets a seat's gold and shop, and tells its player.</summary>
    public void Deal(LinkedPlayer player, int gold, params int[] cards)
    {
        var seat = SeatOf(player);

        using (Server.Enter())
        {
            (seat.playerGold, seat.roundInfo.drawChesses) = (gold, cards);
            Server.Bus.Post(player.Id, MessageType.OnUserRerollSuccess, new(cards, gold), QMNetConst.MESSAGE_BATTLE_SERVER_FILTER);
        }

        Until(() =>
            player.Table is { } table && table.playerGold == gold && table.roundInfo.drawChesses.SequenceEqual(cards), "he has them");
    }

    public void Run(double seconds) => Simulation.Run(seconds);

    /// <param name="what">Ends the sentence "It never came to pass that".</param>
    public void Until(Func<bool> isDone, string what, double seconds = 120)
    {
        if (!Simulation.RunUntil(isDone, seconds))
            throw new StuckException($"It never came to pass that {what}.\n{string.Join('\n', Simulation.Log.TakeLast(20))}");
    }
}
