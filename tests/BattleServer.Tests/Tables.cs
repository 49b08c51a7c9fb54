/*
 * The tests get their matches here: Of builds a record from bare ids, and For puts a table on a
 * simulation of its own. Begin, Run and the quick phases then serve to move it along. The content
 * tables and data records are shared by all matches, so a test must not change them.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.BattleServer.Tests;

/// <summary>Matches for tests: short phases, and content that is read once.</summary>
internal static class Tables
{
    private static readonly DataRecords records = new();
    /// <summary>
    /// Read at first use and only once, even when several tests ask at the same time.
    /// </summary>
    private static readonly Lazy<GameTables> tables = new(Load);

    public static Deployment Quick { get; } = new() { Phases = new(3, 2, 10), connectAPITimeout = 60 };

    /// <summary>With exactly these seats.</summary>
    public static HostedMatch Of(params string[] ids) => For(new BattleServerConnectionInfoPacket
    {
        host = Deployment.Loopback,
        port = 8001,
        secretKey = "open sesame",
        sessionId = 7,
        userPFIDs = ids,
        usernames = [.. ids.Select(id => id.ToUpperInvariant())],
    });

    /// <summary>
    /// The fixed default seed makes a match run the same way each time.
    /// </summary>
    public static HostedMatch For(BattleServerConnectionInfoPacket record, Deployment? deployment = null, ulong seed = 1) =>
        new(new Simulation(seed), record, deployment ?? Quick, world =>
        {
            world.Set(tables.Value);
            world.Set(records);
        });

    /// <summary>All players join, and the first preparation begins.</summary>
    public static Caller[] Begin(this HostedMatch table)
    {
        // Ids that start with "bot_" get no caller. The callers come back in the order of the
        // record, on which tests rely when they pick players by index.
        Caller[] players = [.. table.Record.userPFIDs!.Where(id => !id!.StartsWith("bot_")).Select(id => Caller.Join(table, id!))];
        table.RunUntil(GamePhase.PREPARE);
        return players;
    }

    public static void Run(this HostedMatch table, double seconds) => table.Simulation.Run(seconds);

    private static GameTables Load()
    {
        // The tables are read from the world that is entered at the time, so a world with the
        // program's content is needed, but only until they are loaded.
        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
        return QMConfigManager.Tables;
    }
}
