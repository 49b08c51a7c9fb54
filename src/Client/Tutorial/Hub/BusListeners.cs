using Quellmark.Engine;

namespace Quellmark.Client.Tutorial;

/// <summary>Listeners on the bus that begin at once and end together, also in the middle of a delivery.</summary>
internal sealed class BusListeners
{
    private Action? leave;
    private int clearings;

    public bool IsEmpty => leave is null;

    public void Add(string type, Action<Message> handler, string? filter = null)
    {
        var (bus, before) = (World.Current.Bus, clearings);
        Action<Message> listener = message =>
        {
            if (clearings == before)
                handler(message);
        };

        bus.ListenNow(type, listener, filter);
        leave += () => bus.Remove(type, listener, filter);
    }

    public void Clear()
    {
        clearings++;
        leave?.Invoke();
        leave = null;
    }
}
