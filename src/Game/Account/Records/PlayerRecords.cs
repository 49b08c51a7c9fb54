namespace Quellmark.Game.Account;

// Accounts hold these as JSON under the names of the fields. A renamed field loses what players have; StoredNameTests says which.

/// <summary>Under "USER_BANNED".</summary>
public sealed class PFUserBannedInfo
{
    public string? reason;
    public string? timeBannedUntil;
}

/// <summary>Under "ItemEquipped". The client takes only the emotes from here; the statistics say what else is equipped.</summary>
public sealed class PFItemEquipped
{
    public int kingId;
    public int arenaId;
    public int avatarFrame;
    public List<int>? emotesId;
}

/// <summary>Under "OnlineReward": what the player gets for staying.</summary>
public sealed class PFUserOnlineReward
{
    public List<PFOnlineRewardInfo>? rewards;
    public string? nextTimeRefreshList = "";

    /// <summary>The slots that a video pays for.</summary>
    public List<PFOnlineRewardInfo>? adsRewards;
}

public sealed class PFOnlineRewardInfo
{
    public int idx;

    /// <summary>The catalogue's id of a chest; empty for none.</summary>
    public string? rId;

    // Gems, crowns, and uses of the two boosters
    public int ge;
    public int cr;
    public int bExp;
    public int bCrown;

    /// <summary>From when it can be claimed; empty while the slot before it waits.</summary>
    public string? t = "";

    /// <summary>1 when it was claimed.</summary>
    public int ic;

    public int gold;
}

/// <summary>Under "KingStars": the star of every king who was upgraded, by his id in the catalogue.</summary>
public sealed class PFKingStarModel
{
    public Dictionary<string, int> stars { get; set => field = value ?? []; } = [];

    public void SetStar(string kingItemId, int star) => stars[kingItemId] = star;
}

/// <summary>Under "Tournament".</summary>
public sealed class PFTournamentModel
{
    public PFDailyTournamentModel daily { get; set => field = value ?? new(); } = new();
}

/// <summary>The player's run in today's tournament.</summary>
public sealed class PFDailyTournamentModel
{
    /// <summary>The tournament that the player is in; below 1 for none.</summary>
    public int curId;

    public DateTime registerAt;
    public int joinCount;
    public int winCount;
    public int point;
    public bool isLosed;
}

/// <summary>Under "Inbox", which the client may write.</summary>
public sealed class PFInbox
{
    public int incrementId;
    public List<PFInboxDetail>? listInboxes;
}

public sealed class PFInboxDetail
{
    public int id;
    public int s;
    public int t;
    public string? mt;
    public string? mc;
    public string? dt;
    public string? ex;
}

/// <summary>A gift box that waits in the mail: an item of the inventory, with what the catalogue says about it.</summary>
public sealed class PFGiftbox
{
    public string itemId = "";
    public string instanceId = "";

    /// <summary>The first tag of the catalogue's item.</summary>
    public string tags = "";

    public string? title;
    public string? description;
    public DateTime timeExpired;
    public int usesLeft;
    public Dictionary<string, string>? customData;
    public CatalogContainer? container;

    internal void CompleteFrom(CatalogItem? item)
    {
        if (item is null)
            return;

        description = item.Description;
        container = item.Container;
        tags = item.Tags.FirstOrDefault() ?? "";
        customData = AccountJson.Read<Dictionary<string, string>>(item.CustomData) ?? customData;
    }
}

/// <summary>What is in a gift box.</summary>
public sealed class PFGiftBoxReward
{
    public int gemReward;
    public int crownReward;
    public int expBooster;
    public int crownBooster;
    public string? king;
    public string? arena;
    public string? avatar;
    public string? emote;
    public string? chest;
}
