using System.Diagnostics;
using System.Globalization;
using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// The longest frames of a match of SIZE rounds, at 720 x 1280 on Low. The machine holds up a frame now and then, each time another one;
/// what the game itself does lies in the same frame of every run. So several processes play the same match, and of each frame the shortest
/// time counts.
/// </summary>
internal static class MatchFrames
{
    private const int Runs = 3, LongestAllowed = 60;

    // Only so many are drawn; whatever is seen for the first time is seen in one of them.
    private const int DrawnOneIn = 10;

    /// <summary>The frames that are too long.</summary>
    public static List<string> Compare()
    {
        var runs = Enumerable.Range(0, Runs).Select(_ => PlayInOwnProcess()).ToList();
        List<Frame> frames = [.. runs.SelectMany(run => run).GroupBy(frame => frame.Number).Select(same => same.MinBy(frame => frame.Length)!)];

        foreach (var frame in frames.OrderByDescending(frame => frame.Length).Take(5))
            Measure.Report($"{QualityLevel.Low} long frame of a match, {frame.When}", frame.Length, "ms");

        Measure.Report($"{QualityLevel.Low} middle frame of a match", Measure.Median(frames.Select(frame => frame.Length)), "ms");
        Measure.Report("longest frame of a single run", runs.Max(run => run.Max(frame => frame.Length)), "ms");

        return [.. frames.Where(frame => frame.Length > LongestAllowed).Select(frame => $"{frame.When}, frame {frame.Number}: {frame.Length} ms")];
    }

    /// <summary>Plays the match once and prints a line for every frame that is drawn.</summary>
    public static void Print() => FrameBench.Open(desktop => FrameBench.Visit(desktop, QualityLevel.Low, Play));

    private static void Play(QualityLevel quality, Evening evening, Player ada, Visitor visitor)
    {
        FrameBench.Draw(visitor, frames: 30); // the way in lies behind a fade
        new Careful(new Player(ada.World, PassFrame)).PlayMatch(lastRound: Measure.Size(100));

        void PassFrame()
        {
            long number = ada.World.Clock.Frame;

            if (number % DrawnOneIn == 0)
                Console.WriteLine(new Frame(number, FrameBench.TimeOf(visitor), $"round {ada.Table.round} {ada.Table.gamePhase}"));
            else
                evening.Step();
        }
    }

    private static List<Frame> PlayInOwnProcess()
    {
        string[] arguments = [typeof(MatchFrames).Assembly.Location, "match-frames", .. Measure.Numbers.Select(Text)];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();

        return process.ExitCode == 0
            ? [.. lines.Select(Frame.Read).OfType<Frame>()]
            : throw new InvalidOperationException("The match could not be played.");
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);

    private sealed record Frame(long Number, double Length, string When)
    {
        public static Frame? Read(string line) => line.Split('\t') is [var number, var length, var when]
            ? new Frame(long.Parse(number, CultureInfo.InvariantCulture), double.Parse(length, CultureInfo.InvariantCulture), when)
            : null;

        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Number}\t{Length:F1}\t{When}");
    }
}
