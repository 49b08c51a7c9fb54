using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// When a buff acts and when it ends, as its record says. Everything is read at once, before the buff begins:
/// a number that is none then costs that buff alone.
/// </summary>
internal sealed class BuffTriggers(IReadOnlyDictionary<string, string> attributes)
{
    /// <summary>Ends as the carrier starts so many attacks.</summary>
    public readonly int? AttacksDone = attributes.FindInt(AttributeKey.InstanceAttackDone);

    /// <summary>Lasts through so many damages and ends at the next.</summary>
    public readonly int? DamagesTaken = attributes.FindInt(AttributeKey.InstanceReceiveAttack);

    /// <summary>Ends with so many casts of the carrier.</summary>
    public readonly int? Casts = attributes.FindInt(AttributeKey.InstanceCastAbility);

    /// <summary>Ends after so many seconds of game time.</summary>
    public readonly float? Duration = attributes.FindFloat(AttributeKey.Duration);

    /// <summary>Acts every so many seconds of game time, the first time one interval after its beginning.</summary>
    public readonly float? Interval = attributes.FindFloat(AttributeKey.Interval);

    // For these the name alone is enough, whatever its text.
    public readonly bool EndsWithCarrier = attributes.ContainsKey(AttributeKey.InstanceDie);
    public readonly bool EndsWithCaster = attributes.ContainsKey(AttributeKey.InstanceCasterDie);
    public readonly bool ActsAtOnce = attributes.ContainsKey(AttributeKey.InstantWhenCast);

    public readonly bool ActsAtCasts = attributes.IsTrue(AttributeKey.InstantWhenCastAbility);
    public readonly bool ActsAtHits = attributes.IsTrue(AttributeKey.InstantWhenAttackSuccess);

    /// <summary>How many of its type one caster may have on one unit.</summary>
    public readonly int? MaxStack = attributes.FindInt(AttributeKey.MaxStack);
}
