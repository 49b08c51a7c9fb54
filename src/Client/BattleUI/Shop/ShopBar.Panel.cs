using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

// Where the shop's parts stand, and how it opens and closes in the layout that has no tray.
public partial class ShopBar
{
    private const float showChessTime = 0.3f, SecondsToGiveWay = 0.12f, CardGap = 12;

    internal static readonly BoxStyle Ground = Theme.Panel with { Radius = 44, Border = 5, Shadow = 30, ShadowOffset = new(0, -4) };

    private readonly Element rollRate, mine;

    // 0 while the panel is within its button, 1 when it stands in its place.
    private float unfolded;

    public Element chessShop { get; }
    public Button reroll { get; }
    public Button btnBuyExp { get; }
    public Button lockToggle { get; }
    public Button toggleShowPickChess { get; }

    /// <summary>Open, or on its way there. A tray always is.</summary>
    public bool isShopOpen { get; private set; }

    public bool HangsOverBoard => !screen.HasTray && isShopOpen && chessShop.Alpha > 0;

    public void ToggleChessShop(bool isOn)
    {
        if (screen.HasTray || isOn == isShopOpen)
            return;

        isShopOpen = isOn;
        chessShop.Visible = true;
        gameManager.World.Bus.Post(this, isOn ? MessageType.OnEnablePickPiecesUI : MessageType.OnDisablePickPiecesUI);

        if (isOn)
            gameManager.World.Sounds.Play2D("SFX_ShopPiece_Open");

        float from = unfolded;
        Unfold(from);
        chessShop.StopMoving();
        chessShop.Animate(showChessTime, t => Unfold(float.Lerp(from, isOn ? 1 : 0, t)))
            .Ease(isOn ? Ease.OutBack : Ease.OutCubic)
            .OnComplete(Arrive);
    }

    /// <summary>A dragged card is a card for as long as the pointer is here.</summary>
    internal bool Holds(Vector2 point) => isShopOpen && chessShop.Bounds.Contains(point);

    internal void Arrange(Arrangement at)
    {
        float width = (at.Cards.Width - CardGap * (poolComp.Count - 1)) / poolComp.Count;

        foreach (var card in poolComp)
            card.PutAt(at.Cards with { X = at.Cards.X + card.IndexInShop * (width + CardGap), Width = width }, at.Shop.From);

        chessShop.PutAt(at.Shop);
        rollRate.PutAt(at.Rates, at.Shop.From);
        rollRate.VisibleWhen = () => screen.IsAtHome || !at.Mine.Touches(at.Rates);
        mine.PutAt(at.Mine, at.Shop.From);
        reroll.PutAt(at.Reroll, at.Shop.From);
        lockToggle.PutAt(at.Lock, at.Shop.From);
        btnBuyExp.PutAt(at.BuyExp);
        toggleShowPickChess.PutAt(at.ShopToggle);
    }

    // The counters are the host's then; cards and reroll, and the gold that they cost, are not.
    private Element Mine()
    {
        var letters = Theme.Strong with { Size = 32 };
        var note = HudLook.Line(12,
            new Label(Terms.Translate("UI_VIEW_MINE")) { Style = letters },
            new Pictogram(Signs.Coins) { Style = letters, Color = Theme.Gold },
            new Amount(() => gameManager.playerGold) { Name = "OwnGold", Style = letters, Color = Theme.Gold });
        (note.Height, note.Padding, note.Box) = (Length.Fill, new Edges(24, 0), Theme.Note(Theme.Gem));

        return new Element
        {
            Name = "Mine", IgnoresPointer = true, VisibleWhen = () => !screen.IsAtHome, Align = Anchor.Center, Children = { note },
        };
    }

    // The panel over the board gives way to the clouds, and to a piece that is being moved. A dragged card needs it, as its way back.
    private void GiveWay(float seconds)
    {
        bool isInTheWay = !screen.HasTray
            && (screen.IsUnderClouds || screen.Selector is { IsDragging: true, HasMoved: true, IsFromShop: false });
        chessShop.Alpha = Math.Clamp(chessShop.Alpha + (isInTheWay ? -seconds : seconds) / SecondsToGiveWay, 0, 1);
        chessShop.IgnoresPointer = isInTheWay || !isShopOpen;
    }

    private void Unfold(float share)
    {
        unfolded = share;
        chessShop.Scale = new Vector2(share);
        chessShop.Offset = (toggleShowPickChess.Bounds.Center - chessShop.Bounds.Center) * Math.Max(0, 1 - share);
    }

    private void Arrive()
    {
        chessShop.Visible = isShopOpen;

        foreach (var card in poolComp)
            card.EnableFxReroll();
    }

    private void OnClickedTogglePickPiece()
    {
        ToggleChessShop(!isShopOpen);
        gameManager.World.Bus.Post(this, MessageType.OnClickTogglePickPiece);
    }

    /// <summary>Opens and closes the shop. While that is closed it says when a card is worth a look.</summary>
    private sealed class ShopToggle : TextButton
    {
        public ShopToggle(ShopBar shop) : base(() => shop.Terms.Translate(shop.isShopOpen ? "UI_HUD_CLOSE_SHOP" : "UI_HUD_SHOP"),
            Theme.Calm, Signs.Shop)
        {
            Add(new HintArrow(Hint.Merge, 64) { At = Anchor.Right, VisibleWhen = () => !shop.isShopOpen && shop.IsCanUgrade == 0 });
            Add(new HintArrow(Hint.Buy, 56) { At = Anchor.Right, VisibleWhen = () => !shop.isShopOpen && shop.IsCanUgrade == 1 });
        }
    }

    private sealed class LockButton(Func<bool> isLocked) : WordedButton(Signs.Unlocked, "UI_HUD_LOCK", Theme.Secondary)
    {
        private static readonly BoxStyle open = Theme.Pressable(Theme.Secondary), shut = Theme.Pressable(Theme.Danger);

        protected override void Update(float seconds)
        {
            (Sign, Term, Box) = isLocked() ? (Signs.Locked, "UI_HUD_LOCKED", shut) : (Signs.Unlocked, "UI_HUD_LOCK", open);
            base.Update(seconds);
        }
    }
}
