/*
 * These tests cover the way from a call to a seat: the ticket check, the wait for the start info,
 * coming back, and the moment when the match begins. Caller.Call makes one attempt that may be
 * turned down, while Caller.Join is used for players who are expected to get in. Tables.Of and
 * Tables.For supply the record with the seats and secrets against which callers are checked. Some
 * tests go below the callers and send raw frames through the transport, to see what the server
 * does with words outside the usual path.
 */
using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using static Quellmark.Game.Wire.MessageFromBattleServer;

namespace Quellmark.BattleServer.Tests;

/// <summary>Who is let in, and when the match begins.</summary>
public sealed class SeatingTests
{
    [Theory]
    [InlineData("bob", "a guess")]
    [InlineData("bot_01", null)]
    [InlineData("mallory", null)]
    [InlineData("", null)]
    public void Nobody_gets_a_seat_without_a_ticket_or_that_is_not_a_players(string id, string? secret)
    {
        // Bob has a seat but the wrong secret, bot_01 has one that belongs to no player, and
        // mallory has none. The empty id is in the record, yet it gets no entry in listUsers.
        var table = Tables.Of("ada", "bob", "bot_01", "");
        var ada = Caller.Join(table, "ada");
        table.Run(10);

        Assert.Equal(DisconnectReason.Rejected, Caller.Call(table, id, secret).Farewell);
        Assert.True(ada.IsConnected);
        Assert.Equal(["ada", "bob", "bot_01"], table.Host.listUsers.Keys);
    }

    [Fact]
    public void A_tablemate_who_calls_first_cannot_sit_down_on_anothers_seat_and_give_up_for_him()
    {
        var table = Tables.Of("ada", "bob");
        // Ada's key is genuine but belongs to her seat, so it must not open Bob's. Otherwise the
        // quit sent next would cost him the match before he arrives.
        var eve = Caller.Call(table, "bob", table.Record.For("ada").secretKey);
        eve.Say(new C2S_QuitGame("bob"));
        var bob = Caller.Join(table, "bob");
        Caller.Join(table, "ada");
        table.RunUntil(GamePhase.PREPARE);

        Assert.Equal((false, true, 100), (eve.IsConnected, bob.IsConnected, table.Seat("bob").playerHP));
    }

    [Fact]
    public void What_comes_without_a_connection_counts_for_nobody_whatever_address_it_bears()
    {
        var table = Tables.Of("ada", "bob");
        var ada = table.Begin()[0].World.Transport!;
        table.RunUntil(GamePhase.BATTLE);
        // Only the connection is closed; the transport stays open and sends the next frames from
        // the address that Ada was known by.
        ada.DisconnectAll();
        table.Run(1);

        foreach (IVNUMessageSender word in (IVNUMessageSender[])
            [new C2S_FinishedRound(UserFinishedRoundPacket.Of(0, 0, 1, 0, BattleResult.LOSE)), new C2S_QuitGame("ada")])
        {
            // The frames are well formed and would count on a connection, so their having no
            // effect is due only to the way they arrive.
            var writer = new ByteWriter();
            BattleFrame.Write(writer, word, SenderType.BATTLE_CLIENT);
            ada.SendUnconnected(new IPEndPoint(IPAddress.Loopback, table.Record.port), writer.Data);
            table.Run(0.2);
            Assert.Equal((100, false), (table.Seat("ada").playerHP, table.Seat("ada").isEndGame));
        }
    }

    [Fact]
    public void A_player_who_comes_again_has_his_seat_at_once_and_his_old_connection_is_ended()
    {
        var table = Tables.Of("ada", "bot_01");
        var old = table.Begin()[0];
        var seat = table.Seat("ada");

        // The old connection is still open when she calls again, so the server has to choose, and
        // the newer one wins.
        var anew = Caller.Call(table, "ada");
        table.Run(3);

        Assert.False(old.IsConnected);
        Assert.NotEmpty(anew.TimesOf(Cooldown));
        // The very same object: what she had gathered before is kept and not started anew.
        Assert.Same(seat, table.Seat("ada"));
    }

