namespace Quellmark.Game.Buffs;

/// <summary>
/// Puts its target under a status: a flag that the rest of the fight goes by, and events for those who show it. Where
/// several such buffs overlap, the flag stays until the last one ends; the events come with each.
/// </summary>
public abstract class BuffGotStatus : BaseBuffExecutioner
{
    private BuffLength length;

    protected abstract ref bool Flag { get; }

    public override void StartBuff()
    {
        Flag = true;
        RaiseStart(length.Draw(World.Random));
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes) => length = new BuffLength(attributes);

    protected override void RemoveBuff()
    {
        RaiseEnd();

        if (!HasAnotherOfItsKind())
            Flag = false;
    }

    protected abstract void RaiseStart(float seconds);

    protected abstract void RaiseEnd();
}

public sealed class BuffGotStunned : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsStunned;

    protected override void RaiseStart(float seconds) => targetUnit.OnStartStun?.Invoke(seconds);

    protected override void RaiseEnd() => targetUnit.OnEndStun?.Invoke();
}

public sealed class BuffGotSilenced : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsSilenced;

    protected override void RaiseStart(float seconds) => targetUnit.OnStartSilence?.Invoke(seconds);

    protected override void RaiseEnd() => targetUnit.OnEndSilence?.Invoke();
}

public sealed class BuffGotRooted : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsRooted;

    protected override void RaiseStart(float seconds) => targetUnit.OnStartRooted?.Invoke(seconds);

    protected override void RaiseEnd() => targetUnit.OnEndRooted?.Invoke();
}

public sealed class BuffGotGhost : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsGhost;

    protected override void RaiseStart(float seconds) => targetUnit.OnStartGhost?.Invoke(seconds);

    protected override void RaiseEnd() => targetUnit.OnEndGhost?.Invoke();
}

public sealed class BuffGotDisarmed : BuffGotStatus
{
    protected override ref bool Flag => ref targetUnit.IsDisarmed;

    // The only status that does not wait for the last buff of its kind: whoever gets a weapon back has a weapon.
    protected override void RemoveBuff()
    {
        Flag = false;
        RaiseEnd();
    }

    protected override void RaiseStart(float seconds) => targetUnit.OnStartDisarmed?.Invoke(seconds);

    protected override void RaiseEnd() => targetUnit.OnEndDisarmed?.Invoke();
}
