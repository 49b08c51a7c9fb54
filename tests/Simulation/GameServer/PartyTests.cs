/*
 * Checks parties of friends, from the invitation to the shared table, and the chat between
 * players. The constructor has Ada gather a party, and each test goes on from there. Invite plays
 * a whole invitation, from Ada's call to the guest's answer, while Call sends a bare one straight
 * over the link and leaves the answer to the test. Most tests then look at both ends: the Party
 * objects that the clients hold and the answers that the services give to requests.
 */
using Quellmark.BattleServer;
using Quellmark.Game;
using Quellmark.Game.BattleLink;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations.GameServer;

public sealed class PartyTests : Club
{
    private readonly BareClient ada, bob, cleo;
    /// <summary>
    /// Ada's own view of the party. A guest has a Party object of his own, which Invite returns,
    /// and the two are kept alike by messages only.
    /// </summary>
    private readonly Party hers;

    public PartyTests()
    {
        (ada, bob, cleo) = (Join("Ada"), Join("Bob"), Join("Cleo"));
        Befriend(ada, bob);
        ada.Do(Party.Gather);
        // The room arrives as the parameter of the dialog, so the party cannot be opened before
        // exactly this one dialog is showing.
        ada.WaitUntil(() => ada.Shown.Dialogs is [(UIDialogName.PopupPlayWithFriend, _)], "her party");
        hers = ada.Ask(() => Party.Open((ListUserJoinedRoomDataPacket)ada.Shown.Dialogs[0].Parameter!));
    }

    [Fact]
    public void Two_friends_form_a_party_and_land_at_one_table()
    {
        Services.Launcher.Program = BattleServerProgram.Start;
        ada.FollowTickets();
        bob.FollowTickets();
        var his = Invite(bob, InvitationReply.ACCEPT)!;
        Assert.Equal(("Bob", "Ada", true, false), (hers.Others[0]!.nickname, his.Others[0]!.nickname, hers.isMeKey, his.isMeKey));
        // Bob is a member but does not lead the party, so he may not start its search.
        Assert.Equal(ErrorCode.NOT_HOST_START_GAME,
            bob.Send<MatchMakingPartyResponse>(new MatchMakingPartyRequest(his.roomId, false)).ErrorCode);

        ada.Do(hers.BeginSearch);
        bob.WaitUntil(() => his is { isMatchMaking: true, currRoomId: > 0 }, "the search");

        foreach (var friend in new[] { ada, bob })
            friend.WaitUntil(() => friend.World.Scenes.Active == SceneName.Battle && !VNRoomManager.Instance.IsOnAnyRoom(), "the table");

        var table = Assert.Single(Services.Launcher.Running);
        Assert.Equal(ada.Ask(() => QMBattleClient.Instance!.roomId), bob.Ask(() => QMBattleClient.Instance!.roomId));
        Assert.Equal(3, table.Transport!.Peers.Count);
        Assert.Equal("Bob", ada.Ask(() => VNPlayersManager.Instance.GetPlayerModelByID(bob.Id)!.Nickname));
        // Bob and six others fill the seven seats beside Ada.
        Assert.Equal(7, ada.Ask(() => VNPlayersManager.Instance.otherPlayers.Count));
        Assert.Equal(BattleMode.PLAY_WITH_FRIEND, Services.Running.Matches.LastSeatOf(bob.Id)!.Mode);
        Assert.Empty(Simulation.Errors);
    }

    [Fact]
    public void Only_an_invited_friend_gets_in_and_only_while_the_party_does_not_search()
    {
        // Without an invitation the room is answered as if it did not exist, so its number alone
        // lets nobody in.
        Assert.Equal(ErrorCode.ROOM_NOT_FOUND, cleo.Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode);
        Assert.Equal(ErrorCode.OK, cleo.Send<JoinRoomResponse>(new JoinRoomRequest(0)).ErrorCode);
        // Cleo is no friend of Ada's, so the invitation leads nowhere, even though she would
        // accept.
        Assert.Null(Invite(cleo, InvitationReply.ACCEPT));
        Assert.Equal(ErrorCode.ROOM_NOT_FOUND,
            cleo.Send<MatchMakingPartyResponse>(new MatchMakingPartyRequest(hers.roomId, false)).ErrorCode);

        Assert.Null(Invite(bob, InvitationReply.REFUSE));
        Assert.Contains("cannot come", Assert.Single(ada.Shown.Lines));
        // His refusal has used up the invitation, so he cannot join with it later.
        Assert.Equal(ErrorCode.ROOM_NOT_FOUND, bob.Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode);

        // The search begins between the invitation and its answer, so Bob accepts a place that is
        // no longer open.
        Assert.Null(Invite(bob, InvitationReply.ACCEPT, meanwhile: () => ada.Do(hers.BeginSearch)));
        Assert.Contains("no longer free", Assert.Single(bob.Shown.Lines));
        Assert.All(hers.Others, Assert.Null);
    }

