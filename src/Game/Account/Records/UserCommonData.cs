using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

// Accounts hold these as JSON under the names of the fields. A renamed field loses what players have; StoredNameTests says which.

public static class SharedConst
{
    /// <summary>The text of an account that has no <see cref="UserCommonData"/> yet.</summary>
    public const string DEFAULT_COMMON_DATA = "{}";
}

/// <summary>The timers and offers of an account, under the key "COMMON". Only the back end and the game server store it.</summary>
public sealed class UserCommonData
{
    /// <summary>When the crown fill is refreshed. For a new account that is long overdue.</summary>
    public string? tcf = "05/01/2019 00:00:00";

    /// <summary>When the free chest can be taken.</summary>
    public string? tfc;

    /// <summary>When the wooden chest can be taken.</summary>
    public string? twc;

    public string? country;
    public string? continent;
    public int subscribe;
    public List<PFRankRewarded>? rankRewarded;
    public PFClanMemberInfo? clanMemberInfo;
    public PFDailyDeal? dailyDeal;
    public List<PFUserSpecialOffer>? specialOffer;
    public List<PFUserTierPack>? tierPack;
    public List<PFUserLevelPack>? levelPack;
    public List<PFKingUsed>? kingUsed;
    public List<PFChessUsed>? chessUsed;
}

public sealed class PFRankRewarded
{
    public int id;
    public int r;
}

/// <summary>An item of the catalogue that is on offer to this player.</summary>
public sealed class PFUserSpecialOffer
{
    public string? id;

    /// <summary>When the offer ends.</summary>
    public string? t;

    public int r;
}

/// <summary>The pack of a league tier that is on offer to this player.</summary>
public sealed class PFUserTierPack
{
    public int tier;

    /// <summary>When the offer ends.</summary>
    public string? t;

    public string? nt;

    /// <summary>1 when it was bought.</summary>
    public int b;
}

/// <summary>How often the player has taken something into a match. The least used comes first.</summary>
public abstract class UseCount : IComparable<UseCount>
{
    public int id;
    public int c;

    public int CompareTo(UseCount? other) => c.CompareTo(other?.c ?? int.MinValue);
}

public sealed class PFKingUsed : UseCount;

public sealed class PFChessUsed : UseCount;
