/*
 * Gives tests a canvas on a bare World. Finger and keyboard methods post events to the world's
 * input and then run a frame, so their effect can be checked as soon as they return. Step also
 * demands that the world has logged no errors, which makes a swallowed exception fail the test
 * that caused it.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Client.Tests.UI;

/// <summary>A canvas without a window, with one finger and a keyboard. One unit is one pixel.</summary>
internal sealed class TestScreen
{
    private static readonly Fonts fonts = Fonts.Shipped;

    /// <summary>
    /// The last place sent, in canvas units. Move counts from it and Up releases there, so Down
    /// comes first in a gesture.
    /// </summary>
    private Vector2 finger;

    public TestScreen(params ReadOnlySpan<Element> elements)
    {
        Canvas = new Canvas(World, fonts);

        foreach (var element in elements)
            Canvas.Add(element);

        // A frame of zero seconds lets the canvas take in the elements before a test reads sizes,
        // without moving the clock.
        Step(0);
    }

    public World World { get; } = new();

    public Canvas Canvas { get; }

    public void Step(float seconds = 1 / 60f)
    {
        // The world goes first, so that the canvas updates after the posted input and the new time
        // have been taken up.
        World.Step(seconds);
        Canvas.Update();
        Assert.Equal(0, World.Log.Errors);
    }

    public void Wait(float seconds)
    {
        // Runs whole frames and rounds up: 0.02 seconds take two. Zero or less runs none.
        for (; seconds > 0; seconds -= 1 / 60f)
            Step();
    }

    public void Down(float x, float y) => Point(InputKind.PointerDown, new(x, y));

    public void Move(float x, float y) => Point(InputKind.PointerMove, finger + new Vector2(x, y));

    public void Up() => Point(InputKind.PointerUp, finger);

    public void Drag(float x, float y)
    {
        // Ten moves of a tenth each, one per frame, so the drag has a speed: -400 becomes 40 units
        // a frame for a sixth of a second.
        for (int i = 0; i < 10; i++)
            Move(x / 10, y / 10);
    }

    public void Type(string text)
    {
        // The letters all arrive in the same frame.
        foreach (char letter in text)
            World.Input.Post(new InputEvent(InputKind.Letter, Code: letter));

        Step();
    }

    public void Key(int key, int with = 0)
    {
        // The modifier goes down before the key and comes up after it, so it is held throughout; 0
        // means there is none.
        foreach (int code in with == 0 ? [key] : new[] { with, key })
            World.Input.Post(new InputEvent(InputKind.KeyDown, Code: code));

        foreach (int code in with == 0 ? [key] : new[] { key, with })
            World.Input.Post(new InputEvent(InputKind.KeyUp, Code: code));

        Step();
    }

    private void Point(InputKind kind, Vector2 place)
    {
        finger = place;
        World.Input.Post(new InputEvent(kind, place));
        Step();
    }
}
