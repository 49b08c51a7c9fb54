using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Hangs its element, by the middle of its upper edge, on a place of the scene.</summary>
/// <param name="worldCamera">In place of the stage's.</param>
public sealed class UILink3DSceneObject(Func<Vector3> worldPlace, Camera? worldCamera = null) : Habit
{
    /// <summary>How much higher than that it hangs, on the canvas.</summary>
    public float Raised { get; init; }

    /// <summary>It stops at the edges of its parent.</summary>
    public bool StaysInside { get; init; }

    protected internal override void Update(float seconds)
    {
        if (Element is not { Canvas: { } canvas, Parent: { } parent }
            || canvas.PointOf(worldPlace(), worldCamera ?? canvas.World.Display.Stage.Camera) is not { } point)
            return;

        var corner = parent.FromCanvas(point) - new Vector2(Element.Size.X / 2, Raised);
        Element.Offset = (StaysInside ? Layer.Within(parent, corner, Element.Size) : corner) - Element.Bounds.From;
    }
}
