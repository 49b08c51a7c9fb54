/*
 * Walks a player's client through its menu and throws a StuckException where a screen disagrees
 * with the store's account. CheckScreens first runs Check on the client's own data. Then Read goes
 * to a screen, lets one of the iterators below pair what is shown there with what the account
 * says, and hands the pairs to Compare. The order of the reads matters, because some of them start
 * on the tab that an earlier one has opened.
 */
using Quellmark.Client.Showcase;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;
using Entry = (string What, object Client, object Store);

namespace Quellmark.Harness;

// A client may know the truth and still show yesterday's shelves.
public static partial class Ledger
{
    /// <summary>Like <see cref="Check"/>, and then he reads every screen that shows what is his. No lock may hide one.</summary>
    public static void CheckScreens(Evening evening, Player player)
    {
        player.CloseAll();
        // Comes before the screens, so that a mismatch found later points to what is drawn and not
        // to what the client was told.
        Check(evening, player);
        var account = evening.Services.Account(player.Id);

        // With no steps in the way, it reads whatever is open already.
        void Read(Func<Player, Account, IEnumerable<Entry>> screen, params string[] way)
        {
            player.Walk(way);
            player.Wait(0.5);
            // The list has to be filled inside Ask: the iterators read statics of the client's
            // world, and a lazy sequence would run only after that world had been left.
            Compare(player, player.Ask(() => screen(player, account).ToList()));
            player.CloseAll();
        }

        Read(Shop, "Tabs/Shop");
        Read(Kings, "Tabs/Collection", "Pages/Kings");
        // Names no tab, since the read of the kings has just opened the collection.
        Read(Emotes, "Pages/Emotes");
        // Opens and refreshes the list that the next read, which gets no way of its own, takes as
        // it stands.
        AskForFriends(player);
        Read((_, _) => Friends(evening, player, account));
        Read(Events, "Tabs/Events");
        Read(Home, "Tabs/Battle");
        // From here on the walks name no tab: they start from the battle tab that the read of Home
        // has opened.
        Read(Mail, "Mail");
        Read(Rewards, "Quest");
        Read(Arena, "Arena");
        Read(Avatars, "Profile", "ChangeAvatar");
    }

    private static IEnumerable<Entry> Shop(Player player, Account account)
    {
        var (deals, needed) = (account.Common.dailyDeal!, ConfigGlobalSetting.requiredGuaranteeChest);

        yield return ("points in the shop", player.TextOf("ChestPoints/Points"), $"{account[STAT_COUNT_CHEST_OPENED]}/{needed}");
        // The deals for items and for emotes count together, and one is sold out once its ib is
        // above 0.
        yield return ("deals sold out", player.Count("SoldOut"), deals.list!.Concat(deals.emotes!).Count(deal => deal.ib > 0));

        // For the first stretch of the server's day, as long as ClosedFor, the two trades are left
        // out of the comparison.
        if (GlobalTimer.timeServer.TimeOfDay < PFGlobalTradeOffer.ClosedFor)
            yield break;

        // A statistic of 0 means that the trade must be on offer; with 1 it must have gone.
        yield return ("the first trade on offer", player.Sees("Trade0"), account[STAT_EXCHANGED_ITEM_1] == 0);
        yield return ("the second trade on offer", player.Sees("Trade1"), account[STAT_EXCHANGED_ITEM_2] == 0);
    }

    /// <summary>
    /// The gauge is cut at its first character that is no digit, so "2/5" gives "2". The first copy
    /// is the king himself: 3 held are 2 spare ones, and 0 or 1 held give 0.
    /// </summary>
    private static IEnumerable<Entry> Kings(Player player, Account account) =>
    [
        ("on the throne", player.TextOf("KingName"), Title(CLASS_KING, account[STAT_KING_EQUIPPED])),
        .. OnShelf(player, account, CLASS_KING),
        .. from king in Catalog.Of(CLASS_KING)
           let gauge = string.Concat(player.TextOf($"{king.Id}/Gauge").TakeWhile(char.IsDigit))
           select ((Entry)($"spare copies of {king.Id}", gauge, Math.Max(account.Holds(king.Id) - 1, 0))),
    ];

