/*
 * Builds the shop's shelves once in Init, then keeps the dated ones current. Restock compares the
 * server's date and the date of the player's deals with the pair it stocked last, and refills
 * deals, emotes and trade offers when either differs. It runs when the tab is shown and again from
 * Update, and only a change that Update notices shuts the shelves to the pointer for a while.
 * Deals may need a request first, while trade offers are read from what QMDataManager already
 * holds.
 */
using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>What gems and spare kings buy, shelf under shelf. What the player's level has not opened yet stands last.</summary>
public sealed class UIShopTab : MenuTab
{
    private const double SecondsToNotice = 1;

    private readonly ShadedScroll scroll = new() { Name = "Shelves", Width = Length.Fill, Height = Length.Fill };

    /// <summary>
    /// Null until Init has run, whatever the types say; Restock tests dailyDeals for that before it
    /// touches a shelf.
    /// </summary>
    private ShopSection dailyDeals = null!, emotes = null!, chests = null!, tradeOfferComp = null!, gems = null!;

    /// <summary>The day whose trades are on the shelves, and that of the deals.</summary>
    private (DateTime Trades, string? Deals) stocked;

    /// <summary>Seconds of the clock until which new goods cannot be pressed: the finger may be on its way to yesterday's.</summary>
    private double untouchedUntil;

    /// <summary>
    /// Needs a loaded player: the ! only quiets the compiler, and reading through it without one
    /// throws.
    /// </summary>
    private static PlayerMeModel Me => VNPlayersManager.PlayerMe!;

    public void ScrollToChest() => scroll.StayAt(chests);

    public void ScrollToGem() => scroll.StayAt(gems);

    protected internal override void Init()
    {
        dailyDeals = new(Terms.Translate("UI_SHOP_DEALS"), "DailyDeal", "sp_chest_platinum", () => GlobalTimer.timeRefreshDailyDeal);
        emotes = new(Terms.Translate("UI_SHOP_EMOTES"), "Emote", "emote_tea");
        chests = new(Terms.Translate("UI_SHOP_CHESTS"));
        tradeOfferComp = new(Terms.Translate("UI_SHOP_TRADES"), "Trade", "whole_king_7", () => GlobalTimer.timeTradeOfferLeft);
        gems = new(Terms.Translate("UI_GEMS"));
        var boosterPack = new ShopSection(Terms.Translate("UI_SHOP_BOOSTERS"));
        var gold = new ShopSection(Terms.Translate("UI_GOLDS"));

        chests.Stock(QMConfigManager.Tables.configChestShop.Records.Select((chest, place) => new UIShopChestComponent(chest, place == 0)));
        gold.Stock(QMConfigManager.Tables.configGoldShop.Records.Select(pack => new UIShopGoldComponent(pack)));
        boosterPack.Stock(QMConfigManager.Tables.configBooster.Records.Select(booster => new UIShopBoosterPackComponent(booster)));
        gems.List(UIShopGemComponent.All());

        var contents = new Flow
        {
            Width = MenuTab.Broadest, At = Anchor.Top, Padding = new Edges(36, 36, 36, 90), Gap = 56, LineGap = 40,
            Children = { new ChestPoints() },
        };

        ShopSection[] sections = [dailyDeals, chests, gold, emotes, boosterPack, tradeOfferComp, gems];

        // False sorts before true and OrderBy is stable, so open and closed sections each keep the
        // order of the array. The order is settled here once.
        foreach (var section in sections.OrderBy(section => !section.IsOpen))
            contents.Add(section);

        scroll.Add(contents);
        Add(scroll);

        // The chest is the player's already, so nothing follows from the video's end.
        Listen(MessageType.OnViewAdsWoodenChest, _ => VNIronSourceAPI.Instance?.ShowRewardedVideo(OnVideoAdRewardedSuccess: null));
    }

    /// <summary>
    /// The result is dropped, so goods stocked on showing the tab start no pause.
    /// </summary>
    protected override void OnShown() => Restock();

    protected override void Update(float seconds)
    {
        if (Restock())
            untouchedUntil = World.Current.Clock.Seconds + SecondsToNotice;

        // A change seen at second 40 keeps the shelves deaf until 41. The flag is worked out anew
        // on each call, so it clears by itself.
        scroll.IgnoresPointer = World.Current.Clock.Seconds < untouchedUntil;
    }

    /// <summary>Yesterday's goods cannot be bought any more, so they do not wait until the player looks away.</summary>
    private bool Restock()
    {
        var today = (GlobalTimer.timeServer.Date, Me.dailyDeal?.dt);

        if (dailyDeals is null || stocked == today)
            return false;

        // Noted before the deals are asked for, so that the next Update does not send the request
        // again while it is pending or after it has failed.
        stocked = today;
        string midnight = Utils.TimeText(GlobalTimer.GetServerNextDay());
        GlobalTimer.SetTimeRefreshDailyDeal(midnight);
        GlobalTimer.SetTimeTradeOfferCountdown(midnight);
        DailyDealRefresh();
        InitTradeOffer();
        return true;
    }

    private void DailyDealRefresh()
    {
        // Without a link, the deals at hand are shown even if they are due for a refresh.
        if (!Me.IsDailyDealRefeshable() || VNNetClient.Instance is not { } link)
        {
            InitDailyDeal();
            return;
        }

        // The emotes come with the deals, so their shelf stays empty until InitDailyDeal fills
        // both.
        emotes.Stock([]);
        bool isSent = link.Request<GetDailyDealResponse>(new GetDailyDealRequest(), (response, _, _) =>
        {
            if (IsDestroyed)
                return;

            // The goods are read from Me.dailyDeal and not from the response, so the model must
            // hold the new deals by now.
            if (response.ErrorCode == ErrorCode.OK)
                InitDailyDeal();
            else
                dailyDeals.List([ListNotice.Failed(DailyDealRefresh)]);
        });

        dailyDeals.List([isSent ? ListNotice.Loading() : ListNotice.Failed(DailyDealRefresh)]);
    }

    private void InitDailyDeal()
    {
        // OfType leaves out nulls too, so an entry without a tile takes no place on the shelf.
        dailyDeals.Stock((Me.dailyDeal?.list ?? []).Select(UIShopDailyDealComponent.For).OfType<ItemTile>());
        emotes.Stock((Me.dailyDeal?.emotes ?? []).Select(UIShopEmoteComponent.For).OfType<ItemTile>());
    }

    private void InitTradeOffer()
    {
        // The offers are indexed by day of the month: the 1st reads index 0, the 31st index 30. A
        // missing list, day or item list gives an empty shelf.
        var today = QMDataManager.tradeOffer?.ElementAtOrDefault(GlobalTimer.timeServer.Day - 1)?.items ?? [];
        tradeOfferComp.List(today.Select(UIShopTradeOfferComponent.For).OfType<Element>());
    }
}
