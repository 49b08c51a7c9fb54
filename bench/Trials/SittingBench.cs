using System.Runtime.CompilerServices;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Client.Platform;
using Quellmark.Game.Resources;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// One client with its window plays COUNT matches with the menu between them, and must hold no more after the last than after the
/// second. It needs a display; a virtual one will do.
/// </summary>
internal static class SittingBench
{
    // No page of the menu is looked at for fewer frames. A match shows much the same for long.
    private const int DrawnOneIn = 40, DrawnOneInMatch = 300;

    // The card gives back what it has not been asked for in this time.
    private const int SecondsToForget = 250;

    private const int Stars = 3, HeapKilobytes = 3000;

    private static readonly string[] figurines = [.. FigurineBook.Names, .. FigurineBook.KingNames, .. FigurineBook.ThingNames];

    // Every figurine at each star, whole and as a head, and every arena.
    private static int MostStills => figurines.Length * Stars * 2 + ArenaBook.Names.Count;

    public static void Run() =>
        Desktop.Run(["--size", "270x480", "--quality", "low", "--data", Path.Combine(Path.GetTempPath(), "quellmark-bench")], "", Run);

    private static void Run(Desktop desktop)
    {
        using var evening = new Evening((ulong)Measure.FirstSeed) { WindowSize = (270, 480) };
        var world = evening.JoinRich("Ada").World;
        using var visitor = new Visitor(desktop, world) { KeepsPace = false, Step = _ => evening.Step() };
        bool isResting = false;
        var ada = new Player(world, () => visitor.RunFrame(isSeen: world.Clock.Frame % FramesApart() == 0));
        var sitting = new Sitting(evening, ada);
        Stocktaking second = null!, last = null!;

        for (int match = 1; match <= Math.Max(3, Measure.Size(10)); match++)
        {
            isResting = false;
            sitting.PlayMatch();
            isResting = true;
            ada.Wait(SecondsToForget);

            // Only two are kept: they lie on the heap that they weigh.
            last = TakeStock(sitting, visitor);
            second = match == 2 ? last : second;
            Console.WriteLine($"after match {match}: {string.Join(' ', last.Figures.Select(figure => figure.Count))}");
        }

        foreach (var (early, late) in second.Figures.Zip(last.Figures))
            Console.WriteLine($"{early.What}: {early.Count:N0} after the second match, {late.Count:N0} after the last");

        Measure.Report("stills that the content can give at most", MostStills, "stills");
        Measure.Report("played", world.Clock.Seconds / 3600, "hours");
        Measure.ReportFaults([.. last.GrowthSince(second), .. evening.Errors]);

        int FramesApart() => isResting || world.Scenes.Active == SceneName.Battle ? DrawnOneInMatch : DrawnOneIn;
    }

    private static Stocktaking TakeStock(Sitting sitting, Visitor visitor)
    {
        using var _ = visitor.World.Enter();
        var stock = sitting.TakeStock();
        var (card, stills, sheets) = visitor.Stock;

        // A sheet of stills is one texture and one target.
        stock.Add("textures beside the sheets of stills", card.Textures - sheets);
        stock.Add("targets beside the sheets of stills", card.Targets - sheets);
        stock.Add("stills", stills, leeway: stills <= MostStills ? stills : 0);
        stock.Add("meshes on the card", card.Meshes);
        stock.Add("buffers on the card", card.Buffers);

        // A figurine's meshes are cooked once and kept. The rest also holds the services, and buffers that grow to the fullest frame.
        long cooked = CookedBytes(), heap = GC.GetTotalMemory(forceFullCollection: true) - cooked, process = Environment.WorkingSet;
        stock.Add("kilobytes of cooked figurines", cooked / 1000, leeway: cooked / 1000);
        stock.Add("kilobytes on the heap beside them", heap / 1000, leeway: HeapKilobytes);
        stock.Add("kilobytes of the process", process / 1000, leeway: process / 1000 / 7);
        return stock;
    }

    private static long CookedBytes() => (
        from name in figurines
        from star in Enumerable.Range(1, Stars)
        from detail in (Detail[])[Detail.Shadow, Detail.Low, Detail.Board, Detail.Crowd, Detail.Fine]
        let model = FigurineModel.Find(name, star)!.At(detail)
        where model.IsCooked
        select (long)model.Mesh.Vertices.Length * Unsafe.SizeOf<Vertex>() + model.Mesh.Indices.Length * sizeof(ushort)).Sum();
}
