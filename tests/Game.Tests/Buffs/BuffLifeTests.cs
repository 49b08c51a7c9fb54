/*
 * These tests follow a buff from the moment it is given or refused, through the events and seconds
 * that make it act, to its end. They raise the unit's events by hand or let the Arena step the
 * world, then look at IsRunning, at the stats or at what Give returned. Time is counted in frames
 * of 1/32 second, so a limit can be tested to the frame. The last theory gives no buff at all and
 * checks the formula of BuffAmount directly.
 */
using Quellmark.Game.Buffs;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>When a buff is given, when it acts, and when it ends.</summary>
public class BuffLifeTests
{
    /// <summary>How many events of a kind a buff lives through: it ends at the last of them.</summary>
    [Theory]
    [InlineData("instance_attack_done=1", "attack", 1)]
    [InlineData("instance_attack_done=3", "attack", 3)]
    [InlineData("instance_cast_ability=0", "cast", 1)]
    [InlineData("instance_cast_ability=2", "cast", 2)]
    [InlineData("instance_receive_attack=0", "damage", 1)]
    [InlineData("instance_receive_attack=1", "damage", 2)]
    [InlineData("duration=2", "second", 3)]
    [InlineData("instance_die=false", "death", 1)]
    [InlineData("instance_caster_die=false", "death of the caster", 1)]
    [InlineData("", "set-up", 1)]
    [InlineData("", "end of the round", 1)]
    [InlineData("", "removal", 1)]
    public void A_buff_ends_at_the_last_event_that_it_counts(string parameters, string what, int last)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var caster = arena.Unit(1);
        // The buff acts at once, so attack damage is 60 while it runs, and the 50 at the end shows
        // that the gift was taken back. The caster is a unit of its own so that its death can be
        // told from that of the owner.
        var buff = Arena.Give(unit, "IncreaseHandDamage", $"flat=10 {parameters}", caster)!;

        for (int i = 1; i <= last; i++)
        {
            // Checking before each event proves that the buff does not end too early. The counters
            // differ: three attacks done means the third ends it, but a count of 1 for received
            // attacks lasts until the second, and a count of 0 still needs one event.
            Assert.True(buff.IsRunning);
            Happen();
        }

        Assert.False(buff.IsRunning);
        Assert.Empty(unit.AffectedBuff);
        Assert.Equal(50, unit.totalAttr.atkDamage);

