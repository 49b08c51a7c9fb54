using System.Net;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.Matches;

/// <summary>A player's part in a match.</summary>
/// <param name="Reward">None while he plays.</param>
/// <param name="IsClaimed">He has been told of his reward.</param>
public sealed record Seat(int MatchId, string PlayerId, BattleMode Mode, BattleRewardData? Reward, bool IsClaimed, bool HasBonus)
{
    public bool IsSettled => Reward is not null;
}

/// <summary>
/// The matches in the store, and their settlement. A reward is written into its seat in the same transaction that pays it, and only a
/// seat without one is paid: so it happens once, whoever reports the end how often and whatever dies in between.
/// </summary>
public sealed class MatchBook(Services services)
{
    private const string SeatColumns = "SELECT match, player, mode, reward, is_claimed, has_bonus FROM seats";

    /// <summary>A player has left a match for good, whether or not his king had fallen.</summary>
    internal event Action<int, string>? GivenUp;

    /// <summary>A seat's reward is stored.</summary>
    internal event Action<Seat>? Settled;

    private Store Store => services.Store;

    internal int LastId => (int)Store.Number("SELECT max(id) FROM matches");

    public bool IsPlaying(string playerId) => RunningMatchOf(playerId) != 0;

    /// <summary>The match that is not over for the player; 0 for none.</summary>
    public int RunningMatchOf(string playerId) =>
        (int)Store.Number("SELECT match FROM seats WHERE player = ?1 AND reward IS NULL", playerId);

    /// <summary>Those of the players; bots have none. There are none for a match that is unknown, or that ended without a result.</summary>
    public List<Seat> SeatsOf(int matchId) => Seats($"{SeatColumns} WHERE match = ?1 ORDER BY player", matchId);

    public Seat? SeatOf(int matchId, string playerId) => SeatsOf(matchId).Find(seat => seat.PlayerId == playerId);

    public Seat? LastSeatOf(string playerId) =>
        Seats($"{SeatColumns} WHERE player = ?1 ORDER BY match DESC LIMIT 1", playerId).FirstOrDefault();

    /// <summary>The seat of which the player was told last, maybe from before his last match; without one, that of his last.</summary>
    internal Seat? LastToldSeatOf(string playerId) =>
        Seats($"{SeatColumns} WHERE player = ?1 ORDER BY is_claimed DESC, match DESC LIMIT 1", playerId).FirstOrDefault();

    /// <summary>The last match that is over for the player without his having been told how it ended.</summary>
    internal Seat? UntoldSeatOf(string playerId) =>
        Seats($"{SeatColumns} WHERE player = ?1 AND reward IS NOT NULL AND NOT is_claimed ORDER BY match DESC LIMIT 1", playerId)
            .FirstOrDefault();

    /// <summary>Settles a player who goes before his king has fallen. False when there was nothing to settle.</summary>
    public bool Leave(int matchId, string playerId) => Store.TryTransaction(() =>
    {
        GivenUp?.Invoke(matchId, playerId);

        if (SeatOf(matchId, playerId) is not { IsSettled: false } seat)
            return false;

        // All who still stand come before him. The ranking may not know yet of those who went just now.
        var standings = StandingsOf(matchId);
        List<string> gone = [.. SeatsOf(matchId).Where(other => other.IsSettled).Select(other => other.PlayerId), playerId];
        Settle(seat, standings is null ? GameConst.Seats - gone.Count : Standing(standings).Except(gone).Count(), standings);
        return true;
    });

    /// <summary>Where the matches were played to which somebody may still come back, as far as the store knows.</summary>
    internal static List<IPEndPoint> ServersOfUnfinished(Store store) => store.Rows(
        "SELECT address FROM matches WHERE NOT is_over AND EXISTS (SELECT 1 FROM seats WHERE match = id AND reward IS NULL)",
        row => IPEndPoint.Parse(row.GetString(0)));

    internal List<int> Unfinished() => Store.Rows("SELECT id FROM matches WHERE NOT is_over", row => row.GetInt32(0));

    /// <summary>What the services before these knew of a match's battle server. The ticket is without its secret.</summary>
    internal (BattleServerConnectionInfoPacket Ticket, string Seed, IPEndPoint Address) ServerOf(int matchId) => Store.Rows(
        "SELECT ticket, seed, address FROM matches WHERE id = ?1",
        row => (row.RecordAt<BattleServerConnectionInfoPacket>(0) ?? new() { sessionId = matchId }, row.GetString(1),
            IPEndPoint.Parse(row.GetString(2))), matchId).Single();

    internal void Begin(Table table, RunningMatch match)
    {
        Store.Run(
            "INSERT INTO matches (id, address, tournament, ticket, seed) VALUES (?1, ?2, ?3, ?4, ?5)",
            table.Id, match.Address.ToString(), table.TournamentId, StoredRecord.Of(match.Ticket.WithoutSecret()), match.Seed);

        foreach (string playerId in table.Players)
            Store.Run("INSERT INTO seats (match, player, mode) VALUES (?1, ?2, ?3)", table.Id, playerId, (int)table.ModeOf(playerId));

        services.Friends.NoteMatch(table.Players);
    }

