/*
 * Pins the arithmetic between hexagon cells and world points, the rule for which cells lie within
 * a range, and the separate arithmetic for oblong fields. The tests call static functions only,
 * with no world or seat. Some expectations are exact counts or borders, so a change in rounding or
 * in the range rule shows up here first.
 */
using System.Numerics;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public class GeometryTests
{
    private static readonly Cell none = BoardGeometryHexagon.EMPTY_GRID;

    [Fact]
    public void Every_cell_is_found_again_under_its_own_point_wherever_the_board_stands()
    {
        // The second board is shifted on each axis, so a conversion that forgets the board's
        // position in either direction fails.
        foreach (Vector3 board in new[] { Vector3.Zero, new Vector3(40, 3, -25.5f) })
        {
            foreach (Cell cell in CellSet.All)
            {
                Vector3 point = BoardGeometryHexagon.PointFromGrid(cell, board);
                Assert.Equal(cell, BoardGeometryHexagon.GridFromPoint(point, board));
                Assert.Equal(0.06f, point.Y - board.Y, 5);
            }

            Assert.Equal(none, BoardGeometryHexagon.GridFromPoint(board + new Vector3(14, 0, 0), board));
            Assert.Equal(none, BoardGeometryHexagon.GridFromPoint(board + new Vector3(3, 0, -1), board));
        }

        // The point for no cell is (-1, -1, -1) itself; the board at (5, 5, 5) is not added to it.
        Assert.Equal(new Vector3(-1), BoardGeometryHexagon.PointFromGrid(none, new Vector3(5)));
        // NaN must end as no cell and must not slip through a bounds check into a cell number.
        Assert.Equal(none, BoardGeometryHexagon.GridFromPoint(new Vector3(float.NaN), Vector3.Zero));
    }

    [Fact]
    public void Pieces_face_along_rows_and_columns()
    {
        Assert.Equal(Vector3.UnitZ, Vector3.Transform(Vector3.UnitZ, BoardGeometryHexagon.DIR_UP));
        Assert.Equal(1, Vector3.Transform(Vector3.UnitZ, BoardGeometryHexagon.DIR_RIGHT).X, 5);
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitZ, BoardGeometryHexagon.DIR_LEFT).X, 5);
        Assert.Equal(-1, Vector3.Transform(Vector3.UnitZ, BoardGeometryHexagon.DIR_DOWN).Z, 5);
    }

    /// <summary>
    /// A cell reaches itself at range 0, but two equal cells off the board do not reach each other
    /// even at range 5. The largest int must pass without overflowing.
    /// </summary>
    [Theory]
    [InlineData(2, 3, 2, 3, 0, true)]
    [InlineData(0, 0, 1, 1, 0, true)] // a neighbour is in reach of everybody
    [InlineData(1, 1, 2, 2, 1, false)] // odd rows touch the columns to their left
    [InlineData(0, 0, 2, 0, 2, true)]
    [InlineData(0, 0, 3, 0, 3, false)] // a hole
    [InlineData(0, 0, 7, 0, 9, false)]
    [InlineData(-1, -1, -1, -1, 5, false)]
    [InlineData(0, 0, 6, 7, int.MaxValue, true)]
    public void Range_of_a_unit(int x, int y, int toX, int toY, int range, bool reached) =>
        Assert.Equal(reached, BoardGeometryHexagon.IsGridCollide(new(x, y), new(toX, toY), range));

    /// <summary>Content is balanced on these holes, and a peer of another version has them too.</summary>
    [Theory]
    [InlineData(1, 278, 0)]
    [InlineData(2, 740, 0)]
    [InlineData(3, 1290, 121)]
    [InlineData(5, 2360, 336)]
    [InlineData(8, 3058, 376)]
    public void Long_ranges_have_their_known_holes(int range, int near, int holes)
    {
        // Pairs are ordered, so a to b and b to a count separately, and no cell is paired with
        // itself because the walk leaves out its centre. At range 3 the walk yields 1290 pairs, of
        // which 121 are out of reach by the range rule.
        var pairs =
            from a in Cells() from b in CellSearch.Around(a, range).ToArray() select BoardGeometryHexagon.IsGridCollide(a, b, range);

        Assert.Equal(near, pairs.Count());
        Assert.Equal(holes, pairs.Count(reached => !reached));
    }

    /// <summary>
    /// Both ends of the field belong to it: x from -1 to 15 and z from -1.5 to 22.5, and a
    /// hundredth beyond gives (-1, -1). The column changes at x = 1 and the row at z = 2, while the
    /// height of 9 plays no part.
    /// </summary>
    [Theory]
    [InlineData(-1, -1.5f, 0, 0)]
    [InlineData(-1.01f, 0, -1, -1)]
    [InlineData(0, -1.51f, -1, -1)]
    [InlineData(15, 22.5f, 7, 7)]
    [InlineData(15.01f, 0, -1, -1)]
    [InlineData(0, 22.51f, -1, -1)]
    [InlineData(0.99f, 1.99f, 0, 0)]
    [InlineData(1, 2, 1, 1)]
    public void Oblong_fields_for_linked_effects(float x, float z, int column, int row) =>
        Assert.Equal(new Cell(column, row), BoardGeometry.GridFromPoint(new Vector3(x, 9, z)));

    [Fact]
    public void Whoever_faces_a_neighbour_has_three_in_his_cone_in_every_row_and_direction()
    {
        // One centre lies in an odd row and one in an even row, since the two kinds touch
        // different columns in the rows next to them.
        foreach (var centre in new Cell[] { new(3, 3), new(3, 4) })
        {
            foreach (var faced in CellSearch.Around(centre, 1))
            {
                var way = BoardGeometryHexagon.PointFromGrid(faced, default) - BoardGeometryHexagon.PointFromGrid(centre, default);
                // With X first, the angle is 0 along +Z and grows towards +X, which matches DIR_UP
                // and DIR_RIGHT.
                int facing = (int)MathF.Round(float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)));
                // The three are the faced neighbour and the one on each side of it, so neighbours
                // at the edge of the cone must count despite the rounded angle.
                Assert.Equal(3, CellSearch.Cone(centre, facing, range: 1, angle: 60).Count);
            }
        }
    }

    private static Cell[] Cells() => CellSet.All.ToList().ToArray();
}
