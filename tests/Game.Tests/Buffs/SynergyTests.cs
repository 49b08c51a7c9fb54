/*
 * Checks which synergies a board gets and what they do to its units. Place turns a short row of
 * words into units, NewArena swaps in small tables of values, and StartBuff on the seat's buffList
 * hands out the gifts. Describe then compares printed numbers from before and after and writes the
 * difference as one line, so a whole case fits into three strings. The snapshot must be taken
 * after placing and before StartBuff.
 */
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Buffs;

/// <summary>
/// What a board is given before the fight. A row of units is written like "Elf Elf Elf/Mage": a race or class each, or
/// both; "=" is a further copy of the unit before. The result names what has changed: "a" is the first unit.
/// </summary>
public class SynergyTests
{
    /// <summary>
    /// The values stand in the column of their step, value3Unit for three units and so on; "other"
    /// holds those of Demon, Dwarf and Ogre, who need no such step.
    /// </summary>
    private const string Header = "id\tother\tvalue2Unit\tvalue3Unit\tvalue4Unit\tvalue6Unit\tvalue9Unit\n";

    /// <summary>
    /// A slash parts several numbers of one gift. The "x" among the warlocks shows that the middle
    /// part is not read at three units: they get 10 and 5. With "10/5" at six units the expected
    /// change is none.
    /// </summary>
    private const string ClassTable = Header
        + "Assassin\t0\t0\t15/200\t0\t25/250\t0\n"
        + "Hunter\t0\t0\t15/30\t0\t35/60\t0\n"
        + "Mage\t0\t0\t25\t0\t60\t0\n"
        + "Mech\t0\t7\t0\t12\t0\t0\n"
        + "Warlock\t0\t0\t10/x/5\t0\t10/5\t0\n"
        + "Warrior\t0\t0\t3\t0\t6\t12\n";

    /// <summary>
    /// These numbers mean different things by race: Beast's 10 is a percentage, Orc's 90 is added
    /// as it is, and Dragon's 90.7 ends as 90 mana.
    /// </summary>
    private const string RaceTable = Header
        + "Beast\t0\t10\t0\t20\t40\t0\n"
        + "Demon\t35\t0\t0\t0\t0\t0\n"
        + "Dwarf\t2\t0\t0\t0\t0\t0\n"
        + "Dragon\t0\t0\t90.7\t0\t0\t0\n"
        + "Element\t0\t20\t0\t25\t0\t0\n"
        + "Elf\t0\t0\t12\t0\t24\t40\n"
        + "Goblin\t0\t0\t10/10\t0\t5/8\t0\n"
        + "Human\t0\t20\t0\t35\t50\t0\n"
        + "Naga\t0\t15\t0\t30\t0\t0\n"
        + "Ogre\t15\t0\t0\t0\t0\t0\n"
        + "Orc\t0\t90\t0\t200\t0\t0\n"
        + "Troll\t0\t50\t0\t100\t0\t0\n"
        + "Undead\t0\t-2\t0\t-4\t0\t0\n";

