using System.Diagnostics;
using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// The battle screen at 720 x 1280: the longest frames of a match (<see cref="MatchFrames"/>) and of a winner's result with its
/// statistics (<see cref="ResultFrames"/>), and a fight of ten against ten in round 20 on Low and on High, whose steps include those of
/// the servers. It needs a display; a virtual one will do. On a busy machine read the processor time: with eight free cores a software
/// renderer needs about an eighth of it, on top of the single thread's part.
/// </summary>
internal static class FrameBench
{
    private const int Frames = 100;

    public static void Run()
    {
        var faults = MatchFrames.Compare();
        ResultFrames.Compare();

        Open(desktop =>
        {
            Visit(desktop, QualityLevel.Low, MeasureLateFight);
            Visit(desktop, QualityLevel.High, MeasureLateFight);
        });

        Measure.ReportFaults(faults);
    }

    internal static void Open(Action<Desktop> program) =>
        Desktop.Run(["--size", "720x1280", "--data", Path.Combine(Path.GetTempPath(), "quellmark-bench")], usage: "", program);

    internal static void Visit(
        Desktop desktop, QualityLevel quality, Action<QualityLevel, Evening, Player, Visitor> measure, Deployment? deployment = null)
    {
        using var evening = new Evening(seed: 1, deployment) { WindowSize = (720, 1280) };
        var ada = evening.JoinMatch("Ada");

        using var visitor = new Visitor(desktop with { Options = desktop.Options with { Quality = quality } }, ada.World)
        {
            KeepsPace = false, Step = _ => evening.Step(),
        };

        measure(quality, evening, ada, visitor);
    }

    private static void MeasureLateFight(QualityLevel quality, Evening evening, Player ada, Visitor visitor)
    {
        evening.StageLateRound(ada);
        ada.WaitForPhase(GamePhase.BATTLE);
        Draw(visitor, frames: 45);

        var (all, own) = ProcessorTimes();
        var times = Draw(visitor, Frames);
        var (allAfter, ownAfter) = ProcessorTimes();

        Report("frame", Whole);
        Report("  update and layout", time => time.Step);
        Report("  draw calls", time => time.Draw);
        Report("  rest", time => time.Show);
        Measure.Report($"{quality} processor time of the drawing thread", (ownAfter - own).TotalMilliseconds / Frames, "ms");
        Measure.Report($"{quality} processor time of all threads", (allAfter - all).TotalMilliseconds / Frames, "ms");

        // The middle frame: a neighbour's burst of work does not count.
        void Report(string what, Func<FrameTimes, TimeSpan> part) =>
            Measure.Report($"{quality} {what}", Measure.Median(times.Select(time => part(time).TotalMilliseconds)), "ms");
    }

    /// <summary>Of the client's next frame, in milliseconds; a player's servers are other programs.</summary>
    internal static double TimeOf(Evening evening, Visitor visitor)
    {
        var time = Draw(visitor, frames: 1)[0];
        return (evening.Simulation.TimeOf(visitor.World) + time.Draw + time.Show).TotalMilliseconds;
    }

    internal static List<FrameTimes> Draw(Visitor visitor, int frames) =>
        [.. Enumerable.Range(0, frames).TakeWhile(_ => visitor.RunFrame()).Select(_ => visitor.World.Display.Times)];

    private static TimeSpan Whole(FrameTimes time) => time.Step + time.Draw + time.Show;

    /// <summary>Of the whole program, and of its first thread, which is the one that draws.</summary>
    private static (TimeSpan All, TimeSpan Own) ProcessorTimes()
    {
        using var process = Process.GetCurrentProcess();
        var drawing = process.Threads.Cast<ProcessThread>().First(thread => thread.Id == process.Id);
        return (process.TotalProcessorTime, drawing.TotalProcessorTime);
    }
}
