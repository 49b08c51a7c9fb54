/*
 * Checks the player model and the client helpers around it: currency, experience, inventory,
 * offers, mail, king stars, chests, leaderboards and unread counts. Tests that need a player open
 * a Desk, change the model directly or through the back end's data objects, and read the result at
 * once, without stepping the world. Because Desk enters a World and makes its player current, the
 * static managers used here work on that player until the Desk is disposed.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Game.Tests.Account;

public class PlayerTests
{
    [Fact]
    public void Listeners_hear_only_changes_and_nothing_after_the_data_is_cleared()
    {
        using var desk = new Desk();
        List<int> heard = [];
        // Gold is compared with the property to prove that the new value is in place before
        // listeners are told; otherwise int.MinValue would spoil the list.
        desk.Me.Currency.coinChanged += gold => heard.Add(gold == desk.Me.Currency.Gold ? gold : int.MinValue);
        desk.Me.Statistics.RankPointChanged += heard.Add;

        // Negative values become 0. Thus -20 changes nothing and is silent, the first 5 is heard
        // from both sources, the second is no change, and -1 brings both down to 0.
        foreach (int value in (int[])[-20, 5, 5, -1])
            desk.Me.Currency.Gold = desk.Me.Statistics.RankPoint = value;

        VNPlayersManager.Instance.ClearData();
        // The model still takes values after the clearing, but its listeners are gone, so 9 must
        // not be heard.
        desk.Me.Currency.Gold = desk.Me.Statistics.RankPoint = 9;

        Assert.Equal([5, 5, 0, 0], heard);
    }

    [Theory]
    [InlineData(1, 10, 10, 0.17f)]
    [InlineData(2, 73, 13, 0.162f)]
    [InlineData(2, 10, -50, 0f)]
    [InlineData(0, 10, 10, 0f)]
    [InlineData(41, 18_005, 5, 1f)]
    public void Experience_counts_from_the_beginning_of_the_level(int level, int exp, int within, float share)
    {
        using var desk = new Desk();
        (desk.Me.Statistics.Level, desk.Me.Statistics.Exp) = (level, exp);

        Assert.Equal((within, share), (desk.Me.GetAccountExp(), desk.Me.GetCurrentExpPercent()));
    }

    [Fact]
    public void A_newcomer_gets_a_name_even_where_the_host_forbids_its_beginning()
    {
        using var desk = new Desk();
        // Only the table of bad words is replaced, the others stay as loaded. Its one entry is the
        // very beginning of the guest name, so a plain check of the name would refuse every
        // candidate.
        desk.World.Set(QMConfigManager.Tables with { configBadWord = new(TableText.FromLines("Bad", "word\nguest\n")) });
        Assert.StartsWith("Guest", QMDataManager.GuestName());
    }

    [Fact]
    public void Items_are_sorted_by_their_class()
    {
        using var desk = new Desk();
        var inventory = desk.Me.Inventory;

        // Duplicates are treated differently by class: a later king replaces the earlier one,
        // while a daily reward keeps its first entry and so its rank of 0. A king without an
        // instance id and one whose class is written in lower case are left out.
        ItemInstance[] items =
        [
            new("king_1", CLASS_KING, "a"), new("king_1", CLASS_KING, "b") { RemainingUses = 3 }, new("king_2", CLASS_KING, ""),
            new("king_3", "king", "c"),
            new("ssr_card", CLASS_SSR, "d") { RemainingUses = 2 }, new("lost", CLASS_SSR, "e") { RemainingUses = 3 },
            new("Exp_Boost_1", CLASS_BOOSTER, "f") { CustomData = new() { ["value"] = "4" } }, new("Exp_Boost_1", CLASS_BOOSTER, "f"),
            new("Crown_Boost_1", CLASS_BOOSTER, "g") { CustomData = new() { ["value"] = "abc" } },
            new("day", CLASS_DAILY_REWARD, "h"), new("day", CLASS_DAILY_REWARD, "h") { CustomData = new() { ["rank"] = "5" } },
        ];

        Array.ForEach(items, inventory.AddItem);

        // Three uses of king_1 count as two pieces of material, since one is the king himself.
        Assert.Equal(("b", 2), (Assert.Single(inventory.listKings).Value.instanceId, QMKingStarClient.FindMyMaterialKing("king_1")));
        // The chance adds up the uses of both cards, 2 + 3, although just one of them gets into
        // the owned list.
        Assert.Equal((5, 58), (inventory.GetSSRInfo().Chance, Assert.Single(inventory.GetSSRInfo().SSROwned)));
        // Boosters are found without regard to case or to the number at the end of the id. A
        // second grant without a value does not wipe out the 4, and abc counts as 0.
        Assert.Equal((4, 0), (inventory.GetBoosterValue("EXP_BOOST"), inventory.GetBoosterValue("CROWN_BOOST")));
        Assert.Equal(0, Assert.Single(inventory.dailyRewards).Value);

        inventory.TryRemoveDailyWeeklyRewards("h");
        Assert.False(desk.Me.HasGiftbox());
    }

    [Fact]
    public void Gift_boxes_and_offers_make_sense_once_the_catalogue_has_come()
    {
        using var desk = new Desk(("ConfigSpecialOfferProduct", "productId\ttitle\tprice\nsold\tTea\t1\n"));
        var me = desk.Me;

        me.Inventory.AddItem(new ItemGrantResponse { id = "box", instanceId = "1", itemClass = CLASS_GIFTBOX });
        string soon = Desk.In(9);
        me.specialOffers = [new() { id = "over", t = Desk.In(0) }, new() { id = "unsold", t = soon }, new() { id = "tea", t = soon }];
        // Running offers stay hidden until the catalogue is there, because their product is named
        // in the catalogue's custom data.
        Assert.Null(me.GetAvaiableSpecialOffers());

        // The box was granted before this, so the arriving catalogue has to fill in its
        // description, tags and custom data afterwards. Of the offers, over has run out and unsold
        // names a product missing from the table, which leaves tea with 9 seconds.
        QMDataManager.ReceivedCatalogItems(
        [
            new("box", CLASS_GIFTBOX, "Box", "Rattles.", [CHEST_GOLD]) { CustomData = """{"ava_frame_id":"2"}""" },
            Offer("over", "sold"), Offer("unsold", "other"), Offer("tea", "sold"),
        ]);

        var box = me.giftboxes["1"];
        Assert.Equal(("Rattles.", CHEST_GOLD, "2"), (box.description, box.tags, box.customData![ITEM_AVA_FRAME]));
        Assert.Equal([("tea", 9)], me.GetAvaiableSpecialOffers()!.Select(offer => (offer.Key.ItemId, offer.Value)));
        Assert.Null(me.GetFirstSpecialOffer());

        static CatalogItem Offer(string id, string product) =>
            new(id, CLASS_SPECIAL_OFFER, "", "", []) { CustomData = $$"""{"productId":"{{product}}","gemReward":5}""" };
    }

    [Fact]
    public void A_mail_that_is_thrown_away_is_gone_from_the_back_end_too()
    {
        using var desk = new Desk();
        List<UserDataRequest> written = [];
        desk.Answer(BackEndCalls.UpdateUserData, data => { written.Add(data); return Nothing.Value; });

        // There is no inbox yet, and later no mail 3; neither case may fail or write anything.
        // Only the removal of mail 1 sends the remaining inbox, with mail 2 in it, to the back
        // end.
        desk.Me.RemoveInboxById(1);
        desk.Me.inbox = new() { listInboxes = [new() { id = 1 }, new() { id = 2 }] };
        desk.Me.RemoveInboxById(3);
        desk.Me.RemoveInboxById(1);

        Assert.Equal(USER_INBOX, Assert.Single(written).Key);
        Assert.Equal(2, Assert.Single(AccountJson.Read<PFInbox>(written[0].Value)!.listInboxes!).id);
    }

    [Fact]
    public void A_king_at_his_last_star_has_no_price()
    {
        using var desk = new Desk();
        var stars = desk.Me.KingStarModel;
        Assert.Equal(400, QMKingStarClient.FindGoldRequire(stars, "king_1"));
        Assert.Equal(2, QMKingStarClient.FindMaterialKingRequire(stars, "king_1"));

        stars.SetStar("king_1", 3);
        // The number 0 and the id king_1 lead to the same star. Null stands for "no price", both
        // at the last star and for a king who does not exist.
        Assert.Equal((3, null), (QMKingStarClient.FindStar(stars, 0), QMKingStarClient.FindGoldRequire(stars, "king_1")));
        Assert.Null(QMKingStarClient.FindGoldRequire(stars, "nobody"));
    }

    [Fact]
    public void A_chest_is_known_by_its_type_and_by_its_id()
    {
        // Going there and back for each value of the enum fails as soon as two types share an id
        // or a new type has none.
        Assert.All(Enum.GetValues<ChestType>(), type =>
            Assert.Equal(type, QMSharedUtils.GetChestTypeById(QMSharedUtils.GetChestIdByType(type))));
    }

    [Fact]
    public void A_leaderboard_has_a_row_for_each_player_even_when_a_column_is_short()
    {
        var page = new PFLeaderboardCollection { arrPlayFabIds = ["A", "B"], arrRank = [7] };

        // The collections are built once and handed out again until Reset; after that they are
        // built anew, with 0 for the rank missing from the short column.
        Assert.Same(page.SetToCollections(), page.SetToCollections());
        page.Reset();
        Assert.Equal([7, 0], page.GetRanks()!);
    }

    [Fact]
    public void What_is_unread_leaves_out_read_news_and_his_own_lines()
    {
        using var desk = new Desk();
        desk.World.Preferences.Set(SaveTag.ListNewsRead, "3,7");

        QMDataManager.AddNewClanChat(new() { s = "ADA" });
        QMDataManager.AddNewClanChat(new() { s = "BO" });
        // The preference holds the read ids separated by commas, so 3 and 7 drop out and 5
        // remains. The player is ADA, so of the two chat lines only BO's is counted.
        var unread = QMDataManager.NewsUnRead([.. "3 5 7".Split(' ').Select(id => new TitleNewsItem(id, "", "", Desk.Noon))]);

        Assert.Equal(("5", 1), (Assert.Single(unread!).NewsId, QMDataManager.NumClanChatNoti));
    }
}