        void Happen()
        {
            // A duration of 2 needs the third second, because the buff still runs when exactly two
            // have passed. The two death parameters work by being present, as their value is false
            // in the rows. The last three events end a buff that names no limit of its own.
            switch (what)
            {
                case "attack": unit.OnStartAttack!(1, caster.Object); break;
                case "cast": unit.OnCastAbilitySuccess!(); break;
                case "damage": unit.OnTakeDamage(1, DamageType.Pure, null, sendingDmgMessage: true); break;
                case "second": arena.Run(1); break;
                case "death": unit.Controller.Die(); break;
                case "death of the caster": caster.Controller.Die(); break;
                case "set-up": unit.Controller.Init(arena.Seat, null); break;
                case "end of the round": arena.Seat.FinishFight(BattleResult.DRAW); break;
                case "removal": unit.Object.Destroy(); break;
            }
        }
    }

    [Theory]
    [InlineData("instant_when_cast interval=1", "", 4)]
    [InlineData("interval=1", "", 3)]
    [InlineData("instant_when_cast_ability=true", "cast", 2)]
    [InlineData("instant_when_cast_ability=false", "cast", 0)]
    [InlineData("instant_when_attack_success=true", "hit", 2)]
    [InlineData("duration=9", "cast", 0)]
    public void A_buff_acts_when_its_record_says(string parameters, string what, int times)
    {
        using var arena = new Arena();
        var unit = arena.Unit(change: numbers => numbers.currentHP = 100);
        // Given directly and not through Arena.Give, which would add instant_when_cast to every
        // record and so one more act.
        BaseBuffExecutioner.Buff(unit, unit, Arena.Record("RegenHP", $"flat=10 {parameters}"));

        // Two events lead to two acts where the value is true and to none where it is false. An
        // event may have no listener, hence the conditional calls.
        for (int i = 0; i < 2; i++)
        {
            if (what == "cast")
                unit.OnCastAbilitySuccess?.Invoke();
            else if (what == "hit")
                unit.OnAttackSuccess?.Invoke(unit, new OnAttackData(false, true, false, 1));
        }

        // Only the rows without an event let time pass. An interval of 1 acts three times in three
        // seconds, the last exactly at the end, and a fourth time if the buff also acts when
        // given: 100 + 4 * 10 is 140.
        if (what == "")
            arena.Run(3);

        Assert.Equal(100 + 10 * times, unit.totalAttr.currentHP);
    }

    [Fact]
    public void Time_in_which_nobody_fights_counts_but_ends_nothing()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        arena.Seat.gamePhase = GamePhase.READY;
        var buff = Arena.Give(unit, "BuffDummy", "duration=2")!;

        // Three seconds exceed the duration of 2, yet the buff stays because the phase is not
        // BATTLE.
        arena.Run(3);
        Assert.True(buff.IsRunning);

        arena.Seat.gamePhase = GamePhase.BATTLE;
        // A single frame of battle is enough, since the waiting time was counted; a duration that
        // started afresh would need two more seconds.
        arena.Run(Arena.Frame);
        Assert.False(buff.IsRunning);
    }

    [Fact]
    public void Twice_the_speed_is_half_the_duration()
    {
        using var arena = new Arena();
        var buff = Arena.Give(arena.Unit(), "BuffDummy", "duration=3")!;
        arena.World.Clock.TimeScale = 2;

        // 1.5 seconds at double speed are exactly 3, and a duration must be exceeded, not just
        // reached. The frame length is exact in binary, so no rounding blurs this border.
        arena.Run(1.5f);
        Assert.True(buff.IsRunning);

        arena.Run(Arena.Frame);
        Assert.False(buff.IsRunning);
    }

    [Fact]
    public void One_caster_stacks_a_type_so_often_and_another_caster_for_himself()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var friend = arena.Unit(1);

        // The limit is kept per type and caster. Other numbers in the record do not make another
        // type, so the friend's third dummy is refused, while the unit's own dummy and the
        // friend's evasion buff each start a new count.
        Assert.NotNull(Arena.Give(unit, "BuffDummy", "max_stack=2", friend));
        Assert.NotNull(Arena.Give(unit, "BuffDummy", "max_stack=2 flat=1", friend));
        Assert.Null(Arena.Give(unit, "BuffDummy", "max_stack=2 flat=2", friend));
        Assert.NotNull(Arena.Give(unit, "BuffDummy", "max_stack=2", unit));
        Assert.NotNull(Arena.Give(unit, "IncreaseEvasion", "max_stack=2", friend));
    }

    [Theory]
    [InlineData(true, "", false, false)]
    [InlineData(true, "is_ignore_enemy_magic_immunity=true", false, true)]
    [InlineData(false, "is_ignore_enemy_magic_immunity=true", true, false)]
    [InlineData(false, "", false, true)]
    public void Immunity_keeps_out_what_enemies_give(bool isImmuneToMagic, string parameters, bool isImmune, bool isGiven)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        (unit.IsImmuneToEnemyMagic, unit.IsImmune) = (isImmuneToMagic, isImmune);

        // Immunity to enemy magic gives way to a record that ignores it; IsImmune does not.
        Assert.Equal(isGiven, Arena.Give(unit, "BuffDummy", parameters, arena.Unit(1, isEnemy: true)) is not null);
        // A friend gets through in every row, whichever immunity is set.
        Assert.NotNull(Arena.Give(unit, "BuffDummy", parameters, arena.Unit(2)));
    }

    /// <summary>A record with a fault must not leave half a buff behind, nor disturb the frames of others.</summary>
    [Theory]
    [InlineData("IncreaseHandDamage", "flat=10 interval=soon", "Cannot parse float value, attribute name = interval")]
    [InlineData("IncreaseHandDamage", "flat=10 max_stack=1.5", "Cannot parse int value, attribute name = max_stack")]
    [InlineData("TakeDamagePure", "lossy_percent=much", "Cannot parse float value, attribute name = lossy_percent")]
    [InlineData("CriticalStrike", "crit_chance=5", "Missing value, attribute name = crit_damage")]
    [InlineData("Stunned", "", "Missing value, attribute name = duration")]
    [InlineData("IncreaseAttribute", "character_attribute_name=MaxAttackSpeed flat=1", "A unit has no number of the name MaxAttackSpeed")]
    [InlineData("Metamorphosis", "", "Cannot find buff exe for type Metamorphosis")]
    [InlineData("IncreaseHandDamige", "", "Cannot parse to enum IncreaseHandDamige")]
    [InlineData("IncreaseMovementSpeed", "flat=1", null)]
    public void A_record_that_cannot_be_run_costs_nothing_but_itself(string type, string parameters, string? error)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        string[] before = Arena.Print(unit.totalAttr);
        // Counted before the buff is given, so that a frame action left behind by a record that
        // failed halfway shows up as a difference.
        int actions = arena.World.FrameActions.Count;

        Arena.Give(unit, type, parameters);
        // A second of battle gives a leftover the chance to act or to throw.
        arena.Run(1);

        Assert.Equal(before, Arena.Print(unit.totalAttr));
        Assert.Equal(actions, arena.World.FrameActions.Count);

        // TakeErrors also empties the list, without which Dispose would fail the test. The row
        // without an error text changes nothing silently, and Dispose checks that nothing was
        // logged.
        if (error is not null)
            Assert.Contains(error, Assert.Single(arena.TakeErrors()));
    }

    /// <summary>
    /// The values follow from the two units set up in the test. The percentages add up: 10 % of
    /// 600, 50 % of 300 and 20 % of 100 mana make 230. Two bounces at a loss of 20 % leave 100 *
    /// 0.8 * 0.8 = 64, a negative bounce count leaves nothing, and missing working data means no
    /// loss and no charge. A flat value that is no number counts as 0.
    /// </summary>
    public static TheoryData<string, WorkingData?, float> Amounts => new()
    {
        { "flat=10 damage_inflict_flat=5", null, 15 },
        { "flat=10 is_casting_charge=true", new WorkingData { CastingChargedDuration = 1.5f }, 15 },
        { "flat=10 is_casting_charge=true", null, 10 },
        { "damage_inflict_percent_max_hp=10 damage_inflict_percent_current_hp=50 damage_inflict_percent_max_mana=20", null, 60 + 150 + 20 },
        { "damage_inflict_per_distance=10", null, 50 },
        { "hand_damage_output_percent=50", null, 20 },
        { "flat=100 lossy_percent=20", new WorkingData { BounceTimes = 2 }, 64 },
        { "flat=100 lossy_percent=20", new WorkingData { BounceTimes = -1 }, 0 },
        { "flat=100 lossy_percent=20", null, 100 },
        { "flat=1 percent_of_attacker_attack_damage=50", new WorkingData { OnAttackData = new OnAttackData(false, true, false, 80) }, 41 },
        { "flat=80 damage_inflict_flat_max=50", null, 50 },
        { "flat=80 is_random_value=true", null, 80 },
        { "flat=text", null, 0 },
    };

    [Theory]
    [MemberData(nameof(Amounts))]
    public void An_amount_follows_the_formula(string parameters, WorkingData? workingData, float expected)
    {
        using var arena = new Arena();
        var target = arena.Unit(3, 4, change: numbers => numbers.currentHP = 300);
        var caster = arena.Unit(0, 0);
        // The attack of 40 differs from the unit's 50 attack damage, so the expected 20 shows that
        // the output percentage uses the last attack. The attack of 80 in the working data serves
        // the other percentage: 1 + 40 is 41.
        caster.dataOnAttack = new OnAttackData(false, true, false, 40);

        float amount = new BuffAmount(Arena.Record("", parameters).Attributes).Calculate(caster, target, workingData, arena.World.Random);

        Assert.Equal(expected, amount, 0.001f);
    }
}
