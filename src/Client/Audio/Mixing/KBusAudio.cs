using Quellmark.Engine;

namespace Quellmark.Client.Audio;

/// <summary>
/// Sounds of one kind: they share a switch and a limit of how many may be heard at once. The mixer counts what really plays, so a
/// sound makes room however it ends.
/// </summary>
/// <param name="Mixer">The bus that this one feeds.</param>
public sealed class KBusAudio(string BusName, KBusAudio? Mixer = null, int limit = 50)
{
    /// <summary>More sounds than this are refused.</summary>
    public int LimitAudio => limit;

    /// <summary>Seconds after the beginning of one sound in which the next is refused: what falls together is heard as one.</summary>
    public float Gap { get; init; }

    /// <summary>Applied to every sound that the bus takes.</summary>
    public AudioSettings[] Settings { get; init; } = [];

    public float Volume { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>Neither this bus nor one that it feeds is muted.</summary>
    public bool IsHeard => !IsMuted && Mixer?.IsHeard != false;

    /// <summary>The mixer's time from which on it takes another sound.</summary>
    internal double OpenFrom { get; set; }

    public override string ToString() => BusName;
}

/// <summary>Makes a sound a little different every time, so that a row of them is no machine.</summary>
public abstract record AudioSettings
{
    public abstract void Setting(AudioSource source, GameRandom random);
}

public sealed record KPitch(float Min, float Max) : AudioSettings
{
    public override void Setting(AudioSource source, GameRandom random) => source.Pitch = random.Range(Min, Max);
}

public sealed record KVolume(float Min, float Max) : AudioSettings
{
    public override void Setting(AudioSource source, GameRandom random) => source.Volume = random.Range(Min, Max);
}
