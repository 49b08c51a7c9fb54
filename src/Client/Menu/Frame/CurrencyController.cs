/*
 * Lays out the menu's upper bar and hands its presses on to MainMenuUI, which turns to the shop or
 * opens a dialog. The amounts, the level and the experience are given as functions over the
 * player's model, so the bar needs no call when they change.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;

namespace Quellmark.Client.Menu;

/// <summary>The upper edge of the menu: the player's level, his gold and gems, and the ways to the leaderboard and the settings.</summary>
public sealed class CurrencyController : Element
{
    public const float BarHeight = 124;

    private static readonly BoxStyle bar = Theme.Panel with { Radius = 0, Border = 0, Bevel = 0, ShadowOffset = new(0, 4) };

    private readonly MainMenuUI mainUI;

    public CurrencyController(MainMenuUI mainUI, PlayerMeModel me)
    {
        this.mainUI = mainUI;
        (Name, Width, At, Box) = ("TopBar", Length.Fill, Anchor.Top, bar);
        Habits.Add(new IphoneXHelperUI());

        var sprites = SpriteResource.Instance;
        Image coin = new(sprites.GetGoldSprite(), 76), jewel = new(sprites.GetGemSprite(), 76);
        gold = new CurrencyPill(coin, () => me.Currency.Gold, OnBuyGoldClick) { Name = "Gold", Width = 286 };
        gem = new CurrencyPill(jewel, () => me.Currency.Gem, OnBuyGemClick) { Name = "Gem", Width = 270 };

        // The bar spans the window, but its content stops at the greatest width of a page and so
        // stays in line with what lies below.
        Add(new Row
        {
            Width = MenuTab.Broadest,
            Height = BarHeight,
            At = Anchor.Top,
            Padding = new Edges(20, 0),
            Gap = 14,
            Align = Anchor.Left,
            Children =
            {
                Level(me),
                gold,
                gem,
                new SignButton(Signs.Trophy, Theme.Primary, 88)
                {
                    Name = "Leaderboard",
                    OnClickSFX = "",
                    Pressed = mainUI.OnClickCLeaderboard,
                },
                new SignButton(Signs.Settings, Theme.Quiet, 88)
                {
                    Name = "Settings",
                    OnClickSFX = "",
                    Pressed = mainUI.OnClickSetting,
                    Children = { new UINotifiyComponent(TargetNotify.MAINMENUSETTING, WayDisplay.News) },
                },
            },
        });
    }

    /// <summary>
    /// MainMenuUI takes the first child of this pill, and of the gem's, as the goal of flying
    /// currency, so the order of their children matters outside this class.
    /// </summary>
    public CurrencyPill gold { get; }

    public CurrencyPill gem { get; }

    public void OnBuyGoldClick() => mainUI.OnGoldPlusClick();

    /// <summary>
    /// Unlike the way to the gold, this one is also reported to QMAnalytic, as iconGem.
    /// </summary>
    public void OnBuyGemClick() => mainUI.OnGemPlusClick();

    /// <summary>
    /// Zero when the table has no record for the level: the label then reads 120/0, say, and
    /// nothing throws.
    /// </summary>
    private static int ExpOfLevel(PlayerMeModel me) =>
        QMConfigManager.Tables.configAccountLevel.GetConfigByLevel(me.Statistics.Level)?.xpRequire ?? 0;

    /// <summary>
    /// The badge lies over the left end of the bar. The bar's margin and padding, 56 + 36 = 92,
    /// start the text just past the badge's 88.
    /// </summary>
    private static Element Level(PlayerMeModel me) => new()
    {
        Width = Length.FillTo(480),
        Align = Anchor.Left,
        Children =
        {
            new Bar(me.GetCurrentExpPercent, Theme.Calm)
            {
                Height = 46,
                Margin = new Edges(56, 0, 0, 0),
                Padding = new Edges(36, 0, 12, 0),
                Children =
                {
                    new Label(() => $"{me.GetAccountExp()}/{ExpOfLevel(me)}")
                    {
                        Name = "Exp", Style = Theme.Strong with { Size = 30, Outline = 2 },
                    },
                },
            },
            new LevelBadge(() => me.Statistics.Level, size: 88),
        },
    };
}
