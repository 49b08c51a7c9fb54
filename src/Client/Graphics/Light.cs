using System.Numerics;

namespace Quellmark.Client.Graphics;

/// <summary>
/// What an arena is lit by: one sun (or lamp far away) with shadows, the sky above, what the ground throws back, and
/// one small warm light nearby. Colours are linear and may be brighter than 1.
/// </summary>
public sealed record Light
{
    /// <summary>Daylight without any haze, for what is seen alone.</summary>
    public static Light Studio { get; } = new() { HazeFrom = 1000 };

    /// <summary>The way the sunlight goes; the default comes from the upper left.</summary>
    public Vector3 Direction { get; init; } = Vector3.Normalize(new Vector3(0.55f, -1, 0.35f));

    public Vector3 Sun { get; init; } = new Vector3(1.30f, 1.14f, 0.92f) * 1.05f;

    public Vector3 Sky { get; init; } = new Vector3(0.42f, 0.50f, 0.78f) * 0.55f;

    public Vector3 Bounce { get; init; } = new Vector3(0.40f, 0.28f, 0.24f) * 0.45f;

    /// <summary>A candle or a reading lamp. Its light is gone at <see cref="LampReach"/>.</summary>
    public Vector3 Lamp { get; init; }

    public Vector3 LampColor { get; init; }

    public float LampReach { get; init; } = 1;

    /// <summary>How much the lamp wavers, as candles do; 0 burns steadily.</summary>
    public float Flicker { get; init; }

    /// <summary>How far from the eye the haze begins.</summary>
    public float HazeFrom { get; init; } = 45;

    /// <summary>The colour behind everything (sRGB), into which distance fades.</summary>
    public Vector3 Backdrop { get; init; } = new(0.45f, 0.62f, 0.74f);

    /// <summary>This light at a moment, in seconds.</summary>
    public Light At(float time)
    {
        if (Flicker == 0)
            return this;

        float waver = MathF.Sin(time * 7.3f) * MathF.Sin(time * 3.1f) + 0.4f * MathF.Sin(time * 17) * MathF.Sin(time * 1.7f);
        return this with { LampColor = LampColor * (1 + Flicker * waver) };
    }
}