    [Fact]
    public void Who_comes_before_the_start_info_waits_for_it_and_then_has_his_account_or_no_seat()
    {
        var record = HostedMatch.RecordFor(seed: 1, "", "ada");
        // Index 1 is Ada's place in the record, after the empty id. Her king 5 and her chances of
        // 100 + 250 = 350 are looked for in her seat below.
        record.userKings![1] = 5;
        record.userSRRPieces = new() { [1] = new() { [57] = 100, [58] = 250 } };
        var table = Tables.For(record);
        table.IsStartInfoHeld = true;
        Caller[] early = [Caller.Join(table, "ada"), Caller.Join(table, "mallory"), Caller.Join(table, "bot_01")];
        Assert.Equal(DisconnectReason.Rejected, Caller.Call(table, "").Farewell);
        // Three callers are waiting already and five of six guests are let in, so at most eight
        // connections are held before the start info is there.
        Assert.Equal(5, Enumerable.Range(1, 6).Count(guest => Caller.Call(table, $"guest{guest}").IsConnected));
        table.Run(8);
        // Eight seconds are longer than the five that a match waits for its players, so that wait
        // does not begin before the start info has come.
        Assert.Equal(GamePhase.INIT, table.Match.gamePhase);

        // A word that cannot be read costs itself.
        table.GameServer.World.Transport!.Peers.Single().Send([0xea, 3], Delivery.ReliableOrdered);

        // Twice, as a game server does that is called again.
        table.GameServer.Tell(table.GameServer.World.Transport!.Peers.Single(), record);
        table.GameServer.Tell(table.GameServer.World.Transport!.Peers.Single(), record);
        table.Run(2);

        // The start info settles who stays: Ada has a seat, mallory has none, and bot_01 is played
        // by the server although somebody came under that name.
        Assert.Equal([true, false, false], early.Select(caller => caller.IsConnected));
        Assert.Equal(7, table.Match.userManagers.Count);
        Assert.Equal(5, table.Host.listUsers["ada"].account.kingId);
        Assert.Equal(350, table.Seat("ada").GetSSRInfo().Chance);
        Assert.True(table.Seat("bot_01").IsBot);
        // The record came twice, but the match may be announced only once.
        Assert.Single(table.Posts, post => post.Address.EndsWith("/createMatchInfo"));
    }

    [Fact]
    public void Who_was_let_in_just_before_the_start_info_came_is_sent_away_by_it()
    {
        var table = Tables.Of("ada");
        table.Run(1);

        // As his request was answered a moment ago.
        table.Host.Get<BattleServerConnector>()!.MayJoin = _ => true;

        // RemoteClose and not Rejected: the call was accepted first, and the connection was closed
        // when it was held against the list of seats.
        Assert.Equal(DisconnectReason.RemoteClose, Caller.Call(table, "mallory").Farewell);
        Assert.Equal(["ada"], table.Host.listUsers.Keys);
    }

    [Fact]
    public void The_match_waits_five_seconds_for_the_others_however_often_one_says_that_he_is_ready()
    {
        var table = Tables.Of("ada", "bob", "bot_01");
        var ada = Caller.Join(table, "ada");
        ada.Say(new C2S_UserInitBattleData("ada"));
        // Ada speaks in Bob's name here. If that counted for him, the match would begin without
        // the wait.
        ada.Say(new C2S_UserInitBattleData("bob"));
        table.Run(5);
        Assert.Equal(GamePhase.INIT, table.Match.gamePhase);
        table.Run(1);
        Assert.Equal(GamePhase.PREPARE, table.Match.gamePhase);

        // Bob comes after the start and gets the present state of his seat in one message, with
        // the same pieces that were drawn for him at the beginning of the round.
        var late = Assert.Single(Caller.Join(table, "bob").Heard<BattleInitInfoPacket>(ChangedPreparePhase));

        Assert.Equal((1, GamePhase.PREPARE, table.Seat("bob").playerGold), (late.round, late.gamePhase, late.playerGold));
        Assert.Equal(table.Seat("bob").roundInfo.drawChesses, late.listDrawChess);
    }

    [Fact]
    public void A_ping_comes_back_and_scraps_of_frames_cost_nothing()
    {
        var table = Tables.Of("ada", "bot_01");
        var ada = table.Begin()[0].World.Transport!;
        var stranger = table.Simulation.Add("stranger").Transport!;
        List<byte[]> answers = [];
        stranger.Start();
        stranger.ReceivedUnconnected += (_, frame) => answers.Add(frame.ToArray());

        // Only the third frame is a complete ping. The empty, short, overlong and unknown ones
        // must bring neither an answer nor an error.
        foreach (byte[] frame in (byte[][])[[], [1], [0xeb, 3], [0xeb, 3, 0x52, 0x4e, 0, 0], [0xec, 3, 9, 9]])
            stranger.SendUnconnected(new IPEndPoint(IPAddress.Loopback, table.Record.port), frame);

        stranger.Connect(table.Record.host!, table.Record.port, [0xff, 0xff, 0xff, 0x7f]);

        // Her words, but in a frame as only servers send them.
        var writer = new ByteWriter();
        BattleFrame.Write(writer, new C2S_QuitGame("ada"), SenderType.BATTLE_CLIENT);
        // The first two bytes are replaced and the rest is kept, so the words themselves are valid
        // and only the head of the frame can make the server ignore them.
        ada.Peers.Single().Send([0xea, 3, .. writer.Data[2..]], Delivery.ReliableOrdered);
        table.Run(1);

        Assert.Equal([[0xec, 3]], answers);
        Assert.False(table.Seat("ada").isEndGame);
        Assert.Empty(table.Simulation.Errors);
    }
}
