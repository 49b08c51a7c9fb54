using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Where everything stands in a window of one size. There are two layouts, with the cards in a tray or in a shop that opens
/// over the board, and each has an upright and a wide form. The widgets are the same in all four.
/// </summary>
public sealed class Arrangement
{
    private const float Rim = 24, Gap = 16;
    private const float PillHeight = 88, ButtonHeight = 116, CardsHeight = 330, RatesHeight = 40, ChipHeight = 66;
    private const float Phone = Canvas.PortraitWidth;

    // What the panels beside the board are made for; where there is more, they are larger.
    private const float NarrowestPanel = 534, HeightOfPanels = 1366;
    private const float FootOfTray = 14;

    // A card of the shop where nothing keeps it from being larger.
    private const float LargestCard = 1.2f;

    // Panels run on beyond the window, so that their lower corners are never seen.
    private const float Beyond = 60;

    /// <param name="notch">Kept free along the upper edge.</param>
    public Arrangement(Vector2 size, bool hasTray, float notch)
    {
        (Size, IsWide, Notch) = (size, size.X >= Canvas.WideFrom, notch);
        Round = new Rect(Rim, Notch + 16, 286, 120);
        Phase = new Rect(size.X / 2 - 215, Notch + 16, 430, 120);
        Settings = new Rect(size.X - Rim - 96, Notch + 26, 96, 96);

        if (IsWide)
            ArrangeWide(hasTray);
        else
            ArrangeUpright(hasTray);

        float foot = !IsWide ? Synergies.Y : hasTray ? Mine.Y : Board.Bottom;
        Banner = Rect.Between(new((size.X - Phone) / 2, Notices.Y + 360), new((size.X + Phone) / 2, foot));
        TutorialButtons = Banner with { Y = Board.Y + Board.Height * 0.07f, Height = ButtonHeight };
        Viewing = IsWide ? new Rect(Board.Right - 470, Notices.Bottom + Gap, 460, 68) : Synergies;

        if (!hasTray)
            HangShopOverBoard();
    }

    public Vector2 Size { get; }
    public bool IsWide { get; }
    public float Notch { get; }

    /// <summary>What the camera fills with board, bench and kings.</summary>
    public Rect Board { get; private set; }

    /// <summary>Where the player's king stands on the table: before the bench, or beside his half where there is room.</summary>
    public Vector3 OwnKing { get; private set; }

    /// <summary>Calms the table's props behind what stands along the upper edge.</summary>
    public Rect Shade { get; private set; }

    public Rect Round { get; }
    public Rect Phase { get; }
    public Rect Settings { get; }
    public Rect TutorialButtons { get; }
    public Rect Banner { get; }

    /// <summary>
    /// Name and synergies of whoever is visited: in an upright window beside his king, in place of the own synergies; in a wide one at the
    /// right end of the board, for at the left the table talks.
    /// </summary>
    public Rect Viewing { get; }

    /// <summary>How large the panels beside the board are drawn: the next four.</summary>
    public float PanelScale { get; private set; } = 1;

    public Rect Synergies { get; private set; }
    public Rect Players { get; private set; }
    public Rect Damage { get; private set; }
    public Rect Info { get; private set; }
    public Rect Notices { get; private set; }
    public Rect Competitor { get; private set; }

    /// <summary>Over the opponent's half of an upright window: the one place that hides neither cards nor own pieces.</summary>
    public Rect FarHalf { get; private set; }

    /// <summary>In an upright window what is read during a fight ends here: the crowd is further up, and the gold below.</summary>
    public float FootInFight => Gold.Y - 12;

    /// <summary>Below the lanes of the notices.</summary>
    public Rect News => Notices with { Y = Notices.Bottom, Height = 600 };

    /// <summary>The panel along the lower edge.</summary>
    public Rect Tray { get; private set; }

    public Rect Gold { get; private set; }
    public Rect Level { get; private set; }
    public Rect PieceCount { get; private set; }
    public Rect BuyExp { get; private set; }
    public Rect Chat { get; private set; }

    /// <summary>Leaves the gold and the number of pieces in sight: they decide about a sale.</summary>
    public Rect Sell { get; private set; }

    public Rect ShopToggle { get; private set; }

    /// <summary>Holds cards, rates, reroll and lock. A card that is dragged out of it becomes its piece.</summary>
    public Rect Shop { get; private set; }

    public Rect Cards { get; private set; }
    public Rect Rates { get; private set; }

    /// <summary>
    /// What says at another player's board that the cards are still the own ones: in place of the rates, or over the cards.
    /// </summary>
    public Rect Mine { get; private set; }

    public Rect Reroll { get; private set; }
    public Rect Lock { get; private set; }