    [Fact]
    public void Invitations_do_not_rain_and_end_after_a_minute()
    {
        var invitations = bob.Hear(MessageType.OnReceivedInvitation);

        // Call goes past the client's own wait between invitations, so the services have to hold
        // them back: three of the six reach Bob.
        for (int i = 0; i < 6; i++)
            Call(ada, bob, hers.roomId);

        Simulation.Run(0.3);
        Assert.Equal(3, invitations.Count);

        // Nobody answers for him.
        invitations.ForEach(asked => cleo.Link.SendMessageNetwork(new MC2S_ReplyInvitation(asked.invitationId, InvitationReply.REFUSE)));
        Simulation.Run(0.3);
        // Cleo has answered invitations that were Bob's. Ada sees no refusal, so these answers
        // have no effect.
        Assert.Empty(ada.Shown.Lines);

        // 61 seconds take the invitations just past their minute.
        Simulation.Run(61);
        bob.Link.SendMessageNetwork(new MC2S_ReplyInvitation(invitations[0].invitationId, InvitationReply.ACCEPT));
        Simulation.Run(0.3);
        Assert.Contains("no longer free", Assert.Single(bob.Shown.Lines));

        for (int i = 0; i < 100; i++)
            bob.Link.SendMessageNetwork(new MC2S_ReplyInvitation(77, InvitationReply.ACCEPT));

        Simulation.Run(0.3);
        // One line was there before, so 2 means at least one new answer. The upper bound shows
        // that a flood of a hundred replies is not answered in full.
        Assert.InRange(bob.Shown.Lines.Count, 2, 70);
    }

    [Fact]
    public void Who_is_about_to_play_is_neither_searched_for_again_nor_called_away()
    {
        Invite(bob, InvitationReply.ACCEPT);
        Befriend(cleo, bob);
        int other = cleo.Send<CreateRoomResponse>(new CreateRoomRequest()).roomId;
        // Cleo's invitation is out before the search begins, so the refusal below comes from the
        // coming match and not from a missing invitation.
        Call(cleo, bob, other);
        ada.Do(hers.BeginSearch);
        Simulation.Run(1);
        Assert.Equal(ErrorCode.SESSION_MATCH_STARTED, bob.Send<JoinRoomResponse>(new JoinRoomRequest(other)).ErrorCode);

        ada.WaitUntil(() => Services.Launcher.Running.Count == 1, "the battle server");
        Assert.Equal(ErrorCode.SESSION_MATCH_STARTED,
            ada.Send<MatchMakingPartyResponse>(new MatchMakingPartyRequest(hers.roomId, isCancel: false)).ErrorCode);
    }

    [Fact]
    public void An_invitation_neither_calls_a_player_away_from_his_own_match_nor_lets_him_in_without_a_link()
    {
        ada.Do(() => hers.Invite(bob.Id));
        Play(bob);
        Assert.Equal(ErrorCode.SESSION_MATCH_STARTED, bob.Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode);

        // Without reconnecting, the link stays down when the network is back. Requests are still
        // answered, so this tests a player who can ask but has no link.
        bob.Link.Get<NetworkConnectionHelper>()!.useAutoReconnect = false;
        Simulation.Cut(bob.World);
        Simulation.Run(Simulation.Network.Timeout + 6);
        Simulation.Cut(bob.World, isCut: false);
        Assert.Equal(ErrorCode.ROOM_NOT_FOUND, bob.Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode);
        Assert.All(hers.Others, Assert.Null);
    }

