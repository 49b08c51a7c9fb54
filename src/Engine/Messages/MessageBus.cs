namespace Quellmark.Engine;

/// <summary>
/// Named messages between parts that do not know each other.
/// <para>
/// A message with delay 0 is delivered inside the call, however deeply calls are nested; its failure reaches
/// the poster. <see cref="NextUpdate"/> delivers at the next update of the bus, a positive delay after that
/// many seconds of game time.
/// </para>
/// <para>
/// A listener without a filter hears every message of its type. One with a filter hears only the messages whose
/// recipient equals it, whatever the case of the letters.
/// </para>
/// </summary>
public sealed class MessageBus(Clock clock, Log log)
{
    /// <summary>The delay that means "at the next update".</summary>
    public const float NextUpdate = -1;

    private readonly Dictionary<string, Channel> channels = [];
    private readonly List<(string Type, Listener Listener)> leaving = [];
    private readonly List<(string Type, Listener Listener)> joining = [];
    private readonly DueQueue<Message> timed = new();
    private List<Message> next = [];
    private List<Message> delivering = [];

    /// <summary>Sees every message just before its listeners, for whoever watches the game at work.</summary>
    public event Action<Message>? Passing;

    /// <summary>Without a recipient only listeners without a filter hear it.</summary>
    public void Post<T>(object? sender, MessageType<T> type, T data, string? recipient = null, float delay = 0) =>
        Send(new Message(sender, type, recipient, data), delay);

    /// <inheritdoc cref="Post{T}"/>
    public void Post(object? sender, MessageType<NoData> type, string? recipient = null, float delay = 0) =>
        Send(new Message(sender, type, recipient, Data: null), delay);

    /// <summary>For whoever hears as long as the world lives; others take <see cref="BusListeners"/>.</summary>
    public void ListenNow<T>(MessageType<T> type, Action<T> handler, string? filter = null) =>
        Join(type, message => handler((T)message.Data!), filter);

    /// <summary>How many listeners there are, those who wait to be counted included. For finding leaks.</summary>
    public int ListenerCount => channels.Values.Sum(channel => channel.Count) + joining.Count - leaving.Count;

    internal void Join(string type, Action<Message> listener, string? filter) => ChannelOf(type).Add(new Listener(listener, filter));

    internal void JoinLater(string type, Action<Message> listener, string? filter) => joining.Add((type, new Listener(listener, filter)));

    /// <summary>Ends a listener at the next update; one that has not even begun never will.</summary>
    internal void Leave(string type, Action<Message> handler, string? filter)
    {
        var listener = (type, new Listener(handler, filter));
        int waiting = joining.LastIndexOf(listener);

        if (waiting >= 0)
            joining.RemoveAt(waiting);
        else
            leaving.Add(listener);
    }

    internal void Update()
    {
        foreach (var (type, listener) in leaving)
            ChannelOf(type).Remove(listener);

        leaving.Clear();

        foreach (var (type, listener) in joining)
            ChannelOf(type).Add(listener);

        joining.Clear();

        (delivering, next) = (next, delivering);

        foreach (var message in delivering)
            DeliverSafely(message);

        delivering.Clear();

        while (timed.TryTake(clock.Time, out var message))
            DeliverSafely(message);
    }

    private void Send(in Message message, float delay)
    {
        if (delay == 0)
        {
            Passing?.Invoke(message);

            foreach (var listener in ListenersOf(message))
                listener.Handler(message);
        }
        else if (delay < 0)
        {
            next.Add(message);
        }
        else
        {
            timed.Add(message, clock.Time + delay);
        }
    }

    private void DeliverSafely(in Message message)
    {
        Passing?.Invoke(message);

        foreach (var listener in ListenersOf(message))
        {
            try
            {
                listener.Handler(message);
            }
            catch (Exception failure)
            {
                log.Failure($"{message.Type} at {listener.Handler.Target}", failure);
            }
        }
    }

    private Listener[] ListenersOf(in Message message) =>
        channels.TryGetValue(message.Type, out var channel) ? channel.For(message.Recipient) : [];

    private Channel ChannelOf(string type)
    {
        if (!channels.TryGetValue(type, out var channel))
            channels[type] = channel = new Channel();

        return channel;
    }

    private readonly record struct Listener(Action<Message> Handler, string? Filter);

    /// <summary>
    /// The listeners of one type. Who hears what is worked out once per recipient and kept until the listeners
    /// change; the arrays are never written to again, so a delivery can go on over its own.
    /// </summary>
    private sealed class Channel
    {
        private readonly List<Listener> listeners = [];
        private readonly Dictionary<string, Listener[]> byRecipient = new(StringComparer.OrdinalIgnoreCase);
        private Listener[]? withoutFilter;

        public int Count => listeners.Count;

        public void Add(Listener listener)
        {
            listeners.Add(listener);
            Forget();
        }

        public void Remove(Listener listener)
        {
            if (listeners.Remove(listener))
                Forget();
        }

        public Listener[] For(string? recipient)
        {
            if (recipient is null)
                return withoutFilter ??= listeners.FindAll(static listener => listener.Filter is null).ToArray();

            return byRecipient.TryGetValue(recipient, out var heard) ? heard : WorkOut(recipient);
        }

        private Listener[] WorkOut(string recipient) => byRecipient[recipient] =
            listeners.FindAll(listener => listener.Filter is null || listener.Filter.Equals(recipient, StringComparison.OrdinalIgnoreCase))
                .ToArray();

        private void Forget()
        {
            byRecipient.Clear();
            withoutFilter = null;
        }
    }
}
