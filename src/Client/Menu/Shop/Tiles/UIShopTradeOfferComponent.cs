/*
 * Shows a trade in which the player gives spare copies of kings for another king, and carries it
 * out. For resolves the kings before a row is built, so the rest can rely on them. A press checks
 * the copies and opens the confirmation, whose button calls Exchange; that checks the time again
 * and sends the request, and Exchanged records the result and shows the reward. The row hides
 * itself through VisibleWhen, and UIShopItemExchangeComponent draws each required king and holds
 * the rule for what may be given away.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>A king for spare copies of others. It is gone once it has been made, and when its day is over.</summary>
public sealed class UIShopTradeOfferComponent : Row
{
    private readonly ItemLook king;
    private readonly int offerIdx;
    /// <summary>
    /// The server's date when the row was made. IsOnOffer compares against it, so a row left
    /// standing past midnight does not pass for one of the new day.
    /// </summary>
    private readonly DateTime day = GlobalTimer.timeServer.Date;
    private readonly List<(ItemLook King, int Copies)> exchangeItemRequired;
    /// <summary>
    /// Hides the row as soon as the answer arrives. For an offerIdx above 1 it is the only sign,
    /// since the statistics are read for 0 and 1 alone.
    /// </summary>
    private bool isMade;

    /// <summary>
    /// The fields are assigned first because Price and Status, called further down, read the
    /// required kings.
    /// </summary>
    private UIShopTradeOfferComponent(ItemLook king, List<(ItemLook King, int Copies)> required, int offerIdx)
    {
        (this.king, this.offerIdx, exchangeItemRequired) = (king, offerIdx, required);
        (Name, Width, Padding, Gap, Align) = ($"Trade{offerIdx}", Length.Fill, 24, Theme.WideGap, Anchor.Left);
        Box = Theme.Panel with { Color = king.Color.Mix(Theme.Dusk, 0.55f), Border = 5, BorderColor = king.Color.Lighter(0.2f) };
        VisibleWhen = () => !IsExchanged && IsOnOffer();

        Add(new Column
        {
            Width = 330,
            Align = Anchor.Center,
            Children =
            {
                new Picture(king.ComeAlive()) { Width = 330, Height = 330 },
                new Label(king.Title) { Style = Theme.Title with { Size = 52, Outline = 3, Drop = 3 } },
            },
        });

        Add(new Column
        {
            Width = Length.Fill,
            Gap = 20,
            Align = Anchor.Center,
            Children =
            {
                new Label(Terms.Translate("UI_TRADE_FOR_SPARES")) { Style = Theme.Text with { Color = Theme.Cream } },
                Price(),
                Status("UI_EXCHANGE_NOW", Theme.Confirm, isPossible: true),
                Status("UI_COLLECT_AND_EXCHANGE", Theme.Quiet, isPossible: false),
            },
        });
    }

    /// <summary>Accounts remember only the first two trades of a day.</summary>
    private bool IsExchanged => isMade || VNPlayersManager.PlayerMe?.Statistics is { } counts
        && offerIdx switch { 0 => counts.exchangedItem1, 1 => counts.exchangedItem2, _ => 0 } > 0;

    /// <summary>None when the tables lack one of its kings.</summary>
    public static UIShopTradeOfferComponent? For(PFItemTrade trade, int offerIdx)
    {
        static ItemLook? King(string? id) => ItemLook.Find(PFConstants.CLASS_KING, id);
        // A missing list counts as an empty price, for which both All here and TrueForAll later
        // hold.
        var price = trade.exchangeItems ?? [];

        // The check on the whole price comes first, which is what allows the null-forgiving lookup
        // in the Select.
        if (King(trade.itemId) is { } king && price.All(copies => King(copies.itemId) is not null))
            return new(king, [.. price.Select(copies => (King(copies.itemId)!, copies.num))], offerIdx);

        RXDebug.LogError($"Cannot find configKing Id = {trade.itemId}");
        return null;
    }

    /// <summary>
    /// With two copies asked, three spares are enough for any king, but exactly two only if he is
    /// not the one equipped. Without a player nothing can be given.
    /// </summary>
    public bool CheckItemUsesExchangeValid() =>
        exchangeItemRequired.TrueForAll(static price => UIShopItemExchangeComponent.CanBeGiven(price.King.Id, price.Copies));

    public void OnClickedItem()
    {
        var ui = UIManager.Instance;

        // Both buttons lead here, also the one shown while copies are lacking, so this is where
        // the player learns why nothing opens.
        if (IsExchanged || !CheckItemUsesExchangeValid())
        {
            ui.AddFloatingText(IsExchanged ? "Item had exchanged" : Terms.Translate("UI_NOT_ENOUGH_MASTER"));
            return;
        }

        // Price is passed as a method, so the dialog can build a row of its own instead of taking
        // the one on this tile. IsOnOffer goes along as a method too, so it can be asked again
        // while the dialog is open.
        var question = new BuyItemParameter(king.Id, king.Class, gemPrice: 0, Exchange) { Barter = Price, IsOnOffer = IsOnOffer };
        ui.ShowDialog(UIDialogName.PopupBuyItemConfirm, question);
    }

    /// <summary>
    /// Closed at the start of the day: if ClosedFor were ten minutes, 00:05 would be too early and
    /// 00:10 in time. The clock is read once, so date and time belong to the same moment.
    /// </summary>
    private bool IsOnOffer() => GlobalTimer.timeServer is var now && now.Date == day && now.TimeOfDay >= PFGlobalTradeOffer.ClosedFor;

    /// <summary>
    /// Runs when the player confirms, which may be long after the dialog opened, so the offer is
    /// tested again. If it has lapsed, no request is sent.
    /// </summary>
    private void Exchange()
    {
        // While the line was down, the host's date may have changed.
        if (VNPlayersManager.PlayerMe is { MayBeOutOfDate: true })
            ServerErrorHandler.ShowNotSent();
        else if (IsOnOffer())
            VNNetClient.Ask<ExchangeItemResponse>(new ExchangeItemRequest(offerIdx), Exchanged);
    }

    private void Exchanged(ExchangeItemResponse response)
    {
        var ui = UIManager.Instance;

        // Counts as made only if the answer names this offer.
        isMade = response.packet.idx == offerIdx;
        ui.HideDialog(UIDialogName.PopupBuyItemConfirm);
        ui.ShowRewardPopup([new Reward(PFConstants.CLASS_KING, response.packet.newItemId ?? "", "")], callback: null, isGranted: true);
        PopupReward.Toast(Terms.Translate("UI_EXCHANGE_SUCCESS"));
    }

    /// <summary>The kings that it takes, with the player's spare copies of each.</summary>
    private Row Price()
    {
        var slots = new Row { Gap = Theme.Gap, At = Anchor.Center, Align = Anchor.Center };
        slots.Add(new Pictogram(Signs.Swap) { Style = Theme.Title with { Size = 56 }, Margin = new Edges(0, 0, 0, 44) });

        // Makes new elements on each call, as the tile and the dialog each need their own.
        foreach (var (required, copies) in exchangeItemRequired)
            slots.Add(new UIShopItemExchangeComponent(required, copies));

        return slots;
    }

    /// <summary>
    /// Made twice with opposite isPossible, so just one of the two buttons shows at a time, and
    /// they swap by themselves when the number of spares changes.
    /// </summary>
    private TextButton Status(string term, Color color, bool isPossible) => new(Terms.Translate(term), color)
    {
        Name = "Exchange",
        Width = Length.Fill,
        Height = 100,
        VisibleWhen = () => CheckItemUsesExchangeValid() == isPossible,
        Pressed = OnClickedItem,
    };
}

/// <summary>One king that a trade asks for, and the player's spare copies against the number that it takes.</summary>
public sealed class UIShopItemExchangeComponent : Column
{
    public UIShopItemExchangeComponent(ItemLook king, int numExchangeRequired)
    {
        (Name, Gap, Align) = (king.Id, 4, Anchor.Center);
        // Borrowed from the rarity colours only to mark a sufficient count; it says nothing about
        // this king's rarity.
        string enough = QMUtils.GetItemRarityColorCode((int)ItemRarity.Rare);

        var requiredValidMarker = new Pictogram(Signs.Done)
        {
            Name = "Enough",
            Style = Theme.Strong with { Size = 48, Color = Theme.Good, Outline = 4 },
            At = Anchor.TopRight,
            Offset = new(16, -16),
            VisibleWhen = () => QMKingStarClient.FindMyMaterialKing(king.Id) >= numExchangeRequired,
        };

        Add(new ItemPicture(king, size: 160) { Children = { requiredValidMarker } });
        Add(new Label(() =>
        {
            // Read at each call, so the text follows the inventory. With three required, two
            // spares give a white 2 before "/3"; a third turns the number coloured and brings up
            // the marker.
            int spare = QMKingStarClient.FindMyMaterialKing(king.Id);
            return $"<color={(spare < numExchangeRequired ? "#ffffff" : enough)}>{spare}</color>/{numExchangeRequired}";
        })
        {
            // Without markup the color tags would appear as text.
            Style = Theme.Number with { Size = 40 }, HasMarkup = true,
        });
    }

    /// <summary>Of the king who is equipped, one more has to stay.</summary>
    public static bool CanBeGiven(string itemId, int copies) => VNPlayersManager.PlayerMe is { } me
        && me.Inventory.listKings.ContainsKey(itemId)
        && QMKingStarClient.FindMyMaterialKing(itemId) is var spare
        && (spare > copies || spare == copies && QMConfigManager.Tables.configKing.GetConfigByCatalogId(itemId)?.id != me.KingIdEquipped);
}
