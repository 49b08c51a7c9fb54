using System.Numerics;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Engine;

namespace Quellmark.Client.UI.Elements;

/// <summary>
/// The whole window as the interface sees it. It is always at least <see cref="PortraitWidth"/> wide and
/// <see cref="PortraitHeight"/> high in its own units; what a window has beyond that shape lies beside, above or below.
/// <para>The owner steps the world, then the canvas, and draws it whenever a picture is due. It needs no window.</para>
/// </summary>
public sealed class Canvas : Element, IInputTarget
{
    public const float PortraitWidth = 1080;
    public const float PortraitHeight = 1920;

    /// <summary>From here on there is room for things side by side that otherwise lie below or over each other.</summary>
    public const float WideFrom = 2540;

    private readonly List<Touch> touches = [];
    private Vector2 window;
    private bool endedTyping;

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

    /// <summary>Who gets the keys.</summary>
    public Element? Focus { get; private set; }

    /// <summary>Where the pointer was last.</summary>
    public Vector2 Pointer { get; private set; }

    /// <summary>The element under the pointer, for those who show it.</summary>
    public Element? Hovered { get; private set; }

    public bool IsShiftDown { get; private set; }

    public bool IsControlDown { get; private set; }

    /// <summary>The back key was let go, and nobody was typing.</summary>
    public event Action? Back;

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
    }

    public void Render(Painter painter)
    {
        painter.Begin(PixelsPerUnit, Size);
        Paint(painter);
    }

    public void SetFocus(Element? element)
    {
        if (Focus == element)
            return;

        var before = Focus;
        Focus = element;
        before?.OnFocus(false);
        element?.OnFocus(true);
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

    private bool Press(int code, Vector2 place)
    {
        var hit = Hit(place);
        var touch = new Touch(code, place);
        touches.RemoveAll(old => old.Pointer == code);
        touches.Add(touch);

        // Whoever types is done when he touches something else.
        if (Focus is not null && !Focus.Holds(hit))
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

        return hit is not null;
    }

    private bool HandleKey(in InputEvent input)
    {
        bool isDown = input.Kind == InputKind.KeyDown;

        if (input.Kind != InputKind.Letter)
        {
            if (input.Code is Keys.LeftShift or Keys.RightShift)
                IsShiftDown = isDown;
            else if (input.Code is Keys.LeftControl or Keys.RightControl or Keys.LeftCommand or Keys.RightCommand)
                IsControlDown = isDown;
        }

        bool isBack = input.Kind != InputKind.Letter && input.Code == Keys.Escape;

        if (Focus is not null && Focus.OnKey(input))
        {
            endedTyping |= isBack && isDown;
            return true;
        }

        if (!isBack || Back is null)
            return false;

        // The key that ended typing is let go only now, and means nothing more.
        if (!isDown && !endedTyping)
            Back();

        endedTyping = false;
        return true;
    }

    private sealed class OwnClipboard : IClipboard
    {
        public string Text { get; set; } = "";
    }
}
