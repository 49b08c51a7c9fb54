/*
 * Fills the home chest's card with the player's crowns against the price of a chest, and puts a
 * pill with the remaining daily crowns above it. The numbers are read from PlayerMeModel and
 * GlobalTimer through delegates, so no answer is handled here to redraw them. A refill is
 * requested on construction, on every connection, and by a repeating check once the refill time
 * has run out. A press opens the chest through HomeChest.Open or says that crowns are lacking.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>The chest that crowns open, under the count of those that matches can still bring today.</summary>
public sealed class CrownChest : HomeChest
{
    /// <summary>
    /// Also the delay before the first check, since the constructor has just asked by itself.
    /// </summary>
    private const float SecondsBetweenQuestions = 3;

    private readonly PlayerMeModel me;

    public CrownChest(PlayerMeModel me) : base(
        "CrownChest", World.Current.Terms.Translate("UI_CROWN_CHEST"), Theme.Primary)
    {
        // The base constructor has already wrapped IsReady, Filled and Progress in delegates that
        // read this field, so they must not be called before it is set.
        this.me = me;
        var refill = new Duration(() => GlobalTimer.timeRefreshCrownFillLeft);
        // Keeps the count within the shown maximum: with a maximum of 200, a stored 230 reads 200
        // and a stored -5 reads 0.
        int Fill() => Math.Clamp(me.Currency.CrownFill, 0, ConfigGlobalSetting.maxCrown);

        // The base constructor has added the card already, so index 0 puts the pill above it.
        Children.Insert(0, new UITooltipComponent("", "UI_CROWN_FILL_HELP")
        {
            Name = "CrownFill",
            Box = Theme.Pill,
            Height = 56,
            Padding = new Edges(12, 0, 20, 0),
            Children =
            {
                new Row
                {
                    Gap = 8,
                    Align = Anchor.Center,
                    Children =
                    {
                        new Image(SpriteResource.Instance.GetCrownSprite(), 52),
                        new Label(() => $"<color=#fffaa5ff>{Fill()}</color>/{ConfigGlobalSetting.maxCrown}")
                        {
                            Name = "Left", Style = Theme.Strong with { Size = 30 }, HasMarkup = true,
                        },
                        new Label(() => Terms.Translate("UI_PLUS_20_IN", refill.Text)) { Name = "Refill", Style = Theme.Small },
                    },
                },
            },
        });

        // By the clock and not by the countdown's event: an answer whose time has just passed would ask again at once, for ever.
        Habits.Add(new Repeating(RefillIfDue, SecondsBetweenQuestions, firstDelay: SecondsBetweenQuestions));
        // OnDestroyed takes this off again; otherwise the client's event would keep a destroyed
        // chest referenced and asking.
        VNNetClient.Instance?.OnConnectedAPI += OnConnected;
        // Covers a link that is up already, for which OnConnected may not come.
        RefreshCrownFill();
    }

    protected override bool IsReady => me.Currency.Crown >= ConfigGlobalSetting.crownPriceOpenChest;

    /// <summary>
    /// Crowns can pass the price, so the bar stays when the chest is ready: 250 crowns at a price
    /// of 100 read "250/100".
    /// </summary>
    protected override bool CountsOn => true;

    /// <summary>
    /// The cast avoids whole-number division, and the Max keeps a price of 0 from dividing by zero.
    /// The result can exceed 1.
    /// </summary>
    protected override float Filled => (float)me.Currency.Crown / Math.Max(ConfigGlobalSetting.crownPriceOpenChest, 1);

    protected override Words Progress() => $"{me.Currency.Crown}/{ConfigGlobalSetting.crownPriceOpenChest}";

    protected override void OnClicked()
    {
        Usher.Current.CrownChestPressed();

        // The spending is reported from the callback, thus after the services have answered; a
        // chest missing from the table is reported with an empty id.
        if (IsReady)
            Open(ChestOpenType.CROWN, chest => QMAnalytic.SpendVirtualCurrency(chest?.catalogId ?? "", GameVirtualCurrencyName.CROWN, 0));
        else
            UIManager.Instance.AddFloatingText(Terms.Translate("UI_NOT_ENOUGH_CROWN"), at: Card);
    }

    protected override void OnDestroyed() => VNNetClient.Instance?.OnConnectedAPI -= OnConnected;

    private static void RefreshCrownFill()
    {
        // Without a link the question is dropped, and the next connection or due check asks again.
        if (VNNetClient.Instance is { IsConnectedServerAPI: true } link)
            link.Request<RefreshCrownFillResponse>(new RefreshCrownFillRequest(), callback: null);
    }

    private static void RefillIfDue()
    {
        if (GlobalTimer.timeRefreshCrownFillLeft <= 0)
            RefreshCrownFill();
    }

    private void OnConnected(Peer _) => RefreshCrownFill();
}
