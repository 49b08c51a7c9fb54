/*
 * Checks who may open a link, act for a player, speak for a match or push something to a client,
 * and that whatever else comes in has no effect. Messages are built by hand with Frame and sent
 * from transports of strangers, from a player's own port or from another match's battle server;
 * then the tests look at answers, balances and match states. Knock is the attempt to link up with
 * a given greeting, which for a player is his id, his ticket and the connection key. The simulated
 * network lets the tests cut a line or send from a chosen address, and time passes when the
 * simulation runs.
 */
using System.Net;
using System.Text;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Web;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.GameServer;

/// <summary>Nobody gets in where he does not belong.</summary>
public sealed class TrustTests : Club
{
    private readonly BareClient ada;

    public TrustTests() => ada = Join("Ada");

    /// <summary>
    /// Built at each use from the current deployment, so it follows a changed port.
    /// </summary>
    private IPEndPoint GameServer => new(IPAddress.Loopback, Simulation.Deployment.GamePort);

    [Fact]
    public void Only_a_players_own_living_ticket_opens_the_link()
    {
        var (bob, cleo, key) = (Join("Bob"), Join("Cleo"), Simulation.Deployment.KEY_CONNECTION);
        // Both tickets are read before Bob logs in again, because the new login makes his old
        // ticket invalid, and that old one is tried below.
        string old = bob.Link.SessionTicket, good = ada.Link.SessionTicket;
        Restart(bob);
        Services.Ban(cleo.Id);
        Play(ada);

        // Greetings that are short, empty or lack a right key, a ticket with another player's id,
        // Bob's outdated ticket, a banned player's, quotes meant for a database query, and the key
        // of battle servers on its own.
        string[][] refused =
        [
            [], [""], [ada.Id], [ada.Id, good], [ada.Id, "", key], [ada.Id, "0123456789abcdef", key], [ada.Id, good, "wrong-key-123"],
            [bob.Id, good, key], [bob.Id, old, key], [cleo.Id, cleo.Link.SessionTicket, key], ["' OR 1=1 --", "' OR 1=1 --", key],
            [Simulation.Deployment.KEY_SERVER_BATTLE],
        ];

        Assert.All(refused, greeting => Assert.Null(Knock(greeting)));
        // None of the attempts with her id may have cost her the link that she already has.
        Assert.True(ada.Link.IsConnectedServerAPI);

        // With her ticket it is she, even if nobody else would be let in. Her first client is told and does not fight for the link.
        Services.Running.Link.MostPlayers = 1;
        // Listening before the second login catches the farewell. The five seconds afterwards
        // would be time enough for her first client to call again and throw the second out.
        var told = ada.Hear(MessageType.OnPeerDisconnected);
        var second = Knock([ada.Id, good, key]);
        Simulation.Run(5);

        Assert.True(second!.IsConnected);
        Assert.Contains("in another window", Assert.Single(told));
    }

    [Fact]
    public void Who_calls_again_from_the_same_port_is_not_told_that_another_window_has_his_link()
    {
        // Enrolled directly and without a client, so the hand-made caller below is the only one
        // who uses his id.
        string bob = Services.Running.Enrol("Bob");
        byte[] greeting = Frame(frame =>
            Array.ForEach([bob, Services.Running.Logins.NewTicket(bob), Simulation.Deployment.KEY_CONNECTION], frame.Put));
        var caller = Stranger();
        List<DisconnectReason> ends = [];
        caller.Disconnected += (_, reason, _) => ends.Add(reason);

        // Connects twice from one transport, thus from the same port, without hanging up in
        // between. Both calls must succeed, and the list of farewells has to stay empty.
        for (int calls = 0; calls < 2; calls++)
        {
            var link = caller.Connect("127.0.0.1", GameServer.Port, greeting);
            Simulation.Run(0.5);
            Assert.True(link.IsConnected);
        }

        Assert.Empty(ends);
    }

