using System.Globalization;
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Showcase;

/// <summary>What a thing is called and looks like, wherever the menu shows it: in a shop, a chest, a list or a reward.</summary>
/// <param name="Class">The code of a currency, or the class of an item.</param>
/// <param name="Title">In the player's language.</param>
/// <param name="Rarity">None for what has none: currencies, chests, boosters and emotes.</param>
public sealed record ItemLook(string Class, string Id, string Title, string Sprite, ItemRarity? Rarity = null)
{
    /// <summary>The class of the frame round a portrait. Nobody owns one as an item, so the catalogue has no name for it.</summary>
    public const string Frame = "AvatarFrame";

    /// <summary>Stands in for what is not known yet, or not to these tables.</summary>
    public static ItemLook Surprise => new("", "", World.Current.Terms.Translate("UI_CHEST_SURPRISE"), "icon_surprise");

    /// <summary>Of its tile and of the light around it.</summary>
    public Color Color => Rarity is { } rarity ? Theme.Rarity(rarity) : Class switch
    {
        PFConstants.GEM => Theme.Calm,
        PFConstants.GOLD or PFConstants.CROWN => Theme.Primary,
        PFConstants.CLASS_CHEST => Theme.Of(QMSharedUtils.GetChestTypeById(Id)),
        _ => Theme.Secondary,
    };

    /// <summary>In the player's language; empty for what has no rarity.</summary>
    public string RarityName => Rarity is { } rarity ? World.Current.Terms.Translate($"UI_RARITY_{rarity}".ToUpperInvariant()) : "";

    /// <summary>How many the player has.</summary>
    public int Owned => VNPlayersManager.PlayerMe?.Inventory is not { } has ? 0 : Class switch
    {
        PFConstants.CLASS_KING => has.listKings.GetValueOrDefault(Id)?.usesLeft ?? 0,
        PFConstants.CLASS_SSR => has.listSSR.GetValueOrDefault(Id)?.usesLeft ?? 0,
        PFConstants.CLASS_ARENA => Copies(has.listArenas.GetValueOrDefault(Id)),
        PFConstants.CLASS_AVATAR => Copies(has.listAvatars.GetValueOrDefault(Id)),
        PFConstants.CLASS_EMOTE when QMConfigManager.Tables.configEmoteShop.GetConfigByCatalogId(Id) is { IsDefault: true } => 1,
        PFConstants.CLASS_EMOTE => Copies(has.listEmotes.GetValueOrDefault(Id)),
        PFConstants.CLASS_BOOSTER => has.boosters.GetValueOrDefault(Id),
        _ => Purse.Holds(Class),
    };

    /// <summary>None for a thing that the tables do not know.</summary>
    /// <param name="id">In the catalogue; a booster also answers to its type, and a currency needs none.</param>
    public static ItemLook? Find(string? itemClass, string? id = "") => (itemClass, id ??= "") switch
    {
        (PFConstants.GEM, _) => Currency(itemClass, "UI_GEMS"),
        (PFConstants.GOLD, _) => Currency(itemClass, "UI_GOLDS"),
        (PFConstants.CROWN, _) => Currency(itemClass, "UI_CROWN"),
        (PFConstants.CLASS_KING, _) when QMConfigManager.Tables.configKing.GetConfigByCatalogId(id) is { } king => Of(king),
        (PFConstants.CLASS_ARENA, _) when QMConfigManager.Tables.configArena.GetConfigByCatalogId(id) is { } arena => Of(arena),
        (PFConstants.CLASS_AVATAR, _) when QMConfigManager.Tables.configAvatar.GetConfigByCatalogId(id) is { } avatar => Of(avatar),
        (PFConstants.CLASS_EMOTE, _) when QMConfigManager.Tables.configEmoteShop.GetConfigByCatalogId(id) is { } emote => Of(emote),
        (PFConstants.CLASS_SSR, _) when QMConfigManager.Tables.configSSR.GetConfigByCatalogId(id) is { } piece => Of(piece),
        (PFConstants.CLASS_BOOSTER, _) when FindBooster(id) is { } booster => Of(booster),
        (Frame, _) when int.TryParse(id, CultureInfo.InvariantCulture, out int frame) => new(
            Frame, id, World.Current.Terms.Translate("UI_FRAME"), QMConfigManager.Tables.configAvatarFrame.GetConfigOrFirst(frame).icon),

        // An unknown chest counts as a golden one.
        (PFConstants.CLASS_CHEST, _) when (FindChest(id) ?? FindChest(PFConstants.CHEST_GOLD)) is { } chest => Of(chest),
        _ => null,
    };

