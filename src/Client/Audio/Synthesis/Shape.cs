/*
 * Shapes one note's samples, mostly in place; only the echo returns a new, longer array, so its
 * result must be used. The synthesizer runs envelope, filters, tremble, tear and echo in that
 * order, so the repeats carry everything done before them. A voice is sung through its vowel first
 * and gets its envelope afterwards. Nothing is kept between calls, as each filter starts from
 * rest.
 */
using Quellmark.Game.Resources.Sounds;

namespace Quellmark.Client.Audio.Synthesis;

/// <summary>What is done to a note after its wave: how it begins and ends, and through what it is heard.</summary>
internal static class Shape
{
    public static void Apply(Envelope envelope, float[] samples)
    {
        int length = samples.Length;

        for (int i = 0; i < length; i++)
            samples[i] *= VolumeAt(envelope, i, length);
    }

    public static void Filter(float[] samples, float? lowPass, float? highPass)
    {
        if (lowPass is { } low)
        {
            var filter = new Filter();
            filter.Tune(low);

            for (int i = 0; i < samples.Length; i++)
                samples[i] = filter.Next(samples[i]).Low;
        }

        if (highPass is { } high)
        {
            var filter = new Filter();
            filter.Tune(high);

            for (int i = 0; i < samples.Length; i++)
                samples[i] = filter.Next(samples[i]).High;
        }
    }

    public static void Sing(float[] samples, Vowel vowel)
    {
        var low = new Filter();
        var high = new Filter();
        // The band output is divided by the sharpness, so a sharper filter gets narrower, not
        // louder.
        low.Tune(vowel.Low, sharpness: 5);
        high.Tune(vowel.High, sharpness: 7);

        for (int i = 0; i < samples.Length; i++)
            samples[i] = low.Next(samples[i]).Band + high.Next(samples[i]).Band * 0.6f + samples[i] * 0.08f;
    }

    /// <summary>The loudness goes up and down so many times a second.</summary>
    public static void Tremble(float[] samples, float timesPerSecond)
    {
        // Zero has to leave early: the sine would stay at 0 and hold the whole note at 0.65.
        if (timesPerSecond == 0)
            return;

        for (int i = 0; i < samples.Length; i++)
            samples[i] *= 0.65f + 0.35f * MathF.Sin((float)i / Mixer.Rate * timesPerSecond * MathF.Tau);
    }

    /// <summary>The sound is torn off and comes back, at random, so many times a second.</summary>
    public static void Tear(float[] samples, float timesPerSecond, Random random)
    {
        if (timesPerSecond == 0)
            return;

        bool isHeard = true;
        int next = 0;

        for (int i = 0; i < samples.Length; i++)
        {
            if (i == next)
            {
                // The first stretch is always heard; after that, heard and torn stretches
                // alternate.
                isHeard = !isHeard || i == 0;
                // At 10 a second a stretch lasts up to 4410 samples, about 0.05 seconds on
                // average, so a heard and a torn one together take about 0.1. The added 1 keeps
                // next ahead of i; otherwise the switching would stop for good.
                next = i + 1 + (int)(random.NextSingle() * Mixer.Rate / timesPerSecond);
            }

            if (!isHeard)
                samples[i] *= 0.1f;
        }
    }

    /// <summary>The sound comes back three times, each time softer.</summary>
    public static float[] Echo(float[] samples, int distance)
    {
        const int Times = 3;
        const float Softer = 0.4f;

        float[] result = new float[samples.Length + Times * distance];
        float volume = 1;

        // Time 0 is the sound itself; the repeats follow at 0.4, 0.16 and 0.064.
        for (int time = 0; time <= Times; time++, volume *= Softer)
        {
            for (int i = 0; i < samples.Length; i++)
                result[i + time * distance] += samples[i] * volume;
        }

        return result;
    }

    private static float VolumeAt(Envelope envelope, int sample, int length)
    {
        float progress = (float)sample / length;
        float seconds = (float)sample / Mixer.Rate;
        float left = (float)(length - sample) / Mixer.Rate;

        // Pluck and Swell stretch with the note, while the other ramps have fixed times. A soft
        // note of 0.06 seconds therefore peaks at 0.6, where its two ramps cross.
        return envelope switch
        {
            // Exponential, but brought to nothing at the end.
            Envelope.Pluck => Math.Min(1, seconds / 0.002f) * (MathF.Exp(-5 * progress) - MathF.Exp(-5)) / (1 - MathF.Exp(-5)),
            Envelope.Swell => progress < 1 / 3f ? progress * 3 : MathF.Pow((1 - progress) * 1.5f, 1.5f),
            Envelope.Hold => Math.Min(1, Math.Min(seconds / 0.005f, left / 0.03f)),
            _ => Math.Min(1, Math.Min(seconds / 0.04f, left / 0.06f)), // soft
        };
    }
}
