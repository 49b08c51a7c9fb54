using System.Numerics;

namespace Quellmark.Client.Audio;

/// <summary>
/// Mixes everything that sounds into two channels. The device asks for samples from its own thread, so a lock
/// guards the list of sources; their settings are single values, which may change at any time.
/// </summary>
public sealed class Mixer
{
    /// <summary>Samples a second, of every clip.</summary>
    public const int Rate = 44100;

    /// <summary>More sounds than this are a noise; the oldest one makes room.</summary>
    private const int MostSources = 48;

    private readonly Lock gate = new();
    private readonly List<AudioSource> playing = [];

    // Seconds that have been mixed.
    private double time;

    public KBusAudio Master { get; } = new("Master");

    /// <summary>Where the listener is, and what is right of it.</summary>
    public Vector3 Listener { get; set; }

    public Vector3 Right { get; set; } = Vector3.UnitX;

    public int Playing
    {
        get
        {
            lock (gate)
                return playing.Count;
        }
    }

    public AudioSource NewSource(KBusAudio group) => new(this, group);

    /// <summary>Fills pairs of samples, left and right, and moves all sounds on by as much.</summary>
    public void Mix(Span<float> stereo)
    {
        stereo.Clear();

        lock (gate)
        {
            foreach (var source in playing)
                Mix(source, stereo);

            playing.RemoveAll(static source => !source.IsPlaying);
            time += stereo.Length / 2.0 / Rate;
        }

        // Many sounds at once press against a soft ceiling instead of cracking.
        foreach (ref float sample in stereo)
            sample = MathF.Tanh(sample);
    }

    internal bool TryAdd(AudioSource source)
    {
        lock (gate)
        {
            playing.Remove(source);
            source.Time = 0;
            var bus = source.Group;

            if (time < bus.OpenFrom || playing.Count(other => other.Group == bus) >= bus.LimitAudio)
                return false;

            bus.OpenFrom = time + bus.Gap;

            if (playing.Count >= MostSources && playing.Find(other => !other.IsLooping) is { } oldest)
            {
                oldest.End();
                playing.Remove(oldest);
            }

            playing.Add(source);
            return true;
        }
    }

    internal void Remove(AudioSource source)
    {
        lock (gate)
            playing.Remove(source);
    }

    private void Mix(AudioSource source, Span<float> stereo)
    {
        if (source.IsPaused || source.Clip is not { } clip)
            return;

        int first = 0;

        if (source.Delay > 0)
        {
            int waiting = (int)Math.Min(source.Delay * Rate, stereo.Length / 2);
            source.Delay -= Math.Max(waiting, 1) / (double)Rate;
            first = waiting;
        }

        var (left, right) = VolumesOf(source);
        float[] samples = clip.Samples;
        double place = source.Time * Rate;
        double step = Math.Max(source.Pitch, 0.01f);
        double fadeLength = source.FadeSeconds * Rate, silentFrom = source.FadeFrom * Rate + fadeLength;

        for (int i = first; i < stereo.Length / 2; i++, place += step)
        {
            if (place >= silentFrom || (place >= samples.Length && !source.IsLooping))
            {
                source.End();
                break;
            }

            if (place >= samples.Length)
                place %= samples.Length;

            int index = (int)place;
            float next = samples[index + 1 < samples.Length ? index + 1 : source.IsLooping ? 0 : index];
            float sample = samples[index] + (next - samples[index]) * (float)(place - index);
            sample *= (float)Math.Min(1, (silentFrom - place) / fadeLength);
            stereo[2 * i] += sample * left;
            stereo[2 * i + 1] += sample * right;
        }

        source.Time = place / Rate;
    }

    private (float Left, float Right) VolumesOf(AudioSource source)
    {
        float volume = source.IsMuted || !source.Group.IsHeard ? 0 : source.Volume * source.Group.Volume;
        float pan = source.Pan;

        if (source.Position is { } position)
        {
            var way = position - Listener;
            float distance = way.Length();
            volume *= source.NearDistance / Math.Max(distance, source.NearDistance);

            // A little to the side is enough on a small table.
            pan += distance > 0 ? 0.6f * Vector3.Dot(way / distance, Right) : 0;
        }

        pan = Math.Clamp(pan, -1, 1);
        return (volume * MathF.Sqrt(0.5f * (1 - pan)) * 1.4142f, volume * MathF.Sqrt(0.5f * (1 + pan)) * 1.4142f);
    }
}
