/*
 * Counts the damage blocked on its unit against a store of hit points and bursts when that is used
 * up. StartBuff fills the store from what Read has kept, raises the unit's IsShell and subscribes
 * Absorb to OnShellBlock. Absorb takes off each hit and at the end calls Burst, which hands out
 * the buffs and ends this one.
 */
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Swallows every hit whole until it has had enough: the hit that breaks it, too. Then it may give buffs to the unit and
/// to the enemies around. A shell without a limit holds until the buff ends.
/// </summary>
public sealed class BuffShell : BaseBuffExecutioner
{
    private float flat;
    private float percentOfMaxHP;
    private string[] buffsAfterShell = [];
    private float? explodeRadius;
    private string? effectExplode;
    private float shellRemain;

    public override void StartBuff()
    {
        if (!targetUnit.Exists())
        {
            EndBuff();
            return;
        }

        targetUnit.IsShell = true;
        // Flat 100 and 10 percent of 800 make 180: a hit of 100 leaves 80, and one of 90 then
        // leaves -10 and bursts the shell.
        shellRemain = flat + percentOfMaxHP * targetUnit.totalAttr.maxHP * 0.01f;
        // Taken off first, so that a second start refills the shell without counting each hit
        // twice.
        targetUnit.OnShellBlock -= Absorb;
        targetUnit.OnShellBlock += Absorb;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.InstanceDamageReceive) ?? 0;
        percentOfMaxHP = attributes.FindFloat(AttributeKey.PercentOfMaxHP) ?? 0;
        buffsAfterShell = attributes.Ids(AttributeKey.BuffsAfterShell);
        explodeRadius = attributes.FindFloat(AttributeKey.ShellExplodeRadius);
        effectExplode = attributes.FindText(AttributeKey.EffectExplode);
    }

    protected override void RemoveBuff()
    {
        targetUnit.OnShellBlock -= Absorb;

        // The flag is shared by the shells on a unit; clearing it here regardless would take it
        // from one that still holds.
        if (!HasAnotherOfItsKind())
            targetUnit.IsShell = false;
    }

    private void Absorb(float damage, DamageType type)
    {
        // A shell without a limit starts at 0, so it returns here on each hit and never bursts.
        if (!IsRunning || shellRemain <= 0 || !targetUnit.Exists() || !caster.Exists())
            return;

        shellRemain -= damage;

        if (shellRemain <= 0)
            Burst();
    }

    private void Burst()
    {
        // Comes before the buffs are given, so that damage they cause at once does not lead back
        // into Absorb.
        targetUnit.OnShellBlock -= Absorb;

        if (buffsAfterShell.Length > 0)
        {
            // Without a radius only the unit itself gets the buffs.
            if (explodeRadius is { } radius)
            {
                // The unit is among them when the shell was an enemy's.
                foreach (var enemy in gameManager.chessBoard.FindEnemiesInCircle(targetUnit.Cell, radius, caster.TeamId))
                {
                    if (enemy != targetUnit)
                        GiveBuffs(enemy);
                }
            }

            GiveBuffs(targetUnit);
        }

        Presentation.PlayParticle(effectExplode,
            targetUnit.Controller.ChessModelTransformInformation?.GetHipsPosition() ?? targetUnit.Transform.Position, gameManager);
        EndBuff();
    }

    private void GiveBuffs(BaseCharacter unit)
    {
        foreach (string id in buffsAfterShell)
            Buff(caster, unit, id);
    }
}
