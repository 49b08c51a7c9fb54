namespace Quellmark.Game.Resources.Sounds;

/// <summary>How loud a note is over its length.</summary>
public enum Envelope
{
    /// <summary>There at once, then fading to silence.</summary>
    Pluck,

    /// <summary>Rising for the first third, then fading.</summary>
    Swell,

    /// <summary>Even, with a short release.</summary>
    Hold,

    /// <summary>Even, without an edge at either end.</summary>
    Soft,
}

/// <summary>A short sound or an instrument: strokes that sound together.</summary>
public sealed record Sound(string Name, IReadOnlyList<Stroke> Strokes, SoundClass Class);

/// <summary>Sounds that matter as much as each other, and so are as loud as each other.</summary>
/// <param name="Loudness">Of the loudest 0.4 seconds, in LUFS.</param>
public sealed record SoundClass(string Name, float Loudness)
{
    /// <summary>Versions of each sound, so that one which comes often is not the same every time.</summary>
    public int Takes { get; init; } = 1;

    /// <summary>The largest share by which a take is too high or too low.</summary>
    public float Detune { get; init; }

    /// <summary>Decibels by which the music steps back for as long as one of them sounds.</summary>
    public float MusicStepsBack { get; init; }

    /// <summary>What nobody has put into a class.</summary>
    public static readonly SoundClass None = new("", -20);
}

/// <summary>Notes that one instrument plays, one after another.</summary>
public sealed record Stroke
{
    /// <summary>A wave (sin, tri, sqr, saw, noise) or another instrument.</summary>
    public required string Instrument { get; init; }

    public required IReadOnlyList<Note> Notes { get; init; }

    /// <summary>The length of a note that has none of its own; null: as long as the note that plays this instrument.</summary>
    public float? Seconds { get; init; }

    public Envelope Envelope { get; init; }

    /// <summary>Seconds from the beginning of the sound.</summary>
    public float Start { get; init; }

    /// <summary>Seconds from the beginning of a note to the next; null: the next one follows when a note ends.</summary>
    public Change? Step { get; init; }

    /// <summary>How many notes are played in all; after the last one they begin again.</summary>
    public int Count { get; init; }

    public Change Volume { get; init; } = new(1, 1);

    /// <summary>The pitch above which nothing is heard.</summary>
    public float? LowPass { get; init; }

    /// <summary>The pitch below which nothing is heard.</summary>
    public float? HighPass { get; init; }

    /// <summary>How often a second the pitch trembles.</summary>
    public float Vibrato { get; init; }

    /// <summary>Seconds of a note before it begins to tremble.</summary>
    public float VibratoAfter { get; init; }

    /// <summary>How often a second the loudness trembles.</summary>
    public float Flutter { get; init; }

    /// <summary>How often a second the sound is torn.</summary>
    public float Breaks { get; init; }

    /// <summary>The share of a square wave that is up.</summary>
    public float Width { get; init; } = 0.5f;

    /// <summary>Seconds after which the sound comes back; 0: never.</summary>
    public float Echo { get; init; }
}

/// <summary>A value that leads evenly from the first note to the last.</summary>
public readonly record struct Change(float First, float Last);

/// <summary>One or more pitches at once; none is a rest.</summary>
public sealed record Note(IReadOnlyList<Pitch> Pitches, float? Seconds);

/// <summary>
/// The way of a pitch over a note, in Hz: one value, or several to slide through. A relative one is multiplied with the pitch that its
/// instrument is asked for; of a random one every playing draws a value between the first and the last.
/// </summary>
public sealed record Pitch(IReadOnlyList<float> Way, bool IsRelative = false, bool IsRandom = false);
