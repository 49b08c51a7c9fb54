using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Projectiles;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Grows on its target and pulses: each time it gives its buffs to the target and sends drops that carry the same buffs
/// to others.
/// </summary>
public abstract class BuffSeed(char separator) : BaseBuffExecutioner
{
    private string? projectileId;
    private string[] buffIds = [];
    private int pulseCount;
    private float interval;
    private bool isLivingWithHost;

    /// <summary>In cells.</summary>
    protected float Radius { get; private set; }

    public override void StartBuff()
    {
        if (targetUnit.Exists())
            StartRoutine(Pulse());
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        projectileId = attributes.FindText(AttributeKey.IdOfProjectile);
        buffIds = attributes.Ids(AttributeKey.BuffsOnProjectileTarget, separator);
        pulseCount = attributes.RequireInt(AttributeKey.LeechSeedPulseCount);
        interval = attributes.RequireFloat(AttributeKey.LeechSeedInterval);
        Radius = attributes.RequireFloat(AttributeKey.LeechSeedRadius);
        isLivingWithHost = attributes.IsTrue(AttributeKey.IsSeedLiveWithHost);
    }

    /// <summary>Sends the drops of one pulse.</summary>
    protected abstract void Spread(ChessBoardHexagon board);

    /// <summary>A drop that starts above the seeded unit.</summary>
    protected void Send(BaseCharacter to, float height)
    {
        if (projectileId is null || !to.Exists())
            return;

        var start = targetUnit.Transform.Position + new Vector3(0, height, 0);
        ProjectileManager.LaunchAProjectile(projectileId, ProjectileMoveType.Chasing, caster.Object, start, to.Object, _ => GiveBuffs(to));
    }

    private IEnumerator<Wait> Pulse()
    {
        for (int left = pulseCount; left >= 1; left--)
        {
            if (isLivingWithHost && !targetUnit.Object.ActiveInHierarchy)
                yield break;

            if (targetUnit.Exists() && caster.Exists())
            {
                GiveBuffs(targetUnit);

                // The pulse itself may have been the end of the target.
                if (IsRunning)
                    Spread(gameManager.chessBoard);
            }

            yield return Wait.Seconds(interval);
        }
    }

    private void GiveBuffs(BaseCharacter to)
    {
        foreach (string id in buffIds)
        {
            if (IsRunning)
                Buff(caster, to, id);
        }
    }
}

/// <summary>Feeds the caster and its friends around it.</summary>
public class BuffLeechSeed() : BuffSeed('|')
{
    protected override void Spread(ChessBoardHexagon board)
    {
        foreach (var friend in board.FindAlliesInCircle(caster.Cell, Radius, caster))
            Send(friend, height: 1);

        Send(caster, height: 1);
    }
}

/// <summary>Spreads to the caster's enemies around the target. The target itself is among them and so gets everything twice.</summary>
public sealed class BuffChainOfCorruption() : BuffSeed('|')
{
    protected override void Spread(ChessBoardHexagon board)
    {
        foreach (var enemy in board.FindEnemiesInCircle(targetUnit.Cell, Radius, caster.TeamId))
            Send(enemy, height: 2);
    }
}

/// <summary>Brings back to the caster what it takes from the target.</summary>
public sealed class BuffReturningSeed() : BuffSeed(' ')
{
    protected override void Spread(ChessBoardHexagon board) => Send(caster, height: 0);
}
