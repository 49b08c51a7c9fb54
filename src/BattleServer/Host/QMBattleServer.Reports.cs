using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// What the game server is told, so that it can settle rewards and send players back to a match that still runs.
public partial class QMBattleServer
{
    private const float SecondsAfterLastQuit = 3;

    private void ListenForReports()
    {
        var bus = World.Bus;
        bus.ListenNow(MessageType.OnUpdateUserBattleResultToAPI, _ => ReportResults());
        bus.ListenNow(MessageType.OnRoundChangedToAPI, _ => connector.SendMessageToServerAPI(new MsgRoundChanged(sessionId, match.round)));
        bus.ListenNow(MessageType.OnEndBattleToAPI, _ => connector.SendMessageToServerAPI(new MsgEndGame(sessionId)));
        bus.ListenNow(MessageType.OnUserQuitGameViaServer, OnUserQuitGameViaServer);
    }

    private void ReportResults() => connector.SendMessageToServerAPI(new MsgRoundReward(new RoundRewardPacket
    {
        sessionId = sessionId,
        listUserId = match.GetAllUserIDs,
        userHPs = match.GetAllUserKingHPs,
        matchLength = match.matchLength,
    }));

    private void OnUserQuitGameViaServer(Message message)
    {
        if (SeatOf(message.Data) is not { isQuited: false } quitter)
            return;

        connector.SendMessageToServerAPI(new MsgUserQuitGame(sessionId, quitter.PlayerId));
        quitter.isQuited = true;

        if (listUsers.Values.All(seat => seat.isBot || seat.isQuited))
            connector.InvokeQuitAppDelay(SecondsAfterLastQuit);
    }
}
