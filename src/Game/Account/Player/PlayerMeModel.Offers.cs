using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

// What is on offer to this player alone, and for a time.
public sealed partial class PlayerMeModel
{
    public List<PFUserTierPack>? tierPacks;
    public List<PFUserSpecialOffer>? specialOffers;

    public List<PFUserLevelPack> LevelPack { get; set; } = [];

    /// <summary>The first pack that is neither bought nor over. Its countdown begins.</summary>
    public PFUserTierPack? GetAvaiableTierPack()
    {
        var pack = tierPacks?.Find(pack => pack.b != 1 && GlobalTimer.SecondsUntil(pack.t) > 0);

        if (pack is not null)
            GlobalTimer.SetTimeTierPackCountdown(pack.t);

        return pack;
    }

    public PFUserLevelPack? GetAvailableLevelPack() =>
        QMConfigManager.Tables.configLevelPack.GetPackAvailableByUserLevel(Statistics.Level, LevelPack, GlobalTimer.timeServer) is { } row
            ? LevelPack.Find(pack => pack.id == row.id)
            : null;

    public CatalogItem? GetFirstSpecialOffer() => OnSale(specialOffers?.FirstOrDefault());

    public CatalogItem? GetAvaiableSpecialOfferById(string offerId) => OnSale(specialOffers?.Find(offer => offer.id == offerId));

    /// <summary>With the seconds that are left of each. Null without any offer, and until the catalogue has come.</summary>
    public OrderedDictionary<CatalogItem, int>? GetAvaiableSpecialOffers()
    {
        if (specialOffers is not { Count: > 0 } || QMDataManager.catalogItems is null)
            return null;

        OrderedDictionary<CatalogItem, int> running = [];

        foreach (var offer in specialOffers)
        {
            if (OnSale(offer) is { } item)
                running.TryAdd(item, GlobalTimer.SecondsUntil(offer.t));
        }

        return running;
    }

    public bool HasAnyItemOffer() =>
        GetFirstSpecialOffer() is not null || GetAvaiableTierPack() is not null || GetAvailableLevelPack() is not null;

    /// <summary>The item of an offer that is still running, if the platform's store sells it.</summary>
    private static CatalogItem? OnSale(PFUserSpecialOffer? offer) =>
        offer is not null
        && GlobalTimer.SecondsUntil(offer.t) > 0
        && QMDataManager.GetCatalogItemById(offer.id) is { } item
        && AccountJson.Read<OfferProduct>(item.CustomData)?.productId is { } product
        && QMConfigManager.Tables.configSpecialOfferProduct.Has(product)
            ? item
            : null;
}
