/*
 * Holds the tiles for chests, booster packs and gold, which differ mainly in how they buy. A chest
 * hands its offer to the chest popup, a booster goes through the shared Confirm, and gold asks its
 * own yes-or-no question before it sends a request. Each constructor lets ShopTile build the price
 * row first and then adds to or replaces parts of it.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

// What the shop has every day.

/// <summary>A chest for gems, or the wooden one for a video. Its popup does the buying.</summary>
public sealed class UIShopChestComponent : ShopTile
{
    private readonly ChestParam offer;

    public UIShopChestComponent(ConfigChestShopRecord chest, bool isWoodenChest) : base(ItemLook.Of(chest), chest.gemPrice)
    {
        // Has to be set before the next line, which reads offer.Items.
        offer = new ChestParam { conf = chest, showSelect = true, isOpenWoodenChest = isWoodenChest };
        string below = isWoodenChest ? Terms.Translate("UI_WATCH_ADS") : offer.Items > 0 ? Terms.Translate("UI_PLUS_CP", offer.Items) : "";
        Footer.Children.Insert(1, new Label(below) { Height = 34, Style = Theme.On(Color, Theme.Strong with { Size = 28, Outline = 2 }) });

        // Chests for gems keep the price row from ShopTile; the rest turns it into a counter of
        // videos.
        if (!isWoodenChest)
            return;

        Title.Text = Terms.Translate("UI_WOODEN_CHEST");
        // Removes the gem price and the sold-out label together, since neither applies to a video.
        prices.Children.Clear();
        prices.Add(new Label(() => $"{Terms.Translate("UI_FREE")} ({Watched}/{ConfigGlobalSetting.limitAdsViewWoodenChest})")
        {
            Name = "Free", Style = Theme.Number with { Size = 38 },
        });
    }

    /// <summary>
    /// Counts as 0 without a player, so the label then starts from zero and the button looks
    /// available.
    /// </summary>
    private static int Watched => VNPlayersManager.PlayerMe?.Statistics.AdsCountViewWoodenChest ?? 0;

    /// <summary>
    /// Decides only how the price row looks; whether a press opens the popup depends on State.
    /// </summary>
    protected override bool IsWithinReach =>
        offer.isOpenWoodenChest ? Watched < ConfigGlobalSetting.limitAdsViewWoodenChest : base.IsWithinReach;

    public override void OnClickedItem() => UI.ShowDialog(UIDialogName.PopupOpenChest, offer);
}

public sealed class UIShopBoosterPackComponent : ShopTile
{
    public UIShopBoosterPackComponent(ConfigBoosterShopRecord conf) : base(ItemLook.Of(conf), conf.gemPrice)
    {
        Footer.Children.Insert(1, new Label(ScriptLocalization.GetLocalizeWithName(conf.description))
        {
            Style = Theme.Text with { Size = 30, Color = Theme.Cream }, Height = 80, Wraps = true, TextAlign = 0.5f,
        });

        if (conf.type == BoosterType.EXP_BOOST)
            Pin(new Chip("×2", Theme.Primary) { Name = "Exp", Rotation = -6 }, Anchor.TopLeft);

        // Text and visibility are both functions, so the number follows each purchase while the
        // tile stays in place.
        Pin(new Chip(() => $"{Terms.Translate("UI_YOU_OWN")} {Item.Owned}", Theme.Calm) { VisibleWhen = () => Item.Owned > 0 },
            Anchor.TopRight);
    }

    /// <summary>
    /// The dialog stays open after a purchase, so several packs can be bought in a row.
    /// </summary>
    public override void OnClickedItem() => Confirm<BuyBoosterResponse>(new BuyBoosterRequest(Item.Id), staysOpen: true);
}

/// <summary>Gold for gems.</summary>
public sealed class UIShopGoldComponent : ShopTile
{
    private readonly ConfigGoldShopRecord pack;

    public UIShopGoldComponent(ConfigGoldShopRecord pack)
        : base(new ItemLook(PFConstants.GOLD, pack.icon, ScriptLocalization.GetLocalizeWithName(pack.title), pack.icon), pack.gemPrice)
    {
        this.pack = pack;
        Footer.Children.Insert(0, new Label($"{pack.goldReward:N0}") { Style = Theme.Title with { Size = 60, Outline = 4, Drop = 4 } });
        // Made smaller so that the amount of gold, at size 60, leads the tile.
        Title.Style = Title.Style with { Size = 30, Outline = 2 };
    }

    public override void OnClickedItem()
    {
        // Checked before the question is asked, so nobody confirms a purchase that he cannot pay
        // for.
        if (!Purse.Affords(PFConstants.GEM, gemPrice))
            return;

        UI.ShowMessage(new MessageItem
        {
            caption = $"{Terms.Translate("UI_BUY_WITH_PARAM")} {Item.Title}",
            message = Terms.Translate("UI_BUY_GOLD_QUESTION", $"{pack.goldReward:N0}", gemPrice),
            iconSupport = pack.icon,
            buttons = Buttons.YesNo,
            callback = answer =>
            {
                // Any other answer sends nothing.
                if (answer == DialogResult.Yes)
                    VNNetClient.Ask<BuyGoldResponse>(new BuyGoldRequest(pack.id), Bought);

                return true;
            },
        });
    }

    private void Bought(BuyGoldResponse _)
    {
        // Runs only on the answer to the request, so neither thanks nor gold are shown before the
        // purchase went through.
        Thank("UI_BUY_GOLD_SUCCESS");
        MainMenuUI.Collect(PFConstants.GOLD, from: Top);
    }
}
