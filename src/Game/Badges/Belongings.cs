/*
 * Supplies the badge kinds with the ids of what the player owns or is offered, taken from his
 * data, the config tables and the news. Player is read anew at each access and the sequences are
 * lazy, so run through them at once, as NotificationNewItem.LoadData does through Learn. News
 * comes by callback instead, perhaps after the call has returned.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Game.Badges;

/// <summary>What badges need to know of the player. Before the login he has nothing.</summary>
internal static class Belongings
{
    public static PlayerMeModel? Player => VNPlayersManager.PlayerMe;

    public static IEnumerable<string> Emotes => IdsOf(Player?.Inventory.listEmotes.Values);

    public static IEnumerable<string> Kings => IdsOf(Player?.Inventory.listKings.Values);

    public static IEnumerable<string> SsrPieces => IdsOf(Player?.Inventory.listSSR.Values);

    /// <summary>
    /// The ids come from the config table, so an owned arena without a record there is left out.
    /// </summary>
    public static IEnumerable<string> Arenas => QMConfigManager.Tables.configArena.Records
        .Select(static arena => arena.catalogItemId).Where(static id => Player?.Inventory.listArenas.ContainsKey(id) ?? false);

    /// <summary>Those that have something in them.</summary>
    public static IEnumerable<string> GiftBoxes => Player?.giftboxes.Values
        .Where(static box => box.container is not null || box.tags is { Length: > 0 }).Select(static box => box.instanceId) ?? [];

    public static IEnumerable<string> Offers()
    {
        foreach (var offer in Player?.GetAvaiableSpecialOffers() ?? [])
            yield return offer.Key.ItemId;

        // The prefixes keep level pack 3, "_levelPack3", apart from tier pack 3. ShopNotify stores
        // these texts as seen, so another prefix would make seen packs new again.
        if (Player?.GetAvailableLevelPack() is { } levelPack)
            yield return $"_levelPack{levelPack.id}";

        if (Player?.GetAvaiableTierPack() is { } tierPack)
            yield return $"_tierPack{tierPack.tier}";
    }

    /// <summary>Answers at once if the news are here already.</summary>
    public static void AskForNews(Action<IEnumerable<string>> hear)
    {
        if (QMDataManager.news is { } news)
            Hear(news);
        else
            QMDataManager.GetTitleNews(Hear, onError: null);

        void Hear(List<TitleNewsItem> items) => hear(items.Select(static item => item.NewsId));
    }

    private static IEnumerable<string> IdsOf(IEnumerable<OwnedItem>? items) => items?.Select(static item => item.itemId) ?? [];
}
