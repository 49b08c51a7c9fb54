/*
 * Checks that a recorded match can be played back and gives the same table. The first test plays
 * an offline match with random moves, notes time and table after each round, then steps a
 * ReplayPlayer in a new world to the same times and compares. The second feeds the player a
 * handwritten recording with broken entries, and the third lets a battle server stream to a
 * client. The Describe overloads turn a live seat and a replay into the same sorted text, which
 * makes the two comparable.
 */
using System.Numerics;
using Quellmark.Client;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Replay;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using Kind = Quellmark.Game.Wire.ReplayDataDefine;

namespace Quellmark.Simulations;

public sealed class ReplayTests
{
    /// <summary>
    /// One sixteenth is a power of two, so it and its half add up without rounding and the clocks
    /// of both runs can meet the same times exactly.
    /// </summary>
    private const float Frame = 1 / 16f, SecondsToLand = 2;

    private readonly Simulation simulation = new(seed: 5, Frame);

    [Fact]
    public void A_recorded_match_played_back_ends_every_round_with_the_same_pieces_and_hit_points()
    {
        var client = simulation.Add("client", ClientProgram.Furnish);
        using var _ = client.Enter();
        // The name holds a step up the folder tree. The checks on the saved file expect only "Ada"
        // in its name, and the file still in the data folder.
        var seat = Seats.Build(client, "../Ada", SeatRole.Offline, arrange: seat => seat.replayRecorder = new ReplayRecorder(seat));
        // The hand has a fixed seed, so it draws the same random numbers on each run. Times are
        // read from the client's clock and later held against the viewer's, so recording and
        // playback must both begin as soon as their worlds exist.
        var (hand, seen) = (new Fidget(new GameRandom(1)), new List<(double Time, string Table)>());
        seat.playerLevel = 7;

        while (!seat.isEndGame)
        {
            // Strangers have one star: a grown army would beat them for ever.
            for (int move = 0; move < 40 && seat.round <= 8; move++)
            {
                // Filled up before each move, so that the hand never runs out of gold for its
                // random actions.
                seat.playerGold = 50;
                hand.Act(seat);
                simulation.Step();
            }

            // From round 9 on the seat fights without an army, so it loses its battles and the
            // outer loop comes to an end.
            if (seat.round > 8)
                seat.OwnPieces.ForEach(piece => seat.Sell(piece));

            simulation.RunUntil(() => !seat.IsPreparePhase || seat.intCountdown < seat.timePrepare, seconds: 10);
            seat.SwitchToNextGamePhase();
            Assert.True(simulation.RunUntil(() => seat.currBattleResult != BattleResult.NONE, seconds: 120));

            // The last hops come down. The record of the last round ends with the king, and its playback has those still to make.
            simulation.Run(seat.isEndGame ? 0 : SecondsToLand);
            // In the last round the clock has not moved on, so the landing time is added here
            // instead: a match that ends at 100 is noted as 102, and the playback is read two
            // seconds after its end.
            seen.Add((client.Clock.Time + (seat.isEndGame ? SecondsToLand : 0), Describe(seat)));
            simulation.RunUntil(() => seat.IsPreparePhase || seat.isEndGame, seconds: 10);
        }

        var kinds = seat.replayRecorder!.Actions.Select(action => action.Define);
        // Proves that the random match used all kinds of action but these two, which the next test
        // plays by hand. A new kind that no move here brings about makes this fail.
        Assert.Equal([Kind.VictoryData, Kind.GetStatusEffectData], Enum.GetValues<Kind>().Except(kinds));

        string path = Assert.Single(((MemoryFiles)client.Files).Paths, file => file.Contains("_vs_"));
        Assert.Equal(client.Get<Deployment>().DataFolder, Path.GetDirectoryName(path));
        Assert.Matches(@"^-?\d+_Ada_vs_\d\d?$", Path.GetFileName(path));

        // In a client of its own, and in frames of another length.
        simulation.Kill(client);
        var viewer = simulation.Add("viewer", ClientProgram.Furnish);
        using var __ = viewer.Enter();
        // Each world has its own files, so the recording is carried over to the same path. The
        // player is then given only the file name and must find the folder itself.
        viewer.Files.Write(path, client.Files.Read(path));
        var player = new SceneObject("Replay").Add(new ReplayPlayer { FileName = Path.GetFileName(path) });

        foreach (var (time, table) in seen)
        {
            // Goes one step past the noted time, so that actions due at exactly that moment have
            // been played.
            while (viewer.Clock.Time <= time)
                viewer.Step(Frame / 2);

            Assert.Equal(table, Describe(player));
        }

        Assert.Equal(PlayerState.Done, player.state);
        Assert.Empty(simulation.Errors);
    }

