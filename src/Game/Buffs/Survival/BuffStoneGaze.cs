using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>
/// Under the caster's eyes the unit attacks slower and slower. Who looks away in time is free of it again; who still
/// looks back when the time of grace is over turns to stone, and stone takes more damage. When the stone ends, the
/// slowness has ended, too.
/// </summary>
public sealed class BuffStoneGaze : BaseBuffChangeAttribute
{
    private BuffLength length;
    private float updateTickInterval;
    private float slowPerTick;
    private float penaltyDuration;
    private float gazeAngle;
    private float flat;
    private float share;

    private float gazeDuration;
    private float wait;
    private float penaltyAcc;
    private float slowAccumulate;
    private StatChange slow;
    private bool targetIsStone;

    public override void StartBuff()
    {
        if (!targetUnit.Exists() || targetUnit.IsIntoStone)
            return;

        Slow(0);
        gazeDuration = length.Draw(World.Random);
        wait = penaltyAcc = 0;
        targetUnit.OnUpdateAction -= Gaze;
        targetUnit.OnUpdateAction += Gaze;
        targetUnit.OnCharacterTakeDamage -= TakeMore;
        targetUnit.OnCharacterTakeDamage += TakeMore;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        length = new BuffLength(attributes);
        updateTickInterval = attributes.RequireFloat(AttributeKey.UpdateTickInterval);
        slowPerTick = attributes.RequireFloat(AttributeKey.SlowPerTick);
        penaltyDuration = attributes.RequireFloat(AttributeKey.PenaltyDuration);
        gazeAngle = attributes.RequireFloat(AttributeKey.GazeAngle);
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        share = (attributes.FindFloat(AttributeKey.Percent) ?? 0) / 100;
    }

    protected override void Add() => slow.Add(ref Live.atkSpeed, -slowAccumulate);

    protected override void TakeBack() => slow.TakeBack(ref Live.atkSpeed);

    protected override void RemoveBuff()
    {
        targetUnit.OnUpdateAction -= Gaze;
        targetUnit.OnCharacterTakeDamage -= TakeMore;
        base.RemoveBuff();

        // The stone itself runs out by its own time.
        if (targetIsStone && targetUnit.Exists())
            targetUnit.Controller.ChessModelTransformInformation?.ResetTexture();
    }

    private void Gaze()
    {
        if (!IsRunning)
            return;

        if (!caster.Exists() || !targetUnit.Exists())
        {
            EndBuff();
            return;
        }

        if (targetIsStone || gazeDuration <= 0)
            return;

        if (wait <= 0)
        {
            Tick();
            wait += updateTickInterval;
        }

        wait -= World.Clock.DeltaTime;
        gazeDuration -= World.Clock.DeltaTime;
    }

    private void Tick()
    {
        Slow(slowAccumulate + slowPerTick);
        penaltyAcc += updateTickInterval;
        bool isGazing = 180 - Facing.Angle(caster.Transform.Forward, targetUnit.Transform.Forward) <= gazeAngle / 2;

        if (penaltyAcc < penaltyDuration)
        {
            if (!isGazing)
                Slow(0);
        }
        else if (isGazing && gazeDuration > penaltyDuration)
        {
            targetIsStone = true;
            targetUnit.Controller.IntoStoneGaze(gazeDuration - penaltyDuration, GiveBackSpeed);
        }
    }

    // Only what the gaze has taken: a haste that has ended meanwhile must not come back with the old speed.
    private void GiveBackSpeed()
    {
        if (IsRunning)
            Slow(0);
    }

    private void Slow(float by)
    {
        TakeBack();
        slowAccumulate = by;
        base.StartBuff();
    }

    private void TakeMore(float damage, DamageType type, SceneObject? source)
    {
        if (IsRunning && targetIsStone && source.Exists() && type == DamageType.Physical)
            targetUnit.OnTakeDamage(share * damage + flat, type, source, sendingDmgMessage: false);
    }
}
