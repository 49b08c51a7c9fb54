using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

public sealed partial class RaceClassBuffGiver
{
    // Gods share a table with nobody: they get nothing as soon as another race has given something on their side, be it to no one.
    private bool hasOtherRaceBuffThanGod;

    private void StartBuffRace(BoardSide side, SynergyGroup group, ERace race)
    {
        var row = QMConfigManager.configBuffRace.GetConfigById(race.ToString());

        switch (race)
        {
            case ERace.Beast when ValueAt(row, group.Count, 6, 4, 2) is { } strength:
                foreach (var unit in side.Own)
                {
                    var stats = unit.Character.totalAttr;
                    stats.atkDamage += Number(strength) / 100 * stats.atkDamage;
                    SpawnEffectBuff(unit, QM_POOL.BEAST_BUFF, posY: 0);
                }

                break;

            case ERace.Demon when IsDemonFree(side, group):
                foreach (var unit in group.All)
                {
                    var stats = unit.Character.totalAttr;
                    stats.pureDamage += (int)(Number(Known(row).other) / 100 * stats.atkDamage);
                    SpawnEffectBuff(unit, QM_POOL.DEMON_BUFF, posY: 0);
                }

                break;

            case ERace.Dwarf when group.Count > 0:
                foreach (var unit in group.All)
                    unit.Character.totalAttr.atkRange += Number(Known(row).other);

                break;

            case ERace.Dragon when ValueAt(row, group.Count, 3) is { } mana:
                foreach (var unit in group.All)
                    unit.mana = Number(mana);

                break;

            case ERace.Element when ValueAt(row, group.Count, 4, 2) is { } chance:
                foreach (var unit in group.Count >= 4 ? side.Own : group.All)
                {
                    unit.Character.totalAttr.intoStoneChance += Number(chance);
                    SpawnEffectBuff(unit, QM_POOL.ELEMENTAL_BUFF, posY: 0);
                }

                break;

            case ERace.Elf when ValueAt(row, group.Count, 9, 6, 3) is { } evasion:
                foreach (var unit in group.All)
                {
                    unit.Character.totalAttr.evasion += Number(evasion);
                    SpawnEffectBuff(unit, QM_POOL.ELF_BUFF, posY: 0);
                }

                break;

            case ERace.Goblin when ValueAt(row, group.Count, 6, 3) is { } patches:
                foreach (var unit in group.Count >= 6 ? side.Own : [World.Random.Pick(side.Own)])
                {
                    var (armour, repair) = Pair(patches);
                    unit.Character.totalAttr.physicResist += Number(armour);
                    unit.HPRegen += WholeNumber(repair);
                    SpawnEffectBuff(unit, QM_POOL.GOBLIN_BUFF, posY: 0.05f);
                }

                break;

            case ERace.Human when ValueAt(row, group.Count, 6, 4, 2) is { } silence:
                foreach (var unit in group.All)
                    unit.Character.totalAttr.silenceChance += Number(silence);

                break;

            case ERace.Naga when ValueAt(row, group.Count, 4, 2) is { } resistance:
                foreach (var unit in side.Own)
                    unit.Character.totalAttr.magicResist += Number(resistance);

                break;

            case ERace.Ogre when group.Count > 0:
                foreach (var unit in group.All)
                {
                    var stats = unit.Character.totalAttr;
                    int belly = (int)(Number(Known(row).other) / 100 * stats.maxHP);
                    stats.maxHP += belly;
                    stats.currentHP += belly;
                }

                break;

            case ERace.Orc when ValueAt(row, group.Count, 4, 2) is { } health:
                foreach (var unit in group.All)
                {
                    var stats = unit.Character.totalAttr;
                    stats.maxHP += WholeNumber(health);
                    stats.currentHP = stats.maxHP;
                }

                break;

            case ERace.Troll when ValueAt(row, group.Count, 2) is { } ownSpeed:
                // First everybody, then the trolls once more on top of it.
                if (ValueAt(row, group.Count, 4) is { } speedOfAll)
                {
                    foreach (var unit in side.Own)
                    {
                        SpeedUp(unit, speedOfAll);
                        SpawnEffectBuffInTwohand(unit, QM_POOL.TROLL_BUFF);
                    }
                }

                foreach (var unit in group.All)
                {
                    SpeedUp(unit, ownSpeed);
                    SpawnEffectBuffInTwohand(unit, QM_POOL.TROLL_BUFF);
                }

                break;

            case ERace.Undead when ValueAt(row, group.Count, 4, 2) is { } decay:
                foreach (var enemy in side.Opponents)
                {
                    enemy.Character.totalAttr.physicResist += Number(decay);
                    SpawnEffectBuff(enemy, QM_POOL.UNDEAD_BUFF, posY: 0);
                }

                break;

            case ERace.God when group.Count > 0 && !hasOtherRaceBuffThanGod:
                foreach (var unit in side.Own)
                {
                    BaseBuffExecutioner.Buff(unit.Character, unit.Character, group.Count >= 2 ? "race_god_2" : "race_god_1");
                    SpawnEffectBuff(unit, QM_POOL.GOD_BUFF, posY: 0);
                }

                return;

            default:
                return;
        }

        hasOtherRaceBuffThanGod = true;
    }

    /// <summary>A demon is strong alone and where no demon hunter watches; with two hunters of its own it need not care.</summary>
    private static bool IsDemonFree(BoardSide side, SynergyGroup demons) =>
        CountHunters(side.Own) >= 2 || (demons.Count == 1 && CountHunters(side.Opponents) == 0);

    // Only those who are nothing else count here.
    private static int CountHunters(List<AIController> units) =>
        units.Where(unit => unit.Character.Classes == EClass.Demonhunter).DistinctBy(unit => unit.Character.id).Count();

    private static void SpeedUp(AIController unit, string percent)
    {
        var stats = unit.Character.totalAttr;
        stats.atkSpeed += Number(percent) / 100 * stats.atkSpeed;
    }
}
