/*
 * Checks that matches get into the match log and can be read back from it. Entries come either
 * from the battle server program itself or from requests that Post turns into a form and hands
 * straight to the web service. Board and Fetch read them back through the game's own HTTP client.
 * The tests create a match in the log before they update its status, and they let simulated time
 * pass after a report before they look at the board.
 */
using System.Net;
using Quellmark.BattleServer;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Web;

namespace Quellmark.Simulations.GameServer;

public sealed class MatchLogTests : Club
{
    private readonly BareClient ada;

    public MatchLogTests() => ada = Join("Ada");

    [Fact]
    public void A_match_of_a_real_battle_server_is_found_in_the_log_with_the_place_that_was_paid()
    {
        // With this program in the launcher the battle server writes the log itself, so nothing is
        // posted by hand in this test.
        Services.Launcher.Program = BattleServerProgram.Start;
        ada.FollowTickets();
        ada.Do(() => MatchSearch.Open().Begin());
        Simulation.Run(5);
        var before = Board();
        Assert.Empty(before.logs!);

        // Ada leaves a table of eight early, so the log must show her with rank 8 in a match that
        // no longer runs.
        ada.Do(() => ada.World.Bus.Post(this, MessageType.OnQuitGame));
        Simulation.Run(10);
        var line = Assert.Single(Board().logs!);
        var match = Fetch<MatchInfoPacket>(done => ExternalHttpClient.Instance.FetchNewestMatchInfo(ada.Id, done));

        Assert.True(Board().version > before.version);
        Assert.Equal(("Ada", 8, false), (line.displayName, line.rank, line.running));
        Assert.Equivalent(match, Fetch<MatchInfoPacket>(done => ExternalHttpClient.Instance.FetchMatchInfo(line.matchInfoID!, done)));
        Assert.Equal(Enumerable.Range(1, 8), match!.logs!.Select(seat => seat.rank));
        Assert.Null(Fetch<MatchInfoPacket>(done => ExternalHttpClient.Instance.FetchMatchInfo("77", done)));
        Assert.Single(ada.Shown.Dialogs);
        Assert.Empty(Services.Launcher.Running);
        Assert.Empty(Simulation.Errors);
    }

    [Fact]
    public void Only_this_machine_writes_with_the_key_and_into_a_match_that_runs()
    {
        var match = Play(ada);
        // Three creations to try: the true briefing, a session that no battle server runs, and the
        // running match with an empty seat and Ada seated twice. The last is accepted, and she
        // still gets a single line on the board.
        BattleServerConnectionInfoPacket[] tables =
            [match.Briefings[0], new() { sessionId = 77 }, new() { sessionId = match.Id, userPFIDs = [null, ada.Id, ada.Id] }];
        var create = tables.Select(info => ada.Ask(() => new MakeMatchInfo2ESRequest(info, []))).ToList();
        var died = ada.Ask(() => new UpdateMatchStatusEnd2ESRequest(
            MatchLogRequest.URL_UPDATE_DIED, match.Id, 300, "", [new(ada.Id, Rank: 6, RoundsWon: 4, Round: 12, [3, 5], [2, 1])]));

        // The posts run in the order of the list, which matters: the match is created by the
        // fourth and fifth before the last one updates it.
        Assert.Equal(
            [
                ErrorCode.NOT_AUTHORIZED, ErrorCode.NOT_AUTHORIZED, ErrorCode.NOT_FOUND, ErrorCode.OK, ErrorCode.OK,
                ErrorCode.InvalidParams, ErrorCode.OK,
            ],
            [
                Post(create[0], from: "192.0.2.1"), Post(create[0], spoil: "key"), Post(create[1]), Post(create[2]), Post(create[0]),
                Post(died, spoil: "listRound"), Post(died),
            ]);

        Services.Change(ada.Id, account => account[PFConstants.STAT_RANK_POINT] = 1780);
        match.Report(ada, place: 2, standing: 1);
        Simulation.Run(0.2);
        var line = Assert.Single(Board().logs!);
        int league = Services.Account(ada.Id)[PFConstants.STAT_RANK];

        // The rank is the 2 that the match reported, not the 6 posted before, while the rounds and
        // pieces are those of the post. The points are 1780 + 28 = 1808.
        Assert.Equal((2, 28, 4, 12), (line.rank, line.changeBalancePoint, line.winRound, line.totalRound));
        Assert.Equal((league, 1808), (line.leagueIcon, line.rankPoint));
        Assert.Equal([3, 5, 2, 1], [.. line.chessPies!, .. line.chessStars!]);

        // It is over, so it stays as it is.
        Simulation.Kill(match.World);
        Simulation.Run(0.5);
        var reward = ada.Ask(() => new UpdateMatchReward2ESRequest(ada.Id, match.Id, new BattleRewardData()));
        Assert.Equal([ErrorCode.NOT_FOUND, ErrorCode.NOT_FOUND], [Post(died), Post(reward)]);
    }

    [Fact]
    public void A_match_that_is_cut_short_leaves_in_the_log_how_far_everybody_had_come()
    {
        var match = Play(ada);
        Post(ada.Ask(() => new MakeMatchInfo2ESRequest(match.Briefings[0], [])));
        Post(ada.Ask(() => new UpdateMatchStatusEnd2ESRequest(
            MatchLogRequest.URL_UPDATE_ROUND, match.Id, 300, "", [new(ada.Id, Rank: 1, RoundsWon: 4, Round: 7, [3, 5], [2, 1])])));
        // A posted round with a rank is not yet a place, so the board stays empty until the match
        // has ended.
        Assert.Empty(Board().logs!);

        match.Report(ada, place: 1, standing: 8);
        match.End();
        Simulation.Run(0.2);
        var line = Assert.Single(Board().logs!);
        Assert.Equal((4, 7, false), (line.winRound, line.totalRound, line.running));
        Assert.Equal([3, 5, 2, 1], [.. line.chessPies!, .. line.chessStars!]);

        // One in which nobody has got a place leaves nothing.
        var next = Play(ada);
        Post(ada.Ask(() => new MakeMatchInfo2ESRequest(next.Briefings[0], [])));
        Simulation.Kill(next.World);
        Simulation.Run(0.5);
        Assert.Equal(match.Id, Services.Running.MatchLog.NewestOf(ada.Id));
    }

    private ErrorCode Post(MatchLogRequest request, string from = Deployment.Loopback, string? spoil = null)
    {
        // The form is built in Ada's world and spoiled only afterwards, so all its other fields
        // stay as the request made them.
        var form = ada.Ask(request.GetData);

        if (spoil is not null)
            form[spoil] = "[]";

        var reply =
            Services.Running.Web.Answer(new WebCall("POST", $"{WebPaths.MatchLog}/{request.path}", form, IPAddress.Parse(from), ""));
        return (ErrorCode)MatchLogJson.Read<HttpResponseBase>(System.Text.Encoding.UTF8.GetString(reply.Body)).error;
    }

    private BattleLogBoardModel Board() =>
        Fetch<BattleLogBoardModel>(done => ExternalHttpClient.Instance.FetchBattleLogs(ada.Id, 0, done))!;

    private T? Fetch<T>(Action<Action<T?>> ask) where T : class
    {
        // The answers go into a list because null is a valid answer: the count tells "not answered
        // yet" from "nothing found".
        List<T?> answers = [];
        ada.Do(() => ask(answers.Add));
        ada.WaitUntil(() => answers.Count > 0, "the match log");
        return answers[0];
    }
}
