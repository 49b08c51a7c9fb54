using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Client.UI;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>The longest frames of a match of SIZE rounds, at 720 x 1280 on Low.</summary>
internal static class MatchFrames
{
    private const int LongestAllowed = 60;

    // Only so many are drawn; whatever is seen for the first time is seen in one of them.
    private const int DrawnOneIn = 10;

    /// <summary>The frames that are too long.</summary>
    public static List<string> Compare() =>
    [
        .. from frame in FrameRuns.Compare("match-frames", "a match")
           where frame.Length > LongestAllowed
           select $"{frame.When}, frame {frame.Number}: {frame.Length} ms",
    ];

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
                Console.WriteLine(new Frame(number, FrameBench.TimeOf(evening, visitor), $"round {ada.Table.round} {ada.Table.gamePhase}"));
            else
                evening.Step();
        }
    }
}
