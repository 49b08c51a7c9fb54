namespace Quellmark.Client.Audio;

/// <summary>
/// How loud something is to an ear, in LUFS: the power of what is heard, with the high notes weighing more and the lowest hardly at
/// all, over 0.4 seconds at a time. Silence is at <see cref="Silence"/>.
/// </summary>
public sealed class Loudness
{
    public const float Silence = -70;

    /// <summary>A tenth of a second; four of them are heard as one.</summary>
    private const int Step = Mixer.Rate / 10, StepsHeard = 4;

    private readonly List<float> steps = [];
    private Ear left, right;
    private double power;
    private int count;

    /// <summary>The loudest 0.4 seconds.</summary>
    public float Greatest => Heard.DefaultIfEmpty(Silence).Max();

    /// <summary>Half of the time it was louder than this, pauses left out.</summary>
    public float Median => Heard.Where(loudness => loudness > Silence).Order().ToList() is [_, ..] all ? all[all.Count / 2] : Silence;

    /// <summary>Of every tenth of a second, with what was heard just before it.</summary>
    public IEnumerable<float> Heard
    {
        get
        {
            for (int last = 0; last < steps.Count; last++)
            {
                float sum = 0;

                for (int i = Math.Max(0, last - StepsHeard + 1); i <= last; i++)
                    sum += steps[i];

                yield return Math.Max(Silence, -0.691f + 10 * MathF.Log10(sum / StepsHeard + 1e-12f));
            }
        }
    }

    /// <summary>Of a clip that comes from both sides alike, at full volume.</summary>
    public static Loudness Of(ReadOnlySpan<float> samples)
    {
        var loudness = new Loudness();

        foreach (float sample in samples)
            loudness.Hear(sample, sample);

        // The last step of a short sound is not full, and yet all that there is to hear.
        for (int rest = loudness.count; rest is > 0 and < Step; rest++)
            loudness.Hear(0, 0);

        return loudness;
    }

    public void Hear(float leftSample, float rightSample)
    {
        float onTheLeft = left.Weigh(leftSample), onTheRight = right.Weigh(rightSample);
        power += onTheLeft * onTheLeft + onTheRight * onTheRight;

        if (++count < Step)
            return;

        steps.Add((float)(power / Step));
        (power, count) = (0, 0);
    }

    public void Forget() => steps.Clear();

    /// <summary>A head in the way of the sound, and a little deafness for what rumbles: the two filters of ITU-R BS.1770.</summary>
    private struct Ear
    {
        private static readonly Curve head = Curve.Shelf(1681.97f, 0.7072f, decibels: 4), deafness = Curve.HighPass(38.135f, 0.5003f);

        private (float, float) first, second;

        public float Weigh(float sample) => deafness.Next(head.Next(sample, ref first), ref second);
    }

    private readonly record struct Curve(float B0, float B1, float B2, float A1, float A2)
    {
        public static Curve Shelf(float pitch, float sharpness, float decibels)
        {
            float k = MathF.Tan(MathF.PI * pitch / Mixer.Rate), high = MathF.Pow(10, decibels / 20), band = MathF.Pow(high, 0.4997f);
            float whole = 1 + k / sharpness + k * k;

            return new(
                (high + band * k / sharpness + k * k) / whole, 2 * (k * k - high) / whole, (high - band * k / sharpness + k * k) / whole,
                2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole);
        }

        public static Curve HighPass(float pitch, float sharpness)
        {
            float k = MathF.Tan(MathF.PI * pitch / Mixer.Rate), whole = 1 + k / sharpness + k * k;
            return new(1, -2, 1, 2 * (k * k - 1) / whole, (1 - k / sharpness + k * k) / whole);
        }

        public float Next(float sample, ref (float First, float Second) past)
        {
            float result = B0 * sample + past.First;
            past = (B1 * sample - A1 * result + past.Second, B2 * sample - A2 * result);
            return result;
        }
    }
}
