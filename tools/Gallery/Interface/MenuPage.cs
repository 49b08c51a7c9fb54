/*
 * Lays out the whole menu in the constructor, from fixed samples and from delegates that read the
 * fields. The company is gathered first, in the arena that the browser's subject asks for; then
 * come the plate, the side buttons and a middle part of portrait width. Presses on the pills and
 * on the mail button change gold, gems and mail. Update only adds up the time, from which
 * FreeChest works out its countdown.
 */
using Quellmark.Client.Graphics.Arenas;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Gallery;

/// <summary>The menu's parts with made-up values, over a company of pieces on the table.</summary>
public sealed class MenuPage : Page
{
    private int gold = 12_480, gems = 340, mail = 2;
    private float time;

    public MenuPage(Browser browser, World world) : base(world)
    {
        Company.Gather(world, ArenaBook.Find(browser.Subject), "Aldwin", "Inkwell", "SirPip", "Velvetoe", "Hoardley");

        Layer.Add(new PlayerPlate(() => new("Mirabel", "Hearthguard", "Bishop III", 1284, 0.6f,
            new Portrait("Inkwell", Framing: Framing.Head))) { Margin = new Edges(40, 150, 0, 0) });
        Layer.Add(Side());
        // Only this part is held to the portrait width; the plate and the side buttons hang on the
        // layer itself and place themselves by its edges. The column's lower padding includes the
        // height of the tab bar, so that the play button stays clear of it.
        Layer.Add(new Element
        {
            Width = Canvas.PortraitWidth,
            Height = Length.Fill,
            At = Anchor.Top,
            Children =
            {
                TopBar(),
                new Column
                {
                    Width = Length.Fill,
                    Padding = new Edges(50, 0, 50, MenuTabs.BarHeight + 80),
                    Gap = 46,
                    At = Anchor.Bottom,
                    Align = Anchor.Center,
                    Children =
                    {
                        new Row
                        {
                            // The first chest's words and bar are separate constants that must
                            // agree: 14 / 20 is 0.7. The second passes a method, so its values can
                            // change with time.
                            Width = Length.Fill,
                            Gap = 24,
                            Children =
                            {
                                new ChestCard(
                                    () => new("Crown chest", "14 / 20", 0.7f, false, new Portrait("sp_chest_gold")), Theme.Gold),
                                new ChestCard(FreeChest, Theme.Mana),
                            },
                        },
                        new PlayButton("PLAY", Signs.Swords)
                        {
                            Name = "Play",
                            Pressed = () => UIManager.Instance.AddFloatingText("Looking for seven others ...", FloatingType.OK),
                        },
                    },
                },
                Tabs(),
            },
        });
    }

    public override void Update(float seconds)
    {
        time += seconds;
    }

    private static MenuTabs Tabs()
    {
        // Tabs are meant by their number, here and in SetNews below, so a change to their order
        // also changes which tab is chosen and which has news.
        var tabs = new MenuTabs((Signs.Shop, "Shop"), (Signs.Pieces, "Collection"), (Signs.Gate, "Battle"), (Signs.People, "Social"),
            (Signs.Calendar, "Events")) { Chosen = 2 };
        tabs.SetNews(3, () => 1);
        return tabs;
    }

    private Element TopBar() => new()
    {
        Width = Length.Fill,
        Height = 118,
        Children =
        {
            new Element
            {
                // The strip is much wider than the bar it belongs to, and starts far to its left.
                // Radius, border and bevel are zero to leave a plain edge, and the shadow is
                // shifted only downwards. The "with" works on a copy, so the theme's panel stays
                // as it is.
                Width = 5000,
                Height = Length.Fill,
                At = Anchor.Top,
                Margin = new Edges(-2000, 0),
                Box = Theme.Panel with { Radius = 0, Border = 0, Bevel = 0, ShadowOffset = new(0, 4) },
            },
            new Row
            {
                Width = Length.Fill,
                Height = Length.Fill,
                Padding = new Edges(22, 0),
                Gap = 18,
                Align = Anchor.Left,
                Children =
                {
                    new Element
                    {
                        Width = 88,
                        Height = 88,
                        Box = Theme.Pressable(Theme.Calm, 100) with { Shadow = 6 },
                        Align = Anchor.Center,
                        Children = { new Label("12") { Style = Theme.Number } },
                    },
                    new Bar(() => 0.62f, Theme.Calm) { Height = 28 },
                    new CurrencyPill(Signs.Coins, Theme.Gold, () => gold, () => gold += 500) { Width = 280 },
                    new CurrencyPill(Signs.Gem, Theme.Gem, () => gems, () => gems += 10) { Width = 230 },
                    new SignButton(Signs.Settings, Theme.Quiet, 84),
                },
            },
        },
    };

    /// <summary>
    /// Pressing Mail sets its count to 0, and nothing here raises it again. Rewards has a constant
    /// count, the last two buttons have none.
    /// </summary>
    private Column Side() => new()
    {
        At = Anchor.TopRight,
        Margin = new Edges(0, 160, 34, 0),
        Gap = 26,
        Children =
        {
            new SideButton(Signs.Mail, "Mail", Theme.Calm, () => mail) { Pressed = () => mail = 0 },
            new SideButton(Signs.Gift, "Rewards", Theme.Danger, () => 1),
            new SideButton(Signs.Scroll, "Battles", Theme.Secondary),
            new SideButton(Signs.Book, "News", Theme.Confirm),
        },
    };

    private ChestView FreeChest()
    {
        // Held at 0, so that the bar stops at 1 and the clock does not run below zero once 12
        // seconds have passed.
        float left = MathF.Max(0, 12 - time);
        // After 3 seconds this gives 00:00:09 and a bar at 0.25. Fractions are cut off, so in the
        // last second the clock reads zero although the chest is not ready yet. The backslashes
        // are needed because a TimeSpan format takes no bare colons.
        return new("Free chest", $"{TimeSpan.FromSeconds((int)left):hh\\:mm\\:ss}", 1 - left / 12, left <= 0,
            new Portrait("sp_chest_wooden"));
    }
}
