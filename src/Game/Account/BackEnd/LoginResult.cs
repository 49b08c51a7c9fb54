namespace Quellmark.Game.Account;

/// <summary>What a login brings: a ticket for all further calls, and the whole account.</summary>
public sealed record LoginResult(string PlayFabId, string SessionTicket, bool NewlyCreated, CombinedInfo Payload)
{
    public override string ToString() => $"login of {PlayFabId}";
}

/// <summary>An account and the title's data in one answer. A part that is missing changes nothing in the client.</summary>
public sealed record CombinedInfo
{
    public UserAccountInfo? AccountInfo { get; init; }

    public List<StatisticValue>? PlayerStatistics { get; init; }

    public Dictionary<string, string>? UserReadOnlyData { get; init; }

    public Dictionary<string, string>? UserData { get; init; }

    public Dictionary<string, string>? TitleData { get; init; }

    public Dictionary<string, int>? UserVirtualCurrency { get; init; }

    public List<ItemInstance>? UserInventory { get; init; }

    public PlayerProfile? PlayerProfile { get; init; }
}

/// <summary>When an account was made, and with which kinds of identity one gets into it.</summary>
public sealed record UserAccountInfo(string PlayFabId, DateTime Created, List<IdentityKind> Linked)
{
    // A back end that keeps only hashes of these cannot tell them.
    public string? CustomId { get; init; }

    public string? AndroidDeviceId { get; init; }

    public override string ToString() => $"account {PlayFabId}";
}

public sealed record StatisticValue(string StatisticName, int Value);

/// <summary>What everybody may know of a player.</summary>
public sealed record PlayerProfile(string PlayerId, string DisplayName, List<StatisticValue> Statistics, List<Location> Locations)
{
    public DateTime? LastLogin { get; init; }
}

public enum ContinentCode { AF, AN, AS, EU, NA, OC, SA }

/// <summary>Where a player has logged in; the country by its two capital letters.</summary>
public sealed record Location(string? CountryCode, ContinentCode? ContinentCode);

/// <summary>A thing that a player owns.</summary>
public sealed record ItemInstance(string ItemId, string? ItemClass, string? ItemInstanceId)
{
    public string? DisplayName { get; init; }

    public DateTime? Expiration { get; init; }

    /// <summary>Of a king these are his copies.</summary>
    public int? RemainingUses { get; init; }

    public Dictionary<string, string>? CustomData { get; init; }
}

/// <summary>A thing that players can own.</summary>
public sealed record CatalogItem(string ItemId, string ItemClass, string DisplayName, string Description, List<string> Tags)
{
    /// <summary>A JSON text.</summary>
    public string? CustomData { get; init; }

    public CatalogContainer? Container { get; init; }
}

/// <summary>What a box holds: items by their ids, and amounts by the codes of their currencies.</summary>
public sealed record CatalogContainer(List<string> ItemContents, Dictionary<string, int> VirtualCurrencyContents);

/// <summary>The body is a JSON text.</summary>
public sealed record TitleNewsItem(string NewsId, string Title, string Body, DateTime Timestamp);

public static class StatisticValues
{
    public static int ValueOf(this List<StatisticValue>? statistics, string name, int missing = 0) =>
        statistics?.Find(statistic => statistic.StatisticName == name)?.Value ?? missing;
}
