namespace Quellmark.Client.Audio;

/// <summary>Samples that can be played: one channel, -1 to 1.</summary>
public sealed record Clip(string Name, float[] Samples)
{
    public float Seconds => (float)Samples.Length / Mixer.Rate;
}
