using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.LocalServices.Content;

/// <summary>Something that an account can hold, beside the currencies.</summary>
/// <param name="Number">Its id in its own table, by which it is equipped.</param>
public sealed record Item(string Id, string Class, int Number, string Title, ItemRarity Rarity = ItemRarity.Common);

/// <summary>A kind of box in the mail. Title and description are terms; a frame below 0 is none.</summary>
public sealed record GiftBox(string Id, string Title, string Description, int Days, IReadOnlyList<Goods> Goods, string Chest, int Frame);

/// <summary>The things of all tables under their ids in the catalogue.</summary>
public static class Catalog
{
    public static IReadOnlyList<Item> Items => Pages.Items;

    public static IReadOnlyList<GiftBox> Boxes => Pages.Boxes;

    public static IReadOnlyList<string> Currencies { get; } = [GOLD, GEM, CROWN, CROWN_FILL];

    private static Listing Pages => World.Current.Get<Listing>();

    public static Item? Find(string? id) => Pages.Items.Find(item => item.Id == id);

    public static Item? Find(string itemClass, int number) => Pages.Items.Find(item => item.Class == itemClass && item.Number == number);

    public static IEnumerable<Item> Of(string itemClass) => Items.Where(item => item.Class == itemClass);

    /// <summary>What a new account wears: the first of its class among the goods that everybody starts with.</summary>
    public static Item OfNewcomer(string itemClass) =>
        Of(itemClass).First(item => ServicesContent.Settings.startGoods.Any(goods => goods.Id == item.Id));

    /// <summary>What a bot wears: anything at all.</summary>
    public static Item OfBot(string itemClass, GameRandom dice) => dice.Pick([.. Of(itemClass)]);

    public static GiftBox? FindBox(string id) => Pages.Boxes.Find(box => box.Id == id);

    /// <summary>What a season brings to a player who ends it with this rank.</summary>
    public static GiftBox? FindSeasonBox(int rank) => FindBox(BoxId(ServicesContent.Settings.seasonGift, rank));

    /// <summary>None for a level that brings no chest.</summary>
    public static GiftBox? FindLevelBox(int level) => FindBox(BoxId(ServicesContent.Settings.levelGift, level));

    private static string BoxId(string gift, int number) => $"{gift}_{number}";

    private sealed class Listing
    {
        public List<Item> Items { get; } =
        [
            .. Tables.configKing.Records
                .Select(king => new Item(king.catalogItemId, CLASS_KING, king.id, king.name, (ItemRarity)king.rarity)),
            .. from arena in Tables.configArena.Records
               select new Item(arena.catalogItemId, CLASS_ARENA, arena.id, arena.name, (ItemRarity)arena.rarity),
            .. from avatar in Tables.configAvatar.Records
               select new Item(avatar.catalogItemId, CLASS_AVATAR, avatar.id, avatar.title, (ItemRarity)avatar.rarity),
            .. Tables.configEmoteShop.Records.Select(emote => new Item(emote.catalogItemId, CLASS_EMOTE, emote.id, emote.title)),
            .. Tables.configSSR.Records
                .Select(piece => new Item(piece.catalogItemId, CLASS_SSR, piece.id, piece.title, ItemRarity.Ultimate)),
            .. Tables.configBooster.Records.Select(booster => new Item(booster.id, CLASS_BOOSTER, 0, booster.title)),
        ];

        public List<GiftBox> Boxes { get; } = [.. ServicesContent.Tables.Gifts.Records.SelectMany(BoxesOf)];

        /// <summary>The gifts for a season and for a level are wrappings: there is a box for each rank and level that fills one.</summary>
        private static IEnumerable<GiftBox> BoxesOf(GiftRecord gift)
        {
            var box = new GiftBox(gift.id, gift.title, gift.description, gift.days, gift.goods, gift.chest, gift.frame);

            if (gift.id == ServicesContent.Settings.seasonGift)
            {
                return from rank in Tables.configLeaguesReward.Records
                       where rank.GemReward > 0 || rank.CrownReward > 0 || rank.IdFrameReward >= 0
                       let goods = (Goods[])[new(GEM, rank.GemReward), new(CROWN, rank.CrownReward), .. gift.goods]
                       select box with { Id = BoxId(gift.id, rank.IdRanking), Goods = goods, Frame = rank.IdFrameReward };
            }

            if (gift.id == ServicesContent.Settings.levelGift)
            {
                return from level in Tables.configAccountLevel.Records
                       where level.chestReward.Length > 0
                       select box with { Id = BoxId(gift.id, level.level), Chest = level.chestReward };
            }

            return [box];
        }
    }
}
