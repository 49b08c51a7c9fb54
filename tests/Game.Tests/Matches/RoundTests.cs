/*
 * Checks what a round does to a seat: income, experience, the points of the king, streaks, and the
 * end of the match. Tests set fields of the seat, then call its methods or post the message that a
 * server or client would send. Hear collects the outgoing messages, so a test can tell that
 * something was counted once and sent to the right recipient. Several tests post a result late or
 * twice, because it must not count again.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Matches;

public sealed class RoundTests
{
    /// <summary>
    /// Strong enough to beat the small armies here.
    /// </summary>
    private static readonly PiecesInfo[] giant = [new(51, 3, new(3, 3))];

    /// <summary>
    /// 9 gold becomes 14, with a base of 5 and no interest below ten. 37 becomes 45, with 3 more
    /// for three full tens. In round 22 the 20 gold becomes 36, which is 20 and twice the sum of 5,
    /// 2 and 1. 97 stops at 100.
    /// </summary>
    [Theory]
    [InlineData(1, 9, 0, 0, 14)]
    [InlineData(2, 37, 1, 1, 45)]
    [InlineData(5, 60, 5, 1, 71)]
    [InlineData(5, 0, 1, 20, 6)]
    [InlineData(5, 97, 1, 1, 100)]
    [InlineData(22, 20, 3, 1, 36)]
    public void Income_is_base_interest_and_streak(int round, int gold, int won, int lost, int after)
    {
        using var table = new Table(SeatRole.Server);
        var seat = table.Seat;
        (seat.round, seat.playerGold, seat.winStreak, seat.loseStreak) = (round, gold, won, lost);

        // What the player is told adds up to what he gets.
        var (battle, basis, streakWon, streakLost, interest, doubled) = seat.GetGoldInformation();
        Assert.Equal(seat.Income + seat.salaryGoldBattle, battle + basis + streakWon + streakLost + interest + doubled);

        seat.InitRound(isIncreaseExpGold: true);
        // The first round brings no level, while in the later rows the experience of one round is
        // enough for the second.
        Assert.Equal((after, round == 1 ? 1 : 2), (seat.roundInfo.playerGold, seat.playerLevel));
    }

    /// <summary>
    /// Every level takes its price and leaves the rest: 7 points at level 1 pay 2 and 2 and leave 3
    /// at level 3. Level 9 costs 80. At level 10 nothing more is taken, and a higher level is
    /// brought down to 10.
    /// </summary>
    [Theory]
    [InlineData(1, 1, 1, 1)]
    [InlineData(1, 2, 2, 0)]
    [InlineData(1, 7, 3, 3)]
    [InlineData(9, 80, 10, 0)]
    [InlineData(10, 80, 10, 80)]
    [InlineData(int.MaxValue, 80, 10, 80)] // so says only a forged server
    public void Experience_becomes_levels(int level, int exp, int levelAfter, int expAfter)
    {
        using var table = new Table();
        var told = table.Hear(MessageType.OnChangeExp);
        (table.Seat.playerLevel, table.Seat.playerExp) = (level, exp);
        // One message with the final rest, however many levels were gained. The seat is read after
        // a short run.
        Assert.Equal(expAfter, Assert.Single(told).Data);

        table.Run(0.1f);
        Assert.Equal((levelAfter, expAfter), (table.Seat.playerLevel, table.Seat.playerExp));
    }

    /// <summary>
    /// A defeat costs 1 and the worth of the enemies left, here 1, 2 and 5, where the two further
    /// stars of the last add 4 to its 1. A draw costs a point, costs nothing or is told like a win,
    /// depending on the army. A viewed board keeps the result but loses no points and sends
    /// nothing.
    /// </summary>
    [Theory]
    [InlineData(SeatRole.Own, BattleResult.LOSE, "", 100 - 1 - 1 - 2 - 5, "-9|Bea")]
    [InlineData(SeatRole.Own, BattleResult.DRAW, "$5@0,0", 99, "-1|Bea")]
    [InlineData(SeatRole.Own, BattleResult.DRAW, "$5@0,0 $1@1,0", 100, "0|Bea")]
    [InlineData(SeatRole.Own, BattleResult.DRAW, "$5**@0,0 $5@1,0", 100, "1|Bea")]
    [InlineData(SeatRole.Own, BattleResult.WIN, "$5@0,0", 100, "1|Bea")]
    [InlineData(SeatRole.Viewed, BattleResult.LOSE, "", 100, null)]
    public void A_result_counts_once_and_only_on_the_own_board(SeatRole role, BattleResult result, string army, int hp, string? feed)
    {
        using var table = new Table(role);
        table.Seat.playerLevel = 2;
        table.Give(army);
        table.Fight(
            new(Table.PieceFor(1), 1, new(0, 0)), new(Table.PieceFor(2), 1, new(1, 0)), new(Table.PieceFor(1), 3, new(2, 0)));
        var told = table.Hear(MessageType.ClientSendChatToServer, MessageType.OnSendBattleResult);

        table.Seat.FinishFight(result);
        // A second result for the same fight must change neither the points nor the stored result.
        table.Post(MessageType.OnFinishedRound, BattleResult.DRAW);
        table.Run(3);

        // An own board sends two messages, the chat line and the result. Without any, the default
        // message has no data, which matches the null feed.
        Assert.Equal((hp, result, feed is null ? 0 : 2), (table.Seat.playerHP, table.Seat.currBattleResult, told.Count));
        Assert.Equal(feed, (told.FirstOrDefault().Data as DataMessageChat)?.MessageData);
    }

    [Fact]
    public void A_fight_that_the_server_has_decided_and_paid_for_is_not_counted_again_when_the_round_ends()
    {
        using var table = new Table();
        table.Give("1@0,0");
        table.Fight(new PiecesInfo(1, 1, new(0, 0)));

        // The waiting phase has already closed the fight, so the defeat that arrives afterwards
        // finds nothing to count.
        table.Prepare(isWaiting: true);
        table.Post(MessageType.OnFinishedRound, BattleResult.LOSE);

        Assert.Equal((100, 0), (table.Seat.playerHP, table.Seat.loseStreak));
    }

    [Fact]
    public void A_server_leaves_the_result_to_the_player_until_he_falls_silent()
    {
        using var table = new Table(SeatRole.Server);
        var seat = table.Seat;
        var reports = table.Hear(MessageType.OnFinishedRound);
        seat.IsPeerConnected = () => true;
        table.Give("1@0,0");
        seat.SpawnEnemy();
        table.Post(MessageType.OnBattlePhase);

        // With the player connected the server holds back its own result. It is still silent after
        // 4.8 seconds and has reported once by 7.8.
        table.Run(4.8f);
        Assert.Empty(reports);

        table.Run(3);
        var report = Assert.Single(reports);
        Assert.Equal((seat.MessageFilter, "ServerGameManager", BattleResult.WIN), (report.Sender, report.Recipient, report.Data));
    }

    [Fact]
    public void A_king_who_falls_by_a_draw_is_reported_like_any_other()
    {
        using var table = new Table(SeatRole.Server);
        // An empty board against the giant loses at least the 2 points left, so the draw is fatal.
        // The server's seat then tells both recipients, in this order.
        var notices = table.Hear(MessageType.OnEndBattleForUser);
        (table.Seat.playerHP, table.Seat.listEnemy) = (2, [.. giant]);
        table.Seat.SpawnEnemy();
        table.Seat.ProcessDrawRound();
        table.Run(2);

        Assert.True(table.Seat.isEndGame);
        Assert.Equal(["BattleNetServer", "ServerGameManager"], notices.Select(notice => notice.Recipient));
    }

    [Fact]
    public void Each_late_round_is_announced_when_it_begins_and_to_who_is_early()
    {
        using var table = new Table();
        var toasts = new Toasts();
        table.World.Set<Prompts>(toasts);
        // Begins one round early, so that the loop crosses the start of sudden death. Its six
        // phase messages bring five announcements.
        table.Seat.round = table.Seat.gamPhaseConfig.suddenDeathStartRound - 1;

        for (int i = 0; i < 3; i++)
        {
            table.Prepare(isWaiting: true);
            table.Prepare();
        }

        Assert.Equal(5, toasts.Texts.Count(text => text == table.World.Terms.Translate("UI_SUDDEN_DEATH")));
    }

    [Fact]
    public void A_free_draw_begins_the_spoken_streak_anew_for_everybody()
    {
        using var table = new Table();
        var seat = table.Seat;
        seat.ProcessWinRound();
        Assert.Equal(1, seat.winsInARow);

        // There is no enemy, so the draw costs no points, but it still ends the streak: the next
        // win counts as 1 again, not 2.
        seat.ProcessDrawRound();
        seat.ProcessWinRound();
        Assert.Equal((1, 100), (seat.winsInARow, seat.playerHP));

        table.Post(MessageType.OnRoundResult, new BattleRoundResultPacket
        {
            userPFIDs = ["Bea", "Cy"], kingHPs = [100, 100], battleResult = [BattleResult.DRAW, BattleResult.WIN],
        });
        // The same 5 is passed for both. Bea has drawn, so her streak comes out one shorter, while
        // Cy has won and keeps it.
        Assert.Equal((4, 5), (seat.WinsInARow("Bea", 5, 100), seat.WinsInARow("Cy", 5, 100)));
    }

    /// <summary>
    /// Names and points belong together by position, and this seat is listed as QMGameManager. In
    /// the second row 120 is cut to 100 and Bea still has a point, so the match goes on. In the
    /// last row the seat is not listed and its points stay.
    /// </summary>
    [Theory]
    [InlineData("QMGameManager Bea", 40, 0, 40, true)]
    [InlineData("QMGameManager Bea", 120, 1, 100, false)]
    [InlineData("Bea QMGameManager", 40, 0, 0, false)]
    [InlineData("Bea Cy", 40, 0, 100, false)]
    public void The_last_king_standing_ends_his_match(string players, short first, short second, int hp, bool hasWon)
    {
        using var table = new Table();
        var ends = table.Hear(MessageType.OnEndBattleForUser);
        table.Post(MessageType.OnRoundResult, new BattleRoundResultPacket { userPFIDs = players.Split(' '), kingHPs = [first, second] });
        table.Run(2.1f);
        Assert.Equal((hp, hasWon), (table.Seat.playerHP, ends.Count == 1));
    }

    [Fact]
    public void Who_waits_has_his_own_pieces_back_whatever_they_had_become()
    {
        const int Hartwood = 48;

        using var table = new Table();
        table.Seat.playerLevel = 2;
        var pieces = table.Give($"{Hartwood}*@3,0 1@3,3");
        table.Fight(giant);
        // This much mana makes the piece use its skill, which turns it into another unit during
        // the fight.
        pieces[0].mana = 1000;

        // Waits until the first piece has changed and the second has died, so both have something
        // to undo. The check inside also fails the test if the fight ends too early.
        while (pieces[0].Id == Hartwood || !pieces[1].Character.IsDied)
        {
            table.Run(0.1f);
            Assert.True(table.Seat.IsFighting);
        }

        table.Run(0.2f);
        table.Prepare(isWaiting: true);
        table.Run(2.5f);

        // The unit, star, cells and life are back, and a wait does not advance the round.
        Assert.Equal((Hartwood, "48*@3,0 1@3,3", 1), (pieces[0].Id, table.Army, table.Seat.round));
        Assert.All(pieces, piece => Assert.False(piece.Character.IsDied));
        Assert.True(table.Seat.Sell(pieces[0]));
        // The price is that of the unit he bought, with 2 more for its second star.
        Assert.Equal(Table.PriceOf(Hartwood) + 2, table.Seat.playerGold);
    }

    [Fact]
    public void A_lock_keeps_one_shop_and_opens_at_both_ends()
    {
        using var server = new Table(SeatRole.Server);
        server.Seat.RenewShop();
        int[] kept = server.Seat.roundInfo.drawChesses;
        server.Post(MessageType.OnLockDrawChess);
        // The waiting phase uses up the lock: the shop stays the same and the next one will be
        // new.
        server.Post(MessageType.OnWattingPhaseServer, server.Seat.MessageFilter);
        Assert.Equal((kept, false), (server.Seat.roundInfo.drawChesses, server.Seat.isLockDrawChess));
        Assert.True(server.Seat.HadWaitingPhaseRoundBefore(2));

        // What was bought between the beginning of a round and its message stays paid.
        server.Seat.Buy(kept[0]);
        // The message carries the seat's round info after the purchase, and the gold must not jump
        // back.
        server.Post(MessageType.OnPreparePhase, server.Seat.roundInfo);
        Assert.Equal(4, server.Seat.playerGold);

        using var client = new Table();
        client.Post(MessageType.OnLockDrawChess);
        client.Prepare(isWaiting: true);
        Assert.False(client.Seat.isLockDrawChess);

        client.Post(MessageType.OnLockDrawChess);
        // The waiting phase has already served this round, so a lock set after it survives the
        // prepare phase that follows. The next prepare phase opens it.
        client.Prepare();
        Assert.True(client.Seat.isLockDrawChess);

        client.Prepare();
        Assert.False(client.Seat.isLockDrawChess);
    }

    [Fact]
    public void A_viewed_board_takes_nothing_of_the_players_and_leaves_nothing_behind()
    {
        using var table = new Table();
        // Lets the table finish its start, so that the counts taken next are settled.
        table.Run(0.1f);
        var before = (table.World.Scene.Count, table.World.Bus.ListenerCount);
        var viewed = Seats.Build(table.World, MessageType.BotBoardQMGameManager, SeatRole.Viewed, position: new(30, 0, 0));
        viewed.playerLevel = 7;
        viewed.SpawnACharacter(giant[0].id, giant[0].star, GameTag.Player, giant[0].gridPoint);
        // Sent without a sender, so it could reach both boards. The gold must go to the own seat,
        // and level 7 of the viewed one must not get into the player's stored data.
        table.World.Bus.Post(null, MessageType.OnSendReRollData, new ChessPool.RerollData([1, 2], newGold: 9));

        Assert.Equal((9, 0, 1), (table.Seat.playerGold, viewed.playerGold, table.Seat.playerdata.Level));
        // Building a second seat must not replace the instance that stands for the player.
        Assert.Same(table.Seat, QMGameManager.clientMeInstance);

        viewed.Object.Destroy();
        // The scene and the listeners are counted after another run, so that the removal has taken
        // effect. A listener left behind would go on hearing messages for a board that is gone.
        table.Run(0.1f);
        Assert.Equal(before, (table.World.Scene.Count, table.World.Bus.ListenerCount));
    }

    private sealed class Toasts : Prompts
    {
        public List<string> Texts { get; } = [];

        public override void AddFloatingText(string text, FloatingType type = FloatingType.ERROR) => Texts.Add(text);
    }
}
