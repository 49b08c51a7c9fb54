/*
 * Checks where pieces may stand on the hexagon board and on the bench, and how they get from one
 * to the other. A Seat gives each test a game of its own: PieceOn puts a unit on a cell, PieceAt
 * on a bench place, Piece leaves it loose, and Run lets time pass. Occupancy changes at once,
 * while the models hop or walk there over time, so tests look at cells and places right after a
 * call and at positions after Run. The board keeps its cells in map, the bench keeps its pieces in
 * PlacesPutChessIn, and a piece knows its own place through indexPlace.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

public sealed class BoardTests : IDisposable
{
    private readonly Seat seat = new();

    private ChessBoardHexagon Board => seat.Board;

    public void Dispose() => seat.Dispose();

    [Fact]
    public void A_unit_counts_on_its_new_cell_before_its_model_gets_there()
    {
        var unit = seat.PieceOn(2, 1);
        Vector3 before = unit.Transform.Position;

        // The cell is handed over while the message is posted, so the old one is free and the new
        // one taken before any time has passed. Only the model still has its way to go.
        seat.World.Bus.Post(this, MessageType.OnChessMoveTo, new ChessMoveToInfo(unit.Object, new(2, 1), new(2, 2)),
            seat.Game.MessageFilter);

        Assert.True(Board.IsFreeGrid(2, 1));
        Assert.False(Board.IsFreeGrid(2, 2));
        Assert.Equal((2, 2), (unit.PosX, unit.PosY));
        Assert.Equal(new Cell(2, 2), Board.GridForChessObj(unit.Object));
        Assert.Equal(before.Z, unit.Transform.Position.Z);

        seat.Run(1);
        Assert.Equal(Board.GetPiece(new(2, 2)).Transform.Position, unit.Transform.Position);
    }

    [Fact]
    public void A_bench_piece_changes_places_with_the_piece_on_the_cell()
    {
        var knight = seat.PieceOn(3, 0);
        var mage = seat.PieceAt(place: 5);

        seat.Drop(mage, 3, 0);

        Assert.Same(mage.Object, Board.GetPiece(new(3, 0)).chessObj);
        Assert.Same(knight.Object, Board.PlacesPutChessIn[5].Chess);
        Assert.Equal((AIController.NotOnBench, 5), (IndexOf(mage), IndexOf(knight)));
        // The bench piece came onto the board and the knight left it, so the number of occupied
        // cells stays 1. A piece counted on both sides would show here.
        Assert.Equal(1, Board.map.Count);

        seat.Run(3);
        Assert.Equal(Board.PlacesPutChessIn[5].heroTrans.Transform.Position, knight.Transform.Position);
        Assert.Equal(Board.GetPiece(new(3, 0)).Transform.Position, mage.Transform.Position);
    }

    [Fact]
    public void A_board_piece_dropped_on_the_bench_sends_the_waiting_piece_to_its_cell()
    {
        var knight = seat.PieceOn(3, 0);
        var mage = seat.PieceAt(place: 5);

        // The record names the target cell first, then the old cell, then the place. (-1, -1)
        // means no cell: here the piece leaves (3, 0) for place 5, and the mage waiting there
        // takes the freed cell.
        Board.SwapTwoPieceInPool(new PutPieceInfo(knight.Object, new(-1, -1), new(3, 0), Board.PlacesPutChessIn[5]));
        Assert.Same(mage.Object, Board.GetPiece(new(3, 0)).chessObj);
        Assert.Same(knight.Object, Board.PlacesPutChessIn[5].Chess);

        // To an empty place it simply goes.
        Board.SwapTwoPieceInPool(new PutPieceInfo(mage.Object, new(-1, -1), new(3, 0), Board.PlacesPutChessIn[0]));
        Assert.True(Board.map.IsEmpty);
        Assert.Equal(2, Board.CountPlacesPutChessIn);

        // And on the bench the two exchange their places.
        Board.SwapTwoPieceInPool(new PutPieceInfo(mage.Object, new(-1, -1), new(-1, -1), Board.PlacesPutChessIn[5]));
        // Both cells were empty in this record, so the old place must come from the piece itself:
        // the mage was at 0, the knight at 5, and they trade.
        Assert.Equal((5, 0), (IndexOf(mage), IndexOf(knight)));
    }

    [Fact]
    public void Board_pieces_swap_move_and_stay()
    {
        var knight = seat.PieceOn(0, 0);
        var mage = seat.PieceOn(6, 3);

        seat.Drop(knight, 6, 3);
        Assert.Equal((new Cell(6, 3), new Cell(0, 0)), (Board.GridForChessObj(knight.Object), Board.GridForChessObj(mage.Object)));

        seat.Drop(knight, 3, 3);
        Assert.True(Board.IsFreeGrid(6, 3));

        // Dropping a piece on its own cell must not remove it, as a careless move would by
        // clearing the old cell after filling the new one.
        seat.Drop(knight, 3, 3);
        Assert.Equal(2, Board.map.Count);
        seat.Run(3);
        Assert.Equal(Board.GetPiece(new(3, 3)).Transform.Position, knight.Transform.Position);
    }

    [Fact]
    public void What_cannot_stand_there_changes_nothing()
    {
        var knight = seat.PieceOn(1, 1);
        var ogre = seat.PieceOn(5, 5, GameTag.Enemy);
        var bought = seat.Piece();
        var waiting = seat.PieceAt(place: 0);

        Assert.False(Put(bought, 1, 1)); // from the shop onto an own piece
        Assert.False(Put(waiting, 5, 5)); // onto an enemy
        // Columns run from 0 to 6 and rows from 0 to 7, so column 7 here and row 8 below lie
        // outside. A refusal returns false instead of throwing.
        Assert.False(Put(waiting, 7, 3));
        Assert.False(Board.TryPutPieceToBoard(bought.Object, new(1, 1)));
        Assert.False(Board.SetPiece(bought.Object, new(0, 8)));

        // A refused move has to leave the other side as it was, too: both owners keep their cells
        // and the waiting piece keeps its place.
        Assert.Equal((new Cell(1, 1), new Cell(5, 5)), (Board.GridForChessObj(knight.Object), Board.GridForChessObj(ogre.Object)));
        Assert.Equal(2, Board.map.Count);
        Assert.Equal(0, IndexOf(waiting));

        bool Put(BaseCharacter unit, int x, int y) => Board.PutPieceToBoard(new PutPieceInfo(unit.Object, new(x, y), new(-1, -1)));
    }

    [Fact]
    public void Where_a_bought_piece_may_go()
    {
        seat.PieceOn(1, 1);
        // A buyer has rows 0 to 3; row 4 already belongs to the enemy half.
        Assert.False(May(new(0, 4)));
        Assert.False(May(new(7, 1)));
        Assert.False(May(new(1, 1)));
        Assert.True(May(new(1, 2)));
        // EMPTY_GRID together with a place asks about the bench, which is open until its eight
        // places are taken.
        Assert.True(May(BoardGeometryHexagon.EMPTY_GRID, Board.PlacesPutChessIn[3]));
        Assert.True(Board.CanPutPieceFromOutSide(old: new(2, 2), new(1, 1), null)); // a piece of the board may swap

        for (int i = 0; i < 8; i++)
            seat.PieceAt(i);

        Assert.True(Board.IsFull);
        Assert.False(May(BoardGeometryHexagon.EMPTY_GRID, Board.PlacesPutChessIn[3]));

        // The record carries (2, 2) as an old cell, yet the taken cell (1, 1) is refused: this
        // overload judges the piece as one from the shop. The other overload goes by the old cell
        // it is given and allows a swap.
        bool May(Cell cell, PlacePutChess? place = null) => Board.CanPutPieceFromOutSide(new PutPieceInfo(null, cell, new(2, 2), place));
    }

    [Fact]
    public void A_bought_piece_goes_where_the_record_says()
    {
        var landed = new List<Cell>();
        Board._callbackWhenPutANewChessToBoard += info => landed.Add(info.gridPoint);
        var piece = seat.Piece();
        Cell none = BoardGeometryHexagon.EMPTY_GRID;

        // Without a valid cell the place decides, and a landing on the bench does not raise the
        // callback. It is raised for a cell, but not when that cell is taken, so the list ends
        // with two entries.
        Board.OnPutChessDontCareAnythingElse(new PutPieceInfo(piece.Object, none, none, Board.PlacesPutChessIn[2]));
        Assert.Equal(2, IndexOf(piece));

        Board.OnPutChessDontCareAnythingElse(new PutPieceInfo(piece.Object, new(4, 1), none));
        Assert.Equal(new Cell(4, 1), Board.GridForChessObj(piece.Object));

        Board.OnPutChessDontCareAnythingElse(new PutPieceInfo(seat.Piece().Object, new(4, 2), none));
        Board.OnPutChessDontCareAnythingElse(new PutPieceInfo(seat.Piece().Object, new(4, 2), none)); // refused
        Assert.Equal([new(4, 1), new(4, 2)], landed);
    }

    [Fact]
    public void A_place_that_is_cleared_leaves_a_piece_alone_that_has_moved_on()
    {
        var piece = seat.PieceAt(place: 3);
        Board.PlacesPutChessIn[5].Chess = piece.Object;
        // Clearing place 3 may reset the index only if the piece still claims 3. It has meanwhile
        // been written down at 5, and wiping that would lose it.
        Board.PlacesPutChessIn[3].Chess = null;
        Assert.Equal(5, IndexOf(piece));

        // A model that hangs at a place without being written down there is found all the same.
        var stray = seat.PieceAt(place: 1);
        Board.PlacesPutChessIn[1].Chess = seat.Piece().Object;
        // The index is set after the overwriting, so that the stray claims place 1 whatever the
        // line before did to it. Clearing the place must then reset the stray and not just the
        // piece written down there.
        stray.Object.Get<AIController>()!.indexPlace = 1;
        Board.PlacesPutChessIn[1].Chess = null;
        Assert.Equal(AIController.NotOnBench, IndexOf(stray));
    }

    [Theory]
    [InlineData(true, false, 1)]
    [InlineData(false, false, 0)] // the player's own program looks after his merges
    [InlineData(false, true, 1)]
    public void Parking_asks_for_the_merge_check_where_somebody_answers(bool isClient, bool isBot, int checks)
    {
        using var other = new Seat(isClient);
        // This has to be set before the piece is parked, since parking decides both about the hop
        // and about the merge check.
        other.Game.IsBot = isBot;
        var piece = other.PieceAt(place: 4);
        // Taken before any time runs, this tells a jump straight to the place from a hop that has
        // only begun.
        bool hasArrived = piece.Transform.Position == other.Board.PlacesPutChessIn[4].heroTrans.Transform.Position;

        // A run of no time is enough to deliver the merge check, if one was asked for.
        other.Run(0);
        Assert.Equal(checks, other.MergeChecks);
        Assert.Equal(isBot, hasArrived); // nobody watches a bot's pieces hop
    }

    [Fact]
    public void The_formation_comes_back_after_the_fight()
    {
        var knight = seat.PieceOn(3, 0);
        var fallen = seat.PieceOn(4, 0);
        seat.Game.piecesManager.listChessOnBoard.AddRange([knight.Object.Get<AIController>()!, fallen.Object.Get<AIController>()!]);
        seat.Game.piecesManager.SaveChessPlayerOwned();

        // During the battle saving does nothing. Otherwise the second call would store the knight
        // at (3, 1), and the formation would come back wrong.
        seat.Game.gamePhase = GamePhase.BATTLE;
        seat.PieceOn(3, 4, GameTag.Enemy);
        Board.MovePiece(knight.Object, new(3, 0), new(3, 1));
        seat.Game.piecesManager.SaveChessPlayerOwned(); // not now
        fallen.Object.Destroy();

        // The model is put on its old cell by hand while its walk to (3, 1) is still under way. If
        // the preparation did not end that walk, it would carry the knight off again during the
        // run.
        knight.Transform.Position = Board.GetPiece(new(3, 0)).Transform.Position;
        Board.InitOnPreparePhase(seat.Game.piecesManager.chessPlayerOwnedOnBoard);
        seat.Run(2);

        // One cell is left: the enemy has been cleared away and the destroyed piece is skipped,
        // although it was in the saved formation.
        Assert.Equal(new Cell(3, 0), Assert.Single(Board.map.ToList().ToArray()));
        Assert.Equal(Board.GetPiece(new(3, 0)).Transform.Position, knight.Transform.Position); // the walk has ended, too
    }

    [Fact]
    public void The_opponents_formation_is_mirrored_a_snapshot_is_not()
    {
        BaseCharacter first = seat.Piece(), second = seat.Piece(), shown = seat.Piece();
        // Mirroring turns (x, y) into (6 - x, 7 - y): (6, 0) becomes (0, 7) and (2, 3) becomes (4,
        // 4). With isPlayer false the cell is kept as given and only the tag makes the unit an
        // enemy.
        Board.SpawnEnemyToBoard(first.Object, new(6, 0));
        Board.SpawnEnemyToBoard(second.Object, new(2, 3));
        Board.SpawnPlayerToBoard(shown.Object, new(2, 3), isPlayer: false);

        Assert.Equal(new Cell(0, 7), Board.GridForChessObj(first.Object));
        Assert.Equal(new Cell(4, 4), Board.GridForChessObj(second.Object));
        Assert.Equal(new Cell(2, 3), Board.GridForChessObj(shown.Object));
        Assert.All([first, second, shown], unit => Assert.Equal(GameTag.Enemy, unit.Object.Tag));
    }

    [Fact]
    public void The_last_free_cell_is_found_and_who_finds_none_is_removed()
    {
        // The enemy half is filled except for one cell, so the random search has a single possible
        // result and the test does not depend on luck.
        foreach (Cell cell in CellSet.EnemyHalf.Without(new(2, 6)))
            seat.PieceOn(cell.X, cell.Y, GameTag.Enemy);

        BaseCharacter last = seat.Piece(), tooMany = seat.Piece();
        Board.SpawnEnemyRandomToBoard([last.Object, tooMany.Object]);

        Assert.Equal(new Cell(2, 6), Board.GridForChessObj(last.Object));
        Assert.False(tooMany.Object.Exists());
        // A full half yields EMPTY_GRID, which is no valid cell, so a caller has to check the
        // result before using it.
        Assert.Equal(BoardGeometryHexagon.EMPTY_GRID, Board.FindRandomEmptyEnemyGrid());
        Assert.False(BoardGeometryHexagon.CheckValidGrid(Board.FindRandomEmptyEnemyGrid()));
        Assert.True(Board.FindRandomEmptyPlayerGrid().Y < 4);
    }

    [Fact]
    public void The_bench_as_the_merge_check_sees_it()
    {
        seat.PieceAt(0, id: 7);
        seat.PieceAt(1, id: 7, star: 2);
        var last = seat.PieceAt(3, id: 7);
        seat.PieceAt(6, id: 9).Object.Tag = GameTag.Enemy;

        // Both id and star must match, so the piece with two stars at place 1 is left out; the
        // result keeps the order of the places.
        Assert.Equal([0, 3], Board.GetChessOwenedInChess(7, 1).Select(piece => (int)piece.indexPlace));
        // Three pieces with the id 7 make one entry, and the enemy's piece is not counted. The
        // list of the pool below does include it.
        Assert.Single(Board.CountSpecificCharacterOwnedBaseOndPiece(EClass.Warrior | EClass.Mage));
        Assert.Equal([(7, 1), (7, 2), (7, 1), (9, 1)], Board.ListPieceOnPool());

        last.Object.SetNetId(42);
        Assert.Same(last.Object, Board.FindPutObjectWithNetInstanceId(42));
        Assert.Equal("42", last.Object.Name);

        // Clearing the bench destroys the pieces and does not merely forget them.
        Board.ClearPlacesPutChessIn();
        Assert.Equal(0, Board.CountPlacesPutChessIn);
        Assert.False(last.Exists());
    }

    [Fact]
    public void A_model_has_the_size_of_its_place()
    {
        var piece = seat.Piece();
        var model = piece.Object.GetInChildren<ChessModelTransformInformation>()!;
        (model.LocalScaleInShop, model.LocalScaleInChessPieceInfo) = (3, 5);
        var controller = piece.Object.Get<AIController>()!;

        // The piece is on neither bench nor screen at first, so the board's size applies. On the
        // bench the bench's size is multiplied by the factor.
        Assert.Equal(model.LocalScaleInBoard, Size(1));
        controller.indexPlace = 2;
        Assert.Equal(model.LocalScaleInBench * 1.5f, Size(1.5f));
        // On the main screen the index decides again: with a bench place the size is that of the
        // piece info, 5, without one that of the shop, 3. A panel takes 5 in either case.
        controller.IsOnMainGameUI = true;
        Assert.Equal(5, Size(1));
        controller.indexPlace = AIController.NotOnBench;
        Assert.Equal(3, Size(1));
        Assert.Equal(5, Size(1, isPanel: true));

        float Size(float factor, bool isPanel = false)
        {
            ChessBoardHexagon.SetScaleWithInformation(piece.Object, factor, isPanel);
            return model.Transform.Scale.X;
        }
    }

    /// <summary>
    /// Goes by the piece's own record and not by the bench, so tests can hold one against the
    /// other. It needs a unit that carries an AIController.
    /// </summary>
    private static int IndexOf(BaseCharacter unit) => unit.Object.Get<AIController>()!.indexPlace;
}
