namespace Quellmark.Game.Units;

/// <summary>A unit that no shop sells: summoned, or the form that a piece is turned into. It has tables of its own.</summary>
public sealed class SummonData : CharacterData
{
    public SummonData(UnitInfoData info, CharacterAttribute attribute) : base(info, attribute)
    {
    }

    public SummonData(int id, int star) : base(id, star)
    {
    }

    public override CharacterData Clone() => new SummonData(info.Clone(), attribute.Clone());
}
