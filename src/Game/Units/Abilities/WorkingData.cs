using Quellmark.Game.Board;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// What the steps of a running skill tell each other and the buffs that they give: whom or what the skill aims at, how
/// long it was charged, how often it has bounced. A buff takes a copy of its own at the moment it is given.
/// </summary>
public sealed class WorkingData
{
    /// <summary>The unit that the skill aims at or has just hit.</summary>
    public BaseCharacter? Unit { get; set; }

    /// <summary>The cell that the skill aims at, whoever stands there.</summary>
    public Cell? Point { get; set; }

    /// <summary>A cell that the skill wants to use, mostly an empty one.</summary>
    public ChessPiece? Square { get; set; }

    /// <summary>The cells that the skill covers one by one.</summary>
    public ChessPiece[] Squares { get; set; } = [];

    /// <summary>Seconds for which a charged skill was charged; none for what is no skill.</summary>
    public float? CastingChargedDuration { get; set; }

    /// <summary>Hits that a chain of projectiles has landed so far; none when nothing bounces.</summary>
    public int? BounceTimes { get; set; }

    /// <summary>Hits left in the chain, the present one included.</summary>
    public int? RemainBounce { get; set; }

    /// <summary>The roll of the normal attack that set a buff off.</summary>
    public OnAttackData? OnAttackData { get; set; }

    public WorkingData Copy() => (WorkingData)MemberwiseClone();
}
