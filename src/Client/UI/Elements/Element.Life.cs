using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

// What an element has going on beside its looks, and when that ends.
public partial class Element
{
    private HabitList? habits;
    private Routines? routines;
    private Action? stopListening;

    /// <summary>What it does by itself: turning, pulsing, answering to the back key.</summary>
    public HabitList Habits => habits ??= new HabitList(this);

    /// <summary>Starts a routine that ends when the element is hidden.</summary>
    public Routine StartRoutine(IEnumerator<Wait> body) => (routines = (Canvas?.World ?? World.Current).Routines).Start(body, this);

    public void StopRoutines() => routines?.StopAll(this);

    /// <summary>Hears a message of the bus from its next update on, shown or not, until the element is destroyed.</summary>
    public void Listen(string type, Action<Message> handler, string? filter = null)
    {
        var bus = (Canvas?.World ?? World.Current).Bus;
        bus.Listen(type, Hear, filter);
        stopListening += () => bus.Remove(type, Hear, filter);

        void Hear(Message message)
        {
            if (!IsDestroyed)
                handler(message);
        }
    }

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
        stopListening?.Invoke();
        OnDestroyed();
    }
}
