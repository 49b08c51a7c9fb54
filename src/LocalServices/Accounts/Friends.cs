using Quellmark.Engine;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.Accounts;

/// <summary>Two players are friends when each has asked for the other. Those who have shared a table lately may want to be.</summary>
public sealed class Friends(Clock clock, Store store)
{
    /// <summary>The most friends that a player may have, and the most requests that may be open to him or from him.</summary>
    public const int Most = 100;

    private static readonly TimeSpan lately = TimeSpan.FromDays(14);

    public bool HasAsked(string player, string other) =>
        store.Number("SELECT 1 FROM friends WHERE player = ?1 AND other = ?2", player, other) == 1;

    public bool AreFriends(string one, string other) => HasAsked(one, other) && HasAsked(other, one);

    public List<string> Of(string player) => [.. AskedBy(player).Intersect(Asking(player))];

    /// <summary>Those who wait for the player's answer.</summary>
    public List<string> RequestsTo(string player) => [.. Asking(player).Except(AskedBy(player))];

    /// <summary>Asks, or accepts; false when a list is full.</summary>
    public bool TryAsk(string player, string other)
    {
        if (Of(player).Count >= Most || !HasAsked(other, player) && RequestsTo(other).Count >= Most)
            return false;

        store.Run("INSERT OR IGNORE INTO friends VALUES (?1, ?2, ?3)", player, other, clock.Utc);

        // Nobody makes room by hand among those who never answer: the oldest question is taken back.
        store.Run(
            """
            DELETE FROM friends WHERE player = ?1 AND other IN (
                SELECT asked.other FROM friends AS asked
                WHERE asked.player = ?1 AND NOT EXISTS (SELECT 1 FROM friends WHERE player = asked.other AND other = ?1)
                ORDER BY asked.since DESC LIMIT -1 OFFSET ?2)
            """,
            player, Most);

        return true;
    }

    /// <summary>Ends a friendship, or a request of either.</summary>
    public void Part(string one, string other) =>
        store.Run("DELETE FROM friends WHERE player = ?1 AND other = ?2 OR player = ?2 AND other = ?1", one, other);

    /// <summary>These people have sat down at one table.</summary>
    public void NoteMatch(IReadOnlyList<string> players)
    {
        foreach (string player in players)
        {
            store.Run("DELETE FROM tablemates WHERE player = ?1 AND last < ?2", player, clock.Utc - lately);

            foreach (string other in players.Where(other => other != player))
            {
                store.Run(
                    "INSERT INTO tablemates VALUES (?1, ?2, 1, ?3) ON CONFLICT DO UPDATE SET matches = matches + 1, last = ?3",
                    player, other, clock.Utc);
            }
        }
    }

    /// <summary>With whom the player has played lately and how often, the most frequent first.</summary>
    public List<(string Player, int Matches)> TablematesOf(string player) => store.Rows(
        "SELECT other, matches FROM tablemates WHERE player = ?1 AND last >= ?2 ORDER BY matches DESC, last DESC, other",
        row => (row.GetString(0), row.GetInt32(1)), player, clock.Utc - lately);

    private List<string> AskedBy(string player) =>
        store.Rows("SELECT other FROM friends WHERE player = ?1 ORDER BY other", row => row.GetString(0), player);

    private List<string> Asking(string player) =>
        store.Rows("SELECT player FROM friends WHERE other = ?1 ORDER BY player", row => row.GetString(0), player);
}
