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
    private readonly List<(string Recipient, Action Post)> held = [];

    public void Add<T>(object? sender, string recipient, MessageType<T> type, T data) =>
        held.Add((recipient, () => World.Current.Bus.Post(sender, type, data)));

    /// <summary>Posts what was held for this recipient, to everybody and in the order in which it came, and forgets it.</summary>
    public void Deliver(string recipient)
    {
        var due = held.FindAll(entry => entry.Recipient == recipient);
        held.RemoveAll(entry => entry.Recipient == recipient);

        foreach (var (_, post) in due)
            post();
    }
}
