using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// One skill of one unit: it takes the mana, casts, performs and cools down. What the performance does is up to the
/// modules that the record names. A record that cannot be read makes no executor: a <see cref="FormatException"/> says why.
/// </summary>
public sealed partial class AbilityExecutioner : IFightWork
{
    private readonly CarriedEffects objEffectInsideCaster;
    private readonly CarriedEffects objEffectOnCaster;
    private readonly AbilityModules modules;
    private readonly string? effectUseAbilityData;
    private readonly float? interval;
    private readonly float? delayPerform;
    private readonly bool stopsWithCaster;
    private TimeAbility timeAbility;
    private bool isAtWork;

    public AbilityExecutioner(BaseCharacter caster, AbilityData abilityData)
    {
        this.caster = caster;
        this.abilityData = abilityData;
        effectUseAbilityData = abilityData.CustomAttributes.FindText(AttributeKey.EffectUseAbilityData);
        interval = abilityData.CustomAttributes.FindFloat(AttributeKey.Interval);

        if (interval <= 0)
            throw new FormatException($"Never ends, attribute name = {AttributeKey.Interval}");

        delayPerform = abilityData.CustomAttributes.FindFloat(AttributeKey.DelayPerform);
        abilityData.CustomAttributes.FindFloat(AttributeKey.Radius); // for whoever aims later: by then it has to be a number
        stopsWithCaster = abilityData.CustomAttributes.IsTrue(AttributeKey.InstanceCasterDie);
        objEffectInsideCaster = new CarriedEffects(caster);
        objEffectOnCaster = new CarriedEffects(caster);
        modules = new AbilityModules(this);
        timeAbility = TimeAbility.Ready(Now);

        // These stay for as long as the unit lives. Between two casts they change nothing.
        caster.OnStartStun += OnStunned;
        caster.OnStartHexed += OnStunned;
        caster.OnDead += OnCasterLeft;
        caster.OnCharacterDisable += OnCasterLeft;
        caster.OnInitCharacter += OnInitCharacter;
    }

    /// <summary>The record of the skill, shared with everybody who has it.</summary>
    public AbilityData abilityData { get; }

    public BaseCharacter caster { get; }

    public CastingState State { get; private set; }

    /// <summary>What the present cast, or the last one, aims at. Every cast has its own.</summary>
    public WorkingData workingData { get; private set; } = new();

    /// <summary>The number of the present fight. A projectile that comes too late finds another one, and does nothing.</summary>
    internal int Fight { get; private set; }

    internal World World => caster.World;

    internal Presentation Presentation => World.Get<Presentation>();

    private double Now => World.Clock.Time;

    /// <summary>Ready at once, whatever the unit was doing. A set-up for a fight asks for it.</summary>
    public void Reset()
    {
        timeAbility = TimeAbility.Ready(Now);
        State = CastingState.Idle;
    }

    public void ResetCooldown() => timeAbility = timeAbility with { timeCooldownDone = Now };

    /// <summary>Seconds by which the caster's stats shorten the cooldown.</summary>
    public float GetCooldownReduction() => abilityData.Cooldown * caster.totalAttr.cooldownReduction;

    /// <summary>Seconds until the skill may be cast again.</summary>
    public float GetCooldownTimer()
    {
        float reduction = GetCooldownReduction();
        return Left(timeAbility.timeCooldownDone - reduction, abilityData.Cooldown - reduction);
    }

    public float GetCastingPointTimer() => Left(timeAbility.timeCastPoint, abilityData.CastingDuration * abilityData.CastPoint);

    /// <summary>Seconds for which casting still keeps the unit busy; none once the performance has started.</summary>
    public float GetCastingTimer() => Left(timeAbility.timeStartPerforming, abilityData.CastingDuration);

    public float GetPerformingTimer() => Left(timeAbility.timeEnding, abilityData.PerformDuration);

