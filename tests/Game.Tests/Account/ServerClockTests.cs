/*
 * Checks the client's copy of the server's time and how calls to the back end end when something
 * goes wrong. Answers are prepared on the Desk, a call is made, and a step of the world delivers
 * the answer; nothing is heard before that step. GlobalTimer then carries the time on by itself
 * and tells its listeners about countdowns.
 */
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Account;

public class ServerClockTests
{
    [Fact]
    public void It_keeps_the_time_through_pauses_long_frames_and_scenes()
    {
        using var desk = new Desk();
        List<int> heard = [];
        desk.Answer(BackEndCalls.GetTime, _ => new ServerTime(Desk.Noon.AddMilliseconds(250)));
        GlobalTimer.GetServerTime(0);
        desk.World.Step(0.05f);

        GlobalTimer.timeTradeOfferLeftChanged += heard.Add;
        GlobalTimer.SetTimeTradeOfferCountdown(Desk.In(3));
        desk.World.Clock.TimeScale = 0;
        VNSceneManager.LoadLevel(SceneName.Main_Menu);
        desk.World.Step(0.75f);
        // Three seconds from noon are 2.75 from the clock, which already stands at 250
        // milliseconds past; counted in whole seconds that is 2.
        Assert.Equal([2], heard);

        desk.World.Step(9.5f);
        GlobalTimer.timeServer = new DateTime(2017, 12, 31);

        Assert.Equal([2, 1, 0], heard);
        // The clock moves in whole seconds, ten of them in these steps, on top of its 250
        // milliseconds. The earlier time assigned above has no effect.
        Assert.Equal(Desk.Noon.AddSeconds(10.25), GlobalTimer.timeServer);
        Assert.Equal(Desk.Noon.AddHours(12).AddMilliseconds(250), GlobalTimer.nextTimeDailyReset);
    }

    [Theory]
    [InlineData(4, true, 5, true)]
    [InlineData(5, true, 5, false)]
    [InlineData(0, false, 0, false)]
    public void Whoever_asks_for_it_hears_one_answer(int failures, bool isLoggedIn, int requests, bool answer)
    {
        using var desk = new Desk();
        List<bool> heard = [];
        int asked = 0;
        desk.Answer(BackEndCalls.GetTime, _ => asked++ < failures ? null : new ServerTime(Desk.Noon));

        if (!isLoggedIn)
            PFAuthManager.LogoutAccount();

        GlobalTimer.GetServerTime(0, heard.Add);
        desk.World.Step(0);

        Assert.Equal((requests, answer), (asked, Assert.Single(heard)));
    }

    [Theory]
    [InlineData(0, "", ErrorCode.ServiceUnavailable)]
    [InlineData(200, "<html>Welcome to the hotel's network</html>", ErrorCode.UnknownError)]
    [InlineData(200, "{}", ErrorCode.UnknownError)]
    [InlineData(400, """{"Code":1074,"Message":"Who?"}""", ErrorCode.NotAuthenticated)]
    public void What_is_no_answer_of_the_back_end_is_an_error_with_a_code(int status, string body, ErrorCode code)
    {
        using var desk = new Desk();
        ErrorCode? heard = null;
        desk.Answer("GetTime", _ => WebAnswer.Ok(body) with { Status = status });

        BackEnd.Instance.Call(BackEndCalls.GetTime, _ => Assert.Fail("That was no time."), error => heard = error.Code);
        desk.World.Step(0);

        Assert.Equal(code, heard);
    }

    [Fact]
    public void A_login_that_is_answered_after_the_logout_lets_nobody_in()
    {
        using var desk = new Desk();
        desk.Answer(BackEndCalls.Login, _ => new LoginResult("BO", "late", NewlyCreated: false, new()));

        // The logout comes while the answer is still waiting for the next step, so the late result
        // for BO has to be dropped.
        PFAuthManager.LoginWithCustomID("bo", success: null, error: null);
        PFAuthManager.LogoutAccount();
        desk.World.Step(0);

        Assert.False(BackEnd.Instance.IsLoggedIn);
    }
}
