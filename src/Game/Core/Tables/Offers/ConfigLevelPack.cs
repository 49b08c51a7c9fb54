namespace Quellmark.Game.Core;

/// <summary>The packs that are on offer for a time from an account level on.</summary>
public sealed class ConfigLevelPack(TableText text)
    : VNConfigDataTable<int, ConfigLevelPackRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigLevelPackRecord? GetConfigById(int id) => Find(id);

    /// <summary>The first pack that the player's level allows and whose offer to this player is still running.</summary>
    public ConfigLevelPackRecord? GetPackAvailableByUserLevel(
        int userLevel, IReadOnlyList<PFUserLevelPack>? listLevelPack, DateTime timeServer)
    {
        return Records.FirstOrDefault(pack => pack.levelRequired <= userLevel && IsOnOffer(pack.id));

        bool IsOnOffer(int id) =>
            listLevelPack?.FirstOrDefault(offer => offer.id == id && offer.b == 0) is { } offer
            && Utils.GetTimeSpanByTotalSeconds(timeServer, offer.t) > 0;
    }
}

/// <summary>
/// A level pack in a player's account: until when it is on offer, and whether it was bought. Accounts store it as JSON, so its fields
/// keep their names.
/// </summary>
public sealed class PFUserLevelPack
{
    public int id;

    /// <summary>The time at which the offer ends.</summary>
    public string t = "";

    /// <summary>0 until the pack is bought.</summary>
    public int b;
}

public sealed class ConfigLevelPackRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly int levelRequired = row.Int();
    public readonly string productId = row.Text();
    public readonly LevelPackChestReward chestRewardDeserialize = new(row.Json("chestIdReward"));
    public readonly int gemReward = row.Int();
    public readonly string icon = row.Text();
    public readonly string titleDiscount = row.Text();

    public sealed class LevelPackChestReward(TableRow row)
    {
        public readonly string id = row.Text();
        public readonly int quantity = row.Int();
    }
}
