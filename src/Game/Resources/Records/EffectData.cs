using System.Text.Json.Serialization;

namespace Quellmark.Game.Resources;

/// <summary>One visual effect with its sound. Presentation only: no fight is decided by it.</summary>
public sealed record EffectData
{
    [JsonConstructor]
    public EffectData()
    {
    }

    public EffectData(string? id, string? assetPath, float duration, float scaleSize, string? sfx, float sfxDelay) =>
        (Id, AssetPath, Duration, ScaleSize, SFX, SFXDelay) = (id!, assetPath!, duration, scaleSize, sfx!, sfxDelay);

    public string Id { get; init => field = value ?? ""; } = "";

    public string AssetPath { get; init => field = value ?? ""; } = "";

    /// <summary>Seconds until the effect stops by itself.</summary>
    public float Duration { get; init; }

    public float ScaleSize { get; init; }

    public string SFX { get; init => field = value ?? ""; } = "";

    public float SFXDelay { get; init; }
}
