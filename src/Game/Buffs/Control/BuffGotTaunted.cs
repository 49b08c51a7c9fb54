using Quellmark.Game.Units;

namespace Quellmark.Game.Buffs;

/// <summary>Makes the target attack the caster and nobody else, for as long as the caster lives.</summary>
public sealed class BuffGotTaunted : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsTaunted;

    protected override void RaiseStart(float seconds) => targetUnit.OnStartTaunted?.Invoke(seconds, caster);

    protected override void RaiseEnd() => targetUnit.OnEndTaunted?.Invoke();

    protected override void Follow(bool begins)
    {
        base.Follow(begins);
        Connect(ref caster.OnDead, EndWith, begins);
    }
}
