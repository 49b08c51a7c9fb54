using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// The whole window as the interface sees it. It is always at least <see cref="PortraitWidth"/> wide and
/// <see cref="PortraitHeight"/> high in its own units; what a window has beyond that shape lies beside, above or below.
/// <para>The owner steps the world, then the canvas, and draws it whenever a picture is due. It needs no window.</para>
/// </summary>
public sealed partial class Canvas : Element, IInputTarget
{
    public const float PortraitWidth = 1080;
    public const float PortraitHeight = 1920;

    /// <summary>From here on there is room for things side by side that otherwise lie below or over each other.</summary>
    public const float WideFrom = 2540;

    /// <summary>As far may a finger slip in a click.</summary>
    public const float LongestSlip = 30;

    private readonly List<Touch> touches = [];
    private readonly SecondClick secondClick = new();
    private Vector2 window;

    public Canvas(World world, Fonts fonts)
    {
        World = world;
        Fonts = fonts;
        UpdateShown();
        Resize(new Vector2(PortraitWidth, PortraitHeight));
        world.Input.Add(this);
    }

    public World World { get; }

    public Fonts Fonts { get; }

    public IClipboard Clipboard { get; set; } = new OwnClipboard();

    public float PixelsPerUnit { get; private set; }

    public bool IsWide => Size.X >= WideFrom;

    /// <summary>Where the pointer was last; nowhere before it has ever moved.</summary>
    public Vector2 Pointer { get; private set; } = new(float.NaN);

    /// <summary>He has clicked through a show where the pointer is, and may not have seen yet what lies there now.</summary>
    public bool HasClickedThrough => secondClick.HasClickedThrough(Pointer, World.Clock);

    /// <summary>The element under the pointer, for those who show it.</summary>
    public Element? Hovered { get; private set; }

    /// <summary>A finger or a button is down.</summary>
    public bool IsTouched => touches.Count > 0;

    /// <summary>A finger or a button went down on this element, or on something in it, and is still down.</summary>
    public bool IsTouching(Element element) => touches.Exists(touch => element.Holds(touch.Owner));

    /// <summary>A control was pressed, whichever it is: the place for a click's sound.</summary>
    public event Action<Control>? Activated;

    /// <summary>Somebody has touched the interface or what lies behind it.</summary>
    public event Action<Touch>? Touched;

    public void Resize(Vector2 pixels)
    {
        window = pixels;
        PixelsPerUnit = MathF.Max(0.01f, MathF.Min(pixels.X / PortraitWidth, pixels.Y / PortraitHeight));
        Relayout();
    }

    /// <summary>Where a place of the scene behind the interface appears on the canvas; none when it is behind the eye.</summary>
    public Vector2? PointOf(Vector3 place, Camera camera) => camera.ToScreen(place, window) / PixelsPerUnit;

    /// <summary>Lets everything that is shown follow what it shows, and arranges what has changed by that.</summary>
    public void Update()
    {
        Step(World.Clock.RealDeltaTime, World.Log);

        if (Focus is { IsShown: false })
            SetFocus(null);

        Arrange(new Rect(Vector2.Zero, window / PixelsPerUnit));

        // Also while the pointer rests: a dialog comes and goes under it.
        Hovered = Hit(Pointer);
    }

    public void Render(Painter painter)
    {
        painter.Begin(PixelsPerUnit, Size);
        Paint(painter);
    }

    public bool Handle(in InputEvent input)
    {
        switch (input.Kind)
        {
            case InputKind.PointerDown:
                return Press(input.Code, Pointer = input.Position / PixelsPerUnit);
            case InputKind.PointerMove:
                return Move(input.Code, Pointer = input.Position / PixelsPerUnit);
            case InputKind.PointerUp:
                return Release(input.Code, Pointer = input.Position / PixelsPerUnit);
            case InputKind.Wheel:
                return Turn(input.Position);
            case InputKind.Resize:
                Resize(input.Position);
                return false;
            default:
                return HandleKey(input);
        }
    }

    internal void Report(Control control) => Activated?.Invoke(control);

    /// <summary>Whether a press would reach what lies at a place, and not pass for the second half of a double click.</summary>
    internal bool Takes(Vector2 place) => secondClick.IsMeantFor(Hit(place), place, World.Clock);

    private bool Press(int code, Vector2 place)
    {
        var hit = Hit(place);
        var touch = new Touch(code, place);
        touches.RemoveAll(old => old.Pointer == code);
        touches.Add(touch);

        if (!secondClick.IsMeantFor(hit, place, World.Clock))
        {
            secondClick.GoOn(World.Clock);
            GiveTo(this, touch);
            return true;
        }

        secondClick.Begin(hit, place, World.Clock);

        // Whoever types is done when he touches something else. A button may be about what he writes, and may find a fault in it.
        if (Focus is not null && !Focus.Holds(hit) && SecondClick.ThingOf(hit) is not Control)
            SetFocus(null);

        for (var element = hit; element is not null; element = element.Parent)
        {
            touch.Owner = element;

            if (element.OnPress(touch))
                break;

            touch.Owner = null;
        }

        Touched?.Invoke(touch);
        return hit is not null;
    }

    private bool Move(int code, Vector2 place)
    {
        Hovered = Hit(place);

        if (touches.Find(touch => touch.Pointer == code) is not { } touch)
            return Hovered is not null;

        touch.Move(place);

        for (var element = touch.Owner; element is not null && !touch.IsHeld; element = element.Parent)
        {
            if (element.WantsDrag(touch))
                GiveTo(element, touch);
        }

        touch.Owner?.OnDrag(touch);
        return touch.Owner is not null;
    }

    private bool Release(int code, Vector2 place)
    {
        if (touches.Find(touch => touch.Pointer == code) is not { } touch)
            return false;

        touches.Remove(touch);
        touch.Move(place);

        if (touch.Way.Length() > LongestSlip)
            secondClick.Forget();
        else
            secondClick.GoOn(World.Clock);

        if (touch.Owner is { IsShown: true } owner)
            owner.OnRelease(touch);
        else
            touch.Owner?.OnLost(touch);

        return touch.Owner is not null;
    }

    private static void GiveTo(Element element, Touch touch)
    {
        touch.Hold();

        if (touch.Owner == element)
            return;

        touch.Owner?.OnLost(touch);
        touch.Owner = element;
    }

    private bool Turn(Vector2 notches)
    {
        var hit = Hit(Pointer);

        for (var element = hit; element is not null; element = element.Parent)
        {
            if (element.OnWheel(notches))
                return true;
        }

        // Beside the list, the wheel is still for the page.
        return MainList()?.OnWheel(notches) == true || hit is not null;
    }

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
