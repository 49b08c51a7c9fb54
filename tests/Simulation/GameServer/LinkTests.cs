/*
 * Checks how a client's link behaves when requests, servers or lines fail, and what the player
 * then sees. Each test acts through Ada, lets the simulation run for a chosen number of seconds,
 * and reads what callbacks, heard messages and her Shown record have gathered. The spans are
 * picked to fall just before or after a time limit, so changing one can empty a test of its
 * meaning.
 */
using System.Net;
using Quellmark.Game.Account;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.NetClient.VNURequestUnit;

namespace Quellmark.Simulations.GameServer;

/// <summary>The client's end of the link.</summary>
public sealed class LinkTests : Club
{
    private readonly BareClient ada;

    /// <summary>
    /// The base constructor has already run, so the services are there to join. xUnit makes a new
    /// instance for each case, which gives each its own simulation and its own Ada.
    /// </summary>
    public LinkTests() => ada = Join("Ada");

    [Fact]
    public void One_request_of_a_type_is_under_way_and_its_callback_may_send_the_next()
    {
        List<int> left = [];
        bool Leave(int room) => ada.Link.Request<LeaveRoomResponse>(new LeaveRoomRequest(room), (response, _, _) =>
        {
            left.Add(response.roomId);
            // Runs inside the callback: room 1 sends 2, room 2 sends 3, and room 3 ends the chain.
            // It fails if the type still counts as under way while its callback runs.
            Assert.True(room == 3 || Leave(room + 1));
        });

        // Leave(9) is turned down because Leave(1) is still waiting, so 9 must not turn up in the
        // list.
        Assert.Equal((true, false), ada.Ask(() => (Leave(1), Leave(9))));
        Simulation.Run(1);
        Assert.Equal([1, 2, 3], left);
        Assert.Empty(Simulation.Errors);
    }

    [Fact]
    public void A_time_out_counts_real_seconds_and_a_late_answer_changes_nothing()
    {
        List<(State, ErrorCode)> ends = [];
        // With the client's game clock standing still, a time out measured in scaled time would
        // never come.
        ada.World.Clock.TimeScale = 0;
        Simulation.Cut(Services.World);
        ada.Do(() =>
            ada.Link.Request<BuyGoldResponse>(new BuyGoldRequest(1), (answer, state, _) => ends.Add((state, answer.ErrorCode)), 2));
        // The limit is 2 seconds: nothing may have ended at 1.9, and the time out must be there at
        // 2.2.
        Simulation.Run(1.9);
        Assert.Empty(ends);

        Simulation.Run(0.3);
        // The line is restored so that a late answer has a way through. A second entry in ends
        // would then fail the test.
        Simulation.Cut(Services.World, isCut: false);
        Simulation.Run(1);
        Assert.Equal([(State.Timeout, ErrorCode.REQUEST_TIME_OUT)], ends);
    }

    [Fact]
    public void An_answer_that_cannot_be_read_is_a_failure_and_an_unknown_request_is_refused()
    {
        // The request is valid but the caller expects the answer of another type, so the bytes
        // that come back cannot be read as such.
        Assert.Equal(ErrorCode.FAILED, ada.Send<JoinRoomResponse>(new LeaveRoomRequest(1)).ErrorCode);
        Assert.Equal(ErrorCode.WRONG_TYPE_REQUEST_HANDLER, ada.Send<AuthTicketResponse>(new AuthTicketRequest("a", "b")).ErrorCode);
    }

    [Theory]
    [InlineData("refused", "That did not work")]
    [InlineData("unanswered", "No answer came")]
    [InlineData("not sent", "The game server cannot be reached")]
    public void No_screen_is_left_waiting(string fate, string text)
    {
        List<bool> ends = [];

        if (fate == "not sent")
            ada.Do(ada.Link.ManualDisconnect);

        // Cuts the line only for the unanswered case; the other two leave it whole.
        Simulation.Cut(Services.World, fate == "unanswered");
        ada.Do(() => VNNetClient.Ask<JoinRoomResponse>(new JoinRoomRequest(5), whenOver: ends.Add, timeout: 1));
        // Without a link the request fails at once, so there is nothing to wait for and no loading
        // sign.
        Assert.Equal(fate != "not sent", ada.Shown.IsLoading);
        // Longer than the time out of 1 second, so the unanswered case is over too.
        Simulation.Run(2);

        Assert.Equal([false], ends);
        Assert.StartsWith(text, Assert.Single(ada.Shown.Messages).message);
        Assert.False(ada.Shown.IsLoading);
    }