    [Fact]
    public void Without_a_link_an_id_counts_only_from_where_its_ticket_was_shown()
    {
        var stranger = Stranger();
        List<int> codes = [];
        // An answer starts with two bytes of kind and four of request type, so the error code
        // begins at offset 6.
        stranger.ReceivedUnconnected += (_, data) => codes.Add(new ByteReader(data[6..]).GetInt());
        byte[] buy = BuyFor(ada.Id);
        string bob = Services.Running.Enrol("Bob");
        // Added to the 60 gems of a new account this makes the 260 checked below, enough for the
        // purchases of the whole test.
        Services.Change(ada.Id, account => account.Grant(GEM, 200));

        stranger.SendUnconnected(GameServer, buy);

        // As from somebody who writes her address on his letter: as long as she has a link, she would have used it.
        ada.Link.Network!.SendUnconnected(GameServer, buy);
        Simulation.Run(0.5);
        Assert.Equal([(int)ErrorCode.REQUEST_UNCONNECTED], codes);
        Assert.Equal(260, Stored(ada).Holds(GEM));

        // Without this she would link up again by herself, and the requests below would go over
        // that link and not as letters. The cut has to last longer than the network's timeout for
        // the old link to end.
        ada.Link.Get<NetworkConnectionHelper>()!.useAutoReconnect = false;
        Simulation.Cut(ada.World);
        Simulation.Run(Simulation.Network.Timeout + 1);
        Simulation.Cut(ada.World, isCut: false);

        Assert.False(ada.Link.IsConnectedServerAPI);
        // Now the letter counts: it comes from the address where her ticket was last shown, and
        // she has no link that she could have used.
        Assert.Equal(ErrorCode.OK, ada.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);
        // The same address with Bob's id. She has proved only who she is herself, so his gems stay
        // at 60.
        ada.Link.Network.SendUnconnected(GameServer, BuyFor(bob));
        Simulation.Run(0.5);
        Assert.Equal(60, Services.Account(bob).Holds(GEM));

        // Nobody could tell her when her table or room is ready.
        Assert.All([new MatchMakingRequest(), new CreateRoomRequest(), (IVNURequest)new CreateOrJoinFriendRoomRequest()],
            request => Assert.NotEqual(ErrorCode.OK, ada.Send<AuthTicketResponse>(request).ErrorCode));

        // Somebody else gets her address, and shows his own ticket there.
        var his = ada.Link.Network.Connect("127.0.0.1", GameServer.Port, Frame(frame => Array.ForEach(
            [bob, Services.Running.Logins.NewTicket(bob), Simulation.Deployment.KEY_CONNECTION], frame.Put)));
        Simulation.Run(0.3);
        Assert.True(his.IsConnected);
        // Noted after her own purchase, so that any further loss must come from the letter sent
        // next.
        int left = Stored(ada).Holds(GEM);
        ada.Link.Network.SendUnconnected(GameServer, buy);
        Simulation.Run(0.3);
        Assert.Equal(left, Stored(ada).Holds(GEM));
        // His hanging up does not give the address back to her. After 61 more seconds her request
        // gets no answer without a link.
        his.Disconnect();
        Simulation.Run(61);

        // From now on she has to show her ticket first. What she asks waits for that.
        Assert.Equal(ErrorCode.REQUEST_TIME_OUT, ada.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);
        // With calling again switched on, the waiting request goes out once the link is there, and
        // it succeeds.
        ada.Link.Get<NetworkConnectionHelper>()!.useAutoReconnect = true;
        Assert.Equal(ErrorCode.OK, ada.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);

        // She shows it from elsewhere. What comes from where she was is somebody else's, and so is what comes after she has hung up.
        ada.Link.Get<NetworkConnectionHelper>()!.useAutoReconnect = false;
        Simulation.Cut(ada.World);
        Simulation.Run(Simulation.Network.Timeout + 1);
        Simulation.Cut(ada.World, isCut: false);
        // Her ticket is now shown from another transport. From here on two letters are tried, one
        // from the old address while that link stands and one from the new after it has been
        // closed. Neither may cost gems.
        var hers = Knock([ada.Id, ada.Link.SessionTicket, Simulation.Deployment.KEY_CONNECTION], out var elsewhere)!;
        left = Stored(ada).Holds(GEM);
        ada.Link.Network.SendUnconnected(GameServer, buy);
        Simulation.Run(0.3);
        hers.Disconnect();
        Simulation.Run(0.3);
        elsewhere.SendUnconnected(GameServer, buy);
        Simulation.Run(0.3);
        Assert.Equal(left, Stored(ada).Holds(GEM));

        // A complete letter for one purchase: kind, request type, the player's id as plain text
        // and the offer. The id is a mere claim, which is why the address has to vouch for it.
        static byte[] BuyFor(string playerId) => Frame(frame =>
        {
            frame.Put(MessageHeader.OnUnconnectedRequest);
            frame.Put((int)RequestType.BUY_GOLD);
            frame.Put(playerId);
            frame.Put(1);
        });
    }

