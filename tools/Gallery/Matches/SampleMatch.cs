/*
 * Plays a short match in a world of its own and returns its replay as bytes. Record steps that
 * world move by move and lets Shop act while the seat prepares, until the last round is over or
 * the game ends. The recording must be ended before its file is read back.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Replay;

namespace Quellmark.Gallery;

/// <summary>A replay for whoever brings none: a rich and impatient player, alone against strangers.</summary>
internal static class SampleMatch
{
    private const int Rounds = 3, Level = 7;
    private const float Frame = 1 / 30f, SecondsPerMove = 0.3f, SecondsToPrepare = 4;

    public static byte[] Record(ulong seed)
    {
        // A whole client that nobody looks at, because only a client plays effects.
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        using var _ = world.Enter();
        ClientProgram.Furnish(world);

        var seat = Seats.Build(world, "Sample", SeatRole.Offline, arrange: seat => seat.replayRecorder = new ReplayRecorder(seat));
        seat.playerLevel = Level;

        // Counts simulated seconds of the prepare phase, back to 0 outside it. The pass at 0 does
        // nothing, those from 0.3 to 3.9 shop, and 4.2 moves on.
        for (float prepared = 0; seat.round <= Rounds && !seat.isEndGame; prepared = seat.IsPreparePhase ? prepared + SecondsPerMove : 0)
        {
            if (prepared > SecondsToPrepare)
                seat.SwitchToNextGamePhase();
            else if (prepared > 0)
                Shop(seat);

            for (float time = 0; time < SecondsPerMove; time += Frame)
                world.Step(Frame);
        }

        seat.replayRecorder!.EndRecord();
        return FileUtils.LoadBinaryFromFile(seat.replayRecorder.FileName!)!;
    }

    private static void Shop(QMGameManager seat)
    {
        seat.playerGold = 50;

        if (seat.roundInfo.drawChesses is [var card, ..])
            seat.Buy(card);
        else
            seat.Reroll();
    }
}
