/*
 * Builds the dialog that shows a chest's possible contents and its price or free video. The
 * constructor stacks an empty niche, the description, the icons and the button in one frame, and
 * hands presses back through the open and close callbacks; it buys nothing itself. The icons come
 * from PossibleContents, which filters the item tables by the chest's odds. The owner of the offer
 * reads Niche to place its own chest over the gap.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>A chest before it is bought: what it may hold, and what it costs.</summary>
public sealed class ChestOffer : Element
{
    private const int IconsInLine = 10;
    private const string CountColor = "<color=#004fff>";

    public ChestOffer(ChestParam param, Action open, Action close)
    {
        (Name, At) = ("Offer", Anchor.Center);
        // The player must be loaded by now; the guarantee and the video button both read from him.
        var me = VNPlayersManager.PlayerMe!;
        bool isWooden = param.isOpenWoodenChest;

        var label = new Column { Width = Length.Fill, Box = Theme.Paper, Padding = new Edges(24, 20), Gap = 6, Align = Anchor.Center };
        label.Add(Line("Description", Terms.Translate("UI_CHEST_SELECT_DESC", $"{CountColor}{param.Items}</color>"), size: 46));

        if (!isWooden)
        {
            // With 10 required and 7 opened, the line counts 3 more. From the tenth on, left is
            // below 1 and the text promises the reward for this opening.
            int left = ConfigGlobalSetting.requiredGuaranteeChest - me.Statistics.CountChestOpened;
            label.Add(Line("Guarantee", size: 34, text: left < 1
                ? Terms.Translate("UI_OPEN_RECEIVE_MASTER")
                : Terms.Translate("UI_CHEST_GUARANTEE", $"{CountColor}{left}</color>")));
        }

        var icons = new Column { Name = "Contents", Width = Length.Fill, Gap = 14, Align = Anchor.Center };
        icons.Add(new SectionTitle(Terms.Translate("UI_CHEST_MAY_HOLD")));

        // 23 things give rows of 10, 10 and 3; with none, the heading stands alone.
        foreach (var line in PossibleContents(param.Chest).Chunk(IconsInLine))
        {
            var row = new Row { Gap = 10 };
            icons.Add(row);

            foreach (var item in line)
                row.Add(Icon(item));
        }

        // Price goes in as a delegate, so the button can ask for it again, while the free chest
        // gets a button that depends on the video.
        Element button = isWooden
            ? VideoButton(me, open)
            : new PayButton(PFConstants.GEM, () => param.Price, Terms.Translate("UI_CHEST_OPEN")) { Pressed = open };

        button.Margin = new Edges(0, 12, 0, 0);
        Add(new DialogFrame(ItemLook.Of(param.Chest).Title, Niche, label, icons, button) { Width = 1000, Left = 1, Closed = close });
    }

    /// <summary>Left free for the chest, which stays when the offer goes.</summary>
    public Element Niche { get; } = new() { Width = Length.Fill, Height = 520 };

    /// <summary>By the odds with which the chest is filled. Of avatars and arenas only those come that the player lacks.</summary>
    private static IEnumerable<ItemLook> PossibleContents(ConfigChestShopRecord chest)
    {
        // A chest without odds shows no icons at all, not even gold.
        if (QMConfigManager.Tables.configOpenChest.GetChestByID(chest.catalogId) is not { } odds)
            return [];

        // The order of the tables is the order of the icons, after gold and gems.
        IEnumerable<ItemLook> things =
        [
            .. QMConfigManager.Tables.configKing.Records.Select(ItemLook.Of),
            .. QMConfigManager.Tables.configSSR.Records.Select(ItemLook.Of),
            .. QMConfigManager.Tables.configAvatar.Records.Select(ItemLook.Of).Where(avatar => avatar.Owned == 0),
            .. QMConfigManager.Tables.configArena.Records.Select(ItemLook.Of).Where(arena => arena.Owned == 0),
        ];

        // Gold and gems get pictures of their own on copies made by "with", so the looks that Find
        // returns keep theirs. A thing without a rarity is tested with the enum's default value,
        // and exclusive items are left out even where the odds would allow them.
        return
        [
            .. odds.HoldsGold ? [ItemLook.Find(PFConstants.GOLD)! with { Sprite = "icon_gold_frame" }] : (ItemLook[])[],
            .. odds.MayHoldGems ? [ItemLook.Find(PFConstants.GEM)! with { Sprite = "gem_pack1" }] : (ItemLook[])[],
            .. from thing in things
               where odds.MayHold(thing.Class, thing.Rarity ?? default) && !QMConfigManager.Tables.configExclusiveItem.Has(thing.Id)
               select thing,
        ];
    }

    /// <summary>
    /// HasMarkup is needed for the colour tags that the constructor puts around the numbers.
    /// </summary>
    private static Label Line(string name, string text, float size) => new(text)
    {
        Name = name, Style = Theme.Ink with { Size = size }, HasMarkup = true, Wraps = true, TextAlign = 0.5f,
    };

    /// <summary>
    /// The tooltip is built when it is asked for; a thing of unknown rarity gets an empty second
    /// line.
    /// </summary>
    private static UITooltipComponent Icon(ItemLook item) =>
        new(() => new Tooltip(item.Title, item.Rarity is { } known ? QMUtils.GetItemRarityText((int)known) : ""))
        {
            Name = item.Id, Children = { new ItemPicture(item, size: 82) },
        };

    /// <summary>
    /// Caption and Enabled are asked anew, so the button changes by itself when the waiting time
    /// runs out. They test different things: the caption looks at the player's right and the timer,
    /// while a press also needs a video that is ready.
    /// </summary>
    private MainButton VideoButton(PlayerMeModel me, Action open)
    {
        var wait = new Duration(() => GlobalTimer.timeGetWoodenChestLeft);

        return new MainButton(Caption, Signs.Play)
        {
            Name = "Buy", Enabled = () => me.CanViewAdsWoodenChest() && VNIronSourceAPI.HasVideo, Pressed = open,
        };

        Words Caption() => me.CanViewAdsWoodenChest() || GlobalTimer.timeGetWoodenChestLeft < 1
            ? Terms.Translate("UI_FREE")
            : (Words)$"{Terms.Translate("UI_Next_Free")} {wait.Text}";
    }
}
