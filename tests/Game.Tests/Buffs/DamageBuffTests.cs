/*
 * These tests give buffs that change hit points, mana or the outcome of attacks, and compare exact
 * totals. Attacks are mostly played by raising OnStartAttack or OnAttackSuccess or by calling
 * OnTakeDamage; one test runs a real melee attack through the controller. Pure damage, or
 * resistances set to 0, keeps other reductions out of the sums. Buffs that depend on neighbours or
 * time get a few frames from Arena.Run before the second look.
 */
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>Buffs that hurt, heal and move mana, and those that act with the attacks of a unit.</summary>
public class DamageBuffTests
{
    /// <summary>Hit points of the target and its mana after a buff from an enemy or a friend; both begin half full.</summary>
    [Theory]
    [InlineData("TakeDamageMagic", "damage_inflict_flat=100", true, 220, null)]
    [InlineData("TakeDamagePhysic", "damage_inflict_flat=100", true, 237, null)]
    [InlineData("TakeDamagePure", "damage_inflict_flat=100", true, 200, null)]
    [InlineData("RegenHP", "percent=10", false, 360, 50)]
    [InlineData("RegenHP", "percent=10 duration=0", false, 360, 50)]
    [InlineData("RegenHP", "flat=10 duration=3.2", false, 330, 50)]
    [InlineData("RegenMana", "percent=0.2 flat=5", false, 300, 75)]
    [InlineData("BuffTakeDamageHeal", "damage_inflict_flat=100 damage_type=Magical healing_flat=30", true, 220, null)]
    [InlineData("BuffTakeDamageHeal", "damage_inflict_flat=100 damage_type=Magical healing_flat=30", false, 330, 50)]
    [InlineData("BuffTakeDamageHeal", "damage_inflict_flat=100 damage_type=Magical", false, 400, 50)]
    public void A_buff_hurts_or_heals(string type, string parameters, bool isFromEnemy, int hp, int? mana)
    {
        using var arena = new Arena();
        // Half full leaves room in both directions. Of 100 damage, magic resistance 20 lets 80
        // through, physical resistance 10 lets 63 through, and pure damage arrives whole.
        var unit = arena.Unit(change: numbers => (numbers.currentHP, numbers.currentMana) = (300, 50));
        var caster = arena.Unit(1, isEnemy: isFromEnemy);

        // The percentages have two scales: RegenHP reads 10 as 10 % of 600, whereas RegenMana
        // reads 0.2 as a fifth of 100, so 50 + 20 + 5 is 75. BuffTakeDamageHeal hurts an enemy of
        // the caster and heals a friend, with the damage amount if no healing is given: 300 + 100,
        // untouched by resistance.
        Arena.Give(unit, type, parameters, caster);
        // Five seconds outlast each duration in the rows, so a gift too many would be seen. The
        // one of 3.2 seconds heals three times.
        arena.Run(5);

        Assert.Equal(hp, unit.totalAttr.currentHP);

        // Damage wakes some mana, by chance.
        if (mana is not null)
            Assert.Equal(mana, unit.totalAttr.currentMana);
    }

    [Fact]
    public void Burnt_mana_hurts()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        // The victim has less mana than the 30 to be burnt, and no armour to soften the damage.
        var victim = arena.Unit(0, 1, isEnemy: true, change: numbers => (numbers.currentMana, numbers.physicResist) = (20, 0));
        Arena.Give(unit, "ManaBreak", "mana_burn_per_hit=30");

        unit.OnAttackSuccess!(victim, new OnAttackData(false, true, false, 0));

