using System.Numerics;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

public sealed class CollectionTests : IDisposable
{
    private readonly Evening evening = new(seed: 1);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void An_emote_takes_a_slot_and_the_one_that_was_there_goes_back_into_the_box() =>
        new Errand(ada => ada.Walk("Tabs/Collection", "Pages/Emotes", "Collected/emote_6", "Equip"), "Slots/Slot2")
        {
            Then = (ada, account) =>
            {
                Assert.Equal([0, 1, 6, 3], account.Emotes);
                Assert.Equal((true, false, false), (ada.Sees("Collected/emote_2"), ada.Sees("Collected/emote_6"), ada.Sees("EquipPanel")));
            },
        }.Run();

    [Fact]
    public void Another_king_takes_the_throne() =>
        new Errand(ada => ada.Walk("Tabs/Collection", "Pages/Kings", "Collected/king_3"), "king_3/Equip")
        {
            Then = (ada, account) => Assert.Equal((2, "Tinwald"), (account[PFConstants.STAT_KING_EQUIPPED], ada.TextOf("KingName"))),
        }.Run();

    [Fact]
    public void Another_portrait_is_put_on() =>
        new Errand(ada => ada.Walk("Profile", "ChangeAvatar", "Collected/avatar_2"), "avatar_2/Equip")
        {
            Then = (ada, account) =>
            {
                Assert.Equal((2, "Potlid"), (account[PFConstants.STAT_AVATAR_EQUIPPED], ada.TextOf("AvatarName")));
                Assert.True(ada.Sees("Collected/avatar_0"), "The first portrait can be put on again.");
            },
        }.Run();

    [Fact]
    public void The_table_moves_to_another_arena() => new Errand(ada => ada.Walk("Arena", "arena_1", "arena_2"), "Equip")
    {
        Then = (ada, account) =>
        {
            Assert.Equal((2, true), (account[PFConstants.STAT_ARENA_EQUIPPED], ada.Sees("Equiped")));
            ada.Walk("Close", "Arena");
            ada.Wait(0.5);
            Assert.Equal(ada.PointOf("Strip").X, ada.PointOf("arena_2").X, tolerance: 2);

            // A drag that ends between two arenas comes to rest on the nearer one.
            ada.Drag(ada.PointOf("Strip"), ada.PointOf("Strip") + new Vector2(350, 0));
            ada.Wait(1);
            Assert.Equal(ada.PointOf("Strip").X, ada.PointOf("arena_1").X, tolerance: 2);
            Assert.Equal((true, false), (ada.Sees("NotCollected"), ada.Sees("Equip")));
        },
    }.Run();

    [Fact]
    public void Exactly_enough_gold_and_copies_buy_a_star() =>
        new Errand(ada => ada.Walk("Tabs/Collection", "Pages/Kings", "KingEquipped", "Gifts/Old Varnish"), "PopupKingInfo/Upgrade")
        {
            Costs = PFConstants.GOLD,
            Given = account =>
            {
                account.TryPay(PFConstants.GOLD, account.Holds(PFConstants.GOLD) - 400);
                account.TryPaySpare("king_1", account.Holds("king_1") - 3);
            },
            Then = (ada, account) =>
            {
                Assert.Equal((2, 0, 1), (account.KingStars.stars["king_1"], account.Holds(PFConstants.GOLD), account.Holds("king_1")));
                ada.Back();
                string gift = ada.World.Terms.Translate("BuffDescription/ALDWIN_BUFF2_DESC_2");
                Assert.Contains(gift, ada.TextOf("Ceremony/Gifts"));
                ada.Press("Done");
                Assert.Contains(gift, ada.TextOf("GiftText"));
                Assert.Equal(("0/5", false), (ada.TextOf("PopupKingInfo/Gauge"), ada.Sees("PopupKingInfo/Upgrade")));
            },
        }.Run();

    [Fact]
    public void A_double_click_buys_one_star_of_two_and_the_way_to_more_gold_is_free()
    {
        var ada = evening.JoinRich("Ada", account => account.TryPay(PFConstants.GOLD, account.Holds(PFConstants.GOLD) - 1599));
        ada.Walk("Tabs/Collection", "Pages/Kings", "king_2/Upgrade");
        ada.DoubleClick("PopupKingInfo/Upgrade");
        ada.Walk("Done", "PopupKingInfo/Upgrade", "Buttons/Btn02");
        ada.Wait(1);
        Assert.Equal(2, evening.Services.Account(ada.Id).KingStars.stars["king_2"]);
        Assert.Equal((true, false), (ada.Sees(nameof(UIShopTab)), ada.Sees("PopupKingInfo")));
    }

