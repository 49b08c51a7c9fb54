using System.Text.Json.Serialization;
using Quellmark.Game.Account;
using Quellmark.LocalServices.Content;

namespace Quellmark.LocalServices.Accounts;

/// <summary>
/// All that the services know of one player. It is stored as JSON under the names of its members: a renamed one loses what players have,
/// and StoredNameTests says which. Within a transaction, changing an account is all there is to do: see <see cref="AccountBook.Find"/>.
/// </summary>
public sealed class Account
{
    public required string Id { get; init; }

    /// <summary>Empty until the first client has given one.</summary>
    public string Name { get; set; } = "";

    public DateTime Created { get; init; }

    public DateTime LastLogin { get; set; }

    /// <summary>Up to this moment the account has been given its new days and seasons.</summary>
    public DateTime RenewedAt { get; set; }

    /// <summary>By the number of a season, how the player stood when he left it.</summary>
    public Dictionary<int, LeagueStanding> Seasons { get; set; } = [];

    public Dictionary<string, int> Statistics { get; set; } = [];

    public List<Gift> Gifts { get; set; } = [];

    /// <summary>The emotes in the player's slots.</summary>
    public List<int> Emotes { get; set; } = [];

    public UserCommonData Common { get; set; } = new();

    public PFUserOnlineReward OnlineReward { get; set; } = new();

    public PFKingStarModel KingStars { get; set; } = new();

    public PFTournamentModel Tournament { get; set; } = new();

    public Ban? Ban { get; set; }

    /// <summary>The texts that the client may write itself.</summary>
    public Dictionary<string, string> UserData { get; set; } = [];

    /// <summary>Currencies by their codes, all else by its id in the catalogue. Only paying and granting change them.</summary>
    [JsonInclude]
    internal OrderedDictionary<string, int> Holdings { get; set; } = [];

    /// <summary>A statistic; one that was never set is 0.</summary>
    public int this[string statistic]
    {
        get => Statistics.GetValueOrDefault(statistic);
        set => Statistics[statistic] = value;
    }

    public bool IsBanned(DateTime now) => Ban?.Until > now;

    /// <summary>Such a gift is neither shown nor given, but it stays: the machine's date may be wrong.</summary>
    public bool HasRunOut(Gift gift) => gift.Ends <= RenewedAt;

    /// <summary>How much of a currency, how many copies of a king, how many uses of a booster or an Ultimate.</summary>
    public int Holds(string id) => Holdings.GetValueOrDefault(id);

    /// <summary>The one way in which an account loses anything. Exactly the price is enough; with less nothing changes.</summary>
    public bool TryPay(string id, int price)
    {
        if (Holds(id) < price)
            return false;

        if (Holds(id) == price)
            Holdings.Remove(id);
        else
            Holdings[id] -= price;

        return true;
    }

    /// <summary>Pays with copies of a king, who is not one of them himself.</summary>
    public bool TryPaySpare(string king, int copies) => Holds(king) > copies && TryPay(king, copies);

    /// <summary>The one way in which an account gains anything.</summary>
    public void Grant(string id, int amount = 1)
    {
        if (amount > 0)
            Holdings[id] = (int)Math.Min((long)Holds(id) + amount, int.MaxValue);
    }

    /// <inheritdoc cref="Grant(string, int)"/>
    public void Grant(IEnumerable<Goods> goods)
    {
        foreach (var (id, amount) in goods)
            Grant(id, amount);
    }

    /// <summary>Puts a box into the mail.</summary>
    public void Send(GiftBox box, DateTime now) =>
        Gifts.Add(new Gift($"{box.Id}.{now:yyyyMMddHHmmss}.{Gifts.Count}", box.Id, now.AddDays(box.Days)));
}

/// <summary>A box that waits in the mail.</summary>
public sealed record Gift(string InstanceId, string ItemId, DateTime Ends);

public sealed record LeagueStanding(int Rank, int Points);

public sealed record Ban(string Reason, DateTime Until);
