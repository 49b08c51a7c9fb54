namespace Quellmark.Game.Buffs;

/// <summary>Does nothing but be there: to be seen, counted and searched for.</summary>
public sealed class BuffDummy : BaseBuffExecutioner
{
    public override void StartBuff()
    {
    }
}
