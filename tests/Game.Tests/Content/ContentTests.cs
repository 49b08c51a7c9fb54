/*
 * Checks the game's content by breaking it in one place at a time and looking for the fault that
 * must follow. Change lays an altered text over the shared program content, FindFaults enters a
 * world built on the result and runs the checker there, and the test searches the faults for the
 * expected words. Faults in the sources take one more step: the builder runs on the altered
 * source, and its output is laid over the content before the check. The last test adds a language
 * file and also asks a world to speak it.
 */
using Quellmark.ContentBuilder;
using Quellmark.ContentCheck;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;

namespace Quellmark.Game.Tests.Content;

public class ContentTests
{
    /// <summary>
    /// Shared by the tests, so it must stay as it is; changes go into a ChangedTexts laid over it.
    /// </summary>
    private static readonly ITextSource content = TextFolder.ProgramContent;

    [Fact]
    public void The_content_has_no_faults() => Assert.Empty(FindFaults(content));

    /// <summary>
    /// Each row gives a path, a piece of its text, what replaces it, and a part of the fault that
    /// has to appear. Raising the odds of SSR from 0.04 to 0.4, for instance, adds 0.36, so the
    /// checker must report a sum of 1.36. Other faults may appear as well, since one change can
    /// break several rules.
    /// </summary>
    [Theory]
    [InlineData("Configs/ClientOnly/ConfigExp", "\n5\t", "\n55\t", "ConfigExp:0: level \"5\": has no row, so a king")]
    [InlineData("Configs/ClientOnly/ConfigBuffClass", "\tother\tvalue2Unit\t", "\tvalue2Unit\tother\t", "ConfigBuffClass:1: header")]
    [InlineData("Configs/ClientOnly/ConfigBuffRaceNew", "Dragon\t3", "Dragon\t4",
        "amounts \"4\": can never be reached: there are 3 different pieces")]
    [InlineData("Configs/ClientOnly/ConfigBuffRaceNew", "Orc\t2|4", "Orc\t2|3", "amounts \"2|3\": are not the 2|4 that have values")]
    [InlineData("Configs/ClientOnly/ConfigBuffClassNew", "class_knight_2", "class_night_2", "buffs \"class_night_2\": is no buff, so Knight")]
    [InlineData("Configs/ClientOnly/ConfigBuffRace", "Dwarf\t", "Dwarf\t7", "is not what the player reads")]
    [InlineData("Configs/ClientOnly/ConfigBuffClass", "Mech\t0\t", "Mech\t0\t0.", "cannot be read, so Mech and every race")]
    [InlineData("Terms/English", "(3/6) Assassins", "(3/5) Assassins", "amounts \"3|6\": is not what the player reads")]
    [InlineData("Configs/Share/ConfigChestShop", "\tCH_GOLDEN\t", "\tCH_GOLD\t", "catalogId \"CH_GOLD\": is no type of chest")]
    [InlineData("Configs/Share/ConfigOpenChest", "\"SSR\":0.04", "\"SSR\":0.4", "\"1.36\": is the sum of its odds")]
    [InlineData("Configs/Share/ConfigBoosterShop", "crown_booster\t10", "crown_booster\t3", "buys more crowns in chests than")]
    [InlineData("ChessPoolData", "{\"100\": 1}", "{\"100\": 1, \"50\": 2}", "ChessDrawChanceByLevel 1 \"100 50\": are not rising")]
    [InlineData("Terms/English", "TIP_3\t", "TIP_33\t", "term \"TIP_3\": has no text in English")]
    [InlineData("Terms/English", "TIP_3\t", "UI_FORGOTTEN\tOld words\nTIP_3\t", "term \"UI_FORGOTTEN\": is asked for by nobody")]
    [InlineData("Terms/English", "TIP_3\t", "TIP_3\t★ ", "TIP_3 \"★\": is in no font")]
    [InlineData("AbilityData", "\"Cooldown\":", "\"Cooldown\":1", "AbilityData:0: file \"\": is not what the sources say")]
    [InlineData("Sounds/Clips", "wood 240>140 130ms", "wod 240>140 130ms", "SFX_Piece_Down \"wod\": is no instrument")]
    [InlineData("Tutorial/ConfigTutorial", "\"EnableBtnPickPieces\"", "\"TurnAIOn\"", "step 13 \"EnableBtnPickPieces\": never follows")]
    [InlineData("Tutorial/ConfigTutorial", "\"TargetId\": \"Reroll\"", "\"TargetId\": \"Roll\"", "step 13 \"Roll\": is no target")]
    [InlineData("Configs/ClientOnly/ConfigUnitInfoData", "Sir Pip\tKnight\tHuman\t1\t1\t1", "Sir Pip\tKnight\tHuman\t2\t1\t2",
        "main, step 4 \"Sir Pip, 2 gold\": cannot be paid: a newcomer has 1 gold left there")]
    public void A_fault_is_found_with_what_it_breaks(string path, string good, string bad, string expected) =>
        Assert.Contains(FindFaults(Change(path, good, bad)), fault => $"{fault}".Contains(expected));

    [Fact]
    public void Each_column_of_a_synergy_is_checked()
    {
        const string table = "Configs/ClientOnly/ConfigBuffClass";
        string[] columns = content.Read(table)!.Split('\n')[0].Split('\t')[1..];
        // Gives each column after the key a value of its own, 10%, 11%, 12% and so on. A fault
        // that quotes the value therefore shows which column was checked, and a column that nobody
        // checks cannot hide behind its neighbour.
        string[] bad = [.. columns.Select((_, place) => $"1{place}%")];
        var faults = FindFaults(Change(table, "Druid\t0\t0\t0\t0\t0\t0", $"Druid\t{string.Join('\t', bad)}"));

        Assert.All(bad, value => Assert.Contains(faults, fault => $"{fault}".Contains($"\"{value}\": cannot be read")));
    }

