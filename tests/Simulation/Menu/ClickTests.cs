using System.Numerics;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

/// <summary>A hand that clicks twice, whatever it wants: what the first click has uncovered is never pressed by the second.</summary>
public sealed class ClickTests : IDisposable
{
    // How he comes to a dialog from the home tab, and last what closes it.
    private static readonly string[][] ways =
    [
        ["Settings", "PopupMainMenuSettings/Close"], ["Mail", "PopupMail/Close"], ["Quest", "PopupQuest/Close"],
        ["Leaderboard", "PopupLeaderboard/Close"], ["BattleLog", "PopupBattleLog/Close"], ["Profile", "PopupProfile/Close"],
        ["Arena", "PopupChooseArena/Close"], ["Play", "Close"],
        ["Tabs/Shop", "KingDeal", "PopupBuyItemConfirm/Close"], ["Tabs/Shop", "gold_pack2", "No"], ["Tabs/Shop", "gold_pack2", "Yes"],
        ["Tabs/Shop", "Trade1/Exchange", "Buy"], ["PopupReward/Claim"],
        ["Tabs/Collection", "Piece58", "PopupChessInfo/Close"], ["Tabs/Collection", "Pages/Kings", "KingEquipped", "PopupKingInfo/Close"],
        ["Tabs/Battle", "CrownChest", "Tap"],
    ];

