/*
 * Builds a world with one game and its board, where tests place units, give them skills and step
 * time by hand. The constructor enters the world and it stays entered until Dispose, so that tests
 * can create objects without naming it. Put registers a unit with the manager, whose list Run
 * walks after each world step. Errors logged from construction on are kept in Errors for a test to
 * look at.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

/// <summary>A board on which units stand still and do only what a skill makes them do.</summary>
internal sealed class SkillBoard : IDisposable
{
    private const float Frame = 1 / 30f;

    private readonly World.Entered entered;
    private readonly List<string> errors = [];

    public SkillBoard()
    {
        World = new World(new WorldOptions { Content = TextFolder.ProgramContent });
        World.Log.Written += (level, _, text) => errors.AddRange(level == LogLevel.Error ? [text] : []);
        entered = World.Enter();

        var seat = new SceneObject(World, "seat");
        Game = seat.Add<QMGameManager>();
        Game.chessBoard = seat.Add<ChessBoardHexagon>();
        Game.LayTable();
    }

    public World World { get; }

    public QMGameManager Game { get; }

    public ChessBoardHexagon Board => Game.chessBoard;

    public IReadOnlyList<string> Errors => errors;

    /// <summary>Puts a unit with 1000 hit points and full mana on a cell.</summary>
    public BaseCharacter Put(int x, int y, bool isEnemy = false, int level = 1, Action<CharacterAttribute>? numbers = null)
    {
        var block = new CharacterAttribute
        {
            maxHP = 1000, currentHP = 1000, mana = 100, currentMana = 100,
            atkDamage = 50, atkSpeed = 1, atkRange = 1, movSpeed = 1,
        };
        numbers?.Invoke(block);

        // Tests compare these names, such as "enemy 3,4", and the tag sets the unit's side.
        var thing = new SceneObject(World, $"{(isEnemy ? "enemy" : "friend")} {x},{y}") { Tag = isEnemy ? GameTag.Enemy : GameTag.Player };
        thing.Transform.Position = BoardGeometryHexagon.PointFromGrid(new Cell(x, y), default);
        var unit = thing.Add<AIController>();
        // The record is the first with the asked level, and First throws if there is none; the
        // fighting numbers come from the block above.
        unit.Init(Game,
            new CharacterData(new UnitInfoData(QMConfigManager.Tables.configUnitData.Records.First(row => row.level == level)), block));
        // A unit must be entered in both places: Run looks through this list, while the board
        // knows which cells are taken.
        Game.piecesManager.listChessOnBoard.Add(unit);
        Board.SetPiece(thing, new Cell(x, y));
        return unit.Character;
    }

    /// <summary>Parameters as content writes them: "radius=1 all_units=true".</summary>
    public static Dictionary<string, string> Attributes(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(pair => pair.Split('='))
            .ToDictionary(pair => pair[0], pair => pair[1].Replace('+', ' '));

    public AbilityExecutioner Teach(BaseCharacter unit, AbilityData skill)
    {
        var executioner = new AbilityExecutioner(unit, skill);
        unit.AbilityExecutioners.Add(executioner);
        return executioner;
    }

    /// <summary>Everything that the unit can do is ready and paid for.</summary>
    public static void Refresh(BaseCharacter unit) => BaseBuffExecutioner.Buff(unit, unit, new BuffData
    {
        BuffTypeName = nameof(BuffType.CooldownRefresh),
        Attributes = Attributes("instant_when_cast=true"),
    });

    /// <summary>Lets the units live for some seconds, without any plans of their own.</summary>
    public void Run(float seconds, float frame = Frame)
    {
        // Half a frame of slack absorbs rounding in the sum: 0.1 seconds give three steps at 1/30,
        // not a fourth, and 1/30 gives exactly one.
        for (float time = 0; time < seconds - frame / 2; time += frame)
        {
            World.Step(frame);

            // The copy keeps the loop valid if an action adds or removes units.
            foreach (var unit in Game.piecesManager.listChessOnBoard.ToArray())
            {
                if (unit.Exists() && !unit.Character.IsDied)
                    unit.Character.OnUpdateAction?.Invoke();
            }
        }
    }

    public void Dispose() => entered.Dispose();
}
