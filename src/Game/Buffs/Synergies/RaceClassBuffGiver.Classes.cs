using System.Globalization;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

public sealed partial class RaceClassBuffGiver
{
    /// <summary>One enemy begins the fight as something harmless.</summary>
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
        var row = QMConfigManager.configBuffClass.GetConfigById(grade.ToString());

        switch (grade)
        {
            case EClass.Assassin when ValueAt(row, group.Count, 6, 3) is { } strike:
                foreach (var unit in group.All)
                {
                    var (chance, damage) = Pair(strike);
                    BuffCriticalStrike(unit.Character, unit.Character, Number(chance), Number(damage));
                    SpawnEffectBuff(unit, QM_POOL.ASSASSIN_BUFF, posY: 0);
                }

                break;

            case EClass.Demonhunter when group.Count >= 2:
                foreach (var enemy in side.Opponents)
                    enemy.Character.totalAttr.pureDamage = 0;

                break;

            case EClass.Hunter when ValueAt(row, group.Count, 6, 3) is { } aim:
                foreach (var unit in group.All)
                {
                    var (damage, pierce) = Pair(aim);
                    unit.Character.totalAttr.atkDamage += Number(damage);
                    unit.Character.totalAttr.pierceEvasionChance += Number(pierce);
                    SpawnEffectBuff(unit, QM_POOL.HUNTER_BUFF, posY: 0.1f);
                }

                break;

            case EClass.Knight when group.Count >= 2:
                string oath = group.Count >= 6 ? "class_knight_3" : group.Count >= 4 ? "class_knight_2" : "class_knight_1";

                foreach (var unit in group.All)
                    BaseBuffExecutioner.Buff(unit.Character, unit.Character, oath);

                break;

            case EClass.Mage when ValueAt(row, group.Count, 6, 3) is { } curse:
                foreach (var enemy in side.Opponents)
                    enemy.Character.totalAttr.magicResist -= Number(curse);

                break;

            case EClass.Mech when ValueAt(row, group.Count, 4, 2) is { } repair:
                foreach (var unit in group.All)
                {
                    unit.HPRegen += WholeNumber(repair);
                    SpawnEffectBuff(unit, QM_POOL.MECH_BUFF, posY: 0);
                }

                break;

            case EClass.Shaman when group.Count >= 2 && side.Opponents.Count > 0:
                var shaman = World.Random.Pick(group.Different);
                var victim = World.Random.Pick(side.Opponents);
                BaseBuffExecutioner.Buff(shaman.Character, victim.Character, hex);
                break;

            case EClass.Warlock when ValueAt(row, group.Count, 6, 3) is { } thirst:
                if (GetFloatArray(thirst) is not [var physic, var magic, var pure, ..])
                    break;

                foreach (var unit in side.Own)
                {
                    unit.Character.totalAttr.lifeStealPhysic += physic;
                    unit.Character.totalAttr.lifeStealMagic += magic;
                    unit.Character.totalAttr.lifeStealPure += pure;
                }

                break;

            case EClass.Warrior when ValueAt(row, group.Count, 9, 6, 3) is { } armour:
                foreach (var unit in group.All)
                {
                    unit.Character.totalAttr.physicResist += Number(armour);
                    SpawnEffectBuff(unit, QM_POOL.WARRIOR_BUFF, posY: 0.1f);
                }

                break;
        }
    }

    /// <summary>A chance, in percent, for attacks that deal so many percent of the attack damage.</summary>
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
