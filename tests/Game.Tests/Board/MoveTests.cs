/*
 * Checks how long, how high and where to a piece travels when the board moves it or its mover is
 * told to hop. Each test puts units on a Seat, starts a move and lets the world step, then
 * compares the unit with the square that the board has for it. The test runner makes a new
 * instance for each case, so the list of heard arrivals starts empty, which the timing helper
 * depends on.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public sealed class MoveTests : IDisposable
{
    private readonly Seat seat = new();
    private readonly List<string> heard = [];

    public void Dispose() => seat.Dispose();

    /// <summary>
    /// The time is half the length of the step in columns and rows, divided by the speed: (1, 1) is
    /// 1.4142 long and takes 0.7071 s, and speed 2 turns 0.5 s into 0.25 s. Speed 0 takes no time
    /// at all.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 1, 0, 1, 0.5f)]
    [InlineData(0, 0, 1, 1, 1, 0.7071f)]
    [InlineData(0, 0, 1, 0, 2, 0.25f)]
    [InlineData(0, 0, 1, 0, 0, 0)] // rooted: the board has moved it all the same
    public void A_walk_takes_as_long_as_the_unit_is_slow(int x, int y, int toX, int toY, float speed, float seconds)
    {
        var unit = seat.PieceOn(x, y);
        unit.totalAttr.movSpeed = speed;
        int starts = 0;
        unit.OnStartMove += _ => starts++;

        float took = Time(unit, () => seat.Board.MovePiece(unit.Object, new(x, y), new(toX, toY)), out float highest);

        // The end is noticed only between steps of 0.005 s, so up to six steps of delay are
        // allowed, but no early arrival.
        Assert.InRange(took, seconds, seconds + 0.03f);
        Assert.Equal(seat.Board.GetPiece(new(toX, toY)).Transform.Position, unit.Transform.Position);
        Assert.Equal(0, highest);
        Assert.Equal(["end"], heard);
        // A move of no duration must also report one start and one arrival, or whoever waits for
        // them would hang.
        Assert.Equal((1, 1), (starts, seat.Arrivals));
    }

    /// <summary>
    /// A given time of 0 leaves the duration to the distance. A given 0.25 s replaces the 1.3333 s
    /// for 20 units, but the peak stays at 8.
    /// </summary>
    [Theory]
    [InlineData(2, 0, 0.4f, 1.5f)]
    [InlineData(20, 0, 1.3333f, 8)]
    [InlineData(20, 0.25f, 0.25f, 8)]
    public void A_hop_is_as_long_and_high_as_the_way(float distance, float given, float seconds, float height)
    {
        var unit = seat.Piece();

        float took = Time(unit, () => PieceMover.Of(unit.Object).HopTo(new Vector3(distance, 0, 0), seconds: given), out float highest);

        Assert.InRange(took, seconds, seconds + 0.03f);
        // The height is sampled once a step and may miss the very top, hence the one percent below
        // and nothing above.
        Assert.InRange(highest, height * 0.99f, height);
        Assert.Equal(new Vector3(distance, 0, 0), unit.Transform.Position);
    }

    [Fact]
    public void The_last_move_counts()
    {
        var unit = seat.PieceOn(0, 0);
        unit.OnEndMove += _ => heard.Add("end");
        seat.Board.MovePiece(unit.Object, new(0, 0), new(6, 0)); // slow
        seat.Run(0.2f);
        seat.Board.MovePiece(unit.Object, new(6, 0), new(0, 1), jumpDuration: 0.2f);
        // This is longer than the first walk would have needed, 3 s for six columns at speed 1, so
        // a leftover of it would show as a second end or a wrong place.
        seat.Run(5);

        Assert.Equal(seat.Board.GetPiece(new(0, 1)).Transform.Position, unit.Transform.Position);
        Assert.Equal(["end"], heard);
    }

    [Fact]
    public void A_piece_that_was_hidden_on_its_way_is_back_on_its_cell()
    {
        var unit = seat.PieceOn(0, 0);
        seat.Board.MovePiece(unit.Object, new(0, 0), new(3, 0));
        seat.Run(0.2f);
        // The piece is hidden early in a walk of 1.5 s, when it stands between two cells.
        unit.Object.Active = false;
        unit.Object.Active = true;
        seat.Run(2);

        Assert.Equal(seat.Board.GetPiece(new(3, 0)).Transform.Position, unit.Transform.Position);
    }

    [Fact]
    public void Assassins_leap_and_everybody_looks_where_he_goes()
    {
        var assassin = seat.Piece(classes: EClass.Assassin);
        seat.Board.PutFromOutSideToBoard(assassin.Object, new(2, 3));
        seat.Board.MovePiece(assassin.Object, new(2, 3), new(1, 3));
        seat.Run(0.2f);
        Assert.True(assassin.Transform.Position.Y > 1);
        Assert.Equal(-90, assassin.Transform.Yaw, 3);

        var warrior = seat.PieceOn(4, 4);
        seat.Board.MovePiece(warrior.Object, new(4, 4), new(5, 4));
        seat.Run(0.2f);
        Assert.Equal(0, warrior.Transform.Position.Y);
        Assert.Equal(90, warrior.Transform.Yaw, 3);

        // Both the column and the row grow by one between these cells, and the yaw becomes 0,
        // along the rows, instead of staying at 90. The cells passed need not include the one the
        // piece stands on.
        seat.Board.GetPiece(new(5, 4)).RotateTo(new(2, 3), new(3, 4)); // row before column
        Assert.Equal(0, warrior.Transform.Yaw, 3);
    }

    /// <summary>Steps finely until the unit has arrived.</summary>
    private float Time(BaseCharacter unit, Action start, out float highest)
    {
        const float frame = 0.005f;
        // The handler must be there before the move starts, because a move of no duration may end
        // at once.
        unit.OnEndMove += _ => heard.Add("end");
        start();
        highest = 0;
        int frames = 0;

        // A move that never ends stops the loop after 5 s of game time, so the test fails instead
        // of hanging.
        while (heard.Count == 0 && frames < 1000)
        {
            highest = Math.Max(highest, unit.Transform.Position.Y);
            seat.World.Step(frame);
            frames++;
        }

        return frames * frame;
    }
}
