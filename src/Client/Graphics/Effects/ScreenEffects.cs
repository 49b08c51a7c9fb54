using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>The effects that are shown over everything else, at places of the window.</summary>
public sealed class ScreenEffects(Renderer renderer)
{
    private readonly Particles particles = new();

    /// <param name="name">Of the effect; a name that nobody knows shows nothing.</param>
    /// <param name="pixel">Where its ground is, from the window's upper left corner.</param>
    /// <param name="unit">How many pixels a unit of the world measures; a figurine is about two units high.</param>
    /// <returns>What may be stopped, or moved to another <see cref="PlaceOf"/>.</returns>
    public PlayingEffect? Play(string name, Vector2 pixel, float unit) =>
        EffectBook.TryFind(name, out var effect) ? particles.Play(effect, PlaceOf(pixel), unit) : null;

    /// <summary>A pixel as effects count it: from the lower edge of the window.</summary>
    public static Vector3 PlaceOf(Vector2 pixel) => new(pixel.X, Window.Size.Y - pixel.Y, 0);

    internal void Clear() => particles.Clear();

    internal void Draw(float seconds)
    {
        particles.Density = renderer.Settings.Particles;
        particles.Update(seconds);
        renderer.DrawFlat(particles, Window.Size);
    }
}
