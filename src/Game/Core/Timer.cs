using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// Frames and routines for game code that is no component: units' machines, buffs, skills.
/// Everything that runs here ends when the scene changes.
/// </summary>
public static class Timer
{
    private static Host Current => World.Current.Get<Host>();

    /// <summary>
    /// What runs once in every frame, in the order of adding. A pass runs over the list as it stood at its beginning;
    /// an entry that fails is logged and does not keep the others from running. Who adds an entry takes it out again.
    /// </summary>
    public static ActionList UpdateAction => Current.Actions;

    /// <summary>Starts a routine; its first stretch, up to the first wait, runs inside this call.</summary>
    public static Routine Run(IEnumerator<Wait> routine) => Current.Run(routine);

    /// <summary>
    /// Starts a routine that <paramref name="owner"/> can stop together with its others. The owner's own end does not
    /// stop it: a skill may outlive the unit that cast it.
    /// </summary>
    public static Routine Run(IEnumerator<Wait> routine, object owner) => Current.Run(routine, owner);

    /// <summary>Stops one routine of an owner. One that belongs to somebody else goes on, and none stops nothing.</summary>
    public static void StopRoutine(Routine? routine, object owner)
    {
        if (routine is not null)
            Current.Stop(owner, routine);
    }

    public static void StopAllRoutines(object owner) => Current.Stop(owner);

    /// <summary>Seconds of game time since a moment of game time.</summary>
    public static float From(double time) => (float)(World.Current.Clock.Time - time);

    /// <summary>
    /// Seconds since a moment of the clock that never stands still (<see cref="Clock.Seconds"/>), all of them multiplied by
    /// the time scale of now: while the game is paused nothing has passed.
    /// </summary>
    public static float FromSeconds(double seconds)
    {
        Clock clock = World.Current.Clock;
        return (float)(clock.Seconds - seconds) * clock.TimeScale;
    }

    private sealed class Host
    {
        private readonly World world = World.Current;
        private readonly List<(object Owner, Routine Routine)> owned = [];

        public Host() => world.Scenes.ActiveChanged += (_, _) => Clear();

        public ActionList Actions => world.FrameActions;

        public Routine Run(IEnumerator<Wait> routine) => world.Routines.Start(routine, this);

        public Routine Run(IEnumerator<Wait> body, object owner)
        {
            Routine routine = Run(body);
            owned.RemoveAll(static entry => entry.Routine.IsDone);

            if (!routine.IsDone)
                owned.Add((owner, routine));

            return routine;
        }

        /// <summary>Stops one routine of an owner, or all of them.</summary>
        public void Stop(object owner, Routine? routine = null)
        {
            for (int i = owned.Count - 1; i >= 0; i--)
            {
                if (!ReferenceEquals(owned[i].Owner, owner) || (routine is not null && owned[i].Routine != routine))
                    continue;

                world.Routines.Stop(owned[i].Routine);
                owned.RemoveAt(i);
            }
        }

        private void Clear()
        {
            world.FrameActions.Clear();
            world.Routines.StopAll(this);
            owned.Clear();
        }
    }
}