    private void ArrangeUpright(bool hasTray)
    {
        float left = (Size.X - Phone) / 2, inner = left + 20, width = Phone - 40;
        float buttons = Size.Y - 20 - ButtonHeight;
        float cards = buttons - Gap - CardsHeight;
        float top = hasTray ? cards - RatesHeight - 30 : cards - 14;

        Tray = new Rect(left - 6, top, Phone + 12, Size.Y - top + Beyond);
        Shop = Sell = new Rect(left, top, Phone, Size.Y - top);
        Rates = new Rect(inner, top + 12, width, RatesHeight);
        Mine = Rates.Grow(7);
        Cards = new Rect(inner, cards, width, CardsHeight);
        Info = new Rect(left + 10, top + 10, Phone - 20, buttons - top - 18);

        // The player's king stands at the left end of these two rows, which keep clear of every cell.
        float pills = top - PillHeight - 12;
        OwnKing = new Vector3(-0.3f, 0.4f, -6.65f);
        Gold = new Rect(left + 244, pills, 240, PillHeight);
        Level = new Rect(Gold.Right + 12, pills, 366, PillHeight);
        PieceCount = new Rect(Level.Right + 12, pills, 190, PillHeight);
        Synergies = Rect.Between(new(Gold.X, pills - 14 - ChipHeight), new(PieceCount.Right, pills - 14));

        Reroll = ShopToggle = new Rect(inner, buttons, hasTray ? 332 : 544, ButtonHeight);
        BuyExp = new Rect(Reroll.Right + Gap, buttons, 332, ButtonHeight);
        Lock = new Rect(BuyExp.Right + Gap, buttons, 196, ButtonHeight);
        Chat = new Rect(inner + width - 132, buttons, 132, ButtonHeight);

        Players = new Rect(left + 20, Notch + 146, Phone - 40, 128);
        Board = Rect.Between(new(left + 14, Notch + 280), new(left + Phone - 14, top - 26));
        Damage = Settings with { X = Settings.X - Gap - Settings.Width };
        Notices = new Rect(left + 12, Notch + 282, Phone - 24, QuickNotifyManager.HeightOfLanes);
        Competitor = Rect.Between(new(inner, top - 400), new(inner + width, top - 12));
        FarHalf = Info with { Y = Math.Max(Players.Bottom + Rim, top - 1070) };
        Shade = new Rect(0, 0, Size.X, Notch + 400);
    }

