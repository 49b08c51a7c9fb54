using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>Sits on every piece that can be seen, and tells everybody when it was tapped or dragged.</summary>
public sealed class BeUserControlled : Component
{
    private const float distanceToDetectedDrag = Canvas.LongestSlip;

    private Vector2 beginPressPosition;

    public bool isDraging { get; private set; }

    public void Press(Vector2 point) => (isDraging, beginPressPosition) = (false, point);

    public void Drag(Vector2 point) => isDraging = Vector2.Distance(point, beginPressPosition) > distanceToDetectedDrag;

    public void Release() => World.Bus.Post(this, MessageType.OnChessUnBeClicked, new ChessUnBeSelected(Object, isDraging));
}
