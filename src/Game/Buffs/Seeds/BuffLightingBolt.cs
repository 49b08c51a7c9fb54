using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Some of the caster's hits throw a bolt that carries further buffs and jumps on from enemy to enemy.</summary>
public sealed class BuffLightingBolt : BaseBuffExecutioner
{
    private string? projectileId;
    private float bouncingRadius;
    private string[] buffIds = [];
    private int probRate;
    private int? remainBounce;

    public override void StartBuff()
    {
        caster.OnAttackSuccess -= ThrowOnHit;
        caster.OnAttackSuccess += ThrowOnHit;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        projectileId = attributes.FindText(AttributeKey.IdOfProjectile);
        bouncingRadius = attributes.FindFloat(AttributeKey.Radius) ?? 2;
        buffIds = attributes.Ids(AttributeKey.BuffsOnProjectileTarget);
        probRate = attributes.FindInt(AttributeKey.ProbabilityOnHit) ?? 10;
        remainBounce = attributes.FindInt(AttributeKey.RemainBounce);
    }

    protected override void RemoveBuff() => caster.OnAttackSuccess -= ThrowOnHit;

    private void ThrowOnHit(BaseCharacter defender, OnAttackData attack)
    {
        if (!IsRunning || !defender.Exists() || World.Random.Range(0, 101) > probRate)
            return;

        // One count for all bolts of the buff: a new one starts it again.
        workingData.BounceTimes = 0;
        workingData.RemainBounce = remainBounce;
        Throw(caster, defender);
    }

    private void Throw(BaseCharacter from, BaseCharacter to)
    {
        if (projectileId is null || !from.Exists() || !to.Exists() || !caster.Exists())
            return;

        ProjectileManager.LaunchAProjectile(projectileId, ProjectileMoveType.Chasing, caster.Object,
            from.Controller.ThrowingPoint, to.Controller.Middle, _ => Land(from, to));
    }

    private void Land(BaseCharacter from, BaseCharacter on)
    {
        if (!IsRunning || !on.Exists())
            return;

        foreach (string id in buffIds)
            Buff(caster, on, id, workingData);

        if (workingData.RemainBounce is not { } left)
            return;

        workingData.BounceTimes++;

        if (left <= 1 || !on.Exists() || !from.Exists())
            return;

        workingData.RemainBounce = left - 1;

        if (FindNext(from) is { } next)
            Throw(on, next);
    }

    // Around the unit from which the bolt came, not around the one that it hit; so that one may be hit again.
    private BaseCharacter? FindNext(BaseCharacter around)
    {
        var enemies = gameManager.chessBoard.FindEnemiesInCircle(around.Cell, bouncingRadius, caster.TeamId)
            .Where(enemy => enemy != around).ToArray();
        return enemies.Length == 0 ? null : World.Random.Pick(enemies);
    }
}
