using Quellmark.Game.Account;
using Quellmark.Game.Core;

namespace Quellmark.Game.Match;

public static class OwnedUltimates
{
    /// <summary>The special-rare units that the player may be offered; the more uses they have left, the likelier they are.</summary>
    public static ChessPool.SSRInfo GetSSRInfo(this PlayerInventory inventory) => new(
        inventory.listSSR.Values.Sum(item => item.usesLeft),
        [.. inventory.listSSR.Values.Select(item => QMConfigManager.Tables.configSSR.GetConfigByCatalogId(item.itemId)?.unitId)
            .OfType<int>()]);
}
