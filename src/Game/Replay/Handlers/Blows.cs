/*
 * Plays the recorded actions of a fight: attacks, shots, health, mana, deaths, victory and status
 * effects. A handler finds its pieces by instance id and returns when one is missing, then writes
 * recorded values into the unit and raises the unit's events for whoever shows them. Nothing is
 * calculated about who hits or how hard; the record has decided that. What lasts for a time is
 * ended through ReplayPiece.End under a name, and beginning the same again replaces the ending
 * that was pending.
 */
using System.Globalization;
using System.Numerics;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

internal sealed class AttackHandler : ReplayDataHandler<AttackData>
{
    /// <summary>
    /// In attacks per second. They keep the length of an attack, 1 / speed, between 0.05 and 10
    /// seconds.
    /// </summary>
    private const float Slowest = 0.1f, Fastest = 20;

    protected override void Process(ReplayPlayer player, AttackData data)
    {
        if (player.GetCharacter(data.AttackerInstanceId) is not { } attacker
            || player.GetCharacter(data.DefenderInstanceId) is not { } defender)
            return;

        var (unit, target) = (attacker.Character, defender.Transform.Position);
        // NaN, zero and negative speeds fail the comparison and become 0.1, so the division below
        // stays finite; infinity becomes 20. It is set before OnStartAttack, so listeners can read
        // the speed of this attack.
        unit.totalAttr.atkSpeed = data.AttackSpeed > Slowest ? Math.Min(data.AttackSpeed, Fastest) : Slowest;
        attacker.RotateToTarget(target);
        unit.OnStartAttack?.Invoke(data.IsCritAttack ? 0 : 1, defender.Object);
        // At speed 2 the attack ends after 0.5 seconds. Another attack within that time cancels
        // this ending, and OnEndAttack is then raised for the later one.
        attacker.End(nameof(unit.OnEndAttack), 1 / unit.totalAttr.atkSpeed, () => unit.OnEndAttack?.Invoke());

        if (data.IsCritAttack)
        {
            player.World.Get<Presentation>().AddFloatingText(
                string.Create(CultureInfo.InvariantCulture, $"<i>{data.CritDamage}!</i>"), FloatingType.ERROR,
                target + 1.5f * Vector3.UnitY, duration: 1.5f, alphaDelay: 1.5f, fontSize: 45);
        }
    }
}

/// <summary>The shot only flies; what it does to its target is an action of its own.</summary>
internal sealed class LaunchAttackProjectileHandler : ReplayDataHandler<LaunchAttackProjectileData>
{
    protected override void Process(ReplayPlayer player, LaunchAttackProjectileData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId) is not { } shooter
            || player.GetCharacter(data.TargetInstanceId) is not { } target)
            return;

        var visuals = AttackVisuals.Of(shooter.Character.Data!);

        // The shot is skipped when the pool gives no object for this projectile, or one without a
        // BaseProjectile.
        if (player.World.Pools[QM_POOL.KEY].Take(visuals.Projectile)?.Get<BaseProjectile>() is not { } shot)
            return;

        // A model without transform information shoots from one unit ahead of the piece and one
        // above its origin.
        shot.Transform.Position = shooter.Object.GetInChildren<ChessModelTransformInformation>()?.GetShootPosition()
            ?? shooter.Transform.Position + shooter.Transform.Forward + Vector3.UnitY;
        shot.Init(new ActionTargetInfo(shooter.Object, target.Object));
        (shot.speed, shot.hitFxName) = (visuals.Speed, visuals.HitFx);
    }
}

internal sealed class SetHPHandler : ReplayDataHandler<SetHPData>
{
    // Far above any unit's; a bar draws a line for every 500.
    private const int Most = 100_000;

