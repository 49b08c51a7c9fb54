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
    public static BaseBuffExecutioner? GetNew(BuffData data, Log log)
    {
        switch (data.BuffType)
        {
            case BuffType.IncreaseHandDamage: return new BuffIncreaseHandDamage();
            case BuffType.IncreaseAttackSpeed: return new BuffIncreaseAttackSpeed();
            case BuffType.IncreaseMaxHP: return new BuffIncreaseMaxHP();
            case BuffType.IncreaseMagicResist: return new BuffIncreaseMagicResistance();
            case BuffType.IncreasePhysicResist: return new BuffIncreasePhysicResistance();
            case BuffType.IncreaseEvasion: return new BuffIncreaseEvasion();
            case BuffType.IncreaseLifeSteal: return new BuffIncreaseLifeSteal();
            case BuffType.IncreaseReflectDamage: return new BuffIncreaseReflectDamage();
            case BuffType.IncreaseSpellBlock: return new BuffIncreaseSpellBlock();
            case BuffType.IncreaseAttribute: return new BuffIncreaseAttribute();
            case BuffType.PierceArmor: return new BuffPierceArmor();
            case BuffType.TakeMoreDamage: return new BuffTakeMoreDamage();

            case BuffType.TakeDamagePhysic: return new BuffInflictDamagePhysic();
            case BuffType.TakeDamageMagic: return new BuffInflictDamageMagic();
            case BuffType.TakeDamagePure: return new BuffInflictDamagePure();
            case BuffType.BuffTakeDamageHeal: return new BuffTakeDamageHeal();
            case BuffType.RegenHP: return new BuffRegenHP();
            case BuffType.TriggerHpRegen: return new BuffFloodMyth();
            case BuffType.RegenMana: return new BuffRegenMana();
            case BuffType.ManaBreak: return new BuffManaBreak();

            case BuffType.CriticalStrike: return new BuffCriticalStrike();
            case BuffType.EffectsOnAttack: return new BuffEffectsOnAttacks();
            case BuffType.DecreaseDamageBasedOnAngle: return new BuffDecreaseDameBasedOnAngle();
            case BuffType.Fevor: return new BuffTrollFevor();
            case BuffType.ClassKnight: return new BuffClassKnight();
            case BuffType.CooldownRefresh: return new BuffCooldownRefresh();
            case BuffType.BuffTeamateFocusUnit: return new BuffTeamateFocusTarget();
            case BuffType.BuffDummy: return new BuffDummy();

            case BuffType.Stunned: return new BuffGotStunned();
            case BuffType.Silenced or BuffType.Doom: return new BuffGotSilenced();
            case BuffType.Disarmed: return new BuffGotDisarmed();
            case BuffType.Rooted: return new BuffGotRooted();
            case BuffType.Ghost: return new BuffGotGhost();
            case BuffType.Slowed: return new BuffGotSlow();
            case BuffType.Hexed: return new BuffGotHex();
            case BuffType.Taunted: return new BuffGotTaunted();
            case BuffType.Knockup: return new BuffKnockup();
            case BuffType.ImmuneToEnemyMagic: return new BuffImmuneToEnemyMagic();
            case BuffType.GotStoneGaze: return new BuffStoneGaze();
            case BuffType.Shell: return new BuffShell();

            case BuffType.LightingBolt: return new BuffLightingBolt();
            case BuffType.BuffLeechSeed: return new BuffLeechSeed();
            case BuffType.BuffChainOfCorruption: return new BuffChainOfCorruption();
            case BuffType.BuffReturningSeed: return new BuffReturningSeed();

            case BuffType.Reincarnation: return new BuffReincarnation();
            case BuffType.MirrorImage: return new BuffMirrorImage();
            case BuffType.SoulCapture: return new BuffSoulCapture();

            // Names that records may use without any effect.
            case BuffType.IncreaseMovementSpeed:
            case BuffType.IncreaseHandDamagePercent:
            case BuffType.IncreaseAttackSpeedPercent:
            case BuffType.IncreaseMovementSpeedPercent:
            case BuffType.IncreaseMaxHPPercent:
            case BuffType.IncreaseMagicResistPercent:
            case BuffType.IncreasePhysicResistPercent:
                return null;

            default:
                log.Error($"Cannot find buff exe for type {data.BuffType}");
                return null;
        }
    }
}
