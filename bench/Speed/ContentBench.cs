/*
 * Times the reading of all content, once cold and then repeatedly. LoadEverything enters a new
 * world on each call, loads every kind of content and returns how many entries it got.
 */
using System.Diagnostics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Bench;

/// <summary>Everything that the content has, read into a new world. The first time is what a player waits for at the start.</summary>
internal static class ContentBench
{
    public static void Run()
    {
        var watch = Stopwatch.StartNew();
        // Must be the first load in this process, or the work that is done only once would be
        // missing from the time.
        int texts = LoadEverything();
        Measure.Report("first time", watch.Elapsed.TotalMilliseconds, "ms");
        Measure.Report("rows, records, terms and sounds", texts, "");
        // Turns loads per second into the time of one: 20 per second are 50 ms.
        Measure.Report("warm", 1000 / Measure.PerSecond(() => LoadEverything()), "ms");
    }

    private static int LoadEverything()
    {
        var content = TextFolder.ProgramContent;
        using var world = new World(new WorldOptions { Content = content }).Enter();
        var resources = World.Current.Resources;

        var terms = new Terms();
        terms.Add(resources.Read("Terms/English")!);

        return QMConfigManager.Tables.Folder.Texts.Sum(table => table.Count)
            + Count("AbilityData", QMResourceManager.LoadAbilityData)
            + Count("BuffData", QMResourceManager.GetBuffData)
            + Count("EffectData", QMResourceManager.GetEffectData)
            + Count("ProjectileData", QMResourceManager.GetProjectileData)
            + new SoundBook(resources.Read).Clips.Count
            + terms.Count;

        // Cuts the folder and its slash from each path, so "BuffData/Burn" is loaded as "Burn".
        // What loads as null is not counted.
        int Count(string folder, Func<string, object?> load) =>
            resources.List(folder).Count(path => load(path[(folder.Length + 1)..]) is not null);
    }
}
