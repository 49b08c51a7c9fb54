using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// One buff at work on one unit, from the moment it is given until it ends. When it acts and when it ends is decided
/// here, by the triggers of its record; what it does is up to its class.
/// <para>
/// An object runs once and is never used again. Whatever it has started (a projectile on its way, a routine) can
/// therefore ask <see cref="IsRunning"/> and never meets a later buff.
/// </para>
/// </summary>
public abstract class BaseBuffExecutioner : IFightWork
{
    private BuffTriggers triggers = null!;
    private CarriedEffects? effects;
    private bool hasRoutines;
    private double startedAt;
    private double lastActedAt;
    private int attacksLeft;
    private int damagesLeft;
    private int castsLeft;

    /// <summary>What the buff does, shared by all buffs of this kind.</summary>
    public BuffData BuffData { get; private set; } = null!;

    /// <summary>Who carries the buff.</summary>
    public BaseCharacter targetUnit { get; private set; } = null!;

    /// <summary>Who gave it.</summary>
    public BaseCharacter caster { get; private set; } = null!;

    /// <summary>True from its beginning to its end. Events may still reach a buff that ended while they were being raised.</summary>
    public bool IsRunning { get; private set; }

    /// <summary>What the skill that gave the buff had to say, and what happened since.</summary>
    protected WorkingData workingData { get; private set; } = null!;

    /// <summary>The board of the caster.</summary>
    protected QMGameManager gameManager { get; private set; } = null!;

    protected World World => targetUnit.World;

    protected Presentation Presentation => World.Get<Presentation>();

    /// <summary>
    /// Whether the buff may not act at present: its target is gone, or has become immune to enemy magic and the record
    /// says in so many words that this counts. Most records say nothing, and what has begun before the immunity goes on.
    /// </summary>
    public bool IsTargetImmuneToMagic =>
        !targetUnit.Exists()
        || (targetUnit.IsImmuneToEnemyMagic
            && targetUnit.TeamId != caster.TeamId
            && BuffData.Attributes.ContainsKey(AttributeKey.IsIgnoreEnemyMagicImmunity)
            && !BuffData.Attributes.IsTrue(AttributeKey.IsIgnoreEnemyMagicImmunity));

    /// <summary>
    /// Gives a buff. Nothing happens when anybody is missing, the target already carries as many as may stack, or it is
    /// immune to the caster's side. The buff takes its own copy of the working data.
    /// </summary>
    public static void Buff(BaseCharacter? caster, BaseCharacter? target, BuffData? data, WorkingData? workingData = null)
    {
        if (data is null || !caster.Exists() || !target.Exists() || target.GameManager is null || IsRefused(caster, target, data))
            return;

        if (BuffExecutionerFactory.GetNew(data, target.World.Log) is not { } buff)
            return;

        try
        {
            buff.SetData(data);
        }
        catch (FormatException fault)
        {
            target.World.Log.Error($"Buff {data.Id} ({data.BuffTypeName}): {fault.Message}");
            return;
        }

        if (!buff.IsStackFull(caster, target))
            buff.Execute(caster, target, workingData);
    }

    /// <inheritdoc cref="Buff(BaseCharacter?, BaseCharacter?, BuffData?, WorkingData?)"/>
    public static void Buff(BaseCharacter? caster, BaseCharacter? target, string? buffId, WorkingData? workingData = null) =>
        Buff(caster, target, QMResourceManager.GetBuffData(buffId), workingData);

    /// <summary>Lets the buff act once. Its own triggers do so, and for some kinds the attacks of the carrier.</summary>
    public abstract void StartBuff();

    /// <summary>Lets the buff act unless its target is immune by now.</summary>
    public void ForceBuff()
    {
        if (IsRunning && !IsTargetImmuneToMagic)
            StartBuff();
    }

    /// <summary>Ends the buff and takes back what it did. Ending twice ends once.</summary>
    public void EndBuff()
    {
        if (!IsRunning)
            return;

        // First of all: the steps below raise events, and those may come back here.
        IsRunning = false;

        foreach (var effect in BuffData.EffectEndBuff)
            Presentation.PlayParticle(effect, targetUnit.Transform.Position, gameManager);

        RemoveBuff();
        targetUnit.AffectedBuff.Remove(this);
        Follow(begins: false);
        BoardFight.Of(targetUnit.GameManager).Remove(this);

        if (triggers.Interval is not null)
            Timer.UpdateAction.Remove(Tick);

        if (hasRoutines)
            World.Routines.StopAll(this);

        effects?.Stop();
    }

    void IFightWork.EndWithFight() => EndBuff();

    public override string ToString() => $"buff {BuffData?.Id} ({GetType().Name}) on {targetUnit}";

    /// <summary>Reads the parameters of the buff. A <see cref="FormatException"/> here costs this buff and nothing else.</summary>
    protected virtual void Read(IReadOnlyDictionary<string, string> attributes)
    {
    }

    /// <summary>Undoes all that the buff did to its target. Runs once, while the buff is still among those of its target.</summary>
    protected virtual void RemoveBuff()
    {
    }

    protected virtual void OnDead(BaseCharacter unit) => EndBuff();

