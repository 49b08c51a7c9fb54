using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

// What an element has going on beside its looks, and when that ends.
public partial class Element
{
    private HabitList? habits;
    private Routines? routines;
    private BusListeners? listeners;

    /// <summary>What it does by itself: turning, pulsing, answering to the back key.</summary>
    public HabitList Habits => habits ??= new HabitList(this);

    /// <summary>Starts a routine that ends when the element is hidden.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => (routines = World.Routines).Start(body, this);

    public void StopRoutines() => routines?.StopAll(this);

    /// <summary>Hears a message of the bus from its next update on, shown or not, until the element is destroyed.</summary>
    public void Listen<T>(MessageType<T> type, Action<T> handler, string? filter = null) =>
        (listeners ??= new BusListeners(World.Bus)).AddLater(type, handler, filter);

    protected virtual void OnDestroyed()
    {
    }

    private void FollowShown()
    {
        if (!IsShown)
            StopRoutines();

        habits?.FollowShown();
    }

    private void EndLife()
    {
        listeners?.Clear();
        OnDestroyed();
    }
}
