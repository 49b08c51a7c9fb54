/*
 * Checks how tables are read from text, which table is in force when several sources offer one,
 * and how single tables answer lookups. The reading tests build a table straight from lines and
 * compare its records with the faults noted on the text. The tests about sources enter a world
 * with its own content or a host's replacements and look at QMConfigManager.Tables, which belongs
 * to that world. The remaining tests give one table a few lines and ask it for levels, sessions,
 * deals or packs.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Core;

public class TableTests
{
    private const string Exp = "Configs/ClientOnly/ConfigExp";

    [Fact]
    public void A_bad_line_costs_itself_and_says_what_is_wrong()
    {
        var text = TableText.FromLines("Exp", "level\tsum\tneed\n1\t0\t2\nx\t0\t4y\n\n3\t1,5\t8\n4\t9\n5\t10\t12\textra\n1\t0\t99\n");
        var table = new ConfigExp(text);

        Assert.Equal([1, 5, 1], table.Records.Select(row => row.level));
        Assert.Equal(2, table.GetConfigByLevel(1)?.expNeededToLevelUp);
        Assert.Null(table.GetConfigByLevel(3));
        Assert.Equal(
            [(3, "level", "x"), (3, "expNeededToLevelUp", "4y"), (5, "expAccumulated", "1,5"), (6, "cells", "2,3"), (8, "key", "1")],
            text.Faults.Select(fault => (fault.Line, fault.Place, fault.Value)));
    }

    /// <summary>
    /// Outer quotes go, a doubled quote becomes one, and a written \n becomes a line break. Flags
    /// and names ignore case and blanks around them. Inside a list or the JSON an unreadable number
    /// becomes 0, as with x here, and the row survives.
    /// </summary>
    [Fact]
    public void Every_kind_of_cell_is_read_by_its_own_rules()
    {
        var row = Assert.Single(Samples(
            "\"a\"\"b\"\\n\"\tTRUE \t-7\t1e3\t elf \t2026-01-31 18:30:00,250\t1|2|x\t9-12;18-21\t{\"gem\":5,\"gold\":\"x\"}"));

        Assert.Equal("a\"b\"\n", row.Words);
        Assert.True(row.Flag);
        Assert.Equal(-7, row.Long);
        Assert.Equal(1000, row.Double);
        Assert.Equal(ERace.Elf, row.Race);
        Assert.Equal(new DateTime(2026, 1, 31, 18, 30, 0, 250), row.Time);
        Assert.Equal([1, 2, 0], row.Numbers);
        Assert.Equal([[9, 12], [18, 21]], row.Hours);
        Assert.Equal((5, 0), (row.Reward.gem, row.Reward.gold));
    }

    /// <summary>
    /// Only the named column may fail, so the rows also show what passes: 0 is a flag and an empty
    /// race is allowed, while a race of one blank is not. A time needs its milliseconds.
    /// </summary>
    [Theory]
    [InlineData("Flag", "yes\t0\t0\t\t2026-01-31 18:30:00,250")]
    [InlineData("Double", "0\t0\tNaN\t\t2026-01-31 18:30:00,250")]
    [InlineData("Double", "0\t0\t1,000\t\t2026-01-31 18:30:00,250")]
    [InlineData("Race", "0\t0\t0\t32\t2026-01-31 18:30:00,250")]
    [InlineData("Race", "0\t0\t0\t \t2026-01-31 18:30:00,250")]
    [InlineData("Time", "0\t0\t0\t\t2026-01-31 18:30:00")]
    public void A_cell_that_does_not_convert_breaks_its_row(string column, string cells)
    {
        var faults = new List<ContentFault>();

        // The leading tab leaves Words empty, and the trailing ones do the same for the two lists
        // and the reward. None of these may add a fault, or Single would fail.
        Assert.Empty(Samples($"\t{cells}\t\t\t", faults));
        Assert.Equal(column, Assert.Single(faults).Place);
    }

    [Fact]
    public void A_download_replaces_tables_until_they_are_loaded_anew()
    {
        var content = new MemoryTexts
        {
            [Exp] = "\n1\t0\t2\n",
            ["Configs/ClientOnly/ConfigUnitSummonData"] = "\n9\tCounter\tNone\tNone\t1\t1\t0\t1\tCommon\t0\n",
        };
        using var _ = new World(new WorldOptions { Content = content }).Enter();
        // Kept to show that a download puts a new table in place and does not fill the old one,
        // which somebody may still hold.
        var before = QMConfigManager.Tables.configUnitData;

        QMConfigManager.LoadConfigByTextAssets(
        [
            ("ConfigUnitInfoData", "\n1\tPotlid\tWarrior\tBeast\t1\t1\t1\t0\tCommon\t1\n"),
            ("ConfigExp", "\n1\t0\t99\n"),
            ("ConfigUnitInfoData", "<html>\nNot found\n</html>"),
        ]);

        // Potlid outlives the later download of the same name, which is only an error page. The
        // table of levels keeps its 2, so the offered 99 did not count.
        Assert.Equal("Potlid", QMConfigManager.Tables.configUnitData.GetConfigById(1)?.name);
        Assert.Equal("Counter", QMConfigManager.Tables.configUnitSummonData.GetConfigById(9)?.name);
        Assert.Equal(2, QMConfigManager.Tables.configExp.GetConfigByLevel(1)?.expNeededToLevelUp);
        Assert.Empty(before.Records);

        QMConfigManager.LoadAllConfigLocal();
        Assert.False(QMConfigManager.Tables.configUnitData.Has(1));
    }

    /// <summary>
    /// Each row spoils a built-in table so that a needed row or value is missing. The whole
    /// replacement is then refused, not just the bad line, and the log has to say why.
    /// </summary>
    [Theory]
    [InlineData("ConfigGamePhases", "\n0\t", "\n1\t", "ConfigGamePhases error: the game needs its row 0.")]
    [InlineData("ConfigGamePhases", "\n0\t25\t", "\n0\t0\t", "line 1 error timePrepare \"0\": is less than 1")]
    [InlineData("ConfigExp", "\n7\t", "\n77\t", "the game needs its row 7.")]
    [InlineData("ConfigBuffRace", "\nDemon\t", "\nDaemon\t", "the game needs its row Demon.")]
    [InlineData("ConfigOpenChest", "\nCH_EPIC\t", "\nCH_ETHIC\t", "the game needs its row CH_EPIC.")]
    [InlineData("ConfigBuffClass", "\nMech\t0\t", "\nMech\t0\t0.", "cannot be read as what Mech gives")]
    [InlineData("ConfigUnitInfoData", "\t", ";", "ConfigUnitInfoData error: it has no row that can be read.")]
    public void A_hosts_table_that_lacks_what_the_game_needs_leaves_the_built_in_one_in_force(
        string name, string good, string bad, string expected)
    {
        string[] folders = [QMConfigManager.CONF_PATH_CLIENT_ONLY, QMConfigManager.CONF_PATH_SHARE];
        // The rows name the table without its folder, so both folders are tried; First throws if
        // neither has it.
        string path = folders.Select(folder => folder + name).First(place => TextFolder.ProgramContent.Read(place) is not null);
        string builtIn = TextFolder.ProgramContent.Read(path)!;
        var own = new MemoryTexts { [path] = builtIn.Replace(good, bad) };
        List<string> told = [];
        var world = new World(new WorldOptions { Content = TextFolder.ProgramContent, Replacements = own });
        // Subscribed before the world is entered, so that no message about loading the tables is
        // missed.
        world.Log.Written += (_, _, text) => told.Add(text);

        using var _ = world.Enter();
        Assert.Equal(builtIn, QMConfigManager.Tables.Folder.Texts.Single(text => text.Name == path).LinesInForce);
        // TrimEnd drops the final line break, and one is taken off for the header: eight lines
        // mean seven rows.
        Assert.Equal(builtIn.TrimEnd().Split('\n').Length - 1, RowsOf(name));
        Assert.Contains(told, line => line.Contains(expected));

        // As a guest gets it.
        QMConfigManager.LoadConfigByTextAssets([(name, builtIn.Replace(good, bad))]);
        Assert.Equal(builtIn.TrimEnd().Split('\n').Length - 1, RowsOf(name));
    }

    /// <summary>
    /// The counterpart of the test above: these changes also depart from the built-in table, but
    /// the host's text is in force afterwards. A misspelled God is accepted where a misspelled
    /// Demon is not.
    /// </summary>
    [Theory]
    [InlineData("ConfigBuffRace", "\t0", "\t")]
    [InlineData("ConfigBuffRace", "\nGod\t", "\nGods\t")]
    [InlineData("ConfigBuffClass", "11/200", "11/200/x")]
    [InlineData("ConfigBuffClass", "\nKnight\t0", "\nKnight\tan oath")]
    public void A_hosts_table_that_has_all_that_a_fight_reads_counts(string name, string before, string after)
    {
        string path = QMConfigManager.CONF_PATH_CLIENT_ONLY + name, own = TextFolder.ProgramContent.Read(path)!.Replace(before, after);
        var replacements = new MemoryTexts { [path] = own };

        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent, Replacements = replacements }).Enter();
        Assert.Equal(own, QMConfigManager.Tables.Folder.Texts.Single(text => text.Name == path).LinesInForce);
    }

    /// <summary>
    /// Half a file can consist of perfectly readable rows, so it is not enough that the lines
    /// parse. The built-in table has to stay in force as a whole.
    /// </summary>
    [Fact]
    public void A_hosts_table_that_is_still_being_written_does_not_cost_him_half_his_pieces()
    {
        const string Units = "Configs/ClientOnly/ConfigUnitInfoData";
        string builtIn = TextFolder.ProgramContent.Read(Units)!;
        var own = new MemoryTexts { [Units] = builtIn[..(builtIn.Length / 2)] };

        using var _ = new World(new WorldOptions { Content = TextFolder.ProgramContent, Replacements = own }).Enter();
        Assert.Equal(builtIn, QMConfigManager.Tables.Folder.Texts.Single(text => text.Name == Units).LinesInForce);
    }

    /// <summary>
    /// A level without a row gets the nearest one below it: 2 falls back to 1, and 4, past the end,
    /// to 3.
    /// </summary>
    [Fact]
    public void An_account_rises_past_a_level_whose_line_cannot_be_read()
    {
        var levels = new ConfigAccountLevel(
            TableText.FromLines("Levels", "\n1\t5\t5\t[]\t0\t0\t\nx\t5\t10\t[]\t0\t0\t\n3\t5\t15\t[]\t0\t0\t\n"));

        Assert.Equal([1, 1, 3, 3], new[] { 1, 2, 3, 4 }.Select(level => levels.GetConfigByLevel(level)?.level ?? 0));
    }

    /// <summary>
    /// The lines are out of order and level 2 is there twice. The first of the two counts, with 10
    /// and not 99; level 3 falls back to it, and level 5 to level 4 with 20.
    /// </summary>
    [Fact]
    public void An_account_finds_its_level_wherever_a_host_has_put_the_line()
    {
        var levels = new ConfigAccountLevel(TableText.FromLines("Levels",
            "\n4\t5\t20\t[]\t0\t0\t\n2\t5\t10\t[]\t0\t0\t\n1\t5\t5\t[]\t0\t0\t\n2\t5\t99\t[]\t0\t0\t\n"));

        Assert.Equal([5, 10, 10, 20, 20], new[] { 1, 2, 3, 4, 5 }.Select(level => levels.GetConfigByLevel(level)?.cumXP ?? 0));
    }

    [Fact]
    public void Season_rewards_from_the_back_end_count_only_without_a_fault()
    {
        using var _ = new World().Enter();

        // The second entry repeats rank 3 without a GemReward, yet 20 is found, so the first one
        // counts. An unknown name is ignored, and a missing IdFrameReward reads as -1.
        QMConfigManager.LoadLeaguesRewardFromJson("""{"data":[{"IdRanking":3,"GemReward":20,"Other":1},{"IdRanking":3}]}""");
        var reward = QMConfigManager.Tables.configLeaguesReward.GetConfigById(3);
        Assert.Equal((20, -1), (reward?.GemReward, reward?.IdFrameReward));

        foreach (string bad in (string[])["", "{", "[]", "{}", """{"data":null}""", """{"data":[{"IdRanking":"x"}]}""", """{"data":[5]}"""])
            QMConfigManager.LoadLeaguesRewardFromJson(bad);

        QMConfigManager.LoadLeaguesRewardFromJson("""{"data":[{"IdRanking":"\ud800"}]}""");
        QMConfigManager.LoadLeaguesRewardFromJson("\ud800");

        Assert.Same(reward, QMConfigManager.Tables.configLeaguesReward.GetConfigById(3));
        // Seven texts in the loop and the two with a lone surrogate make nine, so each refusal
        // logs exactly one error and the good load none. The reward is still the same object.
        Assert.Equal(9, World.Current.Log.Errors);
    }

    /// <summary>
    /// The cooldowns are three groups split at semicolons, and the argument picks one, counted from
    /// 1. The blank cell behind them does not cost the row. An argument of 1 gives the plain name
    /// of a buff, while 2 adds _star_2.
    /// </summary>
    [Fact]
    public void A_king_with_gaps_in_his_row_still_fights()
    {
        var king = new ConfigKing(
            TableText.FromLines("King", "\n1\tk\tK\ta\tm\tKnight\tHuman\t0\t0\thug\tnap\tnod\t0 5;0;1 2 3\t\t1\t3\t0\t0\n")).Records[0];

        Assert.Equal([0, 5], king.FindBuffCoolDown(1));
        Assert.Equal([1, 2, 3], king.FindBuffCoolDown(3));
        Assert.Equal([3, 7, 9], king.BuffAtLevels);
        Assert.Equal(("hug", "nap_star_2"), (king.FindBuff1(1), king.FindBuff2(2)));
    }

    /// <summary>
    /// The sessions run from 8 to 12 and from 16 to 24, and the test asks at half past the hour. At
    /// 12:30 the first is over. At 23:30 the second still runs and the next begins at hour 32,
    /// which is 8 o'clock the day after.
    /// </summary>
    [Theory]
    [InlineData(7, null, 8)]
    [InlineData(8, 8, 16)]
    [InlineData(12, null, 16)]
    [InlineData(23, 16, 32)]
    public void A_tournament_knows_its_sessions(int hour, int? current, int next)
    {
        var cup = new ConfigDailyTournament(TableText.FromLines("Cup", "\n1\tCup\t8-12;16-24\t0;10;20\t0;21\t8;7\t1;1;2\t1\n")).Records[0];
        var day = new DateTime(2026, 1, 31);
        var now = day.AddHours(hour).AddMinutes(30);

        Assert.Equal(current is { } start ? day.AddHours(start) : null, cup.FindTimeOfCurrentSession(now)?.Start);
        Assert.Equal(day.AddHours(next), cup.FindTimeOfNextSession(now)?.Start);
        // An index past the end of the gem list takes the last entry, 20, and the crowns are the
        // sum of 1, 1 and 2.
        Assert.Equal((0, 20, 4), (cup.FindRequireGem(0), cup.FindRequireGem(9), cup.FindTotalCrownReward()));
    }

    /// <summary>
    /// Every text contains the empty one, so a blank entry that was kept would forbid each name. A
    /// word counts inside a longer name and in any case.
    /// </summary>
    [Fact]
    public void Names_are_refused_for_words_and_never_for_nothing()
    {
        var table = new ConfigBadNickname(TableText.FromLines("Bad", "word\n\"\"\n\nrude word\n"));

        Assert.True(table.Forbids("xRudeWORDx"));
        Assert.False(table.Forbids("Marmalade"));
    }

    /// <summary>
    /// Deal 1, whose last cell is 1, is missing from Records but the lookup still knows it and its
    /// price. Code that lists offers must therefore use Records, not the lookup.
    /// </summary>
    [Fact]
    public void A_withdrawn_deal_is_found_but_not_offered()
    {
        var table = new ConfigDailyDeal(
            TableText.FromLines("Deal", "\n1\tChest\tt\ti\tCH\t1\t1\t9\t1\t1\n2\tKing\tt\ti\t\t1\t1\t9\t1\t0\n"));

        Assert.Equal([2], table.Records.Select(deal => deal.id));
        Assert.Equal(9, table.GetConfigById(1)?.gemPrice);
    }

    /// <summary>
    /// At level 5, pack 1 is already bought and pack 3 needs level 9, which leaves pack 2. It ends
    /// at 12:00:01, and at that very second it is gone. Without offers there is no pack.
    /// </summary>
    [Fact]
    public void A_level_pack_is_offered_while_its_time_runs_and_it_is_not_bought()
    {
        var table = new ConfigLevelPack(TableText.FromLines("Pack", "\n1\t2\ta\t{}\t0\t\t\n2\t5\tb\t{}\t0\t\t\n3\t9\tc\t{}\t0\t\t\n"));
        var now = new DateTime(2026, 1, 31, 12, 0, 0);
        PFUserLevelPack[] offers =
            [new() { id = 1, t = "2026-02-01", b = 1 }, new() { id = 2, t = "2026-01-31 12:00:01" }, new() { id = 3, t = "2026-02-01" }];

        Assert.Equal(2, table.GetPackAvailableByUserLevel(5, offers, now)?.id);
        Assert.Null(table.GetPackAvailableByUserLevel(5, offers, now.AddSeconds(1)));
        Assert.Null(table.GetPackAvailableByUserLevel(5, null, now));
    }

    /// <summary>
    /// ConfigGamePhases is asked for its row 0 and counts as one row at most, so the comparison
    /// with its lines holds only while it has a single one. Names not listed are counted as the
    /// table of units.
    /// </summary>
    private static int RowsOf(string table) => table switch
    {
        "ConfigGamePhases" => QMConfigManager.Tables.configGamePhases.Has(0) ? 1 : 0,
        "ConfigExp" => QMConfigManager.Tables.configExp.Records.Count,
        "ConfigBuffRace" => QMConfigManager.Tables.configBuffRace.Records.Count,
        "ConfigBuffClass" => QMConfigManager.Tables.configBuffClass.Records.Count,
        "ConfigOpenChest" => QMConfigManager.Tables.configOpenChest.Records.Count,
        _ => QMConfigManager.Tables.configUnitData.Records.Count,
    };

    /// <summary>
    /// The line needs a header above it, because the first line is never read as a row. Faults are
    /// copied after the table is built, since reading the cells is what notes them on the text.
    /// </summary>
    private static IReadOnlyList<Sample> Samples(string line, List<ContentFault>? faults = null)
    {
        var text = TableText.FromLines("Sample", $"header\n{line}");
        var records = new SampleTable(text).Records;
        faults?.AddRange(text.Faults);
        return records;
    }

    private sealed class SampleTable(TableText text)
        : VNConfigDataTable<string, Sample>(text, static row => new(row), static row => row.Words);

    /// <summary>
    /// Field initializers run from top to bottom and each call reads the next cell, so the order of
    /// the fields is the order of the columns. Moving one shifts what the others read, and renaming
    /// one changes the Place in its faults.
    /// </summary>
    private sealed class Sample(TableRow row)
    {
        public readonly string Words = row.Text();
        public readonly bool Flag = row.Flag();
        public readonly long Long = row.Number<long>();
        public readonly double Double = row.Number<double>();
        public readonly ERace Race = row.Member<ERace>();
        public readonly DateTime Time = row.Time();
        public readonly IReadOnlyList<int> Numbers = row.Numbers<int>('|');
        public readonly IReadOnlyList<IReadOnlyList<int>> Hours = row.Groups<int>(';', '-');
        public readonly ConfigLeagueMatchRecord.RewardDataDeserialize Reward = new(row.Json());
    }
}
