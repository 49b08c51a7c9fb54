/*
 * Fills one world with components, routines and message listeners, then has Measure drive it
 * through Frame, so both figures cover a whole step of 1/60 s, with the posting done by the frame
 * action.
 */
using Quellmark.Engine;

namespace Quellmark.Bench;

/// <summary>A busy world: 1,000 components, 300 routines and 1,000 messages a frame, a third of them nested.</summary>
internal static class EngineBench
{
    public static void Run()
    {
        var world = new World();
        var parent = new SceneObject(world, "parent");

        for (int i = 0; i < 1000; i++)
            new SceneObject(world, "thing", parent).Add<Mover>();

        for (int i = 0; i < 300; i++)
            world.Routines.Start(Blink(), parent);

        MessageType<string> outer = new("outer"), inner = new("inner");
        // The listener hands its text on as the recipient, so the nested message carries the same
        // "7" by which the inner listener filters.
        world.Bus.ListenNow(outer, number => world.Bus.Post(parent, inner, number, recipient: number));
        world.Bus.ListenNow(inner, _ => { }, filter: "7");
        // 333 outer messages bring 333 nested inner ones, and 334 more wait for the next update:
        // 1,000 in all.
        world.FrameActions.Add(() =>
        {
            for (int i = 0; i < 333; i++)
                world.Bus.Post(parent, outer, "7", recipient: "7");

            for (int i = 0; i < 334; i++)
                world.Bus.Post(parent, inner, "7", recipient: "7", delay: MessageBus.NextUpdate);
        });

        void Frame() => world.Step(1 / 60f);

        Measure.Report("frames per second on one core", Measure.PerSecond(Frame), "frames/s");
        Measure.Report("allocated per frame", Measure.AllocatedBytes(Frame), "bytes");
    }

    private static IEnumerator<Wait> Blink()
    {
        while (true)
        {
            // The two waits alternate between one frame and 0.1 s, about six frames at this step.
            yield return Wait.NextFrame;
            yield return Wait.Seconds(0.1f);
        }
    }

    private sealed class Mover : Component, IUpdate
    {
        private float distance;

        public void Update() => distance += World.Clock.DeltaTime;
    }
}
