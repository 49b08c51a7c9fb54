/*
 * Each test builds an Arena, takes a unit with round stats, gives it a buff through Arena.Give and
 * compares its stats before, during and after EndBuff. The Changes table feeds two theories, one
 * for a plain run and one in which the unit changes form while the buff runs. Both compare printed
 * stats, and Difference turns two prints into the short text of the table. The using declaration
 * disposes the arena last, which fails the test if an error was logged.
 */
using Quellmark.Game.Units;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>Buffs on stats: what they change while they run, and that nothing of it stays.</summary>
public class AttributeBuffTests
{
    /// <summary>
    /// Each row holds a type, its parameters and the expected difference from Arena.Numbers. A
    /// percentage counts from the base without the flat part: 50 + 5 + 20 % of 50 is 65, where 20 %
    /// of 55 would lead to 66. The reflected 12.7 loses its fraction, and a slow of 200 % stops at
    /// an attack speed of 0.1 instead of going below zero. Several changes in one row must stand in
    /// the order in which reflection lists the fields.
    /// </summary>
    public static TheoryData<string, string, string> Changes => new()
    {
        { "IncreaseAttackSpeed", "attack_speed_flat=0.2 percent=10", "atkSpeed 1 > 1.3" },
        { "IncreaseHandDamage", "flat=5 percent=20", "atkDamage 50 > 65" },
        { "IncreaseMagicResist", "magic_resist_percent=50 flat=3", "magicResist 20 > 33" },
        { "IncreasePhysicResist", "flat=7", "physicResist 10 > 17" },
        { "IncreaseEvasion", "evasion_flat=10 percent=100", "evasion 5 > 20" },
        { "IncreaseLifeSteal", "percent=15", "lifeStealPhysic 0 > 15" },
        { "IncreaseReflectDamage", "percent=12.7", "reflectAtkDamage 0 > 12" },
        { "IncreaseAttribute", "character_attribute_name=movSpeed flat=0.5", "movSpeed 1 > 1.5" },
        { "PierceArmor", "percent=20", "physicResist 10 > 8" },
        { "Slowed", "duration=9 attack_speed_Percent=200 movement_speed_Percent=40 thinking_time_addition=0.1",
            "atkSpeed 1 > 0.1, movSpeed 1 > 0.6, thinkingTime 0.05 > 0.15" },
        { "ClassKnight", "knight_resist_base=3 knight_resist_bonus=4 effect_on_target=fx_shield", "totalDamageResistPercent 0 > 3" },
    };

    [Theory]
    [MemberData(nameof(Changes))]
    public void A_buff_changes_stats_and_leaves_no_trace(string type, string parameters, string expected)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        string[] before = Arena.Print(unit.totalAttr);

        var buff = Arena.Give(unit, type, parameters);
        Assert.Equal(expected, Difference(before, unit));

