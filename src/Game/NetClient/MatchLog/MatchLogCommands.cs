using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A command for the service that keeps the log of all matches. Its form begins with the access key.</summary>
public abstract class MatchLogRequest(string command) : HttpRequestBase(command)
{
    // Posted by battle servers
    public const string URL_CREATE = "createMatchInfo";
    public const string URL_UPDATE_ROUND = "updateRound";
    public const string URL_UPDATE_DIED = "updateDied";
    public const string URL_UPDATE_END_BATTLE = "updateMatchStatusEnd";
    public const string URL_UPDATE_REWARD = "updateReward";

    // Posted by clients
    public const string URL_FETCH_LOGS = "fetchLogBoard";
    public const string URL_FETCH_MATCH = "fetchMatch";
    public const string URL_FETCH_NEWEST_MATCH = "fetchNewestMatch";

    public sealed override WebForm GetData()
    {
        var form = new WebForm { { "key", World.Current.Get<Deployment>().MatchLogKey } };
        Fill(form);
        return form;
    }

    protected abstract void Fill(WebForm form);
}

/// <summary>A match begins.</summary>
/// <param name="listBot">One entry for each of the record's players.</param>
public sealed class MakeMatchInfo2ESRequest(BattleServerConnectionInfoPacket info, bool[] listBot) : MatchLogRequest(URL_CREATE)
{
    protected override void Fill(WebForm form)
    {
        form.Add("info", MatchLogJson.Write(info));
        form.Add("listBot", MatchLogJson.Write(listBot));
    }
}

public sealed class MakeMatchInfo2ESResponse : HttpResponseBase
{
    public string? matchInfoID;
}

/// <summary>How far a player came, and with which pieces.</summary>
/// <param name="Rank">1 for the winner.</param>
public sealed record MatchStanding(string PlayerId, int Rank, int RoundsWon, int Round, int[] Pieces, int[] Stars);

/// <summary>How some players stand after a round, or how they have ended: their kings have fallen, or the match is over.</summary>
public sealed class UpdateMatchStatusEnd2ESRequest(
    string command, int session, int matchLength, string matchInfoID, IReadOnlyList<MatchStanding> players) : MatchLogRequest(command)
{
    protected override void Fill(WebForm form)
    {
        form.Add("session", session);
        form.Add("matchLength", matchLength);
        form.Add("matchInfoID", matchInfoID);
        form.Add("userPFIDs", Column(player => player.PlayerId));
        form.Add("listWinRound", Column(player => player.RoundsWon));
        form.Add("listRound", Column(player => player.Round));
        form.Add("listChess", Column(player => player.Pieces));
        form.Add("listStarOfChess", Column(player => player.Stars));
        form.Add("rank", Column(player => player.Rank));
    }

    private string Column<T>(Func<MatchStanding, T> value) => MatchLogJson.Write(players.Select(value).ToArray());
}

public sealed class UpdateMatchStatusEnd2ESResponse : HttpResponseBase;

/// <summary>What a match has done to a player's rank.</summary>
public sealed class UpdateMatchReward2ESRequest(string playerId, int session, BattleRewardData reward) : MatchLogRequest(URL_UPDATE_REWARD)
{
    protected override void Fill(WebForm form)
    {
        form.Add("playfabID", playerId);
        form.Add("rankPoint", reward.newRankPoint);
        form.Add("changeBalancePoint", reward.rankPointBalanceChanged);
        form.Add("rank", reward.idxRank + 1);
        form.Add("session", session);
    }
}

public sealed class UpdateMatchReward2ESResonse : HttpResponseBase;

/// <param name="version">That of the board which the client holds.</param>
public sealed class FetchBattleLogs2ESRequest(string playerId, int version) : MatchLogRequest(URL_FETCH_LOGS)
{
    protected override void Fill(WebForm form)
    {
        form.Add("id", playerId);
        form.Add("version", version);
    }
}

public sealed class FetchBattleLogsResponse : HttpResponseBase
{
    /// <summary>A <see cref="BattleLogBoardModel"/> in JSON.</summary>
    public string? board;
}

public sealed class FetchMatch2ESRequest(string matchInfoID) : MatchLogRequest(URL_FETCH_MATCH)
{
    protected override void Fill(WebForm form) => form.Add("id", matchInfoID);
}

/// <param name="room">The match's session id.</param>
public sealed class FetchNewestMatch2ESRequest(int room, string playerId) : MatchLogRequest(URL_FETCH_NEWEST_MATCH)
{
    protected override void Fill(WebForm form)
    {
        form.Add("room", room);
        form.Add("id", playerId);
    }
}

public sealed class FetchMatch2ESResponse : HttpResponseBase
{
    /// <summary>A <see cref="MatchInfoPacket"/> in JSON.</summary>
    public string? match;
}
