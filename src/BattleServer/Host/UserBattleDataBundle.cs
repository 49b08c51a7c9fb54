using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;

namespace Quellmark.BattleServer;

/// <summary>A seat as the battle server knows it: who sits there, and how to reach them.</summary>
public sealed class UserBattleDataBundle(QMBattleServer host, UserBattleAccountData account) : IBattleSeat
{
    public UserBattleAccountData account { get; set; } = account;

    public string PlayerId => account.pfID;

    /// <summary>None while the player is not connected, and so always for a bot.</summary>
    public Peer? peer { get; set; }

    /// <summary>Where the player was last. It outlasts a lost connection, but not his leaving.</summary>
    public IPEndPoint? endPoint { get; set; }

    public QMGameManager? gameManager { get; set; }

    public bool isBot { get; set; }

    public bool isQuited { get; set; }

    /// <summary>The player has said that his table is laid.</summary>
    public bool IsInitialized { get; set; }

    public bool IsConnected => peer is { IsConnected: true };

    public void Send(IVNUMessageSender message) => host.SendMessageToClient(message, this);

    public void Leave() => host.OnUserLeft(this);
}