    /// <summary>Takes the standings after a fight. Clients ask within seconds of a fall, long before the end is reported.</summary>
    internal void Report(RoundRewardPacket standings)
    {
        if (standings.listUserId is not { Length: <= GameConst.Seats } ids || ids.Length != standings.userHPs?.Length)
            throw new WireException("These are no standings.");

        Store.Transaction(() => Store.Run(
            "UPDATE matches SET standings = ?2 WHERE id = ?1", standings.sessionId, StoredRecord.Of(standings)));

        var standing = Standing(standings);
        SettleByRanking(standings, playerId => standing.Count <= 1 || !standing.Contains(playerId));
    }

    internal void NoteRound(int matchId, int round) =>
        Store.Transaction(() => Store.Run("UPDATE matches SET round = ?2 WHERE id = ?1", matchId, round));

    /// <summary>No more will be heard of a match. Those who still play keep the places that they had.</summary>
    internal void End(int matchId)
    {
        Dismiss(matchId, _ => true);

        Store.Transaction(() =>
        {
            // Before the first fight is over nobody has a place, so nobody wins or loses anything.
            Store.Run("DELETE FROM seats WHERE match = ?1 AND reward IS NULL", matchId);
            Store.Run("UPDATE matches SET is_over = 1, ticket = NULL, seed = '' WHERE id = ?1", matchId);
            services.MatchLog.Close(matchId, StandingsOf(matchId));
        });
    }

    /// <summary>Some who still play will not come back. They keep the places that they had after the last fight.</summary>
    internal void Dismiss(int matchId, Func<string, bool> isLost)
    {
        if (StandingsOf(matchId) is { } standings && HasFought(matchId))
            SettleByRanking(standings, isLost);
    }

    /// <summary>The player is told how his match has ended. Each seat gets a higher number than those that he was told before.</summary>
    internal void NoteTold(Seat seat) => Store.Run(
        "UPDATE seats SET is_claimed = 1 + (SELECT max(is_claimed) FROM seats WHERE player = ?2) WHERE match = ?1 AND player = ?2",
        seat.MatchId, seat.PlayerId);

    internal void NoteBonus(Seat seat) =>
        Store.Run("UPDATE seats SET has_bonus = 1 WHERE match = ?1 AND player = ?2", seat.MatchId, seat.PlayerId);

    private static List<string?> Standing(RoundRewardPacket standings) =>
        [.. standings.listUserId!.Where((_, i) => standings.userHPs![i] > 0)];

    private bool HasFought(int matchId) => Store.Number("SELECT round FROM matches WHERE id = ?1", matchId) > 1;

    private RoundRewardPacket? StandingsOf(int matchId) => Store
        .Rows(
            "SELECT standings FROM matches WHERE id = ?1",
            row => row.SoundRecordAt<RoundRewardPacket>(0, services.World.Log, $"the ranking of match {matchId}"), matchId)
        .FirstOrDefault();

    private List<Seat> Seats(string sql, object key) => Store.Rows(sql, row =>
    {
        var (matchId, playerId) = (row.GetInt32(0), row.GetString(1));

        // One that is damaged has been paid all the same.
        var reward = row.IsDBNull(3) ? null
            : row.SoundRecordAt<BattleRewardData>(3, services.World.Log, $"the reward of {playerId} in match {matchId}") ?? new();

        return new Seat(matchId, playerId, (BattleMode)row.GetInt32(2), reward, row.GetBoolean(4), row.GetBoolean(5));
    }, key);

    /// <summary>Each seat by itself: one that cannot be paid costs nobody else.</summary>
    private void SettleByRanking(RoundRewardPacket standings, Func<string, bool> isOver)
    {
        foreach (var seat in SeatsOf(standings.sessionId).Where(seat => !seat.IsSettled && isOver(seat.PlayerId)))
        {
            if (Array.IndexOf(standings.listUserId!, seat.PlayerId) is not (>= 0 and int index))
                continue;

            try
            {
                Store.Transaction(() => Settle(seat, standings.PlaceOf(index), standings));
            }
            catch (Exception failure)
            {
                services.World.Log.Failure($"the seat of {seat.PlayerId} in match {seat.MatchId}", failure);
            }
        }
    }

    /// <param name="place">0 for the winner.</param>
    private void Settle(Seat seat, int place, RoundRewardPacket? standings)
    {
        var account = services.Accounts.Find(seat.PlayerId) ?? throw new InvalidDataException("Its account is damaged.");
        int tournamentId = (int)Store.Number("SELECT tournament FROM matches WHERE id = ?1", seat.MatchId);
        var reward = new BattleRewardData
        {
            idxRank = (sbyte)Math.Min(place, GameConst.Seats - 1), matchLength = standings?.matchLength ?? 0,
        };

        Rewards.Pay(account, reward, tournamentId, HasFought(seat.MatchId));

        Store.Run("UPDATE seats SET reward = ?3 WHERE match = ?1 AND player = ?2", seat.MatchId, seat.PlayerId, StoredRecord.Of(reward));
        services.MatchLog.NoteReward(seat with { Reward = reward });
        services.Link.PushBalances(account);
        Store.AfterCommit(() => Settled?.Invoke(seat));

        if (tournamentId > 0)
            services.Link.PushRecords(account);
    }
}
