/*
 * Shows one king in a dialog and lets the player buy his next star. Shown builds the frame from
 * the king record in Parameter; stars, prices and gift texts are given as functions of the
 * Royalty, so they follow the account without a rebuild. OnClickUpgrade sends the request, and if
 * it succeeds while the same king is still open, ShowUpgradeAnim hides the frame and lays the
 * ceremony over it. The ceremony's callback brings the frame back.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>All about one king: how he looks, what his gifts do at his star, and the way to the next one.</summary>
public sealed class PopupKingInfo : UIDialog
{
    private static readonly string[] animState = ["LevelUp", "Victory", "KingBuff"];

    /// <summary>
    /// These three are set while Shown builds the dialog; the handlers that use them hang on
    /// elements made there.
    /// </summary>
    private Royalty king = null!;
    private LiveFigurine model = null!;
    private DialogFrame frame = null!;

    public void OnModelClick() => model.Animator.PlayOnce(animState[Canvas!.World.Random.Range(0, animState.Length)]);

    public void OnClickUpgrade()
    {
        // The button shows as soon as there are enough copies, whatever the gold, so the gold has
        // to be checked here.
        if (!Purse.Affords(PFConstants.GOLD, king.GoldNeeded))
            return;

        // When the answer is here, the account has the new star and the new price.
        var (asked, currentStar, currentCardNeeded) = (king, king.Star, king.CopiesNeeded ?? 0);

        QMKingStarClient.UpgradeKing(king.Id, currentStar + 1, hasFailed =>
        {
            // The answer may come after the dialog was closed or opened for another king, and then
            // there is nothing to celebrate. Royalty is a record, so this compares the king's
            // Record and not the object: the same king opened anew still counts.
            if (!hasFailed && state == DialogState.Shown && king == asked)
                ShowUpgradeAnim(currentStar, currentCardNeeded);
        });
    }

    // Who goes for more gold must find the shop open, and not this in front of it.
    protected override void Init() => Listen(MessageType.OnMoveToGoldShop, _ => CloseDialog());

    protected override void Shown()
    {
        // Cleared before the parameter is looked at, so a wrong parameter leaves an empty dialog
        // and not the former king. A ceremony left from last time goes too.
        Children.Clear();

        if (Parameter is not ConfigKingRecord kingRecord)
            return;

        // King must be set first, because the four methods called for the frame read it.
        king = new Royalty(kingRecord);
        var look = ItemLook.Of(kingRecord);

        Add(frame = new DialogFrame(look.Title, [Model(look), .. Gifts(), Copies(), NextStep()])
        {
            Width = 1020, Left = 1, Content = { Gap = 20, Margin = new Edges(-12, -20, -12, -12) }, Closed = CloseDialog,
        });
    }

    /// <summary>
    /// Besides the element it returns, this sets the field model, which OnModelClick and the end of
    /// the ceremony play on.
    /// </summary>
    private Element Model(ItemLook look)
    {
        var kin = new Column { Gap = 10, Margin = 10, Children = { Kinship.Rarity(look) } };

        foreach (var race in Synergy.Of(king.Record.eRace))
            kin.Add(Kinship.Word(race));

        return new Element
        {
            Width = Length.Fill,
            Height = 680,
            Children =
            {
                new Sunburst(look.Color, 820) { Offset = new(0, -30) },
                new ModelStand(model = new LiveFigurine(king.Record.pathModel)) { Name = "Model", Height = 610, Tapped = OnModelClick },
                kin,
                new CurrencyPill(new Image("icon_gold", 76), () => Purse.Holds(PFConstants.GOLD))
                {
                    Name = "Gold", Width = 240, At = Anchor.TopRight, VisibleWhen = () => king.CanUpgrade,
                },
                new StarRow(() => king.Star, 72, king.Record.maxStar) { At = Anchor.Bottom },
            },
        };
    }

    /// <summary>
    /// A tab for each gift and one page for the chosen gift. The page's labels ask Gift() through
    /// functions, so a press on a tab changes the texts without a rebuild.
    /// </summary>
    private Element[] Gifts()
    {
        int[] gifts = [.. king.Gifts];

        // Without gifts there must be no page either, since Gift() would reach into an empty
        // array.
        if (gifts.Length == 0)
            return [];

        var tabs = new TabBar([.. gifts.Select(gift => (Explanations.GiftName(king.Record, gift), Icon(gift)))]) { Name = "Gifts" };

        var page = new Column
        {
            Width = Length.Fill,
            Height = 280,
            Box = Theme.Section,
            Padding = new Edges(36, 24),
            Gap = 12,
            Align = Anchor.Left,
            Children =
            {
                new Row
                {
                    Width = Length.Fill,
                    Align = Anchor.Left,
                    Children =
                    {
                        new Label(() => Explanations.GiftName(king.Record, Gift()))
                        {
                            Name = "GiftName", Style = Theme.Heading with { Size = 50 }, Color = Theme.Gold, Width = Length.Fill,
                        },
                        new Chip(() => Terms.Translate("UI_REQUIRE_LEVEL", LevelOf(Gift())), Theme.Quiet),
                    },
                },
                new Label(() => Explanations.GiftText(king.Record, Gift(), king.Star))
                {
                    Name = "GiftText", Style = Theme.Text with { Size = 40, Color = Theme.Cream }, Width = Length.Fill, Wraps = true,
                },
                AtStar(() => king.Star + 1, "UI_KING_NEXT_STAR", Theme.Good, () => king.CopiesNeeded is not null),
                AtStar(() => king.Record.beginStar, "UI_KING_FIRST_STAR", Theme.Gold, () => king.CopiesNeeded is null),
            },
        };

        return [tabs, page];

        // The tabs count places, not gifts: for a king with the gifts 0 and 2 the second tab has
        // place 1 and stands for gift 2.
        int Gift() => gifts[tabs.Chosen];

        // Gives 0 if the table has no level for this gift.
        int LevelOf(int gift) => king.Record.BuffAtLevels.ElementAtOrDefault(gift);

        Element Icon(int gift) => new Image(Explanations.GiftPicture(king.Record, gift), 84);

        // Something to measure the gift by: what it will be, or in the end what it was.
        Label AtStar(Func<int> star, string term, Color color, Func<bool> isShown) =>
            new(() => Terms.Translate(term, Explanations.GiftText(king.Record, Gift(), star())))
            {
                Style = Theme.Small with { Size = 32, Color = color }, Width = Length.Fill, Wraps = true, VisibleWhen = isShown,
            };
    }

    private Row Copies() => new()
    {
        Width = Length.Fill,
        Padding = new Edges(16, 0),
        Gap = Theme.WideGap,
        Align = Anchor.Left,
        Children = { new Label(Terms.Translate("UI_KING_COPIES")) { Style = Theme.Strong }, new UIKingUpgradeSlider(king, height: 64) },
    };

    /// <summary>
    /// Button and label have opposite conditions, so one of them shows at a time. The label tells a
    /// king with all his stars from one who lacks copies by whether CopiesNeeded is null.
    /// </summary>
    private Element NextStep() => new()
    {
        Width = Length.Fill,
        Height = 136,
        Align = Anchor.Center,
        Children =
        {
            new PayButton(PFConstants.GOLD, () => king.GoldNeeded, Terms.Translate("UI_KING_UPGRADE"))
            {
                Name = "Upgrade", VisibleWhen = () => king.CanUpgrade, Pressed = OnClickUpgrade,
            },
            new Label(() => Terms.Translate(king.CopiesNeeded is null ? "UI_KING_ALL_STARS_HELP" : "UI_KING_COPIES_HELP"))
            {
                Style = Theme.Text with { Size = 40 }, Wraps = true, TextAlign = 0.5f, VisibleWhen = () => !king.CanUpgrade,
            },
        },
    };

    /// <summary>
    /// Both numbers come from before the upgrade, because the king himself already answers with the
    /// new star and its price.
    /// </summary>
    private void ShowUpgradeAnim(int starBefore, int copies)
    {
        // Hidden and not removed, so that it returns with the same tab chosen and the same model,
        // which then plays its victory.
        frame.Visible = false;

        Add(new UIKingUpgradeAnim(king, starBefore, copies, onCloseCb: () =>
        {
            frame.Visible = true;
            model.Animator.PlayOnce("Victory");
        }));
    }
}
