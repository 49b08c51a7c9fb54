/*
 * Turns the type in a buff record into a new object of the class that carries it out.
 * BaseBuffExecutioner.Buff asks for the object first, then lets it read the record, checks the
 * stack and only then sets it to work, so what comes back from here has neither parameters nor a
 * target yet. A null result ends the giving of the buff before the target is touched. Several
 * types may share one class, as Silenced and Doom do, and HasAnotherOfItsKind, which compares
 * classes, takes those for the same kind.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Knows the class behind every type of buff. Each buff gets an object of its own: used again, one would have to tell
/// its old projectiles and routines from its new ones.
/// </summary>
public static class BuffExecutionerFactory
{
    /// <summary>A buff of the record's type, ready to be given; none for types that are names only.</summary>
    public static BaseBuffExecutioner? GetNew(BuffData data, Log log) => data.BuffType switch
    {
        BuffType.IncreaseHandDamage => new BuffIncreaseHandDamage(),
        BuffType.IncreaseAttackSpeed => new BuffIncreaseAttackSpeed(),
        BuffType.IncreaseMaxHP => new BuffIncreaseMaxHP(),
        BuffType.IncreaseMagicResist => new BuffIncreaseMagicResistance(),
        BuffType.IncreasePhysicResist => new BuffIncreasePhysicResistance(),
        BuffType.IncreaseEvasion => new BuffIncreaseEvasion(),
        BuffType.IncreaseLifeSteal => new BuffIncreaseLifeSteal(),
        BuffType.IncreaseReflectDamage => new BuffIncreaseReflectDamage(),
        BuffType.IncreaseSpellBlock => new BuffIncreaseSpellBlock(),
        BuffType.IncreaseAttribute => new BuffIncreaseAttribute(),
        BuffType.PierceArmor => new BuffPierceArmor(),
        BuffType.TakeMoreDamage => new BuffTakeMoreDamage(),

        BuffType.TakeDamagePhysic => new BuffInflictDamagePhysic(),
        BuffType.TakeDamageMagic => new BuffInflictDamageMagic(),
        BuffType.TakeDamagePure => new BuffInflictDamagePure(),
        BuffType.BuffTakeDamageHeal => new BuffTakeDamageHeal(),
        BuffType.RegenHP => new BuffRegenHP(),
        BuffType.TriggerHpRegen => new BuffFloodMyth(),
        BuffType.RegenMana => new BuffRegenMana(),
        BuffType.ManaBreak => new BuffManaBreak(),

        BuffType.CriticalStrike => new BuffCriticalStrike(),
        BuffType.EffectsOnAttack => new BuffEffectsOnAttacks(),
        BuffType.DecreaseDamageBasedOnAngle => new BuffDecreaseDameBasedOnAngle(),
        BuffType.Fevor => new BuffTrollFevor(),
        BuffType.ClassKnight => new BuffClassKnight(),
        BuffType.CooldownRefresh => new BuffCooldownRefresh(),
        BuffType.BuffTeamateFocusUnit => new BuffTeamateFocusTarget(),
        BuffType.BuffDummy => new BuffDummy(),

        BuffType.Stunned => new BuffGotStunned(),
        BuffType.Silenced or BuffType.Doom => new BuffGotSilenced(),
        BuffType.Disarmed => new BuffGotDisarmed(),
        BuffType.Rooted => new BuffGotRooted(),
        BuffType.Ghost => new BuffGotGhost(),
        BuffType.Slowed => new BuffGotSlow(),
        BuffType.Hexed => new BuffGotHex(),
        BuffType.Taunted => new BuffGotTaunted(),
        BuffType.Knockup => new BuffKnockup(),
        BuffType.ImmuneToEnemyMagic => new BuffImmuneToEnemyMagic(),
        BuffType.GotStoneGaze => new BuffStoneGaze(),
        BuffType.Shell => new BuffShell(),

        BuffType.LightingBolt => new BuffLightingBolt(),
        BuffType.BuffLeechSeed => new BuffLeechSeed(),
        BuffType.BuffChainOfCorruption => new BuffChainOfCorruption(),
        BuffType.BuffReturningSeed => new BuffReturningSeed(),

        BuffType.Reincarnation => new BuffReincarnation(),
        BuffType.MirrorImage => new BuffMirrorImage(),
        BuffType.SoulCapture => new BuffSoulCapture(),

        // Names that records may use without any effect.
        BuffType.IncreaseMovementSpeed or BuffType.IncreaseHandDamagePercent or BuffType.IncreaseAttackSpeedPercent
            or BuffType.IncreaseMovementSpeedPercent or BuffType.IncreaseMaxHPPercent or BuffType.IncreaseMagicResistPercent
            or BuffType.IncreasePhysicResistPercent => null,

        _ => Unknown(data.BuffType, log),
    };

    /// <summary>
    /// Has a return type only so that it can stand as an arm of the switch and log on the way.
    /// Because the last arm catches whatever is left, a BuffType without an arm of its own still
    /// compiles, and shows itself only here, when a record of that type is given. A new type
    /// therefore needs its arm in GetNew together with its class.
    /// </summary>
    private static BaseBuffExecutioner? Unknown(BuffType type, Log log)
    {
        // Types listed as names only return null in their own arm and never reach this error.
        log.Error($"Cannot find buff exe for type {type}");
        // Null instead of an exception: Buff catches only a FormatException, and only around the
        // reading of the record, so a throw from here would pass through to whoever gives the
        // buff.
        return null;
    }
}
