/*
 * Gives units what the classes on a side have earned. StartBuffClass finds the step that a group
 * has reached, then either deals with the class itself or looks up a text value and has Give apply
 * it to each recipient. Give reads that text in the way its class needs, changes stats or starts a
 * critical strike buff, and finally asks for the marker. The stat changes add to what is there, so
 * a repeated call counts again.
 */
using System.Globalization;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

public sealed partial class RaceClassBuffGiver
{
    /// <summary>Turns one enemy into something harmless for the first seconds of the fight.</summary>
    private static readonly BuffData hex = new()
    {
        BuffTypeName = nameof(BuffType.Hexed),
        Attributes = new Dictionary<string, string>
        {
            [AttributeKey.InstantWhenCast] = "",
            [AttributeKey.InstanceDie] = "",
            [AttributeKey.Duration] = "8",
            [AttributeKey.IdOfTransform] = "9",
        },
    };

    private void StartBuffClass(BoardSide side, SynergyGroup group, EClass grade)
    {
        // Counts different pieces only. Were the steps 3 and 6, five different pieces would reach
        // 3, and three copies of one piece would reach 0.
        int step = group.Reached(SynergySteps.Of(grade));

        switch (grade, step)
        {
            // Druids merge sooner, and get nothing in a fight. A single demon hunter only takes enemy Demons their bonus: see IsDemonFree.
            case (_, 0) or (EClass.Druid, _) or (EClass.Demonhunter, 1):
                break;
            case (EClass.Demonhunter, _):
                // Set, not subtracted: pure damage gained before this call is gone, but what is
                // added afterwards stays. The order of the synergies therefore matters.
                side.Opponents.ForEach(enemy => enemy.Character.totalAttr.pureDamage = 0);
                break;
            case (EClass.Knight, _):
                string? oath = QMConfigManager.Tables.configBuffClassNew.GetConfigById(EClass.Knight)!.BuffAt(step);
                // Each knight, copies included, is both caster and target of his own oath.
                group.All.ForEach(knight => BaseBuffExecutioner.Buff(knight.Character, knight.Character, oath));
                break;
            case (EClass.Shaman, _):
                HexAnOpponent(side, group);
                break;
            default:
                string value = ValueAt(QMConfigManager.Tables.configBuffClass.GetConfigById(grade.ToString()), step);
                // Mages weaken the other side and warlocks serve their whole side, whatever the
                // class of the units; the other classes keep the bonus to their own members,
                // copies included.
                var recipients = grade switch { EClass.Mage => side.Opponents, EClass.Warlock => side.Own, _ => group.All };
                recipients.ForEach(unit => Give(unit, grade, value));
                break;
        }
    }

    private void HexAnOpponent(BoardSide side, SynergyGroup shamans)
    {
        // Only the opponents can be empty here, as a step above 0 needs at least one shaman. The
        // caster is drawn from the different pieces, the victim from all units, so copies among
        // the opponents each have their own chance.
        if (side.Opponents.Count > 0)
            BaseBuffExecutioner.Buff(World.Random.Pick(shamans.Different).Character, World.Random.Pick(side.Opponents).Character, hex);
    }

    private static void Give(AIController unit, EClass grade, string value)
    {
        var stats = unit.Character.totalAttr;

        switch (grade)
        {
            case EClass.Assassin:
                var (chance, strike) = Pair(value);
                // The numbers go into the buff as text again, in the invariant culture, so that
                // 12.5 keeps its point on a machine that writes commas.
                BuffCriticalStrike(unit.Character, unit.Character, Number(chance), Number(strike));
                break;
            case EClass.Hunter:
                var (damage, pierce) = Pair(value);
                stats.atkDamage += Number(damage);
                stats.pierceEvasionChance += Number(pierce);
                break;
            case EClass.Mage:
                // Taken away, since the units that come here are the mages' opponents.
                stats.magicResist -= Number(value);
                break;
            case EClass.Mech:
                unit.HPRegen += WholeNumber(value);
                break;
            // Needs at least three numbers, in the order physical, magic, pure; further ones are
            // ignored. With fewer no case matches, and the stats stay as they are.
            case EClass.Warlock when GetFloatArray(value) is [var physic, var magic, var pure, ..]:
                stats.lifeStealPhysic += physic;
                stats.lifeStealMagic += magic;
                stats.lifeStealPure += pure;
                break;
            case EClass.Warrior:
                stats.physicResist += Number(value);
                break;
        }

        // Reached for Mage and Warlock too, but MarkerOf knows no effect for them, so their
        // recipients show nothing.
        Mark(unit, grade);
    }

    /// <summary>Both numbers are percentages: how often a critical strike comes, and how much of the attack damage it deals.</summary>
    private static void BuffCriticalStrike(BaseCharacter caster, BaseCharacter target, float chance, float damage) =>
        BaseBuffExecutioner.Buff(caster, target, new BuffData
        {
            BuffTypeName = nameof(BuffType.CriticalStrike),
            Attributes = new Dictionary<string, string>
            {
                [AttributeKey.InstantWhenCast] = "",
                [AttributeKey.InstanceDie] = "",
                [AttributeKey.CritChance] = chance.ToString(CultureInfo.InvariantCulture),
                [AttributeKey.CritDamage] = damage.ToString(CultureInfo.InvariantCulture),
                [AttributeKey.EffectOnTarget] = "critical_strike_hit",
            },
        });
}
