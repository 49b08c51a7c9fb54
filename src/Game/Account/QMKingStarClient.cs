using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>The stars of the player's kings, and what the next one costs.</summary>
public static class QMKingStarClient
{
    public static int FindStar(PFKingStarModel model, int kingIdInConfig) =>
        FindStar(model, QMConfigManager.Tables.configKing.GetConfigById(kingIdInConfig)?.catalogItemId ?? "");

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

    /// <summary>Buys a star behind the loading overlay. The callback comes once, with true when the king has NOT got it.</summary>
    public static void UpgradeKing(string kingItemId, int uptoStar, Action<bool> callback)
    {
        var world = World.Current;
        var request = new UpgradeKingRequest { kingItemId = kingItemId, uptoStar = uptoStar };

        world.Log.Info($"UpgradeKing: {kingItemId} {uptoStar}");

        VNNetClient.Ask<UpgradeKingResponse>(request, _ => world.Log.Info("UpgradeKing Ok"), Refused, isDone => callback(!isDone));

        void Refused(ErrorCode code)
        {
            world.Log.Info($"UpgradeKing {code}");

            if (code == ErrorCode.NOT_ENOUGHT_GOLD)
                world.Get<Prompts>().AddFloatingText(world.Terms.Translate("UI_NOT_ENOUGH_GOLD"));
            else
                ServerErrorHandler.HandleError(code);
        }
    }

    private static ConfigKingRecord? King(string kingItemId) => QMConfigManager.Tables.configKing.GetConfigByCatalogId(kingItemId);

    private static int? Price(PFKingStarModel model, string kingItemId, Func<ConfigKingRecord, IReadOnlyList<int>> prices)
    {
        int star = FindStar(model, kingItemId);
        return King(kingItemId) is { } king && star < king.maxStar && (uint)star < prices(king).Count ? prices(king)[star] : null;
    }
}