    [Fact]
    public void A_text_plays_on_time_and_what_is_wrong_in_it_costs_only_itself()
    {
        (float Space, Kind Kind, byte[] Data)[] actions =
        [
            (0, Kind.StartRecordReplayData, [0x90]),
            (0, Kind.SpawnOnBoardData, [0x97, 0xC2, 0xC3, 1, 2, 3, 4, 7]),
            (0, Kind.SpawnOnBenchData, new SpawnOnBenchData(1, 1, BenchSlotId: 0, 8).ToBytes()),
            (-5, Kind.SpawnOnBenchData, new SpawnOnBenchData(1, 1, BenchSlotId: 99, 9).ToBytes()),
            (0, Kind.SpawnOnBenchData, new SpawnOnBenchData(CharacterId: 999, 1, 1, 9).ToBytes()),
            (0, Kind.SpawnOnBenchData, new SpawnOnBenchData(1, CharacterStar: 77, 1, 9).ToBytes()),
            (0, Kind.JumpOnTableData, new JumpOnTableData(7, 3, 4, -1, 99, true).ToBytes()),
            (0, Kind.DieData, new DieData(CharacterInstanceId: 99).ToBytes()),
            (0, Kind.PlayEffectData, new PlayEffectData(null, "../x", 1, 1, "../../x", 0, 1, 0, 0, 0).ToBytes()),
            (0, Kind.AttackData, [0xDD, 0x7F, 0xFF, 0xFF, 0xFF]),
            (0, (Kind)24, []),
            (0, Kind.GetStatusEffectData, new GetStatusEffectData((int)StatusEffectDef.Stun, 7, Duration: 2).ToBytes()),
            (2.5f, Kind.VictoryData, new VictoryData(IsBottom: false).ToBytes()),
            (0, Kind.EndReplayData, new EndReplayData().ToBytes()),
        ];

        // Invariant formatting keeps the point in 2.5, which a culture with decimal commas would
        // turn into broken JSON.
        var queue = actions.Select(action => FormattableString.Invariant(
            $$"""{"TimeSpace": {{action.Space}}, "Define": {{(int)action.Kind}}, "Data": "{{Convert.ToBase64String(action.Data)}}"}"""));
        string text = $$"""{"$type": "System.IO.FileInfo, System", "MatchId": 1, "DataQueue": [null, {{string.Join(',', queue)}}]}""";

        var world = simulation.Add("viewer", ClientProgram.Furnish, new WithText("Sample", text));
        using var _ = world.Enter();
        var player = new SceneObject("Replay").Add(new ReplayPlayer { ReplayAsset = "Sample" });

        // All actions before the victory are due at once, so a single step plays them.
        simulation.Step();
        var (enemy, own) = (player.GetCharacter(7)!, player.GetCharacter(8)!);
        // Two pieces are left because the three spawns with id 9 are refused, each for one
        // impossible value: bench slot 99, character 999 or star 77.
        Assert.Equal((2, GameTag.Enemy, 2, true), (player.Pieces.Count, enemy.Object.Tag, enemy.Character.Star, enemy.Character.IsStunned));

        // The stun of 2 seconds is over, and the victory at 2.5 is still to come. A space of -5
        // must therefore count as none: if it were added, the victory would be due at -2.5 and the
        // replay already done.
        simulation.Run(2.4);
        Assert.Equal((PlayerState.Playing, false), (player.state, enemy.Character.IsStunned));

        simulation.Run(0.1);
        // The victory is not for the bottom side, so the enemy celebrates and the own piece does
        // not.
        Assert.Equal((PlayerState.Done, true, false), (player.state, enemy.Character.IsVictory, own.Character.IsVictory));
        Assert.Equal([0x90], actions[^1].Data);
        // More entries than two are wrong, so some are passed over without a report.
        Assert.Equal(2, simulation.Errors.Count);

        var other = new SceneObject("Other").Add<ReplayPlayer>();
        // Bytes that can't be read as a recording leave the player waiting and add one error to
        // the two before.
        other.Play([0x93, 1, 0xA0, 0xDD, 0x7F, 0xFF, 0xFF, 0xFF]);
        Assert.Equal((PlayerState.Wait, 3), (other.state, simulation.Errors.Count));
    }

