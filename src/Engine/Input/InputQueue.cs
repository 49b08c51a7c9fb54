using System.Numerics;

namespace Quellmark.Engine;

public enum InputKind
{
    PointerDown,
    PointerMove,
    PointerUp,
    Wheel,
    KeyDown,
    KeyUp,

    /// <summary>A letter was typed; <see cref="InputEvent.Code"/> is its code point.</summary>
    Letter,

    /// <summary>The window has another size; <see cref="InputEvent.Position"/> holds it.</summary>
    Resize,
}

/// <summary>One thing that a person did, as a plain value. A test puts in the same values as the window.</summary>
/// <param name="Position">The pointer's place in pixels of the window; for the wheel, how far it turned.</param>
/// <param name="Code">The pointer's number, the key, or the letter.</param>
public readonly record struct InputEvent(InputKind Kind, Vector2 Position = default, int Code = 0);

/// <summary>Somebody who may want an event.</summary>
public interface IInputTarget
{
    /// <summary>True when the event has found its target and nobody behind should get it.</summary>
    bool Handle(in InputEvent input);
}

/// <summary>Everything that people do comes in here and reaches its targets once a frame, the latest target first.</summary>
public sealed class InputQueue(Log log)
{
    private readonly List<IInputTarget> targets = [];
    private readonly Queue<InputEvent> events = [];

    public void Post(in InputEvent input) => events.Enqueue(input);

    public void Add(IInputTarget target) => targets.Add(target);

    internal void Update()
    {
        while (events.TryDequeue(out var input))
        {
            for (int i = targets.Count - 1; i >= 0; i--)
            {
                if (i < targets.Count && HandleSafely(targets[i], input))
                    break;
            }
        }
    }

    private bool HandleSafely(IInputTarget target, in InputEvent input)
    {
        try
        {
            return target.Handle(input);
        }
        catch (Exception failure)
        {
            log.Failure(target, failure);
            return true;
        }
    }
}