    /// <summary>
    /// Place gives the units 300 of 600 hit points and 10 armour; attack damage is 50. Six warriors
    /// reach 10 + 6 = 16, so a higher step replaces the lower one. Hunters add 15 flat for 65,
    /// beasts 10 % for 55, and a demon 35 %, cut from 17.5 to 17. An ogre adds 15 % of 600 to both
    /// hit point values, while orcs are also filled up to their new maximum. Trolls gain 100 %
    /// twice, their friends once.
    /// </summary>
    [Theory]
    // Copies receive, but do not count.
    [InlineData("Hunter Hunter =", "", "")]
    [InlineData("Hunter Hunter = Hunter", "", "a-d atkDamage 65 pierceEvasionChance 30")]
    [InlineData("Warrior Warrior Warrior Warrior Warrior Warrior", "", "a-f physicResist 16")]
    [InlineData("Warrior/Elf Warrior/Elf Warrior/Elf", "", "a-c evasion 17 physicResist 13")]
    // Some act on the whole side, some on the other one.
    [InlineData("Mage Mage Mage Elf", "Orc", "A magicResist -5")]
    [InlineData("Warlock Warlock Warlock Elf", "", "a-d lifeStealPhysic 10 lifeStealPure 5")]
    [InlineData("Warlock Warlock Warlock Warlock Warlock Warlock", "", "")]
    [InlineData("Mech Mech Elf", "", "a-b currentHP 307 hpRegen 7")]
    [InlineData("Beast Beast Elf", "", "a-c atkDamage 55")]
    [InlineData("Element Element Elf", "", "a-b intoStoneChance 20")]
    [InlineData("Element Element Element Element Elf", "", "a-e intoStoneChance 25")]
    [InlineData("Naga Naga Elf", "", "a-c magicResist 35")]
    [InlineData("Undead Undead", "Elf", "A physicResist 8")]
    [InlineData("Human Human", "", "a-b silenceChance 20")]
    [InlineData("Dwarf", "", "a atkRange 3")]
    [InlineData("Dragon Dragon Dragon", "", "a-c currentMana 90")]
    [InlineData("Ogre", "", "a currentHP 390 maxHP 690")]
    [InlineData("Orc Orc", "", "a-b currentHP 690 maxHP 690")]
    [InlineData("Troll Troll Troll Troll Elf", "", "a-d atkSpeed 3, e atkSpeed 2")]
    [InlineData("Goblin Goblin Goblin Goblin Goblin Goblin Elf", "", "a-g currentHP 308 hpRegen 8 physicResist 15")]
    // A demon is strong alone, away from demon hunters, or with two of its own.
    [InlineData("Demon", "", "a pureDamage 17")]
    [InlineData("Demon Demon", "", "")]
    [InlineData("Demon", "Demonhunter", "")]
    [InlineData("Demon", "Demonhunter/Elf Demonhunter/Elf", "")]
    [InlineData("Demon Demon Demonhunter Demonhunter", "", "a-b pureDamage 17")]
    // The owner's hunters come before the opponent has anything, the opponent's after the owner has all.
    [InlineData("Demonhunter Demonhunter", "Demon Demonhunter Demonhunter", "A pureDamage 17")]
    [InlineData("Demon Demonhunter Demonhunter", "Demonhunter Demonhunter", "")]
    // Gods share with nobody.
    [InlineData("God Elf", "", "a-b gets race_god_1")]
    [InlineData("God God Elf", "", "a-c gets race_god_2")]
    [InlineData("God Dwarf", "", "b atkRange 3")]
    [InlineData("God Demonhunter Demonhunter", "", "")]
    [InlineData("God Undead Undead", "", "")]
    public void Synergies_change_the_numbers_of_a_board(string own, string other, string expected)
    {
        using var arena = NewArena();
        var units = Place(arena, own, isEnemy: false).Concat(Place(arena, other, isEnemy: true)).ToList();
        // Printed to text at once, because the same units change in place when the synergies
        // start.
        var before = units.ConvertAll(unit => Arena.Print(unit.totalAttr));

        arena.Seat.buffList.StartBuff();

        Assert.Equal(expected, Describe(units, before));
    }

    [Fact]
    public void Three_goblins_patch_one_unit_of_their_side()
    {
        using var arena = NewArena();
        var units = Place(arena, "Goblin Goblin Goblin Elf", isEnemy: false);

        arena.Seat.buffList.StartBuff();

        // 10 + 10 armour and 10 regeneration, on one unit only. Which one is left open, so the
        // test looks for exactly one among all four.
        Assert.Single(units, unit => unit.totalAttr is { physicResist: 20, hpRegen: 10 });
    }

    [Fact]
    public void Two_shamans_turn_one_enemy_into_a_counter_and_none_without_enemies()
    {
        using var arena = NewArena();
        Place(arena, "Shaman Shaman", isEnemy: false);
        // The first start finds no enemy to turn and must pass without an error. The enemies are
        // placed only afterwards.
        arena.Seat.buffList.StartBuff();

        var enemies = Place(arena, "Elf Elf Elf", isEnemy: true);
        arena.Seat.buffList.StartBuff();

        Assert.Single(enemies, enemy => enemy.IsHexed);
        // Just long enough for the hex to run out.
        arena.Run(8.1f);
        Assert.DoesNotContain(enemies, enemy => enemy.IsHexed);
    }

    /// <summary>
    /// Copies take the oath too but do not raise its step: two knights with two copies stay at the
    /// first, and four with one copy at the second.
    /// </summary>
    [Theory]
    [InlineData("Knight Knight = =", "class_knight_1")]
    [InlineData("Knight Knight Knight Knight =", "class_knight_2")]
    [InlineData("Knight Knight Knight Knight Knight Knight Knight", "class_knight_3")]
    public void Knights_keep_one_oath_by_their_number(string row, string oath)
    {
        using var arena = NewArena();
        var units = Place(arena, row, isEnemy: false);
        arena.Seat.buffList.StartBuff();

        // Single also proves that a higher oath takes the place of the lower ones and does not
        // come on top.
        Assert.All(units, unit => Assert.Equal(oath, Assert.Single(unit.AffectedBuff).BuffData.Id));
    }

