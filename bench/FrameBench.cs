using System.Diagnostics;
using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Gallery;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// The gallery's full board of 22 moving figurines at 720 x 1280, on Low and on High. It needs a display; a virtual
/// one will do. On a busy machine read the processor time: with eight free cores a software renderer needs about
/// an eighth of it, on top of the single thread's part.
/// </summary>
public static class FrameBench
{
    private const int Frames = 100;

    public static void Run() =>
        Desktop.Run(["--size", "720x1280", "--data", Path.Combine(Path.GetTempPath(), "quellmark-bench")], usage: "", Run);

    private static void Run(Desktop desktop)
    {
        foreach (var quality in (ReadOnlySpan<QualityLevel>)[QualityLevel.Low, QualityLevel.High])
        {
            var options = desktop.Options with { Quality = quality };
            using var browser = new Browser(desktop with { Options = options }, "battle", keepsPace: false);
            var visitor = browser.Visitor;

            for (int i = 0; i < 20; i++)
                visitor.RunFrame();

            var times = new List<FrameTimes>();
            var (all, own) = ProcessorTimes();

            for (int i = 0; i < Frames; i++)
            {
                visitor.RunFrame();
                times.Add(visitor.World.Display.Times);
            }

            var (allAfter, ownAfter) = ProcessorTimes();
            Report("frame", time => time.Step + time.Draw + time.Show);
            Report("  update and layout", time => time.Step);
            Report("  draw calls", time => time.Draw);
            Report("  rest", time => time.Show);
            Measure.Report($"{quality} processor time of the drawing thread", (ownAfter - own).TotalMilliseconds / Frames, "ms");
            Measure.Report($"{quality} processor time of all threads", (allAfter - all).TotalMilliseconds / Frames, "ms");

            // The middle frame: a neighbour's burst of work does not count.
            void Report(string what, Func<FrameTimes, TimeSpan> part) =>
                Measure.Report($"{quality} {what}", times.Select(part).Order().ElementAt(Frames / 2).TotalMilliseconds, "ms");
        }
    }

    /// <summary>Of the whole program, and of its busiest thread, which is the one that draws.</summary>
    private static (TimeSpan All, TimeSpan Own) ProcessorTimes()
    {
        using var process = Process.GetCurrentProcess();
        return (process.TotalProcessorTime,
            process.Threads.Cast<ProcessThread>().First(thread => thread.Id == process.Id).TotalProcessorTime);
    }
}
