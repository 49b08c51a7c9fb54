namespace Quellmark.Game.Account;

/// <summary>A player's place in a clan. Accounts store it as JSON, so its fields keep their names.</summary>
public sealed class PFClanMemberInfo
{
    public string? clanId;

    /// <summary>The clan's name.</summary>
    public string? cn;

    /// <summary>The number of a <see cref="Wire.ClanMemberType"/>.</summary>
    public int mt;

    /// <summary>When the player joined.</summary>
    public string? jt;
}

/// <summary>A member or an applicant.</summary>
public sealed class PFMemberInfoDetail
{
    public string? eId;

    // Nickname, level, kind of member, time of joining, rank and rank points
    public string? nn;
    public int lv;
    public int mt;
    public string? jt;
    public int r;
    public int rp;

    public int dn;
}

/// <summary>The player's own clan.</summary>
public sealed class PFGroupObjectInfo
{
    // Name, way of joining, rank points that it asks for, description, badge and location
    public string? cn;
    public int jt;
    public int rp;
    public string? desc;
    public int lg;
    public string? lc;

    public int cw;
    public int incrId;
    public int countSentMail;

    /// <summary>When the clan may send mail again.</summary>
    public string? dtRefreshCountMail;

    public bool sendingMail;
}

/// <summary>A clan that a search has found.</summary>
public sealed class PFSearchClanResult
{
    public string? cn;
    public int jt;
    public int tp;
    public int tpr;
    public int lg;
    public int cm;
    public int increId;
}

/// <summary>Whom an application or a block is about.</summary>
public sealed class PFPlayerProfileID
{
    public string? playFabId;
    public string? entityId;
}

/// <summary>A line of a clan's chat.</summary>
public sealed class ClanChatInfo
{
    /// <summary>The sender's id.</summary>
    public string? s;

    /// <summary>The text.</summary>
    public string? m;

    public int smt;
    public string? n;
    public string? t;
    public int r;
    public int mt;
    public ClanDonationInfo? dInfo;
}

public sealed class ClanDonationInfo
{
    public string? dId;
    public int cId;
    public int cr;
    public int mr;
    public List<ClanDonator>? donators;
}

public sealed class ClanDonator
{
    public string? pfId;
    public int common;
    public int rare;
    public int epic;
    public int legendary;
}