    [Fact]
    public void Only_its_own_battle_server_can_say_how_a_match_stands_and_only_its_players_get_its_ticket()
    {
        var bob = Join("Bob");
        var (hers, his) = (Play(ada), Play(bob));
        // A genuine message as her own battle server would send it. The same bytes are tried from
        // several senders, so only the sender can make the difference.
        byte[] victory = hers.Standings(ada.Id, place: 1, standing: 1);

        Stranger().SendUnconnected(GameServer, victory);
        ada.Link.HostPeerAPI!.Send(victory, Delivery.ReliableOrdered);
        ada.Link.Network!.SendUnconnected(GameServer, victory);
        // Bob's battle server is a real one with a link of its own, but for another match. It must
        // not settle hers or report her as gone.
        his.Say(victory);
        his.ReportQuit(ada);

        // These messages could also begin a round or end her match. The sum of rounds being 0
        // further down shows that no round was counted.
        foreach (var word in (MessageToServer[])
            [MessageToServer.ROUND_CHANGED, MessageToServer.SESSION_END_BATTLE, MessageToServer.SESSION_USER_QUIT_GAME])
        {
            his.Say(BattleServerDouble.Message(word, body =>
            {
                body.Put(hers.Id);
                body.Put(bob.Id);
            }));
        }

        // Bob knows the id of her match but has no seat in it, so none of the requests may reveal
        // or change anything.
        Assert.Equal(ErrorCode.USER_INSTANCE_NOT_FOUND,
            bob.Send<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(hers.Id)).ErrorCode);
        Assert.Equal(ErrorCode.USER_INSTANCE_NOT_FOUND, bob.Send<QuitBattleResponse>(new QuitBattleRequest(hers.Id)).ErrorCode);
        Assert.Equal(ErrorCode.BATTLE_INSTANCE_NULL, bob.Send<ResumeBattleResponse>(new ResumeBattleRequest(hers.Id)).ErrorCode);
        Assert.Equal(ErrorCode.SESSION_MATCH_NOT_FOUND, bob.Send<PingMatchMakingResponse>(new PingMatchMakingRequest(hers.Id)).ErrorCode);
        Assert.True(Services.Running.Matches.IsPlaying(ada.Id) && Services.Running.Matches.IsPlaying(bob.Id));
        Assert.Equal(0, Services.Running.Store.Number("SELECT sum(round) FROM matches"));

