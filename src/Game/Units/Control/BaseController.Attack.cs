using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Buffs;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

// The normal attack: its rhythm, its dice, and how it reaches the target.
public partial class BaseController
{
    private static readonly BuffData silenceByHit = new()
    {
        BuffTypeName = nameof(BuffType.Silenced),
        Attributes = new Dictionary<string, string> { [AttributeKey.Duration] = "2", [AttributeKey.InstantWhenCast] = "" },
    };

    private bool wasStriking;

    public bool CanUpdateAttackTime()
    {
        var unit = Character;

        return unit.IsAttacking && !unit.IsDied && !unit.IsVictory
            && !unit.IsStunned && !unit.IsHexed && !unit.IsDisarmed && !unit.IsIntoStone && !unit.IsGhost
            && CanInteract(InteractionDisable.ATTACK) && unit.IsDoneUseSkill;
    }

    public void UpdateAttackTime(AttackTimeInstance timer)
    {
        if (!CanUpdateAttackTime())
        {
            wasStriking = false;
            return;
        }

        double now = World.Clock.Time;

        if (timer.CanStartAttack(now))
        {
            // A long frame can jump over the moment of the hit; it must not swallow the attack.
            if (wasStriking && timer.State == AttackMoveState.ReachingPoint && timer.TimeAttackPoint < timer.TimeCanAttackNext)
                DeliverAttack();

            timer.ResetData(Character.totalAttr.WorkingAttackSpeed, Character.totalAttr.atkPoint, now);
        }

        wasStriking = true;

        if (timer.State == AttackMoveState.Idle && timer.IsAttackStart(now))
        {
            DoAnAttack();

            if (target.Exists())
                Character.OnStartAttack?.Invoke(Character.dataOnAttack is { isCritDmg: true } ? 0 : 1, target);

            timer.State = AttackMoveState.ReachingPoint;
        }
        else if (timer.State == AttackMoveState.ReachingPoint && timer.IsAttackPoint(now))
        {
            DeliverAttack();
            timer.State = AttackMoveState.Swingback;
        }
    }

    /// <summary>Starts or stops striking at the target; ignored while a skill is being used.</summary>
    public void SetAttackState(bool isAttack)
    {
        if (!Character.IsDoneUseSkill)
            return;

        Character.IsAttacking = isAttack;

        if (isAttack)
            FaceTarget();
        else
            Character.OnEndAttack?.Invoke();
    }

    /// <summary>Stands on the ground and looks at the target.</summary>
    internal void FaceTarget()
    {
        if (!target.Exists())
            return;

        var position = Transform.Position with { Y = 0 };
        var way = target.Transform.Position - position;
        Transform.Position = position;

        if (way.X != 0 || way.Z != 0)
            Transform.Rotation = Transform.Look(way with { Y = 0 });
    }

    /// <summary>
    /// Rolls an attack and settles its damage by the target's resistances as they are now. It arrives later, and at
    /// whoever is the target then.
    /// </summary>
    public void DoAnAttack()
    {
        if (!target.Exists() || TargetController is not { } targetController)
            return;

        var unit = Character;
        var victim = targetController.Character;
        unit.dataOnAttack = null;
        unit.dataOnTakeDamage = null;

        int damage = (int)MathF.Floor(unit.totalAttr.atkDamage - victim.totalAttr.blockAttackDamage);
        bool hits = RollHit(victim, out bool isPierced);
        bool isCritical = RollCriticalStrike(ref damage);
        var attack = unit.dataOnAttack = new OnAttackData(isCritical, hits, isPierced, damage);
        gameManager.replayRecorder?.RecordAnAction(ReplayDataDefine.AttackData, new AttackData(
            Object.GetNetId(), target.GetNetId(), unit.totalAttr.atkSpeed, isCritical, damage));

        if (!hits)
            return;

        unit.OnAttackSuccess?.Invoke(victim, attack);
        int dealt = damage < 1 ? 0 : victim.DamageThroughResistance(damage, DamageType.Physical);

        if (unit.totalAttr.pureDamage >= 1)
            dealt += victim.DamageThroughResistance(unit.totalAttr.pureDamage, DamageType.Pure);

        unit.totalAttr.totalDealDamageInRound += dealt;

        if (victim.totalAttr.reflectAtkDamage >= 1)
            unit.OnTakeDamage((float)(dealt * victim.totalAttr.reflectAtkDamage) * 0.01f, DamageType.Pure, target, sendingDmgMessage: true);

        unit.dataOnTakeDamage = new OnTakeDamageData(dealt, DamageType.Physical, isCritical);
    }

    /// <summary>Lets the last swing land on the target.</summary>
    public void DoAttackMelee()
    {
        if (!target.Exists() || TargetController is not { } victim || Character.dataOnAttack is not { } attack)
            return;

        World.Bus.Post(Object, MessageType.OnTakeAttack, attack, victim.Address);

        if (attack.isSuccess && Character.dataOnTakeDamage is { } hit)
            World.Bus.Post(Object, MessageType.OnTakeDamage, hit, victim.Address);
    }

