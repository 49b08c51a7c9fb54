using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>
/// Writes the match into the match log: who plays, and once for each player how far he came. It also keeps how the match stood in
/// every round, for players who ask meanwhile. A log that does not answer costs the match nothing.
/// </summary>
/// <param name="logAddress">The address before every command.</param>
public sealed class ExternalHttpServer(QMServerGameManager match, string logAddress)
{
    private readonly Log log = match.World.Log;
    private readonly HashSet<string> diedPlayerId = [];
    private readonly Dictionary<int, MatchInfoPacket> snapshotRoundLogs = [];

    // What has happened before the log has named the match.
    private readonly List<Action<string>> unposted = [];
    private BattleServerConnectionInfoPacket? cachesInfoPacket;

    /// <summary>Nothing is posted; the rounds are kept all the same.</summary>
    public bool disableHttp { get; set; }

    /// <summary>The log's name for this match; none until it has answered.</summary>
    public string? curMatchInfoID { get; private set; }

    public void MakeAMatchInfo(BattleServerConnectionInfoPacket info, bool[] areBots)
    {
        // The log is read by everybody, and the secret is of no use here.
        cachesInfoPacket = info = info.WithoutSecret();

        if (!disableHttp)
            HttpRequestManager.Instance.SendRequest<MakeMatchInfo2ESResponse>(
                new MakeMatchInfo2ESRequest(info, areBots), OnMatchMade, logAddress);
    }

    public void UpdateChessOfRealDiedPlayers() =>
        ReportDone(MatchLogRequest.URL_UPDATE_DIED, seat => seat.playerHP < 1);

    /// <summary>Reports everybody who is left, in the place that he has now.</summary>
    public void UpdateMatchStatusEnd() => ReportDone(MatchLogRequest.URL_UPDATE_END_BATTLE, _ => true);

    /// <summary>Tells how far everybody has come who still plays: a match can be cut short before its server can write the end.</summary>
    public void UpdateRound() =>
        Report(MatchLogRequest.URL_UPDATE_ROUND, Standings(seat => !diedPlayerId.Contains(seat.MessageFilter)));

    /// <summary>Replaces one of the same round: who looks early sees the boards before anybody has set them up.</summary>
    public MatchInfoPacket? SnapshotCurrentRoundLog()
    {
        if (cachesInfoPacket is not { } info || match.round < 1)
            return null;

        var lines = Standings().ConvertAll(standing => LineOf(standing, info));
        lines.FirstOrDefault()?.matchInfoID = curMatchInfoID;
        return snapshotRoundLogs[match.round] = new MatchInfoPacket { duration = match.matchLength, logs = lines };
    }

    /// <summary>Of a round that has not come so far, the one before; of any other, the present one.</summary>
    public MatchInfoPacket? getSnapshotLog(int round)
    {
        var snapshot = Known(round) ?? Known(round - 1) ?? Known(match.round) ?? SnapshotCurrentRoundLog();

        // The boards are those from before the fights; the score has to know how these have ended.
        foreach (var line in snapshot?.logs ?? [])
        {
            var seat = match.userManagers.First(seat => seat.MessageFilter == line.playfabID);

            (line.winRound, line.totalRound) = ScoreOf(seat);
        }

        return snapshot;

        MatchInfoPacket? Known(int round) => snapshotRoundLogs.GetValueOrDefault(round);
    }

    /// <summary>How far everybody has come until now, the first place first.</summary>
    public List<MatchStanding> Standings() => Standings(_ => true);

    private void OnMatchMade(MakeMatchInfo2ESResponse answer)
    {
        if (answer is not { error: 0, matchInfoID: { Length: > 0 } id })
        {
            log.Warning($"MakeAMatchInfo error {answer.error}");
            return;
        }

        curMatchInfoID = id;
        unposted.ForEach(post => post(id));
        unposted.Clear();
    }

    /// <summary>Reports everybody once; those of whom the log has not heard go with the next report.</summary>
    private void ReportDone(string command, Func<QMGameManager, bool> isDone)
    {
        var players = Standings(seat => isDone(seat) && diedPlayerId.Add(seat.MessageFilter));
        Report(command, players, lost: () => diedPlayerId.ExceptWith(players.Select(player => player.PlayerId)));
    }

    private void Report(string command, List<MatchStanding> players, Action? lost = null)
    {
        if (disableHttp || cachesInfoPacket is not { sessionId: int session })
            return;

        int length = match.matchLength;

        if (players.Count == 0)
            return;

        if (curMatchInfoID is not null)
        {
            Post(curMatchInfoID);
            return;
        }

        log.Warning("Battle Log, End: curMatchInfoID is null");
        unposted.Add(Post);

        void Post(string id) => HttpRequestManager.Instance.SendRequest<UpdateMatchStatusEnd2ESResponse>(
            new UpdateMatchStatusEnd2ESRequest(command, session, length, id, players), answer =>
            {
                if (answer.error == HttpResponseBase.NoAnswer)
                    lost?.Invoke();
            }, logAddress);
    }

    private List<MatchStanding> Standings(Func<QMGameManager, bool> isWanted) =>
        [.. match.userManagers.Index().Where(place => isWanted(place.Item)).Select(place => StandingOf(place.Item, place.Index + 1))];

    /// <summary>
    /// Rounds that are not won are shown as lost. So only those count in which he has fought, and not before it is known how that ended.
    /// </summary>
    private (int Won, int Played) ScoreOf(QMGameManager seat)
    {
        var (won, notWon) = match.cachingResult.Of(seat.MessageFilter);
        return (won, won + notWon);
    }

    private MatchStanding StandingOf(QMGameManager seat, int rank)
    {
        var (army, score) = (seat.piecesManager.Army, ScoreOf(seat));

        return new MatchStanding(
            seat.MessageFilter, rank, score.Won, score.Played,
            [.. army.Select(piece => piece.Id)], [.. army.Select(piece => piece.Star)]);
    }

    private static BattleLogPacket LineOf(MatchStanding standing, BattleServerConnectionInfoPacket info)
    {
        int index = Array.IndexOf(info.userPFIDs ?? [], standing.PlayerId);

        return new BattleLogPacket
        {
            playfabID = standing.PlayerId,
            rank = standing.Rank,
            displayName = info.usernames?.ElementAtOrDefault(index),
            avatar = info.userAvatars?.ElementAtOrDefault(index) ?? 0,
            avatarFrame = info.userAvatarFrames?.ElementAtOrDefault(index) ?? 0,
            leagueIcon = info.userRanks?.ElementAtOrDefault(index) ?? 0,
            kingAvatar = info.userKings?.ElementAtOrDefault(index) ?? 0,
            winRound = standing.RoundsWon,
            totalRound = standing.Round,
            chessPies = [.. standing.Pieces],
            chessStars = [.. standing.Stars],
        };
    }
}
