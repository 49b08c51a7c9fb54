/*
 * Compares the board that a visitor sees with the seat of its host, before, during and after
 * fights, on slow and cut lines, and after the fall of a king. The constructor puts Ada into a
 * match staged at round 8 and keeps the battle server's seats of her rivals; Shown is her client's
 * copy of the one she visits. Tests usually go there with GoTo, end or await a fight on the host's
 * side, give the news a moment to travel and compare. Where the host must be a player with a
 * client of his own, JoinTwo sets up a second match, and three copies of one fight are in play.
 */
using Quellmark.BattleServer;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Simulations;

/// <summary>Away from the own board: at somebody else's, or cut off from the match.</summary>
public sealed class VisitTests : IDisposable
{
    /// <summary>
    /// The phases are prepare, ready and battle, in seconds. xUnit makes a new instance for each
    /// case, so no test sees the evening of another.
    /// </summary>
    private readonly Evening evening = new(seed: 5, new Deployment { Phases = new(12, 3, 30) });
    private readonly Player ada;
    private readonly List<QMGameManager> rivals;

    public VisitTests()
    {
        ada = evening.JoinMatch("Ada");
        evening.StageLateRound(ada, round: 8, level: 3);
        rivals = evening.RivalsOf(ada);
    }

    /// <summary>
    /// Read anew at each use, so it follows her from board to board. A test that needs one
    /// particular board throughout keeps it in a variable.
    /// </summary>
    private QMGameManager Shown => ada.Screen.ShownSeat;

    public void Dispose() => evening.Dispose();

