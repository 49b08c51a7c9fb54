/*
 * Defines the shared vocabulary for units, their abilities, buffs and targeting; it holds values
 * only, no logic. Some enums are single-bit masks to be joined with |, the others are plain
 * alternatives of which a variable holds one. BaseCharacter tests races and classes by masking,
 * and picks its weapon range and a skill's readiness from values declared here. Where no number is
 * written, a member's position sets it, so inserting or reordering members renumbers those behind.
 */
namespace Quellmark.Game.Wire;

// Data files name these members; the numbers of races and classes are single bits that combine.

/// <summary>The races of a piece; a piece may have several.</summary>
[Flags]
public enum ERace : short
{
    /// <summary>
    /// IsRace(None) is true for every piece, because x &amp; 0 equals 0. A piece without a
    /// definition counts as None and fails every other race test.
    /// </summary>
    None = 0,
    Beast = 1,
    Demon = 2,
    Dwarf = 4,
    Dragon = 8,
    Element = 16,
    Elf = 32,
    Goblin = 64,
    Human = 128,
    Naga = 256,
    Ogre = 512,
    Orc = 1024,
    Troll = 2048,
    Undead = 4096,
    /// <summary>
    /// 16384 is the last positive bit that a short can still hold; 32768 would not compile.
    /// </summary>
    God = 8192,
}

/// <summary>The classes of a piece; a piece may have several.</summary>
[Flags]
public enum EClass : short
{
    None = 0,
    Assassin = 1,
    /// <summary>
    /// The bit 2 belongs to no class. Assassin | Demonhunter is 5, and IsClass(5) demands both.
    /// </summary>
    Demonhunter = 4,
    Druid = 8,
    Hunter = 16,
    Knight = 32,
    Mage = 64,
    Mech = 128,
    Shaman = 256,
    Warlock = 512,
    Warrior = 1024,
}

/// <summary>Unit tables hold the name, item tables the number.</summary>
public enum ItemRarity { Common, Rare, Epic, Legendary, Immortal, Ultimate }

public enum ItemTier { Tier0, Tier1, Tier2, Tier3, Tier4, Tier5, Tier6 }

public enum DamageType { Physical, Magical, Pure }

/// <summary>
/// BaseCharacter.weaponRange yields Ranger once the definition's atkRange reaches ShortestShot,
/// otherwise Melee, also without a definition.
/// </summary>
public enum WeaponRange { Melee, Ranger }

public enum AbilityType { BuffGiver, Transformator, Summoner, Mover, ProjectileLauncher, AttackModifier }

public enum CastingSkillState { Waiting, Casting, Performing, Interrupted }

/// <summary>
/// IsReadyToCast demands Idle besides a finished cooldown and enough mana, whereas IsDoneUseSkill
/// goes by the timers.
/// </summary>
public enum CastingState { Idle, Casting, Performing }

/// <summary>How an ability chooses the unit, cell or point that it aims at.</summary>
public enum TargetBehavior
{
    Passive, NoGoal, Squares, UnitEnemyRandom, UnitCloseEnemy, UnitEnemyInRadius, UnitBeAttackedOrInRange,
    UnitRandomFriend, UnitFriendLowestHP, UnitEnemyHighestLevel, UnitEnemyExcept, UnitEnemyFarthest, PointEnemyRandom,
    PointCloseEnemy, SquareEmptyOnBorder, SquareEmptyRandomSurround, SquareEmptyFarthestSurroundEnemy,
    PointSquareEmptyFarthest, PointSquareEmptyFar, PointEnemyFarthest, SquareEmptyInRange, PointEnemyAOE,
    SquareEmptyInMyField, SquareBasedOnAngle,
}

public enum TargetFilter { Enemy, Ally, EnemyAndAlly }

public enum ProjectileMoveType { StraightThrough, Chasing, MoveToPoint, Linked, RollBack }

public enum ProjectileFlyType { Chasing, PointToPoint }

public enum MovementState { Idle, Jumping, BeingTossed }

public enum AttackMoveState { Idle, ReachingPoint, Swingback }

public enum TableSquareState { Empty, Occupied }

public enum VisualEffectType { AlignWithUnit, AlignWithPoint, PointToPoint }

/// <summary>Names the executor of a buff.</summary>
public enum BuffType
{
    IncreaseHandDamage, IncreaseAttackSpeed, IncreaseMovementSpeed, IncreaseMaxHP, IncreaseMagicResist,
    IncreasePhysicResist, TakeDamagePhysic, TakeDamageMagic, TakeDamagePure, RegenHP, TriggerHpRegen, RegenMana,
    IncreaseEvasion, IncreaseHandDamagePercent, IncreaseAttackSpeedPercent, IncreaseMovementSpeedPercent,
    IncreaseMaxHPPercent, IncreaseMagicResistPercent, IncreasePhysicResistPercent, CriticalStrike,
    DecreaseDamageBasedOnAngle, Stunned, Silenced, Disarmed, Rooted, Ghost, Slowed, ManaBreak, Hexed, Taunted,
    BuffTeamateFocusUnit, Metamorphosis, SummonAUnit, Doom, Fevor, Knockup, BuffDummy, Shell, PierceArmor,
    ImmuneToEnemyMagic, GotStoneGaze, BuffTakeDamageHeal, BuffLeechSeed, BuffChainOfCorruption, BuffReturningSeed,
    TakeMoreDamage, IncreaseLifeSteal, IncreaseReflectDamage, MirrorImage, CooldownRefresh, IncreaseSpellBlock,
    LightingBolt, IncreaseAttribute, Reincarnation, ClassKnight, SoulCapture, EffectsOnAttack,
}

public enum StatusEffectDef
{
    /// <summary>
    /// These are not bits: Stun | Slow would give 3, which is Root. Zero, the default, names no
    /// effect.
    /// </summary>
    Stun = 1,
    Slow = 2,
    Root = 3,
    Silence = 4,
    Airborne = 5,
    Charm = 6,
    Flee = 7,
    Taunt = 8,
    Knockback = 9,
    Petrify = 10,
    Intervention = 11,
    Knockaside = 12,
    TemperedFate = 13,
    Disarmed = 14,
}

/// <summary>
/// Bits combine: MOVEMENT | ABILITY_USAGE is 5 and leaves ATTACK unset.
/// </summary>
[Flags]
public enum InteractionDisable { NONE = 0, MOVEMENT = 1, ATTACK = 2, ABILITY_USAGE = 4 }

[Flags]
public enum ActorType { None = 0, Player = 1, Friendly = 2, Neutral = 4, Enemy = 8, Self = 16, Item = 32, Object = 64 }

/// <summary>
/// Counting starts at 1, so a default value matches no member.
/// </summary>
public enum AIBehaviourType { Stay = 1, Wander = 2, Patrol = 3 }
