/*
 * Restarts a simulated player's program at chosen moments of a match and checks that the table it
 * rebuilds agrees with the seat that the battle server holds. The tests run the hosted match to a
 * phase, disturb Ada's world, wait with Until and compare with FirstDifference, where null means
 * that both sides agree. Server state is changed inside match.Server.Enter() and a client's
 * through its Do, so that each change runs in the world it belongs to. Raise comes before Reach,
 * which buys on top of the army dealt there. One test goes through login and match search with
 * simulated services instead.
 */
using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using static Quellmark.Harness.Chessmen;
using static Quellmark.Simulations.BattleLinkTests;

namespace Quellmark.Simulations;

/// <summary>A program dies in the middle of a match, is started again, and goes on with the same army.</summary>
public class ResumeTests
{
    /// <summary>
    /// Points of the first round at which Ada's program is killed. WithAMergeQueued is a fight
    /// during which she has bought a third Pawn, and Waiting is a fight that she has already
    /// finished on her own table.
    /// </summary>
    public enum Moment { Preparing, Ready, Fighting, WithAMergeQueued, Waiting }

    private const int BrassHen = 55, Velvetoe = 41, Drumbelly = 18, Stiltabel = 49, Anvilda = 31;

    /// <summary>Long enough for a restart to end in the phase in which it began.</summary>
    private static readonly PhaseLengths slow = new(Prepare: 12, Ready: 12, Battle: 60);

    /// <summary>
    /// The army is recorded before the restart and compared with the rebuilt table. That table is
    /// then compared with the server's seat, at once and again when the second round has begun, so
    /// a difference that shows only after the fight is found too.
    /// </summary>
    [Theory]
    [InlineData(Moment.Preparing)]
    [InlineData(Moment.Ready)]
    [InlineData(Moment.Fighting)]
    [InlineData(Moment.WithAMergeQueued)]
    [InlineData(Moment.Waiting)]
    public void A_player_who_is_killed_comes_back_to_the_same_army(Moment moment)
    {
        var match = new LinkedMatch(seed: 2, players: 2, phases: slow);
        match.Simulation.Network.Delay = 0.1;
        var (ada, bo) = (match.Begin().Players[0], match.Players[1]);
        Raise(match, ada);
        Raise(match, bo);
        Reach(match, moment);
        // Both are read before the restart, because ada.Table stands for the rebuilt table
        // afterwards.
        var (phase, army) = (match.Match.gamePhase, SeatComparison.StateOf(ada.Table!));

        match.Simulation.Restart(ada.World);
        // The pattern fails on null as well as on INIT, so neither a missing table nor one that is
        // still being set up counts as back.
        match.Until(() => ada.Table is { gamePhase: not GamePhase.INIT }, "she is back");

        Assert.Equal((phase, moment == Moment.Waiting), (ada.Table!.gamePhase, ada.Table.isWaitingPhase));
        Assert.Null(SeatComparison.StateOf(ada.Table).FirstDifference(army));
        Assert.Null(match.FirstDifference(ada));

        if (moment != Moment.Waiting)
        {
            // She fights this round herself, against one copy of the opponent, and her word counts.
            match.Until(() => ada.Table.IsFighting, "she fights");
            // Three is Bo's whole army from Raise, two Pawns and a Rook. A second copy of him
            // would make six. Guests are left out because they are called during the fight.
            Assert.Equal(3, ada.Table.piecesManager.listChessOnBoard.Count(unit => unit is { Object.Tag: GameTag.Enemy, IsGuest: false }));
            match.Until(() => match.SeatOf(ada).currBattleResult != BattleResult.NONE, "her fight ends");
            Assert.Equal(ada.Table.currBattleResult, match.SeatOf(ada).currBattleResult);
        }

        // The hosted match reaches the phase first. The extra second lets the news cross the
        // delayed network before the two sides are compared.
        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(1);

        Assert.Null(match.FirstDifference(ada));
        // Cell (1, 0) holds the first Pawn from Raise. With a third Pawn bought in the fight, the
        // three have become one piece of two stars by the next preparation; in the other cases
        // there are only two Pawns, and it keeps its one star.
        Assert.Equal(moment == Moment.WithAMergeQueued ? 2 : 1, ada.Table.piecesManager.chessPlayerOwnedOnBoard[new Cell(1, 0)].Star);
        Assert.Empty(match.Errors);
    }

