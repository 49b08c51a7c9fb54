using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>The outcome of one normal attack, rolled when the swing starts.</summary>
/// <param name="isPierceEvasion">The target has dodged, but the attacker hits all the same.</param>
/// <param name="dmgOutPut">The damage before the target's resistances.</param>
public sealed record OnAttackData(bool isCritDmg, bool isSuccess, bool isPierceEvasion, int dmgOutPut);

/// <summary>Damage on its way to a unit.</summary>
/// <param name="dmgDealt">What the target loses: its resistances are already in it.</param>
public sealed record OnTakeDamageData(float dmgDealt, DamageType dmgType, bool isCritDmg);

/// <summary>What a shot at a king reports when it arrives: the hit points that the player has lost by it.</summary>
public sealed record KingProjectileData(int damage, bool isFromEnemyKing);

/// <summary>The rhythm of a unit's normal attacks, in seconds of game time.</summary>
public sealed class AttackTimeInstance
{
    public double TimeAttackStart;
    public double TimeAttackPoint;
    public double TimeCanAttackNext;
    public AttackMoveState State;

    /// <summary>
    /// A new swing from <paramref name="time"/> on, at so many attacks per second. Who gets faster or slower meanwhile
    /// strikes so from the next swing on.
    /// </summary>
    public void ResetData(float attackSpeed, float attackPoint, double time)
    {
        float period = 1 / attackSpeed;
        TimeAttackStart = time;
        State = AttackMoveState.Idle;
        TimeAttackPoint = time + period * attackPoint;
        TimeCanAttackNext = time + period;
    }

    public bool IsAttackStart(double time) => time >= TimeAttackStart;

    public bool IsAttackPoint(double time) => time >= TimeAttackPoint;

    public bool CanStartAttack(double time) => time >= TimeCanAttackNext;
}