    [Fact]
    public void Assassins_strike_harder_by_chance()
    {
        using var arena = NewArena();
        var units = Place(arena, "Assassin Assassin Assassin", isEnemy: false);
        arena.Seat.buffList.StartBuff();

        // The pattern asks for exactly one buff, with chance and damage taken from the two parts
        // of "15/200".
        Assert.All(units, unit => Assert.True(unit.AffectedBuff is [BuffCriticalStrike { CritChance: 15, CritDamage: 200 }]));
    }

    /// <summary>
    /// "15" lacks the second part, and "1,5/30" has a comma where no number may have one.
    /// </summary>
    [Theory]
    [InlineData("15")]
    [InlineData("1,5/30")]
    public void A_bad_value_costs_its_side_the_rest_and_the_other_side_nothing(string value)
    {
        using var arena = NewArena(ClassTable.Replace("15/30", value));
        var own = Place(arena, "Hunter Hunter Hunter/Dwarf", isEnemy: false);
        var other = Place(arena, "Dwarf", isEnemy: true);

        arena.Seat.buffList.StartBuff();

        Assert.StartsWith("StartBuff Exception. ", Assert.Single(arena.TakeErrors()));
        // The third unit is a dwarf as well, but his range stays 1: the error among the classes
        // ends the work for his side before the races are reached. The opponent's dwarf still gets
        // 1 + 2 = 3.
        Assert.Equal((1, 3), (own[2].totalAttr.atkRange, other[0].totalAttr.atkRange));
    }

    [Theory]
    [InlineData("0")]
    [InlineData("")]
    public void A_step_without_a_value_leaves_everybody_as_he_was(string nothing)
    {
        // The last Replace meets only the elves' value for three units, as no other race has a 12
        // between tabs. The mechs' 12 is in the class table and stays.
        string races = RaceTable.Replace("90.7", nothing).Replace("10/10", nothing).Replace("\t12\t", $"\t{nothing}\t");
        using var arena = NewArena(ClassTable.Replace("15/30", nothing), races);
        var units = Place(arena, "Hunter/Dragon Hunter/Dragon Hunter/Dragon Goblin Goblin Goblin Elf Elf Elf", isEnemy: false);
        // Mana that is not zero shows whether a dragon step without a value would overwrite it.
        units.ForEach(unit => unit.Controller.mana = 40);
        var before = units.ConvertAll(unit => Arena.Print(unit.totalAttr));

        arena.Seat.buffList.StartBuff();

        Assert.Equal("", Describe(units, before));
    }

    [Fact]
    public void Steps_count_in_any_order_and_one_below_zero_is_none()
    {
        using var arena = NewArena();
        // The first line stands where the header would be and is empty. The warriors' steps run
        // downwards, and four warriors must still find the step of three: 10 + 3 = 13.
        var steps = TableText.FromLines("steps", "\nShaman\t-2\tshaman_2\nWarrior\t6|3\twarrior_6|warrior_3\n");
        arena.World.Set(QMConfigManager.Tables with { configBuffClassNew = new ConfigBuffClassNew(steps) });
        // There is no shaman on the board, and zero is more than -2. If that step counted, the elf
        // would be there to be hexed and would show up in the result.
        var units = Place(arena, "Warrior Warrior Warrior Warrior", isEnemy: false).Concat(Place(arena, "Elf", isEnemy: true)).ToList();
        var before = units.ConvertAll(unit => Arena.Print(unit.totalAttr));

        arena.Seat.buffList.StartBuff();

        Assert.Equal("a-d physicResist 13", Describe(units, before));
    }

    [Fact]
    public void Who_loses_more_hit_points_by_his_synergy_than_he_has_falls_at_the_first_blow()
    {
        // Both changes take 900 from a maximum of 600, the orcs' as a flat number and the ogre's
        // as 150 %.
        using var arena = NewArena(raceTable: RaceTable.Replace("\t90\t", "\t-900\t").Replace("Ogre\t15", "Ogre\t-150"));
        var units = Place(arena, "Orc Orc Ogre", isEnemy: false);
        arena.Seat.buffList.StartBuff();

        units.ForEach(unit => unit.OnTakeDamage(1, DamageType.Pure, null, sendingDmgMessage: true));

        // The blow must leave exactly 0, not a number below it.
        Assert.All(units, unit => Assert.Equal(0, unit.totalAttr.currentHP));
    }

