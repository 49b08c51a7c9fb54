/*
 * Gathers the controls of the interface on one page, wired to a few fields so that they answer
 * each other. The constructor stacks the sections that Amounts, Buttons, Tabs, Settings and List
 * build, each of them once. After that the controls speak only through gold, news, health and
 * hasMoney: actions write them, and the functions given to pills, bars and buttons read them
 * whenever they are asked. ShowPiece alone adds something later, a dialog above the page.
 */
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Gallery;

/// <summary>Every control and panel, to look at and to play with. "elements/Piece" presses what has that name.</summary>
public sealed class ElementsPage : Page
{
    /// <summary>
    /// Shared by several controls: the pill adds to gold and the reroll button takes from it, while
    /// news feeds the mark on the mail button.
    /// </summary>
    private int gold = 12_480, news = 2;
    private float health = 0.8f;
    /// <summary>
    /// Written by the switch in Settings and read by the price button in Buttons; it starts as
    /// false, so that button cannot be paid for until the switch is on.
    /// </summary>
    private bool hasMoney;

    public ElementsPage(Browser browser, World world) : base(world)
    {
        Layer.Add(new Backdrop(new BoxStyle { Color = 0x7AA8C8, LowerColor = 0x4E8A62 }));

        Layer.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            Height = Length.Fill,
            At = Anchor.Top,
            Padding = 40,
            Gap = 34,
            Children = { Amounts(), Buttons(), Tabs(), Settings(), List() },
        });

        // Must come after the column is added, since the button to press has to be there already.
        // With "Piece" the page opens with the dialog of ShowPiece.
        if (browser.Subject.Length > 0)
            Canvas.Press(browser.Subject);
    }

    /// <summary>
    /// The mail button walks through 2, 7, 12 and back to 2, as (12 + 5) % 15 is 2, so the mark is
    /// seen with one digit and with two.
    /// </summary>
    private Row Amounts() => new()
    {
        Gap = 24,
        Width = Length.Fill,
        Align = Anchor.Left,
        Children =
        {
            new AvatarFrame { Of = () => (Avatar: 12, Frame: 6, HasEffect: true) },
            new CurrencyPill(Signs.Coins, Theme.Gold, () => gold, () => gold += 250) { Width = 320 },
            new CurrencyPill(Signs.Gem, Theme.Gem, () => 340) { Width = 220 },
            new SignButton(Signs.Search, Theme.Confirm, 120) { Name = "Piece", Pressed = ShowPiece },
            new SignButton(Signs.Mail, Theme.Calm, 120)
            {
                Pressed = () => news = (news + 5) % 15, Children = { new UINotifiyComponent(() => news) },
            },
        },
    };

    /// <summary>
    /// Whether the reroll can be paid hangs on the switch and not on gold. Its price of 2 is
    /// written twice, once to show and once to take away, and both must change together.
    /// </summary>
    private Row Buttons() => new()
    {
        Width = Length.Fill,
        Gap = 24,
        Children =
        {
            new TextButton("Play", Theme.Primary, Signs.Fist)
            {
                Width = Length.Share(2),
                Pressed = () => UIManager.Instance.AddFloatingText("That was a fine click.", FloatingType.OK),
            },
            new PriceButton(() => "Reroll", Theme.Calm, Signs.Reroll)
            {
                Width = Length.Share(2),
                Price = () => 2,
                CanPay = () => hasMoney,
                Pressed = () => gold -= 2,
            },
            new TextButton("Sold out", Theme.Confirm) { Width = Length.Fill, Enabled = () => false },
        },
    };

    private static Column Tabs() => new()
    {
        Width = Length.Fill,
        Gap = 20,
        Children = { new TabBar("Shop", "Collection", "Friends"), new TextField("Write something kind") { Name = "Chat" } },
    };

    /// <summary>
    /// The slider takes health once, as its starting value, and from then on writes it back. The
    /// bar and its label read it through functions and so follow along: 0.8 fills four fifths and
    /// reads "80 %".
    /// </summary>
    private Element Settings() => new Column
    {
        Width = Length.Fill,
        Box = Theme.Panel,
        Padding = Theme.PanelPadding,
        Gap = 20,
        Children =
        {
            new Row
            {
                Width = Length.Fill,
                Align = Anchor.Left,
                Children =
                {
                    new Label("Rich enough") { Style = Theme.Text, Width = Length.Fill },
                    new Switch { Changed = isOn => hasMoney = isOn },
                },
            },
            new Row
            {
                Width = Length.Fill,
                Align = Anchor.Left,
                Gap = 30,
                Children =
                {
                    new Label("Health") { Style = Theme.Text },
                    new ThemeSlider { Value = health, Changed = value => health = value },
                },
            },
            new Bar(() => health, Theme.Good)
            {
                Height = 40,
                Children = { new Label(() => $"{100 * health:F0} %") { Style = Theme.Strong with { Size = 32 } } },
            },
        },
    };

    /// <summary>
    /// Each call builds a new dialog. The backdrop is made first because the buttons need its
    /// Destroy: it holds the dialog, so closing it takes everything away. Only "Not now" and the
    /// frame's own closing do that; "Shake his paw" shows its text and leaves the dialog open.
    /// </summary>
    private void ShowPiece()
    {
        var dim = new Backdrop(Theme.Dim);

        dim.Add(new DialogFrame(
            "Bumblepaw",
            new ModelStand(new LiveFigurine("Bumblepaw", 3)) { Height = 560 },
            new Label(
                "A round brown bear with one paw stuck in a honey pot. He says that he put it there <color=#FFD45A>on purpose</color>.")
            {
                Style = Theme.Text, Width = Length.Fill, Wraps = true, TextAlign = 0.5f, HasMarkup = true,
            },
            new Row
            {
                Width = Length.Fill,
                Gap = Theme.WideGap,
                Children =
                {
                    new TextButton("Not now", Theme.Quiet) { Width = Length.Fill, Pressed = dim.Destroy },
                    new TextButton("Shake his paw", Theme.Confirm)
                    {
                        Width = Length.Share(2),
                        Pressed = () => UIManager.Instance.AddFloatingText("Sticky.", FloatingType.WARNING),
                    },
                },
            }) { Closed = dim.Destroy });

        Layer.Add(dim);
    }

    /// <summary>
    /// Thirty rows of 96 with their gaps and padding come to 2880 + 348 + 24 = 3252 units. The area
    /// takes the height that the column leaves it, while the rows inside have no set height and can
    /// be taller, which gives it something to scroll.
    /// </summary>
    private static ScrollArea List()
    {
        var rows = new Column { Width = Length.Fill, Gap = 12, Padding = 12 };

        // Counts from 1, as the number is shown. Every fourth row, from 4 to 28, gets the long
        // name, so seven rows show how a label copes with it beside a button.
        for (int i = 1; i <= 30; i++)
        {
            rows.Add(new Row
            {
                Width = Length.Fill,
                Height = 96,
                Box = Theme.Section,
                Padding = new Edges(24, 0),
                Gap = 20,
                Align = Anchor.Left,
                Children =
                {
                    new Label($"{i}") { Style = Theme.Number, Width = 70 },
                    new Label(i % 4 == 0 ? "Bartholomew the Unreasonably Long-Winded of Teacup" : "Mirabel")
                    {
                        Style = Theme.Text, Width = Length.Fill,
                    },
                    new TextButton("Visit", Theme.Secondary) { Height = 76 },
                },
            });
        }

        return new ScrollArea { Width = Length.Fill, Height = Length.Fill, Box = Theme.Well, Children = { rows } };
    }
}
