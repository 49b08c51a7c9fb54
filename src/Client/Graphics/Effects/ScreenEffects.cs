using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>The effects that are shown over everything else, at places of the canvas.</summary>
public sealed class ScreenEffects
{
    internal Particles Particles { get; } = new();

    /// <param name="name">Of the effect; a name that nobody knows shows nothing.</param>
    /// <param name="point">Where its ground is on the canvas.</param>
    /// <param name="unit">How many units of the canvas one of the world measures; a figurine is about two high.</param>
    /// <returns>What may be stopped, or moved to another <see cref="PlaceOf"/>.</returns>
    public PlayingEffect? Play(string name, Vector2 point, float unit) =>
        EffectBook.TryFind(name, out var effect) ? Particles.Play(effect, PlaceOf(point), unit) : null;

    /// <summary>A point of the canvas as effects count it: upwards.</summary>
    public static Vector3 PlaceOf(Vector2 point) => new(point.X, -point.Y, 0);
}
