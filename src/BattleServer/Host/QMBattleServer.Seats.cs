using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

// Who sits where: the game server says it, and players come, lose their link, come back and leave.
public partial class QMBattleServer
{
    public bool IsAllUsersDisconnected => listUsers.Count > 0 && !listUsers.Values.Any(seat => seat.IsConnected);

    /// <summary>A player is known by his connection alone: anybody can write another's address on a loose datagram.</summary>
    public UserBattleDataBundle? GetUserBundleDataByPeer(Peer peer) => listUsers.Values.FirstOrDefault(seat => seat.peer == peer);

    internal void OnUserLeft(UserBattleDataBundle seat)
    {
        (seat.peer, seat.endPoint) = (null, null);
        World.Bus.Post(this, MessageType.OnUserQuitGameViaServer, seat.PlayerId);

        if (seat.gameManager is { } player)
            match.Retire(player);

        WatchPlayers();
    }

    private void OnUserGaveUp(string playerId)
    {
        if (listUsers.GetValueOrDefault(playerId) is { isBot: false, isQuited: false } seat)
            OnUserLeft(seat);
    }

    private void OnStartInfo(BattleServerConnectionInfoPacket info)
    {
        connector.timeIdleTimeout.Arm(World.Clock);

        // A game server that was called again may say it again. It is still the same match.
        if (!hasStartInfo)
            LaySeats(info);

        HttpRequestManager.Instance.SendRequest<HttpResponseBase>(
            new StartBattleSignalRequest(connector.Options.port), host: connector.Options.LauncherAddress);
    }

    private void LaySeats(BattleServerConnectionInfoPacket info)
    {
        string?[] ids = info.userPFIDs ?? [];
        bool[] areBots = [.. ids.Select(id => ConfigListBot.listBotId.Contains(id))];
        (hasStartInfo, sessionId, match.easyMode) = (true, info.sessionId, info.easyMode);

        // Before the start info anybody with a ticket is let in. Now those who have no seat here are sent away.
        foreach (var early in listUsers.Values.ToArray())
        {
            if (Array.IndexOf(ids, early.PlayerId) is var index && (index < 0 || areBots[index]))
            {
                listUsers.Remove(early.PlayerId);
                early.peer?.Disconnect();
            }
        }

        for (int i = 0; i < ids.Length; i++)
        {
            if (ids[i] is not { Length: > 0 } id)
                continue;

            var seat = SeatOrNew(id);
            (seat.account, seat.isBot) = (AccountOf(id, info, i), areBots[i]);
        }

        WatchPlayers();
        matchLog.MakeAMatchInfo(info, areBots);
    }

    private static UserBattleAccountData AccountOf(string id, BattleServerConnectionInfoPacket info, int index) => new(id)
    {
        kingId = info.userKings?.ElementAtOrDefault(index) ?? 0,
        level = info.userLevels?.ElementAtOrDefault(index) ?? 1,
        rank = info.userRanks?.ElementAtOrDefault(index) ?? 0,
        arenaId = info.userArenas?.ElementAtOrDefault(index) ?? 0,
        avatarId = info.userAvatars?.ElementAtOrDefault(index) ?? 0,
        frameId = info.userAvatarFrames?.ElementAtOrDefault(index) ?? 0,
        ssrPieces = info.userSRRPieces?.GetValueOrDefault(index),
    };

    private UserBattleDataBundle SeatOrNew(string id)
    {
        if (!listUsers.TryGetValue(id, out var seat))
            listUsers[id] = seat = new UserBattleDataBundle(this, new UserBattleAccountData(id));

        return seat;
    }

    private bool MayJoin(string id) => listUsers.TryGetValue(id, out var seat)
        ? !seat.isBot
        : !hasStartInfo && id.Length > 0 && listUsers.Count < GameConst.Seats;

    private void OnClientConnected(Peer peer, string id)
    {
        // Asked again: between the request and the connection the start info may have come.
        if (!MayJoin(id))
        {
            peer.Disconnect();
            return;
        }

        var seat = SeatOrNew(id);
        var old = seat.peer;
        (seat.peer, seat.endPoint) = (peer, peer.Address);
        seat.BeginCounting();

        // Whoever comes last gets the seat. The one before is told why, and calls again only if his game server is still there for him.
        old?.Disconnect([QMNetConst.CameFromElsewhere]);
        WatchPlayers();
    }

    private void OnClientDisconnected(Peer peer)
    {
        GetUserBundleDataByPeer(peer)?.peer = null;
        WatchPlayers();
    }

    private void OnReceiveBattleMessage(Peer peer, ByteReader reader)
    {
        if (GetUserBundleDataByPeer(peer) is not { } seat)
            return;

        // Counted first, because an answer tells how many messages have been heard, and this is one of them.
        seat.Count.Heard++;
        PlayerMessages.Dispatch(seat, reader);
    }

    private void WatchPlayers()
    {
        if (hasStartInfo && IsAllUsersDisconnected && listUsers.Values.Any(seat => seat is { isBot: false, isQuited: false }))
            timeSinceUsersDisconnected.ArmUnlessArmed(World.Clock);
        else
            timeSinceUsersDisconnected.Disarm();
    }

    /// <summary>
    /// Who closes his window must not fare better than who gives up: whoever has not come back by now has given up, the last in the
    /// ranking first.
    /// </summary>
    private void OnUsersTimeout()
    {
        timeSinceUsersDisconnected.Disarm();

        // To a match that has not begun nobody has come, so there is nothing to give up.
        if (match.gamePhase == GamePhase.INIT)
        {
            connector.InvokeQuitApp(BattleServerConnector.ReasonConnectUsersTimeout);
            return;
        }

        World.Log.Info("No player has come back");

        foreach (var player in match.userManagers.Reverse().ToList())
        {
            if (SeatOf(player) is { isBot: false } seat)
                OnUserLeft(seat);
        }
    }
}
