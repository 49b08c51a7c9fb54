/*
 * Lays out the shop: a status row with gold, level and piece count, the cards, and the buttons for
 * reroll, experience, lock and chat. It owns no game state. Its parts ask the purse and card
 * functions for what they show, and a press only calls one of the public actions, so the picture
 * changes when those functions return something new. The owner supplies both functions to the
 * constructor and can set the actions afterwards.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>What the player's purse and progress look like at the moment.</summary>
public readonly record struct PurseView(
    int Gold, int Income, int Level, int Exp, int ExpNeeded, int Pieces, int MostPieces, int RerollPrice, int ExpPrice, bool IsTopLevel,
        bool IsLocked);

/// <summary>The lower part of the battle screen: purse, level, pieces on the board, five cards and what can be bought besides.</summary>
public sealed class ShopTray : Element
{
    /// <summary>
    /// How many places are built. The card function is asked for 0 to 4, and Bought hears the same
    /// numbers.
    /// </summary>
    public const int Cards = 5;

    private static readonly BoxStyle ground = Theme.Panel with { Radius = 44, Border = 5, Shadow = 30, ShadowOffset = new(0, -4) };

    private readonly Func<PurseView> purse;

    public ShopTray(Func<PurseView> purse, Func<int, CardView?> card)
    {
        // Must be set before Status is called: most lambdas there read the field later, but
        // PieceCount is handed its value at once and would keep null.
        this.purse = purse;
        At = Anchor.Bottom;

        var cards = new Row { Width = Length.Fill, Gap = 14 };

        for (int i = 0; i < Cards; i++)
        {
            // Each card needs a variable of its own. The lambdas run after the loop, and if they
            // captured i they would all see 5.
            int place = i;
            cards.Add(new ShopCard(() => card(place))
            {
                Name = $"Card{place}",
                Pressed = () => Bought?.Invoke(place),
                Enabled = () => card(place) is not null,
            });
        }

        // The panel runs on below the window, so that its lower corners are never seen.
        Add(new Element { Width = Length.Fill, Height = Length.Fill, Margin = new Edges(-6, 44, -6, -60), Box = ground });

        // The column begins at the top of the tray, but the panel 44 lower. That is half of the
        // status row's 88, so the pills straddle the panel's upper edge. Changing one height means
        // changing the other.
        Add(new Column
        {
            Width = Length.Fill,
            Padding = new Edges(22, 0, 22, 30),
            Gap = 26,
            Children = { Status(), cards, Buttons() },
        });
    }

    /// <summary>Hears the place of the card.</summary>
    public Action<int>? Bought { get; set; }

    /// <summary>
    /// Like the other actions it is looked up at the moment of the press, so it may be set or
    /// replaced after construction. While it is null a press does nothing.
    /// </summary>
    public Action? Rerolled { get; set; }

    public Action? ExpBought { get; set; }

    public Action? LockToggled { get; set; }

    public Action? ChatOpened { get; set; }

    /// <summary>
    /// The experience bar casts to float, as whole numbers would give 0 until the level is reached:
    /// 6 of 20 fills 0.3. A need of 0 is divided as 1, which avoids dividing by zero. At the top
    /// level the numbers give way to a word and the bar is full.
    /// </summary>
    private Row Status() => new()
    {
        Width = Length.Fill,
        Height = 88,
        Gap = 18,
        Align = Anchor.Left,
        Children =
        {
            new Row
            {
                Width = 262,
                Height = 88,
                Box = Theme.Pill with
                {
                    Color = Theme.Primary.Darker(0.64f), LowerColor = Theme.Primary.Darker(0.83f), BorderColor = Theme.Gold, Border = 5,
                    Shadow = 12,
                },
                Padding = new Edges(22, 0),
                Gap = 10,
                Align = Anchor.Center,
                Children =
                {
                    new Pictogram(Signs.Coins) { Style = Theme.Strong with { Size = 54 }, Color = Theme.Gold },
                    new Amount(() => purse().Gold)
                    {
                        Name = "Gold",
                        Style = Theme.Number with { Size = 58 },
                        Width = Length.Fill,
                        TextAlign = 0.5f,
                    },
                    new Label(() => $"+{purse().Income}") { Style = Theme.Strong with { Size = 34 }, Color = Theme.Gold },
                },
            },
            new Column
            {
                Width = Length.Fill,
                Height = 88,
                Box = Theme.Pill with { Border = 5, BorderColor = Theme.Edge, Shadow = 12 },
                Padding = new Edges(36, 6, 36, 12),
                Gap = 2,
                Children =
                {
                    new Row
                    {
                        Width = Length.Fill,
                        Height = Length.Fill,
                        Align = Anchor.Left,
                        Children =
                        {
                            new Label(() => $"{Terms.Translate("UI_HUD_LEVEL")} {purse().Level}")
                            {
                                // Fills the free width, so that the experience stands at the right
                                // end of the line.
                                Style = Theme.Strong, Width = Length.Fill,
                            },
                            new Label(() => purse().IsTopLevel
                                ? Terms.Translate("UI_HUD_TOP_LEVEL")
                                : $"{purse().Exp} / {purse().ExpNeeded}") { Style = Theme.Small with { Size = 32 } },
                        },
                    },
                    new Bar(() => purse().IsTopLevel ? 1 : (float)purse().Exp / Math.Max(1, purse().ExpNeeded), Theme.Calm) { Height = 24 },
                },
            },
            new Row
            {
                Width = 210,
                Height = 88,
                Box = Theme.Pill with { Border = 5, BorderColor = Theme.Edge, Shadow = 12 },
                Gap = 14,
                Align = Anchor.Center,
                Children =
                {
                    new Pictogram(Signs.Pawn) { Style = Theme.Strong with { Size = 46 }, Color = Theme.Faint },
                    new PieceCount(purse),
                },
            },
        },
    };

    /// <summary>
    /// Price and purse are asked anew through functions, so the buttons follow each change. Gold
    /// equal to the price is enough: 2 gold pays for a price of 2. Buying experience has a second
    /// condition, Enabled, which switches it off at the top level however much gold there is.
    /// Reroll has no such limit here.
    /// </summary>
    private Row Buttons() => new()
    {
        Width = Length.Fill,
        Gap = 18,
        Children =
        {
            new PriceButton(() => Terms.Translate("UI_HUD_REROLL"), Theme.Calm, Signs.Reroll)
            {
                Name = "Reroll",
                Width = Length.Share(3),
                Price = () => purse().RerollPrice,
                CanPay = () => purse().Gold >= purse().RerollPrice,
                Pressed = () => Rerolled?.Invoke(),
            },
            new PriceButton(() => Terms.Translate("UI_HUD_BUY_EXP"), Theme.Confirm, Signs.LevelUp)
            {
                Name = "BuyExp",
                Width = Length.Share(3),
                Price = () => purse().ExpPrice,
                CanPay = () => purse().Gold >= purse().ExpPrice,
                Enabled = () => !purse().IsTopLevel,
                Pressed = () => ExpBought?.Invoke(),
            },
            new LockButton(() => purse().IsLocked) { Name = "Lock", Pressed = () => LockToggled?.Invoke() },
            new SignButton(Signs.Chat, Theme.Primary, 132) { Name = "Chat", Width = 140, Pressed = () => ChatOpened?.Invoke() },
        },
    };

    /// <summary>Green when the board is full, waiting yellow when there is room for another piece.</summary>
    private sealed class PieceCount : Label
    {
        /// <summary>
        /// A nested class has no access to the tray's own field without an instance, so the
        /// function is kept here as well.
        /// </summary>
        private readonly Func<PurseView> purse;

        public PieceCount(Func<PurseView> purse) : base(() => $"{purse().Pieces}/{purse().MostPieces}")
        {
            this.purse = purse;
            Style = Theme.Number with { Size = 50 };
        }

        protected override void Update(float seconds)
        {
            base.Update(seconds);
            // More pieces than allowed count as full too: 5/5 and 6/5 are green, 4/5 is yellow.
            Color = purse().Pieces >= purse().MostPieces ? Theme.Good : Theme.Ready;
        }
    }

    /// <summary>
    /// Shows the lock but does not keep its state. A press only calls the tray's LockToggled, and
    /// the sign turns once the purse reports IsLocked differently, so a toggle that is not carried
    /// out leaves the old sign standing.
    /// </summary>
    private sealed class LockButton : ThemeButton
    {
        private readonly Func<bool> isLocked;
        private readonly Pictogram sign = new(Signs.Unlocked) { Style = Theme.On(Theme.Secondary, Theme.Strong with { Size = 66 }) };

        public LockButton(Func<bool> isLocked) : base(Theme.Secondary, radius: 38)
        {
            this.isLocked = isLocked;
            Width = 140;
            Height = 132;
            Padding = 0;
            Add(sign);
        }

        protected override void Update(float seconds)
        {
            base.Update(seconds);
            sign.Sign = isLocked() ? Signs.Locked : Signs.Unlocked;
            // Null takes the gold away again when the shop is unlocked; without it the open lock
            // would stay gold.
            sign.Color = isLocked() ? Theme.Gold : null;
        }
    }
}
