namespace Quellmark.Game.Account;

// The title's data is the same for all players.

/// <summary>Whether the game is open, and for which client.</summary>
public sealed class PFGameStatus
{
    /// <summary>1 during maintenance.</summary>
    public int maintain;

    public string? clientVersion;
}

/// <summary>Under "SEASON".</summary>
public sealed class VerSeason
{
    public int version;
    public int weekCount;
    public string? userNameTop1;
}

/// <summary>Under "ConfigSeasonRanking": the number of the season and its end.</summary>
public sealed class SeasonRankingInfo
{
    public int Index;
    public string? UTCTime;
}

public sealed class PFGameEventGlobal
{
    public PFShopPromotion? coinPromotion;
    public PFShopPromotion? gemPromotion;
}

/// <summary>A time in which the shop gives more, by this factor.</summary>
public sealed class PFShopPromotion
{
    public float value;
    public string? timeStart;
    public string? timeEnd;
}

/// <summary>All that the client reads in the custom data of a special offer.</summary>
internal sealed class OfferProduct
{
    public string? productId { get; set; }
}
