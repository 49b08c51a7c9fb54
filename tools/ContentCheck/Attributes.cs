/*
 * Judges the attributes of a record by name and value. Faults goes through the pairs, turns down
 * names that are unknown or unread, and hands the rest to Problem, which picks the test for the
 * name. What must be present is a separate question: Starts, StartsByItself and the two NeededBy
 * methods answer it, since Faults sees only attributes that are there. Problem looks ids up in the
 * current records and tables, so a world must be entered before Faults is enumerated.
 */
using System.Globalization;
using System.Reflection;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;
using static Quellmark.ContentCheck.Spelling;

namespace Quellmark.ContentCheck;

/// <summary>What each attribute of skills, buffs and projectiles may hold, and which of them cannot be left out.</summary>
internal static class Attributes
{
    /// <summary>
    /// The known names are read from the constants of AttributeKey, so a new constant is accepted
    /// without a change here. Its value must then be a number, unless it is also put into one of
    /// the sets below or given an arm in Problem. The cast expects each public constant of that
    /// class to be a string.
    /// </summary>
    private static readonly HashSet<string> names =
    [
        .. from field in typeof(AttributeKey).GetFields(BindingFlags.Public | BindingFlags.Static)
           where field.IsLiteral
           select (string)field.GetRawConstantValue()!,
    ];

    // Names that nobody reads from a record: some are values that a running skill leaves for its next step, others belong to nothing.
    private static readonly HashSet<string> unread =
    [
        AttributeKey.Unit, AttributeKey.Point, AttributeKey.Square, AttributeKey.Squares, AttributeKey.Time, AttributeKey.OnAttackData,
        AttributeKey.BounceTimes, AttributeKey.CastingChargedDuration, AttributeKey.OriginAttribute, AttributeKey.OriginStar,
        AttributeKey.ExceptUnit, AttributeKey.InstantOnTarget, AttributeKey.DamagePerInstance, AttributeKey.BuffsAfterChased,
        AttributeKey.IsRetainAttributePropotion, AttributeKey.IsRefreshAttribute, AttributeKey.MoveDestination,
        AttributeKey.LifetimeInSecond, AttributeKey.CanBreakTransformator, AttributeKey.WaitForRollBack,
    ];

    /// <summary>
    /// Attributes that are on or off. The test compares exact text, so "True" or "1" is reported
    /// although a reader might take it for yes.
    /// </summary>
    private static readonly HashSet<string> switches =
    [
        AttributeKey.InstantWhenCast, AttributeKey.InstantWhenCastAbility, AttributeKey.InstantWhenAttackSuccess, AttributeKey.InstanceDie,
        AttributeKey.InstanceCasterDie, AttributeKey.BuffsInherited, AttributeKey.TargetIsFriend, AttributeKey.AllUnits,
        AttributeKey.IgnoreCaster, AttributeKey.TransformerRefreshStatus, AttributeKey.TransformerUseNewData,
        AttributeKey.TransformerRefreshAttributes, AttributeKey.IsRandomValue, AttributeKey.IsIgnoreEnemyMagicImmunity,
        AttributeKey.IsSeedLiveWithHost, AttributeKey.TakeMoreDamageFromAll, AttributeKey.IsCastingCharge, AttributeKey.HealToCaster,
    ];

    /// <summary>
    /// Each holds the id of one effect. The whole value is looked up, so two ids with a blank
    /// between them would be reported as an unknown effect.
    /// </summary>
    private static readonly HashSet<string> effects =
    [
        AttributeKey.EffectOnTarget, AttributeKey.EffectOnSummon, AttributeKey.EffectExplode, AttributeKey.EffectUseAbilityData,
        AttributeKey.FXStart, AttributeKey.FXEnd, AttributeKey.JumpTrailEffect,
    ];