        // The loss of 10 is half of the 20 mana that were there; half of 30 would be 15.
        Assert.Equal(590, victim.totalAttr.currentHP);
        // The damage itself may wake a little mana again, so an exact zero cannot be expected.
        Assert.InRange(victim.totalAttr.currentMana, 0, 2);
    }

    [Fact]
    public void The_best_critical_strike_decides_an_attack_and_further_effects_come_with_the_hit()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        // Without evasion and armour the hit is certain and arrives in full.
        var victim = arena.Unit(0, 1, isEnemy: true, change: numbers => (numbers.evasion, numbers.physicResist) = (0, 0));
        Arena.Give(unit, "CriticalStrike", "crit_chance=100 crit_damage=200");
        Arena.Give(unit, "CriticalStrike", "crit_chance=100 crit_damage=300");
        Arena.Give(unit, "EffectsOnAttack", "damage_inflict_flat=7 damage_type=Pure");

        arena.Run(Arena.Frame); // until then nobody can hear of an attack
        unit.Controller.target = victim.Object;
        // The attack is started first, and the melee call then lands the blow. Arena has removed
        // the unit's behaviour tree, so nothing else would choose a target or strike.
        unit.Controller.DoAnAttack();
        unit.Controller.DoAttackMelee();

        // Both strikes have a chance of 100 %, but only the better one counts: 300 % of 50 is 150,
        // and the effect on attack adds 7 pure damage.
        Assert.Equal(600 - 150 - 7, victim.totalAttr.currentHP);
    }

    [Theory]
    [InlineData(1, true, 60)]
    [InlineData(-1, true, 80)]
    [InlineData(1, false, 100)]
    public void A_shield_helps_best_against_what_comes_from_the_front(int side, bool isAgainstAll, int damage)
    {
        using var arena = new Arena();
        var unit = arena.Unit(3, 3);
        // The unit looks towards higher rows, so side 1 puts the enemy in front of it and -1
        // behind it.
        var enemy = arena.Unit(3, 3 + side, isEnemy: true);
        var shield = Arena.Give(unit, "DecreaseDamageBasedOnAngle", $"percent=0.4 take_more_damage_from_all={isAgainstAll}");

        // From the front the full 40 % is taken off, from behind only half of it, which leaves 80.
        // With take_more_damage_from_all false this enemy's damage is not reduced even from the
        // front.
        Assert.Equal(damage, unit.OnTakeDamage(100, DamageType.Pure, enemy.Object, sendingDmgMessage: true));

        shield!.EndBuff();
        Assert.Equal(100, unit.OnTakeDamage(100, DamageType.Pure, enemy.Object, sendingDmgMessage: true));
    }

    [Fact]
    public void A_marked_unit_takes_more_damage_but_only_once()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var caster = arena.Unit(0, 1, isEnemy: true);
        var other = arena.Unit(1, 1, isEnemy: true);
        Arena.Give(unit, "TakeMoreDamage", "percent=0.5 flat=1", caster);

        unit.OnTakeDamage(40, DamageType.Pure, caster.Object, sendingDmgMessage: true);
        // Half of 40 plus the flat 1 makes 21 extra damage from the caster's own blow.
        Assert.Equal(600 - 40 - 21, unit.totalAttr.currentHP);

        // The mark is used up, so the same blow from another enemy costs just 40.
        unit.OnTakeDamage(40, DamageType.Pure, other.Object, sendingDmgMessage: true);
        Assert.Equal(600 - 40 - 21 - 40, unit.totalAttr.currentHP);
    }

    [Fact]
    public void Staying_with_one_target_makes_faster_up_to_a_limit()
    {
        using var arena = new Arena();
        var unit = arena.Unit();
        var (first, second) = (arena.Unit(0, 1, isEnemy: true).Object, arena.Unit(1, 1, isEnemy: true).Object);
        // A step of 0.125 is exact in binary, so the speeds can be compared without tolerance.
        var fever = Arena.Give(unit, "Fevor", "attack_speed_flat=0.125 max_instances_stack=2");

        // The first attack only chooses the target; the second and third add a step each, and the
        // fourth meets the limit of 2.
        Assert.Equal([1, 1.125f, 1.25f, 1.25f], AttackSpeeds(4));
        (first, second) = (second, first);
        // The local function reads the variable first at each attack, so the swap makes it strike
        // the other enemy, and the speed starts again from 1.
        Assert.Equal([1, 1.125f], AttackSpeeds(2));

        fever!.EndBuff();
        Assert.Equal(1, unit.totalAttr.atkSpeed);

        float[] AttackSpeeds(int attacks) => [.. Enumerable.Range(0, attacks).Select(_ =>
        {
            unit.OnStartAttack!(1, first);
            return unit.totalAttr.atkSpeed;
        })];
    }

    [Fact]
    public void Knights_protect_each_other_while_they_stand_together()
    {
        using var arena = new Arena();
        var (one, other) = (arena.Unit(3, 3, classes: "Knight"), arena.Unit(4, 3, classes: "Knight"));

        foreach (var knight in (BaseCharacter[])[one, other])
            Arena.Give(knight, "ClassKnight", "knight_resist_base=3 knight_resist_bonus=4 effect_on_target=fx_shield");

        // Base 3 and bonus 4 apply to both knights without a frame in between, although one got
        // its buff before the other.
        Assert.Equal((7, 7), Resistances());

        arena.Seat.chessBoard.MovePiece(other.Object, new(4, 3), new(6, 3));
        // After the move the buffs need some battle time to notice that the neighbour is gone; the
        // bonus then falls away on both sides.
        arena.Run(0.3f);
        Assert.Equal((3, 3), Resistances());

        (float, float) Resistances() => (one.totalAttr.totalDamageResistPercent, other.totalAttr.totalDamageResistPercent);
    }

    [Fact]
    public void A_call_turns_the_friends_around_a_target_on_it_and_leaves_the_shared_record_alone()
    {
        using var arena = new Arena();
        var target = arena.Unit(3, 4, isEnemy: true);
        var caster = arena.Unit(3, 0);
        var (near, far) = (arena.Unit(3, 3), arena.Unit(6, 0));
        // This friend is near too, but the loop below fills the six cells around it with enemies,
        // so it has no way to the target and must not be taunted.
        var shutIn = arena.Unit(5, 3);

        foreach (var (x, y) in new[] { (4, 3), (6, 3), (4, 4), (5, 4), (4, 2), (5, 2) })
            arena.Unit(x, y, isEnemy: true);

        Arena.Give(target, "BuffTeamateFocusUnit", "duration=1.5", caster);

        Assert.True(near.IsTaunted);
        Assert.False(shutIn.IsTaunted);
        Assert.Same(target.Object, near.Controller.target);
        Assert.False(far.IsTaunted);
        // The call lasts 1.5 seconds, while the record that all calls share must keep its own
        // duration of 3.
        Assert.Equal("3", QMResourceManager.GetBuffData("TeamateFocusUnit")!.Attributes[AttributeKey.Duration]);

        // Two seconds lie between the two durations, so the end of the taunt shows that the 1.5
        // was used.
        arena.Run(2);
        Assert.False(near.IsTaunted);
    }
}
