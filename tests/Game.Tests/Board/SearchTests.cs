/*
 * Pins what the searches over cells return, including the order, because several ways or cells are
 * often equally good and the first one wins. Boards, paths and results are written as text such as
 * "3,3 2,4", which the helpers at the end turn into cells and sets and back. A changed neighbour
 * order therefore fails here even where the lengths stay right.
 */
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public class SearchTests
{
    /// <summary>
    /// A path leaves out its start and includes its goal, and the start may itself be among the
    /// taken cells. From 0,0 to 2,2 the ways over 1,2 and over 2,1 are equally short, and the one
    /// over 1,2 is fixed.
    /// </summary>
    [Theory]
    [InlineData("0,0", "0,0", "3,0", "1,0 2,0 3,0")]
    [InlineData("0,0", "0,0", "2,2", "1,1 1,2 2,2")]
    [InlineData("3,3", "3,3", "3,6", "2,4 3,5 3,6")]
    [InlineData("3,3 2,4 3,4 4,4", "3,3", "3,6", "2,3 1,4 2,5 2,6 3,6")] // around a wall
    [InlineData("3,3 2,3 2,4 3,4 4,3 3,2 2,2", "3,3", "3,6", "")] // shut in
    [InlineData("3,3 3,4", "3,3", "3,4", "")] // somebody stands there
    [InlineData("3,3", "3,3", "3,3", "")]
    [InlineData("", "-1,-1", "3,3", "")]
    public void Path_over_free_cells(string taken, string from, string to, string path) =>
        Assert.Equal(path, Text(BFSHexagon.FindPath(Set(taken), Cells(from)[0], Cells(to)[0])));

    [Fact]
    public void One_search_finds_the_goal_that_is_reached_first()
    {
        // The wall leaves a pocket of two cells, 0,0 and 0,1. Of the goals, 3,0 lies behind the
        // wall and 1,0 is part of it, so only 0,1 can be reached; the reachable set includes the
        // start.
        CellSet wall = Set("1,1 1,0 0,2 1,2");
        Assert.Equal("0,1", Text(BFSHexagon.FindPath(wall, new(0, 0), Set("3,0 0,1 1,0"))));
        Assert.Equal("", Text(BFSHexagon.FindPath(wall, new(0, 0), Set("3,0 1,0"))));
        Assert.Equal(Set("0,0 0,1"), BFSHexagon.FindReachable(wall, new(0, 0)));
    }

    /// <summary>
    /// The order is that of a walk in depth, not of distance: around 3,3 the cell 1,3, two steps
    /// away, comes before the direct neighbour 2,4. The centre is left out.
    /// </summary>
    [Theory]
    [InlineData("3,3", 1, "2,3 2,4 3,4 4,3 3,2 2,2")]
    [InlineData("3,3", 2, "2,3 1,3 1,4 2,4 2,2 1,2 3,5 2,5 3,4 4,5 4,4 4,3 5,3 4,2 3,2 3,1 4,1 2,1")]
    [InlineData("0,0", 2, "1,1 0,1 0,2 1,2 2,1 1,0 2,0")]
    public void Cells_around_a_cell_come_in_the_order_of_the_walk(string centre, int range, string cells) =>
        Assert.Equal(cells, Text(CellSearch.Around(Cells(centre)[0], range)));

    /// <summary>The search skips what cannot add anything; the plain walk over every way is the rule that it must keep to.</summary>
    [Fact]
    public void Long_walks_find_the_cells_in_the_order_of_the_plain_rule()
    {
        foreach (Cell centre in CellSet.All)
        {
            var plain = new List<Cell>();
            Walk(centre, 5);
            Assert.Equal(plain, CellSearch.Around(centre, 5).ToArray());

            void Walk(Cell cell, int range)
            {
                foreach (Cell near in CellSearch.Around(cell, 1))
                {
                    if (near == centre)
                        continue;

                    if (!plain.Contains(near))
                        plain.Add(near);

                    // The walk goes on from cells already listed, because a cell first met on the
                    // last step may be met again with steps left.
                    if (range > 1)
                        Walk(near, range - 1);
                }
            }
        }
    }

    [Fact]
    public void Rings_offer_arms_and_corners_only()
    {
        // Each ring gives its four arms, then its four corners, measured in columns and rows. Ring
        // 2 thus offers 1,3 and 1,1 but not 1,2; cells off the board drop out.
        Assert.Equal("2,3 4,3 3,2 3,4 2,2 2,4 4,2 4,4 1,3 5,3 3,1 3,5 1,1 1,5 5,1 5,5", Text(CellSearch.Rings(CellSet.All, new(3, 3), 2)));
        Assert.Equal("1,0 0,1 1,1", Text(CellSearch.Rings(CellSet.All, new(0, 0), 1)));
        Assert.Equal("", Text(CellSearch.Rings(CellSet.All, new(0, 0), 0)));
        Assert.Equal("", Text(CellSearch.Rings(CellSet.All, BoardGeometryHexagon.EMPTY_GRID, 3)));
    }

    [Fact]
    public void Choices_among_free_cells()
    {
        CellSet rowNull = Set("0,0 1,0 2,0 3,0 4,0 5,0 6,0");

        // The argument holds the free cells: row 0 is taken except for 5,0. Once the whole row is
        // taken, the choice is 3,1 and not the first column of row 1.
        Assert.Equal(new Cell(5, 0), CellSearch.FirstOnOwnSide(~rowNull.Without(new(5, 0))));
        Assert.Equal(new Cell(3, 1), CellSearch.FirstOnOwnSide(~rowNull));
        Assert.Equal(BoardGeometryHexagon.EMPTY_GRID, CellSearch.FirstOnOwnSide(CellSet.EnemyHalf));

        // The last argument counts from the farthest cell, starting at 0, so 1 asks for the second
        // farthest.
        Assert.Equal(new Cell(0, 7), CellSearch.Far(CellSet.All, new(3, 0), 0)); // as far as (6, 7), and first in scan order
        Assert.Equal(new Cell(5, 7), CellSearch.Far(CellSet.All, new(0, 0), 1));
        Assert.Equal(new Cell(0, 1), CellSearch.Far(Set("0,1 6,6"), new(0, 0), 9)); // fewer than asked for: the nearest

        Assert.Equal(26, CellSearch.Border.Count);
        Assert.Equal("3,1 3,6", Text(CellSearch.Border.In(Set("3,0 3,1 3,6 3,7"))));
        Assert.Equal(Set("0,0 0,1 1,0 1,1"), CellSearch.Box(new(0, 0), 1.5f));
    }

    /// <summary>
    /// Empty entries are dropped so that an empty text gives no cells instead of a parse error.
    /// </summary>
    private static Cell[] Cells(string text) =>
        [.. text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(cell => cell.Split(',').Select(int.Parse).ToArray())
            .Select(xy => new Cell(xy[0], xy[1]))];

    private static CellSet Set(string text) => Cells(text).Aggregate(new CellSet(), (set, cell) => set.With(cell));

    private static string Text(CellList cells) => string.Join(' ', cells.ToArray().Select(cell => $"{cell.X},{cell.Y}"));
}
