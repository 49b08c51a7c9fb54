/*
 * Checks how skills choose their targets on one fixed layout of four units, with stones on the
 * other cells except four. Aim runs a targeting rule on a new WorkingData and turns the result
 * into text; other tests call FindTargetUnitsForBuff, which gathers units around such an aim, and
 * compare names in order. Rules with chance in them are repeated 200 times, and the set of
 * distinct results is compared.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class TargetingTests : IDisposable
{
    private readonly SkillBoard board = new();
    private readonly BaseCharacter caster, friend, near, far;

    // Everywhere else stands something that is no unit, so that only four cells are empty:
    // one beside the caster, one in the middle, one on the border, and one beside the enemy who is far away.
    private readonly Cell[] empty = [new(3, 0), new(2, 4), new(6, 5), new(1, 7)];

    public TargetingTests()
    {
        // Positions and numbers make the answers tell the rules apart: the friend has 400 of 1000
        // hit points for the lowest-HP rule, and the enemies differ in distance and in level, 3
        // against 5.
        caster = board.Put(3, 1);
        friend = board.Put(2, 0, numbers: block => block.currentHP = 400);
        near = board.Put(3, 2, isEnemy: true, level: 3);
        far = board.Put(0, 7, isEnemy: true, level: 5);

        // Comes after the units, whose cells count as taken and so get no stone. Stones have no
        // unit, so rules for units must pass over them.
        foreach (Cell cell in CellSet.All)
        {
            if (!board.Board.IsPieceOnGridPoint(cell) && !empty.Contains(cell))
                board.Board.SetPiece(new SceneObject("stone"), cell);
        }
    }

    /// <summary>
    /// The bar separates results that different runs may give, and each listed one has to turn up.
    /// The first word tells which field of WorkingData the rule fills, so PointEnemyFarthest
    /// answers with a square and PointCloseEnemy with a point.
    /// </summary>
    [Theory]
    [InlineData(TargetBehavior.Passive, "", "unit caster")]
    [InlineData(TargetBehavior.NoGoal, "", "point 3,1")]
    [InlineData(TargetBehavior.Squares, "", "squares 2,0 2,1 2,2 3,2 4,0 4,1 4,2")]
    [InlineData(TargetBehavior.UnitEnemyRandom, "", "unit far|unit near")]
    [InlineData(TargetBehavior.UnitCloseEnemy, "radius=7", "unit near")] // his attack range counts, whatever the radius
    [InlineData(TargetBehavior.UnitEnemyInRadius, "", "unit near")]
    [InlineData(TargetBehavior.UnitEnemyInRadius, "radius=6", "unit far|unit near")]
    [InlineData(TargetBehavior.UnitBeAttackedOrInRange, "", "unit near")]
    [InlineData(TargetBehavior.UnitRandomFriend, "", "unit caster|unit friend")]
    [InlineData(TargetBehavior.UnitFriendLowestHP, "", "unit friend")]
    [InlineData(TargetBehavior.UnitEnemyHighestLevel, "", "unit far")]
    [InlineData(TargetBehavior.UnitEnemyExcept, "", "unit far")]
    [InlineData(TargetBehavior.UnitEnemyExcept, "radius=2", "nothing")]
    [InlineData(TargetBehavior.UnitEnemyFarthest, "", "unit far")]
    [InlineData(TargetBehavior.PointEnemyRandom, "", "point 0,7|point 3,2")]
    [InlineData(TargetBehavior.PointCloseEnemy, "", "point 3,2")]
    [InlineData(TargetBehavior.SquareEmptyOnBorder, "", "square 6,5")]
    [InlineData(TargetBehavior.SquareEmptyRandomSurround, "", "square 3,0")]
    [InlineData(TargetBehavior.SquareEmptyFarthestSurroundEnemy, "", "square 1,7")]
    [InlineData(TargetBehavior.PointSquareEmptyFarthest, "", "square 1,7")]
    [InlineData(TargetBehavior.PointSquareEmptyFar, "", "square 2,4|square 3,0|square 6,5")]
    [InlineData(TargetBehavior.PointEnemyFarthest, "", "square 0,7")]
    [InlineData(TargetBehavior.SquareEmptyInRange, "", "square 3,0")]
    [InlineData(TargetBehavior.SquareEmptyInRange, "radius=3", "square 2,4|square 3,0")]
    [InlineData(TargetBehavior.PointEnemyAOE, "radius=2", "square 2,6|square 3,2")]
    [InlineData(TargetBehavior.SquareEmptyInMyField, "", "square 3,0")]
    [InlineData(TargetBehavior.SquareBasedOnAngle, "", "squares 2,2 3,2")]
    public void Every_rule_finds_its_own(TargetBehavior rule, string attributes, string expected)
    {
        var found = Enumerable.Range(0, 200).Select(_ => Aim(rule, attributes)).Distinct().Order();
        Assert.Equal(expected, string.Join('|', found));
    }

    [Fact]
    public void Whom_the_caster_fights_comes_first()
    {
        caster.Controller.target = far.Object;
        Assert.Equal("unit far", Aim(TargetBehavior.UnitBeAttackedOrInRange));

        // With near as target the cone starts at its cell, 3,2; without a target the same two
        // squares come in the other order.
        caster.Controller.target = near.Object;
        Assert.Equal("squares 3,2 2,2", Aim(TargetBehavior.SquareBasedOnAngle));

        near.IsDied = true;
        far.IsDied = true;
        Assert.NotEqual("unit far", Aim(TargetBehavior.UnitBeAttackedOrInRange));
    }

    /// <summary>
    /// 180 and -180 are the same direction, and the side must not change the result either.
    /// </summary>
    [Theory]
    [InlineData(GameTag.Player, 180)]
    [InlineData(GameTag.Player, -180)]
    [InlineData(GameTag.Enemy, 180)]
    public void A_cone_straight_back_opens_to_the_left_for_both_sides(string side, float yaw)
    {
        (caster.Object.Tag, caster.Transform.Yaw) = (side, yaw);
        Assert.Equal("squares 2,1 2,0", Aim(TargetBehavior.SquareBasedOnAngle));
    }

    /// <summary>
    /// With no area given only the aimed unit, far, is found. Radius starts at the point, the
    /// caster's own cell, and far is added at the end even when friends are sought. With radius=7
    /// far is already inside the area and is still listed once.
    /// </summary>
    [Theory]
    [InlineData("", "far")]
    [InlineData("radius=1", "near far")]
    [InlineData("radius=1 target_is_friend=true", "friend far")]
    [InlineData("radius=1 all_units=true", "friend caster near far")]
    [InlineData("radius=1 all_units=true ignore_caster=true", "friend near far")]
    [InlineData("radius=7 all_units=true guarantee_count=2 chance_to_take_target=100", "far friend caster near")]
    [InlineData("neighbor=1", "far near")]
    [InlineData("neighbor=1.9 target_is_friend=true", "far friend caster")]
    [InlineData("trail=1", "near far")]
    public void A_search_starts_from_where_the_skill_aims(string attributes, string expected)
    {
        // The skill aims at the cell above the caster and has just hit the enemy who is far away.
        var aim = new WorkingData { Point = new Cell(3, attributes.Contains("trail") ? 4 : 1), Unit = far };
        var found = AbilityExecutioner.FindTargetUnitsForBuff(caster, SkillBoard.Attributes(attributes), aim);
        Assert.Equal(expected, string.Join(' ', found.Select(NameOf)));
    }

    [Fact]
    public void The_first_are_guaranteed_and_the_rest_goes_by_chance()
    {
        var attributes = SkillBoard.Attributes("radius=7 all_units=true guarantee_count=2 chance_to_take_target=70");
        var aim = new WorkingData { Point = new Cell(3, 1) };
        var found = Enumerable.Range(0, 200)
            .Select(_ => string.Join(' ', AbilityExecutioner.FindTargetUnitsForBuff(caster, attributes, aim).Select(NameOf)));

        // Missing is "far friend near": a failed roll ends the search instead of skipping one
        // unit. With two guaranteed and 70 in 100 for the rest, the three results have chances of
        // 30, 21 and 49 percent, so 200 runs practically show them all.
        Assert.Equal(["far friend", "far friend caster", "far friend caster near"], found.Distinct().Order());
    }

    [Fact]
    public void A_search_around_nothing_finds_nothing()
    {
        // An enemy is put at 0,0, the default value of a Cell, so a missing point that was taken
        // for that cell would be noticed. The stone has to go first to free it.
        board.Board.ReleasePiece(new Cell(0, 0));
        board.Put(0, 0, isEnemy: true);
        Assert.Empty(AbilityExecutioner.FindTargetUnitsForBuff(caster,
            SkillBoard.Attributes("radius=1 neighbor=1 trail=1"), new WorkingData()));
    }

    [Fact]
    public void A_search_with_a_bad_number_fails_as_a_whole() =>
        Assert.Throws<FormatException>(
            () => AbilityExecutioner.FindTargetUnitsForBuff(caster, SkillBoard.Attributes("radius=big"), new WorkingData()));

    public void Dispose() => board.Dispose();

    private string Aim(TargetBehavior rule, string attributes = "")
    {
        // UnitEnemyExcept is given the unit to leave out. With radius=2 it finds nobody and must
        // clear that unit, or the text would be "unit near" instead of "nothing".
        var aim = new WorkingData { Unit = rule == TargetBehavior.UnitEnemyExcept ? near : null };
        AbilityExecutioner.ProcessTargetBehavior(caster, rule, aim, SkillBoard.Attributes(attributes));

        return aim switch
        {
            { Unit: { } unit } => $"unit {NameOf(unit)}",
            { Point: { } point } => $"point {point.X},{point.Y}",
            { Square: { } square } => $"square {square.X},{square.Y}",
            { Squares.Length: > 0 } => $"squares {string.Join(' ', aim.Squares.Select(square => $"{square.X},{square.Y}"))}",
            _ => "nothing",
        };
    }

    /// <summary>
    /// Whoever is none of the other three is called far.
    /// </summary>
    private string NameOf(BaseCharacter unit) =>
        unit == caster ? nameof(caster) : unit == friend ? nameof(friend) : unit == near ? nameof(near) : nameof(far);
}
