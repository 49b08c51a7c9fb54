/*
 * Checks the arithmetic of damage, mana and healing by calling the methods of a unit directly,
 * without letting time run. DamageThroughResistance works out what a hit leaves, and OnTakeDamage
 * then books a given number: it lowers hit points, hands out mana and life steal, and raises
 * events. The tests set the attributes first, make the call and compare the current values in
 * totalAttr.
 */
using Quellmark.Game.Tests.Buffs;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Units;

public sealed class DamageTests : IDisposable
{
    private readonly Arena arena = new();

    public void Dispose() => arena.Dispose();

    // The rounding is that of 32-bit numbers: 71 is what 100 leaves against 30.
    [Theory]
    [InlineData(DamageType.Physical, 0, 100)]
    [InlineData(DamageType.Physical, 5, 78)]
    [InlineData(DamageType.Physical, 10, 63)]
    [InlineData(DamageType.Physical, 20, 45)]
    [InlineData(DamageType.Physical, -5, 123)]
    [InlineData(DamageType.Physical, 225, 0)]
    [InlineData(DamageType.Physical, 300, 0)]
    [InlineData(DamageType.Magical, 10, 90)]
    [InlineData(DamageType.Magical, 20, 80)]
    [InlineData(DamageType.Magical, 25, 75)]
    [InlineData(DamageType.Magical, 30, 71)]
    [InlineData(DamageType.Magical, 50, 50)]
    [InlineData(DamageType.Magical, 120, 0)]
    [InlineData(DamageType.Pure, 50, 100)]
    public void Resistances_take_their_share(DamageType type, float resistance, int left)
    {
        var unit = arena.Unit(change: numbers => numbers.physicResist = numbers.magicResist = resistance);
        Assert.Equal(left, unit.DamageThroughResistance(100, type));

        // The 100 percent are reckoned from the incoming 100 and subtracted, not multiplied with
        // the other share: at a resistance of -5, 123 leaves 23.
        unit.totalAttr.totalDamageResistPercent = 100;
        Assert.Equal(Math.Max(0, left - 100), unit.DamageThroughResistance(100, type));
    }

    [Theory]
    [InlineData("None", 25, 5)]
    [InlineData("Mage", 25, 10)]
    [InlineData("Shaman", 400, 20)]
    [InlineData("Warrior", 400, 10)]
    [InlineData("Warrior", 3, 0)]
    public void A_hit_feeds_both_sides(string classes, float damage, int attackersMana)
    {
        // Room for 1000 mana keeps the victim's gain clear of its maximum.
        var victim = arena.Unit(change: numbers => numbers.mana = 1000);
        var attacker = arena.Unit(1, classes: classes, isEnemy: true, change: numbers => numbers.lifeStealPhysic = 20);
        // Full mana and nearly full hit points make any gain pass the starting values: a hit of 25
        // steals 5 and leads from 599 to 604.
        attacker.totalAttr.currentMana = attacker.totalAttr.mana;
        attacker.totalAttr.currentHP = 599;

        // The victim loses the whole number, so resistance has to be taken off before this call.
        Assert.Equal((int)damage, victim.OnTakeDamage(damage, DamageType.Physical, attacker.Object, sendingDmgMessage: true));

        // The victim's share is drawn by chance, hence a range: 25 damage brings 2 to 4 mana, 400
        // brings 100 to 196.
        var (low, high) = damage > 250 ? (0.25f, 0.49f) : (0.10f, 0.19f);
        Assert.Equal(600 - (int)damage, victim.totalAttr.currentHP);
        Assert.InRange(victim.totalAttr.currentMana, (int)(low * damage), (int)(high * damage));
        Assert.Equal(100 + attackersMana, attacker.totalAttr.currentMana); // the maximum does not stop it
        Assert.Equal(599 + (int)(damage * 0.2f), attacker.totalAttr.currentHP);
    }

    [Fact]
    public void A_shell_swallows_damage_and_what_it_would_have_brought()
    {
        var (victim, attacker) = (arena.Unit(), arena.Unit(1, isEnemy: true));
        float swallowed = 0;
        victim.IsShell = true;
        // The handler gets the full damage, although the call itself returns 0 and neither side
        // gains mana.
        victim.OnShellBlock += (damage, _) => swallowed = damage;

        Assert.Equal(0, victim.OnTakeDamage(300, DamageType.Magical, attacker.Object, sendingDmgMessage: true));
        Assert.Equal((300, 600, 0, 0),
            (swallowed, victim.totalAttr.currentHP, victim.totalAttr.currentMana, attacker.totalAttr.currentMana));
    }

    [Fact]
    public void Regeneration_lifts_above_the_maximum_and_healing_takes_nothing_of_it()
    {
        var unit = arena.Unit(change: numbers => numbers.hpRegen = 50);
        int most = unit.totalAttr.maxHP;

        unit.RegenHP();
        unit.OnGotHealing(unit, 10);
        // Healing by 10 neither adds to the surplus of 50 nor cuts it back to the maximum.
        Assert.Equal(most + 50, unit.totalAttr.currentHP);

        // Leads from 50 above the maximum to 10 below it, so that of the next 100 only 10 can
        // count.
        unit.OnTakeDamage(60, DamageType.Pure, null, sendingDmgMessage: true);
        unit.OnGotHealing(unit, 100);
        Assert.Equal(most, unit.totalAttr.currentHP);
    }

    [Fact]
    public void Nobody_heals_the_dead()
    {
        var unit = arena.Unit(change: numbers => numbers.hpRegen = 50);
        // The handler runs while OnTakeDamage is still at work, so healing must be refused from
        // the moment the hit points reach 0.
        unit.OnCurrentHPChange += (_, now) =>
        {
            if (now == 0)
                unit.OnGotHealing(unit, 100); // as a buff does that waits for low hit points
        };

        unit.OnTakeDamage(1000, DamageType.Pure, null, sendingDmgMessage: true);
        unit.RegenHP();
        unit.LifeSteal(50);
        // The 1000 damage stop at 0 instead of going below, and neither regeneration nor life
        // steal lifts the unit again.
        Assert.Equal((0, true), (unit.totalAttr.currentHP, unit.IsDied));
    }
}
