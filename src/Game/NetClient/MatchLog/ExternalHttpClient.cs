using System.Text.Json;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>Reads the match log for the screens. Every question gets one answer; after a failure of any kind it is none.</summary>
public sealed class ExternalHttpClient : Singleton<ExternalHttpClient>
{
    private const string Link = QMNetConst.MESSAGE_BATTLE_CLIENT_FILTER;

    private readonly World world = World.Current;
    private readonly BusListeners answer = new(World.Current.Bus);

    /// <summary>The session id of the match that the player was last sent to.</summary>
    public int curRoomID { get; set; }

    /// <summary>The answer to <see cref="FetchMatchFromBattleServer"/>; none until it has come.</summary>
    public MatchInfoPacket? latestMatchInfo { get; private set; }

    /// <param name="version">That of the board which the caller holds.</param>
    public void FetchBattleLogs(string playerId, int version, Action<BattleLogBoardModel?> callback) =>
        HttpRequestManager.Instance.SendRequest<FetchBattleLogsResponse>(
            new FetchBattleLogs2ESRequest(playerId, version), answer => callback(Unpack<BattleLogBoardModel>(answer, answer.board)));

    public void FetchMatchInfo(string matchInfoID, Action<MatchInfoPacket?> callback) =>
        FetchMatch(new FetchMatch2ESRequest(matchInfoID), callback);

    public void FetchNewestMatchInfo(string playerId, Action<MatchInfoPacket?> callback) =>
        FetchMatch(new FetchNewestMatch2ESRequest(curRoomID, playerId), callback);

    /// <summary>Asks the running match how it stands. Outside a match it does nothing: only the match log can tell then.</summary>
    /// <param name="round">The one that the player is in, if he sits at a table.</param>
    public void FetchMatchFromBattleServer(int? round)
    {
        // Else a result that is shown in the menu could come with the numbers of an earlier match.
        latestMatchInfo = null;

        if (round is not { } current || VNNetClient.Instance?.CurrentMatch is null)
            return;

        if (answer.IsEmpty)
            answer.AddLater(MessageType.OnUserViewStatistic, OnUserViewStatistic, Link);

        world.Bus.Post(this, MessageType.OnUserRequestViewStatistic, current, Link);
    }

    private void OnUserViewStatistic(MatchInfoPacket match)
    {
        answer.Clear();
        latestMatchInfo = match;
    }

    private void FetchMatch(MatchLogRequest request, Action<MatchInfoPacket?> callback) =>
        HttpRequestManager.Instance.SendRequest<FetchMatch2ESResponse>(
            request, answer => callback(Unpack<MatchInfoPacket>(answer, answer.match)));

    private T? Unpack<T>(HttpResponseBase answer, string? json) where T : class
    {
        if (answer.error != 0 || string.IsNullOrEmpty(json))
            return null;

        try
        {
            return MatchLogJson.Read<T>(json);
        }
        catch (JsonException failure)
        {
            world.Log.Error($"Error at HttpResponse:{failure.Message}");
            return null;
        }
    }
}
