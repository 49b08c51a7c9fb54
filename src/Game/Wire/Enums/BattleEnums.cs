namespace Quellmark.Game.Wire;

// The numbers of these members cross the battle link.

/// <summary>The phases of a round, in the order in which they come.</summary>
public enum GamePhase { INIT, PREPARE, READY, BATTLE, FINISHED_ROUND, END }

/// <summary>How a seat's fight of this round ended; NONE while it has no result yet.</summary>
public enum BattleResult { NONE = -1, WIN = 0, LOSE = 1, DRAW = 2 }

/// <summary>On which link a one-way message goes out, and so which of its ids is written.</summary>
public enum SenderType { API, BATTLE_SERVER, BATTLE_CLIENT }

/// <summary>Why the battle server refused a buy.</summary>
public enum BattleErrorCode { NOT_ENOUGH_GOLD = 100, DRAW_CHESS_NOT_FOUND = 101, CHARACTER_DATA_NOT_FOUND = 102 }

/// <summary>What an in-match chat message says; its text means something else for each kind.</summary>
public enum EMessageChatType : byte
{
    None,
    Chat,
    Emoji,
    DummyChat,
    NotifyUpgrade,
    NotifyUserBeAttacked,
    NotifyUserQuitted,
}

public enum BattleServerState
{
    INITIALIZING = 0,
    INTIALIZED = 1,
    MAP_SESSION = 2,
    RUNNING = 3,
    DISCONNECTED = 4,
    END = 5,
    INIT_FAILED = 10,
}

public enum GameMode { NORMAL = 0, VS_TOURNAMENT_CLASSIC = 100 }

public enum BattleType { NORMAL, REVENGE, REMATCH }

/// <summary>What a finished match was played for, as its statistics say.</summary>
public enum BattleMode { NORMAL = 0, PLAY_WITH_FRIEND = 1, DAILY_TOURNAMENT = 4 }

public enum Map { FloatingIsland }
