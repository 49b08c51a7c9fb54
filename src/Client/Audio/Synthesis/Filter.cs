namespace Quellmark.Client.Audio.Synthesis;

/// <summary>A state variable filter: what lies below, around and above a pitch.</summary>
internal struct Filter
{
    private float strength;
    private float damping;
    private float low;
    private float band;

    /// <param name="sharpness">How much the pitch itself stands out; 0.7 is even.</param>
    public void Tune(float pitch, float sharpness = 0.7f)
    {
        strength = MathF.Tan(MathF.PI * Math.Min(pitch, Mixer.Rate * 0.45f) / Mixer.Rate);
        damping = 1 / sharpness;
    }

    public (float Low, float Band, float High) Next(float input)
    {
        float high = (input - (damping + strength) * band - low) / (1 + strength * (strength + damping));
        float middle = strength * high + band;
        float deep = strength * middle + low;
        band = strength * high + middle;
        low = strength * middle + deep;
        return (deep, middle * damping, high);
    }
}
