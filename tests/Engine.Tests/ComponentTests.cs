/*
 * Checks the life cycle of scene objects and components, and the placements and scene changes that
 * go with it. A Witness writes each call it receives into the diary, and world.Step runs one
 * frame. The tests compare the diary before and after a step, because some effects come at once
 * and others during the frame or at its end.
 */
namespace Quellmark.Engine.Tests;

public sealed class ComponentTests
{
    private readonly World world = new();
    private readonly List<string> diary = [];

    [Fact]
    public void A_component_lives_from_its_creation_inside_the_add_call_to_its_end()
    {
        var thing = new SceneObject(world, "thing");
        thing.Add(new Witness(diary));
        Assert.Equal(["created", "enabled"], diary);

        world.Step(0.05f);
        thing.Active = false;
        world.Step(0.05f);
        thing.Active = true;
        world.Step(0.05f);
        thing.Destroy();
        world.Step(0.05f);

        // The first step starts and updates in the same frame. The step while inactive adds
        // nothing, and enabling again doesn't repeat \"created\" or \"started\".
        Assert.Equal(
            ["created", "enabled", "started", "update", "late", "disabled", "enabled", "update", "late", "disabled", "destroyed"], diary);
    }

    [Fact]
    public void An_object_that_is_born_inactive_waits_with_everything()
    {
        var parent = new SceneObject(world, "parent", active: false);
        // The child itself isn't switched off; its inactive parent is enough to hold back even
        // \"created\".
        new SceneObject(world, "child", parent).Add(new Witness(diary));
        world.Step(0.05f);
        Assert.Empty(diary);

        parent.Active = true;
        // Both calls come from setting Active, before any step.
        Assert.Equal(["created", "enabled"], diary);

        // Gone before its first frame: it never starts.
        parent.Destroy();
        world.Step(0.05f);
        Assert.Equal(["created", "enabled", "disabled", "destroyed"], diary);
    }

    [Fact]
    public void What_is_destroyed_is_gone_at_once_for_everybody_who_asks()
    {
        var parent = new SceneObject(world, "parent");
        var child = new SceneObject(world, "child", parent);
        var witness = child.Add(new Witness(diary));

        parent.Destroy();

        // Destroying the parent takes its children and their components along, and Exists tells so
        // before the frame has ended.
        Assert.False(parent.Exists() || child.Exists() || witness.Exists());
        Assert.Equal(0, world.Scene.Count);
        Assert.Single(world.Scene.Roots); // lists may show the dead until the frame ends

        world.Step(0.05f);
        Assert.Empty(world.Scene.Roots);
    }

    [Fact]
    public void One_failing_component_does_not_stop_those_behind_it()
    {
        var thing = new SceneObject(world, "thing");
        // Added first, so that its exception comes before the Witness gets its turn. The error is
        // logged, not thrown out of Step.
        thing.Add<Failing>();
        thing.Add(new Witness(diary));

        world.Step(0.05f);

        Assert.Contains("update", diary);
        Assert.Equal(1, world.Log.Errors);
    }

    [Fact]
    public void Placements_follow_the_parent_and_can_be_kept_when_it_changes()
    {
        var table = new SceneObject(world, "table");
        table.Transform.Position = new(10, 0, 0);
        table.Transform.Yaw = 90;
        table.Transform.LocalScale = new(0.5f);
        var piece = new SceneObject(world, "piece", table);

        piece.Transform.LocalPosition = new(0, 0, 2);
        // The offset of 2 is halved by the table's scale, and the yaw of 90 turns forward from Z
        // to X: 10 + 1 = 11.
        AssertNear(new(11, 0, 0), piece.Transform.Position);
        AssertNear(new(1, 0, 0), piece.Transform.Forward);

        piece.Transform.Scale = new(2);
        // A world scale of 2 under a parent of 0.5 needs a local scale of 2 / 0.5 = 4.
        AssertNear(new(4), piece.Transform.LocalScale);

        // Leaving the parent keeps the place and scale in the world, and moving the table
        // afterwards must not matter any more.
        piece.SetParent(null);
        table.Transform.Position = default;
        AssertNear(new(11, 0, 0), piece.Transform.Position);
        AssertNear(new(2), piece.Transform.Scale);

        piece.Transform.LookAt(new(11, 0, -5));
        // The target lies straight along negative Z, where the yaw may come out as 180 or -180;
        // Abs accepts both.
        Assert.Equal(180, Math.Abs(piece.Transform.Yaw), 0.001);
    }

    [Fact]
    public void A_scene_change_ends_everything_but_what_is_meant_to_stay()
    {
        world.Scenes.Register("menu", w => new SceneObject(w, "button"));
        var root = new SceneObject(world, "interface") { SurvivesSceneChange = true };
        var old = new SceneObject(world, "old");

        world.Scenes.Load("menu");
        Assert.True(old.Exists()); // a load happens at the end of the frame
        world.Step(0.05f);

        Assert.True(root.Exists());
        Assert.False(old.Exists());
        // The surviving root comes before what the new scene creates.
        Assert.Equal(["interface", "button"], world.Scene.Roots.Select(thing => thing.Name));
    }

    /// <summary>
    /// Compares by distance, since rotations leave small float errors that exact equality would
    /// reject.
    /// </summary>
    private static void AssertNear(System.Numerics.Vector3 expected, System.Numerics.Vector3 actual) =>
        Assert.True((expected - actual).Length() < 1e-4f, $"{actual} instead of {expected}");

    /// <summary>
    /// Shares the list of the test that makes it, so the entries of the component and the checks of
    /// the test follow one order.
    /// </summary>
    private sealed class Witness(List<string> diary) : Component, IUpdate, ILateUpdate
    {
        public void Update() => diary.Add("update");

        public void LateUpdate() => diary.Add("late");

        protected override void Created() => diary.Add("created");

        protected override void OnEnabled() => diary.Add("enabled");

        protected override void Started() => diary.Add("started");

        protected override void OnDisabled() => diary.Add("disabled");

        protected override void Destroyed() => diary.Add("destroyed");
    }

    private sealed class Failing : Component, IUpdate
    {
        public void Update() => throw new InvalidOperationException("broken on purpose");
    }
}
