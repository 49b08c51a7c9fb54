using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Account;

/// <summary>The stars of the player's kings, and what the next one costs.</summary>
public static class QMKingStarClient
{
    public static int FindStar(PFKingStarModel model, int kingIdInConfig) =>
        FindStar(model, QMConfigManager.configKing.GetConfigById(kingIdInConfig)?.catalogItemId ?? "");

    public static int FindStar(PFKingStarModel model, string kingItemId) =>
        model.stars.TryGetValue(kingItemId, out int star) ? star : King(kingItemId)?.beginStar ?? 1;

    /// <summary>The copies for the next star; none for a king who has his last.</summary>
    public static int? FindMaterialKingRequire(PFKingStarModel model, string kingItemId) =>
        Price(model, kingItemId, king => king.KingRequireForUpgrade);

    /// <summary>The gold for the next star; none for a king who has his last.</summary>
    public static int? FindGoldRequire(PFKingStarModel model, string kingItemId) =>
        Price(model, kingItemId, king => king.GoldRequireForUpgrade);

    /// <summary>The copies that the player has besides the king himself.</summary>
    public static int FindMyMaterialKing(string kingItemId) =>
        Math.Max((VNPlayersManager.PlayerMe?.Inventory.listKings.GetValueOrDefault(kingItemId)?.usesLeft ?? 0) - 1, 0);

    private static ConfigKingRecord? King(string kingItemId) => QMConfigManager.configKing.GetConfigByCatalogId(kingItemId);

    private static int? Price(PFKingStarModel model, string kingItemId, Func<ConfigKingRecord, IReadOnlyList<int>> prices)
    {
        int star = FindStar(model, kingItemId);
        return King(kingItemId) is { } king && star < king.maxStar && (uint)star < prices(king).Count ? prices(king)[star] : null;
    }
}
