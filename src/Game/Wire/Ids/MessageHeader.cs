namespace Quellmark.Game.Wire;

/// <summary>The kinds of frames. Every frame on both links begins with one; behind each stands what follows it.</summary>
public static class MessageHeader
{
    public const short OnServerResponseStrError = 999;
    public const short OnServerResponseIntError = 1000;

    /// <summary>A request: its type and body. A response: the type, an <see cref="ErrorCode"/> and, for success alone, a body.</summary>
    public const short OnRequestResponse = 1001;

    /// <summary>From a server: an id and a body. Whether it is a push or a battle message follows from the peer alone.</summary>
    public const short OnServerEmit = 1002;

    /// <summary>To the game server: an id, the player's id (empty from a battle server), a body. To a battle server: id and body.</summary>
    public const short OnPeerSendMessage = 1003;

    /// <summary>Nothing. It is sent without a connection, and comes back the same way.</summary>
    public const short OnPingPong = 1004;

    /// <summary>A <see cref="PFLogChatInfo"/>.</summary>
    public const short OnPublicMessage = 1200;

    // A text of JSON
    public const short OnPrivateMessage = 1201;
    public const short OnClanMessage = 1202;

    /// <summary>Like <see cref="OnPeerSendMessage"/>, while the link is down.</summary>
    public const short OnUnconnectedMessage = 2000;

    /// <summary>Like <see cref="OnRequestResponse"/>, while the link is down; the player's id follows a request's type.</summary>
    public const short OnUnconnectedRequest = 2001;
}

public static class QMNetConst
{
    // Recipients on the bus
    public const string QM_GAME_MANAGER_FILTER = "QMGameManager";
    public const string QM_SERVER_GAME_MANAGER_FILTER = "ServerGameManager";
    public const string MESSAGE_BATTLE_SERVER_FILTER = "BattleNetServer";
    public const string MESSAGE_BATTLE_CLIENT_FILTER = "QMBattleClient";

    // The first byte of what a game server says when it hangs up

    /// <summary>It has no room for another player.</summary>
    public const byte ServerIsFull = (byte)'E';

    /// <summary>The player has come a second time, from elsewhere.</summary>
    public const byte CameFromElsewhere = (byte)'A';

    /// <summary>It does not know the player's ticket any more.</summary>
    public const byte TicketHasEnded = (byte)'T';

    /// <summary>It has been ended, and with it every match.</summary>
    public const byte ServerHasClosed = (byte)'C';

    /// <summary>Its disk is full. The matches go on without it, and wait for the next one.</summary>
    public const byte ServerCannotStore = (byte)'D';

    /// <summary>To a battle server: its match has been ended. The game server itself goes on.</summary>
    public const byte MatchHasEnded = (byte)'M';
}