    [Fact]
    public void A_ninth_finds_the_party_full()
    {
        // Ada and seven friends fill the eight seats. All eight friends are invited while there is
        // room, and the last to join is the ninth player.
        var friends = Enumerable.Range(1, 8).Select(number => Join($"Friend{number}")).ToList();
        friends.ForEach(friend => Befriend(ada, friend));
        friends.ForEach(friend => ada.Do(() => hers.Invite(friend.Id)));
        Simulation.Run(0.3);

        Assert.Equal(
            [.. Enumerable.Repeat(ErrorCode.OK, 7), ErrorCode.ROOM_FULL],
            friends.Select(friend => friend.Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode));

        // An invitation is for once.
        friends[0].Send<LeaveRoomResponse>(new LeaveRoomRequest(hers.roomId));
        Assert.Equal(ErrorCode.ROOM_NOT_FOUND, friends[0].Send<JoinRoomResponse>(new JoinRoomRequest(hers.roomId)).ErrorCode);
    }

    [Fact]
    public void Who_was_cut_off_when_the_tickets_left_gets_his_in_the_lobby()
    {
        var his = Invite(bob, InvitationReply.ACCEPT)!;
        var tickets = bob.Hear(MessageType.OnGetBattleServerConnectionInfo);
        bob.FollowTickets();
        ada.Do(hers.BeginSearch);
        bob.WaitUntil(() => his.isMatchMaking, "the search");

        // Cleo could come too, so the table waits for ten seconds.
        Simulation.Run(8);
        Simulation.Cut(bob.World);
        // The 8 seconds and the timeout carry the test past the ten that the table waits, so the
        // match is made while Bob is cut off and his ticket cannot reach him.
        Simulation.Run(Simulation.Network.Timeout + 1);
        Assert.True(Services.Running.Matches.IsPlaying(bob.Id));
        Assert.Empty(tickets);

        Simulation.Cut(bob.World, isCut: false);
        bob.WaitUntil(() => bob.IsConnected, "the game server", seconds: 5);
        // Joining the lobby is what makes the services hand him the ticket he has missed.
        bob.Send<JoinRoomResponse>(new JoinRoomRequest(VNRoomManager.ROOM_LOBBY_ID));
        bob.WaitUntil(() => tickets.Count == 1, "his ticket", seconds: 1);
        Assert.Equal(Services.Running.Matches.RunningMatchOf(ada.Id), tickets[0].sessionId);
    }

    [Fact]
    public void Who_refuses_one_of_two_members_can_still_follow_the_other()
    {
        var his = Invite(bob, InvitationReply.ACCEPT)!;
        Befriend(ada, cleo);
        Befriend(bob, cleo);
        var invitations = cleo.Hear(MessageType.OnReceivedInvitation);
        ada.Do(() => hers.Invite(cleo.Id));
        bob.Do(() => his.Invite(cleo.Id));
        Simulation.Run(0.3);

        // The Invite helper gives every invitation the same answer, so these two are answered by
        // hand. Ada's was sent first and is refused, Bob's is accepted, and both lead into the
        // same party.
        cleo.Link.SendMessageNetwork(new MC2S_ReplyInvitation(invitations[0].invitationId, InvitationReply.REFUSE));
        cleo.Link.SendMessageNetwork(new MC2S_ReplyInvitation(invitations[1].invitationId, InvitationReply.ACCEPT));
        Simulation.Run(0.3);
        Assert.True(hers.Holds(cleo.Id));
    }

    /// <summary>
    /// The host goes either by losing the link for just longer than the timeout or by cancelling
    /// the search and confirming that she leaves. Both have to end alike for those who stay.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void When_the_host_goes_the_search_ends_and_the_next_one_leads(bool isCutOff)
    {
        var his = Invite(bob, InvitationReply.ACCEPT)!;
        bool hasEnded = false;
        hers.Ended += () => hasEnded = true;
        ada.Do(hers.BeginSearch);
        bob.WaitUntil(() => his.isMatchMaking, "the search");

        if (isCutOff)
        {
            Simulation.Cut(ada.World);
            Simulation.Run(Simulation.Network.Timeout + 0.05);
            Simulation.Cut(ada.World, isCut: false);
        }
        else
        {
            ada.Do(hers.CancelSearch);
            ada.WaitUntil(() => !hers.isMatchMaking, "the end of the search");
            ada.Do(hers.AskToLeave);
            ada.Do(() => ada.Shown.Messages[0].callback!(DialogResult.Yes));
        }

        // Twelve seconds outlast the wait of a table, so a search that had gone on without the
        // host would have started a battle server.
        Simulation.Run(12);
        Assert.True(hasEnded && !ada.Ask(() => VNRoomManager.Instance.IsOnAnyRoom()));
        Assert.Equal((true, false, null), (his.isMeKey, his.isMatchMaking, his.Others[0]));
        Assert.Empty(Services.Launcher.Running);
    }