    /// <summary>Launches the shot that carries the last swing to the target.</summary>
    public void DoShootTargetNormalAtk(Transform? shootTransform)
    {
        if (!target.Exists() || TakeShot(projectileName) is not { } shot)
            return;

        shot.Transform.Position = shootTransform?.Position ?? Transform.Position + Transform.Forward + Vector3.UnitY;
        shot.Init(new ActionTargetInfo(Object, target));
        shot.speed = projectileSpeed;
        shot.hitFxName = hitFxName;
        shot.hitInfo = Character.dataOnTakeDamage;
        shot.attackInfo = Character.dataOnAttack;
        gameManager.replayRecorder?.RecordAnAction(ReplayDataDefine.LaunchAttackProjectileData,
            new LaunchAttackProjectileData(Object.GetNetId(), target.GetNetId()));
    }

    /// <summary>Shoots at the king of the board's owner, who has lost the hit points already.</summary>
    public void DoShootToKing(int damage)
    {
        if (gameManager.kingManager is { } kings)
            ToKingProjectile.Launch(gameManager, Object, kings.posKingPlayer.Object, speed: 15, new(damage, isFromEnemyKing: false));
    }

    private BaseProjectile? TakeShot(string template)
    {
        var shot = World.Pools[QM_POOL.KEY].Take(template)?.Get<BaseProjectile>();

        if (shot is null)
            World.Log.Error($"There is no projectile \"{template}\".");

        return shot;
    }

    /// <summary>The moment in which the last swing, or the shot that carries it, leaves for the target.</summary>
    internal void DeliverAttack()
    {
        if (Character.weaponRange == WeaponRange.Ranger)
            DoShootTargetNormalAtk(ChessModelTransformInformation?.shootTransform);
        else
            DoAttackMelee();
    }

    private bool RollHit(BaseCharacter victim, out bool isPierced)
    {
        isPierced = false;

        if (victim.IsImmuneToNormalAttack)
            return false;

        if (World.Random.Range(0f, 100f) >= victim.totalAttr.evasion || victim.IsImmune)
            return true;

        isPierced = World.Random.Range(0f, 100f) < Character.totalAttr.pierceEvasionChance;
        return isPierced;
    }

    /// <summary>
    /// Every critical strike on the piece rolls; the best one that succeeds replaces the damage, whatever the target blocks.
    /// </summary>
    private bool RollCriticalStrike(ref int damage)
    {
        BuffCriticalStrike? best = null;

        for (int i = 0; i < Character.AffectedBuff.Count; i++)
        {
            if (Character.AffectedBuff[i] is not BuffCriticalStrike strike)
                continue;

            if (!strike.IsTargetImmuneToMagic)
                strike.StartBuff();

            if (strike.Success && strike.CritDamage > (best?.CritDamage ?? float.NegativeInfinity))
                best = strike;
        }

        if (best is null)
            return false;

        damage = (int)MathF.Floor(best.DamageOutPut);
        return true;
    }

    private void OnTakeAttack(OnAttackData attack)
    {
        if (!attack.isSuccess)
            Presentation.AddFloatingText($"<i>{World.Terms.Translate("UI_DODGE")}!</i>", FloatingType.OK, Transform.Position,
                duration: 4, alphaDelay: 3, fontSize: 35);

        Character.OnReceiveAttack?.Invoke();
    }

    private void OnTakeDamage(OnTakeDamageData hit, Message message)
    {
        var source = message.Sender as SceneObject;
        var attacker = source.Exists() ? source.Get<BaseController>() : null;
        Character.OnTakeDamage(hit.dmgDealt, hit.dmgType, source, sendingDmgMessage: true);
        ShowHit(hit, attacker);

        if (attacker is not null)
            ReactToHit(attacker);
    }

    private void ShowHit(OnTakeDamageData hit, BaseController? attacker)
    {
        if (attacker is not null)
        {
            var at = Transform.Position + Vector3.UnitY;

            // A shot shows its effect itself when it arrives.
            if (attacker.Character.weaponRange == WeaponRange.Melee)
                Presentation.ShowEffect(attacker.hitFxName, at, BaseProjectile.HitEffectSeconds);

            if (attacker.gameManager is { IsBot: false })
                Presentation.Play3DBeHitted(attacker.Character.Id, at, isUnit: attacker.Character.Data is not SummonData);
        }

        if (hit.isCritDmg)
            Presentation.AddFloatingText($"<i>{hit.dmgDealt}!</i>", FloatingType.ERROR, Transform.Position + new Vector3(0, 1.5f, 0),
                duration: 1.5f, alphaDelay: 1.5f, fontSize: 45);
    }

    /// <summary>What a hit does besides its damage, to either side.</summary>
    private void ReactToHit(BaseController attacker)
    {
        var own = Character;
        var other = attacker.Character;

        for (int i = 0; i < other.AffectedBuff.Count;)
        {
            var buff = other.AffectedBuff[i];

            if (buff is BuffEffectsOnAttacks { IsTargetImmuneToMagic: false })
                buff.StartBuff();

            // A buff may end by this and leave the list. Then the next one stands in its place.
            if (i < other.AffectedBuff.Count && other.AffectedBuff[i] == buff)
                i++;
        }

        if (other.weaponRange == WeaponRange.Melee && Succeeds(own.totalAttr.intoStoneChance))
            attacker.IntoStoneBuff(seconds: 3);

        if (Succeeds(other.totalAttr.disarmChance))
            IntoDisarm(seconds: 2);

        if (Succeeds(other.totalAttr.silenceChance))
            BaseBuffExecutioner.Buff(other, own, silenceByHit);
    }

    /// <summary>A chance in percent; one that is 0 rolls no dice.</summary>
    private bool Succeeds(float chance) => chance > 0 && World.Random.Range(0f, 100f) < chance;
}
