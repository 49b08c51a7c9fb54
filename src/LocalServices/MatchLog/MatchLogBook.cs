using Quellmark.Engine;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Matches;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.MatchLog;

/// <summary>Who played which match, how far, and with which pieces: one line for each seat. A match's id here is its session's.</summary>
public sealed class MatchLogBook(Log log, Clock clock, Store store)
{
    /// <summary>The most matches that a player's board shows.</summary>
    private const int BoardLength = 30;

    /// <summary>The matches that are over for a player, the latest first. Its version grows with every change to any of them.</summary>
    public BattleLogBoardModel BoardOf(string playerId) => new()
    {
        version = (int)store.Number("SELECT sum(changes) FROM match_lines WHERE player = ?1", playerId),
        logs = Lines("player = ?1 AND NOT is_running ORDER BY match DESC LIMIT ?2", playerId, BoardLength),
    };

    /// <summary>Those who still play stand first, then the others by their places.</summary>
    public MatchInfoPacket? Find(int matchId) => LinesOf(matchId) is { Count: > 0 } lines
        ? new() { duration = (int)store.Number("SELECT max(seconds) FROM match_lines WHERE match = ?1", matchId), logs = lines }
        : null;

    /// <summary>The match to which the player sat down last.</summary>
    public int NewestOf(string playerId) => (int)store.Number("SELECT max(match) FROM match_lines WHERE player = ?1", playerId);

    internal void Begin(int matchId, IEnumerable<BattleLogPacket> lines)
    {
        // A match that never began may have had this number before a restart.
        store.Run("DELETE FROM match_lines WHERE match = ?1", matchId);

        // An empty seat has no id.
        foreach (var line in lines.Where(line => !string.IsNullOrEmpty(line.playfabID)).DistinctBy(line => line.playfabID))
            store.Run("INSERT INTO match_lines (match, player, line) VALUES (?1, ?2, ?3)", matchId, line.playfabID, StoredRecord.Of(line));
    }

    /// <summary>False when there is no such line.</summary>
    /// <param name="seconds">How long the match has lasted, as far as the caller knows.</param>
    internal bool Change(int matchId, string? playerId, int seconds, Action<BattleLogPacket> change)
    {
        if (LinesOf(matchId).Find(line => line.playfabID == playerId) is not { } line)
            return false;

        change(line);

        store.Run(
            """
            UPDATE match_lines SET line = ?3, is_running = ?4, seconds = max(seconds, ?5), changes = changes + 1
            WHERE match = ?1 AND player = ?2
            """,
            matchId, playerId, StoredRecord.Of(line), line.running, seconds);

        return true;
    }

    /// <summary>The place for which a player was paid is the one that he finds in his log.</summary>
    internal void NoteReward(Seat seat) => Change(seat.MatchId, seat.PlayerId, seat.Reward!.matchLength, line =>
    {
        Place(line, seat.Reward.idxRank + 1);
        (line.rank, line.mode, line.leagueIcon) = (seat.Reward.idxRank + 1, (int)seat.Mode, seat.Reward.newRank);
        (line.rankPoint, line.changeBalancePoint) = (seat.Reward.newRankPoint, seat.Reward.rankPointBalanceChanged);
    });

    /// <summary>Ends the lines that a battle server has left open. Without standings they never had a place, and go.</summary>
    internal void Close(int matchId, RoundRewardPacket? standings)
    {
        foreach (var (index, playerId) in (standings?.listUserId ?? []).Index())
        {
            Change(matchId, playerId, standings!.matchLength, line => Place(line, standings.PlaceOf(index) + 1));
        }

        store.Run("DELETE FROM match_lines WHERE match = ?1 AND is_running", matchId);
    }

    /// <summary>Gives a line its place, unless it has one. From then on it is counted how long ago the player's match was.</summary>
    internal void Place(BattleLogPacket line, int rank)
    {
        if (line.running)
            (line.rank, line.running, line.createTime) = (rank, false, (long)(clock.Utc - DateTime.UnixEpoch).TotalSeconds);
    }

    private List<BattleLogPacket> LinesOf(int matchId) => [.. Lines("match = ?1 ORDER BY player", matchId).OrderBy(line => line.rank)];

    private List<BattleLogPacket> Lines(string condition, params ReadOnlySpan<object?> values) =>
    [
        .. store.Rows(
            $"SELECT line, match, player FROM match_lines WHERE {condition}",
            row => row.SoundRecordAt<BattleLogPacket>(0, log, $"the line of {row.GetString(2)} in match {row.GetInt32(1)}"),
            values).OfType<BattleLogPacket>(),
    ];
}
