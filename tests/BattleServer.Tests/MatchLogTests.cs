/*
 * Checks the traffic with the match log in both directions: what a battle server posts about its
 * match, and how a client's questions are answered. The first three tests run a hosted table and
 * read the posted forms, whose lists are JSON text. The last one needs no match; it steps a bare
 * world by hand over a web in memory, so that it can see when each question leaves.
 */
using Quellmark.Engine;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer.Tests;

public sealed class MatchLogTests
{
    [Fact]
    public void The_log_hears_of_a_match_without_its_secret_and_then_the_launcher_that_it_stands()
    {
        var table = Tables.Of("ada", "bot_01");
        table.Run(1);

        Assert.Equal(["/matchlog/createMatchInfo", "/"], table.Posts.Select(post => new Uri(post.Address).AbsolutePath));
        var (made, signal) = (table.Posts[0].Form!, table.Posts[1].Form!);

        Assert.Equal(["key", "info", "listBot"], made.Keys);
        // One entry for each seat in the record's order: ada is none, `bot_01` is one.
        Assert.Equal("[false,true]", made["listBot"]);
        Assert.Equal(7, MatchLogJson.Read<BattleServerConnectionInfoPacket>(made["info"]).sessionId);
        // Neither the posted info nor any line logged so far may contain the secret.
        Assert.DoesNotContain(table.Record.secretKey!, made["info"] + string.Concat(table.Simulation.Log));
        Assert.Equal(["startedBattle", "20", Tables.Quick.KEY_CONNECTION, "8001"], signal.Values);
    }

    [Fact]
    public void A_king_who_falls_before_the_log_has_named_the_match_is_reported_when_it_has()
    {
        var table = Tables.Of("ada", "bob", "cy");
        var matchLog = table.World.Find<ExternalHttpServer>()!;
        // With posting off while the match begins, the log never hears of it and gives it no name.
        // Posting is on again before ada quits, so her fall is held back only by the missing name.
        matchLog.disableHttp = true;
        var players = table.Begin();
        matchLog.disableHttp = false;
        players[0].Say(new C2S_QuitGame("ada"));
        table.RunUntil(GamePhase.READY, round: 2);

        // Announces the match by hand. The answer brings the name for which the report of ada's
        // fall has been waiting.
        using (table.World.Enter())
            matchLog.MakeAMatchInfo(new BattleServerConnectionInfoPacket { sessionId = 7 }, []);

        table.Run(1);

        var died = Assert.Single(table.Posts, post => post.Address.EndsWith("/updateDied")).Form!;
        // Each field is a list with one entry per fallen king; ada, the first of three to fall,
        // has rank 3.
        Assert.Equal(("[\"ada\"]", "[3]", "[0]", "[[]]"), (died["userPFIDs"], died["rank"], died["listRound"], died["listChess"]));
    }

    [Fact]
    public void A_log_that_refuses_the_match_hears_no_more_of_it()
    {
        var table = Tables.Of("ada", "bob", "cy");
        List<string> posts = [];
        // Takes over the log's address before time runs, so that the very first post is refused.
        // The answer carries a match id as well, which must not be used when the error is not 0.
        table.Simulation.Serve(table.GameServer.World, Tables.Quick.MatchLogAddress, post =>
        {
            posts.Add(post.Address);
            return WebAnswer.Ok("""{"error":3,"matchInfoID":"nobody's"}""");
        });

        table.Begin()[0].Say(new C2S_QuitGame("ada"));
        table.RunUntil(GamePhase.READY, round: 2);

        // Ada's fall would have been a second post.
        Assert.EndsWith("/createMatchInfo", Assert.Single(posts));
        Assert.Contains(table.Simulation.Log, line => line.Contains("MakeAMatchInfo error 3"));
    }

    /// <summary>
    /// A record comes only from status 200, error 0 and a readable match. The match is a string
    /// that holds JSON itself, so the outer text can be sound while the inner one is not, as in the
    /// third case.
    /// </summary>
    [Theory]
    [InlineData(200, """{"error":0,"match":"{\"duration\":61,\"logs\":[{\"rank\":2}]}"}""", 61)]
    [InlineData(200, """{"error":3,"match":"{\"duration\":61}"}""", null)]
    [InlineData(200, """{"error":0,"match":"no JSON"}""", null)]
    [InlineData(200, "<html>", null)]
    [InlineData(200, "null", null)]
    [InlineData(500, """{"error":0,"match":"{\"duration\":61}"}""", null)]
    [InlineData(0, "", null)]
    public void Questions_leave_one_at_a_time_and_each_gets_its_record_or_none(int status, string body, int? duration)
    {
        var web = new MemoryWeb();
        var world = new World(new WorldOptions { Web = web });
        using var _ = world.Enter();
        List<string> asked = [];
        List<int?> answers = [];

        web.Serve(new Deployment().MatchLogAddress, request =>
        {
            // The form's first field is left out of the comparison.
            asked.Add(string.Join('&', request.Form!.Skip(1).Select(field => $"{field.Key}={field.Value}")));
            return WebAnswer.Ok(body) with { Status = status };
        });

        ExternalHttpClient.Instance.curRoomID = 12;
        ExternalHttpClient.Instance.FetchMatchInfo("m1", match => answers.Add(match?.duration));
        ExternalHttpClient.Instance.FetchNewestMatchInfo("ada", match => answers.Add(match?.duration));
        // Both questions have been put, but the second waits for the first one's answer.
        Assert.Equal(["id=m1"], asked);
        world.Step(0.1f);
        world.Step(0.1f);

        Assert.Equal(["id=m1", "room=12&id=ada"], asked);
        // The second answer arrives in the failing cases too, so a failed question does not block
        // those behind it, and its asker is told null.
        Assert.Equal([duration, duration], answers);
    }
}