        // Its own is believed over its link alone: an address can be forged.
        hers.World.Transport!.SendUnconnected(GameServer, victory);
        Simulation.Run(0.5);
        Assert.True(Services.Running.Matches.IsPlaying(ada.Id));
        // The message that was ignored as a letter from the same server settles the match when it
        // comes over the link.
        hers.Say(victory);
        Simulation.Run(0.5);
        Assert.False(Services.Running.Matches.IsPlaying(ada.Id));
    }

    [Theory]
    [InlineData("192.0.2.1", "startedBattle", null, HttpStatusCode.Forbidden)]
    [InlineData("127.0.0.1", "endedBattle", null, HttpStatusCode.Forbidden)]
    [InlineData("127.0.0.1", "startedBattle", "a guess", HttpStatusCode.Forbidden)]
    [InlineData("127.0.0.1", "startedBattle", null, HttpStatusCode.OK)]
    public void Only_this_machine_says_with_the_key_that_a_battle_server_is_ready(
        string from, string word, string? guess, HttpStatusCode status)
    {
        // A null guess stands for the right key, so the first two cases fail by the address or the
        // word alone, and the third by the key alone.
        string key = guess ?? Simulation.Deployment.KEY_CONNECTION;
        var form = new Dictionary<string, string> { ["cmd"] = word, ["secret_key"] = key, ["port"] = "8001" };
        // The call is handed to the web service directly, which allows a caller's address that no
        // real socket in the test could have.
        Assert.Equal(status, Services.Running.Web.Answer(new WebCall("POST", "/", form, IPAddress.Parse(from), "")).Status);
    }

    [Fact]
    public void A_client_takes_answers_pushes_and_chat_from_the_game_server_alone()
    {
        var (battleServer, stranger) = (Stranger(), Stranger());
        Peer? way = null;
        int chats = 0, battleMessages = 0;
        ErrorCode? outcome = null;

        // Accepting gives the stand-alone battle server a link to her client, which is the
        // strongest position from which the forgeries below can be sent.
        battleServer.Requested += request => way = request.Accept();
        ada.Link.OnReceivedPublicMessage += _ => chats++;
        ada.Link.OnReceiveBattleMessage += _ => battleMessages++;
        ada.Do(() => ada.Link.ConnectHost("127.0.0.1", battleServer.Port, ada.Id, "secret"));
        var intruder = stranger.Connect("127.0.0.1", ada.Link.Network!.Port, []);
        Simulation.Run(0.5);

        // With the services cut off no true answer can arrive, so an outcome other than the
        // timeout could only come from a forgery.
        Simulation.Cut(Services.World);
        ada.Do(() =>
            ada.Link.Request<BuyGoldResponse>(new BuyGoldRequest(1), (response, _, _) => outcome = response.ErrorCode, timeout: 1));
        // The leading 0 reads as success and the rest as balances, so a client that believed the
        // message would show 9999 instead of its 200 gold.
        int[] riches = [0, 9999, 9999, 9999, 9999];

        foreach (var (kind, id) in ((short, int)[])[(1001, 700), (2001, 700), (1002, 50), (1200, 0)])
        {
            byte[] forged = Frame(frame =>
            {
                frame.Put(kind);
                Array.ForEach([id, .. riches], frame.Put);
            });

            // Four messages go out twice, over the link and as letters from a stranger. Of these
            // eight, one may count as a battle message, and none as an answer, a push or chat.
            way!.Send(forged, Delivery.ReliableOrdered);
            stranger.SendUnconnected(way.Address, forged);
        }

        Simulation.Run(2);
        Assert.Equal((ErrorCode.REQUEST_TIME_OUT, 200, 0, 1), (outcome, ada.Me.Currency.Gold, chats, battleMessages));
        Assert.False(intruder.IsConnected);
    }

    [Fact]
    public void What_she_has_asked_over_her_link_is_not_answered_by_a_letter_with_the_game_servers_address()
    {
        ErrorCode? outcome = null;
        ada.Do(() => ada.Link.Request<BuyGoldResponse>(new BuyGoldRequest(1), (response, _, _) => outcome = response.ErrorCode));

        // Sent from the services' own transport, so the address is right and only the way is
        // wrong: she asked over her link. The false refusal must not become the outcome.
        Services.World.Transport!.SendUnconnected(new IPEndPoint(IPAddress.Loopback, ada.Link.Network!.Port), Frame(frame =>
        {
            frame.Put(MessageHeader.OnUnconnectedRequest);
            frame.Put((int)RequestType.BUY_GOLD);
            frame.Put((int)ErrorCode.NOT_ENOUGH_GEM);
        }));
        Simulation.Run(0.5);

        Assert.Equal(ErrorCode.OK, outcome);
    }

    [Fact]
    public void Nonsense_is_refused_without_a_fault_and_a_flood_or_a_giant_is_cut_short()
    {
        var bob = Join("Bob");
        // Taking over Ada's link with her ticket gives the nonsense a logged-in sender, so it gets
        // further than the greeting.
        var peer = Knock([ada.Id, ada.Link.SessionTicket, Simulation.Deployment.KEY_CONNECTION], out var transport)!;
        // A fixed seed makes the junk the same in each run, so a failure can be repeated.
        var dice = new Engine.GameRandom(3);
        List<ErrorCode> answers = [];
        // Collects only frames that start with 0xe9 0x03, which is 1001 in little-endian order,
        // and takes the error code from offset 6.
        transport.Received += (_, data) =>
            answers.AddRange(data is [0xe9, 0x03, ..] ? [(ErrorCode)new ByteReader(data[6..]).GetInt()] : []);

        // Numbers of real requests and messages are used, so that the junk reaches their handlers
        // and is not turned away as unknown.
        int[] ids = [.. Enum.GetValues<RequestType>().Cast<int>(), .. Enum.GetValues<MessageToServer>().Cast<int>()];
        short[] kinds = [1001, 1001, 1001, 1003, 1200, 1201, 1202, 2000, 2001];

        for (int i = 0; i < 900; i++)
        {
            byte[] junk = Frame(frame =>
            {
                frame.Put(kinds[i % kinds.Length]);
                frame.Put(dice.Pick(ids));

                for (int left = dice.Range(0, 20); left > 0; left--)
                    frame.Put((byte)(dice.Value < 0.5 ? 0 : dice.NextBits()));
            });

            peer.Send(junk, Delivery.ReliableOrdered);
            // The same junk as a letter, cut at a random length that may be zero, so that readers
            // also meet a message that ends too early.
            transport.SendUnconnected(GameServer, junk.AsSpan(0, dice.Range(0, junk.Length + 1)));
            // A tenth of a second between messages spreads them over 90 seconds, which keeps this
            // part clear of the limit that the flood below runs into.
            Simulation.Run(0.1);
        }

        Simulation.Run(10);
        // Three of the nine kinds are 1001, so 900 messages hold 300 requests. Each must be
        // answered, even if with an error.
        Assert.Equal(300, answers.Count);
        Assert.DoesNotContain(Simulation.Errors, error => error.Contains("services"));

        answers.Clear();

        // A thousand well-formed requests without a pause. Only 60 of them are answered with OK.
        for (int i = 0; i < 1000; i++)
            peer.Send([0xe9, 0x03, 0x58, 0x02, 0, 0], Delivery.ReliableOrdered);

        // A single message of 100,000 bytes. It costs the sender his link, while Bob, checked
        // last, is served as before.
        peer.Send(new byte[100_000], Delivery.ReliableOrdered);
        Simulation.Run(0.5);

        Assert.Equal(60, answers.Count(code => code == ErrorCode.OK));
        Assert.False(peer.IsConnected);
        Assert.Equal(ErrorCode.OK, bob.Send<GetGlobalChatResponse>(new GetGlobalChatRequest()).ErrorCode);
    }

    [Fact]
    public void No_log_store_or_preference_holds_a_ticket_or_the_secret_of_a_match()
    {
        // The real battle server program runs here in place of the double, so that its log lines
        // are searched too.
        Services.Launcher.Program = BattleServer.BattleServerProgram.Start;
        ada.FollowTickets();
        var tickets = ada.Hear(MessageType.OnGetBattleServerConnectionInfo);
        ada.Do(() => MatchSearch.Open().Begin());
        Simulation.Run(4);

        var store = Services.Running.Store;
        // The tables are taken from the database's own schema, so a new table is searched without
        // a change here. Latin-1 turns each byte into one character, which leaves ASCII text
        // inside a blob findable.
        var cells = store.Rows("SELECT name FROM sqlite_schema WHERE type = 'table'", row => row.GetString(0))
            .SelectMany(table =>
                store.Rows($"SELECT * FROM {table}", row => Enumerable.Range(0, row.FieldCount).Select(row.GetValue).ToList()))
            .SelectMany(row => row.Select(cell => cell is byte[] bytes ? Encoding.Latin1.GetString(bytes) : $"{cell}"));
        string written = string.Join('\n', [.. cells, .. Simulation.Log, ada.Ask(() => LastBattle.Ticket)]);

        // Shows that the search covers real content: if nothing had been gathered, the two checks
        // below would pass without meaning.
        Assert.Contains("userPFIDs", written);
        Assert.DoesNotContain(Assert.Single(tickets).secretKey, written);
        Assert.DoesNotContain(ada.Link.SessionTicket, written);
    }

    private Peer? Knock(string[] greeting) => Knock(greeting, out _);

    /// <summary>None when he is not let in, which he is told at once.</summary>
    private Peer? Knock(string[] greeting, out Transport transport)
    {
        transport = Stranger();
        // Stays null while the link stands. A refusal has to come as Rejected, so a greeting that
        // is merely ignored until it times out fails the check below.
        DisconnectReason? farewell = null;
        transport.Disconnected += (_, reason, _) => farewell = reason;
        var peer = transport.Connect("127.0.0.1", GameServer.Port, Frame(frame => Array.ForEach(greeting, frame.Put)));
        Simulation.Run(0.3);
        Assert.Equal(peer.IsConnected ? null : DisconnectReason.Rejected, farewell);
        return peer.IsConnected ? peer : null;
    }
}
