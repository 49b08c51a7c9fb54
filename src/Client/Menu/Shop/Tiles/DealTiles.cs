/*
 * Makes the shop tiles for the day's deals and emotes. Both classes are built through their static
 * For, which looks the deal up in the config tables and answers null where nothing should be
 * shown, so callers have to expect that. ShopTile then handles the press: it calls OnClickedItem
 * only while State is Normal. A deal on a known chest goes on to the chest popup, while other
 * deals and emotes go through Confirm, which sends the request.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A deal of the day: a chest for less, or an avatar, an arena or a king.</summary>
public sealed class UIShopDailyDealComponent : ShopTile
{
    private readonly int dailyDealId;
    /// <summary>
    /// Stays null unless the deal is for a chest that the shop's table knows; the discount and the
    /// way of buying both depend on it.
    /// </summary>
    private readonly ConfigChestShopRecord? chest;

    private UIShopDailyDealComponent(PFDailyDealDetail deal, ItemLook item, int gemPrice)
        : base(item, gemPrice, isAlive: item.Class == PFConstants.CLASS_KING)
    {
        (dailyDealId, Name) = (deal.id, $"{item.Class}Deal");
        // A second arena or avatar is of no use, whereas chests and kings stay on sale however
        // many the player has.
        bool isWantedOnce = item.Class is PFConstants.CLASS_ARENA or PFConstants.CLASS_AVATAR;

        // The player's deals are replaced whole now and then, so the one that was handed in may not hear of the purchase.
        Predicate<PFDailyDealDetail> isThis = other => other.id == deal.id;
        // Looked up anew at each call, with the deal that was handed in as fallback when there is
        // no player, no list or no such id. SoldOut is tested first, so an avatar bought through
        // this deal reads as sold out and not merely as owned.
        State = () => (VNPlayersManager.PlayerMe?.dailyDeal?.list?.Find(isThis) ?? deal).ib > 0 ? TileState.SoldOut
            : isWantedOnce && item.Owned > 0 ? TileState.Owned
            : TileState.Normal;

        if (item.Class is PFConstants.CLASS_KING or PFConstants.CLASS_AVATAR)
            Title.Text = $"{item.Title} {Terms.Translate(item.Class == PFConstants.CLASS_KING ? "UI_KING" : "UI_AVATAR")}";

        // A face that filled a wide tile would lose its hat and its chin.
        if (item.Class == PFConstants.CLASS_AVATAR)
        {
            var face = Top.Children[0];
            face.Children.Clear();
            face.Add(new ItemPicture(item, size: 216) { At = Anchor.Center, Rotation = -3 });
        }

        if (item.Class == PFConstants.CLASS_CHEST)
            chest = QMConfigManager.Tables.configChestShop.GetConfigByCatalogId(item.Id);

        // False when chest is null, so only a chest that is cheaper here than in the shop gets the
        // struck price and the badge.
        if (chest?.gemPrice > gemPrice)
        {
            // Shared by both marks, so they vanish together as soon as the deal is no longer
            // Normal.
            bool IsOnOffer() => State() == TileState.Normal;
            prices.Children.Insert(0, new OldPrice(chest.gemPrice) { VisibleWhen = IsOnOffer });
            Pin(new Chip($"-{(int)(100 * SaleOff)} %", Theme.Danger) { Rotation = 6, VisibleWhen = IsOnOffer }, Anchor.TopRight);
        }
    }

    /// <summary>
    /// A share from 0 to 1: a chest of 200 gems offered for 150 gives 0.25, shown as "-25 %". The
    /// pattern also keeps a list price of zero out of the division.
    /// </summary>
    private float SaleOff => chest is { gemPrice: > 0 } ? 1 - (float)gemPrice / chest.gemPrice : 0;

    /// <summary>None for a deal that the tables do not know, or of which the player has no use.</summary>
    public static ItemTile? For(PFDailyDealDetail deal)
    {
        // A deal without a cid becomes a locked surprise. It is a plain ItemTile, so it has
        // neither price nor purchase.
        if (deal.cid == 0)
            return new ItemTile(ItemLook.Surprise) { Height = Length.Fill, State = () => TileState.Locked };

        if (QMConfigManager.Tables.configDailyDeal.GetConfigById(deal.cid) is not { } record
            || ItemLook.Find(record.category, deal.rid) is not { } item)
        {
            RXDebug.LogError($"ConfigDailyDealRecord id {deal.cid} not found, or {deal.rid} in it");
            return null;
        }

        // Only logged: the tile is still made, with the item that Find answered, and the
        // constructor looks the chest up by that item's Id.
        if (item.Class == PFConstants.CLASS_CHEST && item.Id != deal.rid)
            RXDebug.LogError($"ConfigChestShopRecord not found. Id = {deal.rid}");

        // An arena that the player already owned is left out, but one with a nonzero ib keeps its
        // tile. An owned avatar is not left out; its tile says Owned.
        return item is { Class: PFConstants.CLASS_ARENA, Owned: > 0 } && deal.ib == 0
            ? null
            : new UIShopDailyDealComponent(deal, item, record.gemPrice);
    }

    public override void OnClickedItem()
    {
        // The popup does the buying here, so it needs the deal's id and the discount along with
        // the chest.
        if (chest is not null)
        {
            var offer = new ChestParam { conf = chest, showSelect = true, saleOff = SaleOff, dailyDealId = dailyDealId };
            UI.ShowDialog(UIDialogName.PopupOpenChest, offer);
            return;
        }

        // Confirm closes its dialog before it calls bought, so the reveal does not open underneath
        // it.
        Confirm<BuyDailyDealResponse>(
            new BuyDailyDealRequest(dailyDealId),
            bought: response => PopupOpenChest.Reveal(response.packet.chestRewardResponse),
            refused: PopupOpenChest.ShowRefusal);
    }

    private sealed class OldPrice : Label
    {
        private static readonly BoxStyle stroke = new() { Color = Theme.Danger, Radius = 2 };

        public OldPrice(int price) : base($"{price:N0}") =>
            (Name, Style, Rotation) = (nameof(OldPrice), Theme.Strong with { Size = 34, Color = Theme.Cream }, -6);

        /// <summary>
        /// A bar 4 high across the middle, reaching 4 beyond the text on either side: for a text
        /// 100 wide it runs from -4 to 104.
        /// </summary>
        protected override void DrawAbove(Painter painter) => painter.Box(new Rect(-4, Size.Y / 2 - 2, Size.X + 8, 4), stroke);
    }
}

/// <summary>One of the day's emotes, playing.</summary>
public sealed class UIShopEmoteComponent : ShopTile
{
    private readonly int itemId;

    private UIShopEmoteComponent(ConfigEmoteShopRecord emote) : base(ItemLook.Of(emote), emote.gemPrice, isAlive: true)
    {
        (itemId, Name) = (emote.id, "EmoteDeal");
        // Owning it can mean SoldOut here because For leaves out emotes that were owned before
        // with an ib of zero.
        State = () => Item.Owned > 0 ? TileState.SoldOut : TileState.Normal;
    }

    /// <summary>None for an emote that the tables do not know, or that the player has from elsewhere.</summary>
    public static ItemTile? For(PFDailyDealDetail deal)
    {
        // Ownership is judged once, when the tile is made. An emote bought afterwards keeps its
        // tile, which turns to SoldOut through State.
        if (QMConfigManager.Tables.configEmoteShop.GetConfigById(deal.cid) is { } emote)
            return deal.ib == 0 && ItemLook.Of(emote).Owned > 0 ? null : new UIShopEmoteComponent(emote);

        RXDebug.LogError($"ConfigEmoteShopRecord id {deal.cid} not found");
        return null;
    }

    /// <summary>
    /// Unlike the daily deals, this closes the confirmation when the gems do not suffice.
    /// </summary>
    public override void OnClickedItem() => Confirm<BuyEmoteResponse>(
        new BuyEmoteRequest(itemId), tooPoor: () => UI.HideDialog(UIDialogName.PopupBuyItemConfirm));
}
