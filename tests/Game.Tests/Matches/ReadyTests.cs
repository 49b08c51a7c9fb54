/*
 * Checks the ready phase, in which the board is filled or emptied to the king's level and the
 * opponent's pieces arrive. Tests give an army in text form, post OnReadyPhase and compare what
 * stands where. The last ones follow a player's own moves, up to the moment when the phase or the
 * fight no longer allows them.
 */
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Matches;

public sealed class ReadyTests
{
    /// <summary>
    /// In the first row three may stay, so 2 and 5 go to the free places 1 and 3. In the second row
    /// one may stay and the bench has one place left: 12 takes it and 13 is sold for its price. The
    /// other rows fill a board with room, and their comments tell which piece is chosen.
    /// </summary>
    [Theory]
    [InlineData(3, "9:0 9*:2 1*@0,0 2@1,0 3**@2,0 5@3,0 6*@4,0", "9:0 2:1 9*:2 5:3 1*@0,0 3**@2,0 6*@4,0", 0)]
    [InlineData(1, "1:0 2:1 3:2 4:3 5:4 6:5 7:6 12@0,0 13@1,0 14@2,0", "1:0 2:1 3:2 4:3 5:4 6:5 7:6 12:7 14@2,0", 13)]
    [InlineData(3, "1:0 13:1", "13@3,0 1@4,0", 0)] // the strongest first
    [InlineData(2, "51:0 12:1 12:2 12*@0,0", "51:0 12:2 12*@0,0 12@3,0", 0)] // a copy before all else
    [InlineData(2, "51:0 59:1 59*@0,0", "59:1 59*@0,0 51@3,0", 0)] // but no stand-in
    [InlineData(2, "52:0 15:1 15*:2 40:3 3@0,0", "52:0 15:1 15*:2 3@0,0 40@3,0", 0)] // a second Human
    [InlineData(2, "52:0 15:1 15*:2 3@0,0", "52:0 15:1 3@0,0 15*@3,0", 0)]
    [InlineData(2, "52:0 24:1 9@0,0", "52:0 9@0,0 24@3,0", 0)] // a second Knight
    [InlineData(2, "51:0 3:1 15:2 2@0,0", "3:1 15:2 2@0,0 51@3,0", 0)] // two Humans do not begin a synergy
    [InlineData(2, "51:0 3:1 15:2 40:3 2@0,0", "51:0 3:1 15:2 2@0,0 40@3,0", 0)] // three do
    [InlineData(2, "51:0 19:1 42:2 1@0,0", "19:1 42:2 1@0,0 51@3,0", 0)] // two Demons spoil each other
    public void The_board_gets_as_many_pieces_as_the_king_has_levels_alike_at_both_ends(int level, string before, string after, int sold)
    {
        // Client and server work this out separately, so the same army must lead to the same board
        // on both.
        foreach (var role in (SeatRole[])[SeatRole.Own, SeatRole.Server])
        {
            using var table = new Table(role);
            table.Seat.playerLevel = level;
            table.Give(before);
            var puts = table.Hear(MessageType.OnPutChessToBoard);
            table.Post(MessageType.OnReadyPhase, null);
            table.Tick(table.Seat.timeReady);

            Assert.Equal((after, sold == 0 ? 0 : Table.PriceOf(sold)), (table.Army, table.Seat.playerGold));
            // The list and the formation must agree after the automatic moves, also in their
            // order.
            Assert.Equal(table.Seat.piecesManager.OwnOnBoard(), table.Seat.piecesManager.chessPlayerOwnedOnBoard.Values);
            Assert.All(puts, put => Assert.True(((PutPieceInfo)put.Data!).isUpgrade));
        }
    }