    private void ArrangeWide(bool hasTray)
    {
        const float Wing = 620, HalfOfCards = 560, NarrowTray = 1880, RoomyPanel = 700, WidestPanel = 800;

        // Where that leaves it room enough, the tray stands between the panels, and they go on to the lower edge.
        float beside = (Size.X - NarrowTray) / 2 - 2 * Rim;
        bool isBetween = hasTray && beside >= RoomyPanel;
        float side = isBetween ? Math.Min(beside, WidestPanel) : Math.Clamp((Size.X - 1800) / 2, NarrowestPanel, 720);
        float middle = Size.X / 2, right = Size.X - Rim - side;

        // The tray grows to the sides; in height the picture of a card gives up a little, or the board would have to.
        float card = isBetween ? 1 : Math.Clamp((middle - Wing - 3 * Rim) / HalfOfCards, 1, LargestCard);
        float cardsHeight = CardsHeight * float.Lerp(1, card, 0.65f);
        float buttons = Size.Y - 24 - ButtonHeight;

        // With the tray the cards lie between two wings; without it all is in one row.
        float half = hasTray ? HalfOfCards * card + Rim + Wing : 1150, from = middle - half, to = middle + half;
        bool isNarrow = isBetween && right < to + 2 * Rim;
        float edge = isNarrow ? right - Rim : to + Rim;
        float top = Size.Y - (isNarrow ? FootOfTray + CardsHeight + RatesHeight + 18
            : hasTray ? FootOfTray + cardsHeight + 24 : ButtonHeight + 50);
        Tray = Rect.Between(new(Size.X - edge, top), new(edge, Size.Y + Beyond));
        Shop = Tray with { Height = Size.Y - top };

        if (isNarrow)
        {
            FillNarrowTray();
        }
        else if (hasTray)
        {
            float pills = buttons - Gap - PillHeight;
            Cards = new Rect(middle - HalfOfCards * card, top + 24, 2 * HalfOfCards * card, cardsHeight);
            Rates = new Rect(from, (top + pills - RatesHeight) / 2, Wing, RatesHeight);
            Mine = Cards with { Y = top - 44, Height = 56 };
            Level = new Rect(from, pills, Wing, PillHeight);
            BuyExp = new Rect(from, buttons, (Wing - Gap) / 2, ButtonHeight);
            Reroll = BuyExp with { X = BuyExp.Right + Gap };
            Gold = new Rect(to - Wing, pills, 340, PillHeight);
            PieceCount = Rect.Between(new(Gold.Right + Gap, pills), new(to, Gold.Bottom));
            Lock = new Rect(to - Wing, buttons, 340, ButtonHeight);
            Chat = PieceCount with { Y = buttons, Height = ButtonHeight };
        }
        else
        {
            float pills = buttons + (ButtonHeight - PillHeight) / 2;
            Level = new Rect(from, pills, 500, PillHeight);
            BuyExp = new Rect(Level.Right + Gap, buttons, 340, ButtonHeight);
            ShopToggle = new Rect(middle - 270, buttons, 540, ButtonHeight);
            Gold = new Rect(ShopToggle.Right + Rim, pills, 340, PillHeight);
            PieceCount = new Rect(Gold.Right + Gap, pills, 264, PillHeight);
            Chat = new Rect(to - 220, buttons, 220, ButtonHeight);
        }

        Sell = hasTray
            ? Rect.Between(new(Cards.X - 10, top + 10), new(Cards.Right + 10, Size.Y))
            : Rect.Between(new(BuyExp.X - 8, top + 10), new(ShopToggle.Right + 8, Size.Y));

        float upper = Notch + 146, bottom = isBetween ? Size.Y - Rim : top - Rim;
        PanelScale = Math.Clamp(Math.Min((bottom - upper) / HeightOfPanels, side / NarrowestPanel), 1, 1.3f);
        Info = new Rect(Rim, bottom - 620 * PanelScale, side, 620 * PanelScale);
        Synergies = Rect.Between(new(Rim, upper), new(Rim + side, Info.Y - Gap));
        Players = new Rect(right, upper, side, 860 * PanelScale);
        Damage = Rect.Between(new(right, Players.Bottom + Gap), new(right + side, bottom));
        Board = Rect.Between(new(Rim + side + 4, Notch + 120), new(right - 4, top - 14));
        Notices = new Rect(Rim + side, Notch + 170, right - Rim - side, QuickNotifyManager.HeightOfLanes);
        Competitor = Rect.Between(new(middle - 520, top - 400), new(middle + 520, top - 12));
        Shade = new Rect(0, 0, Size.X, Notch + 140);

        // Clear of the first column, and further off where that does not make the board smaller.
        OwnKing = new Vector3(Board.Width > Board.Height * 1.3f ? -3.95f : -3.6f, 0.4f, 3.2f);
    }

    // The rates lie over the cards, and on each side stand three rows.
    private void FillNarrowTray()
    {
        const float WidthOfCards = 1060;
        float top = Tray.Y + Rim, wing = (Tray.Width - WidthOfCards) / 2 - 2 * Rim;
        float button = (Size.Y - FootOfTray - top - PillHeight - 2 * Gap) / 2;

        Cards = new Rect(Tray.Center.X - WidthOfCards / 2, Size.Y - FootOfTray - CardsHeight, WidthOfCards, CardsHeight);
        Rates = new Rect(Cards.X, Tray.Y + 10, WidthOfCards, RatesHeight);
        Mine = Rates.Grow(7);
        Level = new Rect(Tray.X + Rim, top, wing, PillHeight);
        BuyExp = new Rect(Level.X, Level.Bottom + Gap, wing, button);
        Reroll = BuyExp with { Y = BuyExp.Bottom + Gap };
        Gold = Level with { X = Cards.Right + Rim };
        PieceCount = new Rect(Gold.Right - 196, BuyExp.Y, 196, button);
        Chat = Rect.Between(new(Gold.X, BuyExp.Y), new(PieceCount.X - Gap, BuyExp.Bottom));
        Lock = Reroll with { X = Gold.X };
    }

    // Over the opponent's half, which is empty while the player prepares.
    private void HangShopOverBoard()
    {
        const float Width = Phone - 24, Inset = 18;
        Shop = new Rect((Size.X - Width) / 2, Notch + (IsWide ? 150 : 142), Width, CardsHeight + ButtonHeight + 62);
        Cards = new Rect(Shop.X + Inset, Shop.Y + 26, Width - 2 * Inset, CardsHeight);
        Lock = new Rect(Cards.Right - 180, Cards.Bottom + Gap, 180, ButtonHeight);
        Reroll = Lock with { X = Lock.X - Gap - 236, Width = 236 };
        Rates = Rect.Between(new(Cards.X, Lock.Center.Y - RatesHeight / 2), new(Reroll.X - Gap, Lock.Center.Y + RatesHeight / 2));
        Mine = Rates.Grow(7);
    }
}
