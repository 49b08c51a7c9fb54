using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>From one value to another: a range to draw from, or what a particle begins and ends with.</summary>
public readonly record struct Span(float From, float To)
{
    public static implicit operator Span(double value) => new((float)value, (float)value);

    public static implicit operator Span((double From, double To) values) => new((float)values.From, (float)values.To);

    public float At(float t) => From + (To - From) * t;
}

/// <summary>
/// One kind of particle in an effect. Lengths are in units of the world (a cell is 2 wide), times in seconds,
/// directions as seen from the effect's place. Everything has a default; say only what matters.
/// </summary>
public sealed record Emitter(Sprite Sprite, int Count)
{
    /// <summary>When the first one comes.</summary>
    public float After { get; init; }

    /// <summary>They come one by one during this time; 0 lets all burst out at once.</summary>
    public float During { get; init; }

    public Span Life { get; init; } = (0.4, 0.7);

    /// <summary>From its first moment to its last.</summary>
    public Span Size { get; init; } = (0.4, 0.1);

    /// <summary>0xRRGGBB at the beginning.</summary>
    public int Color { get; init; } = 0xFFFFFF;

    /// <summary>At the end; the same when not given.</summary>
    public int? Fade { get; init; }

    public float Opacity { get; init; } = 1;

    /// <summary>Adds its light to what is behind it instead of covering it.</summary>
    public bool IsLight { get; init; }

    /// <summary>How far from the middle it is born, and how high.</summary>
    public Span Radius { get; init; }

    public Span Height { get; init; } = 0.6;

    /// <summary>Where on the circle the first one is born, in degrees.</summary>
    public float From { get; init; }

    /// <summary>
    /// How much of the circle they take, in degrees. Less than all of it lies where the effect looks: 0 is a line, 60 a cone.
    /// </summary>
    public float Spread { get; init; } = 360;

    /// <summary>Where the middle of it all is, seen from the effect's place: to the right, up and away.</summary>
    public Vector3 Beside { get; init; }

    /// <summary>Speed away from the middle.</summary>
    public Span Out { get; init; }

    public Span Up { get; init; }

    /// <summary>Speed that is gained downwards every second; negative for what rises.</summary>
    public float Gravity { get; init; }

    /// <summary>How strongly the air brakes it.</summary>
    public float Drag { get; init; }

    /// <summary>Degrees per second around the upright axis of the effect.</summary>
    public float Orbit { get; init; }

    /// <summary>Degrees per second around itself, either way.</summary>
    public Span Spin { get; init; }

    /// <summary>How it is turned at first, in degrees to the left.</summary>
    public float Turn { get; init; }

    /// <summary>
    /// Neither appears nor fades, and nothing about it is left to chance: when one follows the other where it ended, they
    /// look like one that stays.
    /// </summary>
    public bool IsSteady { get; init; }

    /// <summary>Lies on the floor instead of facing the player.</summary>
    public bool IsFlat { get; init; }

    /// <summary>Points where it flies, and is this much longer than wide.</summary>
    public float Stretch { get; init; }

    /// <summary>Stays where it was born when the effect moves on.</summary>
    public bool IsTrail { get; init; }
}

/// <summary>A visual effect: what it shows, and for how long one round of it lasts. An aura repeats until it is stopped.</summary>
public sealed record Effect(float Seconds, params Emitter[] Emitters)
{
    public bool IsAura { get; init; }

    /// <summary>
    /// How high above the ground the rules ask for it. Everything else in here counts from the ground, where the one
    /// stands whom it is about.
    /// </summary>
    public float Above { get; init; }
}
