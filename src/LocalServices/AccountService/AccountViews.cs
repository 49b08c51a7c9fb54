/*
 * Builds the answers that clients read from an account and the catalog, and changes neither. Whole
 * joins the other views into one answer, for a login or a combined request, while each of the
 * others also answers a narrower call by itself.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.AccountService;

/// <summary>An account in the shapes in which clients read it.</summary>
internal static class AccountViews
{
    /// <summary>
    /// The empty lists ask for everything. The last login is added only here, so a profile that is
    /// asked for by player id goes out without it.
    /// </summary>
    public static CombinedInfo Whole(Account account, List<IdentityKind> linked) => new()
    {
        AccountInfo = new UserAccountInfo(account.Id, account.Created, linked),
        PlayerStatistics = Statistics(account, []),
        UserReadOnlyData = ReadOnlyData(account, []),
        UserData = account.UserData,
        UserVirtualCurrency = Catalog.Currencies.ToDictionary(code => code, account.Holds),
        UserInventory = Inventory(account),
        PlayerProfile = Profile(account) with { LastLogin = account.LastLogin },
    };

    /// <summary>
    /// Only these three statistics go into a profile, which AccountCalls also gives to other
    /// players.
    /// </summary>
    public static PlayerProfile Profile(Account account) => new(
        account.Id, account.Name, Statistics(account, [STAT_LEVEL, STAT_RANK, STAT_RANK_POINT]),
        [new Location(account.Common.country, Utils.EnumParse<ContinentCode>(account.Common.continent))]);

    /// <summary>Without any name, all of them.</summary>
    public static List<StatisticValue> Statistics(Account account, List<string> names) =>
    [
        .. from name in names.Count > 0 ? names.AsEnumerable() : account.Statistics.Keys
           select new StatisticValue(name, account[name]),
    ];

    /// <summary>Without any key, all of them.</summary>
    public static Dictionary<string, string> ReadOnlyData(Account account, List<string> keys)
    {
        // What is equipped is put together here from three statistics and the emotes.
        var data = new Dictionary<string, string>
        {
            [USER_COMMON] = AccountJson.Write(account.Common),
            [USER_ONLINE_REWARD] = AccountJson.Write(account.OnlineReward),
            [USER_KING_STARS] = AccountJson.Write(account.KingStars),
            [USER_TOURNAMENT] = AccountJson.Write(account.Tournament),
            [USER_ITEM_EQUIPPED] = AccountJson.Write(new PFItemEquipped
            {
                kingId = account[STAT_KING_EQUIPPED],
                arenaId = account[STAT_ARENA_EQUIPPED],
                avatarFrame = account[STAT_AVATAR_FRAME_EQUIPPED],
                emotesId = account.Emotes,
            }),
        };

        // The pattern fails on null, so without a ban the key is missing rather than empty.
        if (account.Ban is var (reason, until))
            data[USER_BANNED] = AccountJson.Write(new PFUserBannedInfo { reason = reason, timeBannedUntil = Utils.TimeText(until) });

        // A key that is not in the data is left out of the answer without an error.
        return keys.Count == 0 ? data : data.Where(text => keys.Contains(text.Key)).ToDictionary();
    }

    /// <summary>
    /// Items come as one entry per kind, gifts as one entry each: 3 of an item make one entry with
    /// 3 uses, 2 gifts of the same box make two entries.
    /// </summary>
    public static List<ItemInstance> Inventory(Account account) =>
    [
        .. from item in Catalog.Items
           let held = account.Holds(item.Id)
           where held > 0
           select new ItemInstance(item.Id, item.Class, item.Id)
           {
               // A booster carries its amount twice: with 40 held, RemainingUses is 40 and the
               // custom data says "40".
               DisplayName = item.Title,
               RemainingUses = held,
               CustomData = item.Class == CLASS_BOOSTER ? new() { [ITEM_BOOSTER_VALUE] = $"{held}" } : null,
           },
        .. from gift in account.Gifts
           let box = Catalog.FindBox(gift.ItemId)
           where box is not null && !account.HasRunOut(gift)
           select new ItemInstance(box.Id, CLASS_GIFTBOX, gift.InstanceId)
           {
               DisplayName = box.Title,
               Expiration = gift.Ends,
               RemainingUses = 1,
           },
    ];
}
