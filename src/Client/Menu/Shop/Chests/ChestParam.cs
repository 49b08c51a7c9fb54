using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>What the chest's popup is opened with.</summary>
public sealed record ChestParam
{
    /// <summary>As the player knows it from where he has pressed it; without one, as the shop calls it.</summary>
    public string? title { get; init; }

    /// <summary>Without it, the first chest of the shop.</summary>
    public ConfigChestShopRecord? conf { get; init; }

    /// <summary>What was in a chest that is paid for already.</summary>
    public ChestRewardResponse? reward { get; init; }

    /// <summary>The discount, from 0 to 1.</summary>
    public float saleOff { get; init; }

    /// <summary>The chest is shown with its price first; otherwise it opens at once.</summary>
    public bool showSelect { get; init; }

    /// <summary>The deal that sells it; below 0 for none.</summary>
    public int dailyDealId { get; init; } = -1;

    public bool isOpenWoodenChest { get; init; }

    public ConfigChestShopRecord Chest =>
        (isOpenWoodenChest ? QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(PFConstants.CHEST_WOODEN) : null)
        ?? conf
        ?? QMConfigManager.Tables.configChestShop.Records[0];

    /// <summary>The cards with items in it; each is a chest point too.</summary>
    public int Items => QMConfigManager.Tables.configOpenChest.GetChestByID(Chest.catalogId)?.numItem ?? 0;

    /// <summary>As it is shown.</summary>
    public int Price => DealPrice ?? (int)MathF.Ceiling(Discounted);

    /// <summary>With fewer gems no request is sent.</summary>
    public int GemsNeeded => DealPrice ?? (int)Discounted;

    private float Discounted => (1 - saleOff) * Chest.gemPrice;

    // A deal has a whole price of its own; reckoned back from the discount, it would often be one off.
    private int? DealPrice => VNPlayersManager.PlayerMe?.dailyDeal?.list?.Find(deal => deal.id == dailyDealId) is { } deal
        ? QMConfigManager.Tables.configDailyDeal.GetConfigById(deal.cid)?.gemPrice
        : null;
}
