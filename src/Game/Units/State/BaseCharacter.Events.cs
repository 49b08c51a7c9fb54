using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// The events are plain delegate fields, because buffs, skills and the match raise them from outside. They run at
/// once, in the order of adding, over the list as it stood at the start: a callback that was removed meanwhile may
/// run once more. Where a value comes back, the last callback's counts.
/// </summary>
public sealed partial class BaseCharacter
{
    /// <summary>The live numbers are about to be replaced as a whole: whoever has added to them takes it back now.</summary>
    public Action? OnChangingTotalAttr;

    /// <summary>The live numbers were replaced as a whole: whoever has taken something back adds it again.</summary>
    public Action<CharacterAttribute>? OnChangedTotalAttr;

    /// <summary>Old model, new model.</summary>
    public Action<SceneObject?, SceneObject?>? OnChangedModel;

    /// <summary>Old value, new value.</summary>
    public Action<int, int>? OnCurrentHPChange;
    public Action<int, int>? OnCurrentManaChange;

    /// <summary>On the attacker: the hit points that it has just taken from somebody.</summary>
    public Action<int>? CachingBuffRaisedDamage;

    /// <summary>The first thing of every set-up: buffs end, transformations are undone.</summary>
    public Action<BaseCharacter>? OnInitCharacter;
    public Action? OnForceIdle;

    /// <summary>The kind of the swing (0 for a critical one, else 1) and the target.</summary>
    public Action<int, SceneObject>? OnStartAttack;
    public Action? OnEndAttack;
    public Action<float>? OnStartStun;
    public Action? OnVictory;
    public Action<BaseCharacter>? OnDead;
    public Action? OnStartIdle;
    public Action<BaseCharacter>? OnStartMove;
    public Action<BaseCharacter>? OnEndMove;
    public Action? OnEndStun;
    public Action<float>? OnStartSilence;
    public Action? OnEndSilence;
    public Action<float>? OnStartRooted;
    public Action? OnEndRooted;
    public Action<float>? OnStartGhost;
    public Action? OnEndGhost;
    public Action<float>? OnStartDisarmed;
    public Action? OnEndDisarmed;
    public Action<float>? OnStartPetrified;
    public Action? OnEndPetrified;
    public Action<float>? OnStartHexed;
    public Action? OnEndHexed;
    public Action<float>? OnStartSlowed;
    public Action? OnEndSlowed;
    public Action<float, BaseCharacter>? OnStartTaunted;
    public Action? OnEndTaunted;
    public Action? OnBlockASpell;
    public Action<AbilityExecutioner, AbilityData>? OnStartCastSkill;
    public Action<AbilityExecutioner, AbilityData>? OnStartPerformSkill;
    public Action<AbilityExecutioner, AbilityData>? OnEndPerformSkill;
    public Action<AbilityExecutioner, AbilityData>? OnEndCastSkill;
    public Action<AbilityExecutioner, AbilityData>? OnUpdateCooldownSkill;

    /// <summary>A normal attack has reached the piece, hit or miss.</summary>
    public Action? OnReceiveAttack;

    /// <summary>On the attacker, when a swing that will hit starts: the target and the roll.</summary>
    public Action<BaseCharacter, OnAttackData>? OnAttackSuccess;

    /// <summary>Once per frame of a battle, after the attack timer. A set-up throws every callback out.</summary>
    public Action? OnUpdateAction;
    public Action? OnCastAbilitySuccess;
    public Action<BaseCharacter>? OnCharacterDestroy;
    public Action<BaseCharacter>? OnCharacterDisable;

    /// <summary>The damage that the shell has swallowed.</summary>
    public Action<float, DamageType>? OnShellBlock;

    /// <summary>The amount that comes back is taken off the damage.</summary>
    public Func<float, DamageType, SceneObject?, int>? OnRecalculateDamaged;
    public Action<float, DamageType, SceneObject?>? OnCharacterTakeDamage;

    /// <summary>The healed piece and what it really gained.</summary>
    public Action<BaseCharacter, int>? OnCharacterGotHealing;

    /// <summary>On the healer: the healed piece and the amount that was meant.</summary>
    public Action<BaseCharacter, int>? OnCharacterDoHeal;
    public Action<BaseCharacter, int>? OnCharacterGotRestoreMana;
    public Action<BaseCharacter, int>? OnCharacterDoRestoreMana;
}