    /// <summary>
    /// These are parsed as int, so "3" and "-1" pass, while "2.5" and "2.0" are faults. An
    /// attribute that may hold a fraction belongs in none of these sets and falls to the last arm
    /// of Problem.
    /// </summary>
    private static readonly HashSet<string> wholeNumbers =
    [
        AttributeKey.NumberOfSummoning, AttributeKey.NumberOfProjectileEachEmission, AttributeKey.NumberOfProjectileEmitTimes,
        AttributeKey.RemainBounce, AttributeKey.MaxInstancesStack, AttributeKey.MaxStack, AttributeKey.GuaranteeCount,
        AttributeKey.ChanceToTakeTarget, AttributeKey.ProbabilityOnHit, AttributeKey.AttackModifierChance, AttributeKey.LeechSeedPulseCount,
        AttributeKey.ManaBurnPerHit, AttributeKey.MirrorImageCount, AttributeKey.SoulCaptureMaxCount, AttributeKey.InstanceAttackDone,
        AttributeKey.InstanceReceiveAttack, AttributeKey.InstanceCastAbility, AttributeKey.MaxTargetBeCollided,
    ];

    /// <summary>One of these makes a buff do something.</summary>
    public static IReadOnlyList<string> Starts { get; } =
        [AttributeKey.InstantWhenCast, AttributeKey.Interval, AttributeKey.InstantWhenCastAbility, AttributeKey.InstantWhenAttackSuccess];

    /// <summary>The attack of its carrier starts such a buff, or it only marks its carrier.</summary>
    public static bool StartsByItself(BuffType type) => type is BuffType.CriticalStrike or BuffType.EffectsOnAttack or BuffType.BuffDummy;

    /// <summary>
    /// Yields at most one fault for each attribute and nothing for a good record. It is an
    /// iterator: the lookups run while the caller enumerates, not when the method is called.
    /// </summary>
    public static IEnumerable<(string Name, string Value, string Consequence)> Faults(IReadOnlyDictionary<string, string> attributes)
    {
        foreach (var (name, value) in attributes)
        {
            // The name is judged before the value. An unread attribute is a fault even with a
            // sensible value, because whoever wrote it expects something to happen.
            if (!names.Contains(name) || unread.Contains(name))
                yield return (name, value, "has no effect: nobody reads an attribute of this name");
            else if (Problem(name, value) is { } problem)
                yield return (name, value, problem);
        }
    }

    /// <summary>
    /// Lists what a module cannot do without. An empty list means that nothing is required, so a
    /// new module passes unnoticed until it gets an arm here. A summoner, for example, needs both
    /// whom to call and how many.
    /// </summary>
    public static string[] NeededBy(AbilityType module) => module switch
    {
        AbilityType.Transformator => [AttributeKey.IdOfTransform],
        AbilityType.Summoner => [AttributeKey.IdOfSummoning, AttributeKey.NumberOfSummoning],
        AbilityType.Mover => [AttributeKey.DestinationTargetType],
        AbilityType.ProjectileLauncher => [AttributeKey.IdOfProjectile, AttributeKey.ProjectileMoveType],
        AbilityType.AttackModifier => [AttributeKey.ModifierType],
        _ => [],
    };

