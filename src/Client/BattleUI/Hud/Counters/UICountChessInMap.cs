using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The number of pieces once more, large, on the empty half of the board while the player prepares. While he has too few or too
/// many it pulses, and an arrow says which way they have to go. What finds no place on the bench will be sold, for the price behind it.
/// </summary>
public sealed class UICountChessInMap : Layer
{
    private const float PulseSeconds = 1.2f, LongestWay = 100;

    private static readonly BoxStyle ground = new() { Color = Theme.Night.Fade(0.6f), Radius = 100, Border = 4 };

    private readonly Viewpoint view;
    private readonly Func<float> freeFrom;
    private readonly Row sign;
    private readonly Label count = new() { Style = Theme.Heading with { Size = 72 } };
    private readonly Pictogram pawn = HudLook.Sign(Signs.Pawn, 56, Theme.Cream), arrow = HudLook.Sign(Signs.Up, 52, Theme.Cream);
    private readonly Row sale;
    private (int Current, int Limit) shown = (-1, -1);
    private int price;
    private float pulse, way;

    /// <param name="freeFrom">The line of the canvas down to which news stand; it steps aside for a few, and leaves for more.</param>
    public UICountChessInMap(Viewpoint view, Func<float> freeFrom) : base("CountInMap")
    {
        (this.view, this.freeFrom) = (view, freeFrom);
        IgnoresPointer = true;
        sale = HudLook.Line(8, HudLook.Sign(Signs.Coins, 56, Theme.Gold),
            new Label(() => $"+{price}") { Name = "Sale", Style = Theme.Heading with { Size = 72 }, Color = Theme.Gold });
        sign = HudLook.Line(16, pawn, count, arrow, sale);
        (sign.Name, sign.Box, sign.Padding) = ("PiecesInMap", ground, new Edges(30, 12));
        sign.VisibleWhen = () => !view.IsViewing && (view.Own.IsPreparePhase || view.Own.isWaitingPhase) && way < LongestWay;
        Add(sign);
    }

    protected override void Update(float seconds)
    {
        var seat = view.Own;

        if ((ChessCount.On(seat), seat.playerLevel) is var now && now != shown)
            SetUp(now.Item1, now.playerLevel);

        price = shown.Current > shown.Limit
            ? seat.ExcessPieces().Skip(seat.chessBoard.PlacesPutChessIn.Count(place => place.Chess is null)).Sum(piece => piece.Home.Cost)
            : 0;
        sale.Visible = price > 0;
        arrow.Visible = shown.Current != shown.Limit;
        pulse = arrow.Visible ? pulse + seconds / PulseSeconds : 0;
        sign.Scale = new Vector2(1.035f - 0.035f * MathF.Cos(pulse * MathF.Tau));

        var middle = new Cell(ChessBoardHexagon.COLUMN / 2, ChessBoardHexagon.ROW - 2);

        if (seat.World.Display.PointOf(seat.chessBoard.PointOf(middle)) is not { } point)
            return;

        var corner = point - sign.Size / 2;
        way = Ease.Towards(way, Math.Max(0, freeFrom() - corner.Y), halfLife: 0.04f, seconds);
        sign.Offset = Layer.Within(this, FromCanvas(corner + new Vector2(0, way)), sign.Size);
    }

    private void SetUp(int current, int limit)
    {
        shown = (current, limit);
        count.Text = $"{current}/{limit}";
        count.Color = pawn.Color = arrow.Color = ChessCount.ColorOf(current, limit);
        sign.Box = ground with { BorderColor = count.Color.Value };
        arrow.StopMoving();
        arrow.TurnTo(current > limit ? 180 : 0, 0.4f).Ease(Ease.OutBack);
    }
}
