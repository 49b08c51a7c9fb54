using System.Text.Json;
using System.Text.Json.Serialization;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.Storage;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.LocalServices.Accounts;

/// <summary>
/// The accounts in the store. None is kept in memory from one transaction to the next, so there is no second truth: what a failed
/// request has done to an account is gone with it.
/// </summary>
public sealed partial class AccountBook
{
    private readonly World world;
    private readonly Store store;
    private readonly List<(Account Account, string? Stored)> open = [];

    public AccountBook(World world, Store store)
    {
        this.world = world;
        this.store = store;
        store.Committing += WriteChanged;
        store.Ended += open.Clear;
    }

    private DateTime Now => world.Clock.Utc;

    /// <summary>
    /// An account as of today. Within a transaction it is the same object for everybody who asks, and is stored with the transaction;
    /// outside of one it is a copy to look at. There is none whose record is damaged.
    /// </summary>
    public Account? Find(string playerId) => Open(playerId, isToStore: store.IsInTransaction);

    /// <summary>
    /// Somebody else's account, only to look at. What time has done to it is stored when he comes himself: or he would fall again in each
    /// season in which a friend plays without him.
    /// </summary>
    public Account? Look(string playerId) => Open(playerId, isToStore: false);

    /// <summary>Changes an account that exists, in a transaction of its own unless one is running.</summary>
    public void Change(string playerId, Action<Account> change)
    {
        using var _ = world.Enter();
        store.Transaction(() => change(Find(playerId) ?? throw new KeyNotFoundException($"There is no player {playerId}.")));
    }

    /// <summary>The id of the player with this name, in whatever letter case.</summary>
    public string? FindIdByName(string name) => store.Text("SELECT id FROM accounts WHERE name_key = ?1", Names.Key(name));

    /// <summary>A new account with the things that everybody starts with. It needs a running transaction.</summary>
    public Account Create()
    {
        var settings = ServicesContent.Settings;
        var account = new Account { Id = NewId(), Created = Now, [STAT_LEVEL] = 1 };
        var emotes = QMConfigManager.Tables.configEmoteShop.Records.Where(emote => emote.IsDefault).ToList();

        account.Grant(settings.startGoods);
        account.Grant(emotes.Select(emote => new Goods(emote.catalogItemId, 1)));
        account.Emotes.AddRange(emotes.Select(emote => emote.id));
        account[STAT_KING_EQUIPPED] = account[STAT_KING_MOST_EQUIPPED] = Catalog.OfNewcomer(CLASS_KING).Number;
        account[STAT_ARENA_EQUIPPED] = Catalog.OfNewcomer(CLASS_ARENA).Number;
        account[STAT_AVATAR_EQUIPPED] = Catalog.OfNewcomer(CLASS_AVATAR).Number;
        (account.Common.country, account.Common.continent) = (settings.country, settings.continent);
        account.Common.tfc = Utils.TimeText(Now);

        if (Catalog.FindBox(settings.welcomeGift) is { } welcome)
            account.Send(welcome, Now);

        Calendar.Renew(account, Now);
        open.Add((account, null));
        return account;
    }

    /// <summary>Those with the most rank points in this season, the best first. They are copies to look at.</summary>
    public List<Account> Best(int count) =>
    [
        .. store.Rows(
            "SELECT id, record FROM accounts WHERE season = ?1 AND name_key IS NOT NULL ORDER BY rank_points DESC, id LIMIT ?2",
            row => Read(row.GetString(0), row.GetString(1), isForToday: false), Calendar.SeasonOf(Now), count).OfType<Account>(),
    ];

    /// <summary>How many stand before a player among the <see cref="Best"/>.</summary>
    public int PositionOf(Account account) => (int)store.Number(
        "SELECT count(*) FROM accounts WHERE season = ?1 AND name_key IS NOT NULL AND (rank_points > ?2 OR rank_points = ?2 AND id < ?3)",
        Calendar.SeasonOf(Now), account[STAT_RANK_POINT], account.Id);

    private Account? Open(string playerId, bool isToStore)
    {
        if (open.Find(entry => entry.Account.Id == playerId).Account is { } known)
            return known;

        if (store.Text("SELECT record FROM accounts WHERE id = ?1", playerId) is not { } stored
            || Read(playerId, stored, isForToday: true) is not { } account)
        {
            return null;
        }

        if (isToStore)
            open.Add((account, stored));

        return account;
    }

    /// <summary>A record that is damaged costs nobody but its owner, and the log names him.</summary>
    private Account? Read(string playerId, string stored, bool isForToday)
    {
        using var _ = world.Enter();

        try
        {
            var account = JsonSerializer.Deserialize(stored, Format.Default.Account)!;

            if (isForToday)
                Calendar.Renew(account, Now);

            return account;
        }
        catch (Exception failure)
        {
            world.Log.Error($"In the store account {playerId} is damaged: {failure.Message}");
            return null;
        }
    }

    private string NewId()
    {
        string id = $"{world.Random.NextBits():X8}{world.Random.NextBits():X8}";
        return store.Number("SELECT 1 FROM accounts WHERE id = ?1", id) == 0 ? id : NewId();
    }

    private void WriteChanged()
    {
        foreach (var (account, stored) in open)
        {
            string record = JsonSerializer.Serialize(account, Format.Default.Account);

            if (record == stored)
                continue;

            store.Run(
                """
                INSERT INTO accounts VALUES (?1, ?2, ?3, ?4, ?5)
                ON CONFLICT (id) DO UPDATE SET name_key = ?2, season = ?3, rank_points = ?4, record = ?5
                """,
                account.Id, account.Name.Length > 0 ? Names.Key(account.Name) : null, Calendar.SeasonOf(account.RenewedAt),
                account[STAT_RANK_POINT], record);
        }
    }

    [JsonSourceGenerationOptions(IncludeFields = true, DefaultIgnoreCondition = JsonIgnoreCondition.WhenWritingNull)]
    [JsonSerializable(typeof(Account))]
    private sealed partial class Format : JsonSerializerContext;
}
