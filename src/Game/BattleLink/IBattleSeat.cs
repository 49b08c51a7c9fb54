using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>The seat from which a message has come. The host knows it by the connection; no field of a message has a say in it.</summary>
public interface IBattleSeat
{
    string PlayerId { get; }

    /// <summary>None until the match begins.</summary>
    QMGameManager? gameManager { get; }

    /// <summary>How many of the host's messages the player had heard when he sent the one that is being handled.</summary>
    int HeardByPlayer { set; }

    /// <summary>Whether the host's last message of a kind was among them.</summary>
    bool Knows(MessageFromBattleServer news);

    void Send(IVNUMessageSender message);

    /// <summary>The player gives up: nothing more is sent to him, his king falls, and the match goes on without him.</summary>
    void Leave();
}
