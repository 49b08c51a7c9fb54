using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <param name="rotation">Degrees in a second.</param>
public sealed class AutoRotate(float rotation) : Habit
{
    protected internal override void Update(float seconds) => Element.Rotation = (Element.Rotation + rotation * seconds) % 360;
}

/// <summary>Swings between two angles.</summary>
/// <param name="rate">Radians of the sine in a second.</param>
public sealed class RotateSin(float minRotation = -4, float maxRotation = 4, float rate = 2) : Habit
{
    private double time;

    protected internal override void Update(float seconds) =>
        Element.Rotation = float.Lerp(minRotation, maxRotation, (float)(Math.Sin((time += seconds) * rate) + 1) / 2);
}

/// <summary>Hides its element so long after it was first shown.</summary>
public sealed class HideOnStart(float delay) : Habit
{
    protected internal override void Started() => Element.Animate(delay, static _ => { }).OnComplete(() => Element.Visible = false);
}

/// <summary>Its element ignores the pointer for a moment after it appears: the second half of a double click is not for it.</summary>
public sealed class DeafAtFirst : Habit
{
    private const float Seconds = 0.4f;

    private float left;

    public void Again() => (left, Element.IgnoresPointer) = (Seconds, true);

    protected internal override void OnShown() => Again();

    protected internal override void Update(float seconds) => Element.IgnoresPointer = (left -= seconds) > 0;
}

/// <summary>Does something again and again while its element is shown, counted anew whenever it is shown.</summary>
public sealed class Repeating(Action action, float period, float firstDelay = 0) : Habit
{
    private float left;

    protected internal override void OnShown() => left = firstDelay;

    protected internal override void Update(float seconds)
    {
        if ((left -= seconds) > 0)
            return;

        left = Math.Max(0, left + period);
        action();
    }
}

/// <summary>
/// Leaves its element undrawn while it lies above or below a window, such as the list that it is in. It keeps its room.
/// For rows that are costly to draw.
/// </summary>
public sealed class HideCanvasOutBoundComp(Element window) : Habit
{
    protected internal override void Update(float seconds)
    {
        float top = window.FromCanvas(Element.ToCanvas(Vector2.Zero)).Y;
        Element.Alpha = top + Element.Size.Y < 0 || top > window.Size.Y ? 0 : 1;
    }
}

public enum LinkType { WorldToUI, UIToWorld }

/// <summary>Keeps its element's middle and an object of the scene over each other, by moving the one or the other.</summary>
public sealed class UILink3DSceneObject(SceneObject worldObject, Func<Camera> worldCamera, LinkType linkType = LinkType.WorldToUI) : Habit
{
    protected internal override void Update(float seconds)
    {
        if (!worldObject.Exists() || Element is not { Canvas: { } canvas, Parent: { } parent })
            return;

        var camera = worldCamera();
        var place = worldObject.Transform.Position;

        if (linkType == LinkType.UIToWorld)
        {
            // It stays as far from the eye as it is.
            var forward = Vector3.Normalize(camera.Target - camera.Position);
            var ray = camera.ToWorld(Element.ToCanvas(Element.Size / 2), canvas.Size);
            float far = Vector3.Dot(place - ray.From, forward) / Vector3.Dot(ray.Direction, forward);
            worldObject.Transform.Position = ray.From + ray.Direction * far;
        }
        else if (canvas.PointOf(place, camera) is { } point)
        {
            Element.Offset = parent.FromCanvas(point) - Element.Bounds.Center;
        }
    }
}
