namespace Quellmark.Game.Account;

/// <summary>A player as this client knows him: its own, or one that a match, a party, a list or a line of chat has brought.</summary>
public class PlayerModel(string playFabId = "", string nickname = "", string? fbId = null, string? deviceId = null)
{
    public const string DefaultCountry = "US";

    /// <summary>The clan's name as it is shown. Of other players it is known without a membership.</summary>
    public string clanName = "";

    // What the ticket of a match says about him
    public bool isVip;
    public int EquippedKingStar = 1;

    // What his profile says
    public int CountKingUnlocked;
    public int CountSSRUnlocked;
    public List<int> listChessMostUsed = [];
    public List<int> listKingMostUsed = [];

    public string PlayFabId { get; set; } = playFabId;

    public string Id => PlayFabId;

    public string Nickname { get; set; } = nickname;

    public string NickName => Nickname;

    public bool IsPlayerMe => this is PlayerMeModel;

    /// <summary>His id in the social network.</summary>
    public string? FbId { get; set; } = fbId;

    public string? DeviceId { get; set; } = deviceId;

    /// <summary>Two capital letters.</summary>
    public string Country { get; set; } = DefaultCountry;

    public ContinentCode Continent { get; set; }

    public int KingIdEquipped { get; set; }

    public int ArenaIdEquipped { get; set; }

    public int AvatarIdEquipped { get; set; }

    public int AvatarFrameEquipped { get; set; }

    public PlayerStatistics Statistics { get; protected set; } = new();

    /// <summary>None for a player without a clan.</summary>
    public PFClanMemberInfo? memberMeInfo
    {
        get;
        set
        {
            field = value;
            clanName = ClanName;
        }
    }

    public bool joinedClan => memberMeInfo is not null;

    /// <summary>The name in the membership, whatever <see cref="clanName"/> says.</summary>
    public string ClanName => memberMeInfo?.cn ?? "";
}
