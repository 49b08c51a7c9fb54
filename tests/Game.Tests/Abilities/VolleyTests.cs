/*
 * Casts projectile skills on a small board and checks how much health the enemies lose. The
 * constructor sets a caster and two enemies in one column; Throw teaches the caster a skill and
 * starts it, the board's Run lets game time pass, and Lost turns the remaining health into damage.
 * Damage arrives while Run is going on, so a test casts first, then runs, then compares. xUnit
 * builds a new instance for each test, so no wounds carry over, and Dispose fails a test that left
 * errors on the board.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class VolleyTests : IDisposable
{
    private readonly SkillBoard board = new();
    private readonly BaseCharacter caster, near, far;

    public VolleyTests()
    {
        // All three stand in column 3, near two rows and far six rows from the caster, which
        // leaves four rows between the enemies.
        caster = board.Put(3, 0);
        near = board.Put(3, 2, isEnemy: true);
        far = board.Put(3, 6, isEnemy: true);
    }

    // The chain goes to and fro between two enemies, and every jump costs half of the damage.
    [Theory]
    [InlineData("", 100, 0)]
    [InlineData("remain_bounce=1", 100, 0)]
    [InlineData("remain_bounce=3", 125, 50)]
    [InlineData("remain_bounce=3 radius=2", 100, 0)] // the other one is too far away for a jump
    public void A_chain_jumps_on_as_often_as_its_skill_says(string attributes, int first, int second)
    {
        // With remain_bounce=3 there are three hits: 100 on near, 50 on far and 25 on near again,
        // hence 125 and 50. The first hit counts as one of them, so remain_bounce=1 does not get
        // as far as far.
        Throw(TargetBehavior.UnitCloseEnemy,
            $"projectile_move_type=Chasing number_of_projectile_each_emission=1 {attributes}", "lossy_percent=50");
        board.Run(5);
        Assert.Equal((first, second), (Lost(near), Lost(far)));
    }

    [Fact]
    public void A_blocked_chain_ends_there()
    {
        // The first hit uses up the single block, deals nothing and does not jump on, so far is
        // spared as well.
        near.SpellBlockCount = 1;
        Throw(TargetBehavior.UnitCloseEnemy, "projectile_move_type=Chasing remain_bounce=3");
        board.Run(5);
        Assert.Equal((0, 0, 0), (Lost(near), Lost(far), near.SpellBlockCount));
    }

    [Fact]
    public void A_volley_takes_those_who_were_found_last_first()
    {
        // Two projectiles for three enemies within the radius leave one out, and that is near,
        // although it is the closest.
        var farthest = board.Put(5, 7, isEnemy: true);
        Throw(TargetBehavior.NoGoal, "projectile_move_type=Chasing radius=9 number_of_projectile_each_emission=2");
        board.Run(3);
        Assert.Equal((0, 100, 100), (Lost(near), Lost(far), Lost(farthest)));
    }

    [Fact]
    public void Delayed_emissions_come_one_by_one_and_end_with_the_fight()
    {
        Throw(TargetBehavior.UnitCloseEnemy, "projectile_move_type=Chasing number_of_projectile_emit_times=9 delay_between_projectile=0.5");
        // Emissions are half a second apart, so three have landed after 1.3 seconds, at 100 damage
        // each. The end of the round has to stop the later ones and also the one already flying.
        board.Run(1.3f);
        Assert.Equal(300, Lost(near));

        board.Run(0.3f); // the fourth is in the air
        board.World.Bus.Post(null, MessageType.OnFinishedRound, BattleResult.WIN, board.Game.MessageFilter);
        board.Run(5);
        Assert.Equal(300, Lost(near));
    }

    [Theory]
    [InlineData("", 100)]
    [InlineData("instance_caster_die=false", 0)] // that it is there is enough
    public void A_projectile_may_need_its_caster_alive(string attributes, int damage)
    {
        Throw(TargetBehavior.UnitEnemyFarthest, $"projectile_move_type=Chasing {attributes}");
        board.Run(0.2f);
        caster.IsDied = true;
        board.Run(3);
        Assert.Equal(damage, Lost(far));
    }

    // It follows the hips of the body that the unit has just put off.
    [Fact]
    public void A_shot_finds_a_unit_that_changes_its_body_meanwhile()
    {
        // Row 7 is farther away than far in row 6, so this unit becomes the target. Its health is
        // read beforehand because Lost reckons with the 1000 of units that come from Put.
        var unit = board.Game.SpawnACharacter(1, 1, GameTag.Enemy, new(3, 7))!.Character;
        int before = unit.totalAttr.currentHP;
        Throw(TargetBehavior.UnitEnemyFarthest, "projectile_move_type=Chasing");
        board.Run(0.2f);
        unit.ChangeModel(new SummonData(9));
        board.Run(0.4f);
        var shot = board.World.Scene.Roots.Single(thing => thing.Name == "bone_dart");
        Assert.InRange(shot.Transform.Position.X, 5, 6); // straight over the board, and not to its corner
        board.Run(2);
        Assert.Equal(before - 100, unit.totalAttr.currentHP);
    }

    [Fact]
    public void What_lands_on_a_point_reaches_those_around_it()
    {
        var beside = board.Put(4, 6, isEnemy: true);
        // The third argument goes to the buff, so radius=1 widens the damage and not the flight:
        // it covers beside, one column from far, but not near.
        Throw(TargetBehavior.PointEnemyFarthest, "projectile_move_type=MoveToPoint", "radius=1");
        board.Run(3);
        Assert.Equal((0, 100, 100), (Lost(near), Lost(far), Lost(beside)));
    }

    [Fact]
    public void A_link_reaches_whoever_has_not_got_away()
    {
        Throw(TargetBehavior.UnitCloseEnemy, "projectile_move_type=Linked id_of_projectile=tape_link");
        board.Run(1.9f);
        Assert.Equal(0, Lost(near));
        board.Run(0.3f);
        Assert.Equal(100, Lost(near));
    }

    public void Dispose()
    {
        Assert.Empty(board.Errors);
        board.Dispose();
    }

    [Fact]
    public void A_volley_of_minus_one_goes_to_everybody()
    {
        Throw(TargetBehavior.NoGoal, "projectile_move_type=Chasing radius=9 number_of_projectile_each_emission=-1");
        board.Run(3);
        Assert.Equal((100, 100), (Lost(near), Lost(far)));
    }

    private static int Lost(BaseCharacter unit) => 1000 - unit.totalAttr.currentHP;

    private void Throw(TargetBehavior rule, string attributes, string damage = "")
    {
        caster.totalAttr.atkRange = 3;
        // The default projectile is added only when the attributes name none, so that the id
        // stands in the text once.
        string projectile = attributes.Contains("id_of_projectile") ? "" : "id_of_projectile=bone_dart ";
        var skill = board.Teach(caster, new AbilityData
        {
            AbilityTypeName = [nameof(AbilityType.ProjectileLauncher)],
            TargetBehaviorName = rule.ToString(),
            PerformDuration = 0.1f,
            CustomAttributes = SkillBoard.Attributes($"{projectile}buffs_inherited=true {attributes}"),
            Buffs = [new BuffData
            {
                // Flat damage of 100 lets the tests count hits in hundreds. What is passed as
                // damage alters this buff, what is passed as attributes alters the ability around
                // it.
                BuffTypeName = nameof(BuffType.TakeDamagePure),
                Attributes = SkillBoard.Attributes($"instant_when_cast=true duration=0 damage_inflict_flat=100 {damage}"),
            }],
        });
        skill.StartCastingAbility();
    }
}
