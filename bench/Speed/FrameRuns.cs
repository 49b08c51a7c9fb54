using System.Diagnostics;
using System.Globalization;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>
/// The machine holds up a frame now and then, each time another one; what the game itself does lies in the same frame of every run. So
/// several processes play the same, and of each frame the shortest time counts.
/// </summary>
internal static class FrameRuns
{
    private const int Runs = 3;

    /// <param name="benchmark">It prints a <see cref="Frame"/> for every frame that it draws.</param>
    public static List<Frame> Compare(string benchmark, string what)
    {
        var runs = Enumerable.Range(0, Runs).Select(_ => PlayInOwnProcess(benchmark)).ToList();
        var moments = runs.SelectMany(run => run).GroupBy(frame => frame.Number);
        List<Frame> frames = [.. moments.Select(same => same.MinBy(frame => frame.Length)!)];

        foreach (var frame in frames.OrderByDescending(frame => frame.Length).Take(5))
            Measure.Report($"{QualityLevel.Low} long frame of {what}, {frame.When}", frame.Length, "ms");

        Measure.Report($"{QualityLevel.Low} middle frame of {what}", Measure.Median(frames.Select(frame => frame.Length)), "ms");
        Measure.Report($"longest frame of {what} in a single run", runs.Max(run => run.Max(frame => frame.Length)), "ms");
        return frames;
    }

    private static List<Frame> PlayInOwnProcess(string benchmark)
    {
        string[] arguments = [typeof(FrameRuns).Assembly.Location, benchmark, .. Measure.Numbers.Select(Text)];
        using var process = Process.Start(new ProcessStartInfo("dotnet", arguments) { RedirectStandardOutput = true })!;
        string[] lines = process.StandardOutput.ReadToEnd().Split('\n');
        process.WaitForExit();

        return process.ExitCode == 0
            ? [.. lines.Select(Frame.Read).OfType<Frame>()]
            : throw new InvalidOperationException($"{benchmark} could not be played.");
    }

    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}

internal sealed record Frame(long Number, double Length, string When)
{
    public static Frame? Read(string line) => line.Split('\t') is [var number, var length, var when]
        ? new Frame(long.Parse(number, CultureInfo.InvariantCulture), double.Parse(length, CultureInfo.InvariantCulture), when)
        : null;

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Number}\t{Length:F1}\t{When}");
}
