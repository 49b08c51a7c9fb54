/*
 * Checks the questions that skills and the AI put to the board: whom to hit or help, which squares
 * lie in an area, and where to stand. Each test places units through a Seat and asks the board
 * directly, without letting time pass. Where a query picks at random, the pieces are placed so
 * that one answer is left, or only what must hold for any answer is checked. The last test
 * compares both sides' views of the same positions.
 */
using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public sealed class UnitQueryTests : IDisposable
{
    private readonly Seat seat = new();

    private ChessBoardHexagon Board => seat.Board;

    public void Dispose() => seat.Dispose();

    [Fact]
    public void The_farthest_enemy_but_for_those_left_out()
    {
        var finder = seat.PieceOn(0, 0);
        Assert.Null(Board.FindFarthestEnemy(finder));
        // With no enemy the unit query gives null, but the square query falls back to the finder's
        // own cell, so callers need no null check there.
        Assert.Equal(new Cell(0, 0), Board.FindFarthestSquareEnemy(finder).Cell);

        var near = Enemy(0, 4);
        var far = Enemy(6, 7);
        Assert.Same(far, Board.FindFarthestEnemy(finder));
        Assert.Same(near, Board.FindFarthestEnemy(finder, [far]));
        Assert.Same(far, Board.FindFarthestEnemy(finder, [far, near])); // leaving out everybody leaves out nobody
    }

    [Fact]
    public void Who_needs_help_and_who_deserves_doom()
    {
        var healer = seat.PieceOn(0, 0);
        var hurt = seat.PieceOn(1, 0);
        var giant = seat.PieceOn(2, 0);
        (hurt.totalAttr.currentHP, giant.totalAttr.currentHP, giant.totalAttr.maxHP) = (30, 200, 500);
        Assert.Same(hurt, Board.FindFriendWithLowestHP(healer));

        var weak = seat.PieceOn(3, 5, GameTag.Enemy, level: 2);
        var strong = seat.PieceOn(4, 5, GameTag.Enemy, level: 6);
        Assert.Same(strong, Board.FindEnemyWithHighestLevelAndNotDoomed(healer));

        // Doom takes the enemy of level 6 out of the choice, so the one of level 2 is next.
        BaseBuffExecutioner.Buff(healer, strong, new BuffData
        {
            BuffTypeName = nameof(BuffType.Doom),
            Attributes = new Dictionary<string, string> { [AttributeKey.Duration] = "5" },
        });
        Assert.Same(weak, Board.FindEnemyWithHighestLevelAndNotDoomed(healer));

        // The board still has the destroyed unit on its cell, so the search itself must pass over
        // it. Only one enemy is then left, which makes the random pick certain.
        strong.Object.Destroy(); // without leaving its cell
        Assert.Same(weak, Board.FindARandomEnemy(healer));
    }

    [Fact]
    public void A_circle_is_a_box_and_a_trail_ends_at_its_ends()
    {
        var finder = seat.PieceOn(3, 0);

        // With an enemy on each cell but the finder's, the number of units found equals the number
        // of cells covered.
        foreach (Cell cell in CellSet.All.Without(new(3, 0)))
            Enemy(cell.X, cell.Y);

        // A radius of 1.5 covers one column and one row to each side, corners included, which
        // makes 3 x 3 = 9.
        Assert.Equal(9, Board.FindEnemiesInCircle(new(3, 3), 1.5f, finder).Length);
        Assert.Equal(4, Board.FindEnemiesOnTrail(new(3, 4), 1, finder).Length);
        Assert.Equal(4 + 10, Board.FindEnemiesOnTrail(new(3, 4), 2, finder).Length);
        Assert.Empty(Board.FindEnemiesOnTrail(new(3, 0), 2, finder)); // no way, no band
        // A cell in row 0 has four neighbours, and its own cell is searched too, which gives five.
        Assert.Equal(5, Board.FindUnitsNeighBour(new(3, 0), 1, _ => true).Length); // the finder is one of them
        // The finder does not count among its allies in a circle, yet the random friend below may
        // be the finder itself when nobody else is there.
        Assert.Empty(Board.FindAlliesInCircle(new(3, 0), 9, finder));
        Assert.Same(finder, Board.FindRandomFriend(finder));
    }

    [Fact]
    public void Somebody_else_near_the_one_that_was_hit()
    {
        var finder = seat.PieceOn(0, 0);
        var hit = Enemy(3, 5);
        var beside = Enemy(4, 5);
        // This enemy is next to the finder but far from the one that was hit. It would be a
        // possible answer if the range were measured from the finder.
        Enemy(0, 1);

        Assert.Same(beside, Board.FindARandomEnemyInRangeExcept(finder, hit, 1));
        // Range 0 covers only the cell of the one that was hit, and that unit is excluded.
        Assert.Null(Board.FindARandomEnemyInRangeExcept(finder, hit, 0));
        Assert.NotNull(Board.FindARandomEnemyInRangeExcept(finder, null, 1)); // around the finder
        Assert.NotSame(hit, Board.FindARandomEnemyExcept(finder, hit));
    }

    /// <summary>
    /// With radius 2 an enemy in the corner (0, 7) moves the aim inwards to (2, 6), while radius 0
    /// aims at the enemy's own cell. Radius 9 is larger than the board and must still give a cell
    /// on it.
    /// </summary>
    [Theory]
    [InlineData(0, 7, 2, 2, 6)]
    [InlineData(0, 7, 0, 0, 7)]
    [InlineData(6, 4, 9, 3, 4)]
    public void An_area_is_aimed_so_that_it_lies_on_the_board(int x, int y, float radius, int atX, int atY)
    {
        var finder = seat.PieceOn(3, 0);
        // Without an enemy the answer is cell (0, 0), not the finder's cell (3, 0) and not null.
        Assert.Equal(new Cell(0, 0), Board.FindSquareRelateAOE(finder, radius).Cell);
        Enemy(x, y);
        Assert.Equal(new Cell(atX, atY), Board.FindSquareRelateAOE(finder, radius).Cell);
    }

    [Fact]
    public void Squares_behind_beside_and_before_somebody()
    {
        var target = Enemy(3, 3);
        var assassin = seat.PieceOn(3, 0);
        // Seen from the assassin in row 0, (3, 4) lies behind the target and is within its attack
        // range of 1.
        Assert.Equal(new Cell(3, 4), Board.FindFarthestEmptySquareCanAttackTo(assassin, target)!.Cell);
        Assert.Null(Board.FindFarthestEmptySquareCanAttackTo(assassin, null));

        // All six neighbours of (3, 3) are taken from here on, which the queries below depend on.
        foreach (Cell cell in CellSearch.Around(new(3, 3), 1))
            Enemy(cell.X, cell.Y);

        // No neighbour lies straight ahead at angle 0; the two in the next row lie to its left and
        // right. Turning to 45 drops the left one and brings in 4_3 at the side.
        Assert.Equal("2_4 3_4", Names(Board.SquareBasedOnAngle(3, 3, 0, 1, 60)));
        Assert.Equal("3_4 4_3", Names(Board.SquareBasedOnAngle(3, 3, 45, 1, 60)));
        Assert.Equal("2_3 3_2 2_2", Names(Board.SquareBasedOnAngle(3, 3, 180, 1, 60)));
        // The centre is taken as well but is left out, and the names come by column, then by row.
        Assert.Equal("2_2 2_3 2_4 3_2 3_4 4_3", Names(Board.FindPieceHadChess(3, 3, 1)));
        Assert.Null(Board.SquareEmptyInRange(3, 3, 1));
        // The ring at distance 1 is full, so this query has to look farther out, where the one
        // above gives up with null.
        Assert.NotNull(Board.FindRandomEmptySquareSurround(3, 3));
    }

    [Fact]
    public void Both_sides_measure_ranges_and_choose_ways_alike()
    {
        var me = seat.PieceOn(3, 3);
        var other = Enemy(3, 7);

        Assert.Equal(SeenBy(GameTag.Player), SeenBy(GameTag.Enemy));

        // Long ranges have holes, and several ways are equally short: there a side could make a difference.
        string SeenBy(string side)
        {
            var seen = new StringBuilder();
            // Only the tag changes between the two runs, so any difference in the text comes from
            // the side alone.
            me.Object.Tag = side;

            foreach (Cell cell in CellSet.All.Without(me.Cell))
            {
                // The old cell is released first; otherwise the unit would stand on two cells and
                // block ways that should be free.
                Board.ReleasePiece(other);
                Board.SetPiece(other.Object, cell);
                // The whole way is recorded, not just its length, so a different choice among
                // equally short ways is noticed.
                seen.AppendJoin(' ', Board.FindWayToAttack(me.Object, other.Object, 1).ToArray());
                seen.Append(Board.IsTargetInRange(me.Object, other.Object, 4));
            }

            return seen.ToString();
        }
    }

    private BaseCharacter Enemy(int x, int y) => seat.PieceOn(x, y, GameTag.Enemy);

    private static string Names(ChessPiece[] squares) => string.Join(' ', squares.Select(square => square.Object.Name));
}
