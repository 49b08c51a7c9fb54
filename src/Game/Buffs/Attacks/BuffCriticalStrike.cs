namespace Quellmark.Game.Buffs;

/// <summary>A chance for more damage. The carrier's attack starts it, and takes the best result of all that succeed.</summary>
public sealed class BuffCriticalStrike : BaseBuffExecutioner
{
    public float CritChance { get; set; }

    /// <summary>Percent of the attack damage.</summary>
    public float CritDamage { get; set; }

    /// <summary>How the last roll went, and the damage that it gives.</summary>
    public bool Success { get; set; }

    public float DamageOutPut { get; set; }
}
