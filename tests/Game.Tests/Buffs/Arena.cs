using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>
/// A board in the middle of a battle, with units that do nothing by themselves and have round numbers. Everything they
/// log as an error fails the test.
/// </summary>
internal sealed class Arena : IDisposable
{
    /// <summary>Exact in binary, so that a test can count frames.</summary>
    public const float Frame = 1 / 32f;

    private static readonly DataRecords records = new();

    private readonly World.Entered entered;
    private readonly List<string> errors = [];
    private int lastId = 1000;

    public Arena(ulong seed = 1, Action<QMGameManager>? arrange = null)
    {
        World = new World(new WorldOptions { Content = TextFolder.ProgramContent, Seed = seed });
        World.Set(records);
        World.Log.Written += (level, _, text) =>
        {
            if (level == LogLevel.Error)
                errors.Add(text);
        };

        entered = World.Enter();
        Seat = new SceneObject("QMGameManager").Add<QMGameManager>();
        Seat.chessBoard = new SceneObject("Board").Add<ChessBoardHexagon>();
        arrange?.Invoke(Seat);
        Seat.LayTable();
        Seat.gamePhase = GamePhase.BATTLE;
        Run(0);
    }

    public World World { get; }

    public QMGameManager Seat { get; }

    public void Dispose()
    {
        entered.Dispose();
        Assert.Empty(errors);
    }

    /// <summary>What was logged as an error since the last time; the test has expected it.</summary>
    public string[] TakeErrors()
    {
        string[] taken = [.. errors];
        errors.Clear();
        return taken;
    }

    /// <summary>A unit with 600 hit points and 50 attack damage. Each is another piece unless an id is given.</summary>
    public BaseCharacter Unit(
        int x = 0, int y = 0, bool isEnemy = false, string races = "None", string classes = "None",
        int? id = null, Action<CharacterAttribute>? change = null)
    {
        int number = id ?? ++lastId;
        var row = TableText.FromLines("units", $"header\n{number}\tTest {number}\t{classes}\t{races}\t1\t1\t1\t0\tCommon\t0");
        var numbers = Numbers();
        change?.Invoke(numbers);

        string tag = isEnemy ? GameTag.Enemy : GameTag.Player;
        var definition = new CharacterData(new ConfigUnitInfoData(row).GetConfigById(number)!, numbers);
        var unit = Modeling.LoadPiece(World, definition, tag);
        unit.Transform.Rotation = isEnemy ? BoardGeometryHexagon.DIR_DOWN : BoardGeometryHexagon.DIR_UP;
        unit.Init(Seat, definition);
        unit.characterBTBaked!.Destroy();
        Seat.chessBoard.SpawnPlayerToBoard(unit.Object, new Cell(x, y), !isEnemy);
        Seat.piecesManager.listChessOnBoard.Add(unit);
        return unit.Character;
    }

    public static CharacterAttribute Numbers() => new()
    {
        maxHP = 600, currentHP = 600, mana = 100, atkDamage = 50, atkSpeed = 1, atkRange = 1, movSpeed = 1,
        physicResist = 10, magicResist = 20, evasion = 5, thinkingTime = 0.05f,
    };

    /// <summary>A record with parameters written like "flat=5 duration=2"; a name alone has an empty text.</summary>
    public static BuffData Record(string type, string parameters) => new()
    {
        Id = $"test {type}",
        BuffTypeName = type,
        Attributes = parameters.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(part => part.Split('='))
            .ToDictionary(part => part[0], part => part.Length > 1 ? part[1].Replace('+', ' ') : ""),
    };

    /// <summary>
    /// Gives a buff that starts at once, from the unit itself if nobody else does. None comes back if it was refused or is over already.
    /// </summary>
    public static BaseBuffExecutioner? Give(
        BaseCharacter target, string type, string parameters = "", BaseCharacter? caster = null, WorkingData? workingData = null)
    {
        var before = target.AffectedBuff.ToArray();
        BaseBuffExecutioner.Buff(caster ?? target, target, Record(type, $"instant_when_cast {parameters}"), workingData);
        return target.AffectedBuff.Except(before).FirstOrDefault();
    }

    /// <summary>Lets seconds of the battle pass.</summary>
    public void Run(float seconds)
    {
        for (int i = 0; i < seconds / Frame; i++)
            World.Step(Frame);
    }

    /// <summary>Every number of a unit, written down to be compared.</summary>
    public static string[] Print(CharacterAttribute numbers) =>
        [.. typeof(CharacterAttribute).GetFields()
            .Where(field => !field.IsStatic)
            .Select(field => $"{field.Name} {field.GetValue(numbers)}")];
}
