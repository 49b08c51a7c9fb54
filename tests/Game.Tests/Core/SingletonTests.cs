/*
 * Checks the rules of the singleton base classes: who becomes the instance, what a scene change
 * does to it, and that each world keeps its own. The constructor enters a fresh world and
 * registers an empty scene; ChangeScene then moves there, and Dispose leaves the world. The small
 * nested classes give each base class a type to work with, and two of them count how often Init
 * ran.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Tests.Core;

public sealed class SingletonTests : IDisposable
{
    private readonly World world = new();
    private readonly World.Entered entered;

    public SingletonTests()
    {
        entered = world.Enter();
        world.Scenes.Register("next", _ => { });
    }

    public void Dispose() => entered.Dispose();

    /// <summary>
    /// The second component goes but its object stays, so other components on it would survive.
    /// Once the first is destroyed the place is free, and the same object can supply the new
    /// instance.
    /// </summary>
    [Fact]
    public void A_second_manager_removes_itself_and_leaves_the_first()
    {
        Assert.Null(Pool.Instance);
        Pool first = new SceneObject("first").Add<Pool>();
        var second = new SceneObject("second");
        Pool copy = second.Add<Pool>();

        Assert.True(copy.IsDestroyed);
        Assert.True(second.Exists());
        Assert.Null(second.Get<Pool>());
        Assert.Same(first, Pool.Instance);

        first.Object.Destroy();
        Assert.False(Pool.IsInstanceValid);
        Assert.Same(second.Add<Pool>(), Pool.Instance);
    }

    [Fact]
    public void What_is_asked_for_is_made_once_and_stays()
    {
        Sounds sounds = Sounds.Instance;
        Assert.Equal("Temp Instance of " + typeof(Sounds).FullName, sounds.Object.Name);

        ChangeScene();

        Assert.Same(sounds, Sounds.Instance);
        Assert.Equal(1, sounds.Inits);
    }

    /// <summary>
    /// Init clears IsKeptAcrossScenes, so the instance goes with its scene and the next request
    /// makes another. That one reports 0 runs: Init is not repeated for a successor.
    /// </summary>
    [Fact]
    public void Init_may_tie_the_instance_to_its_scene_and_does_not_run_again()
    {
        Markers markers = Markers.Instance;
        ChangeScene();

        Assert.False(markers.Exists());
        Assert.NotSame(markers, Markers.Instance);
        Assert.Equal(0, Markers.Instance.Inits);
    }

    /// <summary>
    /// The dialogs hang below a canvas. The canvas has to survive as well, since a child does not
    /// outlive its parent.
    /// </summary>
    [Fact]
    public void The_user_interface_takes_its_whole_root_into_the_next_scene()
    {
        var canvas = new SceneObject("canvas");
        Dialogs dialogs = new SceneObject("dialogs", canvas).Add<Dialogs>();
        ChangeScene();

        Assert.True(canvas.Exists());
        Assert.Same(dialogs, Dialogs.Instance);
        Assert.True(new SceneObject("later").Add<Dialogs>().IsDestroyed);
    }

    [Fact]
    public void Every_world_has_its_own()
    {
        Rooms here = Rooms.Instance;

        // Entering a second world hides the first only until the using ends; afterwards the
        // earlier instance is back.
        using (new World().Enter())
            Assert.NotSame(here, Rooms.Instance);

        Assert.Same(here, Rooms.Instance);
    }

    /// <summary>
    /// The name must be the one registered in the constructor. The world is stepped once after the
    /// request, so callers look at the state after the change.
    /// </summary>
    private void ChangeScene()
    {
        world.Scenes.Load("next");
        world.Step(0.1f);
    }

    private sealed class Pool : ManualSingletonMono<Pool>;

    private sealed class Dialogs : UISingleton<Dialogs>;

    private sealed class Rooms : Singleton<Rooms>;

    private sealed class Sounds : MonoSingleton<Sounds>
    {
        public int Inits { get; private set; }

        protected override void Init() => Inits++;
    }

    private sealed class Markers : MonoSingleton<Markers>
    {
        public int Inits { get; private set; }

        protected override void Init()
        {
            Inits++;
            IsKeptAcrossScenes = false;
        }
    }
}
