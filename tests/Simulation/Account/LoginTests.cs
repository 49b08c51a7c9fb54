/*
 * Follows a player through the login as it should go: as a newcomer, as a returning guest, with a
 * typed password, and after a failure that he retries. Restart stands for closing and opening the
 * game, while ReloadSceneLogin goes back to the login within the running one, and several tests
 * depend on that difference. The last tests cover a storage request before the login, locks that
 * open with the player's level, and the answers to a king's upgrade.
 */
using Quellmark.Client;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.Account;

/// <summary>
/// Each test opens an evening with a seed of its own, and the using declaration closes it when the
/// test ends, also when it fails.
/// </summary>
public class LoginTests
{
    [Fact]
    public void A_newcomer_is_a_guest_in_the_menu_within_four_seconds_and_the_same_one_tomorrow()
    {
        using var evening = new Evening(seed: 1);
        var ada = evening.Arrive("Ada");

        ada.WaitForScene(SceneName.Main_Menu, seconds: 4);
        ada.WaitForMenu();
        var me = ada.Ask(() => VNPlayersManager.PlayerMe!);
        // Both are noted before the restart, to look for them in the log afterwards.
        string uid = ada.World.Preferences.GetText(SaveTag.CustomUID), ticket = ada.Ask(() => BackEnd.Instance.SessionTicket);

        // Guest and exactly eleven letters or digits, so sixteen characters in all.
        Assert.Matches("^Guest[a-zA-Z0-9]{11}$", me.Nickname);
        Assert.Equal((200, 60, me.Nickname), (me.Currency.Gold, me.Currency.Gem, evening.Services.Account(me.Id).Name));
        Assert.NotNull(Assert.Single(me.giftboxes).Value.container);

        ada = evening.Restart(ada);
        ada.WaitForMenu();

        Assert.Equal((me.Id, me.Nickname), (ada.Id, ada.Ask(() => VNPlayersManager.PlayerMe!.Nickname)));
        // The key opens the account and the ticket belongs to its session, so neither may stand in
        // a line of the log.
        Assert.DoesNotContain(evening.Simulation.Log, line => line.Contains(uid) || line.Contains(ticket));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void However_often_he_comes_back_to_the_login_he_has_one_link_and_hears_a_line_once()
    {
        using var evening = new Evening(seed: 2);
        var ada = evening.Join("Ada");
        int lines = 0;
        // The listener hangs on the world's bus and is added once, so the count grows with the
        // number of times a line arrives and not with the number of logins.
        ada.World.Bus.ListenNow(MessageType.OnReceivedNewGlobalChat, _ => lines++);

        // Also in the middle of a login, and of the dark that follows it.
        foreach (double seconds in (double[])[0.04, 0.07, 0.1, 0.14, 0.2, 0.7, 0.04])
        {
            // The world stays the same, unlike after a restart, so a link left over from an
            // interrupted login would still be there and bring the line a second time.
            ada.Do(GameAuthen.ReloadSceneLogin);
            ada.Wait(seconds);
        }

        ada.WaitForMenu();
        ada.Do(() => VNNetClient.Instance!.SendPublicMessage("Tea?"));
        ada.Wait(2);

        Assert.Equal((1, SceneName.Main_Menu), (lines, ada.World.Scenes.Active));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_typed_password_opens_another_account_until_the_game_is_closed()
    {
        using var evening = new Evening(seed: 3);
        var ada = evening.Join("Ada");
        string own = ada.Id;

        ada = evening.Restart(ada);
        ada.Press("OtherAccount");
        // Pressed before anything is typed. The field must still be there afterwards, or the next
        // step has nowhere to type.
        ada.Press("LogIn");
        ada.Type("CustomId", "second breakfast");
        ada.Key(Keys.Enter);
        ada.WaitForMenu();
        string other = ada.Id;

        ada.Do(GameAuthen.ReloadSceneLogin);
        ada.WaitForScene(SceneName.Login);
        ada.WaitForMenu();
        // Going back to the login keeps the typed account, whereas the restart below returns to
        // the player's own.
        Assert.True(other != own && other == ada.Id);

        ada = evening.Restart(ada);
        ada.WaitForMenu();
        Assert.Equal(own, ada.Id);
    }

    [Fact]
    public void The_next_password_takes_the_place_of_the_last_and_a_failed_one_is_tried_again()
    {
        using var evening = new Evening(seed: 7);
        var ada = evening.Join("Ada");
        string own = ada.Id;
        string first = LogIn("teapot", isPressed: false);

        // The last one stands in the field, as dots. He writes over it, whether he presses the field first or not.
        Assert.Equal((first, first), (LogIn("teapot", isPressed: false), LogIn("teapot", isPressed: true)));

        ada = evening.Restart(ada);
        evening.Services.Kill();
        Write("teapot", isPressed: true);
        ada.WaitUntil(() => ada.Reads("No connection"), "the failure");
        evening.Services.Restart();
        // The password is not typed again: the button in the message must repeat the attempt with
        // it, and not with his own key.
        ada.Press("Btn02");
        ada.WaitForMenu();
        Assert.Equal(first, ada.Id);

        // Behind the same message he finds the way back to his own.
        evening.Services.Kill();
        ada.Do(GameAuthen.ReloadSceneLogin);
        ada.WaitUntil(() => ada.Reads("No connection"), "the failure");
        evening.Services.Restart();
        ada.Back();
        ada.Press("OtherAccount");
        ada.Press("OwnAccount");
        ada.WaitForMenu();
        Assert.Equal(own, ada.Id);

        string LogIn(string password, bool isPressed)
        {
            // The restarted client takes the place of the old one in the captured variable, so the
            // rest of the test goes on with the new one.
            ada = evening.Restart(ada);
            Write(password, isPressed);
            ada.WaitForMenu();
            return ada.Id;
        }

        void Write(string password, bool isPressed)
        {
            ada.Press("OtherAccount");
            ada.WaitFor("CustomId");
            ada.Wait(0.5);

            if (isPressed)
                ada.Press("CustomId");

            // Names no field, so the letters go wherever the focus is. Without the press above,
            // the field must have taken it by itself.
            ada.Type(password);
            ada.Key(Keys.Enter);
        }
    }

    [Fact]
    public void The_enter_key_tries_again()
    {
        using var evening = new Evening(seed: 8);
        var ada = evening.Join("Ada");
        evening.Services.Kill();
        ada.Do(GameAuthen.ReloadSceneLogin);
        ada.WaitUntil(() => ada.Reads("No connection"), "the failure");
        ada.Back();
        ada.WaitFor("TryAgain");
        ada.Wait(0.6);

        // The services are back before the key is pressed, so that a single attempt is enough.
        evening.Services.Restart();
        ada.Key(Keys.Enter);
        ada.WaitForMenu();
    }

    [Fact]
    public void A_small_package_asks_until_it_may_read_the_storage()
    {
        using var evening = new Evening(seed: 4);
        // One byte less than Bo's package below, which is not asked. The two sizes hold the limit
        // from both sides.
        var phone = new Phone("Ada") { Package = ("game.apk", 105_906_175), Agrees = false };
        var ada = evening.Arrive("Ada", phone.PutUnder);

        ada.Press("Ok");
        ada.Wait(4);
        // After a refusal he must not get past the first scene.
        Assert.True(ada.World.Scenes.Active == SceneName.Startup && ada.Reads("Version 1.0.31"));

        phone.Agrees = true;
        ada.Press("Ok");
        ada.WaitForMenu();

        Assert.False(evening.Join("Bo", new Phone("Bo") { Package = ("game.apk", 105_906_176) }.PutUnder).Sees("RequestPermission"));
    }

    [Fact]
    public void A_lock_opens_while_the_player_looks()
    {
        using var evening = new Evening(seed: 5);
        int presses = 0;

        var ada = evening.Peek(world => world.Display.SceneLayer.Add(new Column
        {
            Children =
            {
                new FeatureUnlockComponent("Trade", new TextButton("Swap", Theme.Primary) { Pressed = () => presses++ }),
                new FeatureUnlockComponent("DailyTournament", new Label("Biscuit Cup")),
            },
        }));

        // Peek logs nobody in, so the player whose level the locks look at is made by hand, after
        // the locks are already on the display.
        var statistics = ada.Ask(() => VNPlayersManager.Instance.CreatePlayerMe("ADA", "Ada").Statistics);
        ada.Wait(0.1);
        Assert.True(ada.Reads("Opens at level 3") && !ada.Reads("Biscuit Cup"));

        statistics.Level = 3;
        ada.Wait(0.1);
        // Presses the place and not the name, because the lock still covers the button. The press
        // must end at the lock, so the count stays at 0.
        ada.Press(ada.PointOf("Swap"));
        Assert.True(ada.Reads("Biscuit Cup") && ada.Reads("Opens at level 4") && presses == 0);

        statistics.Level = 4;
        ada.Press("Swap");
        Assert.Equal((1, false), (presses, ada.Sees("Lock")));
    }

    [Fact]
    public void Whoever_upgrades_a_king_hears_how_it_went_whatever_happens()
    {
        using var evening = new Evening(seed: 6);
        var ada = evening.Join("Ada");
        List<bool> failed = [];
        // With enough money, a failure below cannot come from the price.
        evening.Services.MakeRich(ada.Id);

        Upgrade(2, times: 2);
        Upgrade(2);
        evening.Services.Kill();
        Upgrade(3);

        // True stands for a failure. Of the two requests made together one is refused, and its
        // answer comes first. Then the star that he already has is refused, and the last request
        // finds no services.
        Assert.Equal([true, false, true, true], failed);

        void Upgrade(int star, int times = 1)
        {
            // Counted before the first call, since an answer may come while the call is still
            // running.
            int answers = failed.Count + times;

            for (int i = 0; i < times; i++)
                ada.Do(() => QMKingStarClient.UpgradeKing(GameConst.DEFAULT_KING_ID, star, failed.Add));

            ada.WaitUntil(() => failed.Count == answers, "an answer");
        }
    }
}