    /// <summary>Pays the mana and begins to cast. Nothing happens while an earlier cast is going on.</summary>
    public void StartCastingAbility()
    {
        if (State != CastingState.Idle || !caster.Exists())
            return;

        objEffectInsideCaster.Stop();
        PayMana();
        caster.OnStartCastSkill?.Invoke(this, abilityData);
        caster.OnUpdateAction += DoUpdate;
        JoinFight();
        timeAbility = TimeAbility.From(Now, abilityData);
        workingData = new WorkingData();
        ProcessTargetBehavior(caster, abilityData.TargetBehavior, workingData, abilityData.CustomAttributes);
        State = CastingState.Casting;
        ShowCast();

        Cell centre = GetCenterTargetPosInt(workingData);
        caster.GameManager.replayRecorder?.RecordAnAction(
            ReplayDataDefine.StartCastSkillData,
            new StartCastSkillData(caster.Object.GetNetId(), centre.X, centre.Y, abilityData.AbilityId));
    }

    /// <summary>One frame of a cast or performance.</summary>
    public void DoUpdate()
    {
        caster.OnUpdateCooldownSkill?.Invoke(this, abilityData);

        if (State == CastingState.Performing && GetPerformingTimer() <= 0)
        {
            DoEndPerform();
        }
        else if (State == CastingState.Casting)
        {
            FaceTarget();

            if (GetCastingPointTimer() <= 0)
                Perform();
        }

        objEffectInsideCaster.Follow();
        objEffectOnCaster.Follow();
    }

    public void EndWithFight()
    {
        if (!isAtWork)
            return;

        isAtWork = false;
        Fight++;
        LetGoOfCaster();
        World.Routines.StopAll(this);
        BoardFight.Of(caster.GameManager).Remove(this);
    }

    /// <summary>Starts a routine that ends with the fight, but not with the performance.</summary>
    internal void StartRoutine(IEnumerator<Wait> body) => World.Routines.Start(body, this);

    /// <summary>Plays an effect that goes along with the caster until the performance ends.</summary>
    internal void PlayInsideCaster(string effectId)
    {
        if (QMResourceManager.GetEffectData(effectId) is { } effect)
            objEffectInsideCaster.Play(effect);
    }

    /// <summary>Where a cell lies on the caster's board.</summary>
    internal Vector3 PointOf(Cell cell) => caster.GameManager.chessBoard.PointOf(cell);

    private void JoinFight()
    {
        if (!isAtWork)
            BoardFight.Of(caster.GameManager).Add(this);

        isAtWork = true;
    }

    private void PayMana() =>
        caster.ChangeMana(Math.Clamp((int)(caster.totalAttr.currentMana - abilityData.ManaCost), 0, caster.totalAttr.mana));

    // The cast point is reached.
    private void Perform()
    {
        caster.OnEndCastSkill?.Invoke(this, abilityData);
        caster.OnStartPerformSkill?.Invoke(this, abilityData);
        caster.OnCastAbilitySuccess?.Invoke();

        // Somebody who heard of it may have stopped it.
        if (State != CastingState.Casting)
            return;

        DoStartPerform();

        if (interval is { } seconds)
            StartRoutine(PerformOvertime(seconds));

        caster.GameManager.replayRecorder?.RecordAnAction(
            ReplayDataDefine.StartPerformSkillData, new StartPerformSkillData(caster.Object.GetNetId(), abilityData.AbilityId));
    }

    private void DoStartPerform()
    {
        State = CastingState.Performing;
        timeAbility = timeAbility with { timeStartPerforming = Now };
        PerformInstantly(isRepetition: false);
        ShowAt(caster.Transform.Position, abilityData.EffectStartPerforming, caster.Transform.Rotation);
        ShowAtTarget(abilityData.EffectAtTarget);
    }

    /// <summary>Aims again and runs the modules, at once or after the delay of the record.</summary>
    private void PerformInstantly(bool isRepetition)
    {
        if (!caster.Exists())
            return;

        workingData.CastingChargedDuration = abilityData.CastingDuration - GetCastingPointTimer();

        // A skill that pulls somebody across the board in several steps keeps its victim.
        if (!(isRepetition && modules.CanMove && delayPerform is not null && workingData.Unit.Exists()))
            ProcessTargetBehavior(caster, abilityData.TargetBehavior, workingData, abilityData.CustomAttributes);

        if (delayPerform is { } seconds)
            StartRoutine(PerformLater(seconds, isRepetition));
        else
            modules.PerformAllModules(isRepetition);
    }

    private IEnumerator<Wait> PerformLater(float seconds, bool isRepetition)
    {
        yield return Wait.Seconds(seconds);

        if (caster.Exists())
            modules.PerformAllModules(isRepetition);
    }

