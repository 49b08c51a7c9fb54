using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Harness;

public sealed partial class Player
{
    // What slides or fades in is waited for, as anybody would.
    private const double SecondsToAppear = 5;
    private const int StepsOfDrag = 8;

    /// <summary>He clicks twice, whatever he wants, with so many seconds between.</summary>
    public double? SecondClick { get; set; }

    private double Patience => SecondsToAppear * Forbearance;

    /// <summary>Presses a thing where it is shown, after scrolling to it if need be.</summary>
    public void Press(string what) => Press(Reach(what));

    public void Press(Element element) => Press(Reach(element.ToString(), () => [element]));

    /// <summary>Presses one after the other.</summary>
    public void Walk(params string[] buttons) => Array.ForEach(buttons, Press);

    /// <summary>Presses a thing if it can be pressed right now, and waits for nothing.</summary>
    public bool TryPress(string what)
    {
        if (Ask(() => Matches(what).Select(Sight.Grip).LastOrDefault(grip => grip is not null)) is not { } point)
            return false;

        Press(point);
        return true;
    }

    /// <summary>Presses a point of the canvas, whatever is there.</summary>
    public void Press(Vector2 point, double seconds = 0)
    {
        Down(point);
        Wait(seconds);
        Up(point);

        if (SecondClick is not { } pause)
            return;

        Wait(pause);
        Down(point);
        Up(point);
    }

    /// <summary>Presses the same place twice, as fast as a finger does it, whatever is there the second time.</summary>
    public void DoubleClick(string what, double pause = 0.08)
    {
        var point = Reach(what);
        Press(point);
        Wait(pause);
        Press(point);
    }

    /// <summary>With the other button of the mouse.</summary>
    public void PressRight(string what)
    {
        var point = Reach(what);
        Move(point);
        Point(InputKind.PointerDown, point, button: 1);
        Point(InputKind.PointerUp, point, button: 1);
    }

    public void Hold(string what, double seconds) => Press(Reach(what), seconds);

    public void Hover(string what) => Move(Reach(what));

    /// <param name="letsGo">False keeps the thing in his hand until <see cref="Up"/>.</param>
    public void Drag(Vector2 from, Vector2 to, bool letsGo = true)
    {
        Down(from);

        for (int i = 1; i <= StepsOfDrag; i++)
            Move(Vector2.Lerp(from, to, (float)i / StepsOfDrag));

        if (letsGo)
            Up(to);
    }

    public void Down(Vector2 point)
    {
        if (!new Rect(Vector2.Zero, Canvas.Size).Contains(point))
            throw Stuck($"cannot press {point}: it is outside the window");

        Move(point);
        Point(InputKind.PointerDown, point);
    }

    public void Move(Vector2 point) => Point(InputKind.PointerMove, point);

    public void Up(Vector2 point) => Point(InputKind.PointerUp, point);

    /// <summary>Turns the wheel over a thing; more than 0 goes down a list.</summary>
    public void Scroll(string what, float notches) => Scroll(PointOf(what), notches);

    public void Scroll(Vector2 point, float notches)
    {
        Move(point);
        world.Input.Post(new(InputKind.Wheel, new Vector2(0, -notches)));
        Wait(0.4);
    }

    /// <summary>Presses a field and writes this in place of what it holds.</summary>
    public void Type(string field, string text)
    {
        Press(field);
        Key(Keys.A, with: Keys.LeftControl);
        Key(Keys.Backspace);
        Type(text);
    }

    public void Type(string text)
    {
        foreach (var letter in text.EnumerateRunes())
            world.Input.Post(new(InputKind.Letter, Code: letter.Value));

        Frame();
    }

    /// <summary>Alone, a key that has a letter also writes it, as the window reports it.</summary>
    public void Key(int key, int? with = null)
    {
        int[] keys = with is { } held ? [held, key] : [key];
        Array.ForEach(keys, code => world.Input.Post(new(InputKind.KeyDown, Code: code)));

        if (with is null && key < Keys.Escape)
            world.Input.Post(new(InputKind.Letter, Code: char.ToLowerInvariant((char)key)));

        Frame();
        Array.ForEach(keys, code => world.Input.Post(new(InputKind.KeyUp, Code: code)));
        Frame();
    }

    public void Back() => Key(Keys.Escape);

    /// <summary>Gives his window another size, in pixels.</summary>
    public void Resize(int width, int height)
    {
        world.Input.Post(new(InputKind.Resize, new Vector2(width, height)));
        Frame();
    }

    private void Point(InputKind kind, Vector2 point, int button = 0)
    {
        world.Input.Post(new(kind, point * Canvas.PixelsPerUnit, button));
        Frame();
    }

    private Vector2 Reach(string what) => Reach(what, () => Matches(what));

    /// <summary>Waits until one of the elements can be pressed and holds still, and gives the place for the finger.</summary>
    private Vector2 Reach(string what, Func<IEnumerable<Element>> candidates)
    {
        Vector2? before = null;
        var scrolledTo = new Vector2(float.NaN);

        for (double end = world.Clock.Seconds + Patience; world.Clock.Seconds < end; Frame())
        {
            var point = Ask(() => candidates().Select(Sight.Grip).LastOrDefault(grip => grip is not null));

            // A button may pulse for ever: only a movement that would take it away from under the finger counts.
            if (point is { } now && before is { } then && Vector2.Distance(now, then) < 2)
                return now;

            before = point;

            // A long list takes its time, as long as it moves.
            if (point is null && candidates().LastOrDefault() is { } hidden && ScrollTowards(hidden) is { } place && place != scrolledTo)
                (scrolledTo, end) = (place, world.Clock.Seconds + Patience);
        }

        throw Stuck($"cannot press {what}: {Ask(() => Sight.Obstacle(candidates().LastOrDefault()))}");
    }

    /// <summary>Turns the wheel over the list that hides an element, and gives where the list stands then.</summary>
    private Vector2? ScrollTowards(Element element)
    {
        var aim = Display.RectOf(element).Center;

        if (Sight.Upwards(element).OfType<ScrollArea>().FirstOrDefault(list => !Display.RectOf(list).Contains(aim))
            is not { } area || Ask(() => Sight.Grip(area)) is not { } grip)
            return null;

        var way = aim - Display.RectOf(area).Center;
        Scroll(grip, (area.IsVertical ? way.Y : way.X) / 200);
        return Vector2.Round(area.Position);
    }
}