    /// <summary>
    /// Compares the two seats at three moments: on arrival, just after the fight has begun and just
    /// after the next round has been prepared. The short waits let the messages of the new phase
    /// arrive first.
    /// </summary>
    [Fact]
    public void A_visit_follows_its_host_through_a_round_and_changes_nothing_at_home()
    {
        var host = rivals[2];
        host.Get<QMServerBotController>()!.Mind = null; // he stays as he is seen
        GoTo(host);
        Assert.Equal((host.playerHP, host.playerLevel), (Shown.playerHP, Shown.playerLevel));

        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(0.2);
        Assert.True(Shown.IsFighting);
        Assert.Equal(Fighters(host), Fighters(Shown));

        ada.WaitForPhase(GamePhase.PREPARE);
        ada.Wait(0.3);
        Assert.Equal((host.playerHP, false), (Shown.playerHP, Shown.IsBoardBusy));
        // The host's opponents were part of the shown fight and have to leave the copy with it.
        Assert.DoesNotContain(Fighters(Shown), unit => unit.Side == GameTag.Enemy);

        // Noted only now, after the round has paid its income, so that a difference further down
        // could come only from the way home.
        int gold = ada.Table.playerGold;
        // The second click comes when the first has already started the way home, and must neither
        // disturb it nor start anything else.
        ada.DoubleClick("Home");
        ada.Wait(1.5);
        Assert.Equal((true, false, gold), (ada.Screen.IsAtHome, ada.Sees("Home"), ada.Table.playerGold));
        Assert.Equal(ada.Table.Transform.Position, ada.Screen.CameraMain.Over);
        // FirstDifference gives null when her client's table and her seat on the battle server
        // agree.
        Assert.Null(SeatComparison.FirstDifference(ada.Table, evening.SeatOf(ada)));
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void Who_comes_late_sees_how_many_his_host_has_sent_into_the_fight()
    {
        QMGameManager? host = null;
        ada.WaitForPhase(GamePhase.BATTLE);
        // The condition also assigns host: the first rival with more than one piece on the board,
        // at least one of them dead. Only then does a late visitor differ from one who saw the
        // fight begin.
        ada.WaitUntil(() => (host = rivals.Find(HasLostOneOfMany)) is not null, "the first loss", seconds: 30);
        GoTo(host!);

        Assert.True(Shown.IsFighting);
        Assert.Equal(Army(host!), Army(Shown));
        Assert.Empty(evening.Errors);

        static bool HasLostOneOfMany(QMGameManager seat) =>
            seat.piecesManager.OwnOnBoard() is { Count: > 1 } army && army.Exists(piece => piece.Character.IsDied);

        // Sorted, so that only the pieces count and not the order in which a board lists them. The
        // fallen must be among them on both sides.
        static IEnumerable<int> Army(QMGameManager seat) => seat.piecesManager.GetPlayerChessIdOnBoard(checkDuplicate: false).Order();
    }

    /// <param name="hitPoints">Of all kings. They decide who meets whom.</param>
    [Theory]
    [InlineData(100)]
    [InlineData(80)]
    [InlineData(60)]
    public void A_fight_ends_before_the_visitor_as_on_the_battle_server_and_when_it_does(int hitPoints)
    {
        evening.Stage(ada, own => rivals.Append(own).ToList().ForEach(seat => seat.roundInfo.playerHP = hitPoints));

        // Three hosts in three successive rounds: each pass ends in the next preparation, so the
        // next visit begins before the next fight.
        foreach (var host in rivals.Take(3))
        {
            GoTo(host);
            ada.WaitForPhase(GamePhase.BATTLE);

            // After 30 seconds its time is up.
            ada.WaitUntil(() => host.currBattleResult != BattleResult.NONE, "the end of his fight", seconds: 35);
            // Gives the result time to travel from the battle server to her client.
            ada.Wait(0.3);
            Assert.Equal((host.currBattleResult, false), (Shown.currBattleResult, Shown.IsFighting));
            Assert.Equal(Standing(host), Standing(Shown));
            ada.WaitForPhase(GamePhase.PREPARE);
        }

        Assert.Empty(evening.Errors);

        // Takes only the living of both sides, so a unit that survived on one board and died on
        // the other shows up as a difference.
        static IEnumerable<(string, int)> Standing(QMGameManager seat) =>
            seat.piecesManager.listChessOnBoard.Where(unit => !unit.Character.IsDied)
                .Select(unit => (unit.Object.Tag, unit.Home.Id)).Order();
    }

    /// <summary>The battle server's copy of a player's fight has dice of its own, and may be over before his is.</summary>
    [Theory]
    [InlineData(BattleResult.WIN, GameTag.Player)]
    [InlineData(BattleResult.LOSE, GameTag.Enemy)]
    [InlineData(BattleResult.WIN, GameTag.Enemy)]
    public void A_players_fight_ends_before_his_visitor_as_it_does_for_him(BattleResult result, string fallenOnServer)
    {
        // Three copies of the fight exist here: the host's own table, which decides, the battle
        // server's seat and the visitor's board.
        var (visitor, host) = JoinTwo();
        visitor.WaitForPhase(GamePhase.BATTLE);
        visitor.Visit(host.Id);
        visitor.WaitUntil(() => !visitor.Screen.IsAtHome, "his board", seconds: 3);

        FellOnServer(host, fallenOnServer);
        visitor.Wait(1.5);
        var shown = visitor.Screen.ShownSeat;
        // The server's copy has lost a whole side, yet neither the host nor his visitor may take
        // the fight for finished.
        Assert.Equal((true, true), (host.Table.IsFighting, shown.IsFighting));

        host.Do(() => host.Table.FinishFight(result));
        visitor.Wait(1);
        Assert.Equal(result, shown.currBattleResult);
        // For WIN with the host's side fallen on the server this expects (false, true): all
        // enemies are dead, and at least one piece of the host stands before the visitor although
        // the server's copy had lost them all.
        Assert.Equal((result == BattleResult.LOSE, result == BattleResult.WIN),
            (shown.piecesManager.IsAllPlayerDied(), shown.piecesManager.IsAllEnemiesDied()));
    }

    [Theory]
    [InlineData(BattleResult.WIN, GameTag.Player)]
    [InlineData(BattleResult.LOSE, GameTag.Player)]
    [InlineData(BattleResult.WIN, GameTag.Enemy)]
    [InlineData(BattleResult.LOSE, GameTag.Enemy)]
    public void Who_comes_after_the_end_on_the_battle_server_sees_how_the_players_fight_ends(BattleResult result, string fallenOnServer)
    {
        var (visitor, host) = JoinTwo();
        visitor.WaitForPhase(GamePhase.BATTLE);
        FellOnServer(host, fallenOnServer);
        // Lets the end on the server pass before the visit, so the visitor never sees that side
        // alive and gets a board on which it has already fallen.
        visitor.Wait(1.5);
        visitor.Visit(host.Id);
        visitor.WaitUntil(() => !visitor.Screen.IsAtHome, "his board", seconds: 3);
        visitor.Wait(1.5);
        var shown = visitor.Screen.ShownSeat;
        Assert.Equal((true, true), (host.Table.IsFighting, shown.IsFighting));
        Assert.Equal((fallenOnServer == GameTag.Player, fallenOnServer == GameTag.Enemy),
            (shown.piecesManager.IsAllPlayerDied(), shown.piecesManager.IsAllEnemiesDied()));

        host.Do(() => host.Table.FinishFight(result));
        visitor.Wait(1);
        Assert.Equal(result, shown.currBattleResult);
        // Only the losing side is checked. For WIN with the host's side fallen on the server, the
        // visitor came to a board without living pieces of the host, so both sides may be down at
        // the end.
        Assert.True(result == BattleResult.WIN ? shown.piecesManager.IsAllEnemiesDied() : shown.piecesManager.IsAllPlayerDied());

        // By then he prepares for his next round.
        visitor.Wait(4);
        Assert.False(shown.IsBoardBusy);
        Assert.Empty(evening.Errors);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Who_comes_as_a_fight_ends_sees_how_it_has_ended(bool isOver)
    {
        var host = rivals[0];
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(1);
        Assert.True(host.IsFighting);

        // The two cases put the end on either side of the visit: 0.6 seconds before she asks for
        // the board, or 0.2 seconds after it, while she is still on her way.
        if (isOver)
        {
            End();
            ada.Wait(0.6); // the list of players has a new order
        }

        ada.Visit(host.MessageFilter);
        ada.Wait(0.2);

        if (!isOver)
            End();

        ada.WaitUntil(() => !ada.Screen.IsAtHome, "his board", seconds: 3);
        ada.Wait(0.6);
        Assert.Equal(BattleResult.LOSE, Shown.currBattleResult);
        // By now the result has been shown long enough, and the board has to be cleared for the
        // next round.
        ada.Wait(4.5);
        Assert.False(Shown.IsBoardBusy);

        void End()
        {
            // The seat lives in the battle server's world, so the test enters that world before it
            // acts on it, and leaves it when the function ends.
            using var _ = host.World.Enter();
            host.FinishFight(BattleResult.LOSE);
        }
    }

    [Theory]
    [InlineData(0)]
    [InlineData(0.2)]
    public void The_end_of_a_fight_can_be_seen_though_the_visitor_gets_his_next_shop_in_that_moment(double delay)
    {
        var host = rivals[0];
        GoTo(host);
        evening.Simulation.Network.Delay = delay;
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(1);
        ada.Do(() => ada.Table.FinishFight(BattleResult.WIN));
        ada.Wait(2.3);
        // Checks that the moment is the right one: her own fight is over, her next shop has not
        // come yet, and the host still fights.
        Assert.True(host.IsFighting && Shown.IsFighting && !ada.Table.isWaitingPhase);

        using (host.World.Enter())
            host.FinishFight(BattleResult.LOSE);

        ada.WaitUntil(() => ada.Table.isWaitingPhase, "his next shop", seconds: 2);
        ada.Wait(1);
        // Her own next round has begun in between and must not have wiped the end of the host's
        // fight from the board she is watching.
        Assert.Equal(BattleResult.LOSE, Shown.currBattleResult);
        ada.Wait(4);
        Assert.False(Shown.IsBoardBusy);
    }

    [Fact]
    public void The_list_of_players_tells_the_level_that_the_visitor_sees()
    {
        // Set on the battle server only, so both the visited board and the list have to get the 9
        // from there.
        using (rivals[0].World.Enter())
            rivals[0].playerLevel = 9;

        GoTo(rivals[0]);
        ada.Press("ShowPlayers");
        ada.Wait(0.6);
        Assert.Contains("Level 9", ada.TextOf("Players/Rows"));
    }

    [Fact]
    public void The_shop_over_the_board_is_during_a_visit_as_it_was_and_opens_for_new_cards()
    {
        var bo = evening.JoinMatch("Bo", hasTray: false);

        // Both states are tried, since a visit could just as well open a closed shop as close an
        // open one.
        foreach (bool isOpen in (bool[])[true, false])
        {
            bo.Do(() => bo.Screen.Shop.ToggleChessShop(isOpen));
            Leave();
            Assert.Equal((true, isOpen), (bo.Sees("My board"), bo.Screen.Shop.isShopOpen));
            Return();
            Assert.Equal(isOpen, bo.Screen.Shop.isShopOpen);
        }

        // The loop has ended with the shop closed, so if it is open after the return, the new
        // cards that came during the visit have opened it.
        Leave();
        bo.WaitForPhase(GamePhase.BATTLE);
        bo.WaitForPhase(GamePhase.PREPARE);
        bo.Wait(3);
        Assert.True(bo.Sees("Prepare!") && bo.Sees("Shop/Card0"));
        Return();
        Assert.True(bo.Screen.Shop.isShopOpen);

        void Leave()
        {
            // Calls the view itself instead of going through the list of players, so nothing but
            // the visit can touch the shop.
            bo.Do(() => bo.Screen.View.ViewBoard!(evening.RivalsOf(bo)[0].MessageFilter));
            bo.WaitUntil(() => !bo.Screen.IsAtHome, "the other board");
            bo.Wait(0.3);
        }

        void Return()
        {
            bo.Press("Home");
            bo.WaitUntil(() => bo.Screen.IsAtHome, "the own board");
            bo.Wait(0.5);
        }
    }

    [Fact]
    public void On_a_slow_line_a_board_is_never_shown_under_the_name_of_the_next()
    {
        // An answer needs at least half a second, so the second visit, 0.4 seconds after the
        // first, is asked for while the first is still under way. The hit points 11 and 22 tell
        // which board has really come.
        evening.Simulation.Network.Delay = 0.5;
        (rivals[0].playerHP, rivals[1].playerHP) = (11, 22);
        ada.Visit(rivals[0].MessageFilter);
        ada.Wait(0.4);
        ada.Visit(rivals[1].MessageFilter);

        ada.WaitUntil(() => !ada.Screen.IsAtHome, "a board");
        Assert.Equal((rivals[1].MessageFilter, 22), (ada.Screen.View.ViewedId, Shown.playerHP));

        // Who turns back before the answer stays at home.
        ada.Visit(rivals[0].MessageFilter);
        // Pressed without any wait, so the answer to the visit is still to come. The two seconds
        // after it are longer than the way there and back.
        ada.Press("Home");
        ada.Wait(2);
        Assert.True(ada.Screen.IsAtHome);
    }

    [Fact]
    public void The_fall_of_the_host_sends_the_visitor_home_and_a_fallen_king_can_still_be_visited()
    {
        GoTo(rivals[^1]);
        // Retire begins at the end of the list, so it is her host who falls; the zero hit points
        // below confirm it.
        evening.Retire(ada, rivals: 1);
        ada.Wait(1);
        Assert.Equal(0, Shown.playerHP);
        ada.WaitUntil(() => ada.Screen.IsAtHome, "the way home", seconds: 2);

        GoTo(rivals[^1]);
        GoTo(rivals[0]);
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(0.2);
        Assert.True(Shown.IsFighting);
        // Coming straight from a board with a running fight, she must find the fallen king's board
        // at rest: nothing of the fight may be carried over.
        GoTo(rivals[^1]);
        Assert.False(Shown.IsBoardBusy);
        Assert.Empty(evening.Errors);
    }

    [Fact]
    public void The_hosts_king_loses_his_hit_points_with_the_result()
    {
        var host = rivals[0];
        GoTo(host);
        // Leaves the host a single piece, so that he is likely to lose and his king to be hit.
        // ToList takes the pieces out first, because a sale changes what he owns while the loop
        // runs.
        evening.Stage(ada, _ => host.OwnPieces.SkipLast(1).ToList().ForEach(piece => host.Sell(piece)));
        int before = host.playerHP;
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.WaitUntil(() => host.playerHP < before, "the end of his fight", seconds: 35);

        ada.Wait(0.3);
        // The board must still be busy: the hit points drop while the end of the fight is in
        // sight, and not only when the next round is prepared.
        Assert.Equal((host.playerHP, true), (Shown.playerHP, Shown.IsBoardBusy));
    }

    [Fact]
    public void In_an_upright_window_the_own_synergies_make_way_for_the_name_of_the_host()
    {
        GoTo(rivals[0]);
        Assert.Equal((true, false), (ada.Sees("Host"), ada.Sees("Synergies")));

        ada.Press("Home");
        ada.Wait(2);
        Assert.Equal((false, true), (ada.Sees("Host"), ada.Sees("Synergies")));
    }

    [Fact]
    public void A_report_reaches_the_store_with_its_reason_and_the_board_and_the_next_has_to_wait()
    {
        // Without a matching row group_concat gives NULL, so the empty text stands for no report
        // yet.
        string Kept() =>
            evening.Services.Running.Store.Text("SELECT group_concat(body) FROM events WHERE name = 'COMMNUNICATION_ABUSE'") ?? "";

        GoTo(rivals[0]);
        string name = ada.TextOf("Host");
        ada.Press("Report");
        // The reason's button and the event in the store bear the same name, so both have to be
        // spelled alike.
        ada.Press("COMMNUNICATION_ABUSE");
        Assert.Equal($"What is wrong with {name}?", ada.TextOf("Header"));
        ada.Type("Comment", "Called my knight a pony");
        ada.Press("Submit");
        ada.Wait(0.5);
        Assert.All([rivals[0].MessageFilter, "Called my knight a pony", "KingLevel: 3", "KingId: "], part => Assert.Contains(part, Kept()));

        ada.Press("Report");
        ada.Wait(0.6);
        var submit = (Button)ada.Find("Submit");
        // The form opens again at once, but it cannot be sent until the hold from the first report
        // is over.
        Assert.False(submit.IsEnabled);
        ada.WaitUntil(() => submit.IsEnabled, "the end of the hold", seconds: 5);
    }

    [Fact]
    public void A_lost_line_is_told_and_its_question_goes_when_the_line_is_back()
    {
        GoTo(rivals[0]);
        Simulation.Cut(ada.World);
        // The visit is asked for on a dead line, so it cannot be answered and the note about the
        // line appears.
        ada.Visit(rivals[1].MessageFilter);
        ada.WaitFor("LinkNote");
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitUntilGone("LinkNote");
        GoTo(rivals[2]);

        Simulation.Cut(ada.World);
        // This time she asks for nothing; the longer silence alone brings the question, and it has
        // to go without a press when the line returns.
        ada.WaitFor("Try again");
        Simulation.Cut(ada.World, isCut: false);
        ada.WaitUntilGone("Try again");

        // The link to the game server had been given up too, and comes back with the other.
        ada.WaitUntil(() => !ada.Reads("No connection"), "the message to go");
        Assert.Equal(SceneName.Battle, ada.World.Scenes.Active);
        Assert.True(evening.Services.Running.Link.IsOnline(ada.Id));
    }

    [Fact]
    public void A_program_that_is_started_again_shows_the_same_table()
    {
        evening.Kill(ada);
        // The old program is dead, so everything from here on goes through the new player object,
        // whose table is filled from the battle server alone.
        var again = evening.Restart(ada);
        again.WaitForScene(SceneName.Battle);
        again.WaitUntilGone("Fade");

        Assert.Null(SeatComparison.FirstDifference(again.Table, evening.SeatOf(again)));
        Assert.True(again.Sees("Card0") && again.Reads("Round 8"));
    }

    /// <summary>He has pressed twice, or gets his next shop as he arrives: a second answer comes before the clouds part.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_visited_board_stays_in_sight_after_its_fight(bool hasPressedTwice)
    {
        var host = rivals[0];
        ada.WaitForPhase(GamePhase.BATTLE);
        ada.Wait(1);

        // Two ways to a second answer. With a delay of 0.1 the first visit can be answered within
        // the 0.3 seconds before she presses again; otherwise her own fight ends two seconds
        // before the visit, so that her next shop comes close to her arrival.
        if (hasPressedTwice)
        {
            evening.Simulation.Network.Delay = 0.1;
            ada.Visit(host.MessageFilter);
            ada.Wait(0.3);
        }
        else
        {
            ada.Do(() => ada.Table.FinishFight(BattleResult.WIN));
            ada.Wait(2);
        }

        ada.Visit(host.MessageFilter);
        ada.WaitUntil(() => !ada.Screen.IsAtHome, "his board", seconds: 3);
        ada.Wait(2);
        Assert.True(host.IsFighting && Shown.IsFighting);

        using (host.World.Enter())
            host.FinishFight(BattleResult.LOSE);

        // Long enough for the result to be shown and the board to be cleared. The camera must then
        // still be over the visited board.
        ada.Wait(6);
        Assert.Equal(Shown.Transform.Position, ada.Screen.CameraMain.Over);
    }

    /// <summary>
    /// Side, piece and star of the units on both sides without guests, sorted so that two seats
    /// with the same fighters give equal lists.
    /// </summary>
    private static List<(string Side, int Id, int Star)> Fighters(QMGameManager seat) =>
    [
        .. seat.piecesManager.listChessOnBoard.Where(unit => !unit.IsGuest)
            .Select(unit => (unit.Object.Tag, unit.Home.Id, unit.Home.Star)).Order(),
    ];

    /// <summary>
    /// Both begin their search before either waits for cards, so that one match takes them in. It
    /// runs beside Ada's, which the constructor has already begun. The first of the two is the
    /// visitor.
    /// </summary>
    private (Player Visitor, Player Host) JoinTwo()
    {
        Player[] both = [evening.Join("Bo"), evening.Join("Cy")];
        Array.ForEach(both, player => player.Do(() => MatchSearch.Open().Begin()));
        Array.ForEach(both, player => player.WaitForCards());
        evening.StageLateRound(both[0], round: 8, level: 3);
        evening.Stage(both[1], _ => { });
        return (both[0], both[1]);
    }

    private void FellOnServer(Player host, string side)
    {
        var seat = evening.SeatOf(host);
        using var _ = seat.World.Enter();
        // The living are collected once, before any hit points change. All of them are at zero
        // before the first death is handled, so no OnDie finds a comrade of that side still alive.
        var fallen = seat.piecesManager.GetChessByTag(side, aliveOnly: true);
        fallen.ForEach(unit => unit.hp = 0);
        fallen.ForEach(unit => unit.aIBehavior!.OnDie());
    }

    private void GoTo(QMGameManager host)
    {
        ada.Visit(host.MessageFilter);
        // Being away is not enough when she comes from another board, so the viewed id must match
        // too. After that the clouds have to part before Shown is compared.
        ada.WaitUntil(() => !ada.Screen.IsAtHome && ada.Screen.View.ViewedId == host.MessageFilter, "his board", seconds: 3);
        ada.WaitUntilGone("CloudCover");
    }
}
