using Quellmark.Client.Showcase;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using Quellmark.Game;

namespace Quellmark.Client.Menu;

/// <param name="itemId">In the catalogue; of a booster the id of its record.</param>
/// <param name="OnClickedBuy">Checks the gems, sends the request, and hides the popup if it should go.</param>
public sealed record BuyItemParameter(string itemId, string itemClass, int gemPrice, Action? OnClickedBuy)
{
    /// <summary>Shows what is given for the thing when that is not gems.</summary>
    public Func<Element>? Barter { get; init; }

    /// <summary>
    /// Closes the question as soon as it says no. Without it the question stays, and whoever buys too late hears so from the services.
    /// </summary>
    public Func<bool>? IsOnOffer { get; init; }
}

/// <summary>Shows one thing that is for sale, and what the player has of it. The buying is its caller's.</summary>
public sealed class PopupBuyItemConfirm : UIDialog
{
    private const string CountColor = "<color=#B2F9FF>";

    private BuyItemParameter? param => Parameter as BuyItemParameter;

    public void OnClickedBuy() => param?.OnClickedBuy?.Invoke();

    protected override void Shown()
    {
        Children.Clear();
        var item = ItemLook.Find(param?.itemClass, param?.itemId);
        string title = item is null || item.Class == PFConstants.CLASS_EMOTE
            ? Terms.Translate(item is null ? "UI_BUY_WITH_PARAM" : "UI_BUY_EMOTE")
            : item.Title;

        if (item is null)
            RXDebug.LogError(param is null ? "Null Parameter" : $"Config{TableOf(param.itemClass)}Record id {param.itemId} not found");

        Add(new DialogFrame(
            title,
            [
                .. item is null ? [] : Describe(item),
                .. Pay(),
            ])
        {
            Width = 880,
            Closed = CloseDialog,
            Asks = true,
        });
    }

    protected override void Update(float seconds)
    {
        if (param?.IsOnOffer?.Invoke() == false)
            CloseDialog();
    }

    private static string TableOf(string itemClass) =>
        itemClass is PFConstants.CLASS_BOOSTER or PFConstants.CLASS_EMOTE ? $"{itemClass}Shop" : itemClass;

    private static Label Line(string name, AskWords text) =>
        new(text) { Name = name, Style = Theme.Text with { Size = 42 }, HasMarkup = true, Wraps = true, TextAlign = 0.5f };

    private Element[] Pay() => param?.Barter is { } barter
        ? [barter(), new MainButton(Terms.Translate("UI_EXCHANGE_NOW")) { Name = "Buy", Costs = true, Pressed = OnClickedBuy }]
        : [new PayButton(PFConstants.GEM, () => param?.gemPrice ?? 0, Terms.Translate("UI_SHOP_BUY")) { Pressed = OnClickedBuy }];

    private Element[] Describe(ItemLook item)
    {
        var lines = new Column { Width = Length.Fill, Box = Theme.Section, Padding = 26, Gap = 10, Align = Anchor.Center };

        if (item.Rarity is { } rarity)
        {
            string rarityText = QMUtils.GetItemRarityText((int)rarity);
            lines.Add(Line("Description", () => $"{Terms.Translate("UI_RARITY")}: {rarityText}"));

            if (rarity != ItemRarity.Ultimate)
                lines.Add(Line("Owned", () => $"{Terms.Translate("UI_YOU_OWN")}: {CountColor}{item.Owned}</color>"));
        }
        else if (QMConfigManager.Tables.configBooster.GetConfigById(item.Id) is { } booster)
        {
            string description = ScriptLocalization.GetLocalizeWithName(booster.description);
            lines.Add(Line("Description", () => description));
            lines.Add(Line("Owned", () => booster.type == BoosterType.EXP_BOOST
                ? Terms.Translate("UI_X2_EXP_MATCH", $"{CountColor}{item.Owned}</color>")
                : $"{Terms.Translate("UI_YOUR_REMAINING")}: {CountColor}{item.Owned}</color>"));
        }
        else
        {
            lines.Add(new Label(item.Title) { Style = Theme.Heading });
        }

        return [new ItemShow(item, 500) { Margin = new Edges(0, 10) }, lines];
    }
}
