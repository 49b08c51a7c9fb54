/*
 * Drives a simulated player through the requests of the menus and checks the answer, the change to
 * her account or the reason for a refusal. The scripts lie in tables from a name to an action on a
 * Visit. The single test method joins the tables, runs every script against its own Counter, and
 * gathers the types of the requests sent. At the end it compares these with the concrete request
 * types found by reflection, so a request without a script fails the test. Scripts share no
 * account, but the steps within one depend on what the earlier steps spent, granted or waited for.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Wire.ChestOpenType;
using static Quellmark.Game.Wire.ErrorCode;

namespace Quellmark.Simulations.Services;

/// <summary>
/// Every request there is, through the client's own classes to the real services. After each the client's model must equal the store,
/// and a refusal must have left the store as it was. Ada has what everybody starts with: 200 gold, 60 gems, 10 crowns.
/// </summary>
public sealed partial class RequestTests
{
    /// <summary>
    /// In these scripts Gets expects an answer and may name the change to the account, IsRefused
    /// expects an error code, and Has alters the account without a request, to reach a state that
    /// would take long to play for. A change of null names no expected change, for results that are
    /// checked by hand or depend on what was drawn or offered.
    /// </summary>
    private static readonly Dictionary<string, Action<Visit>> ofTheMenu = new()
    {
        ["name: the first is free, the second costs, the third is too dear"] = ada =>
        {
            ada.Gets<ChangeNameResponse>(new ChangeNameRequest("Zoë"));
            // A name that differs from her own only in its capitals is a new name and is paid for.
            // The 50 gems leave 10 of her 60, too few for a third name.
            ada.Gets<ChangeNameResponse>(new ChangeNameRequest("ZOË"), "GE-50");
            ada.IsRefused(new ChangeNameRequest("Third"), NOT_ENOUGH_GEM);
            Assert.Equal("ZOË", ada.Stored.Name);
        },
        ["name: taken, or her own"] = ada =>
        {
            ada.Meets("Bob");
            // Names are compared without regard to capitals, so Bob's is taken in any spelling.
            // Her own unchanged name has an error code of its own.
            ada.IsRefused(new ChangeNameRequest("bOB"), NameNotAvailable);
            ada.IsRefused(new ChangeNameRequest("Ada"), CHANGE_NAME_ALREADY);
        },
        ["name: blanks, rudeness, any length; SQL and markup are only signs"] = ada =>
        {
            // The first text is 12 characters long, the same as the one accepted at the end of
            // this script, but it holds spaces. The others have a space, a line break, a sign that
            // turns the writing direction, a forbidden word inside, no characters, and two where
            // three are enough.
            foreach (string name in (string[])["a' OR '1'='1", "A da", "Ada\n", "A\u202Eda", "xAdminx", "", "Al"])
                ada.IsRefused(new ChangeNameRequest(name), CHANGE_NAME_ERROR);

            // No screen could draw these, and the last ones show nothing at all.
            foreach (string name in (string[])["山田太郎", "שלום", "मीरा", "ㅤㅤㅤ"])
                ada.IsRefused(new ChangeNameRequest(name), CHANGE_NAME_ERROR);

            // The limit lies between this and the last line: 13 characters are refused, while the
            // 12 of the accepted name pass. The 4000 show that a very long name gets the same
            // plain refusal.
            ada.IsRefused(new ChangeNameRequest(new string('a', 13)), CHANGE_NAME_ERROR);
            ada.IsRefused(new ChangeNameRequest(new string('a', 4000)), CHANGE_NAME_ERROR);
            ada.Gets<ChangeNameResponse>(new ChangeNameRequest("';--<b>A</b>"));
        },
        ["profile and search"] = ada =>
        {
            string bob = ada.Meets("Bob", account =>
            {
                // Three copies of king_4 count as one king, which with the king she starts with
                // makes the 2 expected below. The hundred ssr_card likewise count as 1.
                account.Grant([new("king_4", 3), new("ssr_card", 100)]);
                account.Common.chessUsed = [new() { id = 7, c = 1 }, new() { id = 9, c = 5 }];
            });

            var profile = ada.Gets<GetUserProfileResponse>(new GetUserProfileRequest(bob)).packet;
            Assert.Equal(("Bob", 2, 1), (profile.nickname, profile.kingUnlocked, profile.ssrUnlocked));
            // Most used first: piece 9 with a count of 5 comes before piece 7 with 1, although
            // they were stored the other way round.
            Assert.Equal([9, 7], profile.listChessMostUsed);
            Assert.Equal("Bob", ada.Gets<SearchFriendsResponse>(new SearchFriendRequest(bob)).packet!.nickname);
            // The text is looked up as an id like any other and matches nobody.
            ada.IsRefused(new GetUserProfileRequest("' OR 1=1 --"), NOT_FOUND);
            ada.IsRefused(new SearchFriendRequest("bot_01"), NOT_FOUND);
        },
        ["equip"] = ada =>
        {
            ada.IsRefused(new EquipKingRequest(1), EQUIP_KING_ID_NOT_FOUND_INVENTORY);
            ada.IsRefused(new EquipArenaRequest(2), EQUIP_ARENA_ID_NOT_FOUND_INVENTORY);
            ada.IsRefused(new EquipAvatarRequest(-1), EQUIP_AVATAR_ID_NOT_FOUND_INVENTORY);
            ada.IsRefused(new EquipEmoteRequest(5, 0), EUIP_EMOTE_ID_NOT_FOUND_INVENTORY);
            // The second number is the place for the emote. Place 4 is refused as a wrong
            // parameter, while 3 is filled further down.
            ada.IsRefused(new EquipEmoteRequest(1, 4), InvalidParams);

            // Kings are counted from 0 in the request, so king_2 is worn by asking for 1. The
            // arena, avatar and emote are asked for by the number in their item id.
            ada.Has(account => account.Grant([new("king_2", 1), new("arena_2", 1), new("avatar_3", 1), new("emote_5", 1)]));
            ada.Gets<EquipKingResponse>(new EquipKingRequest(0));
            ada.Gets<EquipKingResponse>(new EquipKingRequest(1));
            ada.Gets<EquipArenaResponse>(new EquipArenaRequest(2));
            ada.Gets<EquipAvatarResponse>(new EquipAvatarRequest(3));
            ada.Gets<EquipEmoteResponse>(new EquipEmoteRequest(5, 3));
            Assert.Equal((1, 2, 3, 5), (ada.Me.KingIdEquipped, ada.Me.ArenaIdEquipped, ada.Me.AvatarIdEquipped, ada.Me.Emotes[3]));
        },
        ["upgrade a king to his last star"] = ada =>
        {
            static UpgradeKingRequest To(int star, string king = "king_1") => new() { kingItemId = king, uptoStar = star };

            ada.IsRefused(To(2, "arena_0"), UPGRADE_KING_CFG_NOT_EXIST);
            // Gold is looked at before copies: she lacks both here and hears only of the gold.
            // Once she has the gold, the same request is refused for the copies.
            ada.IsRefused(To(2), NOT_ENOUGHT_GOLD);
            // 200 + 1400 gold is exactly the 400 and 1200 that both upgrades cost. Two copies of
            // king_1 are still too few for a price of 2, because one copy must stay with her.
            ada.Has(account => account.Grant([new(GOLD, 1400), new("king_1", 1)]));
            ada.IsRefused(To(2), UPGRADE_KING_NOT_ENOUGHT_KING);
            // Now there are 8 copies. The upgrades take 2 and 5, which leaves the one she must
            // keep.
            ada.Has(account => account.Grant("king_1", 6));
            // Stars are gained one at a time: from the first she cannot ask for the third, nor for
            // the second again once she has it.
            ada.IsRefused(To(3), UPGRADE_KING_WRONG_NEXT_STAR);
            ada.Gets<UpgradeKingResponse>(To(2), "GO-400 king_1-2");
            ada.IsRefused(To(2), UPGRADE_KING_WRONG_NEXT_STAR);
            ada.Gets<UpgradeKingResponse>(To(3), "GO-1200 king_1-5");
            ada.IsRefused(To(4), UPGRADE_KING_MAX_STAR);
        },
        ["crown fill"] = ada =>
        {
            ada.Has(account => account.TryPay(CROWN_FILL, 30));
            var fill = ada.Gets<RefreshCrownFillResponse>(new RefreshCrownFillRequest());
            // Asking does not fill anything up before its time: the 30 paid are still missing, and
            // the time given is the start of the next day, written with the month first.
            Assert.Equal((70, "01/02/2026 00:00:00"), (fill.userCrownFill, fill.time));
        },
        ["chests for gems"] = ada =>
        {
            ada.IsRefused(new OpenChestRequest(ChestType.PLATINUM, BUY_GEM), NOT_ENOUGH_GEM);
            ada.IsRefused(new OpenChestRequest((ChestType)7, BUY_GEM), CONF_OPEN_CHEST_NOT_FOUND);
            // This chest costs all of her 60 gems, which is why the dearer one had to be refused
            // before it.
            ada.Opens(ChestType.GOLD, BUY_GEM, cards: 2, gems: 60);
            // The four chests below cost 120 + 200 + 300 + 500 = 1120, and the twenty Immortals
            // 18,000. Together that is 19,120, so the grant suffices whatever gems the chests
            // hold.
            ada.Has(account => account.Grant(GEM, 20_000));
            ada.Opens(ChestType.PLATINUM, BUY_GEM, cards: 3, gems: 120);
            ada.Opens(ChestType.CRYSTAL, BUY_GEM, cards: 4, gems: 200);
            ada.Opens(ChestType.EPIC, BUY_GEM, cards: 4, gems: 300);
            ada.Opens(ChestType.LEGENDARY, BUY_GEM, cards: 5, gems: 500);

            // Enough for second copies of kings and for an Ultimate, whose uses the client must add up as the store does.
            for (int i = 0; i < 20; i++)
                ada.Opens(ChestType.IMMORTAL, BUY_GEM, cards: 6, gems: 900);

            // Without this the loop could pass with no Ultimate drawn, and the adding up of its
            // uses would not have been tested.
            Assert.NotEmpty(ada.Me.Inventory.listSSR);
        },
        ["no way to a chest leads to a better one"] = ada =>
        {
            // A way of opening is checked together with the chest it is asked for. CROWN, FREE,
            // ADS and CP each open some other chest in these scripts, and 9 is no defined way at
            // all.
            foreach (var way in (ChestOpenType[])[ChestOpenType.CROWN, FREE, ADS, CP, (ChestOpenType)9])
                ada.IsRefused(new OpenChestRequest(ChestType.IMMORTAL, way), OPEN_CHEST_INVALID);

            ada.IsRefused(new OpenChestRequest(ChestType.WOODEN, BUY_GEM), OPEN_CHEST_INVALID);
        },
        ["chests for crowns, videos and points"] = ada =>
        {
            ada.Opens(ChestType.GOLD, ChestOpenType.CROWN, cards: 2);
            // The first chest left her with too few of her 10 crowns for a second one.
            ada.IsRefused(new OpenChestRequest(ChestType.GOLD, ChestOpenType.CROWN), NOT_ENOUGH_CROWN);

            for (int i = 0; i < 3; i++)
                ada.Opens(ChestType.WOODEN, ADS, cards: 1);

            ada.IsRefused(new OpenChestRequest(ChestType.WOODEN, ADS), LIMIT_ADS_WOODEN_CHEST);
            ada.IsRefused(new OpenChestRequest(ChestType.CRYSTAL, CP), NOT_ENOUGH_CHEST_POINT);
            // The points are the count of opened chests itself. Adding 6 lets the request that was
            // just refused pass, and opening the chest spends the count, so that it ends at 1
            // instead of growing further.
            ada.Has(account => account[STAT_COUNT_CHEST_OPENED] += 6);
            ada.Opens(ChestType.CRYSTAL, CP, cards: 4);
            Assert.Equal(1, ada.Me.Statistics.CountChestOpened);
        },
        ["the free chest, and videos that shorten its wait"] = ada =>
        {
            // There is no wait to shorten until the first free chest has been taken.
            ada.IsRefused(new AdsReduceTimeFreeChestRequest(), CHEST_NOT_IN_COUNTDOWN);
            ada.Opens(ChestType.GOLD, FREE, cards: 2);
            ada.IsRefused(new OpenChestRequest(ChestType.GOLD, FREE), FREE_CHEST_IN_COUNTDOWN);

            for (int i = 0; i < 3; i++)
                ada.Gets<AdsReduceTimeFreeChestResponse>(new AdsReduceTimeFreeChestRequest());

            ada.IsRefused(new AdsReduceTimeFreeChestRequest(), LIMIT_ADS_REDUCE_TIME_CHEST);
            // The count of shortenings is set back to 0 so that its limit, just reached, cannot
            // hide the other one, which is on the streak of videos viewed.
            ada.Has(account => (account[STAT_ADS_REDUCE_TIME_CHEST], account[STAT_ADS_VIEW_STREAK]) = (0, 4));
            ada.IsRefused(new AdsReduceTimeFreeChestRequest(), LIMIT_ADS_VIEW_STREAK);

            ada.Gets<AdsGetTimeFreeChestResponse>(new AdsGetTimeFreeChestRequest());
            Assert.Equal(ada.Stored.Common.tfc, ada.Gets<AdsGetFreeChestResponse>(new AdsGetFreeChestRequest()).newTime);
            // The time left may have run on a little since it was set, hence a range. Its upper
            // end is the wait on the next line, after which the chest is due for any value in the
            // range.
            Assert.InRange(ada.Client.Ask(() => GlobalTimer.timeGetFreeChestLeft), 8980, 9000);
            ada.Waits(9000);
            ada.Opens(ChestType.GOLD, FREE, cards: 2);
        },
        ["gold, boosters and emotes"] = ada =>
        {
            ada.IsRefused(new BuyGoldRequest(0), CONF_SHOP_GOLD_NOT_FOUND);
            // GEM is a real item id but not a booster, so it must not be found in the booster
            // shop.
            ada.IsRefused(new BuyBoosterRequest(GEM), CONF_SHOP_BOOSTER_NOT_FOUND);
            ada.IsRefused(new BuyEmoteRequest(99), CONF_EMOTE_NOT_FOUND);
            ada.IsRefused(new BuyEmoteRequest(0), EMOTE_ALREADY_HAVE);

            // Two boosters at 30 gems spend all 60. The three refusals after them therefore
            // concern goods that do exist and fail only on the price.
            ada.Gets<BuyBoosterResponse>(new BuyBoosterRequest(Boosters.Exp), "GE-30 Exp_Boost_1+3");
            ada.Gets<BuyBoosterResponse>(new BuyBoosterRequest(Boosters.Exp), "GE-30 Exp_Boost_1+3");
            ada.IsRefused(new BuyBoosterRequest(Boosters.Crown), NOT_ENOUGH_GEM);
            ada.IsRefused(new BuyGoldRequest(1), NOT_ENOUGH_GEM);
            ada.IsRefused(new BuyEmoteRequest(7), NOT_ENOUGH_GEM);

            ada.Has(account => account.Grant(GEM, 200));
            ada.Gets<BuyGoldResponse>(new BuyGoldRequest(2), "GO+900 GE-80");
            // The emote is read from the deal of the day, so the script does not depend on which
            // one is offered. Of the 200 gems, 120 are left for it after the gold.
            int offered = ada.Me.dailyDeal!.emotes![0].cid;
            ada.Gets<BuyEmoteResponse>(new BuyEmoteRequest(offered), change: null, MessageType.OnBuyEmoteSuccess);
            ada.IsRefused(new BuyEmoteRequest(offered), EMOTE_ALREADY_HAVE);
        },
        ["every deal of the day, once"] = ada =>
        {
            var deals = ada.Gets<GetDailyDealResponse>(new GetDailyDealRequest()).packet.list!;
            // The scripts below rely on this order: two chests, then an avatar, an arena and a
            // king, told apart by the first two letters of their ids.
            Assert.Equal(["CH", "CH", "av", "ar", "ki"], deals.Select(deal => deal.rid![..2]));
            ada.IsRefused(new BuyDailyDealRequest(-1), DAILY_DEAL_ID_NOT_FOUND);
            ada.IsRefused(new BuyDailyDealRequest(deals[4].id), NOT_ENOUGH_GEM);

            // She now owns the avatar and two copies of the king. An avatar can be had once, so
            // its deal is refused, while kings add up and the deal goes through.
            ada.Has(account => account.Grant([new(GEM, 1000), new(deals[2].rid!, 1), new(deals[4].rid!, 2)]));
            ada.IsRefused(new BuyDailyDealRequest(deals[2].id), ITEM_INVENTORY_EXISTED);
            ada.Gets<BuyDailyDealResponse>(new BuyDailyDealRequest(deals[3].id), $"GE-140 {deals[3].rid}+1");
            ada.Gets<BuyDailyDealResponse>(new BuyDailyDealRequest(deals[4].id), $"GE-180 {deals[4].rid}+1", MessageType.OnGrantNewItem);
            Assert.NotNull(ada.Gets<BuyDailyDealResponse>(new BuyDailyDealRequest(deals[0].id), change: null).packet.chestRewardResponse);
            ada.IsRefused(new BuyDailyDealRequest(deals[0].id), DAILY_DEAL_BOUGHT_ALREADY);

            // A chest makes the client read its common data anew: what she has bought must stay bought.
            ada.Opens(ChestType.GOLD, FREE, cards: 2);
        },
        ["trades"] = ada =>
        {
            // On the first of a month three spare Aldwins buy a Tinwald.
            ada.Has(account => account.Grant("king_1", 2));
            // The trade costs 3 copies of king_1 and she has exactly 3, but one must stay with
            // her, so only two are to spare.
            ada.IsRefused(new ExchangeItemRequest(0), EXCHANGE_ITEM_USER_INVALID);
            ada.IsRefused(new ExchangeItemRequest(2), EXCHANGE_ITEM_INVALID_INDEX);
            ada.IsRefused(new ExchangeItemRequest(-1), EXCHANGE_ITEM_INVALID_INDEX);
            // With 7 copies the trade leaves 4, enough for a second one. The refusal after it
            // therefore comes from having traded already and not from a lack of copies.
            ada.Has(account => account.Grant("king_1", 4));
            ada.Gets<ExchangeItemResponse>(new ExchangeItemRequest(0), "king_1-3 king_3+1", MessageType.OnExchangeItemSuccess);
            ada.IsRefused(new ExchangeItemRequest(0), EXCHANGED_ITEM);

            // Who has only the first half of a price keeps it.
            var half = ada.Client.Ask(() => QMDataManager.tradeOffer![0].items![1].exchangeItems![0]);
            // One more than the price asks, so that a copy she has to keep cannot be the reason
            // for the refusal.
            ada.Has(account => account.Grant(half.itemId!, half.num + 1));
            ada.IsRefused(new ExchangeItemRequest(1), EXCHANGE_ITEM_USER_INVALID);
        },
        ["the welcome gift"] = ada =>
        {
            var box = Assert.Single(ada.Me.giftboxes.Values);
            Assert.Equal((CHEST_GOLD, 40), (box.tags, box.container!.VirtualCurrencyContents[GEM]));

            var gift = ada.Gets<ClaimGiftBoxResponse>(new ClaimGiftBoxRequest(box.instanceId), null, MessageType.OnClaimedGiftBoxSuccess);
            // Her 60 gems and the 40 in the box make 100. The chest in the box adds a drawn
            // number, which is taken from the answer.
            Assert.Equal(100 + gift.packet.chestRewardResponse!.gemReward, ada.Me.Currency.Gem);
            Assert.Equal((15, 7), (ada.Me.Currency.Crown, ada.Me.AvatarFrameEquipped));
            ada.IsRefused(new ClaimGiftBoxRequest(box.instanceId), ITEM_NOT_FOUND);
        },
        ["rewards for staying, one after the other"] = ada =>
        {
            ada.IsRefused(new ClaimOnlineRewardRequest(-1, false), ONLINE_REWARD_INDEX_INVALID);
            // Reward 1 cannot be taken before reward 0. Once 0 is claimed, the same request is
            // refused because of the wait between the rewards.
            ada.IsRefused(new ClaimOnlineRewardRequest(1, false), ONLINE_REWARD_TIME_INVALID);
            ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(0, isX2: true), "GO+100", MessageType.OnUpdateOnlineReward);
            ada.IsRefused(new ClaimOnlineRewardRequest(0, false), ONLINE_REWARD_HAD_CLAIMED);
            ada.IsRefused(new ClaimOnlineRewardRequest(1, false), ONLINE_REWARD_TIME_ON_COOLDOWN);

            // The position in this list starts at 0, so index + 1 asks for rewards 1 to 4, each
            // half an hour after the one before. The last reward below is given 45 minutes.
            foreach (var (index, change) in ((string[])["GE+5", "CR+2", "Exp_Boost_1+1", "GE+10"]).Index())
            {
                ada.Waits(1800);
                ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(index + 1, false), change);
            }

            ada.Waits(2700);
            var last = ada.Gets<ClaimOnlineRewardResponse>(new ClaimOnlineRewardRequest(5, isX2: true), change: null).packet;
            Assert.Equal(4, last.chestRewardResponse!.itemsReward!.Count);
            // The client keeps its own count in its preferences, here 6 for rewards 0 to 5.
            Assert.Equal(6, ada.Client.World.Preferences.GetInt(SaveTag.CollectOnlineRewardStreak));
        },
        ["the reward for a video comes back"] = ada =>
        {
            ada.IsRefused(new ClaimAdsOnlineRewardRequest(1), ONLINE_REWARD_INDEX_INVALID);
            ada.Gets<ClaimAdsOnlineRewardResponse>(new ClaimAdsOnlineRewardRequest(0), "GE+5", MessageType.OnUpdateOnlineReward);
            ada.IsRefused(new ClaimAdsOnlineRewardRequest(0), ONLINE_REWARD_TIME_ON_COOLDOWN);
            // An hour later the same index pays again, unlike the rewards for staying, which are
            // gone once claimed.
            ada.Waits(3600);
            ada.Gets<ClaimAdsOnlineRewardResponse>(new ClaimAdsOnlineRewardRequest(0), "GE+5");
        },
        ["following a page is rewarded once"] = ada =>
        {
            ada.IsRefused(new SubscribeFreeGiftRequest(SocialType.DISCORD), SUBSCRIBED_TYPE_INVALID);

            var services = ada.Counter.Services.World;
            // The first refusal came from tables without a reward for this page, so they are
            // replaced by a copy with one worth 25 gems. The Counter belongs to this script alone,
            // and the change ends with it.
            services.Set(services.Find<GameTables>()! with { configSocialReward = new(TableText.FromLines("", "\n3\t\t\t\t25\t")) });

            ada.Gets<SubscribeFreeGiftResponse>(new SubscribeFreeGiftRequest(SocialType.DISCORD), "GE+25");
            // The pages she follows are bits of one number, and this one sets bit 3.
            Assert.Equal(1 << 3, ada.Me.Statistics.subscribe);
            ada.IsRefused(new SubscribeFreeGiftRequest(SocialType.DISCORD), SUBSCRIBED_ALREADY);
        },
        ["friends"] = ada =>
        {
            var bob = ada.Counter.Enrol("Bob");
            string cleo = ada.Meets("Cleo");
            // A match played together makes Cleo a suggestion for Ada.
            ada.Counter.Services.Running.Friends.NoteMatch([ada.Client.Id, cleo]);

            // Writes requests, suggestions and friends in this order with bars between them, and
            // the status behind each name. An empty list leaves nothing between its bars.
            string Lists()
            {
                var lists = ada.Gets<MS_GetFriendsResponse>(new GetFriendsRequest()).packet!;
                return string.Join(" | ", new[] { lists.requestList!, lists.suggestList!, lists.friendList! }
                    .Select(list => string.Join(' ', list.Select(row => $"{row.userName}{row.status}"))));
            }

            void BobAsks() => ada.Counter.Ask<MS_FriendActionResponse>(bob, new FriendActionRequest(ada.Client.Id, FriendAction.Request));
            void Answer(FriendAction action) => ada.Gets<MS_FriendActionResponse>(new FriendActionRequest(bob.Id, action));

            Assert.Equal(" | Cleo0 Bob1 | ", Lists());
            ada.IsRefused(new FriendActionRequest(bob.Id, FriendAction.Accept), ADD_FRIEND_ERROR);
            ada.IsRefused(new FriendActionRequest(ada.Client.Id, FriendAction.Request), InvalidParams);
            ada.IsRefused(new FriendActionRequest("nobody", FriendAction.Request), NOT_FOUND);
            BobAsks();
            Assert.Equal("Bob1 | Cleo0 | ", Lists());
            Assert.Equal(2, ada.Client.Ask(() => Game.Badges.UINotificationManager.Instance._FriendTab.AmountUnRead));
            // A rejected Bob goes back to the suggestions and may ask again, which he does next.
            Answer(FriendAction.Reject);
            Assert.Equal(" | Cleo0 Bob1 | ", Lists());
            BobAsks();
            Answer(FriendAction.Accept);
            Assert.Equal(" | Cleo0 | Bob1", Lists());
            Answer(FriendAction.Remove);
            // The friendship must be gone on Bob's side too, although only Ada removed it.
            Assert.Empty(ada.Counter.Services.Running.Friends.Of(bob.Id));
        },
        ["leaderboards"] = ada =>
        {
            ada.Meets("Bob", account => account[STAT_RANK_POINT] = 300);
            ada.Meets("Cleo", account => account[STAT_RANK_POINT] = 20);
            ada.Has(account => account[STAT_RANK_POINT] = 120);
            ada.Gets<GetCustomLeaderboardResponse>(new GetCustomLeaderboardRequest(local: true));

            // A request for the local board must not fill the global one.
            Assert.Null(ada.Client.Ask(() => QMDataManager.globalLeaderboard));
            var board = ada.Client.Ask(() => QMDataManager.localLeaderboard!.collections!);
            // The rows come with the highest points first and ranks counted from 0, so Ada with
            // 120 has rank 1 between 300 and 20. The separate call below must give the same
            // position.
            Assert.Equal(["0 Bob 300", "1 Ada 120", "2 Cleo 20"], board.Select(row => $"{row.idxRank} {row.displayName} {row.statValue}"));
            Assert.Equal(1, ada.Counter.Call(ada.Client, BackEndCalls.GetLeaderboardAroundPlayer, new(STAT_RANK_POINT)).Answer!.Position);
        },
        ["the chat's backlog"] = ada =>
        {
            // Sending a chat message is not a request with an answer, so the simulation runs on
            // for a moment to let it arrive before the backlog is asked for.
            ada.Client.Do(() => ada.Client.Link.SendPublicMessage("Tea?"));
            ada.Counter.Simulation.Run(0.3);
            ada.Gets<GetGlobalChatResponse>(new GetGlobalChatRequest(), "", MessageType.OnReceivedAllGlobalChat);
            Assert.Equal("Tea?", Assert.Single(ada.Client.Ask(() => QMDataManager.globalLogChat!)).m);
        },
        ["there are no clans, and what no screen sends has no answerer"] = ada =>
        {
            ada.IsRefused(new GetClanInfoRequest("1", "Pawns", isMyClan: true), ProfileDoesNotExist);

            IVNURequest[] aboutClans =
            [
                new CreateClanRequest("Pawns", "", 0, ClanJoinType.OPEN, 1, "US"), new JoinClanRequest("1"), new LeaveClanRequest(),
                new KickMemberClanRequest("2"), new ChangeMemberRoleRequest("2", ClanMemberType.ELDER),
                new ApplicationClanRequest(ClanAction.ACCEPT, new()), new InvitationClanRequest(ClanAction.SEND, "1", "2"),
                new BlockClanRequest(ClanAction.REMOVE, new()), new GetClanChatRequest(),
                new SearchClanRequest("Pawns", ClanJoinType.OPEN, 0, true, false),
                new ChangeClanSettingRequest("", 0, ClanJoinType.CLOSED, 1, "US"), new SendMailInClanRequest("Hello"),
            ];

            // Refused requests count as sent, too. That is how requests with no working answer
            // pass the check for completeness at the end of the test.
            Array.ForEach(aboutClans, request => ada.IsRefused(request, CLAN_NOT_FOUND));
            ada.IsRefused(new TestRequest(), WRONG_TYPE_REQUEST_HANDLER);
            ada.IsRefused(new AuthTicketRequest("1", "2"), WRONG_TYPE_REQUEST_HANDLER);
            ada.IsRefused(new AuthRetryRequest("1", "2"), WRONG_TYPE_REQUEST_HANDLER);
        },
    };

    [Fact]
    public void Client_and_store_agree_after_every_request()
    {
        // Joining throws if both tables use the same name, so no script can silently replace
        // another.
        var rows = ofTheMenu.Concat(ofMatchesAndParties).ToDictionary();
        HashSet<Type> sent = [];

        // Assert.All goes on after a failing script and reports the failures together, under their
        // names. The check for completeness is reached only when all of them have passed.
        Assert.All(rows.Keys, row =>
        {
            using var counter = new Counter();
            var ada = new Visit(counter);
            rows[row](ada);
            // Errors inside the simulation fail the script even if every answer was as expected.
            Assert.Empty(counter.Simulation.Errors);
            sent.UnionWith(ada.Sent);
        });

        // A new request needs its row.
        var all = typeof(IVNURequest).Assembly.GetTypes().Where(type => !type.IsAbstract && type.IsAssignableTo(typeof(IVNURequest)));
        // Fails with the types that no script has sent. Abstract types and the interface itself
        // are left out, and only the assembly that holds the interface is searched.
        Assert.Empty(all.Except(sent));
    }
}
