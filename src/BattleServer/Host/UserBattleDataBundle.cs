using System.Net;
using Quellmark.Engine.Net;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>A seat as the battle server knows it: who sits there, and how to reach them.</summary>
public sealed class UserBattleDataBundle(QMBattleServer host, UserBattleAccountData account) : IBattleSeat
{
    // Of the present connection: the number of the last message of each kind, and when it left.
    private readonly Dictionary<MessageFromBattleServer, (int Number, double At)> told = [];
    private int heardByPlayer;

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

    /// <summary>Of the present connection.</summary>
    public LinkCount Count { get; private set; } = new();

    /// <summary>This number only grows, whatever a later message says.</summary>
    public int HeardByPlayer { set => heardByPlayer = Math.Max(heardByPlayer, value); }

    /// <summary>
    /// A link can delay a message for so long. After that he counts as knowing it, or he could act for ever as if a phase had not ended.
    /// </summary>
    public bool Knows(MessageFromBattleServer news) => !told.TryGetValue(news, out var last)
        || heardByPlayer >= last.Number || host.World.Clock.Seconds - last.At > Transport.SecondsOfPatience;

    public void Send(IVNUMessageSender message) => host.SendMessageToClient(message, this);

    internal void Sign(ByteWriter frame, MessageFromBattleServer kind)
    {
        Count.Sign(frame);
        told[kind] = (Count.Sent, host.World.Clock.Seconds);
    }

    internal void BeginCounting()
    {
        (Count, heardByPlayer) = (new LinkCount(), 0);
        told.Clear();
    }

    public void Leave() => host.OnUserLeft(this);
}