    /// <summary>
    /// The maximum only grows here: with 500, a recorded 300 leaves it, 700 raises it to 700, and
    /// 250000 raises it to 100000. The inner Math.Max keeps the upper bound from falling below the
    /// lower one, for which Math.Clamp would throw.
    /// </summary>
    protected override void Process(ReplayPlayer player, SetHPData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId)?.Character is not { totalAttr: var live } unit)
            return;

        // A replay does not say when synergies and gifts make room for more.
        int old = live.currentHP;
        (live.currentHP, live.maxHP) = (data.HPToSet, Math.Clamp(data.HPToSet, live.maxHP, Math.Max(live.maxHP, Most)));
        // Health above zero does not bring a unit back; ReplayPiece.Stand clears the flag. Falling
        // is an action of its own and checks HasFallen, so setting this first does not suppress
        // OnDead.
        unit.IsDied |= data.HPToSet < 1;
        unit.OnCurrentHPChange?.Invoke(old, data.HPToSet);
    }
}

internal sealed class SetManaHandler : ReplayDataHandler<SetManaData>
{
    protected override void Process(ReplayPlayer player, SetManaData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId)?.Character is not { totalAttr: var live } unit)
            return;

        // Read before it is overwritten, because the event reports both the old and the new value.
        int old = live.currentMana;
        live.currentMana = data.ManaToSet;
        unit.OnCurrentManaChange?.Invoke(old, data.ManaToSet);
    }
}

internal sealed class DieHandler : ReplayDataHandler<DieData>
{
    /// <summary>
    /// Fall ignores a repeat and hides the body after three seconds. The piece stays registered, so
    /// a later ResetPosition can stand it up again.
    /// </summary>
    protected override void Process(ReplayPlayer player, DieData data) => player.GetCharacter(data.CharacterInstanceId)?.Fall();
}

internal sealed class VictoryHandler : ReplayDataHandler<VictoryData>
{
    protected override void Process(ReplayPlayer player, VictoryData data)
    {
        // Pieces are walked live, so a listener of OnVictory must not add or remove one.
        foreach (var piece in player.Pieces.Where(piece => piece.Object.Tag == (data.IsBottom ? GameTag.Player : GameTag.Enemy)))
        {
            // The fallen keep their tag and their entry in Pieces, so they have to be left out
            // here.
            if (piece.HasFallen)
                continue;

            piece.Character.IsVictory = true;
            piece.Character.OnVictory?.Invoke();
        }
    }
}

internal sealed class GetStatusEffectHandler : ReplayDataHandler<GetStatusEffectData>
{
    /// <summary>
    /// The flag is set before the start event and cleared before the end event, so listeners see
    /// the new state. Slow has an event but no flag. A number without a case gets three nulls, and
    /// nothing visible happens. The event delegates are read once, at the start: who subscribes
    /// later does not hear this ending.
    /// </summary>
    protected override void Process(ReplayPlayer player, GetStatusEffectData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId) is not { Character: var unit } piece || !float.IsFinite(data.Duration))
            return;

        var status = (StatusEffectDef)data.StatusDef;

        (Action<bool>? Set, Action<float>? Started, Action? Ended) trouble = status switch
        {
            StatusEffectDef.Stun => (isOn => unit.IsStunned = isOn, unit.OnStartStun, unit.OnEndStun),
            StatusEffectDef.Slow => (null, unit.OnStartSlowed, unit.OnEndSlowed),
            StatusEffectDef.Root => (isOn => unit.IsRooted = isOn, unit.OnStartRooted, unit.OnEndRooted),
            StatusEffectDef.Silence => (isOn => unit.IsSilenced = isOn, unit.OnStartSilence, unit.OnEndSilence),
            StatusEffectDef.Petrify => (isOn => unit.IsIntoStone = isOn, unit.OnStartPetrified, unit.OnEndPetrified),
            StatusEffectDef.Disarmed => (isOn => unit.IsDisarmed = isOn, unit.OnStartDisarmed, unit.OnEndDisarmed),
            _ => (null, null, null),
        };

        trouble.Set?.Invoke(true);
        trouble.Started?.Invoke(data.Duration);

        // The key is the status, so different ones run side by side while the same one starts
        // over: a stun of 2 seconds at 0 and another at 1 end together at 3, with one end event.
        piece.End($"{status}", data.Duration, () =>
        {
            trouble.Set?.Invoke(false);
            trouble.Ended?.Invoke();
        });
    }
}
