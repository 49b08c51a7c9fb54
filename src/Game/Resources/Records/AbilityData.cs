using System.Text.Json.Serialization;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Resources;

/// <summary>One skill at one star. Shared by every unit that has it, and never changed.</summary>
public sealed record AbilityData
{
    public string AbilityId { get; init => field = value ?? ""; } = "";

    /// <summary>The modules that the skill runs, each a name of <see cref="AbilityType"/>. Their order has no effect.</summary>
    public string[] AbilityTypeName
    {
        get;
        init
        {
            field = value ?? [];
            AbilityTypes = Array.ConvertAll(field, DataRecords.Member<AbilityType>);
        }
    } = [];

    [JsonIgnore]
    public AbilityType[] AbilityTypes { get; private init; } = [];

    public float ManaCost { get; init; }

    /// <summary>Seconds, counted from the end of the casting duration.</summary>
    public float Cooldown { get; init; }

    public float CastRange { get; init; }

    /// <summary>A stun while casting releases the skill at once, with a shorter charge, where others are interrupted.</summary>
    public bool IsChannelingCast { get; init; }

    /// <summary>A stun ends the performance, which keeps the unit busy while it lasts.</summary>
    public bool IsChannelingPerform { get; init; }

    public bool CanMoveOnPerforming { get; init; }

    public float CastingDuration { get; init; }

    /// <summary>The fraction of the casting duration after which the performance starts.</summary>
    public float CastPoint { get; init; }

    /// <summary>Seconds that the performance lasts beyond the casting duration.</summary>
    public float PerformDuration { get; init; }

    public EffectData[] EffectStartCastingAtTarget { get; init => field = value ?? []; } = [];

    public EffectData[] EffectStartCasting { get; init => field = value ?? []; } = [];

    public EffectData[] EffectStartPerforming { get; init => field = value ?? []; } = [];

    public EffectData[] EffectStartEnding { get; init => field = value ?? []; } = [];

    public EffectData[] EffectAtTarget { get; init => field = value ?? []; } = [];

    /// <summary>Effects that follow the caster until the performance ends.</summary>
    public EffectData[] EffectInCaster { get; init => field = value ?? []; } = [];

    /// <summary>Effects that follow the caster and end by themselves.</summary>
    public EffectData[] EffectOnCaster { get; init => field = value ?? []; } = [];

    /// <summary>The rule by which the skill finds its target, a name of <see cref="Wire.TargetBehavior"/>.</summary>
    public string TargetBehaviorName
    {
        get;
        init
        {
            field = value ?? "";
            TargetBehavior = DataRecords.Member<TargetBehavior>(field);
        }
    } = "";

    [JsonIgnore]
    public TargetBehavior TargetBehavior { get; private init; }

    public BuffData[] Buffs { get; init => field = value ?? []; } = [];

    /// <summary>The parameters, as texts under the names of <see cref="AttributeKey"/>.</summary>
    public IReadOnlyDictionary<string, string> CustomAttributes { get; init => field = value ?? DataRecords.NoAttributes; }
        = DataRecords.NoAttributes;
}