    [Fact]
    public void What_comes_into_the_inventory_changes_shelves_and_is_new_until_it_is_pressed()
    {
        var ada = evening.Join("Ada");
        ada.Walk("Tabs/Collection", "Pages/Kings", "NotCollected/king_9");
        Assert.True(ada.Reads("Not in your collection yet"));

        ada.Do(() =>
        {
            VNPlayersManager.PlayerMe!.Inventory.AddItem(new ItemInstance("king_9", PFConstants.CLASS_KING, "1") { RemainingUses = 1 });
            ada.World.Bus.Post(this, MessageType.OnGrantNewItem, "king_9");
        });

        ada.Wait(0.2);
        Assert.Equal(("2/9", true), (ada.TextOf("Collected/Count"), ada.Sees("Collected/king_9/New")));
        ada.Press("Collected/king_9");
        ada.Wait(0.5);
        Assert.False(ada.Sees("king_9/New") || ada.Sees("Pages/Badge"));
    }

    [Fact]
    public void What_the_tutorials_chest_has_brought_is_on_the_kings_page()
    {
        using var first = new FirstEvening(seed: 2);
        first.Pupil.LearnUpTo(0);
        first.Pupil.TakeTheWayOut();
        first.Pupil.Learn();

        var (ada, account) = (first.Player, first.Evening.Services.Account(first.Player.Id));
        var kings = ada.Ask(() => QMConfigManager.Tables.configKing.Records.Select(king => king.catalogItemId).ToList());
        ada.Walk("Tabs/Collection", "Pages/Kings");
        ada.Wait(0.5);

        Assert.True(kings.Sum(account.Holds) > 1, "The chest has brought a king.");
        Assert.Equal(kings.Where(king => account.Holds(king) > 0), kings.Where(king => ada.Sees($"Collected/{king}")));
        Assert.All(kings, king => Assert.StartsWith($"{Math.Max(account.Holds(king) - 1, 0)}/", ada.TextOf($"{king}/Gauge")));
        Ledger.CheckAcrossRestart(first.Evening, ada);
    }

    [Fact]
    public void Arrows_and_swipes_turn_through_the_stars_and_the_numbers_follow()
    {
        var ada = evening.Join("Ada");
        ada.Walk("Tabs/Collection", "Piece1");
        int Health(int star) => ada.Ask(() => QMConfigManager.Tables.configCharacterAttribute.GetConfigById(1 + 100 * (star - 1))!.maxHP);

        void Shows(int star)
        {
            ada.Wait(0.2);
            Assert.Contains($"{Health(star)}", ada.TextOf("Health"));
        }

        void Swipe(float way) => ada.Drag(ada.PointOf("Turntable"), ada.PointOf("Turntable") + new Vector2(way, 0));

        ada.Press("Prev");
        Shows(3);
        Swipe(-150);
        Shows(1);
        Swipe(-90);
        Shows(1);
        ada.Press("Next");
        Shows(2);
    }

    [Fact]
    public void The_card_of_an_Ultimate_says_how_many_are_ones_own()
    {
        var ada = evening.JoinRich("Ada", account => account.Grant("ssr_domino", 3));
        var units = ada.Ask(() => QMConfigManager.Tables.configUnitData.Records);
        var owned = ada.Ask(() => QMConfigManager.Tables.configSSR.Records[0]);
        int held = evening.Services.Account(ada.Id).Holds(owned.catalogItemId);

        foreach (var (unit, line) in new[] { (units.First(unit => unit.id == owned.unitId), $"You own: {held}"), (units[0], null) })
        {
            ada.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupChessInfo, new UnitInfoData(unit)));
            ada.Wait(0.5);
            Assert.Equal(line, ada.Sees("Turntable/Owned") ? ada.TextOf("Turntable/Owned") : null);
            ada.Back();
            ada.Wait(0.5);
        }
    }

    [Fact]
    public void Every_piece_and_king_fits_its_dialog_on_every_tab()
    {
        var ada = evening.Join("Ada");

        var all = ada.Ask(() => QMConfigManager.Tables.configUnitData.Records.Where(unit => unit.isLock != 1)
            .Select(unit => (UIDialogName.PopupChessInfo, (object)new UnitInfoData(unit)))
            .Concat(QMConfigManager.Tables.configKing.Records.Select(king => (UIDialogName.PopupKingInfo, (object)king)))
            .ToList());

        foreach (var (dialog, subject) in all)
        {
            ada.Do(() => UIManager.Instance.ShowDialog(dialog, subject));
            ada.Wait(0.3);
            var tabs = (TabBar)ada.Find(dialog == UIDialogName.PopupChessInfo ? "Topics" : "Gifts");

            for (int tab = 0; tab < tabs.Children.Count; tab++)
            {
                ada.Do(tabs.SwitchSubTab);
                evening.Step();
                Assert.Empty(Inspection.Of(ada.World));
            }
        }

        Assert.Empty(evening.Errors);
    }
}
