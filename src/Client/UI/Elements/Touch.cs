using System.Numerics;

namespace Quellmark.Client.UI.Elements;

/// <summary>A finger or mouse button from the moment it goes down until it is let go. All places are on the canvas.</summary>
public sealed class Touch
{
    internal Touch(int pointer, Vector2 start)
    {
        Pointer = pointer;
        Start = Position = start;
    }

    public int Pointer { get; }

    public Vector2 Start { get; }

    public Vector2 Position { get; private set; }

    /// <summary>Since the last event.</summary>
    public Vector2 Movement { get; private set; }

    public Vector2 Way => Position - Start;

    /// <summary>Who gets its events.</summary>
    public Element? Owner { get; internal set; }

    /// <summary>Nobody may take the pointer away from its owner any more.</summary>
    public bool IsHeld { get; private set; }

    public void Hold() => IsHeld = true;

    /// <summary>Over it as it lies at rest: a button that sinks must not slip from under a finger on its edge.</summary>
    public bool IsOver(Element element) => new Rect(Vector2.Zero, element.Size)
        .Contains(Vector2.Lerp(element.Pivot.Of(element.Size), element.FromCanvas(Position), element.Give));

    internal void Move(Vector2 position)
    {
        Movement = position - Position;
        Position = position;
    }
}
