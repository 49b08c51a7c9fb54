/*
 * Times the searches that units make on the hexagonal board, while this code moves nobody. Run
 * places the units, pairs each with every enemy and picks a goal for each pair beforehand, so that
 * only the searches are timed. Report runs every search for its speed and again for the memory it
 * allocates. The searches share the counter next, which goes round the pairs or units.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Bench;

/// <summary>What the units of a fight ask their board all the time, with eleven of them on each side.</summary>
internal static class BoardBench
{
    private const int Side = 11;

    public static void Run()
    {
        var world = new World();
        using var _ = world.Enter();
        var board = new SceneObject("board").Add<ChessBoardHexagon>();
        var units = new List<BaseCharacter>();

        for (int i = 0; i < 2 * Side; i++)
            units.Add(Stand(board, i));

        // Every unit in turn looks at an enemy in turn, and walks to a free cell beside him.
        var pairs = (from me in units from target in units where me.TeamId != target.TeamId select (me, target)).ToArray();
        // goals[i] belongs to pairs[i]. Each target needs a free cell near it, or the index fails;
        // a larger Side must leave that room.
        var goals = pairs.Select(pair => board.GetFreeGridAroundTarget(pair.target.Object, 2)[0]).ToArray();
        int next = 0;
        // Takes in every result, so that no search can be optimised away as unused.
        long found = 0;

        Report("range tests", () =>
        {
            // The 22 units make 242 pairs, and after the last one the counter returns to 0.
            var (me, target) = pairs[next = (next + 1) % pairs.Length];
            found += board.IsTargetInRange(me.Object, target.Object, 2) ? 1 : 0;
        });

        Report("path searches", () =>
        {
            next = (next + 1) % pairs.Length;
            found += BFSHexagon.FindPath(board.map, pairs[next].me.Cell, goals[next]).Count;
        });

        Report("searches for a cell to attack from", () =>
        {
            var (me, target) = pairs[next = (next + 1) % pairs.Length];
            found += board.FindWayToAttack(me.Object, target.Object, range: 1).Count;
        });

        // The counter may come from the round of pairs and be as high as 241; the remainder brings
        // it back among the 22 units.
        Report("searches for all cells in reach", () => found += board.FindReachable(units[next = (next + 1) % units.Count].Object).Count);
        Report("searches for the farthest enemy", () => found += board.FindFarthestEnemy(units[next = (next + 1) % units.Count])!.PosX);
        Report("searches for enemies in a circle", () => found += board.FindEnemiesInCircle(new(3, 4), 2, units[0]).Length);
        Measure.Report("average way",
            pairs.Select((pair, i) => BFSHexagon.FindPath(board.map, pair.me.Cell, goals[i]).Count).Average(), "steps");
    }

    private static void Report(string what, Action search)
    {
        Measure.Report(what, Measure.PerSecond(search), "per second");
        Measure.Report($"allocated by {what}", Measure.AllocatedBytes(search), "bytes each");
    }

    private static BaseCharacter Stand(ChessBoardHexagon board, int number)
    {
        // Numbers 0 to 10 are one side and 11 to 21 the other. Tag and TeamId must agree, as Run
        // pairs enemies by TeamId alone. Each number is placed five cells after the one before, so
        // unit 3 stands on cell 15.
        bool isOwn = number < Side;
        var piece = new SceneObject($"piece {number}") { Tag = isOwn ? GameTag.Player : GameTag.Enemy };
        var unit = piece.Add<AIController>().Character;
        unit.TeamId = isOwn ? 0 : 1;

        // All over the board, as in the middle of a fight.
        board.SetPiece(piece, CellSet.All[number * 5 % BoardGeometryHexagon.CELLS]);
        return unit;
    }
}