    /// <summary>
    /// Ticks may be left out, repeated or absent altogether. The enemy must stand there once when
    /// the battle begins.
    /// </summary>
    [Theory]
    [InlineData(5, 4, 3)]
    [InlineData(5, 2)]
    [InlineData(4, 4)]
    [InlineData]
    public void The_opponent_comes_once_whichever_ticks_arrive(params int[] ticks)
    {
        using var table = new Table();
        table.Give("1@0,0");
        table.Post(MessageType.OnReadyPhase, ChangeReadyPhasePacket.Of("Bea", [new(2, 1, new(2, 1))], [], playerHP: 300, kingLevel: 1));
        Array.ForEach(ticks, table.Tick);
        table.Post(MessageType.OnBattlePhase);

        var enemy = Assert.Single(table.Seat.piecesManager.GetChessByTag(GameTag.Enemy, aliveOnly: true));
        // The opponent sends cells as he sees them, so they are turned round: 2,1 becomes 6-2,
        // 7-1, that is 4,6. His 300 points arrive as 255, not wrapped round to 44.
        Assert.Equal((new Cell(4, 6), 255), (enemy.Character.Cell, table.Seat.playerOppHP));
    }

    [Fact]
    public void A_ready_packet_with_arrays_of_unequal_length_tells_what_all_of_them_tell()
    {
        var packet = ChangeReadyPhasePacket.Of("Bea", [new(2, 1, new(2, 1)), new(3, 1, new(3, 1))], [], 1, 1);
        // With one row number for two pieces, the second has no full position and is dropped.
        packet.arrPosY = [1];
        Assert.Equal([new PiecesInfo(2, 1, new(2, 1))], packet.Pieces());
    }

    [Fact]
    public void A_drag_that_is_cut_off_counts_and_no_later_one()
    {
        using var table = new Table();
        var pieces = table.Give("1:0 51:1");
        // The hand lets go when the ready phase asks for it, before the board is filled. Piece 1
        // therefore takes the place that 51 would otherwise get, and the later move of 51 is
        // refused.
        table.World.Set<MatchScreen>(new Hand(seat => seat.Move(pieces[0], new Cell(6, 3))));
        table.Post(MessageType.OnReadyPhase, null);

        Assert.False(table.Seat.Move(pieces[1], new Cell(0, 0)));
        Assert.Equal("51:1 1@6,3", table.Army);
    }

    [Fact]
    public void Pieces_change_places_but_those_of_a_fight_stay_where_they_are()
    {
        using var table = new Table();
        var seat = table.Seat;
        seat.playerLevel = 2;
        var pieces = table.Give("1:0 2:1 3@0,0 5@1,0");

        // Moving onto a taken place swaps the two. 1 and 3 change places, then 5 and 2, and at
        // last 3 goes from place 0 to the empty place 7.
        Assert.True(seat.Move(pieces[0], new Cell(0, 0)) && seat.Move(pieces[3], table.Place(1)) && seat.Move(pieces[2], table.Place(7)));
        // Row 4 is beyond the player's half and column 7 beyond the board.
        Assert.False(seat.Move(pieces[0], new Cell(0, 4)) || seat.Move(pieces[0], new Cell(7, 0)));
        Assert.Equal("5:1 3:7 1@0,0 2@1,0", table.Army);

        table.Fight(new PiecesInfo(51, 1, new(3, 0)));
        (seat.playerGold, seat.roundInfo.drawChesses) = (Table.PriceOf(6), [6]);
        // During the fight a fighter can neither go to the bench nor be sold, and nothing from the
        // bench can join it.
        Assert.False(seat.Move(pieces[0], table.Place(0)) || seat.Move(pieces[2], new Cell(5, 0)) || seat.Sell(pieces[0]));
        Assert.False(seat.Sell(seat.piecesManager.listChessOnBoard[^1]));
        Assert.Equal(Purchase.CannotPut, seat.Buy(6, new Cell(5, 0)));
        // The bench itself stays open: a card can be bought to it, and 3 and 5 change places
        // there.
        Assert.Equal(Purchase.Bought, seat.Buy(6, place: table.Place(4)));
        Assert.True(seat.Move(pieces[2], table.Place(1)));

        table.Run(3);
        table.Prepare();
        Assert.Equal("3:1 6:4 5:7 1@0,0 2@1,0", table.Army);
    }

    private sealed class Hand(Action<QMGameManager> letGo) : MatchScreen
    {
        /// <summary>
        /// Stands in for the mouse button and runs the given move at the point where the match ends
        /// a drag.
        /// </summary>
        public override void CheckGetMouseButtonUpOnReadyPhase(QMGameManager seat) => letGo(seat);
    }
}
