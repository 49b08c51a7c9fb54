using System.Numerics;
using Quellmark.Engine;

namespace Quellmark.Client;

/// <summary>
/// What fills the window: a scene of the game or a page of the gallery. Every page runs a world of its own.
/// In each frame the world steps first and brings the input, then comes <see cref="Update"/>, then <see cref="Draw"/>.
/// A new page is one line in <see cref="PageList"/>.
/// </summary>
public abstract class Page(GameClient client, World world) : IInputTarget, IDisposable
{
    protected GameClient Client { get; } = client;

    protected World World { get; } = world;

    /// <summary>Gets what nothing in front of the page wanted. Escape, when it comes back unhandled, closes the window.</summary>
    public virtual bool Handle(in InputEvent input) => false;

    /// <summary>Shows or hides what those want to know who build the game. F1 asks for it, when it comes back unhandled.</summary>
    public virtual void Inspect()
    {
    }

    public virtual void Update(float seconds)
    {
    }

    /// <summary>Draws everything anew.</summary>
    /// <param name="size">The window's present size in pixels; it can change at any time.</param>
    public abstract void Draw(Vector2 size);

    /// <summary>Called once, when another page takes its place or the window closes.</summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);
}