    // Each time is counted from the start. Else long frames would add up, and the skill would act less often.
    private IEnumerator<Wait> PerformOvertime(float interval)
    {
        double start = Now;

        for (int times = 1; times * interval < abilityData.PerformDuration; times++)
        {
            yield return Wait.Seconds((float)(start + times * interval - Now));

            if (!caster.Exists() || (stopsWithCaster && caster.IsDied))
                yield break;

            PerformInstantly(isRepetition: true);
        }
    }

    private void DoEndPerform()
    {
        StopCasting();
        caster.OnEndPerformSkill?.Invoke(this, abilityData);
        modules.EndTransformation();
        caster.GameManager.replayRecorder?.RecordAnAction(
            ReplayDataDefine.EndSkillData, new EndSkillData(caster.Object.GetNetId(), abilityData.AbilityId));
    }

    private void DoEndCasting()
    {
        StopCasting();
        caster.OnEndCastSkill?.Invoke(this, abilityData);
    }

    private void StopCasting()
    {
        State = CastingState.Idle;
        LetGoOfCaster();
    }

    private void LetGoOfCaster()
    {
        caster.OnUpdateAction -= DoUpdate;
        modules.StopAttackModifier();
        objEffectInsideCaster.Stop();
    }

    private void OnStunned(float duration)
    {
        if (caster.IsDied)
            return;

        if (State == CastingState.Performing && abilityData.IsChannelingPerform)
            DoEndPerform();
        else if (State == CastingState.Casting && abilityData.IsChannelingCast)
            DoStartPerform();
        else if (State == CastingState.Casting)
            DoEndCasting();
    }

    // The state stays: a dead unit is neither busy nor ready until it is set up again.
    private void OnCasterLeft(BaseCharacter unit) => LetGoOfCaster();

    private void OnInitCharacter(BaseCharacter unit)
    {
        if (State != CastingState.Idle)
            DoEndPerform();

        EndWithFight();
    }

    private void FaceTarget()
    {
        Cell centre = GetCenterTargetPosInt(workingData);

        if (centre == BoardGeometryHexagon.EMPTY_GRID)
            return;

        Vector3 way = (PointOf(centre) - PointOf(caster.Cell)) with { Y = 0 };

        if (way.LengthSquared() > 0.25f)
            caster.Transform.Rotation = Transform.Look(way);
    }

    private void ShowCast()
    {
        ShowAtTarget(abilityData.EffectStartCastingAtTarget);
        ShowAt(caster.Transform.Position, abilityData.EffectStartCasting, caster.Transform.Rotation);
        objEffectInsideCaster.Play(abilityData.EffectInCaster);
        objEffectOnCaster.Play(abilityData.EffectOnCaster);

        if (effectUseAbilityData is not null)
            ShowRopes(effectUseAbilityData);
    }

    private void ShowRopes(string effectId)
    {
        // A skill that aims at a unit shows one rope, which finds the unit itself. One that aims at a cell binds everybody around it.
        if (workingData.Unit.Exists())
        {
            ShowRope(effectId, workingData.Unit, target: null);
        }
        else if (workingData.Point is not null)
        {
            foreach (var unit in FindTargetUnitsForBuff(caster, abilityData.CustomAttributes, workingData))
                ShowRope(effectId, unit, unit.Transform);
        }
    }

    private void ShowRope(string effectId, BaseCharacter at, Transform? target)
    {
        if (Presentation.PlayParticle(effectId, at.Transform.Position, caster.GameManager)
            ?.Get<BaseAbilityEffectComponent>() is not { } effect)
            return;

        effect.Setup(this);

        if (target is not null && effect is LinkedEffectComponent link)
            link.TargetTransform = target;

        effect.StartEffect();
    }

    private void ShowAtTarget(EffectData[] effects)
    {
        Cell centre = GetCenterTargetPosInt(workingData);

        if (effects.Length > 0 && centre != BoardGeometryHexagon.EMPTY_GRID)
            ShowAt(PointOf(centre), effects, Quaternion.Identity);
    }

    private void ShowAt(Vector3 position, EffectData[] effects, Quaternion rotation)
    {
        foreach (var effect in effects)
        {
            if (Presentation.PlayParticle(effect, position, caster.GameManager) is { } shown)
                shown.Transform.Rotation = rotation;
        }
    }

    private float Left(double end, float longest) => (float)Math.Max(0, Math.Min(end - Now, longest));
}
