/*
 * Plays the social side of the menu with one to three simulated clients against one set of local
 * services: friend lists, requests, chat, reports, invitations and parties, and also the pages
 * that give gems. Tests press elements by path, let simulated time pass with Wait or WaitUntil,
 * and then compare the screens with each other or with the store. Many cut the link around a
 * request, before or after it was sent, to prove that a second try neither loses nor doubles
 * anything. Gather, OpenChat and Search bring a player to the right screen first, while Wishes and
 * AskedByThree serve tests that hand their steps to an Errand.
 */
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Simulations;

/// <summary>Friends, the chat and parties, through their screens.</summary>
public sealed class FriendTests : IDisposable
{
    private readonly Evening evening = new(seed: 3);

    public void Dispose() => evening.Dispose();

    [Fact]
    public void Two_newcomers_find_each_other_and_land_at_one_table()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));

        ada.Press("Tabs/Social");
        Search(ada, "Nobody");
        ada.WaitUntil(() => ada.Reads("Nobody has this name."), "the search's end");
        Search(ada, "Bob");
        // Clicked twice on purpose, as are other buttons below: the second click must not send a
        // second request or invitation.
        ada.DoubleClick("Found/Add");
        ada.Wait(1);
        Assert.Equal(("Asked", false, false), (ada.TextOf("Bob/Status"), ada.Sees("Found"), ada.Sees("OfflineTitle")));

        bob.Walk("Tabs/Social", "Refresh", "Ada/Accept");
        bob.WaitFor("OnlineTitle");

        // Ada's lists still say that he has not answered.
        Gather(bob);
        bob.DoubleClick("Ada/Invite");
        ada.Wait(1);
        Assert.Single(ada.Find("Invitations").Children);
        ada.DoubleClick("Invitation/Accept");
        ada.WaitUntil(() => ada.Reads("The host says"), "the party");
        bob.Press("InvitePopup/Close");
        Assert.Contains("Ada", bob.TextOf("Seat1"));
        // A player sees himself in Seat0 and the others after him, and the key marks the host. Bob
        // is the host, so Ada finds the key at Seat1, and being a guest she has no plus to invite
        // anybody with.
        Assert.True(ada.Sees("Seat1/keyIcon") && !ada.Sees("Seat0/keyIcon") && !ada.Sees("plus"));

        bob.DoubleClick("PopupPlayWithFriend/Battle");
        ada.WaitForCards();
        bob.WaitForCards();
        Assert.Same(evening.MatchOf(ada), evening.MatchOf(bob));
        Assert.False(ada.Sees("Seats") || ada.Sees("Invitations") || ada.Ask(() => VNRoomManager.Instance.IsOnAnyRoom()));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Lists_that_are_lost_with_the_link_come_by_themselves_when_it_is_back_at_once()
    {
        var (ada, _) = (evening.Join("Ada"), evening.Join("Bob"));
        // The delay keeps her question open long enough to be cut. The link comes back as soon as
        // the client has noticed the loss, and nobody presses Refresh afterwards, so the lists
        // must have been fetched anew.
        evening.Simulation.Network.Delay = 0.15;
        ada = evening.Restart(ada);
        ada.WaitUntil(() => FriendLists.IsFetching, "her question");
        Simulation.Cut(ada.World);
        ada.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link");
        Simulation.Cut(ada.World, isCut: false);

        ada.Press("Tabs/Social");
        ada.WaitFor("Bob/Add", seconds: 15);
    }

    /// <summary>
    /// Three have asked, so accepting Bob leaves 3 - 1 = 2 requests and one friend. He counts as
    /// offline because he is only enrolled and no client of his has joined.
    /// </summary>
    [Fact]
    public void A_request_is_accepted_once_whatever_happens_to_the_link() => new Errand(ada => ada.Walk("Tabs/Social", "Refresh"), "Bob/Accept")
    {
        // The second request moves under the finger.
        Around = AskedByThree,
        Then = (ada, _) => Assert.Equal(
            ["Requests: 2", "Offline: 1"], [Markup.Strip(ada.TextOf("RequestsTitle")), Markup.Strip(ada.TextOf("OfflineTitle"))]),
    }.Run();

    /// <summary>
    /// Bob is enrolled without a client, which is enough for the search to find him. Leaves hands
    /// over the row count of the friends table, a figure that a wish stored twice would change.
    /// </summary>
    [Fact]
    public void A_stranger_is_asked_once_whatever_happens_to_the_link() => new Errand(ada =>
    {
        ada.Press("Tabs/Social");
        Search(ada, "Bob");
    }, "Found/Add")
    {
        Around = (evening, _) => evening.Services.Running.Enrol("Bob"),
        Leaves = Wishes,
        Then = (ada, _) => Assert.Equal("Asked", ada.TextOf("Bob/Status")),
    }.Run();

    [Fact]
    public void A_request_is_rejected_once_whatever_happens_to_the_link() => new Errand(ada => ada.Walk("Tabs/Social", "Refresh"), "Bob/Reject")
    {
        Around = AskedByThree,
        Leaves = Wishes,
        Then = (ada, _) => Assert.Equal("Requests: 2", Markup.Strip(ada.TextOf("RequestsTitle"))),
    }.Run();

    [Fact]
    public void A_friend_is_removed_once_whatever_happens_to_the_link() => new Errand(ada => ada.Walk("Tabs/Social", "Refresh", "Bob/Remove"), "Yes")
    {
        Around = (evening, ada) => Array.ForEach(["Bob", "Cleo"], name => evening.Befriend(evening.Services.Running.Enrol(name), ada.Id)),
        Then = (ada, _) => Assert.Equal((false, true), (ada.Sees("Bob/Remove"), ada.Sees("Cleo/Remove"))),
    }.Run();

    // A search asks the account service whose name it is, and then the game server for his card.
    [Theory]
    [InlineData(false, false)]
    [InlineData(true, false)]
    [InlineData(false, true)]
    [InlineData(true, true)]
    public void A_search_that_is_cut_off_says_so_and_finds_him_afterwards(bool isSent, bool isNameFound)
    {
        var ada = evening.Join("Ada");
        evening.Services.Running.Enrol("Bob");
        ada.Press("Tabs/Social");
        ada.Type("SearchName", "Bob");

        // With isNameFound the cut waits for the second question, recognised by its request type.
        // If it is to count as sent, 0.2 seconds pass first, more than the delay of 0.15, so it
        // has got through; with 0 it is cut on the way.
        if (isNameFound)
        {
            evening.Simulation.Network.Delay = 0.15;
            ada.Press("Search");
            ada.WaitUntil(() => VNNetClient.Instance!.IsProcessingRequest(RequestType.SEARCH_FRIEND), "the question for his card");
            ada.Wait(isSent ? 0.2 : 0);
            Simulation.Cut(ada.World);
        }
        else
        {
            evening.PressAndCut(ada, "Search", isSent);
        }

        ada.SitOutCut();
        Assert.False(ada.Sees("Found"));

        // The search is repeated from the start; the limit of two seconds shows that no question
        // left over from the cut still blocks it.
        ada.Press("Tabs/Social");
        Search(ada, "Bob");
        ada.WaitFor("Found/Add", seconds: 2);
    }

    [Theory]
    [InlineData(true, false)]
    [InlineData(true, true)]
    [InlineData(false, false)]
    [InlineData(false, true)]
    public void An_invitation_or_its_reply_is_cut_off_and_the_two_meet_at_the_second_try(bool isHostCut, bool isSent)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);
        Gather(ada);

        if (isHostCut)
        {
            evening.PressAndCut(ada, "Bob/Invite", isSent);
            ada.Wait(2);
            // The invitation reaches Bob exactly when it left before the cut. Either way the host
            // has lost her party with the link, so she gathers a new one.
            Assert.Equal(isSent, bob.Sees("Invitation"));
            ada.SitOutCut(toldBy: "Toast");
            Gather(ada);
        }
        else
        {
            ada.Press("Bob/Invite");
            evening.PressAndCut(bob, "Invitation/Accept", isSent);
            bob.SitOutCut();
            Assert.False(bob.Sees("Seats"));
            // While an invitation is open its button does not read Invite, so she waits for it to
            // end before asking again.
            ada.WaitUntil(() => ada.TextOf("Bob/Invite") == "Invite", "the end of the invitation");
        }

        ada.Press("Bob/Invite");
        ada.Wait(1);
        bob.Press("Invitation/Accept");
        bob.WaitFor("Seat1/keyIcon");
        ada.Press("InvitePopup/Close");
        // Bob sits in Seat1 and Seat2 is still free: the attempt that was cut off has left no
        // second copy of him.
        Assert.Equal((true, true), (ada.TextOf("Seat1").Contains("Bob"), ada.Sees("Seat2/plus")));
    }

    [Theory]
    [InlineData(false, false)]
    [InlineData(false, true)]
    [InlineData(true, false)]
    [InlineData(true, true)]
    public void A_line_that_is_cut_off_is_handed_back_unless_it_turns_out_to_have_arrived(bool isEmote, bool isSent)
    {
        var (ada, bob) = (OpenChat(evening.Join("Ada")), OpenChat(evening.Join("Bob")));
        var field = (TextInput)ada.Find("ChatInput");

        // What he has typed before he picks an emote stays where it is.
        ada.Type("ChatInput", "Tea?");

        if (isEmote)
        {
            ada.Press("ChatPage/Emote");
            ada.Wait(0.5);
        }

        evening.PressAndCut(ada, isEmote ? "emote_1" : "Send", isSent);
        ada.WaitUntil(() => ada.Reads("has not come through"), "a word on his line", seconds: 6);
        Assert.Equal("Tea?", field.Text);

        ada.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link");
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitUntil(() => VNNetClient.Instance!.IsConnectedServerAPI, "the link");
        ada.Wait(1);
        // After reconnecting the client learns what became of the line. A typed line that had
        // arrived is taken out of the field, so pressing Send below does not say it twice. In the
        // other three cases "Tea?" is still there and reaches the chat now for the first time.
        Assert.Equal(isSent && !isEmote ? "" : "Tea?", field.Text);

        ada.Press("Send");
        ada.Wait(5.5);
        // An emote that had arrived stands before the typed line, which makes two lines; otherwise
        // there is one. The list is expected twice because both chats are read, Ada's and then
        // Bob's.
        string[] said = isEmote && isSent ? ["emote 1", "Tea?"] : ["Tea?"];
        Assert.Equal([.. said, .. said], Lines(ada).Concat(Lines(bob)));
        Assert.False(ada.Sees("Toast"));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_report_is_kept_once_and_one_that_is_cut_off_says_so(bool isSent)
    {
        var (ada, bob) = (OpenChat(evening.Join("Ada")), evening.Join("Bob"));
        // Running is looked up at each call, so the count still works after the services have
        // restarted.
        long Kept() => evening.Services.Running.Store.Number("SELECT count(*) FROM events WHERE name = 'CHEATING'");

        bob.Do(() => VNNetClient.Instance!.SendPublicMessage("Your king is a thimble"));
        evening.Simulation.Network.Delay = isSent ? 0.3 : 0;
        ada.Press("other/Report");
        ada.DoubleClick("Submit");
        ada.WaitUntil(() => ada.Reads(ada.World.Terms.Translate("UI_REPORT_THANKS")), "thanks", seconds: 1);
        ada.Wait(6);
        Assert.Equal(1, Kept());

        ada.Press("other/Report");
        ada.Type("Comment", "And he meant it");
        evening.PressAndCut(ada, "Submit", isSent);
        ada.Wait(0.5);
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitUntil(() => ada.Reads("report may not have come through"), "a word on his report");
        Assert.False(ada.Sees("Submit") || ada.Ask(() => UIManager.Instance.onLoading));

        // The first report is stored already. The one that was cut off adds a second only if it
        // was sent, though Ada is told the same in both cases.
        Assert.Equal(isSent ? 2 : 1, Kept());

        // He tries again, in the same words and then without any. Much later it is a new complaint.
        Report("And he meant it");
        Report("");
        // If the cut report had been lost, the one with the same words is the second that is kept;
        // if it had arrived, that one is a repeat. The wordless one repeats the very first report.
        // Both ways the count is 2.
        Assert.Equal(2, Kept());

        // Ageing the stored events by six minutes makes the same complaint count as new: 2 + 1 =
        // 3. The count is taken after a restart, so it comes from what was really stored.
        evening.Services.Running.Store.Run("UPDATE events SET time = ?1", evening.Services.Running.Now.AddMinutes(-6));
        Report("");
        evening.Services.Restart();
        Assert.Equal(3, Kept());

        void Report(string words)
        {
            ada.Press("other/Report");
            ada.Type("Comment", words);
            ada.Press("Submit");
            ada.WaitUntil(() => ada.Reads(ada.World.Terms.Translate("UI_REPORT_THANKS")), "thanks", seconds: 2);
            ada.Wait(6);
        }
    }

    [Fact]
    public void Rejecting_and_removing_reach_the_store_and_a_refresh_has_to_wait()
    {
        var services = evening.Services.Running;
        var ada = evening.JoinRich("Ada");
        // The request and the friendship are made on the service side, behind the back of her
        // client, which is why she returns before the lists are looked at.
        services.Friends.TryAsk(services.Enrol("Bob"), ada.Id);
        evening.Befriend(ada.Id, services.Enrol("Cleo"));

        ada = evening.Return(ada);
        ada.WaitFor("Tabs/Social/Badge");
        ada.Press("Tabs/Social");
        ada.Press("Cleo");
        Assert.Equal("Cleo", ada.WaitFor("PopupProfile").Find<Label>("PlayerName")!.Text);
        ada.Back();
        ada.Press("Bob/Reject");
        ada.Press("Cleo/Remove");
        ada.Press("Yes");
        ada.WaitFor("NothingHere");
        Assert.Empty(services.Friends.RequestsTo(ada.Id).Concat(services.Friends.Of(ada.Id)));
        Assert.False(ada.Sees("Tabs/Social/Badge"));

        // A refresh is refused for a while after one that was granted. The first press is granted,
        // the one 5 seconds later is refused, and the one at 10 seconds is granted, so a refused
        // press does not start the wait again.
        foreach (var (seconds, isRefused) in ((int, bool)[])[(0, false), (5, true), (5, false)])
        {
            ada.Wait(seconds);
            ada.Press("Refresh");
            Assert.Equal(isRefused, ada.Reads("One moment"));
        }
    }

    [Fact]
    public void Who_has_yet_to_answer_stands_as_asked_until_he_does_and_who_refuses_no_longer()
    {
        var friends = evening.Services.Running.Friends;
        var (bob, cleo) = (evening.Services.Running.Enrol("Bob"), evening.Services.Running.Enrol("Cleo"));
        var ada = evening.JoinRich("Ada");
        // Having shared a match puts Bob and Cleo on her list with an Add button, without a
        // search.
        friends.NoteMatch([ada.Id, bob, cleo]);
        ada.Walk("Tabs/Social", "Refresh");
        ada.WaitFor("Cleo/Add");
        ada.Press("Bob/Add");
        ada.WaitFor("Bob/Status");
        ada.Press("Cleo/Add");
        ada.WaitFor("Cleo/Status");

        friends.Part(cleo, ada.Id);
        ada.Wait(10);
        ada.Press("Refresh");
        ada.Wait(1);
        Assert.Equal(("Asked", true), (ada.TextOf("Bob/Status"), ada.Sees("Cleo/Add")));

        // Bob asks her while her own request to him is still open; the two wishes meet and make a
        // friendship, hence Remove in place of the status.
        friends.TryAsk(bob, ada.Id);
        ada.Wait(10);
        ada.Press("Refresh");
        ada.Wait(1);
        Assert.False(ada.Sees("Bob/Status"));
        Assert.True(ada.Sees("Bob/Remove"));
    }

    [Fact]
    public void An_invitation_is_refused_or_runs_out_and_a_guest_inherits_the_party()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);

        Gather(ada);
        ada.Press("Bob/Invite");
        bob.Press("Invitation/Refuse");
        ada.WaitUntil(() => ada.Texts.Contains("Bob cannot come right now"), "his answer", seconds: 2);

        ada.Press("Bob/Invite");
        // The invitation lasts about thirty seconds: it stands at 29 and is gone 2.5 seconds
        // later.
        ada.Wait(29);
        Assert.Equal((true, "Invited"), (bob.Sees("Invitation"), ada.TextOf("Bob/Invite")));
        ada.Wait(2.5);
        Assert.False(bob.Sees("Invitation"));

        ada.Press("Bob/Invite");
        bob.Press("Invitation/Accept");
        bob.WaitFor("Seats");
        // The first Back closes the list of friends that Gather left open, the second asks whether
        // to leave the party. With the host gone Bob moves to the head of it, so the key is now at
        // his own Seat0.
        ada.Back();
        ada.Back();
        ada.Press("Yes");
        bob.WaitFor("Seat0/keyIcon");
        Assert.True(bob.Sees("Seat1/plus") && !ada.Sees("Seat0/plus"));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_guest_whose_client_starts_again_has_left_the_party_and_can_be_invited_anew()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);
        evening.Simulation.Network.Delay = 0.3;
        Gather(ada);

        // The restart sits in the loop's step, so the second pass meets a client that was seated
        // when it started again. The check at the top proves that its seat is free, the one at the
        // bottom that he takes one seat and not two.
        for (int start = 0; start < 2; start++, bob = evening.Return(bob))
        {
            ada.Wait(2);
            Assert.Equal(("Invite", false, false), (ada.TextOf("Bob/Invite"), ada.TextOf("Seat1").Contains("Bob"), bob.Sees("Seats")));
            ada.DoubleClick("Bob/Invite");
            bob.DoubleClick("Invitation/Accept");
            bob.WaitFor("Seat1/keyIcon");
            Assert.Equal((true, false), (ada.TextOf("Seat1").Contains("Bob"), ada.TextOf("Seat2").Contains("Bob")));
        }

        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Who_joins_two_friends_in_a_row_sees_the_party_in_which_he_sits()
    {
        var (ada, bob, cleo) = (evening.Join("Ada"), evening.Join("Bob"), evening.Join("Cleo"));

        foreach (var host in (Player[])[ada, bob])
        {
            evening.Befriend(host.Id, cleo.Id);
            Gather(host);
            host.Press("Cleo/Invite");
            cleo.Wait(1);
        }

        // He answers the lower one first, and the upper one before he has heard of his seat.
        evening.Simulation.Network.Delay = 0.5;
        cleo.Walk("Invitation/Accept", "Invitation/Accept");
        cleo.Wait(3);
        Assert.Equal((true, false), (ada.TextOf("Seat1").Contains("Cleo"), bob.TextOf("Seat1").Contains("Cleo")));
        Assert.Contains("Ada", cleo.TextOf("Seat1"));

        cleo.Back();
        cleo.Press("Yes");
        cleo.WaitUntilGone("Seats");
        Assert.False(cleo.Ask(() => VNRoomManager.Instance.IsOnAnyRoom()));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Who_joins_a_friend_gives_up_his_own_search_for_it()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);
        Gather(ada);
        bob.Walk("Play", "Match");
        bob.WaitFor("Matchmaking");
        ada.Press("Bob/Invite");
        bob.Press("Invitation/Accept");
        bob.WaitFor("Seat1/keyIcon");

        // His table would have been served by then.
        bob.Wait(12);
        Assert.Equal((SceneName.Main_Menu, false), (bob.World.Scenes.Active, bob.Sees("Matchmaking")));
        ada.Press("InvitePopup/Close");
        ada.Press("PopupPlayWithFriend/Battle");
        ada.WaitForCards();
        bob.WaitForCards();
        Assert.Same(evening.MatchOf(ada), evening.MatchOf(bob));
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(0.4)]
    [InlineData(0.7)]
    public void An_invitation_that_has_only_just_slid_under_the_finger_is_not_answered(double seconds)
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);
        Gather(ada);
        ada.Press("Bob/Invite");
        bob.WaitFor("Invitation");
        bob.Wait(1);
        // The points are taken while the invitation is at rest and are pressed later without
        // looking again, like a finger already on its way. Pressed 0.4 or 0.7 seconds after the
        // next invitation appears, Accept does nothing; a second later the same point works.
        var (accept, refuse) = (bob.PointOf("Invitation/Accept"), bob.PointOf("Invitation/Refuse"));
        bob.Press(refuse);
        bob.WaitUntilGone("Invitation");

        ada.Press("Bob/Invite");
        bob.WaitFor("Invitation");
        bob.Wait(seconds);
        bob.Press(accept);
        bob.Wait(1);
        Assert.Equal((true, false), (bob.Sees("Invitation"), bob.Sees("Seats")));

        bob.Press(accept);
        bob.WaitFor("Seats");
    }

    [Fact]
    public void A_cut_link_is_told_and_keeps_nobody_in_a_party_or_behind_an_overlay()
    {
        // The link is cut at three moments: before a party starts its match, before a search, and
        // before a chat line. The first two are sat out until the client is free again. In the
        // third the client already knows of the loss when Send is pressed, so a toast says so and
        // the line stays in the field.
        var ada = evening.Join("Ada");
        Gather(ada);
        ada.Press("InvitePopup/Close");
        Simulation.Cut(ada.World);
        ada.Press("PopupPlayWithFriend/Battle");
        ada.SitOutCut();
        Assert.False(ada.Sees("Seats") || ada.Ask(() => VNRoomManager.Instance.IsOnAnyRoom()));

        ada.Press("Tabs/Social");
        ada.Type("SearchName", "Ada");
        Simulation.Cut(ada.World);
        ada.Press("Search");
        ada.SitOutCut();

        ada.Press("Tabs/Social");
        ada.Press("Pages/Chat");
        ada.Type("ChatInput", "Anybody?");
        Simulation.Cut(ada.World);
        ada.WaitUntil(() => !VNNetClient.Instance!.IsConnectedServerAPI, "the end of the link");
        ada.Press("Send");
        Assert.Equal((true, "Anybody?"), (ada.Sees("Toast"), ((TextInput)ada.Find("ChatInput")).Text));
    }

    [Fact]
    public void A_line_reaches_everybody_once_and_is_there_after_a_restart()
    {
        var (ada, bob) = (OpenChat(evening.Join("Ada")), OpenChat(evening.Join("Bob")));

        ada.Type("ChatInput", "Tea?");
        ada.DoubleClick("Send");
        // This line follows the first within five seconds and is turned away, which is why Bob's
        // list below holds just "Tea?" and the emote.
        ada.Type("ChatInput", "Too soon");
        ada.Key(Keys.Enter);
        ada.Wait(5);
        ada.Press("ChatPage/Emote");
        ada.Wait(0.5);
        ada.DoubleClick("emote_1");
        ada.Wait(1);
        Assert.Equal(["Tea?", "emote 1"], Lines(bob));
        Assert.True(ada.Sees("me/Words") && bob.Sees("other/Words") && !ada.Sees("Emotes"));

        bob.Press("other/Report");
        bob.WaitUntil(() => bob.Reads("What is wrong with Ada?"), "the report");

        evening.Services.World.Clock.SetDate(evening.Services.Running.Now.AddMinutes(25 * 60 + 3));
        ada = evening.Return(ada);

        // On her second day the news greet her.
        ada.WaitFor("PopupWebView");
        ada.Back();
        OpenChat(ada);
        Assert.Equal(["Tea?", "emote 1"], Lines(ada));
        Assert.Equal("01h:03m ago", ada.TextOf("me/Time"));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Nothing_that_others_write_harms_a_screen()
    {
        // The samples bring markup, great length, control characters with a right-to-left
        // override, unusual characters with half a surrogate pair, piled-up accents and emptiness.
        string[] wild =
        [
            "<color=red><b>loud</b>", new string('W', 500), "one\ntwo\r\t\0\u001B[31m\u202E", "王手 ☃ 😀 \uF521 \uD800",
            "Z" + new string('\u0301', 300), "",
        ];

        var ada = OpenChat(evening.Join("Ada"));
        var people = wild.Select((name, i) => new PFUserFriendInfo
        {
            pfId = $"P{i}", userName = name, clanName = name, userAvt = -i, userAvtFrame = 999, rank = int.MaxValue, status = 1,
            recentPlayTogether = 3,
        }).ToList();

        // Data is posted straight onto her client's bus, so the screens get it without any service
        // having had a chance to shorten or refuse it.
        void Post<T>(MessageType<T> type, T data) => ada.Do(() => ada.World.Bus.Post(null, type, data));

        void AssertSound()
        {
            ada.Wait(1);
            Assert.Empty(Inspection.Of(ada.World));
            Assert.DoesNotContain(ada.Texts, text => text.Contains("<color=red>") || text.Contains('\0') || text.Length > 250);
        }

        // Sixty messages go in, ten for each of the six samples, and the list keeps fifty.
        for (int i = 0; i < 60; i++)
        {
            string text = wild[i % wild.Length];
            Post(MessageType.OnReceivedNewGlobalChat, new PFLogChatInfo
            {
                s = $"P{i}", n = text, cn = text, m = text, t = text, av = 999, emo = i == 58 ? 999 : -1, v = i % 2 == 0,
            });
        }

        AssertSound();
        Assert.Equal(50, Lines(ada).Count);

        ada.Press("Pages/Friends");
        ada.Wait(0.5);
        var page = (FriendsPage)ada.Find(nameof(FriendsPage));
        ada.Do(() => people.ForEach(person => page.Find("Rows")!.Add(new FriendItem(person, page.Lists))));
        ada.Do(() => QMDataManager.cacheListFriends = people);
        AssertSound();

        // Each of the six invites twice, twelve invitations in all, yet only three are shown. The
        // packet carries an id and no name, so the friends are cached first to give the
        // invitations their wild names.
        foreach (var person in people.Concat(people))
            Post(MessageType.OnReceivedInvitation, new InvitationReceivePacket { inviterId = person.pfId });

        AssertSound();
        Assert.Equal(3, ada.Find("Invitations").Children.Count);

        Post(MessageType.OnUserJoinRoom, new ListUserJoinedRoomDataPacket
        {
            listUsers = [.. wild.Select(name => new UserJoinedRoomDataPacket { userId = name, nickname = name, avatar = -1 })],
        });
        AssertSound();
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void An_invitation_is_for_the_menu_and_lost_on_a_friend_who_is_still_at_his_result()
    {
        var (ada, bob) = (evening.Join("Ada"), evening.Join("Bob"));
        evening.Befriend(ada.Id, bob.Id);
        bob.SitDown();
        evening.Finish(bob, place: 8);
        Gather(ada);
        // Bob is out of his match but has not left the result when the invitation goes out. It is
        // not kept for him until he reaches the menu, and Ada's button is free again once it has
        // run out, within 35 seconds.
        ada.Press("Bob/Invite");
        bob.Wait(8);
        bob.Press("Continue");
        bob.WaitForMenu();
        bob.Wait(1);
        Assert.False(bob.Sees("Invitation"));
        ada.WaitUntil(() => ada.TextOf("Bob/Invite") == "Invite", "the end of the invitation", seconds: 35);
        ada.Press("Bob/Invite");
        bob.WaitFor("Invitation");
    }

    /// <summary>
    /// The first name also holds {0}, which would be replaced if the name were ever used as a
    /// format string. The window sizes give a narrow and a wide layout.
    /// </summary>
    [Theory]
    [InlineData("<color=red><size=900>{0}\n\t\u001B\u202E王手😀\uF521", 1, 540, 960)]
    [InlineData("W", 500, 540, 960)]
    [InlineData("W", 500, 1600, 900)]
    public void A_wild_name_in_the_store_harms_no_screen_from_the_chat_to_the_battle_log(string letters, int times, int width, int height)
    {
        evening.WindowSize = (width, height);
        string name = string.Concat(Enumerable.Repeat(letters, times));
        var (ada, bob) = (evening.Join("Ada"), evening.JoinRich("Bob", account => account.Name = name));
        evening.Befriend(ada.Id, bob.Id);
        bob.Do(() => VNNetClient.Instance!.SendPublicMessage(name));

        void Look(params string[] way)
        {
            ada.Walk(way);
            ada.Wait(1);
            // Inspection yields its findings one by one; an empty result passes, and otherwise
            // Assert.Fail reports the finding itself. Bob's client is inspected too, as it is he
            // who bears the name.
            Assert.All(Inspection.Of(ada.World).Concat(Inspection.Of(bob.World)), Assert.Fail);
            Assert.DoesNotContain(ada.Texts, text => text.Contains("<color=red>") || text.Contains('\u001B') || text.Length > 250);
        }

        Look("Tabs/Social", "Refresh", "Remove");
        Look("No");

        // A wide window shows both at once.
        if (!ada.Display.Canvas.IsWide)
            Look("Pages/Chat");

        Look("other/Report");
        ada.Back();
        Gather(ada);
        Look("Invite");
        bob.Press("Invitation/Refuse");
        Look();
        ada.Press("Invite");
        bob.Press("Invitation/Accept");
        Look("InvitePopup/Close");
        ada.Press("PopupPlayWithFriend/Battle");
        ada.WaitForCards();
        Look();

        evening.Finish(ada, place: 1);
        ada = evening.Return(ada);
        ada.CloseAll();
        Look("BattleLog", "Info");
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void A_page_gives_its_gems_once_and_the_network_wants_a_login_first()
    {
        var phone = new Phone("Ada");
        var ada = evening.Join("Ada", phone.PutUnder);
        int Gems() => evening.Services.Account(ada.Id).Holds(PFConstants.GEM);
        int before = Gems();
        // The pages are offered to both sides: the client needs them to show the buttons, the
        // services to grant the gems.
        Society.OfferPages(ada.World);
        Society.OfferPages(evening.Services.World);

        ada.Press("FreeGems");
        ada.DoubleClick("FACEBOOK_LIKE");
        ada.WaitFor("Reward");
        ada.Back();
        ada.Press("FACEBOOK_LIKE");
        Assert.True(ada.Reads("You have these gems already") && ada.Sees("FACEBOOK_LIKE/Checked"));

        // The page has given 25 by now. A login that is declined adds nothing, so the gain stays
        // at 25; one that is agreed to adds 50, which makes 75.
        foreach (bool agrees in (bool[])[false, true])
        {
            phone.Agrees = agrees;
            ada.Press("FACEBOOK");
            ada.Wait(1);
            Assert.Equal(before + (agrees ? 75 : 25), Gems());
        }

        Assert.Equal(["https://example.org/page"], phone.Opened);
        Ledger.CheckAcrossRestart(evening, ada);
    }

    [Fact]
    public void A_page_gives_its_gems_once_whatever_happens_to_the_link() => new Errand(ada =>
    {
        Society.OfferPages(ada.World);
        ada.Press("FreeGems");
    }, "DISCORD")
    {
        Around = (evening, _) => Society.OfferPages(evening.Services.World),
        Then = (ada, _) => Assert.Equal("+10", ada.TextOf("Reward/Amount")),
    }.Run();

    private static void AskedByThree(Evening evening, LocalServices.Accounts.Account ada) => Array.ForEach(["Bob", "Cleo", "Dora"], name =>
        evening.Services.Running.Friends.TryAsk(evening.Services.Running.Enrol(name), ada.Id));

    private static string Wishes(Evening evening, Player _) => $"{evening.Services.Running.Store.Number("SELECT count(*) FROM friends")}";

    private static void Search(Player player, string name)
    {
        player.Type("SearchName", name);
        player.DoubleClick("Search");
        player.Wait(0.5);
    }

    /// <summary>From any page into a party of his own, with the list of friends open.</summary>
    private static void Gather(Player player) => player.Walk("Tabs/Battle", "Play", "Party", "Seat1");

    private static Player OpenChat(Player player)
    {
        player.Walk("Tabs/Social", "Pages/Chat");
        player.Wait(0.3);
        return player;
    }

    /// <summary>
    /// Reads the chat as the screen holds it, in order. A negative emo marks a typed line, given by
    /// its words; an emo of 1 becomes "emote 1". The cast throws if a row is anything but a
    /// ChatItem.
    /// </summary>
    private static List<string?> Lines(Player player) =>
    [
        .. player.Find("ChatPage/Rows").Children.Cast<ChatItem>()
            .Select(line => line.logChat.emo < 0 ? line.logChat.m : $"emote {line.logChat.emo}"),
    ];
}
