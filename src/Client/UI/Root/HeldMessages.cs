using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>Who may be written to before he exists.</summary>
public static class UIRecipientName
{
    public const string MenuScrollController = "MenuScrollController";
    public const string DailyTournamentComp = "DailyTournamentComp";
}

/// <summary>Messages for the parts of a scene that is not loaded yet. Each part fetches its own when it starts.</summary>
public sealed class HeldMessages
{
    private readonly List<(Message Message, float Delay)> held = [];

    public void Add(object? sender, string recipient, string type, object? data = null, float delay = 0) =>
        held.Add((new Message(sender, type, recipient, data), delay));

    /// <summary>Posts what was held for this recipient, to everybody and in the order in which it came, and forgets it.</summary>
    public void Deliver(string recipient)
    {
        var due = held.FindAll(entry => entry.Message.Recipient == recipient);
        held.RemoveAll(entry => entry.Message.Recipient == recipient);

        foreach (var (message, delay) in due)
            World.Current.Bus.Post(message.Sender, message.Type, data: message.Data, delay: delay);
    }
}