    [Fact]
    public void Chat_reaches_those_for_whom_it_is_meant_under_the_speakers_true_name()
    {
        Invite(bob, InvitationReply.ACCEPT);
        var (his, strangers) = (LinesOf(bob), LinesOf(cleo));
        List<string> whispers = [];
        bob.Link.OnReceivedPrivateMessage += reader => whispers.Add(reader.GetString());

        ada.Do(() =>
        {
            // The blank text, the lone control character and the unknown emote reach nobody. The
            // long text arrives cut to 199 characters.
            ada.Link.SendPublicMessage("  ");
            ada.Link.SendPublicMessage("\a");
            ada.Link.SendPublicMessage(emoteId: 9999);
            ada.Link.SendPublicMessage(" all\n" + new string('x', 500));
            ada.Link.SendPublicMessageToRoom(emoteId: 0, hers.roomId);
            ada.Link.SendPrivateMessage("psst", bob.Id);
            ada.Link.SendPrivateMessage("\a", bob.Id);
        });

        // Cleo's client now claims Ada's id. Her lines must still come out under her own name,
        // because the name is not taken from what the client says.
        cleo.Me.PlayFabId = ada.Id;
        cleo.Do(() =>
        {
            cleo.Link.SendPublicMessageToRoom("let me in", hers.roomId);
            cleo.Link.SendPrivateMessage("hello stranger", bob.Id);

            for (int i = 0; i < 20; i++)
                cleo.Link.SendPublicMessage("I am Ada");
        });

        Simulation.Run(0.5);
        (string?, int?, int)[] forAll = [("Ada", 199, -1), .. Enumerable.Repeat(("Cleo", 8, -1), 4)];

        // Of Cleo's twenty lines four get through. Text carries -1 as its emote, so it differs
        // from the emote 0 that Ada sends to the room.
        Assert.Equal(forAll, strangers.Select(line => (line.n, line.m?.Length, line.emo)));
        Assert.Equal(("Ada", 0), his.Where(line => line.roomId == hers.roomId).Select(line => (line.n, line.emo)).Single());
        // One whisper arrives: the control character is dropped, and Cleo, who is not Bob's
        // friend, cannot whisper to him.
        Assert.Contains("psst", Assert.Single(whispers));

        for (int i = 0; i < 20; i++)
            ada.Do(() => ada.Link.SendPrivateMessage("psst", bob.Id));

        Simulation.Run(0.5);
        Assert.InRange(whispers.Count, 1, 5);

        Services.Restart();
        // The log of the global chat survives the restart, so a newcomer gets the same lines that
        // Cleo saw.
        Assert.Equivalent(strangers, Join("Dora").Send<GetGlobalChatResponse>(new GetGlobalChatRequest()).packet!.logs);

        static List<PFLogChatInfo> LinesOf(BareClient client)
        {
            List<PFLogChatInfo> lines = [];
            client.World.Bus.ListenNow(MessageType.OnReceivedNewGlobalChat, lines.Add);
            client.World.Bus.ListenNow(MessageType.OnReceivedNewRoomChat, lines.Add);
            return lines;
        }
    }

    /// <summary>As a client that does not wait between its invitations.</summary>
    private static void Call(BareClient host, BareClient guest, int room) => host.Link.SendMessageNetwork(new MC2S_SendInvitation(new()
    {
        inviteeId = guest.Id, parameters = new() { [InvitationParams.ROOM_ID_TO_JOIN] = $"{room}" },
    }));

    /// <summary>The party as the guest sees it, if he got in.</summary>
    private Party? Invite(BareClient guest, InvitationReply reply, Action? meanwhile = null)
    {
        // Both listeners have to be in place before the invitation goes out, or its messages would
        // be missed.
        var invitations = guest.Hear(MessageType.OnReceivedInvitation);
        var rooms = guest.Hear(MessageType.OnUserJoinRoom);
        ada.Do(() => hers.Invite(guest.Id));
        meanwhile?.Invoke();
        Simulation.Run(0.3);

        invitations.ForEach(asked => guest.Link.SendMessageNetwork(new MC2S_ReplyInvitation(asked.invitationId, reply)));
        Simulation.Run(0.3);
        // Exactly one message about a joined room means that he got in; with none the result is
        // null.
        return rooms is [var room] ? guest.Ask(() => Party.Open(room)) : null;
    }
}