    /// <summary>
    /// The same question for buffs. Types that need the same attributes share an arm: a stun and a
    /// slow both require a duration. Only presence is meant here; whether the value makes sense is
    /// for Problem to say.
    /// </summary>
    public static string[] NeededBy(BuffType type) => type switch
    {
        BuffType.CriticalStrike => [AttributeKey.CritChance, AttributeKey.CritDamage],
        BuffType.EffectsOnAttack => [AttributeKey.DamageInflictFlat],
        BuffType.BuffTakeDamageHeal => [AttributeKey.DamageType],
        BuffType.ManaBreak => [AttributeKey.ManaBurnPerHit],
        BuffType.Hexed => [AttributeKey.Duration, AttributeKey.IdOfTransform],
        BuffType.Knockup => [AttributeKey.Duration, AttributeKey.JumpHeight],
        BuffType.Stunned or BuffType.Silenced or BuffType.Doom or BuffType.Disarmed
        or BuffType.Rooted or BuffType.Ghost or BuffType.Slowed or BuffType.Taunted =>
            [AttributeKey.Duration],
        BuffType.BuffLeechSeed or BuffType.BuffChainOfCorruption or BuffType.BuffReturningSeed =>
            [
                AttributeKey.IdOfProjectile, AttributeKey.LeechSeedPulseCount, AttributeKey.LeechSeedInterval, AttributeKey.LeechSeedRadius,
                AttributeKey.IsSeedLiveWithHost,
            ],
        BuffType.LightingBolt => [AttributeKey.IdOfProjectile],
        BuffType.MirrorImage =>
            [
                AttributeKey.MirrorImageCount, AttributeKey.MirrorImageHPPercent, AttributeKey.MirrorImageDamagePercent,
                AttributeKey.DestinationTargetType,
            ],
        BuffType.SoulCapture or BuffType.IncreaseAttribute => [AttributeKey.CharacterAttributeName],
        BuffType.GotStoneGaze =>
            [
                AttributeKey.Duration, AttributeKey.UpdateTickInterval, AttributeKey.SlowPerTick, AttributeKey.PenaltyDuration,
                AttributeKey.GazeAngle,
            ],
        BuffType.TriggerHpRegen => [AttributeKey.DurationWhenTRigger],
        BuffType.ClassKnight => [AttributeKey.EffectOnTarget],
        _ => [],
    };

    /// <summary>
    /// Returns null for a good value and otherwise the end of a sentence about it. Arms are tried
    /// from the top: single names first, then the sets, then the rule that the value is a number. A
    /// name in two sets is therefore judged by the first that matches. Lists of buffs are split at
    /// blanks and bars, and each part must exist: "a b|c" asks for three buffs. A colour needs
    /// exactly four numbers, so "1 0.5 0 1" passes and "1 0.5 0" does not.
    /// </summary>
    private static string? Problem(string name, string value) => name switch
    {
        AttributeKey.DamageType => NotAMember<DamageType>(value),
        AttributeKey.ModifierType => NotAMember<AbilityType>(value),
        AttributeKey.ProjectileMoveType => NotAMember<ProjectileMoveType>(value),
        AttributeKey.DestinationTargetType => NotAMember<TargetBehavior>(value),
        AttributeKey.IdOfProjectile => Records.Current.Projectiles.ContainsKey(value) ? null : "is no projectile, so nothing flies",
        AttributeKey.IdOfTransform or AttributeKey.IdOfSummoning =>
            int.TryParse(value, out int id) && QMConfigManager.Tables.configUnitSummonData.Has(id)
                ? null
                : "is no unit of the summons, so nobody comes",
        AttributeKey.BuffsOnProjectileTarget or AttributeKey.BuffsAfterShell or AttributeKey.BuffsOnSummoning =>
            value.Split(' ', '|').All(Records.Current.BuffFiles.ContainsKey)
                ? null
                : "names a buff that does not exist, so it is not given",
        AttributeKey.CharacterAttributeName =>
            AttributeField.Find(value) is null ? "is no number of a unit, so nothing changes" : null,
        AttributeKey.MirrorImageColor =>
            value.Split(' ') is { Length: 4 } colour && colour.All(IsNumber) ? null : "is no colour of four numbers",
        _ when effects.Contains(name) => Records.Current.Effects.ContainsKey(value) ? null : "is no effect, so nothing would be seen",
        _ when switches.Contains(name) => value is "true" or "false" ? null : "is neither true nor false and counts as false",
        _ when wholeNumbers.Contains(name) =>
            int.TryParse(value, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out _) ? null : "is no whole number",
        _ => IsNumber(value) ? null : "is no number",
    };

    /// <summary>
    /// The message names the enum's default, the member whose value is 0, as what a wrong text
    /// counts as. Reordering an enum without explicit values would change that member, and the
    /// message with it.
    /// </summary>
    private static string? NotAMember<T>(string value) where T : struct, Enum =>
        IsMember<T>(value) ? null : $"is no {typeof(T).Name} and counts as {default(T)}";
}