    /// <summary>The battle server may be about to decide her fight in her place, and she would see it end otherwise.</summary>
    [Fact]
    public void The_word_of_a_player_who_comes_back_counts_at_once()
    {
        var match = new LinkedMatch(seed: 2, players: 2, phases: slow).Begin();
        var ada = match.Players[0];
        match.Hosted.RunUntil(GamePhase.BATTLE, round: 1);
        Simulation.Cut(ada.World);
        match.Run(6);
        // Proves the starting point: had the seat not timed out, the last assertion would hold
        // without the restart having done anything.
        Assert.True(match.SeatOf(ada).IsHeartBeatTimeout);

        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Table is { gamePhase: not GamePhase.INIT }, "she is back");
        Assert.False(match.SeatOf(ada).IsHeartBeatTimeout);
    }

    /// <summary>
    /// Loads the server's snapshot straight into Ada's running table instead of restarting her. No
    /// simulated time is run between reading the seat and comparing, so even the hit points of the
    /// guests have to match.
    /// </summary>
    [Theory]
    [InlineData(BrassHen)]
    [InlineData(Velvetoe)]
    public void Creatures_and_mirror_images_fight_on_for_a_player_who_comes_back(int caller)
    {
        var match = new LinkedMatch(seed: 2, players: 2, phases: new PhaseLengths(Prepare: 1, Ready: 2, Battle: 60)).Begin();
        var ada = match.Players[0];
        var seat = match.SeatOf(ada);

        using (match.Server.Enter())
            Assert.All(match.Players, player => match.SeatOf(player).PutOnBoard(caller, star: 2, column: 3, row: 3));

        // Both seats hold the same caller at the same star, so four living guests mean two for
        // each side.
        match.Until(() => GuestsOf(seat).Count == 4, "both sides have called theirs");
        var called = GuestsOf(seat);
        ada.Do(table => new QMResumeDataHandler(table).LoadDataPacket(SnapshotOf(seat)));

        Assert.Equal(called, GuestsOf(ada.Table!));
        // Guests on her side must not be taken for her own army, in which the caller stands alone.
        Assert.Single(ada.Table!.OwnPieces);

        match.Hosted.RunUntil(GamePhase.PREPARE, round: 2);
        match.Run(1);

        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(match.Errors);

        // The cooldown data is kept by the match and not by the seat, so it is added to the
        // snapshot by hand. The server's world stays entered until the packet is returned.
        ResumeUserDataPacket SnapshotOf(QMGameManager seat)
        {
            using var _ = match.Server.Enter();
            var snapshot = SeatSnapshot.Of(seat);
            snapshot.cooldownData = match.Match.cooldownData;
            return snapshot;
        }

        // Makes one line of text of each living guest, with its side, home, mirror flag, cell and
        // health, so that whole lists can be compared and a failure shows which value differs.
        static List<string> GuestsOf(QMGameManager seat) =>
        [
            .. from unit in seat.piecesManager.listChessOnBoard
               where unit is { IsGuest: true, hp: > 0 }
               let body = unit.Character
               let line = $"{unit.Object.Tag} {unit.Home.Path} {unit.IsMirror} {body.Cell} {unit.hp}/{body.totalAttr.maxHP}"
               orderby line // each end draws who acts first
               select line,
        ];
    }

    /// <summary>
    /// The restart waits until the hexes have ended, which is what makes the check tell: a fight
    /// set up as if it were just beginning would show two hexed units again instead of none.
    /// </summary>
    [Fact]
    public void Who_comes_back_to_a_fight_finds_its_synergies_and_nobody_hexed_anew()
    {
        var match = new LinkedMatch(seed: 2, players: 2, phases: slow).Begin();
        var (ada, seat) = (match.Players[0], match.SeatOf(match.Players[0]));

        using (match.Server.Enter())
        {
            foreach (var player in match.Players)
            {
                match.SeatOf(player).playerLevel = 3;
                match.SeatOf(player).PutOnBoard(Drumbelly, star: 3, column: 3, row: 0);
                match.SeatOf(player).PutOnBoard(Stiltabel, star: 3, column: 5, row: 0);
                match.SeatOf(player).PutOnBoard(Anvilda, star: 3, column: 1, row: 0);
            }
        }

        // The pieces were put on the server's seats only, so both clients have to be brought up to
        // date before the fight.
        foreach (var player in match.Players)
            player.Do(_ => player.Link!.Sync.Resume());

        match.Hosted.RunUntil(GamePhase.BATTLE);
        Assert.Equal(2, Hexed(seat));
        match.Until(() => Hexed(seat) == 0, "the hexes end", seconds: 9);
        // Measured after the hexes and before the restart, as the value that the rebuilt fight
        // must reach again.
        int orc = StrengthOfOrc(seat);

        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Table is { IsFighting: true }, "she fights", seconds: 15);

        Assert.Equal((0, orc), (Hexed(ada.Table!), StrengthOfOrc(ada.Table!)));

        static int Hexed(QMGameManager table) => table.piecesManager.listChessOnBoard.Count(unit => unit.Character.IsHexed);

        // Single throws if Anvilda is missing or stands there twice, so a lost piece fails here
        // and doesn't pass as a number.
        static int StrengthOfOrc(QMGameManager table) =>
            table.piecesManager.OwnOnBoard().Single(unit => unit.Home.Id == Anvilda).Character.totalAttr.maxHP;
    }

    /// <summary>
    /// The results of a fight reach Ada just as she sits down at a table that doesn't show this
    /// fight yet. She must not take the defeat for her own, and must agree with the server once the
    /// next round has begun.
    /// </summary>
    [Fact]
    public void Who_is_called_to_his_seat_as_the_fight_ends_has_not_lost_one_of_his_own()
    {
        var match = new LinkedMatch(seed: 2, players: 2, phases: new PhaseLengths(Prepare: 2, Ready: 2, Battle: 60)).Begin();
        var (ada, bo) = (match.Players[0], match.Players[1]);

        using (match.Server.Enter())
            Assert.All(match.Players, player => match.SeatOf(player).PutOnBoard(Drumbelly, star: 3, column: 3, row: 0));

        // With no battle remembered, the restarted program stops in the menu, and the test itself
        // chooses when she connects.
        ada.Do(LastBattle.Forget);
        bo.Do(_ => bo.Link!.Sync.Resume());
        match.Hosted.RunUntil(GamePhase.BATTLE);
        // Raised only now, so that the fight is reached without delay, while her connecting and
        // the posted results travel slowly.
        match.Simulation.Network.Delay = 0.3;
        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Ask(() => VNNetClient.Instance!.IsConnectedServerAPI), "she is in the menu");
        ada.Do(() => MatchMakeConnectHandler.Instance!.Connect(match.Hosted.Record.For(ada.Id), isResume: false));
        match.Until(() => ada.Table is not null, "she sits down");

        using (match.Server.Enter())
        {
            match.Server.Bus.Post(ada.Id, MessageType.OnFinishedRound, BattleResult.LOSE, QMNetConst.QM_SERVER_GAME_MANAGER_FILTER);
            match.Server.Bus.Post(bo.Id, MessageType.OnFinishedRound, BattleResult.WIN, QMNetConst.QM_SERVER_GAME_MANAGER_FILTER);
        }

        // Half a second outlasts the delay of 0.3, so the posted LOSE has had time to arrive when
        // her result is still expected to be NONE.
        match.Run(0.5);
        Assert.Equal(BattleResult.NONE, ada.Table!.currBattleResult);

        match.Until(() => ada.Table is { IsPreparePhase: true, round: 2 } && ada.Link!.Sync.IsSettled, "the next round");
        Assert.Null(match.FirstDifference(ada));
        Assert.Empty(match.Errors);
    }

    [Fact]
    public void A_player_who_dies_before_the_match_has_begun_begins_it()
    {
        // Tickets are handed out but Begin isn't called, so the restart falls between the ticket
        // and the first preparation.
        var match = new LinkedMatch(seed: 2, players: 1, bots: 1).HandOutTickets();
        var ada = match.Players[0];
        match.Run(0.5);

        match.Simulation.Restart(ada.World);
        match.Until(() => ada.Table is { IsPreparePhase: true }, "she prepares", seconds: 10);

        Assert.Null(match.FirstDifference(ada));
    }

    [Fact]
    public void A_match_that_has_ended_meanwhile_pays_in_the_menu()
    {
        var match = Begin(bots: 2);
        var ada = match.Players[0];
        // She is killed and not restarted at once, because her seat has to be retired while no
        // program of hers is running to hear of it.
        match.Simulation.Kill(ada.World);

        using (match.Server.Enter())
            match.Match.Retire(match.SeatOf(ada));

        match.Simulation.Restart(ada.World);
        match.Run(5);

        // idxRank counts from zero, so 2 is the third and last place among her and two bots.
        // Single also proves that the reward came once.
        Assert.Equal((2, null), (Assert.Single(ada.Rewards).idxRank, ada.Link));
        Assert.Equal("", ada.Ask(() => LastBattle.Ticket));
    }

    [Fact]
    public void With_the_real_services_a_player_finds_back_falls_and_is_paid_once()
    {
        var simulation = new Simulation(seed: 4);
        using var services = new SimulatedServices(simulation);
        var ada = new BareClient(simulation.Add("Ada", Start), simulation.RunUntil).LoggedIn();
        ada.Do(() => MatchSearch.Open().Begin());
        ada.WaitUntil(() => QMGameManager.clientMeInstance is { IsPreparePhase: true }, "the match");
        var table = ada.Ask(() => QMGameManager.clientMeInstance!);
        ada.Do(() => table.Buy(table.roundInfo.drawChesses[0], new Cell(2, 2)));
        simulation.Run(1);
        var army = SeatComparison.StateOf(table);

        // The restart gives a new world and so needs a new client around it. Nobody logs her in or
        // searches for a match this time; the program has to find the table by itself.
        ada = new BareClient(simulation.Restart(ada.World), simulation.RunUntil);
        ada.WaitUntil(() => QMGameManager.clientMeInstance is { IsPreparePhase: true }, "her table");
        table = ada.Ask(() => QMGameManager.clientMeInstance!);
        Assert.Null(SeatComparison.StateOf(table).FirstDifference(army));

        var server = services.Launcher.Running.Single();

        // With one point of health left, the first lost fight ends her match, and selling the
        // piece below sees to it that she loses.
        using (server.Enter())
            QMServerGameManager.Instance!.GetUserManagerByID(ada.Id)!.playerHP = 1;

        ada.Do(() => table.Sell(table.OwnPieces[0]));
        ada.WaitUntil(() => ada.Shown.Dialogs.Count > 0, "her result", seconds: 60);
        simulation.Run(5);

        // Rank 7 is the last of eight places, counted from zero. The five seconds before give a
        // second dialog time to appear, which Single would refuse.
        Assert.Equal(7, ((BattleRewardData)Assert.Single(ada.Shown.Dialogs).Parameter!).idxRank);
        Assert.Empty(ada.Shown.Messages);

        static void Start(World world)
        {
            BareClient.Start(world);
            LinkedPlayer.RegisterScenes(world, _ => { });
        }
    }

    /// <summary>Level 3, three pieces in the last row, and a locked shop.</summary>
    private static void Raise(LinkedMatch match, LinkedPlayer player)
    {
        match.Deal(player, gold: 30, Pawn, Pawn, Rook);

        player.Do(table =>
        {
            table.Buy(Pawn, new Cell(1, 0));
            table.Buy(Pawn, new Cell(3, 0));
            table.Buy(Rook, new Cell(5, 0));

            // Only the level ends this loop, so the gold of 30 has to pay for the three pieces and
            // for the experience up to level 3.
            while (table.playerLevel < 3)
                table.BuyExp();

            table.World.Bus.Post(null, MessageType.OnLockDrawChess, table.MessageFilter);
        });
        match.Run(0.5);
    }

    /// <summary>
    /// Leaves Ada with a piece bought in the very phase in which she is killed, so the restart has
    /// to bring back more than the army from Raise.
    /// </summary>
    private static void Reach(LinkedMatch match, Moment moment)
    {
        var ada = match.Players[0];

        if (moment != Moment.Preparing)
            match.Hosted.RunUntil(moment == Moment.Ready ? GamePhase.READY : GamePhase.BATTLE);

        match.Run(0.5);
        // Both pieces are dealt in each case, but the Pawn is bought only where a merge is wanted.
        match.Deal(ada, gold: 9, Bishop, Pawn);
        ada.Do(table => table.Buy(Bishop, place: table.chessBoard.PlacesPutChessIn[5]));

        if (moment == Moment.WithAMergeQueued)
            ada.Do(table => table.Buy(Pawn));

        if (moment == Moment.Waiting)
        {
            // Ends the fight on her own table only; the hosted match stays in its battle phase,
            // and she has to wait for it.
            ada.Do(table => table.FinishFight(BattleResult.WIN));
            match.Until(() => ada.Table!.isWaitingPhase, "she waits");
        }

        match.Run(0.5);
        // Read from the server's seat: the third Pawn can't merge during the fight, so exactly one
        // request waits. Otherwise the case wouldn't test what it is named for.
        Assert.Equal(moment == Moment.WithAMergeQueued ? 1 : 0, match.SeatOf(ada).UpgradeCharacterController.QueueRequest.Count);
    }
}