    /// <summary>
    /// Begins to follow what happens to the target, or ends that. One list does both, so that nothing is left behind.
    /// </summary>
    protected virtual void Follow(bool begins)
    {
        Connect(ref targetUnit.OnDead, OnDead, begins);
        Connect(ref targetUnit.OnInitCharacter, EndWith, begins);
        Connect(ref targetUnit.OnCharacterDestroy, EndWith, begins);

        if (triggers.AttacksDone is not null)
            Connect(ref targetUnit.OnStartAttack, CountAttack, begins);

        if (triggers.DamagesTaken is not null)
            Connect(ref targetUnit.OnCharacterTakeDamage, CountDamage, begins);

        if (triggers.Casts is not null)
            Connect(ref targetUnit.OnCastAbilitySuccess, CountCast, begins);

        if (triggers.Duration is not null || effects is not null)
            Connect(ref targetUnit.OnUpdateAction, Update, begins);

        // Some buffs override OnDead and go on after a death. With this trigger even they end.
        if (triggers.EndsWithCarrier)
            Connect(ref targetUnit.OnDead, EndWith, begins);

        if (triggers.EndsWithCaster)
            Connect(ref caster.OnDead, EndWith, begins);

        if (triggers.ActsAtCasts)
            Connect(ref targetUnit.OnCastAbilitySuccess, ForceBuff, begins);

        if (triggers.ActsAtHits)
            Connect(ref targetUnit.OnAttackSuccess, ActOnHit, begins);
    }

    protected static void Connect<T>(ref T? listeners, T listener, bool begins) where T : Delegate =>
        listeners = (T?)(begins ? Delegate.Combine(listeners, listener) : Delegate.Remove(listeners, listener));

    /// <summary>Hears the end of a unit that the buff does not outlast.</summary>
    protected void EndWith(BaseCharacter unit) => EndBuff();

    /// <summary>What a formula of the record gives at this moment.</summary>
    protected float Calculate(BuffAmount amount) => amount.Calculate(caster, targetUnit, workingData, World.Random);

    /// <summary>Starts a routine that ends with the buff.</summary>
    protected void StartRoutine(IEnumerator<Wait> body)
    {
        hasRoutines = true;
        var routine = World.Routines.Start(body, this);

        // Its first stretch has run already, and may have been too much for the target.
        if (!IsRunning)
            World.Routines.Stop(routine);
    }

    /// <summary>Whether the target carries another running buff of the same class.</summary>
    protected bool HasAnotherOfItsKind()
    {
        foreach (var other in targetUnit.AffectedBuff)
        {
            if (other != this && other.GetType() == GetType())
                return true;
        }

        return false;
    }

    private static bool IsRefused(BaseCharacter caster, BaseCharacter target, BuffData data)
    {
        if (caster.TeamId == target.TeamId)
            return false;

        return target.IsImmune || (target.IsImmuneToEnemyMagic && !data.Attributes.IsTrue(AttributeKey.IsIgnoreEnemyMagicImmunity));
    }

    private void SetData(BuffData data)
    {
        BuffData = data;
        triggers = new BuffTriggers(data.Attributes);
        Read(data.Attributes);
    }

    // One caster's buffs of one type share the stack, whatever their ids; another caster has a stack of his own.
    private bool IsStackFull(BaseCharacter caster, BaseCharacter target)
    {
        if (triggers.MaxStack is not { } most)
            return false;

        int count = 0;

        foreach (var other in target.AffectedBuff)
        {
            if (other.caster == caster && other.BuffData.BuffTypeName == BuffData.BuffTypeName)
                count++;
        }

        return count >= most;
    }

    private void Execute(BaseCharacter caster, BaseCharacter target, WorkingData? workingData)
    {
        this.caster = caster;
        targetUnit = target;
        gameManager = caster.GameManager;
        this.workingData = workingData?.Copy() ?? new WorkingData();
        startedAt = lastActedAt = World.Clock.Time;
        IsRunning = true;

        PlayVisualEffect();
        target.AffectedBuff.Add(this);
        (attacksLeft, damagesLeft, castsLeft) = (triggers.AttacksDone ?? 0, triggers.DamagesTaken ?? 0, triggers.Casts ?? 0);
        Follow(begins: true);
        BoardFight.Of(target.GameManager).Add(this);

        if (triggers.Interval is not null)
            Timer.UpdateAction.Add(Tick);

        // Last, because some buffs end with their first action.
        if (triggers.ActsAtOnce)
            ForceBuff();
    }

    private void PlayVisualEffect()
    {
        var carried = new CarriedEffects(targetUnit);
        carried.Play(BuffData.EffectOnTarget);
        effects = carried.IsEmpty ? null : carried;

        foreach (var effect in BuffData.EffectAtTargetPos)
            Presentation.PlayParticle(effect, targetUnit.Transform.Position, gameManager);
    }

    // In every frame in which the target fights, and in no other: the last seconds before a fight do not end a buff.
    private void Update()
    {
        if (triggers.Duration is { } duration && World.Clock.Time - startedAt > duration)
        {
            EndBuff();
            return;
        }

        effects?.Follow();
    }

    private void Tick()
    {
        if (!IsRunning || World.Clock.Time - lastActedAt < triggers.Interval)
            return;

        ForceBuff();
        lastActedAt = World.Clock.Time;
    }

    private void CountAttack(int kind, SceneObject target)
    {
        if (--attacksLeft <= 0)
            EndBuff();
    }

    private void CountDamage(float damage, DamageType type, SceneObject? source)
    {
        if (damagesLeft-- == 0)
            EndBuff();
    }

    private void CountCast()
    {
        if (--castsLeft <= 0)
            EndBuff();
    }

    private void ActOnHit(BaseCharacter target, OnAttackData attack)
    {
        workingData.OnAttackData = attack;
        ForceBuff();
    }
}
