using Quellmark.Client.Graphics.Arenas;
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

    // Every figurine at three stars, whole and as a head, and every arena.
    private static int MostStills => FigurineBook.Names.Count * 3 * 2 + ArenaBook.Names.Count;

    public static void Run() =>
        Desktop.Run(["--size", "270x480", "--quality", "low", "--data", Path.Combine(Path.GetTempPath(), "quellmark-bench")], "", Run);

    private static void Run(Desktop desktop)
    {
        using var evening = new Evening(Measure.FirstSeed) { WindowSize = (270, 480) };
        var world = evening.JoinRich("Ada").World;
        using var visitor = new Visitor(desktop, world) { KeepsPace = false, Step = _ => evening.Step() };
        bool isResting = false;
        var ada = new Player(world, () => visitor.RunFrame(isSeen: world.Clock.Frame % FramesApart() == 0));
        var sitting = new Sitting(evening, ada);
        List<Stocktaking> stocks = [];

        while (stocks.Count < Math.Max(3, Measure.Size(10)))
        {
            isResting = false;
            sitting.PlayMatch();
            isResting = true;
            ada.Wait(SecondsToForget);
            stocks.Add(TakeStock(sitting, visitor));
            Console.WriteLine($"after match {stocks.Count}: {string.Join(' ', stocks[^1].Figures.Select(figure => figure.Count))}");
        }

        foreach (var (early, late) in stocks[1].Figures.Zip(stocks[^1].Figures))
            Console.WriteLine($"{early.What}: {early.Count:N0} after the second match, {late.Count:N0} after the last");

        Measure.Report("stills that the content can give at most", MostStills, "stills");
        Measure.Report("played", world.Clock.Seconds / 3600, "hours");
        Measure.ReportFaults([.. stocks[^1].GrowthSince(stocks[1]), .. evening.Errors]);

        int FramesApart() => isResting || world.Scenes.Active == SceneName.Battle ? DrawnOneInMatch : DrawnOneIn;
    }

    private static Stocktaking TakeStock(Sitting sitting, Visitor visitor)
    {
        var stock = sitting.TakeStock();
        var (card, stills, sheets) = visitor.Stock;

        // A sheet of stills is one texture and two targets.
        stock.Add("textures beside the sheets of stills", card.Textures - sheets);
        stock.Add("targets beside the sheets of stills", card.Targets - 2 * sheets);
        stock.Add("stills", stills, leeway: stills <= MostStills ? stills : 0);
        stock.Add("meshes on the card", card.Meshes);
        stock.Add("buffers on the card", card.Buffers);

        // These two also hold the services, the log of all programs, and the meshes and stills of figurines that are new to him.
        long heap = GC.GetTotalMemory(forceFullCollection: true) >> 20, process = Environment.WorkingSet >> 20;
        stock.Add("megabytes on the heap", heap, leeway: heap / 6);
        stock.Add("megabytes of the process", process, leeway: process / 6);
        return stock;
    }
}
