/*
 * Sets up a world with one game manager and a board, and stands in for the message handling that
 * the board relies on. The constructor enters the world, lays the table, registers the listeners
 * and runs one frame. Tests then add units on cells or on the bench, move them directly or by
 * message, and let time pass. Disposing leaves the world again.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Board;

/// <summary>One player's seat with a board, a bench and whatever pieces a test puts there.</summary>
internal sealed class Seat : IDisposable
{
    private readonly World.Entered entered;

    public Seat(bool isClient = true)
    {
        // The scene objects below are not handed a world, so it has to be entered before the first
        // one is made.
        entered = World.Enter();
        Game = new SceneObject("QMGameManager").Add<QMGameManager>();
        Game.Role = isClient ? SeatRole.Own : SeatRole.Server;
        Game.gamePhase = GamePhase.PREPARE;
        Game.chessBoard = Board = new SceneObject("ChessBoard").Add<ChessBoardHexagon>();
        Game.LayTable();

        // What the seat does with these messages, as far as the board relies on it.
        World.Bus.ListenNow(MessageType.OnPutChessToBoard, put => Board.PutPieceToBoard(put), Game.MessageFilter);
        World.Bus.ListenNow(MessageType.RequestCheckUpgradeWhenPutPieceToPlace, _ => MergeChecks++, Game.MessageFilter);
        World.Bus.ListenNow(MessageType.OnPieceJumpFinished, _ => Arrivals++, Game.MessageFilter);
        Run(0);
    }

    public World World { get; } = new();

    public QMGameManager Game { get; }

    public ChessBoardHexagon Board { get; }

    public int MergeChecks { get; private set; }

    public int Arrivals { get; private set; }

    public void Dispose() => entered.Dispose();

    public BaseCharacter Piece(string tag = GameTag.Player, int id = 1, int star = 1, EClass classes = EClass.Warrior, int level = 1)
    {
        var piece = new SceneObject($"piece {id}") { Tag = tag };
        new SceneObject("model", piece).Add<ChessModelTransformInformation>();

        BaseCharacter unit = piece.Add<AIController>().Character;
        unit.GameManager = Game;
        unit.TeamId = tag == GameTag.Player ? 0 : 1;
        unit.id = id;
        unit.Star = star;
        // The unit's configuration is a table of one row, looked up by the same id that was
        // written into it, so the lookup finds it. Tests may count on 100 health, speed 1 and
        // attack range 1.
        unit.Data = new CharacterData(
            new ConfigUnitInfoData(TableText.FromLines("units", $"header\n{id}\tname\t{classes}\tHuman\t{level}\t{star}\t1\t0\tCommon\t0"))
                .GetConfigById(id)!,
            new CharacterAttribute { maxHP = 100, currentHP = 100, movSpeed = 1, atkRange = 1 });
        // The total is a copy, so a test that changes health or speed there leaves the base
        // attributes alone.
        unit.totalAttr = unit.Data.attribute.Clone();
        return unit;
    }

    public BaseCharacter PieceOn(int x, int y, string tag = GameTag.Player, int id = 1, int level = 1)
    {
        var unit = Piece(tag, id, level: level);
        Board.PutFromOutSideToBoard(unit.Object, new Cell(x, y));
        return unit;
    }

    public BaseCharacter PieceAt(int place, int id = 1, int star = 1)
    {
        var unit = Piece(id: id, star: star);
        Board.PutPieceToPlace(unit.Object, Board.PlacesPutChessIn[place]);
        return unit;
    }

    /// <summary>
    /// Takes the way of the message, through the listener from the constructor, whereas PieceOn
    /// calls the board directly. The unit's present cell goes along as the origin.
    /// </summary>
    public void Drop(BaseCharacter unit, int x, int y) =>
        World.Bus.Post(this, MessageType.OnPutChessToBoard, new PutPieceInfo(unit.Object, new Cell(x, y), new Cell(unit.PosX, unit.PosY)),
            Game.MessageFilter);

    /// <summary>Lets time pass in frames of a twentieth of a second.</summary>
    public void Run(float seconds)
    {
        // The bound is inclusive, so one frame more is run than the time asks for: 0 gives one
        // frame and 0.2 gives five, which is 0.25 s.
        for (int i = 0; i <= seconds * 20; i++)
            World.Step(0.05f);
    }
}
