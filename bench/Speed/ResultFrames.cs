using Quellmark.BattleServer;
using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using Quellmark.LocalServices;

namespace Quellmark.Bench;

/// <summary>
/// The longest frames of the dearest of all results, in which ten pieces cheer under rays and confetti, and of its statistics with the
/// portraits of eight armies.
/// </summary>
internal static class ResultFrames
{
    private const int Frames = 100;

    public static void Compare()
    {
        FrameRuns.Compare("result-frames", "a result");
        FrameRuns.Compare("statistics-frames", "the statistics");
    }

    public static void PrintResult() => Print(isOfStatistics: false);

    public static void PrintStatistics() => Print(isOfStatistics: true);

    private static void Print(bool isOfStatistics) => FrameBench.Open(desktop => FrameBench.Visit(
        desktop, QualityLevel.Low, (_, evening, ada, visitor) => Play(evening, ada, visitor, isOfStatistics),
        new Deployment { Phases = new(120, 5, 45) }));

    private static void Play(Evening evening, Player ada, Visitor visitor, bool isOfStatistics)
    {
        PassTime(evening, ada, visitor);
        evening.StageLateRound(ada);
        FrameBench.Draw(visitor, frames: 30);
        evening.Retire(ada, rivals: evening.RivalsOf(ada).Count - 1);
        FrameBench.Draw(visitor, frames: 30);

        int number = 0;
        var watched = new Player(ada.World, PassFrame);
        evening.Finish(isOfStatistics ? ada : watched, place: 1);

        if (isOfStatistics)
        {
            ada.Wait(seconds: 6);

            do
                ada.Wait(seconds: 6);
            while (ada.TryPress("OK"));

            FrameBench.Draw(visitor, frames: 30);
            watched.Press("Statistics");
        }

        for (int i = 0; i < Frames; i++)
            PassFrame();

        void PassFrame() => Console.WriteLine(new Frame(++number, FrameBench.TimeOf(evening, visitor), $"number {number}"));
    }

    /// <summary>
    /// This match has just begun. One that has come to its end has had the time for all that is made ahead, and its servers, which are
    /// other programs, have said everything before.
    /// </summary>
    private static void PassTime(Evening evening, Player ada, Visitor visitor)
    {
        const int FramesToDraw = 120, StepsBetween = 8;
        CompiledAhead.Begin().Wait();
        CompiledAhead.Begin(typeof(QMBattleServer).Assembly, typeof(ServicesProgram).Assembly).Wait();

        while (ada.Ask(() => ScheduleLoader.Instance.IsLoading))
        {
            Thread.Sleep(100);
            evening.Step();
        }

        for (int i = 0; i < FramesToDraw; i++)
        {
            ada.Wait(StepsBetween / 30.0);
            FrameBench.Draw(visitor, frames: 1);
        }
    }
}
