/*
 * Buys, trades and opens chests in the shop and holds the result against the account on the
 * services. Single purchases are written as an Errand: steps that lead up to the deed, the button
 * that does it, and what must be true afterwards. Tests that need several purchases, a cut line or
 * another day build an evening of their own and dispose of it at the end. Choose opens the shop
 * and presses a tile, and OfferDeals puts fixed goods on sale, so that prices and ids are known.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations;

public sealed class ShopTests
{
    /// <summary>
    /// The gems a rich player starts with. Expected balances are reckoned from it, so it has to
    /// change together with that starting account.
    /// </summary>
    private const int RichGems = 12_460;

    [Theory]
    [InlineData(CHEST_GOLD)]
    [InlineData(CHEST_PLATINUM)]
    [InlineData(CHEST_CRYSTAL)]
    [InlineData(CHEST_EPIC)]
    [InlineData(CHEST_LEGENDARY)]
    [InlineData(CHEST_IMMORTAL)]
    public void A_chest_is_sold_once_for_what_its_tag_says(string chest) => new Errand(ada => Choose(ada, chest), "Buy")
    {
        Costs = GEM,
        Then = (ada, account) =>
        {
            int price = ada.Ask(() => QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(chest)!.gemPrice);
            // A chest may hold gems itself, and these are added back: with 5 gems inside, the
            // balance is the starting sum less the price plus 5. A second payment would show as a
            // missing price.
            Assert.Equal(RichGems - price + ada.EmptyChest().GetValueOrDefault("Gems"), account.Holds(GEM));
        },
    }.Run();

    [Theory]
    [InlineData("KingDeal", 180)]
    [InlineData("AvatarDeal", 50)]
    [InlineData("ArenaDeal", 140)]
    [InlineData(Boosters.Crown, 30)]
    [InlineData("EmoteDeal", 20)]
    [InlineData(Boosters.Exp, 30)]
    public void A_tile_sells_its_thing_once(string tile, int gems) => new Errand(ada => Choose(ada, tile), "Buy")
    {
        Costs = GEM,
        Given = OfferDeals,
        Then = (ada, account) =>
        {
            Assert.Equal(RichGems - gems, account.Holds(GEM));
            // Tiles whose names end in Deal are marked as sold out after one purchase, and the
            // others must not be.
            Assert.Equal(tile.EndsWith("Deal", StringComparison.Ordinal), ada.Sees($"{tile}/SoldOut"));
        },
    }.Run();

    [Fact]
    public void An_emote_that_was_just_bought_goes_into_a_slot() => new Errand(ada =>
    {
        Choose(ada, "EmoteDeal");
        ada.Walk("Buy", "Tabs/Collection", "Pages/Emotes", "Collected/emote_7", "Equip");
    }, "Slots/Slot0")
    {
        // The offered emote has the id 7. It takes slot 0, and the other three slots keep 1, 2 and
        // 3.
        Given = OfferDeals,
        Then = (_, account) => Assert.Equal([7, 1, 2, 3], account.Emotes),
    }.Run();

    [Theory]
    [InlineData("EmoteDeal", false)]
    [InlineData("KingDeal", true)]
    public void Who_lacks_the_gems_keeps_the_question_unless_it_is_about_an_emote(string tile, bool isKept)
    {
        using var evening = new Evening(seed: 13);
        // Pays away all that he holds, which leaves exactly no gems.
        var ada = evening.JoinRich("Ada", account => account.TryPay(GEM, account.Holds(GEM)));
        // The deals change on the services while the client is running, so the player returns
        // afterwards to read them.
        evening.Services.Change(ada.Id, OfferDeals);
        ada = evening.Return(ada);

        Choose(ada, tile);
        ada.Press("Buy");
        ada.WaitUntil(() => ada.Reads("Not enough"), "a word on what he lacks", seconds: 2);
        // Leaves time for the question to close, so that the next line sees where it ends up and
        // not a passing state.
        ada.Wait(0.5);
        Assert.Equal(isKept, ada.Ask(() => UIManager.Instance.IsDialogActivating(UIDialogName.PopupBuyItemConfirm)));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_chest_deal_costs_its_own_price_and_no_gem_more() => new Errand(ada => Choose(ada, "ChestDeal"), "Buy")
    {
        Costs = GEM,
        Given = account =>
        {
            account.Common.dailyDeal!.list = [new() { id = 0, cid = 3, rid = CHEST_CRYSTAL }, new() { id = 1, cid = 0 }];
            // Leaves exactly 130 gems, the price of the deal. A higher price could not be paid,
            // and a lower one would leave a rest.
            account.TryPay(GEM, account.Holds(GEM) - 130);
        },
        Then = (ada, account) =>
        {
            // 130 less 130 is nothing, so the balance is just what lay in the chest.
            Assert.Equal(ada.EmptyChest().GetValueOrDefault("Gems"), account.Holds(GEM));
            Assert.True(ada.Sees("ChestDeal/SoldOut"));
        },
    }.Run();

    /// <summary>
    /// No cost is named here: the interlude appears, and the count of videos for wooden chests goes
    /// from nothing to one.
    /// </summary>
    [Fact]
    public void A_video_pays_for_one_wooden_chest() => new Errand(ada => Choose(ada, CHEST_WOODEN), "Buy")
    {
        Then = (ada, account) => Assert.Equal((true, 1), (ada.Sees("Interlude"), account[STAT_ADS_WOODEN_CHEST])),
    }.Run();

    /// <summary>
    /// Of 20 points 10 remain, so one press claims one chest although the points would do for two.
    /// </summary>
    [Fact]
    public void Points_pay_for_one_crystal_chest() => new Errand(ada => ada.Press("Tabs/Shop"), "ClaimPoints")
    {
        Given = account => account[STAT_COUNT_CHEST_OPENED] = 20,
        Then = (ada, account) => Assert.Equal((true, 10), (ada.Sees("CardsLeft"), account[STAT_COUNT_CHEST_OPENED])),
    }.Run();

    /// <summary>
    /// The pack takes 80 gems and brings 900 gold, and both sides are compared at once, so half a
    /// trade fails.
    /// </summary>
    [Fact]
    public void Gems_buy_gold() => new Errand(ada => Choose(ada, "gold_pack2"), "Yes")
    {
        Then = (_, account) => Assert.Equal((RichGems - 80, 48_450 + 900), (account.Holds(GEM), account.Holds(GOLD))),
    }.Run();

    [Fact]
    public void Spare_kings_buy_a_king_who_then_stands_in_the_collection() => new Errand(
        ada => ada.Walk("Tabs/Shop", "Trade1/Exchange"), "Buy")
    {
        // The second trade of the month: two of the fourth king and one of the fifth, for the eighth.
        Given = account => account.TryPay("king_8", account.Holds("king_8")),
        Then = (ada, account) =>
        {
            ada.Press("PopupReward/Claim");
            Assert.Equal(1, account[STAT_EXCHANGED_ITEM_2]);
            // The trade that was used up disappears, while the first one of the month stays on
            // offer.
            Assert.Equal((true, false), (ada.Sees("Trade0"), ada.Sees("Trade1")));

            ada.Walk("Tabs/Collection", "Pages/Kings");
            ada.Wait(0.5);
            Assert.Equal(("9/9", true), (ada.TextOf("Collected/Count"), ada.Sees("Collected/king_8/New")));
            // The account held no copy of the eighth king before the trade. The copy just bought
            // makes him owned and does not count in his gauge, hence 0/2.
            Assert.Equal(["6/2", "7/2", "0/2"], ((string[])["king_4", "king_5", "king_8"]).Select(king => ada.TextOf($"{king}/Gauge")));
        },
    }.Run();

    [Fact]
    public void Who_loses_the_answer_to_a_chest_is_told_where_its_cards_are_and_finds_them_there()
    {
        using var evening = new Evening(seed: 13);
        var ada = evening.JoinRich("Ada");
        string before = $"{Ledger.Of(evening, ada)}";

        Choose(ada, CHEST_IMMORTAL);
        // A ledger that differs from the earlier text shows that the purchase has been booked, so
        // what gets lost is the answer and not the order.
        evening.PressAndCut(ada, "Buy", isSent: true, hasArrived: () => $"{Ledger.Of(evening, ada)}" != before);
        ada.WaitUntil(() => ada.Reads("cards in your Collection"), "a word on his chest");
        ada.SitOutCut();
        Ledger.CheckScreens(evening, ada);
    }

    [Fact]
    public void Every_chest_deals_what_the_store_has_granted()
    {
        using var evening = new Evening(seed: 2);
        var ada = evening.JoinRich("Ada");

        // Deals that are not today's are asked for.
        ada.Do(() => VNPlayersManager.PlayerMe!.dailyDeal = null);
        ada.Press("Tabs/Shop");
        ada.WaitFor("KingDeal", seconds: 1);
        ada.Press("ClaimPoints");
        // The points do not suffice yet, so the claim is refused here and succeeds only at the end
        // of the loop.
        Assert.True(ada.Reads("Open more chests"));

        string[] chests = ada.Ask(() => QMConfigManager.Tables.configChestShop.Records.Select(chest => chest.id).ToArray());

        // The claim comes last, because the chests opened before it bring the points that it
        // needs.
        foreach (string tile in chests.Append("ClaimPoints"))
        {
            var before = evening.Services.Account(ada.Id);
            ada.Press(tile);

            if (tile != "ClaimPoints")
                ada.Press("Buy");

            // The wooden chest's one video comes after the grant.
            if (tile == CHEST_WOODEN)
                ada.Press("SkipInterlude");

            var dealt = ada.EmptyChest();
            var after = evening.Services.Account(ada.Id);
            // The difference between the two readings of the account is what the store granted for
            // this one chest.
            int Gained(string id) => after.Holds(id) - before.Holds(id);

            Assert.Equal(Gained(GOLD), dealt["Gold"]);
            // All kings are compared, also those that were not dealt: for them both sides must be
            // 0, so a card shown but never granted fails too.
            Assert.All(ada.Ask(() => QMConfigManager.Tables.configKing.Records), king =>
                Assert.Equal(Gained(king.catalogItemId), dealt.GetValueOrDefault(king.name)));
            Ledger.Check(evening, ada);
        }

        // Guards the loop: a shorter table would otherwise pass with fewer chests tried.
        Assert.Equal(7, chests.Length);
        Assert.Equal("Free (1/3)", ada.TextOf("CH_WOODEN/Free"));
        // A claim lowers the points by 10, so 15 left means that they stood at 25 before it.
        Assert.Equal("15/10", ada.TextOf("ChestPoints/Points"));
        Ledger.CheckAcrossRestart(evening, ada);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_chest_names_just_what_can_come_out_of_it()
    {
        using var evening = new Evening(seed: 2);
        var ada = evening.JoinRich("Ada");
        ada.Press("Tabs/Shop");

        foreach (string chest in ada.Ask(() => QMConfigManager.Tables.configChestShop.Records.Select(chest => chest.id).ToArray()))
        {
            var account = evening.Services.Account(ada.Id);
            // Gold and gems are entered beforehand, since the draws below collect only the ids of
            // the cards.
            HashSet<string> drawn = [GOLD, GEM];

            using (evening.Services.World.Enter())
            {
                // So many openings are meant to bring up the rare cards too. The set keeps each id
                // once.
                for (int i = 0; i < 4000; i++)
                    drawn.UnionWith(Chests.Open(account, chest).itemsReward!.Select(card => card.id!));
            }

            ada.Press(chest);
            // The first child of the contents is passed over, and the icons are gathered from the
            // lines after it.
            var named = ada.Find("Offer/Contents").Children.Skip(1).SelectMany(line => line.Children);
            // Both sides are sorted, so the places on the screen do not matter, but an icon named
            // twice or left out does.
            Assert.Equal(drawn.Order(), named.Select(icon => icon.Name).Order());
            ada.CloseAll();
        }
    }

    [Fact]
    public void What_names_a_chests_contents_goes_with_its_offer_and_the_cards_stay_in_a_window_that_changes()
    {
        using var evening = new Evening(seed: 2);
        var ada = evening.JoinRich("Ada");
        Choose(ada, CHEST_IMMORTAL);
        ada.Wait(0.5);

        // The pointer stays where it is.
        ada.Move(Display.RectOf(ada.Find("Offer/Contents").Children[1].Children[0]).Center);
        ada.WaitFor("Tooltip", seconds: 1);
        // Takes the offer away from under a resting pointer. The tooltip has to vanish without any
        // movement of the mouse.
        ada.Back();
        ada.WaitUntilGone("Tooltip", seconds: 0.5);

        ada.Resize(1600, 900);
        ada.Walk(CHEST_IMMORTAL, "Buy");
        ada.WaitFor("Hint");
        ada.Back();

        // Goes from wide to tall and back, so the cards are laid out anew in both directions while
        // the window stays open.
        foreach (var (width, height) in ((int, int)[])[(1600, 900), (540, 960), (1600, 900)])
        {
            ada.Resize(width, height);
            ada.Wait(1);
            var window = new Rect(default, ada.Display.Canvas.Size);
            var cards = ada.Find("Summary").Children.SelectMany(line => line.Children).Select(Display.RectOf).ToList();
            // Both corners of a card must lie within the canvas, so one that is cut off at an edge
            // fails as well.
            Assert.All(cards, card => Assert.True(window.Contains(card.From) && window.Contains(card.To), $"{card} is outside of {window}."));
            // Assert.All passes on an empty list, so this makes sure that there were cards to
            // measure.
            Assert.True(cards.Count > 2);
        }

        ada.Press("Tap");
        ada.WaitUntilGone("PopupOpenChest", seconds: 1);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_purchase_that_crosses_a_reading_of_the_account_counts_once(bool isReadingOlder)
    {
        using var evening = new Evening(seed: 2);
        var (ada, network) = (evening.JoinRich("Ada"), evening.Simulation.Network);
        // Both steps are kept as actions, so that the flag can swap their order around the same
        // delay.
        Action read = () => ada.Do(QMDataManager.RequestUpdateAccount), buy = () => ada.Press("Buy");
        Choose(ada, Boosters.Exp);
        ada.Hover("Buy");

        // The answer to the first is still on its slow way when the second has been there and back.
        network.Delay = 1;
        (isReadingOlder ? read : buy)();
        // A little longer than the delay of one second: the first request has arrived by now, and
        // its answer is still under way.
        ada.Wait(1.1);
        network.Delay = 0;
        (isReadingOlder ? buy : read)();

        ada.Wait(2);
        // Whichever answer came last, the screens must agree with the account, with the purchase
        // counted neither twice nor not at all.
        Ledger.Check(evening, ada);
    }

    [Fact]
    public void Cards_count_on_from_what_was_there_before_the_chest_and_an_unknown_one_stops_nothing()
    {
        using var evening = new Evening(seed: 3);
        var ada = evening.Join("Ada");
        ItemGrantResponse king = ItemGrantResponse.Of("king_1", CLASS_KING), stranger = ItemGrantResponse.Of("king_99", CLASS_KING);
        var contents = new ChestRewardResponse
        {
            itemsReward = [king, stranger, king], numGoldEachReward = [30, 50], gemReward = 5, crownReward = 2,
        };

        var haul = ada.Ask(() =>
        {
            // Sets the stock as it is after the grant. Two of the three copies come from this
            // chest, so one was there before.
            VNPlayersManager.PlayerMe!.Inventory.listKings["king_1"].usesLeft = 3;
            PopupOpenChest.Reveal(contents);
            return new ChestHaul(contents, ada.World.Random);
        });

        int[] Counts(string type) => [.. haul.rewardList.Where(card => card.itemType == type).Select(card => card.ownedAmount)];
        // Counting on from one copy gives 2 for the first card and 3 for the second, with the
        // unknown king at 1 between them.
        Assert.Equal([2, 1, 3], Counts(CLASS_KING));
        // The gold after the grant is 200. Without the 80 from the chest it was 120, and the two
        // piles raise it to 150 and 200.
        Assert.Equal([150, 200], Counts(GOLD));
        Assert.Equal([CROWN, GEM], haul.rewardList.TakeLast(2).Select(card => card.itemType));
        // The summary adds up equal things: two of the first king, one stranger, 30 and 50 gold as
        // 80, then crowns and gems.
        Assert.Equal([2, 1, 80, 2, 5], haul.tempRewardList.Select(card => card.itemAmount));
        Assert.Equal(1, ada.EmptyChest()["A surprise"]);
        Assert.Contains("Cannot find config King king_99", Assert.Single(evening.Errors));

        ada.Wait(0.2);
        ada.Do(() => PopupOpenChest.Reveal(new ChestRewardResponse()));
        // A response without any contents must still open and close, and deal nothing.
        Assert.Empty(ada.EmptyChest());
    }

    [Fact]
    public void The_shop_says_no_where_it_must_and_has_new_goods_the_next_day()
    {
        using var evening = new Evening(seed: 4);
        var ada = evening.JoinRich("Ada", account =>
        {
            account.TryPay(GEM, account.Holds(GEM));
            account[STAT_ADS_WOODEN_CHEST] = ConfigGlobalSetting.limitAdsViewWoodenChest;

            // Just the three spare copies that the first trade of the month asks for, of the king who is equipped.
            account.TryPay("king_1", account.Holds("king_1") - 4);
        });
        string before = Ledger.Of(evening, ada);

        Choose(ada, CHEST_WOODEN);
        ada.WaitUntil(() => ada.Reads("Next one free in 23h"), "the wait for the next wooden chest", seconds: 1);
        ada.Back();
        ada.Press("Trade0/Exchange");
        Assert.True(ada.Reads("You need more copies"));
        ada.Press("gold_pack1");
        ada.Press("To the shop");
        ada.Wait(1);
        // The button leads to the gems, and the list must have scrolled so far that they lie
        // within the height of the screen.
        Assert.InRange(ada.PointOf("GemsForStaying").Y, 0, 1920);
        // None of the refusals above may have booked anything.
        Assert.Equal(before, Ledger.Of(evening, ada));

        ada.Press("Tabs/Battle");
        ada.Wait(0.5);
        // The day changes for the services while the player is on another tab, so the shop has to
        // fetch its new goods when he comes back.
        evening.Services.World.Clock.SetDate(evening.Services.Running.Now.AddDays(1));
        evening.Services.Change(ada.Id, account => account.Grant(GEM, 500));
        ada.Wait(3);
        Choose(ada, "KingDeal");
        // The grant was made on the services behind the client's back, so its own count is set to
        // the same 500 before he buys.
        ada.Do(() => VNPlayersManager.PlayerMe!.Currency.Gem = 500);
        ada.Press("Buy");
        ada.WaitFor("KingDeal/SoldOut", seconds: 2);
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// Replaces the deals of the day with known ones: an emote, an avatar, an arena and a king. The
    /// account must have its daily deal already.
    /// </summary>
    private static void OfferDeals(LocalServices.Accounts.Account account)
    {
        var deals = account.Common.dailyDeal!;
        deals.emotes = [new() { id = 7, cid = 7, rid = "emote_7" }];
        deals.list = [new() { id = 0, cid = 5, rid = "avatar_1" }, new() { id = 1, cid = 7, rid = "arena_1" }];
        deals.list.Add(new() { id = 2, cid = 8, rid = "king_5" });
    }

    /// <summary>
    /// The tiles are pressed on the shop's tab, so that tab has to be opened first.
    /// </summary>
    private static void Choose(Player player, string tile)
    {
        player.Press("Tabs/Shop");
        player.Press(tile);
    }
}
