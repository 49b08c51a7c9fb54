using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>What the chest's popup is opened with.</summary>
public sealed record ChestParam
{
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
}
