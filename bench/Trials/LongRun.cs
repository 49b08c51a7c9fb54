using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Bench;

/// <summary>
/// Thousands of random fights, one after the other in COUNT worlds. They have to end in time, without an error, and leave nothing behind.
/// </summary>
internal static class LongRun
{
    private const int FightsInWorld = 250;

    public static void Run()
    {
        var worlds = Measure.ForSeeds(Measure.Size(80), Play);

        Measure.Report("fights", worlds.Length * FightsInWorld, "fights");
        Measure.Report("draws", worlds.Sum(world => world.Draws), "fights");

        // What one fight has left behind is still there after all later ones.
        Measure.ReportFaults(
        [
            .. from fault in worlds.SelectMany(world => world.Faults)
               group fault.Where by fault.What into kind
               select $"{kind.First()}: {kind.Key} ({kind.Count()} times)",
        ]);
    }

    private static (int Draws, List<(string Where, string What)> Faults) Play(int seed)
    {
        var world = FightBench.NewWorld((ulong)seed);
        using var _ = world.Enter();
        List<(string Where, string What)> faults = [];
        int draws = 0, number = 0;

        world.Log.Written += (level, _, text) =>
        {
            if (level == LogLevel.Error)
                Note(text);
        };

        for (; number < FightsInWorld; number++)
        {
            int size = world.Random.Range(1, 12);
            var fight = new Fight(world, Army.DrawTeam(world.Random, size), Army.DrawTeam(world.Random, size));
            draws += fight.Run() == BattleResult.DRAW ? 1 : 0;
            fight.End();

            foreach (string left in LeftBehind(world))
                Note(left);
        }

        return (draws, faults);

        void Note(string fault) => faults.Add(($"seed {seed}, fight {number}", fault));
    }

    /// <summary>What is still there some seconds after a fight has ended and its table was cleared.</summary>
    private static IEnumerable<string> LeftBehind(World world)
    {
        for (int i = 0; i < 16; i++)
            world.Step(0.5f);

        if (world.Scene.Roots.FirstOrDefault(thing => thing.Active) is { } thing)
            yield return $"left an object: {thing}";

        if (world.Routines.Count > 0)
            yield return "left a routine";

        if (world.Bus.ListenerCount > 0)
            yield return "left a listener";

        if (world.FrameActions.Count > 0)
            yield return "left an action of every frame";

        if (world.Pools[QM_POOL.KEY].Taken > 0)
            yield return "left a projectile";
    }
}
