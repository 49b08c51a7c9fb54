namespace Quellmark.Game.Buffs;

/// <summary>While it runs, enemies can put no buffs on the unit. Those that it has go on.</summary>
public sealed class BuffImmuneToEnemyMagic : BaseBuffExecutioner
{
    public override void StartBuff() => targetUnit.IsImmuneToEnemyMagic = true;

    protected override void RemoveBuff()
    {
        if (!HasAnotherOfItsKind())
            targetUnit.IsImmuneToEnemyMagic = false;
    }
}
