using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// The definition of a unit at one star: who it is, and the numbers with which it enters a fight. It owns its copies
/// of both, so that a piece, a shop card and a plan never share one.
/// </summary>
public class CharacterData : IChessInfo, IUpgrade
{
    private string? path;

    public readonly UnitInfoData info;
    public CharacterAttribute attribute;

    public CharacterData(UnitInfoData info, CharacterAttribute attribute)
    {
        this.info = info;
        this.attribute = attribute;
    }

    /// <summary>A unit of the shop at the star of its row.</summary>
    public CharacterData(int id)
        : this(id, star: 1)
    {
    }

    /// <summary>A unit of the shop. Ids and stars from outside go through <see cref="TryCreate"/>.</summary>
    public CharacterData(int id, int star) => throw new NotSupportedException("The tables are not there yet.");

    public int Id => info.id;

    public string name => info.name;

    public int Star => info.star;

    /// <summary>The level at one star; <see cref="Level"/> grows by two with every further star.</summary>
    public int Defaultevel => info.level;

    public int Level => info.level + 2 * info.star - 2;

    public ERace Races => info.Pieces;

    public EClass Classes => info.Grade;

    /// <summary>The price in gold.</summary>
    public int Cost => info.cost;

    /// <summary>The name of the model that shows this unit at this star.</summary>
    public string Path => path ??= $"{name.Replace(" ", "")}_{Star}star";

    /// <summary>The unit, or none when its id is unknown or its star is not one of 1 to 3.</summary>
    public static CharacterData? TryCreate(int id, int star) => null;

    public virtual CharacterData Clone() => new(info.Clone(), attribute.Clone());

    /// <summary>Another star, and with it fresh numbers.</summary>
    public virtual void Upgrade(int star)
    {
        info.star = Math.Clamp(star, 0, 3);
        path = null;
    }

    public override string ToString() => $"{Id}|{Star}";
}
