namespace Quellmark.Engine;

/// <summary>
/// Listeners that end together. The bus lets a listener go with its next update; these hear nothing more from the moment in which they
/// are cleared, also in the middle of a delivery.
/// </summary>
public sealed class BusListeners(MessageBus bus)
{
    private readonly List<(string Type, Action<Message> Listener, string? Filter)> all = [];
    private int clearings;

    public bool IsEmpty => all.Count == 0;

    /// <summary>The very next message is heard already.</summary>
    public void Add(string type, Action<Message> handler, string? filter = null) =>
        bus.ListenNow(type, Keep(type, handler, filter), filter);

    /// <summary>The same for a message that is nothing without its data.</summary>
    public void Add<T>(string type, Action<T> handler, string? filter = null) => Add(type, message =>
    {
        if (message.Data is T data)
            handler(data);
    }, filter);

    /// <summary>Hears from the next update of the bus on.</summary>
    public void AddLater(string type, Action<Message> handler, string? filter = null) =>
        bus.Listen(type, Keep(type, handler, filter), filter);

    public void Clear()
    {
        clearings++;

        foreach (var (type, listener, filter) in all)
            bus.Remove(type, listener, filter);

        all.Clear();
    }

    private Action<Message> Keep(string type, Action<Message> handler, string? filter)
    {
        int before = clearings;
        Action<Message> listener = message =>
        {
            if (clearings == before)
                handler(message);
        };

        all.Add((type, listener, filter));
        return listener;
    }
}
