/*
 * Measures when the battle server's world begins to quit after links are lost, players leave or a
 * match fails to start. Each test brings a hosted table into such a state, and most then hand it
 * to `QuitsAfter`, which checks the moment from both sides. All times are simulated seconds and
 * count from that call, so whatever a test has run before is not included.
 */
using System.Net;
using System.Net.Sockets;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.BattleServer.Tests;

/// <summary>A battle server that nobody needs goes away, and one that somebody may still need does not.</summary>
public sealed class EndingTests
{
    [Fact]
    public void One_that_never_finds_its_game_server_gives_up()
    {
        var table = Tables.Of("ada", "bob");
        // The game server is gone before any time has passed, so no connection to it ever stood.
        table.Simulation.Kill(table.GameServer.World);

        QuitsAfter(30, table);
        Assert.Contains("connectInitTimeout", Assert.Single(table.Simulation.Errors));
    }

    [Fact]
    public void An_error_of_the_network_on_the_way_to_the_game_server_is_logged_and_counts_as_a_lost_link()
    {
        var table = Tables.Of("ada", "bob");
        // The shorter limit must be set before time runs. It also tells this case from the 30
        // seconds of the test above.
        table.World.Set(Tables.Quick with { connectAPITimeout = 5 });
        table.Simulation.Kill(table.GameServer.World);
        ((MemoryTransport)table.World.Transport!).Fail(new(IPAddress.Loopback, Tables.Quick.GamePort), SocketError.NetworkDown);

        QuitsAfter(5, table);
        Assert.Contains($"OnNetworkError from 127.0.0.1:{Tables.Quick.GamePort}, ErrorCode = NetworkDown", table.Simulation.Errors[0]);
    }

    [Fact]
    public void One_that_is_turned_away_by_its_game_server_ends_at_once()
    {
        var table = Tables.Of("ada", "bob");
        table.World.Set(Tables.Quick with { KEY_SERVER_BATTLE = "another key" });
        table.Run(1);
        // The wrong key has had a second to be refused. The end is then due between 3 and 4
        // seconds after the links drop, long before the limits for a silent game server.
        table.World.Transport!.DisconnectAll();

        QuitsAfter(3.5, table);
    }

    [Fact]
    public void A_lost_game_server_is_called_again_for_a_minute()
    {
        var table = Tables.Of("ada", "bob");
        table.Begin();
        Simulation.Cut(table.GameServer.World);
        // An outage of 50 seconds stays within the minute. The equal rounds afterwards show that
        // the game server has caught up with the match.
        table.Run(50);
        Simulation.Cut(table.GameServer.World, isCut: false);
        table.Run(40);
        Assert.Equal(table.Match.round, table.GameServer.Round);

        Simulation.Cut(table.GameServer.World);
        // The loss is noticed only after the network's own timeout, and the minute starts then. It
        // is a whole new minute: the 50 seconds of the first outage do not count.
        QuitsAfter(table.Simulation.Network.Timeout + 60, table);
    }

    [Fact]
    public void A_match_waits_three_minutes_for_a_player_to_return_and_then_closes_its_log()
    {
        var table = Tables.Of("ada", "bob");

        foreach (var player in table.Begin())
            player.World.Transport!.DisconnectAll();

        table.Run(170);
        // A short return at 170 seconds starts the wait afresh. Without that the server would quit
        // some 13 seconds later; instead it takes another 180, and about 3 more between the
        // match's end and quitting.
        Caller.Call(table, "ada").World.Transport!.DisconnectAll();

        QuitsAfter(183, table);
        Assert.EndsWith("/updateMatchStatusEnd", table.Posts[^1].Address);
        Assert.Empty(table.Simulation.Errors);
    }

    [Fact]
    public void Who_has_not_come_back_by_then_has_given_up_and_the_lower_ranked_first()
    {
        var record = HostedMatch.RecordFor(seed: 1, "ada", "bob", "cy");
        var table = Tables.For(record, Tables.Quick with { Phases = new(60, 5, 45) });
        var players = table.Begin();
        (table.Seat("ada").playerHP, table.Seat("bob").playerHP, table.Seat("cy").playerHP) = (40, 100, 70);
        table.RunUntil(GamePhase.PREPARE, round: 2);

        foreach (var player in players)
            player.World.Transport!.DisconnectAll();

        // Just past the 180 seconds of waiting. The seats stand at 40, 100 and 70, so they give up
        // as ada, cy, bob, and the final list names them the other way round.
        table.Run(182);

        Assert.Equal(["ada", "cy", "bob"], table.GameServer.Quitters);
        Assert.Equal(["bob", "cy", "ada"], table.GameServer.Results[^1].listUserId![^3..]);
    }

    [Fact]
    public void A_match_that_never_begins_ends_after_five_minutes()
    {
        var table = Tables.Of("ada", "bob");
        // Ada connects but never says that she is ready, and bob does not come. The 0.2 seconds
        // spent in `Call` fit into the tolerance of `QuitsAfter`.
        Caller.Call(table, "ada");

        QuitsAfter(300, table);
    }

    [Fact]
    public void A_match_with_long_phases_is_not_taken_for_one_that_has_stopped()
    {
        var table = Tables.For(HostedMatch.RecordFor(seed: 1, "ada", "bob"), Tables.Quick with { Phases = new(Prepare: 400, 2, 10) });
        table.Begin();
        // More than the 300 seconds after which a match that never begins is ended, but less than
        // the 400 of this preparation.
        table.Run(390);

        Assert.Equal((GamePhase.PREPARE, false), (table.Match.gamePhase, table.World.IsQuitting));
    }

    [Fact]
    public void One_that_is_never_told_who_plays_ends_after_five_minutes()
    {
        var table = Tables.Of("ada", "bob");
        table.IsStartInfoHeld = true;

        QuitsAfter(300, table);
    }

    [Fact]
    public void Bots_do_not_play_on_when_the_last_player_has_left()
    {
        var table = Tables.Of("ada", "bob", "bot_01", "bot_02");
        Caller.Call(table, "bob").Say(new C2S_QuitGame("bob"));
        var ada = Caller.Join(table, "ada");
        table.RunUntil(GamePhase.READY);
        Assert.Equal(0, table.Seat("bob").playerHP);

        ada.Say(new C2S_QuitGame("ada"));

        QuitsAfter(3, table);
        // The bots hold the first two places. Ada left after bob and so ranks above him.
        Assert.Equal(["ada", "bob"], table.GameServer.Results[^1].listUserId![2..]);
    }

    private static void QuitsAfter(double seconds, HostedMatch table)
    {
        // Allows half a second either way: for 30 seconds the world must still run at 29.5 and be
        // quitting at 30.5.
        table.Run(seconds - 0.5);
        Assert.False(table.World.IsQuitting);
        table.Run(1);
        Assert.True(table.World.IsQuitting);
    }
}
