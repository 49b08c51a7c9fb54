using System.Numerics;

namespace Quellmark.Client;

/// <summary>
/// What fills the window: a scene of the game or a page of the gallery. In every frame it first gets the
/// input, then the time, then it is drawn; its world steps before its own <see cref="Update"/>.
/// Add a new one to <see cref="PageList"/> with one line.
/// </summary>
public abstract class Page : IDisposable
{
    /// <summary>Takes one event. False lets the window have it, which closes at Escape.</summary>
    public virtual bool Input(in InputEvent input) => false;

    public virtual void Update(float seconds)
    {
    }

    /// <summary>Draws everything anew.</summary>
    /// <param name="size">The window's present size in pixels; it can change at any time.</param>
    public abstract void Draw(Vector2 size);

    /// <summary>Called once, when another page takes its place or the window closes.</summary>
    public virtual void Dispose() => GC.SuppressFinalize(this);
}