    /// <summary>
    /// Emotes in a slot must be missing from the shelf. The slots are compared by position, after
    /// the account's number has been turned into a catalog id.
    /// </summary>
    private static IEnumerable<Entry> Emotes(Player player, Account account) =>
    [
        .. OnShelf(player, account, CLASS_EMOTE, but: account.Emotes),
        .. from slot in account.Emotes.Index()
           let shown = (ItemTile)player.Find($"Slots/Slot{slot.Index}")
           select ((Entry)($"in slot {slot.Index}", shown.Item.Id, Catalog.Find(CLASS_EMOTE, slot.Item)!.Id)),
    ];

    private static IEnumerable<Entry> Friends(Evening evening, Player player, Account account)
    {
        var friends = evening.Services.Running.Friends;

        yield return ("requests to answer", player.Count("Accept"), friends.RequestsTo(account.Id).Count);

        // Those whom he has only asked stand among them until his next start.
        yield return ("friends in the list", player.Count("Remove") - player.Count("Asked"), friends.Of(account.Id).Count);
    }

    private static void AskForFriends(Player player)
    {
        player.Press("Tabs/Social");
        player.Wait(0.5);
        player.TryPress("CloseSearch");
        player.Press("Refresh");

        // The client may put off a refresh with a request to wait. Then the list could be old, so
        // he waits ten seconds and asks once more.
        if (player.Reads(player.World.Terms.Translate("UI_CHAT_WAITING")))
        {
            player.Wait(10);
            player.Press("Refresh");
        }
    }

    private static IEnumerable<Entry> Events(Player player, Account account)
    {
        // Having no run at all counts like a lost one: the pattern is false for null, and the
        // entry must not be checked.
        var run = account.Tournament.daily;
        yield return ("a tournament to play in", player.Sees("Entry/Checked"), run is { curId: > 0, isLosed: false });
    }

    private static IEnumerable<Entry> Home(Player player, Account account)
    {
        int price = ConfigGlobalSetting.crownPriceOpenChest;

        yield return ("on his plate", player.TextOf("UserName"), account.Name);
        yield return ("on the crown chest", player.TextOf("CrownChest/Progress"), $"{account.Holds(CROWN)}/{price}");
        // Ready is due as soon as less than one second is left until tfc.
        yield return ("a free chest", player.Sees("FreeChest/Ready"), GlobalTimer.SecondsUntil(account.Common.tfc) < 1);
    }

    /// <summary>
    /// Compares how many gifts there are, not what is in them.
    /// </summary>
    private static IEnumerable<Entry> Mail(Player player, Account account) => [("boxes", player.Count("Open"), account.Gifts.Count)];

    private static IEnumerable<Entry> Rewards(Player player, Account account) =>
        from slot in account.OnlineReward.rewards
        select ((Entry)($"reward {slot.idx} taken", player.Sees($"Slot{slot.idx}/Collected"), slot.ic == 1));

    private static IEnumerable<Entry> Arena(Player player, Account account) =>
        [("his table in", player.TextOf("ArenaName"), Title(CLASS_ARENA, account[STAT_ARENA_EQUIPPED]))];

    /// <summary>
    /// The portrait he wears is checked by its title and must be missing from the shelf, even
    /// though the account holds it.
    /// </summary>
    private static IEnumerable<Entry> Avatars(Player player, Account account) =>
    [
        ("the portrait of", player.TextOf("AvatarName"), Title(CLASS_AVATAR, account[STAT_AVATAR_EQUIPPED])),
        .. OnShelf(player, account, CLASS_AVATAR, but: account[STAT_AVATAR_EQUIPPED]),
    ];

    /// <param name="but">Those that he wears stand elsewhere.</param>
    private static IEnumerable<Entry> OnShelf(Player player, Account account, string itemClass, params List<int> but) =>
        from item in Catalog.Of(itemClass)
        let isThere = account.Holds(item.Id) > 0 && !but.Contains(item.Number)
        select ((Entry)($"{item.Id} collected", player.Sees($"Collected/{item.Id}"), isThere));

    /// <summary>
    /// Goes from the number in a statistic to the catalog id, and from there to the title on the
    /// screen. A number that the catalog lacks ends in an exception, not in a mismatch.
    /// </summary>
    private static string Title(string itemClass, int number) => ItemLook.Find(itemClass, Catalog.Find(itemClass, number)!.Id)!.Title;
}
