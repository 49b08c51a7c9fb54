using System.Text.Json.Serialization;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Resources;

/// <summary>What a buff does to a unit. Shared by everybody who gives or carries it, and never changed.</summary>
public sealed record BuffData
{
    public string Id { get; init => field = value ?? ""; } = "";

    /// <summary>A name of <see cref="Wire.BuffType"/>: the kind of the buff, which knows how to read <see cref="Attributes"/>.</summary>
    public string BuffTypeName
    {
        get;
        init
        {
            field = value ?? "";
            BuffType = DataRecords.Member<BuffType>(field);
        }
    } = "";

    [JsonIgnore]
    public BuffType BuffType { get; private init; }

    public EffectData[] EffectOnTarget { get; init => field = value ?? []; } = [];

    public EffectData[] EffectAtTargetPos { get; init => field = value ?? []; } = [];

    public EffectData[] EffectEndBuff { get; init => field = value ?? []; } = [];

    /// <summary>The parameters, as texts under the names of <see cref="AttributeKey"/>.</summary>
    public IReadOnlyDictionary<string, string> Attributes { get; init => field = value ?? DataRecords.NoAttributes; }
        = DataRecords.NoAttributes;
}
