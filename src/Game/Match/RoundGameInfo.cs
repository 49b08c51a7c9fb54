namespace Quellmark.Game.Match;

/// <summary>What a player has at the beginning of a preparation. That of a seat itself is kept up to date for the whole match.</summary>
public sealed class RoundGameInfo
{
    /// <summary>These are the battle server's numbers, which a client takes over. Else they are the seat's own.</summary>
    public bool isFromServer;

    public int round;
    public int playerGold;
    public int playerLevel;
    public int playerExp;
    public int playerHP;

    /// <summary>The units that are still on offer. The array is replaced, never changed: whoever was given it may keep it.</summary>
    public int[] drawChesses = [];

    /// <summary>Without it the shop stays closed, and a seat without a battle server does not start its countdown.</summary>
    public bool isShowDrawChess = true;
}

/// <summary>What the next income would be made of, with the gold for a won fight.</summary>
public sealed record GoldInfo(
    int salaryGoldBattle, int salaryGoldBase, int salaryGoldWinStreak, int salaryGoldLoseStreak, int salaryGoldInterest,
    int suddenDeathGold);
