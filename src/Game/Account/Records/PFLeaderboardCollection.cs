/*
 * Keeps one leaderboard page in two forms, columns and rows, and makes either from the other on
 * demand. SetToCollections builds rows through At, and the Get methods build missing columns
 * through Column. Both keep their result in the public fields and reuse it, so a later change to
 * one form does not reach the other. Reset drops the columns, after which the next Get rebuilds
 * them from the rows.
 */
namespace Quellmark.Game.Account;

/// <summary>A page of a leaderboard: parallel arrays as the game server sends them, and rows as a screen wants them.</summary>
public sealed class PFLeaderboardCollection
{
    /// <summary>The countries and continents that have a board of their own.</summary>
    public static readonly IReadOnlyList<string> LOCATIONS = ["US", "AS", "EU", "OC", "CA", "CH", "ID", "PH", "TH", "VN"];

    /// <summary>
    /// Its length decides how many rows are made. While it is null, SetToCollections can make none
    /// and returns null, even if other arrays are filled.
    /// </summary>
    public string?[]? arrPlayFabIds;
    public string?[]? arrDisplayName;
    public string?[]? arrClanIds;
    public string?[]? arrClanNames;
    public string?[]? arrCountryCode;
    public int[]? arrIdxRank;
    public int[]? arrRank;
    public int[]? arrLevel;
    public int[]? arrStatValue;
    public int[]? arrAvatarId;
    public int[]? arrFrameAvatarId;
    /// <summary>
    /// Only null lets SetToCollections read the arrays; an empty list already counts as made.
    /// </summary>
    public List<PFLeaderboardInfo>? collections;

    /// <summary>The rows, made once: one for each player. What another array lacks is left empty.</summary>
    public List<PFLeaderboardInfo>? SetToCollections() => collections ??= arrPlayFabIds?.Select((id, i) => new PFLeaderboardInfo
    {
        playFabId = id ?? "",
        displayName = At(arrDisplayName, i) ?? "",
        clanId = At(arrClanIds, i) ?? "",
        clanName = At(arrClanNames, i) ?? "",
        countryCode = At(arrCountryCode, i) ?? "",
        idxRank = At(arrIdxRank, i),
        rank = At(arrRank, i),
        level = At(arrLevel, i),
        statValue = At(arrStatValue, i),
        avatarId = At(arrAvatarId, i),
        avatarFrame = At(arrFrameAvatarId, i),
    }).ToList();

    // An array that is missing is made from the rows.
    public string?[]? GetPlayFabIds() => arrPlayFabIds ??= Column(row => row.playFabId);
    /// <summary>
    /// Where the server sent null for a name, the row holds "", so a column rebuilt from rows has
    /// "" there too.
    /// </summary>
    public string?[]? GetDisplayNames() => arrDisplayName ??= Column(row => row.displayName);
    public string?[]? GetClanIds() => arrClanIds ??= Column(row => row.clanId);
    public string?[]? GetClanNames() => arrClanNames ??= Column(row => row.clanName);
    public string?[]? GetCountryCodes() => arrCountryCode ??= Column(row => row.countryCode);
    /// <summary>
    /// If the server sent no such array, the rows hold 0, and this then returns one zero for each
    /// row.
    /// </summary>
    public int[]? GetIdxRanks() => arrIdxRank ??= Column(row => row.idxRank);
    public int[]? GetRanks() => arrRank ??= Column(row => row.rank);
    public int[]? GetLevels() => arrLevel ??= Column(row => row.level);
    public int[]? GetStatValues() => arrStatValue ??= Column(row => row.statValue);
    public int[]? GetAvatarIds() => arrAvatarId ??= Column(row => row.avatarId);
    public int[]? GetAvatarFrameIds() => arrFrameAvatarId ??= Column(row => row.avatarFrame);

    /// <summary>Forgets the arrays; the rows stay.</summary>
    public void Reset()
    {
        // Call SetToCollections first if the page is still needed, for without rows nothing is
        // left to rebuild from. A new array field must be added here as well, or its old values
        // would survive.
        arrPlayFabIds = arrDisplayName = arrClanIds = arrClanNames = arrCountryCode = null;
        arrIdxRank = arrRank = arrLevel = arrStatValue = arrAvatarId = arrFrameAvatarId = null;
    }

    /// <summary>
    /// Looks only at finished rows and builds none, so a page that still has just its arrays prints
    /// "Empty".
    /// </summary>
    public override string ToString() => collections is not { Count: > 0 }
        ? "Empty"
        : string.Concat(collections.Select(row => $"{row.idxRank}: Name={row.displayName}, level={row.level}, rank={row.rank}, "
            + $"rankPoint={row.statValue}, clanId={row.clanId}, clanName={row.clanName}, countryCode={row.countryCode}\n"));

    /// <summary>
    /// A short column is treated like a missing one: with three ids and two levels, the third row
    /// gets level 0. For int the default is 0 and not null.
    /// </summary>
    private static T? At<T>(T[]? column, int index) => column is null ? default : column.ElementAtOrDefault(index);

    private T[]? Column<T>(Func<PFLeaderboardInfo, T> cell) => collections?.Select(cell).ToArray();
}

/// <summary>A row of a leaderboard.</summary>
public sealed class PFLeaderboardInfo
{
    public string playFabId = "";
    public string clanId = "";
    public string displayName = "";
    public string clanName = "";
    public string countryCode = "";
    /// <summary>
    /// SetToCollections has no array for this field, nor for badgeId, rankChanged, totalMember and
    /// totalRankPoint; in the rows it makes they keep their defaults.
    /// </summary>
    public string continentCode = "";

    /// <summary>0 for the top.</summary>
    public int idxRank;

    public int rank;
    public int level;
    public int badgeId;
    public int statValue;
    public int rankChanged;
    public int totalMember;
    public int totalRankPoint;
    public int avatarId;
    public int avatarFrame;
}
