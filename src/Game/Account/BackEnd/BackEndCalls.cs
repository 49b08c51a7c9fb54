using System.Text.Json.Nodes;

namespace Quellmark.Game.Account;

/// <summary>Everything that a client can ask of the account service. Both ends take the calls from here.</summary>
public static class BackEndCalls
{
    // These two need no ticket. The first gives one.
    public static readonly BackEndCall<LoginRequest, LoginResult> Login = new("Login");

    /// <summary>Asks which of the device's ids lead to accounts here, with the first halves of their hashes.</summary>
    public static readonly BackEndCall<HashHalves, HashHalves> Recognise = new("Recognise");

    public static readonly BackEndCall<LinkRequest, Nothing> Link = new("Link");
    public static readonly BackEndCall<Nothing, ServerTime> GetTime = new("GetTime");
    public static readonly BackEndCall<Nothing, Dictionary<string, string>> GetTitleData = new("GetTitleData");
    public static readonly BackEndCall<Nothing, List<TitleNewsItem>> GetTitleNews = new("GetTitleNews");
    public static readonly BackEndCall<CatalogRequest, List<CatalogItem>> GetCatalogItems = new("GetCatalogItems");

    /// <summary>Of any player, bots too.</summary>
    public static readonly BackEndCall<PlayerRequest, PlayerProfile> GetPlayerProfile = new("GetPlayerProfile");

    /// <summary>Finds the id of the player with a display name.</summary>
    public static readonly BackEndCall<DisplayName, PlayerRequest> GetAccountInfo = new("GetAccountInfo");

    // All that follow are about the player whose ticket comes with them.
    public static readonly BackEndCall<KeysRequest, List<StatisticValue>> GetPlayerStatistics = new("GetPlayerStatistics");
    public static readonly BackEndCall<KeysRequest, Dictionary<string, string>> GetUserReadOnlyData = new("GetUserReadOnlyData");
    public static readonly BackEndCall<Nothing, List<ItemInstance>> GetUserInventory = new("GetUserInventory");
    public static readonly BackEndCall<Nothing, CombinedInfo> GetPlayerCombinedInfo = new("GetPlayerCombinedInfo");
    public static readonly BackEndCall<DisplayName, DisplayName> UpdateDisplayName = new("UpdateDisplayName");
    public static readonly BackEndCall<UserDataRequest, Nothing> UpdateUserData = new("UpdateUserData");
    public static readonly BackEndCall<PlayerEvent, Nothing> WritePlayerEvent = new("WritePlayerEvent");
    public static readonly BackEndCall<PushRequest, Nothing> RegisterPushToken = new("RegisterPushToken");

    public static readonly BackEndCall<LeaderboardRequest, LeaderboardPlace> GetLeaderboardAroundPlayer =
        new("GetLeaderboardAroundPlayer");
}

/// <summary>The question or the answer of a call that has none.</summary>
public sealed record Nothing
{
    public static Nothing Value { get; } = new();
}

/// <summary>The ways in which somebody can say who he is.</summary>
public enum IdentityKind { CustomId, AndroidDevice, IOSDevice, AndroidGames, IOSGames, SocialNetwork }

/// <summary>Who knows the secret owns the account that it is linked to. No text of this record shows it.</summary>
public sealed record Identity(IdentityKind Kind, string Secret)
{
    public override string ToString() => Kind.ToString();
}

/// <summary>In the answer the second halves, which only those can tell who know the ids.</summary>
public sealed record HashHalves(List<string> Halves)
{
    /// <summary>The most that services look at in one question.</summary>
    public const int Most = 32;
}

public sealed record LoginRequest(Identity Identity, bool CreateAccount);

/// <summary>Links an identity to the asker's account; with force even one that another account holds.</summary>
public sealed record LinkRequest(Identity Identity, bool ForceLink);

public sealed record ServerTime(DateTime Time);

public sealed record CatalogRequest(string CatalogVersion);

public sealed record PlayerRequest(string PlayerId);

public sealed record DisplayName(string Name);

/// <summary>Asks for some statistics or texts by their names; without any name, for all.</summary>
public sealed record KeysRequest(List<string> Keys)
{
    public static KeysRequest All => new([]);
}

public sealed record UserDataRequest(string Key, string Value);

public sealed record PlayerEvent(string EventName, JsonObject Body);

public sealed record PushRequest(string DeviceToken);

public sealed record LeaderboardRequest(string StatisticName);

/// <summary>Where the asker stands; position 0 is the top.</summary>
public sealed record LeaderboardPlace(string PlayFabId, int Position, int StatValue);
