/*
 * Pins small helpers whose results players read or other code compares: times left, flag names,
 * rank names and the text of a rarity. The helpers for ranks and rarities take no world, so those
 * tests enter one and add its terms before asking.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Core;

public class HelperTests
{
    /// <summary>
    /// 90061 seconds are one day, one hour, one minute and one second. The first form drops units
    /// that are zero and shows 59 seconds as a minute, the clock lets hours run past 24, and the
    /// brief form stops at hours once there is a day. Zero gives an empty text in each.
    /// </summary>
    [Theory]
    [InlineData(0, "", "", "")]
    [InlineData(59, "1m ", "00:00:59", "0m 59s")]
    [InlineData(3725, "1h 2m ", "01:02:05", "1h 2m 5s")]
    [InlineData(86400, "1d ", "24:00:00", "1d 0h")]
    [InlineData(90061, "1d 1h 1m ", "25:01:01", "1d 1h")]
    [InlineData(360000, "4d 4h ", "100:00:00", "4d 4h")]
    public void Time_left_reads_as_players_expect(int seconds, string days, string clock, string brief)
    {
        Assert.Equal(days, Utils.GetStringTimeByTotalSeconds(seconds, showDay: true));
        Assert.Equal(clock, Utils.GetStringTimeByTotalSeconds(seconds, showDay: false));
        Assert.Equal(brief, Utils.GetStringTimeByTotalSeconds(seconds));
    }

    /// <summary>
    /// Fractions are cut off, so 90.9 s count as 90. A time without a zone is taken as UTC, and one
    /// with an offset is converted: 13:59 at +02:00 is 11:59, a minute ago. Unreadable text gives
    /// the lowest int, which compares as long over.
    /// </summary>
    [Fact]
    public void A_time_that_is_none_has_long_passed()
    {
        var now = new DateTime(2026, 1, 31, 12, 0, 0, DateTimeKind.Utc);

        Assert.Equal(90, Utils.GetTimeSpanByTotalSeconds(now, "2026-01-31T12:01:30.900Z"));
        Assert.Equal(90, Utils.GetTimeSpanByTotalSeconds(now, "2026-01-31 12:01:30"));
        Assert.Equal(-60, Utils.GetTimeSpanByTotalSeconds(now, "2026-01-31T13:59:00+02:00"));
        Assert.Equal(int.MinValue, Utils.GetTimeSpanByTotalSeconds(now, "soon"));
    }

    [Fact]
    public void Flags_are_read_from_names_and_share_bits()
    {
        Assert.True(EnumExtension.TryParse("Human & Elf", '&', out ERace both));
        Assert.Equal(ERace.Human | ERace.Elf, both);
        Assert.False(EnumExtension.TryParse("", '&', out ERace _));
        // A name given twice is refused, also when only its case differs.
        Assert.False(EnumExtension.TryParse("Human&human", '&', out ERace _));

        Assert.True(ERace.Human.IsSet(ERace.Human | ERace.Elf));
        Assert.False(ERace.Beast.IsSet(ERace.Demon));
        Assert.False(ERace.Beast.IsSet(ERace.None));

        Assert.Equal([ERace.Elf, ERace.Human], (ERace.Human | ERace.Elf).SplitFlagEnumToList());
        Assert.Empty(ERace.None.SplitFlagEnumToList());
    }

    /// <summary>
    /// Names exist for 0 to 21; numbers on either side give an empty text instead of an exception.
    /// For the shown name, Knight III is looked up as KNIGHT_3_NAME, with the numeral as a digit.
    /// </summary>
    [Theory]
    [InlineData(0, "UnRanked", "Unranked")]
    [InlineData(7, "Knight III", "Knight 3")]
    [InlineData(21, "Queen I", "Queen 1")]
    [InlineData(22, "", "")]
    [InlineData(-1, "", "")]
    public void Ranks_have_names(int rank, string name, string shown)
    {
        using var _ = new World().Enter();
        World.Current.Terms.Add("UNRANKED_NAME\tUnranked\nKNIGHT_3_NAME\tKnight 3\nQUEEN_1_NAME\tQueen 1");

        Assert.Equal(name, QMUtils.GetRankName(rank));
        Assert.Equal(shown, QMUtils.GetRankNameLocalize(rank));
    }

    [Fact]
    public void The_rarest_items_are_not_called_common()
    {
        using var _ = new World().Enter();
        World.Current.Terms.Add("UI_RARITY_ULTIMATE\tUltimate");

        Assert.Equal("<color=#fff263>Ultimate</color>", QMUtils.GetItemRarityText((int)ItemRarity.Ultimate));
    }
}
