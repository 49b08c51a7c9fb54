using System.Runtime.CompilerServices;
using Quellmark.Game.Core;

namespace Quellmark.LocalServices.Content;

/// <summary>An amount of a currency, or a number of copies of an item of the catalogue.</summary>
public readonly record struct Goods(string Id, int Amount)
{
    /// <summary>From a cell such as "GO:200;king_1:1". An amount that cannot be read is 0.</summary>
    public static IReadOnlyList<Goods> In(TableRow row, [CallerMemberName] string column = "") =>
    [
        .. from piece in row.Texts(';', column)
           let halves = piece.Split(':')
           select new Goods(halves[0], int.TryParse(halves[^1], out int amount) ? amount : 0),
    ];

    public override string ToString() => $"{Id}:{Amount}";
}

public sealed class SettingsRecord(TableRow row)
{
    /// <summary>What a new account owns beside the default emotes. It wears the first king, arena and avatar among them.</summary>
    public readonly IReadOnlyList<Goods> startGoods = Goods.In(row);

    public readonly string welcomeGift = row.Text();

    /// <summary>The box in which a season's reward comes; what is inside follows from the rank.</summary>
    public readonly string seasonGift = row.Text();

    /// <summary>The box in which a level's chest comes.</summary>
    public readonly string levelGift = row.Text();

    // Where everybody lives: services on one machine cannot tell.
    public readonly string country = row.Text();
    public readonly string continent = row.Text();

    /// <summary>The uses that an Ultimate from a chest adds.</summary>
    public readonly int usesPerUltimate = row.Int();

    /// <summary>How much sooner the free chest comes for a video.</summary>
    public readonly int videoShortensSeconds = row.Int();

    /// <summary>How often a card of a chest is a king, an avatar, an arena.</summary>
    public readonly IReadOnlyList<int> chestKindWeights = row.Numbers<int>(';');

    // How many a day offers. Of every other category it has one deal.
    public readonly int chestDeals = row.Int();
    public readonly int emoteDeals = row.Int();

    /// <summary>A match that has lasted so long pays its gold, experience and crowns whole, a shorter one a part of them.</summary>
    public readonly int secondsToFullPay = row.Int();

    public int PartOf(int pay, int matchLength) => pay * Math.Min(matchLength, secondsToFullPay) / secondsToFullPay;
}

public sealed class PlaceRecord(TableRow row)
{
    public readonly int place = row.Int();
    public readonly int rankPoints = row.Int();
    public readonly int gold = row.Int();
}

/// <summary>A reward for staying, or for a video. It is one kind of goods, or a chest.</summary>
public sealed class OnlineRewardRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly bool isForVideo = row.Flag();

    /// <summary>From the claim of the slot before; for a video from its own last claim.</summary>
    public readonly int waitSeconds = row.Int();

    public readonly IReadOnlyList<Goods> goods = Goods.In(row);
    public readonly string chest = row.Text();
}

/// <summary>A box in the mail.</summary>
public sealed class GiftRecord(TableRow row)
{
    public readonly string id = row.Text();

    // Terms
    public readonly string title = row.Text();
    public readonly string description = row.Text();

    /// <summary>How long it waits to be opened.</summary>
    public readonly int days = row.Int();

    /// <summary>Gems and crowns.</summary>
    public readonly IReadOnlyList<Goods> goods = Goods.In(row);

    public readonly string chest = row.Text();

    /// <summary>An avatar frame, which is put on at once; below 0 for none.</summary>
    public readonly int frame = row.Int();
}

public sealed class NewsRecord(TableRow row)
{
    public readonly string id = row.Text();

    /// <summary>A term, as the text is.</summary>
    public readonly string title = row.Text();

    public readonly DateTime day = row.Time();

    /// <summary>The days for which it opens by itself, once in a run. After them it waits in the mail.</summary>
    public readonly int daysInFront = row.Int();

    public readonly string text = row.Text();
}

/// <summary>A king for spare copies of others, on one day of every month.</summary>
public sealed class TradeRecord(TableRow row)
{
    public const int LastDay = 31;

    /// <summary>The most trades in a day. An account remembers of each whether it was made.</summary>
    public const int MostInADay = 2;

    public readonly int day = row.Int();
    public readonly string king = row.Text();
    public readonly IReadOnlyList<Goods> price = Goods.In(row);
}
