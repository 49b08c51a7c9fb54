using Quellmark.Engine;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.Accounts;

/// <summary>Who is who: the ids by which players log in, and the tickets that they get for it. The store sees only their hashes.</summary>
public sealed class Logins(Clock clock, Store store)
{
    private const int HashLength = 64;

    /// <summary>Long enough for a machine that sleeps with the game open. A client never renews it by itself: that would end another's.</summary>
    private static readonly TimeSpan ticketLife = TimeSpan.FromDays(30);

    /// <summary>The player to whom an id of this kind belongs.</summary>
    public string? FindPlayer(string kind, string loginId) =>
        store.Text("SELECT player FROM identities WHERE kind = ?1 AND hash = ?2", kind, Secrets.Hash(loginId));

    /// <summary>
    /// Completes the hashes of ids that lead to players here. Who asks proves with the first half that he knows an id, and sees by the
    /// second that it is known here.
    /// </summary>
    public List<string> Complete(string kind, IEnumerable<string> firstHalves) =>
    [
        .. from half in firstHalves
           where half.Length == HashLength / 2
           let hash = store.Text("SELECT hash FROM identities WHERE kind = ?1 AND hash > ?2 AND hash < ?2 || 'g'", kind, half)
           where hash is not null
           select hash[half.Length..],
    ];

    /// <summary>From now on this id leads to this player, to whomever it led before.</summary>
    public void Link(string kind, string loginId, string playerId) =>
        store.Run("INSERT OR REPLACE INTO identities VALUES (?1, ?2, ?3)", kind, Secrets.Hash(loginId), playerId);

    /// <summary>The kind of each id that leads to a player.</summary>
    public List<string> KindsOf(string playerId) =>
        store.Rows("SELECT kind FROM identities WHERE player = ?1", row => row.GetString(0), playerId);

    /// <summary>The ticket before stays good until the new one <see cref="HasCome"/>: a window may get no further than its login.</summary>
    public string NewTicket(string playerId)
    {
        string ticket = Secrets.New();
        store.Run("INSERT OR REPLACE INTO tickets VALUES (?1, 0, ?2, ?3)", playerId, Secrets.Hash(ticket), clock.Utc + ticketLife);
        return ticket;
    }

    /// <summary>The window with this ticket has reached the game server. A new one takes the place of the one before.</summary>
    public void HasCome(string ticket) =>
        store.Run("UPDATE OR REPLACE tickets SET has_come = 1 WHERE hash = ?1 AND has_come = 0", Secrets.Hash(ticket));

    /// <summary>For a player who is still there: he would get a new ticket only by starting his game again.</summary>
    public void Prolong(string playerId) => store.Run("UPDATE tickets SET ends = ?2 WHERE player = ?1", playerId, clock.Utc + ticketLife);

    /// <summary>The player who holds a ticket; none for one that is wrong or old.</summary>
    public string? HolderOf(string ticket) =>
        store.Text("SELECT player FROM tickets WHERE hash = ?1 AND ends > ?2", Secrets.Hash(ticket), clock.Utc);
}
