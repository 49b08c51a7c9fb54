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
    public void Add<T>(MessageType<T> type, Action<T> handler, string? filter = null) =>
        bus.Join(type, Keep(type, message => handler((T)message.Data!), filter), filter);

    /// <summary>The same for whoever also has to know who sent it, or to whom.</summary>
    public void Add<T>(MessageType<T> type, Action<T, Message> handler, string? filter = null) =>
        bus.Join(type, Keep(type, message => handler((T)message.Data!, message), filter), filter);

    /// <summary>Hears from the next update of the bus on.</summary>
    public void AddLater<T>(MessageType<T> type, Action<T> handler, string? filter = null) =>
        bus.JoinLater(type, Keep(type, message => handler((T)message.Data!), filter), filter);

    /// <inheritdoc cref="AddLater{T}(MessageType{T}, Action{T}, string?)"/>
    public void AddLater<T>(MessageType<T> type, Action<T, Message> handler, string? filter = null) =>
        bus.JoinLater(type, Keep(type, message => handler((T)message.Data!, message), filter), filter);

    public void Clear()
    {
        clearings++;

        foreach (var (type, listener, filter) in all)
            bus.Leave(type, listener, filter);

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
