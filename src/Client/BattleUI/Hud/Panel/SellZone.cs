using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>Where a dragged piece is dropped to sell it. It tells the price, and turns red while the piece is over it.</summary>
public sealed class SellZone : Element
{
    private static readonly BoxStyle waiting = HudLook.Panel with
    {
        Color = Theme.Primary.Darker(0.6f), BorderColor = Theme.Gold, Border = 6,
    };

    private static readonly BoxStyle ready = Theme.Pressable(Theme.Danger, 36) with { Border = 6, Shine = 0 };

    private readonly Row offer;
    private Spring grown = new(1);
    private int price;

    public SellZone()
    {
        Name = "Sell";
        Width = Length.Fill;
        Height = 300;
        Align = Anchor.Center;
        Add(offer = HudLook.Line(22,
            new Label(() => Terms.Translate("UI_HUD_SELL_FOR")) { Style = Theme.Heading with { Size = 68 } },
            new Image("icon_gold", 120),
            new Label(() => $"{price}") { Name = "SellPrice", Style = Theme.Title with { Size = 110 } }));
    }

    /// <summary>The piece that was pressed last.</summary>
    public AIController? Piece { get; set; }

    /// <summary>Whether letting go now would sell.</summary>
    public Func<bool>? IsOver { get; set; }

    protected override void Update(float seconds)
    {
        if (Piece.Exists())
            price = Piece.Home.Cost;

        bool isOver = IsOver?.Invoke() == true;
        Box = isOver ? ready : waiting;
        grown.Step(isOver ? 1.15f : 1, seconds);
        offer.Scale = new Vector2(grown.Value);
    }
}
