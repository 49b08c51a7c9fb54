/*
 * Drives simulated clients into the things that can stop a login or end a session: dead services,
 * refusals, maintenance, an old version, a cut link, a second window. A test usually sets up the
 * fault first, with Kill, Serve or Cut, then lets a player arrive or go on, and waits through
 * Reads for the words on his display. Then it presses the ways out and checks that they lead to
 * the menu, to the login or out of the game. Time passes only while a player waits, so the order
 * of faults, waits and presses decides what a client meets.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.Account;

/// <summary>Whatever keeps a player from the menu, he reads what it is, and can try again or leave.</summary>
public sealed class DeadEndTests : IDisposable
{
    /// <summary>
    /// xUnit makes a new instance of the class for each test and each row of a theory, so a killed
    /// service or a forged answer here does not reach the next one.
    /// </summary>
    private readonly Evening evening = new(seed: 11);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void Without_services_he_tries_again_from_the_message_or_from_behind_it()
    {
        evening.Services.Kill();
        var ada = evening.Arrive("Ada");

        Reads(ada, "No connection");
        ada.Press("Btn02");
        // Reads is content with words that are already there. The pause gives the first message
        // time to go, so that the next Reads finds the one that the second attempt has brought.
        ada.Wait(1);
        Reads(ada, "No connection");
        Assert.False(ada.Sees("Btn03"));
        ada.Back();
        // The key exists before any services have answered. It is noted here to show below that
        // the later attempt made the account under this key and not under a new one.
        string key = ada.World.Preferences.GetText(SaveTag.CustomUID);

        evening.Services.Restart();
        ada.Press("TryAgain");
        ada.WaitForMenu();
        Assert.Equal(ada.Id, evening.Services.Running.Logins.FindPlayer(nameof(IdentityKind.CustomId), key));
    }

    [Fact]
    public void A_guest_who_has_mistyped_the_host_reads_whom_he_has_called()
    {
        // Start runs this action before the client program, so the wrong host is in place for the
        // first call. The port in the message is the one that a Deployment has when only its
        // server is named.
        var ada = evening.Arrive("Ada", world => world.Set(new Deployment { Server = "bobs-lpatop" }));
        Reads(ada, "No answer from bobs-lpatop, TCP port 7070.");
    }

    [Fact]
    public void Services_that_cannot_start_say_why_and_are_started_again_when_he_asks()
    {
        var starter = new FailingStarter(evening.Services, "Port 7070 is taken.");
        List<string> overheard = [];
        evening.Services.Kill();

        // A stranger's web server answers at the usual address, and does so successfully. The
        // client must not take just any answer for its own services.
        evening.Simulation.Serve(evening.Simulation.Add("stranger"), new Deployment().WebAddress, request =>
        {
            overheard.Add(request.Method);
            return WebAnswer.Ok("It works!");
        });

        var ada = evening.Arrive("Ada", world => world.Get<ServicesWatcher>().Watch(world, starter));

        Reads(ada, "Port 7070 is taken.");
        // Distinct allows any number of questions but only one method. A single POST to the
        // stranger would add a second entry and fail the test.
        Assert.Equal(["GET"], overheard.Distinct());

        starter.IsMended = true;
        ada.Press("Btn02");
        ada.WaitForMenu();
    }

    [Fact]
    public void Whoever_finds_another_users_game_reads_so_and_starts_nothing_beside_it()
    {
        var starter = new FailingStarter(evening.Services, "It was started.");
        // This answer stands at the address where a client asks whether services are there. The
        // starter's own text differs from the awaited one, so the two outcomes cannot be mistaken
        // for each other.
        evening.Simulation.Serve(evening.Services.World, new Deployment().ServicesPing, _ => WebAnswer.Ok(ServicesWatcher.Taken));

        Reads(evening.Arrive("Ada", world => world.Get<ServicesWatcher>().Watch(world, starter)), "Another user of this machine");
    }

    [Fact]
    public void Whose_own_services_have_ended_reads_why_and_not_that_no_answer_came()
    {
        const string Why = "The disk is full.";
        var ada = evening.Join("Ada", Watch);

        evening.Services.Kill();
        ada.Do(() => VNNetClient.Ask<BuyGoldResponse>(new BuyGoldRequest(1)));
        // The wait ends with whichever text comes first. If that is the one about a missing
        // answer, the next line fails at once, and a later, better message cannot hide it.
        ada.WaitUntil(() => ada.Reads(Why) || ada.Reads("answer"), "any word");
        Assert.True(ada.Reads(Why));
        ada.Press("OK");
        Reads(ada, Why);

        // Her login is the last that they hear.
        evening.Services.Restart();
        evening.Simulation.Serve(evening.Services.World, $"{new Deployment().AccountAddress}/Login", _ =>
        {
            evening.Services.Kill();
            return WebAnswer.Failed("nobody answers");
        });

        var bo = evening.Arrive("Bo", Watch);
        // Reads alone would also pass if the words came and the login went on behind them.
        // Instance is still null in the first frames, hence the question marks.
        bo.WaitUntil(() => bo.Ask(() => VNNetClient.Instance?.Get<GameAuthen>()?.Step) == LoginStep.Stopped, "the end of his login");
        Reads(bo, Why);

        void Watch(World world) => world.Get<ServicesWatcher>().Watch(world, new FailingStarter(evening.Services, Why));
    }

    [Theory]
    [InlineData("Login", ErrorCode.TooManyRequests, "1199")]
    [InlineData("Login", ErrorCode.AccountBanned, "may not play")]
    [InlineData("Login", ErrorCode.INTERNAL_SERVER_ERROR, "cannot read your account")]
    [InlineData("GetTime", ErrorCode.UnknownError, "No connection")]
    public void After_any_refusal_nothing_goes_on_behind_the_message_and_he_can_leave(string call, ErrorCode code, string words)
    {
        // Only this one call is refused, such as the one whose address ends in /GetTime, and the
        // others still reach the real services.
        string address = $"{new Deployment().AccountAddress}/{call}";
        evening.Simulation.Serve(evening.Services.World, address, _ => BackEndWire.Refusal(code, "No."));
        var ada = evening.Arrive("Ada");

        Reads(ada, words);
        // Whatever went on behind the message would have two seconds to change the scene or to set
        // up the network, which the next line would notice.
        ada.Wait(2);
        AssertWaitsAtTheLogin(ada);
        ada.Press("Cancel");
        ada.Press("Leave");

        Assert.True(ada.World.IsQuitting);
    }

    [Fact]
    public void Maintenance_can_be_waited_out()
    {
        evening.Services.Running.IsUnderMaintenance = true;
        var ada = evening.Arrive("Ada");

        Reads(ada, "polishing the pieces");
        AssertWaitsAtTheLogin(ada);
        Assert.False(ada.Sees("Close"));
        evening.Services.Running.IsUnderMaintenance = false;
        ada.Back();
        ada.Press("TryAgain");
        ada.WaitForMenu();

        // His first login has made the account, and got no further.
        Assert.StartsWith("Guest", evening.Services.Account(ada.Id).Name);
    }

    [Fact]
    public void An_old_client_is_sent_to_the_store_and_one_with_blanks_in_its_version_is_not()
    {
        var phone = new Phone("Ada");
        // Join returns only when the menu is there, so Bo needs no assertion: a client sent to the
        // store would never get that far.
        evening.Join("Bo", world => world.Set(new Deployment { clientVersion = $" {new Deployment().clientVersion} " }));

        var ada = evening.Arrive("Ada", world =>
        {
            phone.PutUnder(world);
            world.Set(new Deployment { clientVersion = "0.0.7" });
        });

        Reads(ada, "A new version");
        ada.Press("OK");

        // Assert.Single also fails when the store is opened twice.
        Assert.Equal(("market://details?id=quellmark", true), (Assert.Single(phone.Opened), ada.World.IsQuitting));
    }

    [Fact]
    public void A_lost_link_leads_through_the_login_back_to_the_menu_unless_he_is_banned()
    {
        var ada = evening.Join("Ada");

        LoseLink();
        ada.WaitForMenu();

        // The ban stands before the second loss, so the same steps that led to the menu a moment
        // ago now end at the login.
        evening.Services.Ban(ada.Id, "Licked a pawn.", days: 2.5);
        LoseLink();
        Reads(ada, "Licked a pawn.");
        // 2.5 days are 2d 12h. A few seconds have passed by the time she reads it, and the rest is
        // cut to whole minutes, which gives 11h 59m. The text holds only while less than a minute
        // passes between the ban and the message.
        Reads(ada, "You may play again in 2d 11h 59m");
        AssertWaitsAtTheLogin(ada);
        ada.Back();

        Assert.True(ada.World.IsQuitting);

        void LoseLink()
        {
            Simulation.Cut(ada.World);
            Reads(ada, "No connection");
            // The link comes back before the press, because OK leads to the login, and that needs
            // the services.
            Simulation.Cut(ada.World, isCut: false);
            ada.Press("OK");
            ada.WaitForScene(SceneName.Login);
        }
    }

    [Fact]
    public void The_back_key_only_takes_the_news_of_a_lost_link_away_and_the_next_loss_is_told_again()
    {
        var ada = evening.Join("Ada");
        Simulation.Cut(ada.World);

        // The link stays cut through both rounds, so the second message must come from a further
        // failed attempt and not from a new cut.
        for (int losses = 0; losses < 2; losses++)
        {
            Reads(ada, "No connection");
            ada.Back();
            ada.Wait(1);
            Assert.Equal((SceneName.Main_Menu, false), (ada.World.Scenes.Active, ada.Sees("UIMessageBox")));
        }

        Simulation.Cut(ada.World, isCut: false);
        ada.WaitUntil(() => VNNetClient.Instance!.IsConnectedServerAPI, "the way back", seconds: 30);
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void Whose_account_is_open_elsewhere_reads_it_until_he_logs_in_again(bool isAtTable, bool wasCutOff)
    {
        // With somebody else online a search takes its time.
        evening.Join("Bob");
        var ada = isAtTable ? evening.JoinMatch("Ada") : evening.Join("Ada");

        // In the menu she is left in the middle of a search, so that these rows also cover a
        // client that is waiting for an opponent.
        if (!isAtTable)
            ada.Walk("Play", "Match");

        if (wasCutOff)
        {
            Simulation.Cut(ada.World);
            ada.WaitFor("Message", seconds: 60);
        }

        var second = evening.OpenSecondWindow(ada);
        second.WaitUntil(() => VNNetClient.Instance is { IsConnectedServerAPI: true }, "the other window");
        Simulation.Cut(ada.World, isCut: false);

        // The back key lets whoever was cut off call again.
        for (int tries = 0; tries < 3; tries++)
        {
            ada.Back();
            ada.Wait(12);
        }

        Assert.True(ada.Reads("opened"));
        Assert.False(second.Sees("Message"));
        // Only this press is a deliberate login, and it may take the account back. It leads to the
        // match if there is one, and otherwise to the menu.
        ada.Press("Btn02");
        ada.WaitForScene(SceneName.Login);
        ada.WaitForScene(isAtTable ? SceneName.Battle : SceneName.Main_Menu);
    }

    /// <summary>A laptop is closed in the middle of a match, its owner plays on elsewhere, and then somebody opens it.</summary>
    [Fact]
    public void A_window_that_wakes_up_leaves_the_match_to_the_one_in_which_its_player_goes_on()
    {
        var ada = evening.JoinMatch("Ada");
        Simulation.Cut(ada.World);
        var second = evening.OpenSecondWindow(ada);
        second.WaitForCards();
        second.Wait(10);

        Simulation.Cut(ada.World, isCut: false);
        Reads(ada, "opened");
        // Time enough for the first window to disturb the second, if it tried to link up again
        // after its message.
        second.Wait(15);

        Assert.False(second.Sees("Message"));
        Assert.NotNull(second.Ask(() => QMBattleClient.Instance?.HostBattleServer));
    }

    [Fact]
    public void A_menu_that_has_slept_for_days_leaves_the_account_to_the_window_in_which_its_player_is()
    {
        var ada = evening.Join("Ada");
        Simulation.Cut(ada.World);
        // The days pass before the second window opens, so its login is the fresh one and Ada's is
        // the old one.
        evening.Simulation.Sleep(TimeSpan.FromDays(3));
        var second = evening.OpenSecondWindow(ada);
        second.WaitForMenu();
        second.Wait(12);

        Simulation.Cut(ada.World, isCut: false);
        Reads(ada, "opened elsewhere");
        second.Wait(15);

        Assert.False(second.Sees("Message"));
    }

    /// <summary>
    /// Lets frames pass until the words are on the display, and returns at once if they already
    /// are. Whoever expects a new message with the same words has to let the old one go first.
    /// </summary>
    private static void Reads(Player player, string words) => player.WaitUntil(() => player.Reads(words), $"\"{words}\"");

    /// <summary>
    /// The network flag is static, so it is read through Ask, on behalf of this player's client and
    /// not of another in the same test.
    /// </summary>
    private static void AssertWaitsAtTheLogin(Player player) =>
        Assert.Equal((SceneName.Login, false), (player.World.Scenes.Active, player.Ask(() => VNNetClient.InitializedNetwork)));
}
