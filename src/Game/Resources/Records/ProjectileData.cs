using System.Text.Json;
using System.Text.Json.Serialization;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Resources;

/// <summary>How one skill projectile flies and whom it touches. What a hit does is up to whoever launches it.</summary>
public sealed record ProjectileData
{
    public string Id { get; init => field = value ?? ""; } = "";

    /// <summary>The effect that flies along.</summary>
    public string ProjectileEffectId { get; init => field = value ?? ""; } = "";

    /// <summary>The effect at each contact.</summary>
    public string OnDestroyEffectId { get; init => field = value ?? ""; } = "";

    /// <summary>The effect where the projectile is when its life time has run out.</summary>
    public string OnEndEffectId { get; init => field = value ?? ""; } = "";

    /// <summary>The contact radius in world units.</summary>
    public float CollisionSize { get; init; }

    /// <summary>Seconds from the launch to the end of the flight.</summary>
    public float LifeTime { get; init; }

    /// <summary>World units per second, the same for the whole flight.</summary>
    public float StartingSpeed { get; init; }

    public float MaxSpeed { get; init; }

    public KeyFrameSerializable[]? SpeedCurveKeyframes { get; init; }

    [JsonIgnore]
    public Curve? SpeedCurve => SpeedCurveKeyframes is { } keys ? new Curve(Array.ConvertAll(keys, static key => key.ToKeyFrame)) : null;

    /// <summary>The parameters of the flight, as texts by name.</summary>
    public IReadOnlyDictionary<string, string> CustomAttributes { get; init => field = value ?? DataRecords.NoAttributes; }
        = DataRecords.NoAttributes;

    /// <summary>It touches everybody it passes instead of ending at the first contact.</summary>
    public bool IsHittingWhenFlying { get; init; }

    [JsonIgnore]
    public TargetFilter TargetFilter { get; init; }

    [JsonPropertyName(nameof(TargetFilter))]
    [JsonConverter(typeof(NameOrNumber))]
    public string TargetFilterName { init => TargetFilter = DataRecords.Member<TargetFilter>(value ?? ""); }

    public BuffData[] Buffs { get; init => field = value ?? []; } = [];

    /// <summary>A member of an enum may be written either way.</summary>
    internal sealed class NameOrNumber : JsonConverter<string>
    {
        public override string? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options) =>
            reader.TokenType == JsonTokenType.Number ? $"{reader.GetInt32()}" : reader.GetString();

        public override void Write(Utf8JsonWriter writer, string name, JsonSerializerOptions options) => writer.WriteStringValue(name);
    }
}
