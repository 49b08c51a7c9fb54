/*
 * Runs the services and their battle servers as real processes on real sockets, and checks how
 * they start, take over from one another, fail and end. Tests about a running match mostly begin
 * with SeatAda, which starts services in their client mode, logs a bare client in and brings it to
 * a table. The ticket from there carries the session id and the UDP port of the battle server.
 * That server is watched from outside: its port stays bound while it runs, so a trial bind or
 * UsedPorts tells when it has gone. RealServices holds the deployment, the current process, the
 * store file and the tables folder, so a change to these has to come before the Start that is to
 * use it.
 */
using System.Diagnostics;
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
using Quellmark.Client.Resources;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Hosting;
using Quellmark.LocalServices.Storage;

namespace Quellmark.Simulations.GameServer;

/// <summary>Once with real processes and sockets.</summary>
public sealed class ProcessTests
{
    /// <summary>
    /// Given as the reason for a skip wherever a test needs TellToEnd, which relies on the kill
    /// command.
    /// </summary>
    private const string NoSignals = "Windows has no signal that one program can send to another alone.";

    [Fact]
    public void A_search_starts_a_real_battle_server_and_nothing_is_left_when_the_player_has_gone()
    {
        using var services = new RealServices();
        // Set before SeatAda, because the services read their deployment when they start. The
        // short linger lets them end within the time of the test once nobody is connected.
        services.Deployment = services.Deployment with { ServicesLinger = 4, Listen = RealServices.OtherAddress };
        var (ada, ticket) = SeatAda(services);
        // The port has to be taken now. Without this check the bind after the end would prove
        // nothing, as it would also succeed if no battle server had ever run.
        Assert.Throws<SocketException>(Listen);

        // Its match must not end with the network to which the other address belongs.
        using (var store = Store.Open(services.StoreFile))
            Assert.Equal([$"{IPAddress.Loopback}:{ticket.port}"], store.Rows("SELECT address FROM matches", row => row.GetString(0)));

        // She tells the game server alone, so the battle server has no reason of its own to end.
        Assert.Equal(7, ada.Send<QuitBattleResponse>(new QuitBattleRequest(ticket.sessionId)).rewardData.idxRank);
        // She has to hang up as well as quit: the services count down their linger only when no
        // client is left.
        ada.Do(ada.Link.ManualDisconnect);
        ada.WaitUntil(() => services.Process!.HasExited, "the end of the services");

        // This succeeds only if the battle server has ended too, for it held this very port
        // before.
        Listen();
        Assert.Equal(0, services.Process!.ExitCode);
        Assert.Single(Directory.GetFiles(ProgramKind.BattleServer.LogFolder(services.Deployment), "battle-server-*.log"));

        // Binds the port and lets it go at once. A port in use makes the constructor throw a
        // SocketException, which is how the test tells the two states apart.
        void Listen() => new UdpClient(new IPEndPoint(IPAddress.Loopback, ticket.port)).Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Services_that_are_started_by_hand_take_over_from_those_of_a_client_with_its_match(bool areElsewhere)
    {
        using var services = new RealServices();
        var (ada, ticket) = SeatAda(services);
        // Kept in a local, since the test goes on to start a second process and must still be able
        // to ask about the first.
        var ofClient = services.Process!;

        Assert.Contains("are ready", services.Start("--listen", $"{(areElsewhere ? RealServices.OtherAddress : IPAddress.Loopback)}"));
        Assert.True(ofClient.HasExited);
        // The loss of the old link is awaited first. Otherwise the wait for a link could be met at
        // once by the one that is about to break, and PlayOn would talk to services that have
        // ended.
        ada.WaitUntil(() => !ada.IsConnected, "the end of the first services");
        ada.WaitUntil(() => ada.IsConnected, "the next ones");
        PlayOn(ada, ticket);
    }

    /// <summary>
    /// The failure strikes in one of two places: at a write to an account while the services run,
    /// or at the write that closes the match when they are told to end.
    /// </summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_disk_ends_the_services_and_leaves_their_matches_to_the_next_ones(bool isNoticedAtTheEnd)
    {
        // Only the second case needs a signal, so the first one still runs on Windows.
        Assert.SkipWhen(isNoticedAtTheEnd && OperatingSystem.IsWindows(), NoSignals);

        using var services = new RealServices();
        var (ada, ticket) = SeatAda(services);
        // The column decides when the trigger fires. Buying gold updates an account's record,
        // while the orderly end sets is_over on the match.
        string change = isNoticedAtTheEnd ? "is_over ON matches" : "record ON accounts";

        // RAISE(ROLLBACK) makes the update fail and undoes its whole transaction, so the services
        // meet a failed write without a disk that is really full. The trigger is part of the store
        // file and outlives the process.
        Write($"CREATE TRIGGER full AFTER UPDATE OF {change} BEGIN SELECT RAISE(ROLLBACK, 'the disk is full'); END");
        // Listening starts before the failure is provoked, so the message cannot slip by unheard.
        var told = ada.Hear(MessageType.OnPeerDisconnected);

        if (isNoticedAtTheEnd)
            TellToEnd(services);
        else
            ada.Do(() => ada.Link.Request<BuyGoldResponse>(new BuyGoldRequest(1), null));

        ada.WaitUntil(() => services.Process!.HasExited, "the end of the services");
        // The exit code and the error stream are read only after the process has ended, when both
        // are final.
        Assert.Equal(ProgramHost.Failed, services.Process!.ExitCode);
        Assert.Contains("cannot be written", services.Process.StandardError.ReadToEnd());

        ada.WaitUntil(() => told.Count > 0, "what she can do about it");
        Assert.Contains("Make room", told[0]);

        // The trigger would make the next services fail at the same write, so it has to go before
        // they start.
        Write("DROP TRIGGER full");
        Assert.Contains("are ready", services.Start());
        // Here the test itself makes her call again, once there are services to answer, where the
        // tests of a takeover only wait for the link.
        ada.Do(ada.Link.CallOn);
        ada.WaitUntil(() => ada.IsConnected, "the next ones");
        PlayOn(ada, ticket);

        void Write(string sql)
        {
            // Opened for one statement and closed again, so the test holds the store file no
            // longer than it needs while the services use it.
            using var store = Store.Open(services.StoreFile);
            store.Run(sql);
        }
    }

    /// <summary>
    /// The reason has to reach the client before the link closes. It is compared with the client's
    /// own translation, so the test does not depend on the wording.
    /// </summary>
    [Fact]
    public void Services_that_are_told_to_end_say_so_at_every_table()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), NoSignals);

        using var services = new RealServices();
        var (ada, _) = SeatAda(services);
        var told = ada.Hear(MessageType.OnPeerDisconnected);

        TellToEnd(services);
        ada.WaitUntil(() => told.Count > 0, "why her match has ended");
        Assert.Equal(ada.World.Terms.Translate("UI_SERVER_CLOSED"), told[0]);
    }

    [Fact]
    public void Services_that_are_told_to_end_also_end_a_match_that_they_have_taken_over()
    {
        Assert.SkipWhen(OperatingSystem.IsWindows(), NoSignals);

        using var services = new RealServices();
        var (ada, ticket) = SeatAda(services);
        // Killed services cannot end the match on their way out, so the battle server is still
        // there for the next ones to find.
        services.Kill();
        Assert.Contains("are ready", services.Start());
        ada.WaitUntil(() => !ada.IsConnected, "the end of the first services");
        ada.WaitUntil(() => ada.IsConnected, "the next ones");

        // The battle server calls again every half second.
        Wait(ada, seconds: 3);
        TellToEnd(services);
        ada.WaitUntil(() => services.Process!.HasExited, "the end of the services");
        // The services are gone by now, and the battle server gets ten seconds to end after them.
        // The bind that follows throws if it still holds its port.
        Wait(ada, seconds: 10);
        new UdpClient(new IPEndPoint(IPAddress.Loopback, ticket.port)).Dispose();
    }

    [Fact]
    public void Services_with_another_key_call_off_the_match_that_they_find()
    {
        using var services = new RealServices();
        var (ada, ticket) = SeatAda(services);

        // Changed only after the match has begun: the battle server runs with the earlier key
        // while the next services expect another one. The match therefore cannot be carried on,
        // and its port must become free.
        services.Deployment = services.Deployment with { KEY_SERVER_BATTLE = "another" };
        Assert.Contains("are ready", services.Start());
        WaitForTheEnd(ada, ticket);
        ada.WaitUntil(() => ada.Shown.Messages.Count > 0, "a word about it");
        Assert.Equal(ada.World.Terms.Translate("UI_MATCH_CALLED_OFF"), Assert.Single(ada.Shown.Messages).message);
    }

    [Fact]
    public void A_host_with_two_addresses_is_reached_at_either_up_to_the_table()
    {
        Assert.SkipWhen(OperatingSystem.IsMacOS(), "It has one loopback address alone.");
        using var services = new RealServices();
        Assert.Contains("are ready", services.Start("--listen", "0.0.0.0", "--matchmaking-wait", "1"));

        // Each client is told a different server address and must get as far as the cards, which
        // also takes a link to a battle server and not just to the services.
        foreach (string address in (string[])["127.0.0.1", "127.0.1.1"])
            SitDown(services.Join(address, world => world.Set(services.Deployment with { Server = address })).LoggedIn());
    }

    [Fact]
    public void A_price_that_a_host_changes_holds_for_all_who_play_from_his_next_start_without_a_match_on()
    {
        using var services = new RealServices();
        // Remembered for the end of the test, where the match counts as over once no port of this
        // range is in use.
        var battlePorts = services.Deployment.BattlePorts;
        // The tables are written before the start, because a change reaches players only from the
        // next start on.
        SetPrices(3);
        Start();

        var friend = services.Seat(services.Deployment);
        friend.WaitForMenu();
        SitDown(friend);
        int gold = friend.Table.playerGold;
        friend.Press("Card0");
        Assert.Equal(gold - 3, friend.Table.playerGold);

        // Whoever comes back to the match is given the tables at his login.
        SetPrices(2);
        services.Kill();
        Start();
        Assert.Equal(3, PriceForGuests());

        // Killing the services does not end the match. Her seat is fetched again, and it must show
        // the three gold spent and the one piece bought, at the price with which the match began.
        friend.Do(() => QMBattleClient.Instance!.Sync.Resume());
        friend.WaitUntil(() => QMBattleClient.Instance!.Sync.IsSettled, "her seat");
        Assert.Equal((gold - 3, 1), (friend.Table.playerGold, friend.Table.OwnPieces.Count));

        // Services of an older version have left no copy.
        services.Kill();
        // With the copy gone there is nothing to keep the old price, so the match, though still
        // running, no longer holds back the 2 that is in the folder.
        Directory.Delete(Path.Combine(services.Deployment.ServicesFolder, "match-tables"), recursive: true);
        Start();
        Assert.Equal(2, PriceForGuests());

        // Whose king has fallen does not come back, though the bots play on.
        SetPrices(1);
        services.Kill();

        using (var store = Store.Open(services.StoreFile))
            store.Run("UPDATE seats SET reward = x'', is_claimed = 1");

        Start();
        Assert.Equal(1, PriceForGuests());

        SetPrices(2);
        // The price is set to 2 first, then the match is ended and its port awaited, so the next
        // start finds no match on and has to use the folder's tables.
        friend.Do(() => friend.World.Bus.Post(null, MessageType.OnQuitGame));
        friend.WaitUntil(() => !UsedPorts().Any(port => port >= battlePorts.First && port <= battlePorts.Last), "the end of the match");
        services.Kill();
        Start();
        Assert.Equal(2, PriceForGuests());

        void Start() => Assert.Contains("are ready", services.Start("--tables", services.TablesFolder, "--matchmaking-wait", "1"));

        // Replaces the cell at index 6, the seventh, in the rows of the table and leaves the
        // others as they are: with price 3, cells 0 to 5 stay, then comes "3", then cells 7
        // onwards.
        void SetPrices(int price) => services.WriteTable("ConfigUnitInfoData", row => [.. row[..6], $"{price}", .. row[7..]]);

        // Reads the price as a guest would get it, by downloading the tables anew and looking at
        // the first unit. The download has to be done, and a moment passed, before the loaded
        // tables are read.
        int PriceForGuests()
        {
            var download = friend.Ask(() => QMBundleManager.Instance.DownloadConfigs());
            friend.WaitUntil(() => download.isDone, "the tables");
            friend.Wait(0.1);
            return friend.Ask(() => QMConfigManager.Tables.configUnitData.Records[0].cost);
        }
    }

    [Fact]
    public void A_host_with_slips_in_his_tables_reads_of_them_and_plays_by_the_built_in_ones()
    {
        using var services = new RealServices();
        // Gives the rows the key 1, so that row 0, which the game needs, is missing.
        services.WriteTable("ConfigGamePhases", row => ["1", .. row[1..]]);
        // An empty array leaves the row out, so the table arrives without Demon.
        services.WriteTable("ConfigBuffRace", row => row[0] == "Demon" ? [] : row);

        // Written unchanged: there is nothing wrong with its content, and it has to exist so that
        // it can be held open below.
        services.WriteTable("ConfigUnitInfoData", row => row);

        // His spreadsheet still has this one open.
        string open = $"{services.TablesFolder}/Configs/ClientOnly/ConfigUnitInfoData.tsv";

        using (File.Open(open, FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Contains("are ready", services.Start("--tables", services.TablesFolder, "--matchmaking-wait", "1"));

        // Joining, sitting down and buying a piece shows that the refused tables were replaced by
        // usable ones, not merely reported.
        var friend = services.Seat(services.Deployment);
        friend.WaitForMenu();
        SitDown(friend);
        friend.Press("Card0");
        Assert.Single(friend.Table.OwnPieces);

        // ReadToEnd returns only at the end of the stream, so the processes that may write to it
        // are ended first.
        services.Process!.Kill(entireProcessTree: true);
        string[] told = services.Process.StandardError.ReadToEnd().Split('\n');
        Assert.All(
            ["ConfigGamePhases error: the game needs its row 0", "ConfigBuffRace error: the game needs its row Demon",
                "ConfigUnitInfoData error: The process cannot access the file"],
            slip => Assert.Single(told, line => line.Contains(slip)));
    }

    /// <summary>
    /// Nothing is written to the tables folder here, so it does not exist. The services must start
    /// all the same and name it in their error output.
    /// </summary>
    [Fact]
    public void A_host_who_has_mistyped_the_folder_of_his_tables_reads_of_it()
    {
        using var services = new RealServices();
        Assert.Contains("are ready", services.Start("--tables", services.TablesFolder));
        services.Kill();
        Assert.Contains($"There is no folder {services.TablesFolder}.", services.Process!.StandardError.ReadToEnd());

        // Nobody needs the usual one.
        Assert.Contains("are ready", services.Start());
        services.Kill();
        Assert.Empty(services.Process!.StandardError.ReadToEnd());
    }

    /// <summary>In a match of the services that her own client has started.</summary>
    private static (BareClient Ada, ServerBattleConnectionInfo Ticket) SeatAda(RealServices services)
    {
        Assert.Contains("ready", services.Start(ServicesProcess.ForClients));
        var ada = services.Join("Ada").LoggedIn();
        return (ada, SitDown(ada));
    }

    /// <summary>
    /// Sends SIGTERM, which asks the process for an orderly end. WaitForExit waits for the kill
    /// command, not for the services, so callers have to wait for their end themselves.
    /// </summary>
    private static void TellToEnd(RealServices services) => Process.Start("kill", ["-TERM", $"{services.Process!.Id}"]).WaitForExit();

    private static void SitDown(Player player)
    {
        player.Do(() => MatchSearch.Open().Begin());
        player.WaitForCards();
    }

    /// <summary>
    /// The listener is set up before the search begins, so the ticket is caught whenever it comes.
    /// The battle scene is awaited before the list is read, as tickets[0] would throw on an empty
    /// one.
    /// </summary>
    private static ServerBattleConnectionInfo SitDown(BareClient player)
    {
        var tickets = player.Hear(MessageType.OnGetBattleServerConnectionInfo);
        player.FollowTickets();
        player.Do(() => MatchSearch.Open().Begin());
        player.WaitUntil(() => player.World.Scenes.Active == SceneName.Battle, "the table");
        return tickets[0];
    }

    /// <summary>Her match goes on, and pays her when she gives it up.</summary>
    private static void PlayOn(BareClient ada, ServerBattleConnectionInfo ticket)
    {
        Assert.False(ada.Send<CheckStatusBattleResponse>(new CheckStatusBattleRequest(ticket.sessionId)).IsOver);

        // New services pay nobody before the battle server has told them the ranking, and her bare menu does not ask again.
        Wait(ada, seconds: 2);
        ada.Do(() => ada.World.Bus.Post(null, MessageType.OnQuitGame));
        ada.WaitUntil(() => ada.Shown.Dialogs.Exists(shown => shown.Name == UIDialogName.ResultDialog), "her place");
        WaitForTheEnd(ada, ticket);
    }

    /// <summary>
    /// Lets real time pass by waiting on a stopwatch, in the same way in which the tests wait for
    /// anything else of this client.
    /// </summary>
    private static void Wait(BareClient ada, double seconds)
    {
        var watch = Stopwatch.StartNew();
        ada.WaitUntil(() => watch.Elapsed.TotalSeconds > seconds, "time");
    }

    private static void WaitForTheEnd(BareClient ada, ServerBattleConnectionInfo ticket) => ada.WaitUntil(
        () => !UsedPorts().Contains(ticket.port), "the end of the battle server");

    /// <summary>
    /// Asks the operating system at each call and lists the UDP ports that any program has bound at
    /// any address. A wait must therefore call it anew each time and not keep its result.
    /// </summary>
    private static IEnumerable<int> UsedPorts() =>
        IPGlobalProperties.GetIPGlobalProperties().GetActiveUdpListeners().Select(used => used.Port);
}
