using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>How much of every effect is shown. It has two tiers: what tells the story, and as much again for machines that can.</summary>
public readonly record struct ParticleQuality(QualityLevel qualityLevel)
{
    // So few are the effect itself; only crowds get thinner.
    private const int AHandful = 4;

    public int CountOf(Emitter emitter) =>
        qualityLevel == QualityLevel.Low && emitter.Count > AHandful ? (emitter.Count + 1) / 2 : emitter.Count;
}