    [Theory]
    [InlineData(ErrorCode.NOT_ENOUGH_GEM, "Not enough gems", Buttons.BuyOk)]
    [InlineData(ErrorCode.NOT_ENOUGH_CROWN, "Not enough crowns", Buttons.OK)]
    [InlineData(ErrorCode.CLAN_SEND_MAIL_LIMITED, "(30120)", Buttons.OK)]
    [InlineData(ErrorCode.NameNotAvailable, "choose another.", Buttons.OK)]
    [InlineData(ErrorCode.REQUEST_UNCONNECTED, null, null)]
    public void A_refusal_has_its_box(ErrorCode code, string? ending, Buttons? buttons)
    {
        ada.Do(() => ServerErrorHandler.HandleError(code));
        var box = ada.Shown.Messages.SingleOrDefault();
        // Compares only the end of the message: "(30120)" is 7 characters, so the last 7 are
        // taken. Where no box is shown, box?. skips the whole expression, ending!.Length included,
        // and both sides are null.
        Assert.Equal((ending, buttons), (box?.message[^ending!.Length..], box?.buttons));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void After_three_tries_the_player_is_told_whether_it_is_the_server_or_his_line(bool isOnline)
    {
        var heard = ada.Hear(isOnline ? MessageType.OnNetworkNotReached : MessageType.OnNetworkNotAvailable);

        // Something that answers at the web address is what tells a dead game server from a dead
        // line.
        if (isOnline)
            Simulation.Serve(Simulation.Add("web"), Simulation.Deployment.WebAddress, _ => Engine.WebAnswer.Ok(""));

        Services.Kill();
        // Cleared after the kill so that only the new tries are counted, not Ada's first
        // connection.
        Simulation.Log.Clear();
        Simulation.Run(60);

        Assert.Single(heard);
        Assert.Equal(3, Simulation.Log.Count(line => line.EndsWith("Connecting to Server")));
    }

    [Fact]
    public void A_full_server_hands_on_to_the_next_and_the_last_one_to_the_player()
    {
        Services.Running.Link.MostPlayers = 0;
        var told = ada.Hear(MessageType.OnPeerDisconnected);
        int port = ada.Link.port;
        // No entry lies in Brazil. The first of the two EUWest servers is chosen, although the
        // Japanese one stands at the head of the list.
        ada.Link.serverAPIs = [Server("far", "Japan"), Server("near", "EUWest"), Server("nearer", "EUWest")];
        ada.Do(() => ada.Link.MatchmakeServerByRegion(Region.Brazil));
        Assert.Equal("near", ada.Link.host);

        Simulation.Cut(ada.World);
        // Just longer than the network's time out, so the existing link is lost and Ada has to
        // connect anew to a server that takes nobody.
        Simulation.Run(Simulation.Network.Timeout + 0.05);
        Simulation.Cut(ada.World, isCut: false);
        Simulation.Run(20);

        // The client ends at the far server, and the player is told once, not at each refusal.
        Assert.Equal("far", ada.Link.host);
        Assert.Contains("full", Assert.Single(told));

        PFServerAPI Server(string host, string region) => new() { host = host, port = port, region = region };
    }

    [Fact]
    public void A_ticket_is_taken_once_and_introduces_the_table_even_with_short_columns()
    {
        var bob = Join("Bob");
        var tickets = ada.Hear(MessageType.OnGetBattleServerConnectionInfo);
        // Columns go by seat: Ada at index 1 gets king star 3, while Bob at index 2 has no entry
        // and must still be introduced. The empty id at index 0 must not become a player.
        var ticket = new BattleServerConnectionInfoPacket
        {
            sessionId = 1, host = " 0.0.0.0 ", port = 8001, userPFIDs = ["", ada.Id, bob.Id], equippedKingStar = [1, 3],
        };

        ada.Link.host = "cupboard";
        ada.FollowTickets();
        ada.Do(() => MatchMakeConnectHandler.Instance!.Connect(ticket, isResume: false));
        ada.Do(() => MatchMakeConnectHandler.Instance!.Connect(ticket, isResume: false));
        Simulation.Run(0.5);

        Assert.Equal(("cupboard", 3), (Assert.Single(tickets).host, ada.Me.EquippedKingStar));
        Assert.Equal("Bob", Assert.Single(ada.Ask(() => VNPlayersManager.Instance.otherPlayers)).Value.Nickname);
    }

    [Fact]
    public void Each_ping_has_its_whole_time()
    {
        List<bool> results = [];
        ada.Link.OnReceivedPingPong += results.Add;
        Simulation.Network.Delay = 0.7;
        ada.Link.PingPong(ada.Link.hostAPIConnected!);
        Simulation.Run(1.8);
        // Nobody answers here. This ping starts at 1.8 seconds, so it is 1.8 old at the next check
        // and still open, and 2.2 old at the last, where it has failed. Had it shared the first
        // ping's time, it would have failed earlier.
        ada.Link.PingPong(new IPEndPoint(IPAddress.Loopback, 1));
        Simulation.Run(1.8);
        Assert.Equal([true], results);

        Simulation.Run(0.4);
        Assert.Equal([true, false], results);
    }

    [Fact]
    public void Pushes_reach_the_ticker_the_records_and_the_clan_and_a_bad_one_costs_only_itself()
    {
        var rewards = ada.Hear(MessageType.OnUpdateOnlineReward);
        ada.Me.memberMeInfo = new PFClanMemberInfo();
        // The clan pushes change these records, so they must exist before the first push arrives.
        ada.Do(() => (QMDataManager.myClanInfo, QMDataManager.myMembersInfo, QMDataManager.myApplicantsInfo) = (new(), [], []));

        Push(MessageFromServerAPI.SYNC_VIRTUAL_CURRENCY, 1, 2);
        Push(MessageFromServerAPI.UPDATE_BATTLEPASS_DATA);
        Push(MessageFromServerAPI.GLOBAL_NOTIFICATION, "Tea at five", 3, 60);
        Push(MessageFromServerAPI.GLOBAL_NOTIFICATION, "NO_SUCH_TERM", 1, 0);
        Push(MessageFromServerAPI.UPDATE_USER_DATA, 1, 7, "dropped", 2, """{"daily":{"winCount":4}}""");
        // Bob has to join before the demotion below, which changes his entry in myMembersInfo.
        Push(MessageFromServerAPI.MEMBER_JOINED_CLAN, "c", "Clan", "bob");
        Push(MessageFromServerAPI.MEMBER_PROMOTED, ada.Id, 2);
        Push(MessageFromServerAPI.MEMBER_DEMOTED, "bob", 1);
        Push(MessageFromServerAPI.CHANGED_CLAN_SETTING, "Tea", 1, 5, 1000, "EU");
        Push(MessageFromServerAPI.NEW_APPLICANT, "cleo", "e", "Cleo", 3, 4, 500);
        Simulation.Run(0.5);

        // Exactly two errors are expected from the whole row, yet the last push must still get
        // through and give Cleo her 500.
        Assert.Equal((2, 200), (Simulation.Errors.Count, ada.Me.Currency.Gold));
        Assert.Equal(("Tea at five", 2), (Assert.Single(ada.Shown.Lines), Assert.Single(ada.Shown.Repeated).quantity));
        Assert.Equal((4, 1), (ada.Me.TournamentModel.daily.winCount, rewards.Count));
        Assert.Equal((2, 1, 5, 500), ada.Ask(() => (
            ada.Me.memberMeInfo.mt, QMDataManager.myMembersInfo!["bob"].mt, QMDataManager.myClanInfo!.lg,
            QMDataManager.myApplicantsInfo!["cleo"].rp)));

        void Push(MessageFromServerAPI id, params object[] fields) => Services.Running.Link.Push(ada.Id, id, push =>
        {
            foreach (object field in fields)
            {
                // Fields are written in the order given, as int or string. A value of another
                // type, such as a long, fails at the cast.
                if (field is int number)
                    push.Put(number);
                else
                    push.Put((string)field);
            }
        });
    }
}
