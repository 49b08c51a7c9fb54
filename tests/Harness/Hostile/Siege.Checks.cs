using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

// What must not happen, whatever is sent.
public sealed partial class Siege
{
    private const long MostAllocatedInFrame = 200_000_000;

    // A log may grow with the time, never with what is sent.
    private const int LinesAtOnce = 1000, LinesPerSecond = 8, LongestLine = 10_000;

    private static readonly string[] unreadable = [nameof(WireException), $"This is no {nameof(VNUPrivateMessage)}"];

    public Scales Scales { get; } = new();

    /// <summary>Of the program that has written most.</summary>
    public int LogLines { get; private set; }

    // Eli is started again and again. If he is on his way in, his whole menu is still to come.
    private List<World> Weighed =>
        [match.World, evening.Services.World, ada.World, cy.World, dot.World, .. eli.Sees("Tabs") ? [eli.World] : (World[])[]];

    private void CheckAppetite(long bytes)
    {
        if (bytes > MostAllocatedInFrame)
            Faults.Add($"one frame has taken {bytes:N0} bytes");
    }

    private void CheckSeats()
    {
        Faults.AddRange(
            from world in (World[])[match.World, evening.Services.World, ada.World, bea.World, cy.World, dot.World]
            where world.IsQuitting
            select $"{world} has ended");

        var seat = SeatOf(seated[frame % seated.Count]);

        if (!seat.isEndGame && SeatComparison.Disorder(seat, "cheat") is { } disorder)
            Faults.Add(disorder);

        Faults.AddRange(
            from cell in seat.piecesManager.chessPlayerOwnedOnBoard.Keys
            where !CellSet.OwnHalf.Contains(cell)
            select $"a cheat has a piece on cell {cell}");
    }

    /// <summary>What cannot be read may be called an error, and so may a server's lie. Nothing else may, and nothing may fail.</summary>
    private void ReadLogs()
    {
        Faults.AddRange(Simulation.Errors
            .Where(line => line.Contains("   at ") || WriterOf(line) is not ("Dot" or "Eli") && !unreadable.Any(line.Contains))
            .DistinctBy(line => line.Split('\n').FirstOrDefault(step => step.Contains("at Quellmark")) ?? line[line.IndexOf(' ')..]));

        foreach (var lines in Simulation.Log.GroupBy(WriterOf))
        {
            var (count, longest) = (lines.Count(), lines.Max(line => line.Length));
            LogLines = Math.Max(LogLines, count);

            if (count > LinesAtOnce + LinesPerSecond * Simulation.Network.Now || longest > LongestLine)
                Faults.Add($"the log of {lines.Key} has {count:N0} lines, the longest of {longest:N0} letters");
        }

        static string WriterOf(string line) => line[(line.IndexOf(' ') + 1)..line.LastIndexOf(' ', line.IndexOf(':'))];
    }
}
