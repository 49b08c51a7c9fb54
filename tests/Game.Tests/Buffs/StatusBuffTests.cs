/*
 * Checks buffs that put a unit into a state for a while: stuns, taunts, hexes, throws, shells, the
 * stone gaze and a healing that waits for low hit points. Arena.Give attaches a buff by its type
 * name with "key=value" settings and, where it matters, the unit it comes from. The tests then
 * move the clock with Run, deal damage or end the buff by hand, and read flags, position and
 * numbers. The expected values rest on the arena's plain unit, which has 600 hit points and an
 * attack speed of 1.
 */
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Replay;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>Stuns and their like.</summary>
public class StatusBuffTests
{
    /// <summary>
    /// Pairs a buff type with the flag it raises. Doom and Silenced share one flag. The flags are
    /// looked up by name at run time, and nameof lets the compiler catch a renamed one.
    /// </summary>
    public static TheoryData<string, string> Statuses => new()
    {
        { "Stunned", nameof(BaseCharacter.IsStunned) },
        { "Silenced", nameof(BaseCharacter.IsSilenced) },
        { "Doom", nameof(BaseCharacter.IsSilenced) },
        { "Disarmed", nameof(BaseCharacter.IsDisarmed) },
        { "Rooted", nameof(BaseCharacter.IsRooted) },
        { "Ghost", nameof(BaseCharacter.IsGhost) },
        { "Hexed", nameof(BaseCharacter.IsHexed) },
        { "Taunted", nameof(BaseCharacter.IsTaunted) },
        { "ImmuneToEnemyMagic", nameof(BaseCharacter.IsImmuneToEnemyMagic) },
    };

    [Theory]
    [MemberData(nameof(Statuses))]
    public void A_status_lasts_until_its_last_buff_ends(string type, string flag)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var friend = arena.Unit(1);

        // Both buffs start together, so at 1.5 s the first is over and the second still has half a
        // second. id_of_transform matters to Hexed alone but is given to all types, so that one
        // row of data is enough.
        Arena.Give(unit, type, "duration=1 id_of_transform=9", friend);
        Arena.Give(unit, type, "duration=2 id_of_transform=9", friend);
        Assert.True(IsSet());

        arena.Run(1.5f);
        // A flag simply cleared by the first buff to end would fail here for the other types.
        // Disarmed is the exception: its first end clears the flag while the second buff still
        // runs.
        Assert.Equal(type != "Disarmed", IsSet()); // whoever gets a weapon back has a weapon

        arena.Run(1);
        Assert.False(IsSet());

