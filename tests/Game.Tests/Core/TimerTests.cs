/*
 * Checks that callbacks in Timer.UpdateAction and routines begun with Timer.Run outlast a faulty
 * neighbour, obey their owner and end with their scene, and how real time is scaled. The
 * constructor enters a new world for the test, and Dispose leaves it. Callbacks write to heard as
 * world.Step advances the frames, so that list shows who ran and in which order.
 */
using Quellmark.Engine;

namespace Quellmark.Game.Tests.Core;

public sealed class TimerTests : IDisposable
{
    private readonly World world = new();
    private readonly World.Entered entered;
    private readonly List<string> heard = [];

    public TimerTests() => entered = world.Enter();

    public void Dispose() => entered.Dispose();

    [Fact]
    public void One_faulty_unit_does_not_freeze_those_behind_it()
    {
        // The faulty callback stands first and stays in the list after it throws, so two steps log
        // two errors.
        Timer.UpdateAction.Add(() => throw new InvalidOperationException("stumbled"));
        Timer.UpdateAction.Add(() => heard.Add("behind"));

        world.Step(0.05f);
        world.Step(0.05f);

        Assert.Equal(["behind", "behind"], heard);
        Assert.Equal(2, world.Log.Errors);
    }

    [Fact]
    public void An_owner_stops_its_own_routines_and_no_others()
    {
        object archer = new(), mage = new();
        Routine arrow = Timer.Run(Count("arrow"), archer);
        Timer.Run(Count("bolt"), archer);
        Timer.Run(Count("frost"), mage);

        Timer.StopRoutine(arrow, mage); // not the mage's
        Timer.StopRoutine(null, mage);
        world.Step(0.05f);
        // One step, yet two entries per routine: one from before its first yield and one from
        // after it.
        Assert.Equal(["arrow", "bolt", "frost", "arrow", "bolt", "frost"], heard);

        heard.Clear();
        Timer.StopRoutine(arrow, archer);
        world.Step(0.05f);
        Assert.Equal(["bolt", "frost"], heard);

        heard.Clear();
        Timer.StopAllRoutines(archer);
        Timer.StopAllRoutines(archer);
        world.Step(0.05f);
        Assert.Equal(["frost"], heard);
    }

    [Fact]
    public void A_new_scene_begins_with_nothing_running()
    {
        world.Scenes.Register("scene_battle", _ => Timer.UpdateAction.Add(() => heard.Add("new")));
        Timer.UpdateAction.Add(() => heard.Add("old"));
        Timer.Run(Count("skill"), owner: this);

        world.Scenes.Load("scene_battle");
        world.Step(0.05f);
        // Clearing after the first step leaves what still runs a frame later.
        heard.Clear();
        world.Step(0.05f);

        Assert.Equal(["new"], heard);
    }

    /// <summary>
    /// The scale at the time of asking applies to the whole span: ten seconds at scale 2 count as
    /// 20, though they passed before the scale was set.
    /// </summary>
    [Theory]
    [InlineData(1, 10)]
    [InlineData(2, 20)]
    [InlineData(0, 0)]
    public void A_span_of_real_time_counts_by_the_scale_of_now(float scale, float seconds)
    {
        world.Step(10);
        world.Clock.TimeScale = scale;

        Assert.Equal(seconds, Timer.FromSeconds(0), 3);
        Assert.Equal(10, Timer.From(0), 3);
    }

    private IEnumerator<Wait> Count(string name)
    {
        while (true)
        {
            heard.Add(name);
            yield return Wait.NextFrame;
        }
    }
}
