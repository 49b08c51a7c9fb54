using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// What the game server is told, so that it can settle rewards and send players back to a match that still runs.
public partial class QMBattleServer
{
    private const float SecondsAfterLastQuit = 3;

    private bool hasResults, hasEnded;

    private void ListenForReports()
    {
        Listeners.Add(MessageType.OnUpdateUserBattleResultToAPI, _ => ReportResults());
        Listeners.Add(MessageType.OnRoundChangedToAPI, _ => ReportRound());
        Listeners.Add(MessageType.OnEndBattleToAPI, _ => ReportEnd());
        Listeners.Add(MessageType.OnUserQuitGameViaServer, OnUserQuitGameViaServer);
        connector.OnConnectedAPI += RepeatReports;
    }

    /// <summary>What was said while the link was down, or just before, may not have been heard. Twice does no harm.</summary>
    private void RepeatReports()
    {
        if (match.round > 0)
            ReportRound();

        matchLog.UpdateChessOfRealDiedPlayers();

        // Before those who have given up: their places go by it.
        if (hasResults)
            ReportResults();

        foreach (var quitter in listUsers.Values.Where(seat => seat.isQuited))
            connector.SendMessageToServerAPI(new MsgUserQuitGame(sessionId, quitter.PlayerId));

        if (hasEnded)
            ReportEnd();
    }

    private void ReportRound() => connector.SendMessageToServerAPI(new MsgRoundChanged(sessionId, match.round));

    private void ReportEnd()
    {
        hasEnded = true;
        connector.SendMessageToServerAPI(new MsgEndGame(sessionId));
    }

    private void ReportResults()
    {
        hasResults = true;

        connector.SendMessageToServerAPI(new MsgRoundReward(new RoundRewardPacket
        {
            sessionId = sessionId,
            listUserId = match.GetAllUserIDs,
            userHPs = match.GetAllUserKingHPs,
            matchLength = match.matchLength,
        }));

        matchLog.UpdateRound();
    }

    private void OnUserQuitGameViaServer(string playerId)
    {
        if (SeatOf(playerId) is not { isQuited: false } quitter)
            return;

        connector.SendMessageToServerAPI(new MsgUserQuitGame(sessionId, quitter.PlayerId));
        quitter.isQuited = true;

        if (listUsers.Values.All(seat => seat.isBot || seat.isQuited))
            connector.InvokeQuitAppDelay(SecondsAfterLastQuit);
    }
}
