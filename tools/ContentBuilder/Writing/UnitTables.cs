/*
 * Builds the tables of units, their stats by star, their attacks and their sounds from the same
 * parsed units. Shots and skills are joined in by the shot's name and the unit's number. A cost of
 * 0 marks a unit that is not for sale, and several columns depend on it: the lock, the mana bar,
 * the ability and the metal hit.
 */
using static Quellmark.ContentBuilder.Tsv;

namespace Quellmark.ContentBuilder;

/// <summary>The tables with a row, or three, for every unit.</summary>
internal sealed class UnitTables(IReadOnlyDictionary<string, Shot> shots, IReadOnlyDictionary<int, Skill> skills, SourceFaults faults)
{
    /// <summary>
    /// The cost is the index: 0 and 1 are both Common and 3 is Epic. A cost outside 0 to 6 would
    /// fail here.
    /// </summary>
    private static readonly string[] rarities = ["Common", "Common", "Rare", "Epic", "Legendary", "Immortal", "Ultimate"];

    /// <summary>
    /// A unit of cost 0 still gets level 1, while its cost column keeps the 0.
    /// </summary>
    public string Units(IEnumerable<Unit> units) => Table(
        "id name grades pieces level star cost isLock rarity useMana",
        from unit in units
        select Row(
            unit.Id, unit.Name, unit.Classes, unit.Races, Math.Max(1, unit.Cost), 1, unit.Cost,
            IsLocked(unit) ? 1 : 0, rarities[unit.Cost], UsesMana(unit) ? 1 : 0));

    /// <summary>A star counts a hundred in the number of a row.</summary>
    public string Stats(IEnumerable<Unit> units) => Table(
        "id _Name maxHP mana currentMana atkDamage atkSpeed atkRange atkPoint movSpeed evasion physicResist magicResist statusEffectResist "
            + "lifeStealPhysic lifeStealMagic lifeStealPure reduceTimeEffect reflectAtkDamage hpRegen disarmChance "
            + "silenceChance intoStoneChance pureDamage chanceShield abilityList rangeType thinkingTime",
        from star in Statement.Stars
        from unit in units
        let isShooter = unit.Range > 1
        select Row(
            unit.Id + 100 * (star - 1), $"{unit.Name} {star}", unit.HitPointsAt(star), unit.Mana, unit.StartingMana,
            unit.DamageAt(star), unit.Speed, unit.Range, isShooter ? 0.35m : 0.45m, unit.Movement, 0, unit.Armour, unit.Resist, 0,
            0, 0, 0, 0, 0, 0, 0, 0, 0,
            0, 0, skills.TryGetValue(unit.Id, out var skill) && unit.Cost > 0 ? $"{skill.Key}_{star}" : "", isShooter ? 1 : 0, 0.05m));

    public string Attacks(IEnumerable<Unit> units) => Table(
        "id Hero projectileSpeed projectile hitFx",
        faults.Each(units, unit =>
        {
            // A unit without a shot strikes by hand: speed and projectile are 0, and only the hit
            // effect depends on its class.
            if (unit.Shot is null)
                return Row(unit.Id, unit.Name, 0, 0, CarriesMetal(unit) ? "HitMetal" : "HitWood");

            if (!shots.TryGetValue(unit.Shot, out var shot))
                throw unit.Line.Fault("shot", unit.Shot, $"there is no such shot, so {unit.Name} could not attack");

            return Row(unit.Id, unit.Name, shot.Speed, shot.Name, shot.Hit);
        }));

    /// <summary>Which of the shared sounds each unit makes when it attacks and when it hits.</summary>
    public string Sounds(IEnumerable<Unit> pieces, IEnumerable<Unit> summons)
    {
        // Summons carry "Summon" in the name, so one that shares its number with a piece keeps a
        // line of its own.
        var names = pieces.Select(unit => (Name: $"SFX_Chess_{unit.Id}_Attack", Sound: Sound(unit)))
            .Concat(summons.Select(unit => (Name: $"SFX_Chess_{unit.Id}_Summon_Attack", Sound: Sound(unit))));

        return "# Built from the sources: which of the shared sounds in Clips.txt each unit makes.\n"
            + string.Concat(names.Select(name => $"{name.Name} = attack_{name.Sound}\n{name.Name}_Hit = attack_{name.Sound}_hit\n"));

        // The shot decides first, and one that is unknown or has no sound falls back to "magic";
        // Attacks is where an unknown shot is a fault. Without a shot, only units for sale can
        // have a blade.
        string Sound(Unit unit) =>
            unit.Shot is not null ? shots.GetValueOrDefault(unit.Shot)?.Sound ?? "magic"
            : unit.Cost > 0 && unit.Classes.Split('&').Any(name => name is "Assassin" or "Demonhunter") ? "blade"
            : "blunt";
    }

    // Nobody draws the Button, and summoned units are not for sale.
    private static bool IsLocked(Unit unit) => unit.Cost == 0 || unit.Races == "None";

    // A skill that opens the fight is cast once, with the mana that its piece brings; a bar would only stay empty.
    private bool UsesMana(Unit unit) => unit.Cost > 0 && skills.TryGetValue(unit.Id, out var skill) && !skill.Record.Has("opening");

    /// <summary>
    /// Classes are joined by "&amp;" and compared as whole names, so one match among several is
    /// enough.
    /// </summary>
    private static bool CarriesMetal(Unit unit) =>
        unit.Cost > 0 && unit.Classes.Split('&').Any(name => name is "Knight" or "Warrior" or "Mech");
}
