/*
 * Checks what each kind of ability module does to units and board: giving buffs, summoning,
 * moving, transforming and modifying attacks. Most tests build a skill from attribute text through
 * Cast, which also runs one short frame, so that the first effect can be read straight afterwards.
 * Longer effects are followed with further calls of Run. The caster at (3, 1) and the enemy at (3,
 * 2) are neighbours, and several expected cells and distances rest on that.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Abilities;

public sealed class ModuleTests : IDisposable
{
    /// <summary>
    /// These are keys of summon records. The stag's expected numbers are read from its record in
    /// configSummonAttribute, so they follow the data.
    /// </summary>
    private const int Sapling = 71;
    private const int Stag = 72;

    private readonly SkillBoard board = new();
    private readonly BaseCharacter caster, enemy;

    public ModuleTests()
    {
        caster = board.Put(3, 1);
        enemy = board.Put(3, 2, isEnemy: true);
    }

    [Fact]
    public void A_buff_may_aim_by_itself()
    {
        var friend = board.Put(0, 0, numbers: block => block.currentHP = 10);
        // The skill itself aims at the caster, whose life stays 1000 because each buff's
        // destination_target_type takes precedence: the enemy loses 100 and the friend goes from
        // 10 to 15.
        Cast(AbilityType.BuffGiver, TargetBehavior.Passive, "",
            Damage("destination_target_type=UnitEnemyRandom"), Buff(BuffType.RegenHP, "flat=5 destination_target_type=UnitFriendLowestHP"));

        Assert.Equal((900, 15, 1000), (enemy.totalAttr.currentHP, friend.totalAttr.currentHP, caster.totalAttr.currentHP));
    }

    [Fact]
    public void A_spell_block_stops_a_whole_performance_once()
    {
        int blocked = 0;
        enemy.SpellBlockCount = caster.SpellBlockCount = 1;
        enemy.OnBlockASpell += () => blocked++;
        var other = board.Put(2, 2, isEnemy: true);

        // Both damage buffs belong to one performance, so a single block keeps both from the enemy
        // while the other unit loses 200. The caster's buff on itself uses up no block.
        Cast(AbilityType.BuffGiver, TargetBehavior.NoGoal, "",
            Damage("radius=1"), Damage("radius=1"), Buff(BuffType.RegenHP, "flat=1 destination_target_type=Passive"));
        Assert.Equal((1000, 800, 0, 1, 1),
            (enemy.totalAttr.currentHP, other.totalAttr.currentHP, enemy.SpellBlockCount, blocked, caster.SpellBlockCount));

        // The block is spent, so this cast gets through.
        Cast(AbilityType.BuffGiver, TargetBehavior.NoGoal, "", Damage("radius=1"));
        Assert.Equal(900, enemy.totalAttr.currentHP);
    }

    [Fact]
    public void Every_summon_finds_a_place_of_its_own_and_leaves_after_the_fight()
    {
        // Eight cells surround (3, 1) and the enemy stands on one of them, so nine summons do not
        // fit there and at least two must be placed farther out.
        Cast(AbilityType.Summoner, TargetBehavior.SquareEmptyRandomSurround,
            $"id_of_summoning={Sapling} number_of_summoning=9 buffs_on_summoning=watered_1");

        var summons = board.Game.piecesManager.listChessOnBoard.Where(unit => unit.Id == Sapling).ToArray();
        Assert.Equal(9, summons.Select(unit => (unit.Character.PosX, unit.Character.PosY)).Distinct().Count());
        Assert.All(summons, unit => Assert.Equal((0, 1), (unit.Character.TeamId, unit.Character.AffectedBuff.Count)));

        board.World.Bus.Post(null, MessageType.OnPreparePhase, null, board.Game.MessageFilter);
        Assert.All(summons, unit => Assert.False(unit.Exists()));
        Assert.Equal(2, board.Board.FindUnits(_ => true).Length);
    }

    [Fact]
    public void No_place_is_no_summon()
    {
        foreach (Cell cell in CellSet.All)
        {
            // A plain scene object occupies a cell just as a unit does, so this leaves no cell for
            // a summon.
            if (!board.Board.IsPieceOnGridPoint(cell))
                board.Board.SetPiece(new SceneObject("stone"), cell);
        }

        Cast(AbilityType.Summoner, TargetBehavior.SquareEmptyRandomSurround, $"id_of_summoning={Sapling} number_of_summoning=1");
        Assert.Equal(2, board.Game.piecesManager.listChessOnBoard.Count);
    }

    [Theory]
    [InlineData("jump_speed=2", 2.5f)] // five rows
    [InlineData("jump_speed=2 jump_duration=0.5", 0.5f)]
    public void A_moved_unit_counts_on_its_new_cell_at_once_and_gets_there_in_time(string attributes, float seconds)
    {
        int arrivals = 0;
        enemy.OnEndMove += _ => arrivals++;

        // The stones leave (3, 7) as the one open cell of row 7, which makes the goal certain. It
        // is five rows from (3, 2), or 2.5 s at speed 2; a given jump_duration replaces that time.
        for (int x = 0; x < 7; x++)
            board.Board.SetPiece(new SceneObject("stone"), new Cell(x, 7));

        board.Board.ReleasePiece(new Cell(3, 7));
        Cast(AbilityType.Mover, TargetBehavior.UnitEnemyRandom,
            $"destination_target_type=PointSquareEmptyFarthest jump_height=2 {attributes}");

        // The new cell is taken and the old one freed while the unit is still in the air;
        // OnEndMove comes with the landing.
        Assert.Equal((3, 7), (enemy.PosX, enemy.PosY));
        Assert.Equal(new Cell(3, 7), board.Board.GridForChessObj(enemy.Object));
        Assert.False(board.Board.IsPieceOnGridPoint(new Cell(3, 2)));

        board.Run(seconds - 0.2f);
        Assert.Equal(0, arrivals);
        board.Run(0.3f);
        Assert.Equal(1, arrivals);
    }

    [Fact]
    public void Nobody_is_moved_onto_somebody_or_nowhere()
    {
        // The four casts lack a goal in different ways: an occupied cell, a unit instead of a
        // cell, no enemy left to aim at, and nobody to move.
        Cast(AbilityType.Mover, TargetBehavior.Passive, "destination_target_type=PointEnemyFarthest");
        Cast(AbilityType.Mover, TargetBehavior.Passive, "destination_target_type=UnitEnemyHighestLevel");
        enemy.Object.Destroy();
        Cast(AbilityType.Mover, TargetBehavior.Passive, "destination_target_type=PointEnemyRandom");
        Cast(AbilityType.Mover, TargetBehavior.UnitEnemyRandom, "destination_target_type=SquareEmptyOnBorder");

        Assert.Equal((3, 1), (caster.PosX, caster.PosY));
    }

    [Fact]
    public void A_transformation_comes_back_with_everything_that_the_unit_had()
    {
        // This bonus is not part of the unit's record, so setting the unit up from the record
        // alone would lose it. The snapshot below includes it.
        caster.totalAttr.atkDamage += 25; // what a synergy has given for the whole fight
        var home = caster.Data;
        var before = Numbers();

        // The interval repeats the skill while the caster is already a stag, and the way back must
        // still lead to the first shape.
        var skill = Cast(AbilityType.Transformator, TargetBehavior.Passive,
            $"id_of_transform={Stag} transformer_use_new_data=true interval=0.5", [], performance: 2);
        // This buff lasts 1 s of the 2 s performance, so it runs out in the other shape and must
        // leave no trace in the numbers from before.
        BaseBuffExecutioner.Buff(caster, caster, Buff(BuffType.IncreaseHandDamage, "duration=1 flat=7"));
        var stag = QMConfigManager.Tables.configSummonAttribute.GetConfigById(Stag)!;

        Assert.Equal((Stag, home!.Id), (caster.Id, caster.TryGetOriginId));
        Assert.Equal((stag.maxHP, stag.maxHP, stag.atkDamage + 7),
            (caster.totalAttr.maxHP, caster.totalAttr.currentHP, caster.totalAttr.atkDamage));

        // The share of life is carried back, not the amount: half of the stag's life becomes 500
        // of 1000.
        caster.totalAttr.SetHP(stag.maxHP / 2);
        board.Run(3);

        Assert.Equal((CastingState.Idle, home), (skill.State, caster.Data));
        Assert.Equal(500, caster.totalAttr.currentHP);
        Assert.Equal(before, Numbers());

        (float, float, int, int) Numbers() =>
            (caster.totalAttr.atkDamage, caster.totalAttr.atkRange, caster.totalAttr.maxHP, caster.totalAttr.mana);
    }

    [Fact]
    public void A_unit_that_is_set_up_while_transformed_is_itself_again()
    {
        int home = caster.Id;
        // Nine seconds keep the performance unfinished when Init is called, so the setup itself
        // has to undo the change of shape.
        Cast(AbilityType.Transformator, TargetBehavior.Passive,
            $"id_of_transform={Stag} transformer_use_new_data=true", [], performance: 9);
        caster.IsDied = true;
        caster.OnDead?.Invoke(caster);
        caster.Controller.Init(board.Game, null);

        Assert.Equal((home, 1000), (caster.Id, caster.totalAttr.currentHP));
    }

    [Fact]
    public void An_attack_modifier_works_only_while_its_skill_is_performed()
    {
        // With a flat damage of 0 only the percentage counts: the loss of 30 is half of 60.
        Cast(AbilityType.AttackModifier, TargetBehavior.Passive,
            "modifier_type=BuffGiver interval=0.3", [Damage("percent_of_attacker_attack_damage=50", flat: 0)], performance: 1);
        caster.OnAttackSuccess?.Invoke(enemy, new OnAttackData(false, true, false, 60));
        Assert.Equal(970, enemy.totalAttr.currentHP); // once, however often the skill has been repeated

        // The performance of 1 s is over by then, so a further attack must add nothing.
        board.Run(2);
        caster.OnAttackSuccess?.Invoke(enemy, new OnAttackData(false, true, false, 60));
        Assert.Equal(970, enemy.totalAttr.currentHP);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(30, 300)]
    [InlineData(100, 1000)]
    public void An_attack_modifier_may_need_luck(int chance, int expected)
    {
        Cast(AbilityType.AttackModifier, TargetBehavior.Passive,
            $"modifier_type=BuffGiver attack_modifier_chance={chance}", [Damage(flat: 1)], performance: 1);
        // Setting the life after the cast makes the loop alone count, and 5000 outlasts 1000 hits
        // of 1. At 30 percent the standard deviation is about 14.5, so a margin of 50 is more than
        // three times that.
        enemy.totalAttr.currentHP = enemy.totalAttr.maxHP = 5000;

        for (int i = 0; i < 1000; i++)
            caster.OnAttackSuccess?.Invoke(enemy, new OnAttackData(false, true, false, 60));

        Assert.InRange(5000 - enemy.totalAttr.currentHP, expected - 50, expected + 50);
    }

    public void Dispose()
    {
        Assert.Empty(board.Errors);
        board.Dispose();
    }

    private static BuffData Buff(BuffType type, string attributes) =>
        new() { BuffTypeName = type.ToString(), Attributes = SkillBoard.Attributes($"instant_when_cast=true {attributes}") };

    private static BuffData Damage(string attributes = "", int flat = 100) =>
        Buff(BuffType.TakeDamagePure, $"duration=0 damage_inflict_flat={flat} {attributes}");

    /// <summary>
    /// Without an interval, 0.1 s of performance lets the skill act once.
    /// </summary>
    private AbilityExecutioner Cast(AbilityType module, TargetBehavior rule, string attributes, params BuffData[] buffs) =>
        Cast(module, rule, attributes, buffs, performance: 0.1f);

    /// <summary>Casts a skill at once and lets it act for the first time.</summary>
    private AbilityExecutioner Cast(AbilityType module, TargetBehavior rule, string attributes, BuffData[] buffs, float performance)
    {
        var skill = board.Teach(caster, new AbilityData
        {
            AbilityTypeName = [module.ToString()],
            TargetBehaviorName = rule.ToString(),
            PerformDuration = performance,
            CustomAttributes = SkillBoard.Attributes(attributes),
            Buffs = buffs,
        });
        skill.StartCastingAbility();
        // One short frame lets the skill act and is over before 0.1 s, so the caller still finds
        // it performing.
        board.Run(1 / 30f);
        return skill;
    }
}
