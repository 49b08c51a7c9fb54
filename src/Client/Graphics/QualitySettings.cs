using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Graphics;

/// <summary>What a quality level means.</summary>
/// <param name="Samples">For each pixel; 0 and 1 leave edges as they are.</param>
/// <param name="ShadowSize">Side of the shadow map.</param>
/// <param name="ShadowReach">How many of its points are asked to each side, which makes shadows soft.</param>
/// <param name="Pieces">How finely pieces on the board are cut.</param>
/// <param name="Crowd">How finely many are cut that stand close to the player together.</param>
/// <param name="IsLitByPixel">Otherwise light is worked out at corners only.</param>
public sealed record QualitySettings(
    int Samples, int ShadowSize, int ShadowReach, Detail Pieces, Detail Crowd, bool IsLitByPixel, ParticleQuality Particles)
{
    public static QualitySettings For(QualityLevel level) => level switch
    {
        QualityLevel.Low => new(0, 1024, 0, Detail.Low, Detail.Crowd, false, new(level)),
        QualityLevel.Medium => new(2, 2048, 1, Detail.Board, Detail.Fine, true, new(level)),
        QualityLevel.Ultra => new(8, 4096, 2, Detail.Fine, Detail.Fine, true, new(level)),
        _ => new(4, 2048, 1, Detail.Board, Detail.Fine, true, new(level)),
    };
}
