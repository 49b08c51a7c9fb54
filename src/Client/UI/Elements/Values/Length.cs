namespace Quellmark.Client.UI.Elements;

/// <summary>
/// How wide or high an element wants to be: as large as what is in it (the default), a number of units, or a share
/// of what the others leave.
/// </summary>
public readonly record struct Length
{
    public static readonly Length Fit;
    public static readonly Length Fill = Share(1);

    /// <summary>0 unless the element fills.</summary>
    public float Weight { get; private init; }

    public float? Units { get; private init; }

    public float Least { get; private init; }

    /// <summary>None for one that takes all that there is.</summary>
    public float? Most { get; private init; }

    public static implicit operator Length(float units) => new() { Units = units };

    public static Length Share(float weight) => new() { Weight = weight };

    /// <summary>As large as its content, but never smaller than this.</summary>
    public static Length AtLeast(float units) => new() { Least = units };

    /// <summary>Fills, and in a <see cref="Flow"/> goes to the next line where there is less than this.</summary>
    public static Length FillFrom(float units) => new() { Weight = units, Least = units };

    /// <summary>Fills, but never becomes larger than this.</summary>
    public static Length FillTo(float units) => new() { Weight = 1, Most = units };

    /// <summary>What an element gets that wants <paramref name="content"/> where there is <paramref name="room"/>.</summary>
    internal float In(float room, float content) =>
        Units ?? (Weight > 0 && float.IsFinite(room) ? Within(room) : Math.Max(content, Least));

    /// <summary>What it can use of this much room.</summary>
    internal float Within(float room) => Units ?? Math.Min(room, Most ?? room);
}
