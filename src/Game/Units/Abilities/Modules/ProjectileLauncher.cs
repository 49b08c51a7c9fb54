/*
 * Emits projectiles either in volleys within one call or singly from a timed routine, and gives
 * out buffs when they arrive. Projectiles that fly at a point go through LaunchAtPoint and let
 * each buff search around the hit; the others go through ProjectileBounce and Hit, which launches
 * the next jump of a chain from the unit just struck. The callbacks run later, so they hold on to
 * the aim and the fight number of their launch and do nothing once the fight has changed.
 */
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Resources;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// Throws volleys of projectiles. Those that fly at a point reach whoever they meet; those that fly at a unit reach that
/// unit alone, and may jump on from there to the next.
/// </summary>
internal sealed class ProjectileLauncher
{
    private readonly AbilityExecutioner skill;
    private readonly BuffGiver buffGiver;
    private readonly string idOfProjectile;
    private readonly ProjectileMoveType moveType;
    private readonly int emissions;
    private readonly int numberOfEachEmission;
    private readonly float? delayBetween;
    private readonly int remainBounce;
    private readonly bool needsLivingCaster;
    private readonly TargetSearch search;
    private readonly TargetedBuff[] buffs;

    public ProjectileLauncher(AbilityExecutioner skill, BuffGiver buffGiver)
    {
        var record = skill.abilityData;
        var attributes = record.CustomAttributes;
        this.skill = skill;
        this.buffGiver = buffGiver;
        idOfProjectile = attributes.RequireText(AttributeKey.IdOfProjectile);
        moveType = attributes.RequireMember<ProjectileMoveType>(AttributeKey.ProjectileMoveType);
        emissions = attributes.FindInt(AttributeKey.NumberOfProjectileEmitTimes) ?? 1;
        // A missing count and -1 both become the number of cells on the board, so in practice the
        // targets found set the limit.
        numberOfEachEmission = attributes.FindInt(AttributeKey.NumberOfProjectileEachEmission) is { } count and not -1
            ? count
            : BoardGeometryHexagon.CELLS;
        delayBetween = attributes.FindFloat(AttributeKey.DelayBetweenProjectile);
        remainBounce = attributes.FindInt(AttributeKey.RemainBounce) ?? 0;
        needsLivingCaster = attributes.ContainsKey(AttributeKey.InstanceCasterDie);
        search = new TargetSearch(attributes);
        buffs = TargetedBuff.All(
            (attributes.IsTrue(AttributeKey.BuffsInherited) ? record.Buffs : [])
            .Concat(AbilityModules.FindBuffs(attributes.Ids(AttributeKey.BuffsOnProjectileTarget))));
    }

    private bool IsChained => moveType is ProjectileMoveType.Chasing or ProjectileMoveType.RollBack;

    public void PerformAProjectileLauncher()
    {
        // With a delay, each emission is a single projectile and numberOfEachEmission plays no
        // part. The routine may outlast the performance, and it reads workingData afresh at each
        // emission.
        if (delayBetween is { } seconds)
        {
            skill.StartRoutine(EmitOneByOne(seconds));
            return;
        }

        for (int i = 0; i < emissions; i++)
            EmitProjectile(numberOfEachEmission);
    }

    private IEnumerator<Wait> EmitOneByOne(float seconds)
    {
        for (int i = 0; i < emissions && skill.caster.Exists(); i++)
        {
            EmitProjectile(count: 1);
            yield return Wait.Seconds(seconds);
        }
    }

    private void EmitProjectile(int count)
    {
        var targets = search.Find(skill.caster, skill.workingData);

        // Without a target one call still goes out, because a projectile that flies at a point
        // needs none; the other types launch nothing for null.
        if (targets.Count == 0)
            DoLaunchAProjectile(null);

        // From the end: those who were found by chance before those who are always found.
        for (int i = targets.Count - 1; i >= 0 && count > 0; i--, count--)
            DoLaunchAProjectile(targets[i]);
    }

