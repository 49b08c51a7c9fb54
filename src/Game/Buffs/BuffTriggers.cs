using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// When a buff acts and when it ends, as its record says. Everything is read at once, before the buff begins:
/// a number that is none then costs that buff alone.
/// </summary>
internal sealed class BuffTriggers(IReadOnlyDictionary<string, string> attributes)
{
    /// <summary>The buff ends when its carrier has started this number of attacks.</summary>
    public readonly int? AttacksDone = attributes.FindInt(AttributeKey.InstanceAttackDone);

    /// <summary>The carrier can be hurt this often; the next time ends the buff.</summary>
    public readonly int? DamagesTaken = attributes.FindInt(AttributeKey.InstanceReceiveAttack);

    /// <summary>The buff ends when its carrier has cast this number of skills.</summary>
    public readonly int? Casts = attributes.FindInt(AttributeKey.InstanceCastAbility);

    /// <summary>Seconds of game time until the buff ends.</summary>
    public readonly float? Duration = attributes.FindFloat(AttributeKey.Duration);

    /// <summary>Seconds of game time from one action of the buff to the next, and from its beginning to the first.</summary>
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