        // The prints are compared unrounded here, so even a tiny float remainder after the buff
        // has ended would fail.
        buff!.EndBuff();
        Assert.Equal(before, Arena.Print(unit.totalAttr));
    }

    /// <summary>A transformation replaces all numbers in the middle of the buff, twice.</summary>
    [Theory]
    [MemberData(nameof(Changes))]
    public void A_buff_counts_once_in_every_form(string type, string parameters, string expected)
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var home = unit.Data!;
        // The second form has the same numbers as the first, so one expected text fits all. A buff
        // counted twice would show up as 80 attack damage instead of 65.
        var form = new CharacterData(home.info, Arena.Numbers());
        string[] before = Arena.Print(unit.totalAttr);
        var buff = Arena.Give(unit, type, parameters);

        foreach (var next in (CharacterData[])[form, home, form])
        {
            // Asking for the bare numbers must not take the buff off the unit: the result equals
            // the old print while totalAttr still shows the change.
            var own = unit.GetAttributeWithoutBuffs();
            Assert.Equal(before, Arena.Print(own));
            Assert.Equal(expected, Difference(before, unit));

            unit.ChangeCharacterData(next);
            unit.MigrateAttribute();
            Assert.Equal(expected, Difference(before, unit));
        }

        buff!.EndBuff();
        Assert.Equal(before, Arena.Print(unit.totalAttr));
    }

    [Fact]
    public void More_room_for_hit_points_is_filled_as_far_as_before()
    {
        using var arena = new Arena();
        var unit = arena.Unit(change: numbers => numbers.currentHP = 300);

        // Half full stays half full: 300 of 600 becomes 350 of 700.
        var buff = Arena.Give(unit, "IncreaseMaxHP", "flat=100");
        Assert.Equal((350, 700), (unit.totalAttr.currentHP, unit.totalAttr.maxHP));

        // A migration without a new form must not fill up again, or 350 would grow by another
        // sixth.
        unit.GetAttributeWithoutBuffs();
        unit.MigrateAttribute();
        Assert.Equal((350, 700), (unit.totalAttr.currentHP, unit.totalAttr.maxHP));

        // The end lowers the maximum only; the 50 hit points gained remain.
        buff!.EndBuff();
        Assert.Equal((350, 600), (unit.totalAttr.currentHP, unit.totalAttr.maxHP));
    }

    [Fact]
    public void A_buff_that_acts_again_and_again_takes_back_its_last_gift_but_all_pierced_armour()
    {
        using var arena = new Arena();
        var unit = arena.Unit(change: numbers => numbers.physicResist = 50);

        var growth = Arena.Give(unit, "IncreaseHandDamage", "flat=10 interval=1");
        var hole = Arena.Give(unit, "PierceArmor", "percent=20 interval=1");
        // Give makes both buffs act at once, and the interval adds a second time: 50 + 10 + 10 is
        // 70, and 50 less 20 % twice is 40, then 32.
        arena.Run(1);
        Assert.Equal((70, 32), (unit.totalAttr.atkDamage, unit.totalAttr.physicResist));

        // Only the last 10 damage goes back, so 60 remains, while the armour returns to its full
        // 50.
        growth!.EndBuff();
        hole!.EndBuff();
        Assert.Equal((60, 50), (unit.totalAttr.atkDamage, unit.totalAttr.physicResist));
    }

    [Fact]
    public void The_first_enemy_spell_spends_the_spell_block()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var block = Arena.Give(unit, "IncreaseSpellBlock");
        Assert.Equal(1, unit.SpellBlockCount);

        // The test plays the blocked spell itself: it lowers the count, then raises the event that
        // ends the buff.
        unit.SpellBlockCount--;
        unit.OnBlockASpell!();
        Assert.False(block!.IsRunning);

        // A block that was not spent takes its count back when it ends. The zero also shows that
        // the spent one did not subtract a second time.
        Arena.Give(unit, "IncreaseSpellBlock")!.EndBuff();
        Assert.Equal(0, unit.SpellBlockCount);
    }

    [Fact]
    public void Souls_count_up_to_their_limit_and_go_with_the_buff()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        BaseCharacter[] enemies = [.. Enumerable.Range(0, 4).Select(x => arena.Unit(x, 7, isEnemy: true))];
        var buff = Arena.Give(unit, "SoulCapture", "character_attribute_name=maxHP soul_attribute_ratio=20.9 soul_capture_max_count=3");

        foreach (var enemy in enemies)
            enemy.Controller.Die();

        // Four die but three count, and each soul loses its fraction: 600 + 3 * 20, not 600 + 3 *
        // 20.9.
        Assert.Equal(660, unit.totalAttr.maxHP);

        buff!.EndBuff();
        Assert.Equal(600, unit.totalAttr.maxHP);
    }

    // Like "atkSpeed 1 > 1.3, movSpeed 1 > 0.6".
    private static string Difference(string[] before, BaseCharacter unit) =>
        string.Join(", ", before.Zip(Arena.Print(unit.totalAttr))
            .Where(pair => pair.First != pair.Second)
            .Select(pair => $"{pair.First} > {Round(pair.Second.Split(' ')[1])}"));

    /// <summary>
    /// Rounding to four digits hides float noise, such as a sum just beside 1.3, from the expected
    /// texts.
    /// </summary>
    private static float Round(string number) => MathF.Round(float.Parse(number), 4);
}
