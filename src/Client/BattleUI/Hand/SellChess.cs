using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>Where a piece is dropped to sell it. It covers the cards while one is dragged, and turns red under it.</summary>
public sealed class SellChess : Element
{
    private const float scaleValue = 1.2f, HeightWithWords = 240;

    private static readonly BoxStyle yellowSellBtn = Zone(Theme.Dusk.Lighter(0.06f), Theme.Gold);
    private static readonly BoxStyle redSellBtn = Zone(Theme.Danger.Darker(0.15f), Theme.Cream);

    private readonly MainGameUI screen;
    private readonly Column offer;
    private Spring swell = new(1);

    public SellChess(MainGameUI screen)
    {
        this.screen = screen;
        Name = "SellZone";
        VisibleWhen = () => IsOffered && (Awaited.Exists() || screen.Selector is { IsDragging: true, HasMoved: true, IsFromShop: false });

        var price = new Row
        {
            Gap = 22,
            Align = Anchor.Center,
            Children =
            {
                new Label(() => Terms.Translate("UI_HUD_SELL_FOR")) { Style = Theme.Heading with { Size = 72 } },
                HudLook.Sign(Signs.Coins, 72, Theme.Gold),
                new Label(() => $"{(screen.Selector.pieceSelected ?? Awaited)?.Home.Cost}") { Name = "SellPrice", Style = Theme.Title },
            },
        };
        var how = new Label(() => Terms.Translate("UI_HUD_SELL_HOW"))
        {
            Style = HudLook.Caption, VisibleWhen = () => Size.Y > HeightWithWords,
        };

        offer = new Column { Gap = 8, Align = Anchor.Center, Children = { price, how } };
        Words = new Element { Align = Anchor.Center, IgnoresPointer = true, VisibleWhen = () => IsShown, Children = { offer } };
    }

    /// <summary>The price. The screen lays it over the dragged piece, which would hide it just when it matters.</summary>
    public Element Words { get; }

    /// <summary>Without it the zone stays away, whatever is dragged.</summary>
    public bool IsOffered { get; set; } = true;

    /// <summary>A piece for which the zone is there before anybody has picked it up.</summary>
    public AIController? Awaited { get; set; }

    public bool IsUnder(Vector2 point) => IsShown && Bounds.Contains(point);

    /// <summary>Sells the piece whose details are open.</summary>
    public void OnClickSell()
    {
        if (screen.Selector.CachePieceSelected is { } piece)
            Sell(piece);
        else
            Refuse("UI_CHESS_READY_BATTLE");
    }

    public void Sell(AIController piece)
    {
        var seat = screen.gameManager;

        if (piece.gameManager != seat || piece.Object.Tag == GameTag.Enemy)
            Refuse("UI_ENEMY_PIECES");
        else if (seat.IsChessPieceOnBoardReadyBattle(piece) || !seat.Sell(piece))
            Refuse("UI_CHESS_READY_BATTLE");
    }

    protected override void OnShown()
    {
        Alpha = 0.3f;
        this.FadeTo(1, 0.1f);
        offer.SlideIn(new Vector2(0, 90));
    }

    protected override void Update(float seconds)
    {
        bool isAimedAt = IsUnder(screen.Selector.Pointer);
        Box = isAimedAt ? redSellBtn : yellowSellBtn;
        swell.Step(isAimedAt ? scaleValue : 1, seconds);
        offer.Scale = new(swell.Value);
    }

    private static BoxStyle Zone(Color color, Color edge) =>
        Theme.Panel with { Color = color, LowerColor = color.Darker(0.4f), BorderColor = edge, Border = 7, Radius = 44 };

    private void Refuse(string term) => UIManager.Instance.AddFloatingText(Terms.Translate(term));
}
