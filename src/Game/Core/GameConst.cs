namespace Quellmark.Game.Core;

/// <summary>Fixed numbers and names of the game.</summary>
public static class GameConst
{
    /// <summary>The highest tier in which units are drawn.</summary>
    public const int MAX_TIER = 6;

    /// <summary>The players of one match, bots among them.</summary>
    public const int Seats = 8;

    public const int MAX_STEP_TUTORIAL = 31;
    public const int MAX_SLOT_CHEST = 4;
    public const int MAX_LENGTH_SHORT_MESSAGE = 99999;

    /// <summary>The catalogue's id of the king that every player has.</summary>
    public const string DEFAULT_KING_ID = "king_1";

    /// <summary>The name of a new account, before its random characters.</summary>
    public const string PREFIX_DEFAULT_NICK_NAME = "Guest";

    public const int MIN_LEVEL_PVE = 3;
    public const int MAX_SORT_ORDER = 500;
    public const int TOWER_KEY_COST = 5;

    /// <summary>Seconds.</summary>
    public const float TIME_DELAY_SHOW_INFO = 0.75f;

    public const int PRICE_PUSCHASE_LEVEL = 10;
    public const string OPEN_BANNER_DAY = "open_banner_day";
    public const int PLAYER_RANK_WIN_DEFEATED = 4;
    public const int NUM_OF_SUB_RANK = 4;

    /// <summary>Stands behind the uses that are left of a special-rare piece.</summary>
    public const int SSR_RATE_CONSTANT_VALUE = 100000;

    /// <summary>A time that has passed for everybody: a countdown to it is over.</summary>
    public static readonly DateTime GAME_PAST_TIME = new(2019, 1, 11, 11, 11, 11, DateTimeKind.Utc);
}

/// <summary>The tags of scene objects.</summary>
public static class GameTag
{
    public const string MainCamera = "MainCamera";

    // Whose side a piece is on
    public const string Player = "Player";
    public const string Enemy = "Enemy";

    // What lies under the player's finger: the cells of the board, and the bench with what is behind it
    public const string ChessBoard = "ChessBoard";
    public const string ChessPool = "ChessPool";
    public const string AfterChessPool = "AfterChessPool";

    public const string Floor = "Floor";
    public const string Minion = "Minion";
    public const string BattleNet = "BattleNet";
    public const string Projectile = "Projectile";
    public const string Quellmark = "Quellmark";
    public const string JSSlotSkillControl = "JoyStickSlotSkillControl";
    public const string BeRemoving = "BeRemoving";

    /// <summary>The side against which a piece with this tag fights.</summary>
    public static string OtherSide(string tag) => tag == Player ? Enemy : Player;
}

/// <summary>The currencies as statistics name them.</summary>
public static class GameVirtualCurrencyName
{
    public const string GOLD = "Coin";
    public const string GEM = "Crypto";
    public const string CROWN = "Crown";
    public const string CROWN_FILL = "CrownFill";
}
