using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Keeps the dragged piece in view. Its name travels with it, and over a widget, where the stage cannot be seen, its picture
/// stands in for it.
/// </summary>
public sealed class DraggedPieceFollower : Element
{
    private const float Rim = 30, PictureSize = 220, AlphaBehindPrice = 0.5f;

    private readonly ChessSelector selector;
    private readonly QMDisplayManager stars;
    private readonly SellChess sell;
    private readonly Picture standIn = new() { Width = PictureSize, Height = PictureSize };
    private readonly ChessInfoDrag card = new();
    private AIController? followed;
    private float raised;

    public DraggedPieceFollower(ChessSelector selector, QMDisplayManager stars, SellChess sell)
    {
        (this.selector, this.stars, this.sell) = (selector, stars, sell);
        Width = Height = Length.Fill;
        IgnoresPointer = true;
        VisibleWhen = () => selector.IsDragging && selector.pieceSelected.Exists();
        Add(standIn);
        Add(card);
    }

    /// <summary>The nearest point that is well within the window.</summary>
    public static Vector2 InView(Vector2 point, Canvas canvas) => Vector2.Clamp(point, new Vector2(Rim), canvas.Size - new Vector2(Rim));

    protected override void Update(float seconds)
    {
        var piece = selector.pieceSelected!;
        bool isCovered = selector.HasMoved && selector.IsPointerOverUIObject;
        var point = InView(selector.Pointer, Canvas!);

        // Until it has been measured, the card does not know where its middle is.
        card.Alpha = followed == piece ? 1 : 0;

        if (followed != piece)
        {
            followed = piece;
            card.SetChessInfoUI(piece.Home.Id, piece.Home.Star, price: selector.IsFromShop ? piece.Home.Cost : null);
            standIn.Source = new Portrait(Likeness.RecipeOf(piece.Home), piece.Home.Star);
        }

        (standIn.Visible, standIn.Alpha) = (isCovered, sell.IsUnder(selector.Pointer) ? AlphaBehindPrice : 1);
        standIn.Offset = point - new Vector2(PictureSize / 2, PictureSize * 0.85f);
        selector.DragVirtualObj!.Enabled = !isCovered;

        var head = isCovered
            ? point with { Y = standIn.Offset.Y }
            : piece.World.Display.PointOf(selector.DragVirtualObj.AboveHead) ?? point;
        var corner = Layer.Within(this, head - new Vector2(card.Size.X / 2, card.Size.Y + 16), card.Size);
        raised = Ease.Towards(raised, corner.Y - stars.ClearOfStars(new Rect(corner, card.Size)).Y, halfLife: 0.04f, seconds);
        card.Offset = corner - new Vector2(0, raised);
    }

    // The piece of a card may come back as one of the bench, without its price.
    protected override void OnHidden() => (followed, raised) = (null, 0);
}

/// <summary>The name and the stars of a dragged piece, and what its drop will cost.</summary>
public sealed class ChessInfoDrag : Row
{
    public ChessInfoDrag()
    {
        Name = QM_POOL.CHESS_INFO_DRAG;
        Box = Theme.Pill;
        Height = 56;
        Padding = new Edges(22, 0);
        Gap = 4;
        Align = Anchor.Center;
    }

    public void SetChessInfoUI(int id, int star, int? price)
    {
        Children.Clear();
        Add(new Label(Explanations.NameOf(id)) { Style = Theme.Strong with { Size = 34 }, Margin = new(0, 0, 8, 0) });
        Add(new StarRow(() => star, 28));

        if (price is null)
            return;

        Add(new Pictogram(Signs.Coins) { Style = Theme.Strong with { Size = 30 }, Color = Theme.Gold, Margin = new(14, 0, 2, 0) });
        Add(new Label($"{price}") { Style = Theme.Strong with { Size = 34 }, Color = Theme.Gold });
    }
}