        // GetField without binding flags finds public fields only, so a flag turned into a
        // property would give null here.
        bool IsSet() => (bool)typeof(BaseCharacter).GetField(flag)!.GetValue(unit)!;
    }

    [Fact]
    public void The_end_of_the_taunter_frees_the_taunted()
    {
        using var arena = new Arena();
        var (unit, enemy) = (arena.Unit(), arena.Unit(0, 1, isEnemy: true));

        // Nine seconds never pass in this test, so only the enemy's death can end the taunt.
        Arena.Give(unit, "Taunted", "duration=9", enemy);
        Assert.Same(enemy.Object, unit.Controller.target);

        enemy.Controller.Die();
        Assert.False(unit.IsTaunted);
        Assert.Null(unit.Controller.target);
    }

    [Fact]
    public void A_hexed_unit_wears_another_body_and_gets_its_own_back()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        string own = unit.go_CharacterModel!.Name;

        var hex = Arena.Give(unit, "Hexed", "duration=9 id_of_transform=9");
        Assert.Equal("Counter_1star", unit.go_CharacterModel!.Name);

        // Ended by hand and not by the clock, which shows that the body is given back by the end
        // of the buff itself.
        hex!.EndBuff();
        Assert.Equal(own, unit.go_CharacterModel!.Name);
    }

    [Fact]
    public void Who_falls_in_another_body_falls_once_in_the_replay()
    {
        using var arena = new Arena();
        var recorder = arena.Seat.replayRecorder = new ReplayRecorder(arena.Seat);
        recorder.StartRecord(1, "Ada");
        var unit = arena.Unit();
        Arena.Give(unit, "Hexed", "duration=5 id_of_transform=9");
        unit.Controller.hp = 0;
        // He dies with the hex still on him. The change of bodies must not leave a second death in
        // the record, or a replay would let him fall twice.
        unit.Controller.Die();

        Assert.Single(recorder.Actions, action => action.Define == ReplayDataDefine.DieData);
    }

    [Fact]
    public void A_knocked_up_unit_flies_and_lands_where_it_was()
    {
        using var arena = new Arena();
        var unit = arena.Unit(3, 3);
        var place = unit.Transform.Position;
        Arena.Give(unit, "Knockup", "duration=1 jump_height=2");

        arena.Run(0.5f);
        // Half of the duration is the top of the flight, where the full jump_height is reached.
        Assert.Equal(place.Y + 2, unit.Transform.Position.Y, 0.01f);

        // The extra frame lets the buff end. After that the place must match exactly, with no
        // tolerance, or small errors would add up over many throws.
        arena.Run(0.5f + Arena.Frame);
        Assert.Equal(place, unit.Transform.Position);
    }

    [Fact]
    public void Who_is_thrown_again_in_mid_air_still_comes_down()
    {
        using var arena = new Arena();
        var unit = arena.Unit(3, 3);
        var place = unit.Transform.Position;

        Arena.Give(unit, "Knockup", "duration=1 jump_height=2");
        arena.Run(0.5f);
        // The second throw starts two units above the ground. It must remember the ground as the
        // landing place, not the height at which it caught the unit.
        Arena.Give(unit, "Knockup", "duration=1 jump_height=2");
        arena.Run(1.5f);

        Assert.Equal(place, unit.Transform.Position);
    }

    [Fact]
    public void A_shell_swallows_the_hit_that_breaks_it_and_then_bursts()
    {
        using var arena = new Arena();
        var unit = arena.Unit(3, 3, change: numbers => numbers.currentHP = 300);
        var neighbour = arena.Unit(4, 3, isEnemy: true, change: numbers => numbers.magicResist = 0);
        var far = arena.Unit(3, 7, isEnemy: true);
        // The limit fits 100 plus 10 % of 600 hit points, so 160 in all.
        Arena.Give(unit, "Shell", "instance_damage_receive=100 percent_of_max_hp=10 buffs_after_shell=scald_1 shell_explode_radius=1");

        // The first hit leaves 60 of the limit. The second goes 40 beyond it but is swallowed
        // whole, and only the third gets through.
        Assert.Equal([0, 0, 50], [Hit(100), Hit(100), Hit(50)]);

        Assert.False(unit.IsShell);
        int scald = 600 - neighbour.totalAttr.currentHP;
        Assert.True(scald > 0);
        // The carrier starts at 300, gains as much as the burst takes from the neighbour, and
        // loses the 50 of the last hit. The neighbour's magic resistance is 0 so that nothing is
        // held back from that sum.
        Assert.Equal(300 + scald - 50, unit.totalAttr.currentHP);
        Assert.Equal(600, far.totalAttr.currentHP);

        int Hit(int damage) => unit.OnTakeDamage(damage, DamageType.Pure, neighbour.Object, sendingDmgMessage: true);
    }

    [Fact]
    public void A_shell_without_a_limit_never_breaks_and_two_shells_hold_together()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var shell = Arena.Give(unit, "Shell");
        Arena.Give(unit, "Shell", "instance_damage_receive=10");

        // 9999 is far beyond the second shell's 10, so it is the first shell, which has no limit,
        // that keeps the flag up. Once that one ends, nothing holds the flag any more.
        Assert.Equal(0, unit.OnTakeDamage(9999, DamageType.Pure, null, sendingDmgMessage: true));
        Assert.True(unit.IsShell);

        shell!.EndBuff();
        Assert.False(unit.IsShell);
    }

    /// <summary>0.5 s a tick, 1.5 s of grace: the third tick turns to stone whoever still looks back.</summary>
    [Fact]
    public void Who_returns_the_gaze_gets_slower_and_turns_to_stone()
    {
        using var arena = new Arena();
        var (unit, enemy) = (arena.Unit(3, 3), arena.Unit(3, 5, isEnemy: true));
        var gaze = Gaze(unit, enemy);

        arena.Run(0.75f);
        // Ticks fall at 0 and 0.5 s, and each takes 0.125: 1 - 0.25 = 0.75. The third, at 1 s,
        // brings the stone.
        Assert.Equal(0.75f, unit.totalAttr.atkSpeed);
        Assert.False(unit.IsIntoStone);

        arena.Run(0.5f);
        Assert.True(unit.IsIntoStone);
        unit.OnTakeDamage(100, DamageType.Physical, enemy.Object, sendingDmgMessage: true);
        // The 25 is the gaze's percent setting: stone takes a quarter more from this physical hit.
        Assert.Equal(600 - 100 - 25, unit.totalAttr.currentHP);

        // A haste that ends meanwhile must not come back with the old speed.
        Arena.Give(unit, "IncreaseAttackSpeed", "flat=0.5 duration=1");
        arena.Run(3);
        Assert.False(unit.IsIntoStone);
        Assert.True(gaze!.IsRunning);
        // The slow was given back and the haste has run out, so neither may leave a trace. The
        // gaze itself still runs at 4.25 of its 5 seconds.
        Assert.Equal(1, unit.totalAttr.atkSpeed);

        gaze.EndBuff();
        // Nothing is left to give back, so the end must not add the speed a second time.
        Assert.Equal(1, unit.totalAttr.atkSpeed);
    }

    [Fact]
    public void Who_looks_away_in_time_is_free_and_stone_is_not_stared_at()
    {
        using var arena = new Arena();
        var (unit, enemy) = (arena.Unit(3, 3), arena.Unit(3, 5, isEnemy: true));
        Gaze(unit, enemy);

        arena.Run(0.25f);
        // The tick at 0 s has already slowed the unit. The one at 0.5 s finds it turned away and
        // returns the speed.
        unit.Transform.Rotation = BoardGeometryHexagon.DIR_DOWN;
        arena.Run(0.5f);
        Assert.Equal(1, unit.totalAttr.atkSpeed);

        var stone = arena.Unit(2, 3);
        stone.IsIntoStone = true;
        // A unit that is stone already loses no speed to the gaze, so the end of the gaze must not
        // hand any out.
        Gaze(stone, enemy)!.EndBuff();
        Assert.Equal(1, stone.totalAttr.atkSpeed);
    }

    [Fact]
    public void Falling_low_starts_the_healing_once()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        Arena.Give(unit, "TriggerHpRegen", "hp_trigger=0.5 trigger_duration=1.5 flat=10");

        unit.OnTakeDamage(299, DamageType.Pure, null, sendingDmgMessage: true);
        // 301 is still above half of 600, so nothing starts.
        Assert.Equal(301, unit.totalAttr.currentHP);

        unit.OnTakeDamage(100, DamageType.Pure, null, sendingDmgMessage: true);
        // 600 - 299 - 100 = 201, and the first 10 come at once.
        Assert.Equal(211, unit.totalAttr.currentHP);

        unit.OnTakeDamage(11, DamageType.Pure, null, sendingDmgMessage: true);
        arena.Run(5);
        // 211 - 11 = 200, then two more tens. The healing gives three in all, and the further hit
        // below half does not start it anew.
        Assert.Equal(220, unit.totalAttr.currentHP);
    }

    [Fact]
    public void The_shell_of_an_enemy_bursts_on_its_carrier_as_on_his_neighbour()
    {
        using var arena = new Arena();
        var (carrier, neighbour, enemy) = (arena.Unit(3, 3), arena.Unit(4, 3), arena.Unit(3, 7, isEnemy: true));
        Arena.Give(carrier, "Shell", "instance_damage_receive=1 buffs_after_shell=firm_handshake shell_explode_radius=1", enemy);

        float before = carrier.totalAttr.physicResist;
        // A hit of 10 breaks a shell with a limit of 1.
        carrier.OnTakeDamage(10, DamageType.Pure, enemy.Object, sendingDmgMessage: true);

        Assert.True(carrier.totalAttr.physicResist > before);
        // Both units begin with the same resistance, so equal values mean that the burst gave them
        // the same, although an enemy cast the shell.
        Assert.Equal(carrier.totalAttr.physicResist, neighbour.totalAttr.physicResist);
    }

    /// <summary>
    /// The enemy is passed as the source, since the unit has to look at him to be slowed. The
    /// duration of 5 outlasts the tests, so the gaze ends only by hand.
    /// </summary>
    private static BaseBuffExecutioner? Gaze(BaseCharacter unit, BaseCharacter enemy) =>
        Arena.Give(unit, "GotStoneGaze",
            "duration=5 update_tick_interval=0.5 slow_per_tick=0.125 penalty_duration=1.5 gaze_angle=120 percent=25", enemy);
}
