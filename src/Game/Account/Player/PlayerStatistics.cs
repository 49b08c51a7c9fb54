namespace Quellmark.Game.Account;

/// <summary>The counters of an account, as the back end last told them. A listener finds the new value already stored.</summary>
public sealed class PlayerStatistics
{
    public int RankRewarded;
    public int Lose;
    public int Win;
    public int TotalMatches;
    public int HighestRankPoint;

    /// <summary>The main tutorial ends with choosing a name, so above 0 it is behind the player.</summary>
    public int CountChangedName;

    public int CoinPromotionBought;
    public int GemPromotionBought;

    // Videos watched: to shorten the wait for the free chest, since the last match, and for wooden chests
    public int AdsCountReduceTimeChest;
    public int AdsCountViewStreakChest;
    public int AdsCountViewWoodenChest;

    /// <summary>A bit for each page that was rewarded for following it.</summary>
    public int subscribe;

    public int countLogin;
    public int countPurchased;

    /// <summary><see cref="CountChestOpened"/>, for those who write it without telling anybody.</summary>
    public int countChestOpened;

    public int kingMostEquipped;
    public int exchangedItem1;
    public int exchangedItem2;
    public int firstPurchasedGem;

    public event Action<int>? expChanged;

    public event Action<int>? LevelChanged;

    public event Action<int>? RankChanged;

    public event Action<int>? RankPointChanged;

    public event Action<int>? ChestPointChanged;

    public int Exp { get; set => Counter.Change(ref field, value, expChanged); }

    public int Level { get; set => Counter.Change(ref field, value, LevelChanged); } = 1;

    public int Rank { get; set => Counter.Change(ref field, value, RankChanged); }

    public int RankPoint { get; set => Counter.Change(ref field, Math.Max(value, 0), RankPointChanged); }

    public int CountChestOpened
    {
        get => countChestOpened;
        set => Counter.Change(ref countChestOpened, Math.Max(value, 0), ChestPointChanged);
    }

    public override string ToString() =>
        $"<color=green>Statistics: Level={Level}, Exp={Exp}, Rank={Rank}, RankPoint={RankPoint}, Lose={Lose}, Win={Win}</color>";
}

internal static class Counter
{
    /// <summary>Stores a value that is new and tells of it. The result is by how much it has grown.</summary>
    public static int Change(ref int counter, int value, Action<int>? changed)
    {
        int before = counter;

        if (value != before)
        {
            counter = value;
            changed?.Invoke(value);
        }

        return value - before;
    }
}