    [Fact]
    public void A_set_up_takes_everything_back()
    {
        using var arena = NewArena();
        // The first unit gets more hit points as an orc and an oath as a knight, so Init has both
        // a number and a buff to take back.
        var unit = Place(arena, "Orc/Knight Orc/Knight God", isEnemy: false)[0];
        string[] before = Arena.Print(unit.totalAttr);

        arena.Seat.buffList.StartBuff();
        unit.Controller.Init(arena.Seat, null);

        Assert.Equal(before, Arena.Print(unit.totalAttr));
        Assert.Empty(unit.AffectedBuff);
    }

    private static Arena NewArena(string classTable = ClassTable, string raceTable = RaceTable)
    {
        var arena = new Arena();
        // Only the two value tables are replaced. The steps, and groups without a row here such as
        // Shaman and Knight, come from the content the arena already has.
        arena.World.Set(QMConfigManager.Tables with
        {
            configBuffClass = new ConfigBuffClass(TableText.FromLines("classes", classTable)),
            configBuffRace = new ConfigBuffRace(TableText.FromLines("races", raceTable)),
        });
        return arena;
    }

    private static List<BaseCharacter> Place(Arena arena, string row, bool isEnemy)
    {
        var units = new List<BaseCharacter>();

        // Dropping empty entries lets an empty row mean a side without units.
        foreach (string word in row.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            string[] kinds = word.Split('/');
            // The enum that knows a word decides whether it is a race or a class, so "Elf/Mage"
            // and "Mage/Elf" give the same unit.
            string races = string.Join("&", kinds.Where(kind => Enum.TryParse<ERace>(kind, out var _)));
            string classes = string.Join("&", kinds.Where(kind => Enum.TryParse<EClass>(kind, out var _)));
            // A copy takes the id, races and classes of the unit before it, which may be a copy
            // itself. A row must not begin with "=", as there is nothing to copy yet.
            var model = word == "=" ? units[^1] : null;

            // All in one line, so that everybody has a neighbour.
            units.Add(arena.Unit(
                units.Count % 7, (isEnemy ? 7 : 0) + units.Count / 7 * (isEnemy ? -1 : 1), isEnemy,
                model is null ? races.Length > 0 ? races : "None" : model.Races.ToString(),
                model is null ? classes.Length > 0 ? classes : "None" : model.Classes.ToString(),
                model?.id, numbers => (numbers.currentHP, numbers.physicResist) = (300, 10)));
        }

        return units;
    }

    // Neighbours with the same change are written together: "a-c atkDamage 55, A physicResist 8".
    private static string Describe(List<BaseCharacter> units, List<string[]> before)
    {
        var lines = new List<(char First, char Last, string Change)>();
        // Own units count up from "a" and the others from "A", so a run of neighbours can never
        // reach across the two sides.
        var (own, other) = ('a', 'A');

        for (int i = 0; i < units.Count; i++)
        {
            char name = units[i].IsPlayerUnit ? own++ : other++;
            var gifts = units[i].AffectedBuff.Select(buff => $"gets {buff.BuffData.Id}");
            // Numbers are compared by position, which needs the same order in both prints. Ordinal
            // sorting afterwards keeps the text the same on any machine's language.
            var numbers = Arena.Print(units[i].totalAttr).Where((number, index) => number != before[i][index]);
            string change = string.Join(" ", gifts.Concat(numbers.Order(StringComparer.Ordinal)));

            // Extends the last run only if the change is the same and the name follows directly.
            // Four trolls and an elf thus become "a-d atkSpeed 3, e atkSpeed 2".
            if (lines.Count > 0 && lines[^1].Change == change && lines[^1].Last == name - 1)
                lines[^1] = lines[^1] with { Last = name };
            else
                lines.Add((name, name, change));
        }

        // Units without a change are dropped only here, so a board where nothing happened gives
        // the empty string.
        return string.Join(", ", lines.Where(line => line.Change != "")
            .Select(line => line.First == line.Last ? $"{line.First} {line.Change}" : $"{line.First}-{line.Last} {line.Change}"));
    }
}
