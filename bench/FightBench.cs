/*
 * Plays ten fights between randomly drawn armies, one for each seed from 1 to 10, and prints their
 * log, result and length. The game tables are loaded once, and NewWorld gives them to every world
 * it makes, so that worlds differ by their seed.
 */
using System.Diagnostics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>Whole fights without a window.</summary>
internal static class FightBench
{
    private static readonly TextFolder content = new(Path.Combine(AppContext.BaseDirectory, "content"));
    private static readonly DataRecords records = new();
    /// <summary>
    /// Must stay below content: static fields are set in the order of the text, and LoadTables
    /// already reads content.
    /// </summary>
    private static readonly GameTables tables = LoadTables();

    public static void Run()
    {
        for (ulong seed = 1; seed <= 10; seed++)
        {
            var world = NewWorld(seed);
            world.Log.Written += (level, _, text) => Console.WriteLine($"{level} {text}");
            using var _ = world.Enter();
            var fight = new Fight(world, Army.Draw(world.Random, 8), Army.Draw(world.Random, 8));
            var result = fight.Run();
            Console.WriteLine($"{seed} {result} {fight.Seconds}");
        }
    }

    private static GameTables LoadTables()
    {
        using var _ = new World(new WorldOptions { Content = content }).Enter();
        return QMConfigManager.Tables;
    }

    private static World NewWorld(ulong seed)
    {
        var world = new World(new WorldOptions { Content = content, Seed = seed });
        world.Set(tables);
        world.Set(records);
        return world;
    }
}
