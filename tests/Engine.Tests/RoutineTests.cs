/*
 * Checks routines, which are iterators that yield a Wait and are carried on by world steps, and
 * how a step divides its time into frames. The iterators at the end write to a shared diary, so
 * its entries show how far a routine has come. Run moves the world by whole frames of 0.05 s.
 */
namespace Quellmark.Engine.Tests;

public sealed class RoutineTests
{
    private const float Frame = 0.05f;

    private readonly World world = new();
    private readonly List<string> diary = [];

    [Fact]
    public void The_first_stretch_runs_inside_the_start_call_and_each_wait_takes_a_frame_at_least()
    {
        world.Routines.Start(Story(), this);
        Assert.Equal(["begin"], diary);

        Run(frames: 1);
        Assert.Equal(["begin", "next frame"], diary);

        Run(frames: 4); // the one before them began the wait
        Assert.DoesNotContain("five frames", diary);
        Run(frames: 1);
        Assert.Contains("five frames", diary);
        Assert.Equal(0, world.Routines.Count);
    }

    [Fact]
    public void Stopping_runs_no_closing_steps_and_twice_is_no_fault()
    {
        var routine = world.Routines.Start(Closing(), this);

        // Start has already entered the try block, so disposing the iterator would run its finally
        // block. The empty diary shows that Stop does not do so.
        world.Routines.Stop(routine);
        world.Routines.Stop(routine);
        Run(frames: 2);

        Assert.True(routine.IsDone);
        Assert.Empty(diary);
    }

    [Fact]
    public void A_routine_ends_silently_with_its_component()
    {
        var host = new SceneObject(world, "host").Add<Host>();
        host.StartRoutine(Story());

        // Deactivation ends the routine for good; activating the host again does not resume it.
        host.Object.Active = false;
        host.Object.Active = true;
        Run(frames: 3);

        Assert.Equal(["begin"], diary);
    }

    [Fact]
    public void Game_time_may_stand_still_while_real_time_and_conditions_go_on()
    {
        world.Clock.TimeScale = 0;
        bool isReady = false;
        var game = world.Routines.Start(Once(Wait.Seconds(Frame)), this);
        var real = world.Routines.Start(Once(Wait.RealSeconds(Frame)), this);
        var condition = world.Routines.Start(Once(Wait.Until(() => isReady)), this);
        // The limit counts real time although game time stands still: 2.5 frames are not over
        // after two steps, but they are after four.
        var limited = world.Routines.Start(Once(Wait.Until(() => false, realSeconds: 2.5f * Frame)), this);
        var chained = world.Routines.Start(Once(Wait.For(condition)), this);

        Run(frames: 2);
        Assert.Equal((false, true, false, false), (game.IsDone, real.IsDone, condition.IsDone, limited.IsDone));

        isReady = true;
        Run(frames: 2);
        Assert.Equal((false, true, true, true), (game.IsDone, condition.IsDone, limited.IsDone, chained.IsDone));
    }

    /// <summary>
    /// One frame at scale 4 and four frames at scale 1 both give 0.2 s of game time, or four inner
    /// frames. The sleep of 60 s is cut by LongestStep to 0.25 s, or five.
    /// </summary>
    [Theory]
    [InlineData(1, 4, 4)]
    [InlineData(4, 1, 4)]
    [InlineData(1200, 1, 5)] // the machine has slept
    public void A_faster_game_and_a_slow_machine_have_more_frames_and_no_longer_ones(int length, float scale, int frames)
    {
        (world.Clock.TimeScale, world.Clock.LongestStep) = (scale, 5 * Frame);
        List<(float, float)> lived = [], seen = [];
        world.FrameActions.Add(() => lived.Add((world.Clock.DeltaTime, world.Clock.RealDeltaTime)));
        world.Stepped += () => seen.Add((world.Clock.DeltaTime, world.Clock.RealDeltaTime));

        world.Step(length * Frame);

        // The first inner frame gets the whole real time and the rest get 0, so adding them up
        // counts it once. Stepped comes once and sees the sums.
        Assert.Equal([(Frame, length * Frame), .. Enumerable.Repeat((Frame, 0f), frames - 1)], lived);
        Assert.Equal([(frames * Frame, length * Frame)], seen);
    }

    private void Run(int frames)
    {
        for (int i = 0; i < frames; i++)
            world.Step(Frame);
    }

    private IEnumerator<Wait> Story()
    {
        diary.Add("begin");
        yield return Wait.NextFrame;
        diary.Add("next frame");
        // The half frame keeps rounding out of it: four frames make 0.2 s of the 0.225 s, five
        // make 0.25 s.
        yield return Wait.Seconds(4.5f * Frame);
        diary.Add("five frames");
    }

    private IEnumerator<Wait> Closing()
    {
        try
        {
            yield return Wait.NextFrame;
        }
        finally
        {
            diary.Add("closed");
        }
    }

    private static IEnumerator<Wait> Once(Wait wait)
    {
        yield return wait;
    }

    private sealed class Host : Component;
}
