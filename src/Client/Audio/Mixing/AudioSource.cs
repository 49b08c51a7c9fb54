using System.Numerics;

namespace Quellmark.Client.Audio;

/// <summary>
/// One sound that can be heard. Its settings may change while it plays; the mixer takes them over with the next
/// samples. A source without a <see cref="Position"/> sounds equally near everywhere.
/// </summary>
public sealed class AudioSource(Mixer mixer, KBusAudio group)
{
    public KBusAudio Group { get; set; } = group;

    public Clip? Clip { get; set; }

    public float Volume { get; set; } = 1;

    public bool IsMuted { get; set; }

    /// <summary>1 is as recorded, 2 twice as fast and an octave higher.</summary>
    public float Pitch { get; set; } = 1;

    /// <summary>From -1, left, to 1, right.</summary>
    public float Pan { get; set; }

    public bool IsLooping { get; set; }

    /// <summary>Where the sound comes from; none for the interface and music.</summary>
    public Vector3? Position { get; set; }

    /// <summary>The distance up to which a sound is at its full volume; at twice this it is half as loud.</summary>
    public float NearDistance { get; set; } = 12;

    /// <summary>Seconds since the beginning of the clip.</summary>
    public double Time { get; set; }

    public bool IsPlaying { get; private set; }

    public bool IsPaused { get; private set; }

    /// <summary>Seconds that are still to wait before the first sample.</summary>
    internal double Delay { get; set; }

    /// <summary>The place in the clip at which it begins to fade, and for how many seconds.</summary>
    internal double FadeFrom { get; private set; } = double.PositiveInfinity;

    internal double FadeSeconds { get; private set; } = 1;

    /// <summary>Begins from the start. False when the group is full or there is nothing to play.</summary>
    public bool Play(float delay = 0)
    {
        (Delay, IsPaused, FadeFrom) = (delay, false, double.PositiveInfinity);
        return IsPlaying = Clip is not null && mixer.TryAdd(this);
    }

    /// <summary>Lets it die away and end, at once or after some seconds. One that has not begun yet never does.</summary>
    public void FadeOut(float seconds, float after = 0)
    {
        if (Delay > 0 && after == 0)
            Stop();
        else
            (FadeSeconds, FadeFrom) = (Math.Max(seconds, 0.001), Time + after);
    }

    public void Pause() => IsPaused = true;

    public void Resume() => IsPaused = false;

    public void Stop()
    {
        IsPlaying = false;
        mixer.Remove(this);
    }

    internal void End() => IsPlaying = false;
}