    /// <summary>
    /// These rows expect more than the words: the fault must name the source file and the line that
    /// was altered, not the file built from it.
    /// </summary>
    [Theory]
    [InlineData("pieces", "| Beast ", "| Baest ", "race \"Baest\": names no ERace")]
    [InlineData("pieces", " 0.", " 0,", "is no number")]
    [InlineData("pieces", "PebbleShot", "PebbelShot", "shot \"PebbelShot\": there is no such shot")]
    [InlineData("skills", "UnitFriendLowestHP", "UnitFriendLowest", "target \"UnitFriendLowest\": is no rule")]
    [InlineData("skills", "buffs_after_shell=", "buffs_after_shel=", "has no effect")]
    [InlineData("skills", "buffs_after_shell=scald_*", "buffs_after_shell=scold_*",
        "buffs_after_shell \"scold_1\": names a buff that does not exist")]
    [InlineData("skills", "{1.duration}", "{1.duratoin}", "text \"{1.duratoin}\": names a value that its record does not have")]
    [InlineData("skills", "soaks up {1.instance_damage_receive} damage", "soaks up {1.instance_damage_receive} of 1234 damage",
        "text \"1234\": is a number that the skill does not have")]
    [InlineData("skills", "perform=9 cd=10", "perform=9 cd=9", "cd \"9\": must be half a second longer than the 9 s")]
    [InlineData("effects", "skill_cast_bell", "skill_cast_ball", "sound \"skill_cast_ball\": is no clip")]
    [InlineData("kings", ";0 0", ",0 0", "needs 3 groups")]
    public void A_fault_in_the_sources_is_found_in_its_line(string source, string good, string bad, string expected)
    {
        string path = $"Sources/{source}";
        var changed = Change(path, good, bad);
        int line = content.Read(path)!.Split(good)[0].Count(letter => letter == '\n') + 1;

        // What somebody who has changed a source does next; the check has to notice what the builder does not.
        var builder = new Builder(changed);

        // When the builder itself reports faults, nothing it built is taken over and the checker
        // sees the altered source beside the old files. Otherwise the built files replace theirs,
        // without their extension, because content paths have none.
        foreach (var (file, text) in builder.Faults.Count > 0 ? [] : builder.Files)
            changed.Put(Path.ChangeExtension(file, null), text);

        // File, line and words must belong to the same fault; three faults that each meet one
        // condition do not pass.
        Assert.Contains(FindFaults(changed), fault => fault.File == path && fault.Line == line && $"{fault}".Contains(expected));
    }

    /// <summary>
    /// The new file has three lines and exactly two faults, so the many terms it leaves out are not
    /// reported. They fall back instead: UI_CANCEL is still "Cancel" while UI_OK is already "In
    /// Ordnung".
    /// </summary>
    [Fact]
    public void Another_language_is_another_file_with_the_same_places()
    {
        var texts = new ChangedTexts(content);
        texts.Put("Terms/Deutsch", "UI_OK\tIn Ordnung\nUI_RANK_PARA\tPlatz\nUI_RANG\tRang\n");

        var faults = FindFaults(texts);

        Assert.Equal(["UI_RANK_PARA", "UI_RANG"], faults.Select(fault => fault.Place));

        var world = new World(new WorldOptions { Content = texts });
        Languages.Speak(world, "Deutsch");

        Assert.Contains("Deutsch", Languages.In(world));
        Assert.Equal(("In Ordnung", "Cancel"), (world.Terms.Translate("UI_OK"), world.Terms.Translate("UI_CANCEL")));
    }

    /// <summary>
    /// Lays the altered text over the content. The assertion stops a test whose search text no
    /// longer occurs in the file, because Replace would then change nothing and the missing fault
    /// would be blamed on the checker.
    /// </summary>
    private static ChangedTexts Change(string path, string good, string bad)
    {
        string text = content.Read(path)!;
        Assert.Contains(good, text);

        var changed = new ChangedTexts(content);
        changed.Put(path, text.Replace(good, bad));
        return changed;
    }

    /// <summary>
    /// The checker takes no argument and works on the world that is entered, so a world with these
    /// texts has to be entered first. It is left again on return, when the list is already made.
    /// </summary>
    private static List<ContentFault> FindFaults(ITextSource texts)
    {
        using var _ = new World(new WorldOptions { Content = texts }).Enter();
        return Checker.FindFaults();
    }

    /// <summary>The content with some texts in place of others.</summary>
    private sealed class ChangedTexts(ITextSource content) : ITextSource
    {
        private readonly Dictionary<string, string> changes = [];

        public void Put(string path, string text) => changes[path] = text;

        /// <summary>
        /// A changed text wins, even an empty one; a path that was never put is read from the
        /// content below.
        /// </summary>
        public string? Read(string path) => changes.GetValueOrDefault(path) ?? content.Read(path);

        /// <summary>
        /// Union names a path once even if it is both in the content and changed. The added slash
        /// keeps a folder such as Terms from matching paths in a folder whose name merely begins
        /// the same way.
        /// </summary>
        public IEnumerable<string> List(string folder) =>
            content.List(folder).Union(changes.Keys.Where(path => path.StartsWith(folder + "/", StringComparison.Ordinal)));
    }
}
