/*
 * Turns the races on one side of the board into changes to the values of its units, or of its
 * opponents'. StartBuffRace handles one race: it finds the step reached, asks RecipientsOf whom it
 * concerns and lets Give change each of them by the text in the table. Gods go through
 * StartBuffGod instead and depend on hasOtherRaceBuffThanGod, which the caller clears for each
 * side, so the other races must come first. Text that cannot be read throws, and the caller then
 * gives up the side's remaining races.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

public sealed partial class RaceClassBuffGiver
{
    // Whether another race than the Gods' has reached a step on this side, even if no unit got anything by it.
    private bool hasOtherRaceBuffThanGod;

    private void StartBuffRace(BoardSide side, SynergyGroup group, ERace race)
    {
        int step = group.Reached(SynergySteps.Of(race));

        // Demons go by the hunters on both sides and not by their step: two Demons beside one
        // hunter get nothing, while a single Demon facing no hunter gets his bonus.
        if (race == ERace.Demon ? !IsDemonFree(side, group) : step == 0)
            return;

        if (race == ERace.God)
        {
            StartBuffGod(side, step);
            return;
        }

        var row = QMConfigManager.Tables.configBuffRace.GetConfigById(race.ToString());

        // The recipients are worked out once, so a random pick stays the same unit for the whole
        // loop.
        foreach (var unit in RecipientsOf(race, step, side, group))
            Give(unit, race, ValueAt(row, step));

        // Four Trolls make everybody faster. They themselves also keep what two of them get.
        if (race == ERace.Troll && step == 4)
            group.All.ForEach(troll => Give(troll, race, ValueAt(row, step: 2)));

        hasOtherRaceBuffThanGod |= SynergySteps.SilencesGods(race);
    }

    private void StartBuffGod(BoardSide side, int step)
    {
        if (hasOtherRaceBuffThanGod)
            return;

        // A step above 0 was read from this same row, so the row exists.
        string? blessing = QMConfigManager.Tables.configBuffRaceNew.GetConfigById(ERace.God)!.BuffAt(step);

        foreach (var unit in side.Own)
        {
            BaseBuffExecutioner.Buff(unit.Character, unit.Character, blessing);
            Mark(unit, ERace.God);
        }
    }

    /// <summary>
    /// The first matching arm decides, so Goblins at 6 must stand before the arm that picks one
    /// random unit. Elements at 4 serve the whole side, at a lower step their own group.
    /// </summary>
    private List<AIController> RecipientsOf(ERace race, int step, BoardSide side, SynergyGroup group) => (race, step) switch
    {
        (ERace.Beast or ERace.Naga, _) or (ERace.Element or ERace.Troll, 4) or (ERace.Goblin, 6) => side.Own,
        (ERace.Goblin, _) => [World.Random.Pick(side.Own)],
        (ERace.Undead, _) => side.Opponents,
        _ => group.All,
    };

    private static void Give(AIController unit, ERace race, string value)
    {
        var stats = unit.Character.totalAttr;

        switch (race)
        {
            case ERace.Beast:
                // The percentage is of the value as it stands now, earlier synergies included: 10
                // turns 50 into 55.
                stats.atkDamage += Number(value) / 100 * stats.atkDamage;
                break;
            case ERace.Demon:
                // The cast drops the fraction: 10 per cent of 57 adds 5.
                stats.pureDamage += (int)(Number(value) / 100 * stats.atkDamage);
                break;
            case ERace.Dwarf:
                stats.atkRange += Number(value);
                break;
            // It takes the place of their mana, so without a value they keep theirs.
            case ERace.Dragon when value != ConfigBuffRecord.Nothing:
                unit.mana = Number(value);
                break;
            case ERace.Element:
                stats.intoStoneChance += Number(value);
                break;
            case ERace.Elf:
                stats.evasion += Number(value);
                break;
            case ERace.Goblin:
                var (armour, repair) = Pair(value);
                stats.physicResist += Number(armour);
                unit.HPRegen += WholeNumber(repair);
                break;
            case ERace.Human:
                stats.silenceChance += Number(value);
                break;
            case ERace.Naga:
                stats.magicResist += Number(value);
                break;
            case ERace.Ogre:
                // Worked out before maxHP grows, and added to both, so lost hit points stay lost:
                // 25 turns 600 of 1000 into 850 of 1250.
                int belly = (int)(Number(value) / 100 * stats.maxHP);
                stats.maxHP = Add(stats.maxHP, belly);
                stats.currentHP = Add(stats.currentHP, belly);
                break;
            case ERace.Orc:
                stats.maxHP = Add(stats.maxHP, WholeNumber(value));
                // Unlike an Ogre, an Orc is filled up to the new maximum.
                stats.currentHP = stats.maxHP;
                break;
            case ERace.Troll:
                stats.atkSpeed += Number(value) / 100 * stats.atkSpeed;
                break;
            case ERace.Undead:
                // These units are opponents; the sign of the table's value decides whether they
                // gain or lose.
                stats.physicResist += Number(value);
                break;
        }

        Mark(unit, race);
    }

    /// <summary>A host's table may take more hit points than there are, or give more than a number holds.</summary>
    private static int Add(int hitPoints, int more) => (int)Math.Clamp((long)hitPoints + more, 1, int.MaxValue);

    /// <summary>
    /// Copies of one piece share an id and count as one hunter.
    /// </summary>
    private static bool IsDemonFree(BoardSide side, SynergyGroup demons) =>
        SynergySteps.IsDemonFree(demons.Count, CountHunters(side.Own), CountHunters(side.Opponents));

    // Only pieces that have no other class besides count here.
    private static int CountHunters(List<AIController> units) =>
        units.Where(unit => unit.Character.Classes == EClass.Demonhunter).DistinctBy(unit => unit.Character.id).Count();
}
