namespace Quellmark.Client.Audio.Synthesis;

/// <summary>One note of a plain wave: its pitch slides through some values, and it may tremble.</summary>
internal readonly struct Tone(string wave, float[] way, float width = 0.5f, float vibrato = 0, float vibratoAfter = 0)
{
    private const float VibratoDepth = 0.012f;

    /// <summary>Adds the tone to samples that are silent so far.</summary>
    public void Render(Span<float> samples, Random noise)
    {
        if (wave == "noise")
            RenderNoise(samples, noise);
        else
            RenderWave(samples);
    }

    private void RenderWave(Span<float> samples)
    {
        float phase = 0;

        for (int i = 0; i < samples.Length; i++)
        {
            float step = PitchAt(i, samples.Length) / Mixer.Rate;

            samples[i] = wave switch
            {
                "sin" => MathF.Sin(phase * MathF.Tau),
                "tri" => 1 - 4 * MathF.Abs(phase - 0.5f),
                "sqr" => Square(phase, step),
                _ => 1 - 2 * phase + Corner(phase, step), // saw
            };

            phase += step;
            phase -= MathF.Floor(phase);
        }
    }

    private void RenderNoise(Span<float> samples, Random noise)
    {
        var band = new Filter();

        for (int i = 0; i < samples.Length; i++)
        {
            // The pitch moves slowly against the samples; a filter needs a sine to follow it.
            if (i % 32 == 0)
                band.Tune(PitchAt(i, samples.Length), sharpness: 1.4f);

            samples[i] = band.Next(noise.NextSingle() * 2 - 1).Band * 1.8f;
        }
    }

    private float PitchAt(int sample, int length)
    {
        float pitch = way[0];

        if (way.Length > 1)
        {
            // Ears hear ratios: halfway between 400 and 900 Hz lies 600.
            float place = (float)sample / length * (way.Length - 1);
            int from = Math.Min((int)place, way.Length - 2);
            pitch = way[from] * MathF.Pow(way[from + 1] / way[from], place - from);
        }

        float seconds = (float)sample / Mixer.Rate;
        return vibrato == 0 || seconds < vibratoAfter ? pitch : pitch * (1 + VibratoDepth * MathF.Sin(seconds * vibrato * MathF.Tau));
    }

    private float Square(float phase, float step)
    {
        float behind = phase + 1 - width;
        float middle = 2 * width - 1; // a narrow wave is down more than up, and would push the whole sound aside
        return (phase < width ? 1 : -1) - middle + Corner(phase, step) - Corner(behind - MathF.Floor(behind), step);
    }

    /// <summary>Rounds the jump of a wave over two samples, or high notes would whistle with pitches that nobody wrote.</summary>
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1;
        }

        if (phase > 1 - step)
        {
            float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }

        return 0;
    }
}
