namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// What the steps of a running skill tell each other and the buffs that they give: whom the skill aims at, how long
/// it was charged, how often it has bounced. A buff takes a copy of its own at the moment it is given.
/// </summary>
public sealed class WorkingData
{
    /// <summary>Seconds for which a charged skill was charged; none for what is no skill.</summary>
    public float? CastingChargedDuration { get; set; }

    /// <summary>Hits that a chain of projectiles has landed so far; none when nothing bounces.</summary>
    public int? BounceTimes { get; set; }

    /// <summary>Hits left in the chain, the present one included.</summary>
    public int? RemainBounce { get; set; }

    public WorkingData Copy() => (WorkingData)MemberwiseClone();
}
