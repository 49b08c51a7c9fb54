using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>
/// The definition of a unit at one star: who it is, and the numbers with which it enters a fight. It owns its copies
/// of both, so that a piece, a shop card and a plan never share one.
/// </summary>
public class CharacterData : IChessInfo
{
    private string? path;

    public readonly UnitInfoData info;
    public CharacterAttribute attribute;

    public CharacterData(UnitInfoData info, CharacterAttribute attribute)
    {
        this.info = info;
        this.attribute = attribute;
    }

    /// <summary>A unit of the shop, which must be in the tables. Ids and stars from outside go through <see cref="TryCreate"/>.</summary>
    public CharacterData(int id, int star = 1)
        : this(Known(QMConfigManager.Tables.configUnitData.GetConfigById(id), id), new CharacterAttribute()) => Upgrade(star);

    public int Id => info.id;

    public string name => info.name;

    public int Star => info.star;

    /// <summary>The level at one star; <see cref="Level"/> grows by two with every further star.</summary>
    public int Defaultevel => info.level;

    public int Level => info.level + 2 * info.star - 2;

    public ERace Races => info.Pieces;

    public EClass Classes => info.Grade;

    /// <summary>The price in gold, and what a sale brings: two more for every further star.</summary>
    public int Cost => info.cost + 2 * Math.Max(0, info.star - 1);

    /// <summary>The name of the model that shows this unit at this star.</summary>
    public string Path => path ??= $"{SpriteBook.ModelOf(name)}_{Star}star";

    /// <summary>The unit, or none when the tables do not know it or have no numbers for this star.</summary>
    public static CharacterData? TryCreate(int id, int star)
    {
        if (QMConfigManager.Tables.configUnitData.GetConfigById(id) is not { } info)
            return null;

        info.star = star;
        return CharacterAttributeDispatcher.GetCharacterAttribute(info) is { } numbers ? new CharacterData(info, numbers) : null;
    }

    /// <summary>Units that anybody may be offered, drawn one by one: the same can come twice.</summary>
    public static List<CharacterData> GetRandomCharacters(int count)
    {
        var open = QMConfigManager.Tables.configUnitData.Records.Where(unit => unit.isLock == 0).ToList();
        return [.. Enumerable.Range(0, count).Select(_ => new CharacterData(World.Current.Random.Pick(open).id))];
    }

    public virtual CharacterData Clone() => new(info.Clone(), attribute.Clone());

    /// <summary>Another star, and with it fresh numbers.</summary>
    public void Upgrade(int star)
    {
        info.star = Math.Clamp(star, 0, 3);
        path = null;
        attribute = FindAttribute() ?? throw new ArgumentException($"Unit {Id} has no numbers for star {star}.");
    }

    public override string ToString() => $"{Id}|{Star}";

    protected virtual CharacterAttribute? FindAttribute() => CharacterAttributeDispatcher.GetCharacterAttribute(info);

    protected static UnitInfoData Known(UnitInfoData? info, int id) => info ?? throw new ArgumentException($"There is no unit {id}.");
}