    public static ItemLook Of(ConfigKingRecord king) =>
        Named(PFConstants.CLASS_KING, king.catalogItemId, king.name, king.avatar, (ItemRarity)king.rarity);

    public static ItemLook Of(ConfigArenaRecord arena) =>
        Named(PFConstants.CLASS_ARENA, arena.catalogItemId, arena.name, arena.avatar, (ItemRarity)arena.rarity);

    public static ItemLook Of(ConfigAvatarRecord avatar) =>
        Named(PFConstants.CLASS_AVATAR, avatar.catalogItemId, avatar.title, avatar.icon, (ItemRarity)avatar.rarity);

    public static ItemLook Of(ConfigEmoteShopRecord emote) => Named(PFConstants.CLASS_EMOTE, emote.catalogItemId, emote.title, emote.icon);

    public static ItemLook Of(ConfigSSRRecord piece) =>
        Named(PFConstants.CLASS_SSR, piece.catalogItemId, piece.title, Explanations.PortraitOf(piece.unitId), ItemRarity.Ultimate);

    public static ItemLook Of(ConfigBoosterShopRecord booster) => Named(PFConstants.CLASS_BOOSTER, booster.id, booster.title, booster.icon);

    public static ItemLook Of(ConfigChestShopRecord chest) => Named(PFConstants.CLASS_CHEST, chest.catalogId, chest.title, chest.icon);

    /// <summary>A piece of the roster. Nobody owns those, so it has no class.</summary>
    public static ItemLook Of(UnitInfoData piece) =>
        new("", $"{piece.id}", piece.name, Explanations.PortraitOf(piece.id), Utils.EnumParse<ItemRarity>(piece.rarity));

    /// <summary>The figurine who has sat for a portrait.</summary>
    public static string SitterOf(int avatarId) => SpriteBook.ModelOf(QMConfigManager.Tables.configAvatar.GetConfigOrFirst(avatarId).title);

    /// <summary>The whole of it, moving; none for what is only a picture.</summary>
    public LiveFigurine? ComeAlive() =>
        Class == PFConstants.CLASS_KING && QMConfigManager.Tables.configKing.GetConfigByCatalogId(Id) is { } king
        ? new LiveFigurine(king.pathModel)
        : SpriteResource.Instance.GetEmote(Sprite);

    private static ItemLook Currency(string code, string term) =>
        new(code, code, World.Current.Terms.Translate(term), Purse.SpriteOf(code));

    // Some things have a term for their name, some have their name for a term, and the rest go by it in every language.
    private static ItemLook Named(string itemClass, string id, string name, string sprite, ItemRarity? rarity = null)
    {
        var terms = World.Current.Terms;
        string? term = Array.Find([ScriptLocalization.TermOfName(name), name], terms.Has);
        return new(itemClass, id, term is null ? name : terms.Translate(term), sprite, rarity);
    }

    private static int Copies(OwnedItem? item) => item is null ? 0 : Math.Max(item.usesLeft, 1);

    private static ConfigChestShopRecord? FindChest(string id) => QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(id);

    private static ConfigBoosterShopRecord? FindBooster(string id) =>
        QMConfigManager.Tables.configBooster.Records.FirstOrDefault(booster => booster.id == id || booster.type == id);
}

/// <summary>The colours in which the names of rare things are written.</summary>
public static class ItemRarityColor
{
    /// <summary>White for a number that is no rarity.</summary>
    public static Color GetColorByRarity(ItemRarity rarity)
    {
        var color = Vector4.Round(QMUtils.GetItemColorByRarity(rarity, alpha: 1) * byte.MaxValue);
        return new((byte)color.X, (byte)color.Y, (byte)color.Z);
    }
}

public static class RarityColor
{
    /// <summary>By the exact name of a rarity; any other text counts as common.</summary>
    public static Color GetColor(string rarity) => ItemRarityColor.GetColorByRarity(Utils.EnumParse<ItemRarity>(rarity));
}
