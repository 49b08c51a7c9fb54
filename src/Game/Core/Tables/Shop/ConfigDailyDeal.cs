namespace Quellmark.Game.Core;

/// <summary>
/// What can be a deal of the day. A deal that was withdrawn is not among the records any more, but is still found by
/// its id: a player may have it on offer.
/// </summary>
public sealed class ConfigDailyDeal : VNConfigDataTable<int, ConfigDailyDealRecord>
{
    public ConfigDailyDeal(TableText text)
        : base(text, static row => new(row), static row => row.id)
    {
        Records = [.. base.Records.Where(deal => deal.isLock != 1)];
    }

    public override IReadOnlyList<ConfigDailyDealRecord> Records { get; }

    public ConfigDailyDealRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigDailyDealRecord(TableRow row)
{
    // Categories
    public const string Chest = "Chest";
    public const string Arena = "Arena";
    public const string Avatar = "Avatar";
    public const string King = "King";

    public readonly int id = row.Int();
    public readonly string category = row.Text();
    public readonly string title = row.Text();
    public readonly string icon = row.Text();

    /// <summary>The type of the chest, in a deal about one.</summary>
    public readonly string itemReward = row.Text();

    public readonly int value = row.Int();

    /// <summary>The weight of the deal among those of its category.</summary>
    public readonly float rate = row.Float();

    public readonly int gemPrice = row.Int();
    public readonly int maxSlot = row.Int();
    public readonly int isLock = row.Int();
}