    [Fact]
    public void A_battle_server_streams_what_it_records_and_a_client_keeps_its_own_match_when_it_leaves()
    {
        using var evening = new Evening(seed: 1, new Deployment { RecordsReplays = true });
        var ada = evening.JoinMatch("Ada");
        var seat = evening.SeatOf(ada);
        var player = ada.Ask(() => QMGameManager.clientMeInstance!.replayPlayer = new SceneObject("Replay").Add<ReplayPlayer>());
        // An end that comes before any start must not spoil the recording that follows.
        player.ReceiveDataFromServer(new() { Define = Kind.EndReplayData });

        // The recorder belongs to the seat on the server, so it is made and started inside that
        // world and not in Ada's.
        using (seat.World.Enter())
            (seat.replayRecorder = new ReplayRecorder(seat)).StartRecord(42, "Ada");

        ada.Press("Card0");
        ada.Wait(0.5);
        ada.Do(player.StartPlay);
        ada.Wait(1);
        // The replay must show the piece under the id that it has on the server, not just some
        // piece.
        Assert.Equal(Assert.Single(seat.OwnPieces).Id, Assert.Single(player.Pieces).Character.Id);

        ada.Do(ada.World.Quit);
        Assert.Single(((MemoryFiles)ada.World.Files).Paths, file => file.Contains("_vs_"));
        Assert.Empty(evening.Errors);
    }

    /// <summary>
    /// Places are worked out from the cell or the bench slot, where a piece belongs, while the
    /// replay's overload reads where it stands. The two agree only once the hops have ended, hence
    /// the time to land.
    /// </summary>
    private static string Describe(QMGameManager seat) => Describe(
        from piece in seat.chessBoard.GetAffected().Concat(seat.piecesManager.listChessOnBoard)
        where piece.Exists()
        select (piece.Character, piece.indexPlace == AIController.NotOnBench
            ? BoardGeometryHexagon.PointFromGrid(piece.Character.Cell, Vector3.Zero)
            : PlacePutChess.PointOf(piece.indexPlace)));

    private static string Describe(ReplayPlayer player) =>
        Describe(player.Pieces.Select(piece => (piece.Character, piece.Transform.Position)));

    /// <summary>
    /// Sorted, since the two sources may list their pieces in different order, and rounded to one
    /// decimal, so that tiny differences in position don't count.
    /// </summary>
    private static string Describe(IEnumerable<(BaseCharacter Unit, Vector3 Place)> pieces) => string.Join('\n', pieces
        .Select(piece => $"{piece.Unit.Object.Tag} {piece.Unit.Data} at {piece.Place:F1}: {piece.Unit.totalAttr.currentHP}"
            + (piece.Unit.IsDied ? ", fallen" : ""))
        .Order(StringComparer.Ordinal));

    /// <summary>
    /// Serves one text under one path and leaves all others to the program's own content, which the
    /// replay still needs for its pieces.
    /// </summary>
    private sealed class WithText(string at, string text) : ITextSource
    {
        public string? Read(string path) => path == at ? text : TextFolder.ProgramContent.Read(path);

        public IEnumerable<string> List(string folder) => TextFolder.ProgramContent.List(folder);
    }
}
