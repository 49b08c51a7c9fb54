using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.Account;

/// <summary>Outside identities, analytics, push and videos, with doubles of what a phone has.</summary>
public sealed class OutsideTests : IDisposable
{
    private readonly Evening evening = new(seed: 12);

    public void Dispose() => evening.Dispose();

    [Theory]
    [InlineData(GameAuthType.FACEBOOK)]
    [InlineData(GameAuthType.GOOGLE_PLAY)]
    public void Looking_at_another_account_changes_nothing_and_choosing_it_moves_the_device(GameAuthType way)
    {
        var first = evening.Join("Ada", new Phone("Ada").PutUnder);
        string ada = first.Id;
        SignIn(first, way);
        first.WaitUntilGone("PopupLogin");

        // Her own identity finds her own account, and she goes on with a ticket that works.
        first.Do(() => UIManager.Instance.DestroyAllDialogsLoaded());
        SignIn(first, way);
        first.WaitUntilGone("PopupLogin");
        Assert.Equal(ada, AskWhoHeIs(first));
        evening.Kill(first);

        var second = evening.Join("Spare", new Phone("Ada").PutUnder);
        string spare = second.Id;
        SignIn(second, way);
        second.WaitUntil(() => second.Reads("Is this you?") && second.Reads("Level 1"), "her account");
        Assert.Equal(spare, AskWhoHeIs(second));

        second.Back();
        second.WaitUntilGone("PopupSelectAccount");
        Assert.Equal(spare, AskWhoHeIs(second));

        second.Press(way.ToString());
        second.Press("Choose");
        second.WaitForScene(SceneName.Login);
        second.WaitForMenu();
        Assert.Equal((ada, false), (second.Id, second.Sees("PopupLogin")));

        second = evening.Restart(second);
        second.WaitForMenu();
        Assert.Equal(ada, second.Id);
    }

    [Fact]
    public void Each_machine_offers_the_ways_that_it_has_and_a_refused_one_keeps_nobody_waiting()
    {
        Assert.Empty(Ways(evening.Join("Ada")));
        Assert.Equal([GameAuthType.GOOGLE_PLAY, GameAuthType.FACEBOOK], Ways(evening.Join("Bob", new Phone("Bob").PutUnder)));

        var cyd = evening.Join("Cyd", new Phone("Cyd", DeviceKind.IOS) { Agrees = false }.PutUnder);
        Assert.Equal([GameAuthType.GAME_CENTER, GameAuthType.FACEBOOK], Ways(cyd));

        foreach (var way in Ways(cyd))
        {
            cyd.Press(way.ToString());
            Assert.False(cyd.Ask(() => UIManager.Instance.onLoading));
        }

        static List<GameAuthType> Ways(Player player)
        {
            OpenLinks(player);
            return [.. Enum.GetValues<GameAuthType>().Where(way => player.Sees(way.ToString()))];
        }
    }

    [Fact]
    public void A_game_service_that_never_answers_delays_the_login_and_no_more()
    {
        var phone = new Phone("Ada");
        var ada = evening.Join("Ada", phone.PutUnder);
        SignIn(ada, GameAuthType.GOOGLE_PLAY);
        ada.WaitUntilGone("PopupLogin");

        phone.IsGameServiceMute = true;
        ada = evening.Restart(ada);
        ada.Wait(10);
        Assert.Equal(SceneName.Login, ada.World.Scenes.Active);
        ada.WaitForMenu();
    }

    [Fact]
    public void The_outside_services_each_hear_their_share()
    {
        var phone = new Phone("Ada");
        var ada = evening.Join("Ada", phone.PutUnder);

        Assert.Contains("analytics tutorial_complete step_id=0 tutorial_id=account_authorization description=", phone.Told);
        Assert.Contains("social complete_registation type=ANDROID_DEVICE", phone.Told);
        Assert.Contains("analytics user Gem=60", phone.Told);
        phone.Told.Clear();

        ada.Do(() =>
        {
            VNPlayersManager.PlayerMe!.Currency.Gem = 75;
            VNPlayersManager.PlayerMe.Currency.Gem = 10;
            QMAnalytic.LevelAchieved(3);
            QMAnalytic.EndMatchPos(8, [], [], [], 1, 1);
            QMAnalytic.EndMatchPos(7, [4, 4], null, ["Beast", "Beast", "Human"], 600, 2);
            QMAnalytic.EndMatchRace(["Dwarf", "Dwarf", "Beast, Human"]);
        });

        Assert.Equal(
            [
                "analytics earn_virtual_currency virtual_currency_name=Crypto value=15", "analytics level_up level_up=3",
                "attribution level_up level_up=3",
                "analytics end_match_pos8 king_id=2 match_length=600 list_chess_id=4;4 list_class= list_race=Beast;Human",
                "analytics end_match_race beast_count=0 demon_count=0 dragon_count=0 dwaft_count=2 element_count=0 elf_count=0 "
                + "goblin_count=0 god_count=0 human_count=0 naga_count=0 ogre_count=0 orc_count=0 troll_count=0 undead_count=0",
            ],
            phone.Told.Where(line => !line.StartsWith("social")));

        phone.PushToken = "late";
        ada.Wait(0.5);
        Assert.Single(evening.Simulation.Log, line => line.EndsWith("Push Register success"));
    }

    [Fact]
    public void Each_interlude_has_one_owner_who_hears_once_how_it_ended()
    {
        var ada = evening.Join("Ada");
        List<string> heard = [];

        Show("first");
        Show("meanwhile");
        ada.Wait(2.8);
        Assert.Equal(["meanwhile missed"], heard);

        ada.Wait(0.3);
        Show("second");
        ada.Press("SkipInterlude");

        ada.Do(() => VideoAdsManager.Instance!.ShowAd(result => heard.Add($"third {result}")));
        ada.Wait(0.1);
        ada.Back();
        ada.Do(() => World.Current.Set(new RewardedVideo()));
        ada.Do(() => VideoAdsManager.Instance!.ShowAd(result => heard.Add($"fourth {result}")));
        ada.Wait(4);

        Assert.Equal(["meanwhile missed", "first rewarded", "second missed", "third Skipped", "fourth Failed"], heard);
        Assert.True(ada.Reads("Ads is not ready"));
        Assert.Empty(evening.Errors);

        void Show(string owner) => ada.Do(() =>
            VNIronSourceAPI.Instance!.ShowRewardedVideo(() => heard.Add($"{owner} rewarded"), () => heard.Add($"{owner} missed")));
    }

    private static void OpenLinks(Player player)
    {
        player.Do(() => UIManager.Instance.ShowDialog(UIDialogName.PopupLogin));
        player.WaitFor("PopupLogin");
    }

    private static void SignIn(Player player, GameAuthType way)
    {
        OpenLinks(player);
        player.Press(way.ToString());
    }

    /// <summary>On whose account what he does lands.</summary>
    private static string AskWhoHeIs(Player player)
    {
        LeaderboardPlace? place = null;
        player.Do(() => BackEnd.Instance.Call(BackEndCalls.GetLeaderboardAroundPlayer, new("rankPoint"), answer => place = answer));
        player.WaitUntil(() => place is not null, "the back end");
        return place!.PlayFabId;
    }
}