    private readonly Evening evening = new(seed: 5);
    private readonly List<Control> pressed = [];

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData(0.1, 540, 960)]
    [InlineData(0.2, 1600, 900)]
    [InlineData(0.3, 540, 960)]
    [InlineData(0.4, 1600, 900)]
    public void A_second_click_presses_nothing_that_the_first_has_uncovered(double pause, int width, int height)
    {
        evening.WindowSize = (width, height);
        var ada = evening.JoinRich("Ada");
        ada.Do(() => ada.Display.Canvas.Activated += pressed.Add);

        foreach (string[] way in ways)
        {
            if (way.Length > 1 && ada.Sees("Tabs/Battle") && !way[0].StartsWith("Tabs", StringComparison.Ordinal))
                ada.Press("Tabs/Battle");

            ada.Walk(way[..^1]);
            pressed.Clear();
            ada.DoubleClick(way[^1], pause);
            ada.Wait(0.6);
            Assert.True(pressed.Distinct().Count() <= 1, $"{string.Join(" > ", way)} pressed {string.Join(" and ", pressed)}.");
        }

        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(0.1)]
    [InlineData(0.4)]
    public void Who_hammers_on_a_button_when_the_last_rival_falls_sees_his_victory(double pause)
    {
        var ada = evening.JoinMatch("Ada");
        var place = ada.PointOf("BuyExp");
        evening.Retire(ada, rivals: 7);

        for (double time = 0; time < 12; time += pause)
        {
            ada.Press(place);
            ada.Wait(pause);
        }

        Assert.True(ada.Sees("ResultDialog"));
    }

    [Theory]
    [InlineData(0.1, 540, 960)]
    [InlineData(0.4, 1600, 900)]
    public void Who_closes_the_phrases_with_two_clicks_buys_no_card(double pause, int width, int height)
    {
        evening.WindowSize = (width, height);
        var ada = evening.JoinMatch("Ada");
        int gold = ada.Table.playerGold;
        var card = ada.PointOf("Card0");

        ada.Press("Chat");
        ada.Wait(0.7);
        ada.Press(card);
        ada.Wait(pause);
        ada.Press(card);
        ada.Wait(0.7);
        Assert.Equal((gold, false), (ada.Table.playerGold, ada.Sees("CloseChat")));

        ada.Press(card);
        ada.Wait(0.5);
        Assert.True(ada.Table.playerGold < gold);
    }

    [Theory]
    [InlineData(0.05)]
    [InlineData(0.2)]
    public void What_comes_by_itself_is_not_pressed_before_it_was_seen(double seconds)
    {
        var ada = evening.Join("Ada");
        ada.Do(() => UIManager.Instance.ShowMessage("The game server is gone.", _ => throw new InvalidOperationException("Unseen!")));
        ada.Wait(0.01);
        var answer = ada.PointOf("Btn02");
        ada.Wait(seconds);
        ada.Press(answer);
        ada.Wait(0.5);
        Assert.True(ada.Sees("Message"));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Who_answers_a_message_just_as_it_goes_by_itself_presses_nothing_behind_it()
    {
        var ada = evening.Join("Ada");
        var trouble = new MessageItem { message = "The game server is gone.", buttons = Buttons.OK };
        ada.Do(() => UIManager.Instance.ShowMessage(trouble));
        ada.Wait(1);
        var answer = ada.PointOf("Btn02") - new Vector2(200, 0);
        ada.Do(() =>
        {
            ada.Display.Canvas.Activated += pressed.Add;
            UIManager.Instance.WithdrawMessage(trouble);
        });

        ada.Wait(0.2);
        ada.Press(answer);
        ada.Wait(1);
        Assert.DoesNotContain(pressed, control => control.Name != "Btn02");
        Assert.False(ada.Sees("Message"));
        ada.Press(answer);
        Assert.Contains(pressed, control => control.Name != "Btn02");
    }

    [Theory]
    [InlineData(0.2)]
    [InlineData(0.35)]
    public void Who_answers_a_message_just_as_it_goes_does_not_answer_the_question_below_it(double pause)
    {
        var ada = evening.Join("Ada");
        int answers = 0;
        var trouble = new MessageItem { message = "The game server is gone.", buttons = Buttons.OK };
        var question = new MessageItem { message = "Pay?", buttons = Buttons.YesNo, callback = _ => ++answers > 0 };

        ada.Do(() =>
        {
            UIManager.Instance.ShowMessage(question);
            UIManager.Instance.ShowMessage(trouble);
        });
        ada.Wait(1);
        var answer = ada.PointOf("Btn02") - new Vector2(150, 0);
        ada.Do(() => UIManager.Instance.WithdrawMessage(trouble));
        ada.Wait(pause);
        ada.Press(answer);
        ada.Wait(0.7);
        ada.Press(answer);
        ada.Wait(1.6);
        Assert.Equal((0, true), (answers, ada.Reads("Pay?")));
        ada.Press("Btn02");
        Assert.Equal(1, answers);
    }

    [Theory]
    [InlineData(0.55)]
    [InlineData(1.2)]
    public void Who_clicks_on_and_on_at_one_place_buys_one_chest_and_not_the_next(double pause)
    {
        var ada = evening.JoinRich("Ada");
        ada.Resize(1024, 768);
        ada.Walk("Tabs/Shop", "CH_PLATINUM");
        ada.Wait(1);
        var place = ada.PointOf("Offer/Buy");
        int gems = Gems();

        for (int click = 0; click < 40; click++)
        {
            ada.Press(place);
            ada.Wait(pause);
        }

        // The next one's price lies under his pointer. When he has rested he may pay it, without moving.
        Assert.InRange(gems - Gems(), 1, 120);
        Assert.True(ada.Sees("Offer/Buy"));
        ada.Wait(1.5);
        ada.Press(place);
        ada.Wait(1);
        Assert.InRange(gems - Gems(), 300, 420);

        int Gems() => evening.Services.Account(ada.Id).Holds(PFConstants.GEM);
    }

    [Fact]
    public void Who_cannot_wait_for_his_chest_is_dealt_its_cards()
    {
        var ada = evening.JoinRich("Ada");
        ada.Walk("Tabs/Shop", "CH_PLATINUM");
        ada.Wait(1);
        var place = ada.PointOf("Offer/Buy");

        for (int click = 0; click < 20 && !ada.Sees("Summary"); click++)
        {
            ada.Press(place);
            ada.Wait(0.3);
        }

        Assert.True(ada.Sees("Summary"));
    }

    [Theory]
    [InlineData("Offer/Buy", 1600, 900, 0.6f, 0)]
    [InlineData("Btn02", 1024, 768, 0.4f, 6)]
    public void Who_clicks_on_after_a_chest_sees_a_price_before_he_pays_it(string price, int width, int height, float x, int notches)
    {
        var ada = evening.JoinRich("Ada");
        ada.Resize(width, height);
        ada.Press("Tabs/Shop");
        ada.Wait(1);
        ada.Scroll("Shelves", notches);
        ada.Wait(1);
        ada.Do(() => PopupOpenChest.Reveal(new ChestRewardResponse()));
        var place = ada.Ask(() => ada.Display.Canvas.Size * new Vector2(x, 0.65f));
        ada.Wait(2);
        ada.Press(place);
        ada.Wait(3);
        int gems = Gems();

        // Away with the chest, and on: there lies something for sale.
        for (int click = 0; click < 6; click++)
        {
            ada.Press(place);
            ada.Wait(0.8);
        }

        Assert.Equal((gems, true), (Gems(), ada.Sees(price)));
        ada.Wait(0.8);
        ada.Press(place);
        ada.Wait(0.5);
        Assert.True(Gems() < gems);

        int Gems() => evening.Services.Account(ada.Id).Holds(PFConstants.GEM);
    }

    [Fact]
    public void Who_clicks_on_after_a_kings_new_star_does_not_pay_for_the_next()
    {
        var ada = evening.JoinRich("Ada");
        ada.Walk("Tabs/Collection", "Pages/Kings", "KingEquipped");
        ada.Wait(1);
        var place = ada.PointOf("PopupKingInfo/Upgrade") + new Vector2(0, 30);

        ada.Press(place);
        ada.WaitFor("Done");
        ClickOn(place);
        ClickOn(ada.PointOf("Done"));
        Assert.Equal((2, false), (evening.Services.Account(ada.Id).KingStars.stars["king_1"], ada.Sees("Done")));

        void ClickOn(Vector2 place)
        {
            for (int click = 0; click < 8; click++)
            {
                ada.Press(place);
                ada.Wait(0.8);
            }
        }
    }

    [Fact]
    public void Keys_do_what_they_do_elsewhere()
    {
        var ada = evening.JoinRich("Ada");
        ada.Press("Tabs/Shop");
        ada.Wait(1);
        var shelves = (ScrollArea)ada.Find("Shelves");

        foreach (var (key, isAtTop) in ((int, bool)[])[(Keys.PageDown, false), (Keys.Home, true), (Keys.End, false), (Keys.Home, true)])
        {
            ada.Key(key);
            ada.Wait(1);
            Assert.Equal(isAtTop, shelves.Position.Y < 1);
        }

        ada.Scroll("Tabs/Battle", notches: 3);
        Assert.True(shelves.Position.Y > 100);

        // Escape, and the answer that stays is the obvious one.
        ada.Back();
        ada.Wait(0.5);
        ada.Key(Keys.Enter);
        ada.Wait(0.5);
        Assert.False(ada.World.IsQuitting || ada.Sees("Buttons"));

        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitForCards();
        ada.Back();
        ada.WaitFor("PopupSetting");
        ada.Back();
        ada.WaitUntilGone("PopupSetting");

        evening.Finish(ada, place: 1);

        for (int i = 0; i < 20 && ada.Sees("ResultDialog"); i++)
        {
            ada.Key(Keys.Space);
            ada.Wait(1);
        }

        ada.WaitForMenu();
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_question_ends_with_the_scene_that_it_was_about()
    {
        var ada = evening.Join("Ada");
        ada.Back();
        Assert.True(ada.Reads("Yes"));
        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitForScene(SceneName.Battle);
        ada.WaitForCards();
        Assert.False(ada.Sees("Buttons"));
    }
}
