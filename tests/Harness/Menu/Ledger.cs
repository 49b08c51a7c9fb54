/*
 * Compares what a player's client has with the account that the services keep for him. Entries
 * yields named pairs of a client's and a store's value. Check passes them to Compare, which throws
 * on a difference, while Of writes down the store's half, so that an Errand can tell what a
 * request has changed. Entries is lazy and reads the client's world, so its callers use it up
 * inside player.Ask.
 */
using Quellmark.Client.Showcase;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;

namespace Quellmark.Harness;

/// <summary>Holds what a player's client shows and has against what the store has of him.</summary>
public static partial class Ledger
{
    /// <summary>Waits for amounts to stop counting, then throws unless client and store agree.</summary>
    public static void Check(Evening evening, Player player)
    {
        player.Wait(1);
        var account = evening.Services.Account(player.Id);
        Compare(player, player.Ask(() => Entries(evening, account, player).ToList()));
    }

    /// <summary>The same now and after a restart of his client; gives the player in front of the new one.</summary>
    public static Player CheckAcrossRestart(Evening evening, Player player)
    {
        Check(evening, player);
        // Return gives another player for the new client, so callers must go on with the result
        // and not with the one they passed in.
        player = evening.Return(player);
        Check(evening, player);
        return player;
    }

    /// <summary>All that an account has and wears, as a text to compare with an earlier one.</summary>
    public static string Of(Evening evening, Player player)
    {
        var account = evening.Services.Account(player.Id);
        return player.Ask(() => string.Join(", ", Entries(evening, account, player).Select(entry => $"{entry.What} {entry.Store}")));
    }

    private static void Compare(Player player, List<(string What, object Client, object Store)> entries)
    {
        // Both sides are compared as text, so a "2" read from a screen equals the number 2. An
        // entry must therefore format both of its values alike.
        var wrong = entries.FindAll(entry => $"{entry.Client}" != $"{entry.Store}");

        // Names all differences in one exception instead of stopping at the first.
        if (wrong.Count > 0)
            throw new StuckException(string.Concat(wrong.Select(it => $"{player} has {it.What} {it.Client}, the store {it.Store}. ")));
    }

    private static IEnumerable<(string What, object Client, object Store)> Entries(Evening evening, Account account, Player player)
    {
        var me = VNPlayersManager.PlayerMe!;

        yield return ("the name", me.Nickname, account.Name);
        // What the top bar shows takes precedence; where the counter is out of sight, the client's
        // own amount stands in. Both are held against the store's amount with grouped digits, such
        // as 12,500, so a new format in the bar has to be followed here.
        yield return ("gold", Shown("Gold") ?? $"{me.Currency.Gold:N0}", $"{account.Holds(PFConstants.GOLD):N0}");
        yield return ("gems", Shown("Gem") ?? $"{me.Currency.Gem:N0}", $"{account.Holds(PFConstants.GEM):N0}");
        yield return ("crowns", me.Currency.Crown, account.Holds(PFConstants.CROWN));
        yield return ("chest points", me.Statistics.CountChestOpened, account[PFConstants.STAT_COUNT_CHEST_OPENED]);
        yield return ("videos", me.Statistics.AdsCountReduceTimeChest, account[PFConstants.STAT_ADS_REDUCE_TIME_CHEST]);
        yield return ("gifts", me.giftboxes.Count, account.Gifts.Count);
        yield return ("the king", me.KingIdEquipped, account[PFConstants.STAT_KING_EQUIPPED]);
        yield return ("the arena", me.ArenaIdEquipped, account[PFConstants.STAT_ARENA_EQUIPPED]);
        yield return ("the avatar", me.AvatarIdEquipped, account[PFConstants.STAT_AVATAR_EQUIPPED]);
        yield return ("the frame", me.AvatarFrameEquipped, account[PFConstants.STAT_AVATAR_FRAME_EQUIPPED]);
        // The order counts, as it tells the slots: "3 7" and "7 3" differ.
        yield return ("the emotes", string.Join(' ', me.Emotes), string.Join(' ', account.Emotes));
        // The run is compared as the text of a tuple. Three wins from Society.Run give (1, 1, 3,
        // 21, False) on the store's side.
        yield return ("the tournament", Run(me.TournamentModel.daily), Run(account.Tournament.daily));
        yield return ("rewards for staying", Taken(me.onlineReward), Taken(account.OnlineReward));
        yield return ("wooden chests", me.Statistics.AdsCountViewWoodenChest, account[PFConstants.STAT_ADS_WOODEN_CHEST]);
        yield return ("the pages", me.Statistics.subscribe, account[PFConstants.STAT_SUBSCRIBE_SOCIAL]);

        // A client hears of them only when it asks.
        int friends = evening.Services.Running.Friends.Of(account.Id).Count;
        // The store's count stands on both sides, so Compare cannot fail here. The entry is there
        // for Of, whose text changes when a friendship begins or ends.
        yield return ("friends", friends, friends);

        // Kings, SSR items and boosters must agree in number, so 3 against 2 is an error. Of other
        // things it matters only whether there is one, so 3 against 2 passes and 1 against 0 does
        // not. Default emotes are skipped; an item without a row in the emote table is still
        // compared.
        foreach (var item in Catalog.Items)
        {
            int owned = ItemLook.Find(item.Class, item.Id)!.Owned, held = account.Holds(item.Id);

            if (item.Class == PFConstants.CLASS_KING)
            {
                // The same lookup serves both models, so a difference comes from the stars
                // themselves.
                int StarIn(PFKingStarModel stars) => QMKingStarClient.FindStar(stars, item.Id);
                yield return ($"stars of {item.Id}", StarIn(me.KingStarModel), StarIn(account.KingStars));
            }

            // Of some things a second one is worth nothing, and the first emotes are everybody's.
            if (item.Class is PFConstants.CLASS_KING or PFConstants.CLASS_SSR or PFConstants.CLASS_BOOSTER)
                yield return (item.Id, owned, held);
            else if (QMConfigManager.Tables.configEmoteShop.GetConfigByCatalogId(item.Id) is not { IsDefault: true })
                yield return (item.Id, owned > 0, held > 0);
        }

        // No day yet, or one without rewards, counts as 0, the same as a day on which nothing was
        // taken. Which slots were taken is left to the screen of rewards.
        static object Taken(PFUserOnlineReward? day) => day?.rewards?.Count(slot => slot.ic == 1) ?? 0;

        static object Run(PFDailyTournamentModel run) => (run.curId, run.joinCount, run.winCount, run.point, run.isLosed);

        // Null says that the counter is not on the screen, and lets the caller fall back to the
        // client's data.
        string? Shown(string counter) => player.Sees($"TopBar/{counter}") ? player.TextOf($"TopBar/{counter}") : null;
    }
}
