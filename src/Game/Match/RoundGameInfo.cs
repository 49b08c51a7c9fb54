namespace Quellmark.Game.Match;

/// <summary>What a player takes into a preparation. The record of his own seat goes on with him: it is what he has now.</summary>
public sealed class RoundGameInfo
{
    /// <summary>The battle server speaks, and a client takes its numbers over. Else the seat speaks of itself.</summary>
    public bool isFromServer;

    public int round;
    public int playerGold;
    public int playerLevel;
    public int playerExp;
    public int playerHP;

    /// <summary>The units that are still on offer. The array is replaced, never changed: whoever was given it may keep it.</summary>
    public int[] drawChesses = [];

    /// <summary>Without it the shop stays closed, and a seat that keeps its own time does not begin to count.</summary>
    public bool isShowDrawChess = true;
}

/// <summary>What the next income would be made of, with the gold for a won fight.</summary>
public sealed record GoldInfo(
    int salaryGoldBattle, int salaryGoldBase, int salaryGoldWinStreak, int salaryGoldLoseStreak, int salaryGoldInterest,
    int suddenDeathGold);
