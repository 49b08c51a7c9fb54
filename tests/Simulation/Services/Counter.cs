/*
 * Sets up simulated services and screenless clients for tests that ask for something and look at
 * what changed. Enrol makes the account and goes on to Join, which gives the client a world of its
 * own in the one Simulation and waits until it is connected. Ask and Call then send requests and
 * move the simulation on, since answers arrive only as it runs. AssertInStep closes the circle by
 * writing the stored account and the client's model as two lists of text, which have to agree line
 * by line.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.LocalServices.Content;
using static Quellmark.Game.Account.PFConstants;
using StoredAccount = Quellmark.LocalServices.Accounts.Account;

namespace Quellmark.Simulations.Services;

/// <summary>The services, and clients without screens who come to ask them things.</summary>
internal sealed class Counter : IDisposable
{
    /// <summary>
    /// The same seed and the same fixed hour give each test the same start. The services are built
    /// upon the simulation, so it has to exist first.
    /// </summary>
    public Counter(ulong seed = 1)
    {
        Simulation = new Simulation(seed) { Utc = new DateTime(2026, 1, 1, 9, 0, 0, DateTimeKind.Utc) };
        Services = new SimulatedServices(Simulation);
    }

    public Simulation Simulation { get; }

    public SimulatedServices Services { get; }

    public DateTime Now => Services.Running.Now;

    /// <summary>A player with a name, logged in and connected.</summary>
    public BareClient Enrol(string name, Action<StoredAccount>? prepare = null)
    {
        Services.Running.Enrol(name, prepare);
        return Join(name);
    }

    /// <summary>
    /// Expects the account to exist already, as Enrol sees to. The returned client is connected, so
    /// a test can send at once.
    /// </summary>
    public BareClient Join(string loginId)
    {
        var world = Simulation.Add("client");

        // Tables belongs to whichever world is entered, so it is read inside the services' world
        // and handed to the client's before the client is made.
        using (Services.World.Enter())
            world.Set(QMConfigManager.Tables);

        var client = BareClient.As(loginId, world, Simulation.RunUntil);
        client.WaitUntil(() => client.IsConnected, "the game server");
        return client;
    }

    /// <summary>Waits for the answer, and for what is pushed behind it.</summary>
    public R Ask<R>(BareClient client, IVNURequest request) where R : VNUBaseReceiveResponse, new()
    {
        // Send returns with the answer alone. The short run after it lets pushed messages reach
        // the client before a test compares the two sides.
        var answer = client.Send<R>(request);
        Simulation.Run(0.2);
        return answer;
    }

    /// <summary>Exactly one of the two.</summary>
    public (TAnswer? Answer, BackEndError? Error) Call<TRequest, TAnswer>(
        BareClient client, BackEndCall<TRequest, TAnswer> call, TRequest request, string? ticket = null)
        where TRequest : class where TAnswer : class
    {
        (TAnswer?, BackEndError?) outcome = default;

        // The ticket is chosen inside Do, where BackEnd.Instance is the client's own. Passing null
        // takes the session's ticket; passing text lets a test ask with another one.
        client.Do(() => BackEnd.Instance.CallAs(
            ticket ?? BackEnd.Instance.SessionTicket, call, request, answer => outcome = (answer, null), error => outcome = (null, error)));

        // The callbacks fill the outcome during this one step. Had neither run by then, both
        // halves would still be null.
        Simulation.Step();
        return outcome;
    }

    /// <summary>
    /// Moves the clock of the services' world only by setting it; no simulation step is run here.
    /// </summary>
    public void SkipTo(DateTime date) => Services.World.Clock.SetDate(date);

    /// <summary>
    /// Call it once pushed changes have arrived, or the client's sheet may lag behind the store's.
    /// Gifts that have run out are left off the store's sheet, so a client that still shows one
    /// fails here.
    /// </summary>
    public void AssertInStep(BareClient client)
    {
        var account = Services.Account(client.Id);

        using var _ = client.World.Enter();
        Assert.Equal(Sheet(account), Sheet(client.Me));
    }

    public void Dispose() => Services.Dispose();

    /// <summary>All that a request can change, as the store has it.</summary>
    private static List<string> Sheet(StoredAccount account) =>
    [
        account.Name,
        .. Catalog.Currencies.Concat(Catalog.Items.Select(item => item.Id)).Select(id => $"{id} {account.Holds(id)}"),
        .. Counters(null).Select(counter => $"{counter.Name} {account[counter.Name]}"),
        string.Join(' ', account.Emotes),
        string.Join(' ', account.Gifts.Where(gift => !account.HasRunOut(gift)).Select(gift => gift.InstanceId)),
        AccountJson.Write(account.KingStars),
        AccountJson.Write(account.OnlineReward),
        AccountJson.Write(account.Tournament),
        AccountJson.Write(new UserCommonData { dailyDeal = account.Common.dailyDeal, tfc = account.Common.tfc }),
    ];

    /// <summary>The same as the client has it.</summary>
    private static List<string> Sheet(PlayerMeModel me)
    {
        var owned = me.Inventory;

        // Kings, arenas, avatars, emotes and SSR items lie in separate lists, whereas the store
        // answers for any id through Holds. Joining them lets one search serve the whole catalog.
        OwnedItem[] items =
        [
            .. owned.listKings.Values, .. owned.listArenas.Values, .. owned.listAvatars.Values, .. owned.listEmotes.Values,
            .. owned.listSSR.Values,
        ];

        // The order must be that of the store's sheet, because the lists are compared by position:
        // the four currencies stand as Catalog.Currencies has them, then the catalog's items. An
        // item in none of the joined lists is looked up among the boosters.
        return
        [
            me.Nickname,
            $"{GOLD} {me.Currency.Gold}", $"{GEM} {me.Currency.Gem}",
            $"{CROWN} {me.Currency.Crown}", $"{CROWN_FILL} {me.Currency.CrownFill}",
            .. from item in Catalog.Items
               let held = Array.Find(items, own => own.itemId == item.Id)?.usesLeft ?? owned.boosters.GetValueOrDefault(item.Id)
               select $"{item.Id} {held}",
            .. Counters(me).Select(counter => $"{counter.Name} {counter.Value}"),
            string.Join(' ', me.Emotes),
            string.Join(' ', me.giftboxes.Keys),
            AccountJson.Write(me.KingStarModel),
            AccountJson.Write(me.onlineReward!),
            AccountJson.Write(me.TournamentModel),
            AccountJson.Write(new UserCommonData { dailyDeal = me.dailyDeal, tfc = me.GetUserCommonData().tfc }),
        ];
    }

    /// <summary>
    /// One table serves both sheets, so names and order cannot drift apart. Given null it yields
    /// names with null values, and the store's sheet looks each name up in the account; given a
    /// model it yields the client's values. A new counter added here is compared on both sides.
    /// </summary>
    private static (string Name, int? Value)[] Counters(PlayerMeModel? me) =>
    [
        (STAT_KING_EQUIPPED, me?.KingIdEquipped),
        (STAT_ARENA_EQUIPPED, me?.ArenaIdEquipped),
        (STAT_AVATAR_EQUIPPED, me?.AvatarIdEquipped),
        (STAT_AVATAR_FRAME_EQUIPPED, me?.AvatarFrameEquipped),
        (STAT_LEVEL, me?.Statistics.Level),
        (STAT_EXP, me?.Statistics.Exp),
        (STAT_WIN, me?.Statistics.Win),
        (STAT_TOTAL_MATCHES, me?.Statistics.TotalMatches),
        (STAT_RANK, me?.Rank),
        (STAT_RANK_POINT, me?.RankPoint),
        (STAT_COUNT_CHANGE_NAME, me?.Statistics.CountChangedName),
        (STAT_COUNT_CHEST_OPENED, me?.Statistics.CountChestOpened),
        (STAT_ADS_WOODEN_CHEST, me?.Statistics.AdsCountViewWoodenChest),
        (STAT_ADS_REDUCE_TIME_CHEST, me?.Statistics.AdsCountReduceTimeChest),
        (STAT_ADS_VIEW_STREAK, me?.Statistics.AdsCountViewStreakChest),
        (STAT_EXCHANGED_ITEM_1, me?.Statistics.exchangedItem1),
        (STAT_EXCHANGED_ITEM_2, me?.Statistics.exchangedItem2),
        (STAT_SUBSCRIBE_SOCIAL, me?.Statistics.subscribe),
    ];
}
