using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>Sits on every piece that can be seen, and tells everybody what the pointer does to it.</summary>
public sealed class BeUserControlled : Component
{
    private const float longPressTime = 0.5f;

    /// <summary>In pixels of the window.</summary>
    private const float distanceToDetectedDrag = 5;

    private Vector2 beginPressPosition;
    private Routine? holding;

    public bool isDraging { get; private set; }

    public void Press(Vector2 point)
    {
        (isDraging, beginPressPosition) = (false, point);
        StopRoutine(holding);
        holding = StartRoutine(Hold());
        World.Bus.Post(this, MessageType.OnChessBeClicked, data: new ChessBeSelected(Object));
    }

    public void Drag(Vector2 point)
    {
        if (isDraging || Vector2.Distance(point, beginPressPosition) * World.Display.Canvas.PixelsPerUnit <= distanceToDetectedDrag)
            return;

        isDraging = true;
        StopRoutine(holding);
        World.Bus.Post(this, MessageType.OnChessDrag);
    }

    public void Release()
    {
        StopRoutine(holding);
        World.Bus.Post(this, MessageType.OnChessUnBeClicked, data: new ChessUnBeSelected(Object, isDraging));
    }

    private IEnumerator<Wait> Hold()
    {
        yield return Wait.Seconds(longPressTime);
        World.Bus.Post(this, MessageType.OnChessLongPress, data: new ChessBeSelected(Object));
    }
}