    private void DoLaunchAProjectile(BaseCharacter? target)
    {
        var caster = skill.caster;

        if (!caster.Exists())
            return;

        Vector3 from = caster.Controller.ThrowingPoint;

        if (moveType is ProjectileMoveType.StraightThrough or ProjectileMoveType.MoveToPoint)
        {
            LaunchAtPoint(from);
        }
        else if (target is not null)
        {
            // All chains of one cast share their count, so the latest one starts it anew.
            if (IsChained)
                (skill.workingData.RemainBounce, skill.workingData.BounceTimes) = (remainBounce, 0);

            ProjectileBounce(from, target, skill.workingData);
        }
    }

    private void LaunchAtPoint(Vector3 from)
    {
        // Every projectile searches for itself: a random rule sends each somewhere else.
        Cell cell = skill.FindCell(skill.abilityData.TargetBehavior);

        if (cell == BoardGeometryHexagon.EMPTY_GRID)
            return;

        // A new cast replaces skill.workingData, so a projectile still in flight keeps the aim of
        // its own cast.
        var (aim, fight) = (skill.workingData, skill.Fight);
        ProjectileManager.LaunchAProjectile(idOfProjectile, moveType, skill.caster.Object, from, skill.PointOf(cell), HitAtPoint);

        void HitAtPoint(SceneObject? hit)
        {
            if (fight != skill.Fight || !skill.caster.Exists())
                return;

            // The buffs search from whoever was hit. A hit on nobody clears the unit, so that an
            // earlier one is not used again.
            aim.Unit = hit.Exists() ? hit.Get<BaseCharacter>() : null;
            buffGiver.DoBuff(aim, buffs);
        }
    }

    private void ProjectileBounce(Vector3 from, BaseCharacter target, WorkingData aim)
    {
        var caster = skill.caster;

        if (!caster.Exists() || !target.Exists())
            return;

        int fight = skill.Fight;
        ProjectileManager.LaunchAProjectile(idOfProjectile, moveType, caster.Object, from, target.Controller.Middle, HitUnit);

        void HitUnit(SceneObject? hit)
        {
            // The target is the one chosen at launch, and the reported hit is not read. If a
            // condition fails, the chain ends here too, since only Hit launches the next jump.
            if (fight == skill.Fight && caster.Exists() && target.Exists() && !target.IsDied && !(needsLivingCaster && caster.IsDied))
                Hit(target, aim);
        }
    }

    private void Hit(BaseCharacter target, WorkingData aim)
    {
        // A blocked hit spends the block at once, gives no buff and also ends the chain.
        if (target.SpellBlockCount > 0 && skill.caster.IsEnemy(target))
        {
            SpellBlocks.UseUp(target);
            return;
        }

        foreach (var buff in buffs)
            BaseBuffExecutioner.Buff(skill.caster, target, buff.Data, aim);

        // Only chained types get a count from DoLaunchAProjectile. BounceTimes rises after the
        // buffs were given, so those of a lone chain's first hit see 0.
        if (aim.RemainBounce is not { } remaining)
            return;

        aim.BounceTimes++;

        // The count includes the first hit: a lone chain with 3 strikes three times, going 3, 2,
        // 1, while 0 and 1 both stop after the first.
        if (remaining <= 1)
            return;

        aim.RemainBounce = remaining - 1;

        // The search gets an aim of its own, so that it starts from the struck unit without
        // changing the one that the chain shares and the buffs read.
        var next = new WorkingData { Unit = target };
        AbilityExecutioner.ProcessTargetBehavior(skill.caster, TargetBehavior.UnitEnemyExcept, next, skill.abilityData.CustomAttributes);

        if (next.Unit is not null)
            ProjectileBounce(
                target.Controller.ChessModelTransformInformation?.GetHeadPosition() ?? target.Transform.Position, next.Unit, aim);
    }
}
