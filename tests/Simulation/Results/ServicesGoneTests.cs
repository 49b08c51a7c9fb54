/*
 * Plays whole matches in simulated time while the host's services are killed and restarted, and
 * checks that the player still gets the place or result that the match gave. Most of the tests
 * begin with AskToGiveUp, which leaves Ada before the open question of giving up; the test then
 * presses "Quit", moves the clock on and restarts the services at a chosen moment. The other tests
 * let Ada win, read a result that is already there, or learn why the services have ended. What
 * matters is the order of kill, fall, quit and restart, and the seconds between them.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;

namespace Quellmark.Simulations;

/// <summary>The host's services die while a match ends for a player, and come back.</summary>
public sealed class ServicesGoneTests
{
    private static readonly Deployment quick = new() { Phases = new(Prepare: 4, Ready: 2, Battle: 15) };

    /// <summary>Battle server and client call the new services at the same time; either may be the first.</summary>
    [Theory]
    [InlineData(113, 4.81, false)]
    [InlineData(114, 5.18, false)]
    [InlineData(122, 8.14, false)]
    [InlineData(168, 25.16, false)]
    [InlineData(113, 4.81, true)]
    public void Giving_up_brings_the_promised_place(int seed, double secondsGone, bool isProgramClosed)
    {
        // Seed and seconds belong together: with the same seed a match runs the same way, so each
        // pair puts the return at one particular moment of it.
        using var evening = new Evening((ulong)seed, quick);
        var ada = AskToGiveUp(evening);
        ada.Press("Quit");
        ada.WaitForScene(SceneName.Main_Menu);

        if (isProgramClosed)
            evening.Kill(ada);

        // The delay is set before the restart, so the first calls to the new services already take
        // their time and can cross each other.
        evening.Simulation.Run(secondsGone);
        evening.Simulation.Network.Delay = 0.2;
        evening.Services.Restart();

        if (isProgramClosed)
        {
            // Ten seconds without her program leave the new services to the battle server alone,
            // so it is surely the first to call.
            evening.Simulation.Run(seconds: 10);
            ada = evening.Restart(ada);
        }

        ada.WaitFor("Headline", seconds: 90);
        Assert.Equal("Place 5", ada.TextOf("Headline"));

        // It is not asked for once more: that answer could be lost.
        Simulation.Cut(ada.World);
        // With the line cut, a further question would stay open and IsAsking would be true. A
        // missing LastBattle gives null, which Assert.False refuses as well.
        ada.Wait(5);
        Assert.False(ada.Ask(() => ada.World.Scene.Find<LastBattle>()?.IsAsking));
    }

    /// <summary>His client's link may be there before the battle server's.</summary>
    [Fact]
    public void Giving_up_in_the_moment_of_their_return_brings_it_too()
    {
        using var evening = new Evening(seed: 137, quick);
        var ada = AskToGiveUp(evening);
        evening.Simulation.Run(seconds: 8.79);
        evening.Services.Restart();
        ada.WaitUntil(() => VNNetClient.Instance is { IsConnectedServerAPI: true }, "her link");
        ada.Press("Quit");

        ada.WaitFor("Headline", seconds: 30);
        Assert.Equal("Place 5", ada.TextOf("Headline"));
    }

    [Fact]
    public void Looking_for_the_next_match_meanwhile_does_not_cost_it()
    {
        using var evening = new Evening(seed: 408, quick);
        var ada = AskToGiveUp(evening);
        ada.Press("Quit");
        ada.WaitForScene(SceneName.Main_Menu);
        ada.WaitUntilGone("Fade");
        // She walks into the search while the services are still gone, so the wish for a new match
        // is already there when they return with the old one unsettled.
        ada.Walk("Play", "Match");
        evening.Simulation.Run(seconds: 11.7);
        evening.Services.Restart();

        ada.WaitFor("Headline", seconds: 60);
        Assert.Equal("Place 5", ada.TextOf("Headline"));
    }

    /// <summary>They may come back just as the battle server says that the match is over.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_wins_has_won(bool hasSomebodyFallenBefore)
    {
        // Nine evenings with the same seed, from 11.4 to 11.88 seconds in steps of 0.06, so only
        // the moment of the return differs.
        for (double secondsGone = 11.4; secondsGone < 11.9; secondsGone += 0.06)
        {
            using var evening = new Evening(seed: 136, quick);
            var ada = evening.JoinMatch("Ada");
            evening.Lengthen(ada);
            evening.Retire(ada, rivals: hasSomebodyFallenBefore ? 1 : 0);
            ada.Wait(1);
            evening.Services.Kill();
            ada.Wait(12);
            ada.TryPress("OK");
            evening.Retire(ada, rivals: 7);
            evening.Simulation.Run(secondsGone);
            evening.Services.Restart();
            evening.Simulation.Run(seconds: 6);

            // Ranks count from 0, so 0 is the winner. A missing seat or reward gives null and
            // fails too.
            Assert.Equal((sbyte?)0, evening.Services.Running.Matches.SeatOf(1, ada.Id)?.Reward?.idxRank);
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Who_reads_his_result_keeps_it_and_its_video(bool isInMenu)
    {
        using var evening = new Evening(seed: 5);
        var ada = evening.JoinMatch("Ada");
        evening.Finish(ada, place: 2);

        if (isInMenu)
        {
            // Marks the result as not yet fetched, so that the restarted program offers it again,
            // this time in the menu.
            evening.Services.Running.Store.Run("UPDATE seats SET is_claimed = 0");
            ada = evening.Restart(ada);
            ada.WaitFor("ResultDialog", seconds: 30);
        }

        ada.WaitFor("Continue", seconds: 20);
        evening.Services.Kill();
        ada.WaitFor("Message", seconds: 60);
        ada.Press("OK");
        ada.Wait(5);
        evening.Services.Restart();

        ada.WaitFor("Ads", seconds: 40);
        // Nobody presses the message away here; it has to go by itself once the services answer.
        ada.WaitUntil(() => !ada.Sees("Message"), "the end of the message");
        ada.Press("Continue");
        ada.WaitForMenu();
        ada.Wait(10);
        Assert.False(ada.Sees("Message"));
    }

    /// <summary>He can free his disk, and then the result comes.</summary>
    [Fact]
    public void A_host_who_waits_for_his_result_reads_why_his_services_have_ended()
    {
        using var evening = new Evening(seed: 5, quick);
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        evening.Services.Kill();
        // The watcher gets a starter that fails with this text, which must then reach the question
        // on the screen.
        ada.Do(() => ada.World.Get<ServicesWatcher>().Watch(ada.World, new FailingStarter(evening.Services, "The disk is full.")));
        evening.Retire(ada, rivals: 7);

        ada.WaitUntil(() => ada.Reads("Cancel takes you back"), "the question", seconds: 60);
        Assert.True(ada.Reads("The disk is full."));
        Assert.False(ada.Reads("No connection"));
    }

    /// <summary>Her services are gone, three rivals have fallen since, and she reads what giving up would bring.</summary>
    private static Player AskToGiveUp(Evening evening)
    {
        var ada = evening.JoinMatch("Ada");
        evening.Lengthen(ada);
        evening.Services.Kill();
        ada.WaitFor("Message", seconds: 60);
        ada.Press("OK");
        // Three of the seven rivals fall after the services have died, so these cannot have heard
        // of it. Ada and four others remain, hence place 5.
        evening.Retire(ada, rivals: 3);
        ada.Walk("Settings", "GiveUp");
        Assert.True(ada.Reads("you finish in place 5"));
        return ada;
    }
}
