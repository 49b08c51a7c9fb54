using Quellmark.Engine;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Account;

/// <summary>
/// What several screens need and is no part of the player: the catalogue, news, chat, leaderboards, friends and the clan. Screens and
/// the game server's answers write most of it directly; null means that it has not come yet.
/// </summary>
public static partial class QMDataManager
{
    // From the back end
    public static List<CatalogItem>? catalogItems => Here.Catalog;
    public static ref Action? OnUpdateCatalogItemCompleted => ref Here.CatalogCame;
    public static ref VerSeason? verSeason => ref Here.Season;
    public static ref List<PFGlobalTradeOffer>? tradeOffer => ref Here.Trades;
    public static ref PFGameEventGlobal? gameEvent => ref Here.GameEvent;
    public static ref List<TitleNewsItem>? news => ref Here.News;

    /// <summary>The news have opened by themselves once.</summary>
    public static ref bool IsShowFirstNews => ref Here.WereNewsShown;

    // From the game server
    public static ref List<PFLogChatInfo>? globalLogChat => ref Here.Chat;
    public static ref List<VNUPrivateMessage>? privateLogChat => ref Here.PrivateChat;
    public static ref bool globalChatInitialized => ref Here.HasChatCome;
    public static ref PFLeaderboardCollection? globalLeaderboard => ref Here.GlobalBoard;
    public static ref PFLeaderboardCollection? localLeaderboard => ref Here.LocalBoard;
    public static ref PFLeaderboardCollection? clanLeaderboard => ref Here.ClanBoard;
    public static ref List<PFUserFriendInfo>? cacheListFriends => ref Here.Friends;

    // From the battle server
    public static ref BattleRoundResultPacket? cacheRoundResult => ref Here.RoundResult;

    private static Caches Here => World.Current.Get<Caches>();

    public static CatalogItem? GetCatalogItemById(string? id) => catalogItems?.Find(item => item.ItemId == id);

    public static PFUserFriendInfo? GetCacheFriend(string? playerId) => cacheListFriends?.Find(friend => friend.pfId == playerId);

    public static string[] IdReads(string text) => text.Split(',');

    /// <summary>Null when there are no news at all.</summary>
    public static List<TitleNewsItem>? NewsUnRead(List<TitleNewsItem>? all)
    {
        if (all is not { Count: > 0 })
            return null;

        string[] read = IdReads(World.Current.Preferences.GetText(SaveTag.ListNewsRead));
        var unread = all.FindAll(item => !read.Contains(item.NewsId));

        World.Current.Log.Info($"NEWS: {all.Count}  {unread.Count}");
        return unread;
    }

    public static bool HasCoinPromotion() => IsRunning(gameEvent?.coinPromotion);

    public static bool HasGemPromotion() => IsRunning(gameEvent?.gemPromotion);

    /// <summary>Puts the lines of the public chat on the bus: each once, however often this is called.</summary>
    public static void InitOnLaunch()
    {
        VNNetClient.Instance?.OnReceivedPublicMessage -= OnReceivedPublicMessage;
        VNNetClient.Instance?.OnReceivedPublicMessage += OnReceivedPublicMessage;
    }

    public static void OnGetTitleData(Dictionary<string, string> titleData)
    {
        verSeason = AccountJson.Read<VerSeason>(titleData.GetValueOrDefault(PFConstants.TITLE_DATA_VERSION_SEASON)) ?? verSeason;
        tradeOffer =
            AccountJson.Read<List<PFGlobalTradeOffer>>(titleData.GetValueOrDefault(PFConstants.TITLE_DATA_TRADE_OFFER_V2)) ?? tradeOffer;
    }

    /// <summary>The gift boxes came before it, with the login, and learn now what they hold.</summary>
    public static void ReceivedCatalogItems(List<CatalogItem> items)
    {
        Here.Catalog = items;

        foreach (var box in VNPlayersManager.PlayerMe?.giftboxes.Values ?? Enumerable.Empty<PFGiftbox>())
            box.CompleteFrom(GetCatalogItemById(box.itemId));

        OnUpdateCatalogItemCompleted?.Invoke();
    }

    public static void SetPlayerNewGiftbox(ItemInstance item) => VNPlayersManager.PlayerMe?.Inventory.KeepGiftbox(item);

    /// <summary>Forgets what came over a link that has ended. What the back end has said stays, and so do the friends.</summary>
    public static void ClearAll()
    {
        globalLogChat = null;
        privateLogChat = null;
        globalChatInitialized = false;
        globalLeaderboard = localLeaderboard = clanLeaderboard = null;
        searchClanResults = null;
        gameEvent = null;
        ClearClanMeData();
        ClearMainGameData();
    }

    public static void ClearMainGameData() => cacheRoundResult = null;

    private static void OnReceivedPublicMessage(ByteReader reader)
    {
        if (reader.Left == 0)
            return;

        var line = reader.Deserialize<PFLogChatInfo>();
        var type = line.roomId == 0 ? MessageType.OnReceivedNewGlobalChat : MessageType.OnReceivedNewRoomChat;
        World.Current.Bus.Post(sender: null, type, line);
    }

    private static bool IsRunning(PFShopPromotion? promotion) =>
        promotion is not null && GlobalTimer.SecondsUntil(promotion.timeStart) < 1 && GlobalTimer.SecondsUntil(promotion.timeEnd) > 0;

    private sealed class Caches
    {
        public List<CatalogItem>? Catalog;
        public Action? CatalogCame;
        public VerSeason? Season;
        public List<PFGlobalTradeOffer>? Trades;
        public PFGameEventGlobal? GameEvent;
        public List<TitleNewsItem>? News;
        public bool WereNewsShown, HasChatCome;
        public List<PFLogChatInfo>? Chat;
        public List<VNUPrivateMessage>? PrivateChat = [];
        public PFLeaderboardCollection? GlobalBoard, LocalBoard, ClanBoard;
        public List<PFUserFriendInfo>? Friends;
        public BattleRoundResultPacket? RoundResult;
    }
}
