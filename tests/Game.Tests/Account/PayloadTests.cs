/*
 * Feeds stored player data into the player model and checks what the model, the timers and the
 * listeners make of it. A Desk supplies a logged-in player at a fixed noon; most tests wrap texts
 * with Desk.Stored, hand them to GetPlayerCombinedInfo and then read the model. The stored payload
 * brings 70 gems, which show whether loading went past the text under test. Times are written
 * relative to noon with Desk.In, so countdowns come out as exact seconds.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Game.Tests.Account;

public class PayloadTests
{
    [Fact]
    public void Every_statistic_lands_in_a_place_of_its_own()
    {
        using var desk = new Desk();
        var (me, s) = (desk.Me, desk.Me.Statistics);

        // LEVEL at the end differs from level only in case. It is sent with 29, yet Level must
        // stay 2, so names are matched by case and an unknown one is dropped.
        string[] names = ("level exp rank rankPoint HighestRankPoint win lose totalMatches count_login CountChangeName countChestOpened "
            + "Ads_ViewWoodenChest Ads_ReduceTimeChest Ads_ViewStreakChest KingEquipped ArenaEquipped AvatarEquipped AvatarFrameEquipped "
            + "KingMostEquipped ExchangedItem_1 ExchangedItem_2 coinPromotion gemPromotion firstPurchasedGem CountPurchased "
            + "SubscribeSocial rankRewarded LEVEL").Split(' ');

        // Values start at 2, so a field that was left at 0 or 1 cannot pass for one that was
        // filled, and two swapped fields show up as well.
        me.UpdateStatistics(names.Select((name, i) => new StatisticValue(name, i + 2)));

        Assert.Equal(Enumerable.Range(2, 27), (int[])
        [
            s.Level, s.Exp, s.Rank, s.RankPoint, s.HighestRankPoint, s.Win, s.Lose, s.TotalMatches, s.countLogin, s.CountChangedName,
            s.CountChestOpened, s.AdsCountViewWoodenChest, s.AdsCountReduceTimeChest, s.AdsCountViewStreakChest, me.KingIdEquipped,
            me.ArenaIdEquipped, me.AvatarIdEquipped, me.AvatarFrameEquipped, s.kingMostEquipped, s.exchangedItem1, s.exchangedItem2,
            s.CoinPromotionBought, s.GemPromotionBought, s.firstPurchasedGem, s.countPurchased, s.subscribe, s.RankRewarded,
        ]);
    }

    [Theory]
    [InlineData("03/04/2026 13:00:00", true)]
    [InlineData("2026-03-04T14:00:00+01:00", true)]
    [InlineData("03/04/2026 11:59:59", false)]
    [InlineData("for ever", false)]
    public void Only_a_ban_that_still_runs_stops_the_login(string until, bool stops)
    {
        using var desk = new Desk();
        PFUserBannedInfo? told = null;
        desk.World.Bus.ListenNow(MessageType.OnUserBanned, ban => told = ban);

        // No step runs between this call and the checks, so the ban has to be announced during the
        // call. It is also looked at before the currency is taken over, which is why the gems stay
        // at 0 for a banned player.
        bool goesOn = desk.Me.GetPlayerCombinedInfo(Desk.Stored((USER_BANNED, $$"""{"REASON":"cheek","timeBannedUntil":"{{until}}"}""")));

        Assert.Equal((!stops, stops ? "cheek" : null), (goesOn, told?.reason));
        Assert.Equal(stops ? 0 : 70, desk.Me.Currency.Gem);
    }

    [Theory]
    [InlineData("{", 8)]
    [InlineData("""["main"]""", 8)]
    [InlineData("null", 0)]
    [InlineData("""{"stars":null,"daily":null,"emotesId":null,"Tutorials":null,"main":1}""", 0)]
    [InlineData("""{"tierPack":[null],"levelPack":[null],"specialOffer":[null]}""", 0)]
    public void A_stored_text_that_cannot_be_read_costs_only_itself(string text, int mostErrors)
    {
        using var desk = new Desk();
        string[] keys = [USER_BANNED, USER_ITEM_EQUIPPED, USER_COMMON, USER_ONLINE_REWARD, USER_KING_STARS, USER_TOURNAMENT];
        var payload = Desk.Stored([.. keys.Select(key => (key, text))]);

        Assert.True(desk.Me.GetPlayerCombinedInfo(payload with { UserData = new() { [USER_INBOX] = text, [USER_TUTORIAL_STEP] = text } }));
        desk.World.Step(0);

        Assert.Equal((SceneName.Main_Menu, 70), (desk.World.Scenes.Active, desk.Me.Currency.Gem));
        // Unreadable data leaves the defaults in force, here the first four emotes, while the gems
        // of the same payload still arrive.
        Assert.Equal([0, 1, 2, 3], desk.Me.Emotes);
        Assert.Equal((0, 0), (desk.Me.KingStarModel.stars.Count, desk.Me.TournamentModel.daily.curId));
        Assert.False(desk.Me.HasAnyItemOffer());
        Assert.InRange(desk.World.Log.Errors, 0, mostErrors);
    }

    [Fact]
    public void Without_common_data_the_free_chest_is_there_and_the_crowns_are_overdue()
    {
        using var desk = new Desk();
        GlobalTimer.timeGetFreeChestLeftChanged += _ => Assert.Fail("Nobody is told.");

        desk.Me.GetPlayerCombinedInfo(Desk.Stored());

        // A chest is there with 14,400 seconds on the countdown; the next test sets the time one
        // second later, to 14,401, and there it is not.
        Assert.Equal(("{}", 14_400), (desk.Me.userCommonData, GlobalTimer.timeGetFreeChestLeft));
        Assert.True(desk.Me.HasFreeChest() && desk.Me.IsDailyDealRefeshable() && GlobalTimer.timeRefreshCrownFillLeft < 0);
    }

    [Fact]
    public void Common_data_sets_the_countdowns_and_reads_back_as_it_was_written()
    {
        using var desk = new Desk();
        var me = desk.Me;
        me.Statistics.AdsCountViewWoodenChest = 3;

        // Of the three tier packs the first is passed over despite its 20 seconds and the second
        // has no readable time, so tier 3 with 30 seconds is offered and sets the countdown. twc
        // has just run out at noon, which puts the count of watched chest ads back from 3 to 0.
        me.UpdateCommonData(new UserCommonData
        {
            tcf = Desk.In(10), tfc = Desk.In(14_401), twc = Desk.In(0), country = "VN", continent = "Atlantis",
            clanMemberInfo = new() { cn = "Tea & Co" },
            dailyDeal = new() { dt = Desk.In(-43_200) },
            tierPack = [new() { b = 1, t = Desk.In(20) }, new() { t = "soon" }, new() { tier = 3, t = Desk.In(30) }],
        });

        Assert.Equal((10, 30), (GlobalTimer.timeRefreshCrownFillLeft, GlobalTimer.timeTierPackLeft));
        Assert.Equal(0, me.Statistics.AdsCountViewWoodenChest);
        // A continent that nobody knows becomes AF, whereas a missing one in the profile below
        // becomes NA.
        Assert.Equal(("VN", ContinentCode.AF, "Tea & Co", 3), (me.Country, me.Continent, me.clanName, me.GetAvaiableTierPack()?.tier));
        Assert.False(me.HasFreeChest() || me.IsDailyDealRefeshable());
        Assert.Contains("\"kingUsed\":null", me.userCommonData);
        // The kept text has to equal a fresh serialization, nulls included, because it is stored
        // and read again as it is.
        Assert.Equal(me.userCommonData, AccountJson.Write(me.GetUserCommonData()));

        // The location in the profile outranks the stored one, so JP replaces VN.
        PlayerProfile abroad = new("ADA", "", [], [new("JP", null)]);
        me.GetPlayerCombinedInfo(Desk.Stored((USER_COMMON, me.userCommonData!)) with { PlayerProfile = abroad });
        Assert.Equal(("JP", ContinentCode.NA), (me.Country, me.Continent));
    }

    /// <summary>
    /// Only a record under main is reported as stored. A nickname_input at 1 is translated to step
    /// 21, while one at 0 and an empty text both mean step 0.
    /// </summary>
    [Theory]
    [InlineData("""{"Tutorials":[{"id":"main","st":7,"skp":false}]}""", 7, true)]
    [InlineData("""{"Tutorials":[{"id":"nickname_input","st":1}]}""", 21, false)]
    [InlineData("""{"Tutorials":[{"id":"nickname_input","st":0}]}""", 0, false)]
    [InlineData("", 0, false)]
    public void The_usher_hears_how_far_the_player_has_come(string text, int step, bool isStored)
    {
        using var desk = new Desk();
        var usher = new Listener();
        // The listener takes the usher's place before the payload is read, since progress is
        // reported during that call.
        desk.World.Set<Usher>(usher);

        desk.Me.GetPlayerCombinedInfo(Desk.Stored() with { UserData = new() { [USER_TUTORIAL_STEP] = text } });

        Assert.Equal((step, isStored), usher.Heard);
    }

    private sealed class Listener : Usher
    {
        public (int Step, bool IsStored)? Heard { get; private set; }

        /// <summary>
        /// Only the first tutorial is kept, so the list must have an entry even when the stored
        /// text was empty. Heard stays null if nobody calls, and the comparison then fails.
        /// </summary>
        public override void ProgressReceived(TutorialData progress, bool isStored) => Heard = (progress.Tutorials[0].st, isStored);
    }
}
