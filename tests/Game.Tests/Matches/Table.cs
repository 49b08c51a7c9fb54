using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Quellmark.Sparring;

namespace Quellmark.Game.Tests.Matches;

/// <summary>
/// One seat of a match with the game's content. Pieces are written as unit, a star for each further star, and the
/// place: "1:0" waits on the first place of the bench, "1*@3,2" has two stars and stands on a cell. "$5" is some piece
/// for five coins. Every error in the log fails the test.
/// </summary>
internal sealed class Table : IDisposable
{
    public const float Frame = 1 / 20f;

    private static readonly DataRecords records = new();
    private static readonly GameTables tables = LoadTables();

    private readonly World.Entered entered;
    private readonly List<string> errors = [];

    public Table(SeatRole role = SeatRole.Own, bool isBot = false, ulong seed = 1)
    {
        World = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        World.Set(records);
        World.Set(tables);
        World.Log.Written += (level, _, text) => errors.AddRange(level == LogLevel.Error ? [text] : []);
        entered = World.Enter();
        Seat = Seats.Build(World, MessageType.DefaultQMGameManager, role, isBot);

        if (role != SeatRole.Offline)
            Seat.gamePhase = GamePhase.PREPARE;
    }

    public World World { get; }

    public QMGameManager Seat { get; }

    public ChessPool Pool => Seat.PoolData;

    /// <summary>All that the player owns: the bench by its places, then the board in its order.</summary>
    public string Army => string.Join(' ', Seat.OwnPieces.Select(piece =>
        $"{piece.Home.Id}{new string('*', piece.Home.Star - 1)}"
        + (piece.indexPlace == AIController.NotOnBench ? $"@{piece.Character.PosX},{piece.Character.PosY}" : $":{piece.indexPlace}")));

    public void Dispose()
    {
        entered.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>Gives the player pieces. They merge with the next frame.</summary>
    public List<AIController> Give(string army) => [.. army.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(text =>
    {
        int[] numbers = [.. text.Replace("*", "").Split(':', '@', ',').Select(Number)];
        var piece = Seat.CreatePiece(new CharacterData(numbers[0], 1 + text.Count('*')), GameTag.Player);

        if (numbers is [_, var x, var y])
            Post(MessageType.OnPutChessToBoard, new PutPieceInfo(piece.Object, new Cell(x, y), BoardGeometryHexagon.EMPTY_GRID));
        else
            Post(MessageType.OnPutChessToPool, PutPieceInfo.OnBench(piece.Object, Place(numbers[1])));

        return piece;

        static int Number(string part) => part[0] == '$' ? PieceFor(Number(part[1..])) : int.Parse(part, CultureInfo.InvariantCulture);
    })];

    public static int PieceFor(int gold) => tables.PiecesFor(gold)[0];

    public static int PriceOf(int unit) => tables.PriceOf(unit);

    public PlacePutChess Place(int index) => Seat.chessBoard.PlacesPutChessIn[index];

    public void Post<T>(MessageType<T> type, T data) => World.Bus.Post(this, type, data, Seat.MessageFilter);

    public void Post(MessageType<NoData> type) => World.Bus.Post(this, type, Seat.MessageFilter);

    /// <summary>The messages of some types from now on, to whomever they go.</summary>
    public List<Message> Hear(params string[] types)
    {
        var heard = new List<Message>();
        World.Bus.Passing += message => heard.AddRange(types.Contains(message.Type) ? [message] : []);
        return heard;
    }

    /// <summary>Takes a client's seat through READY into the battle, as its battle server would.</summary>
    public void Fight(params PiecesInfo[] enemies)
    {
        Post(MessageType.OnReadyPhase, ChangeReadyPhasePacket.Of("Bea", enemies, [(1, 1)], playerHP: 100, kingLevel: 1));
        Tick(Seat.timeReady - 1);
        Run(1);
        Post(MessageType.OnBattlePhase);
    }

    public void Tick(int left) =>
        Post(MessageType.OnCooldown, new CooldownData { intCooldown = left, gamePhase = Seat.gamePhase, round = Seat.round });

    /// <summary>The battle server's word that the next preparation or the waiting phase begins, with nothing changed.</summary>
    public void Prepare(bool isWaiting = false) =>
        Post(isWaiting ? MessageType.OnWattingPhaseClient : MessageType.OnPreparePhase!, new RoundGameInfo
        {
            isFromServer = true, round = Seat.round + 1,
            playerGold = Seat.playerGold, playerLevel = Seat.playerLevel, playerHP = Seat.playerHP,
        });

    public void Run(float seconds)
    {
        for (int i = 0; i < seconds / Frame; i++)
            World.Step(Frame);
    }

    private static GameTables LoadTables()
    {
        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent }).Enter();
        return QMConfigManager.Tables;
    }
}
