using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>The units: one table has those of the shop, another those that only abilities call.</summary>
public sealed class ConfigUnitInfoData(TableText text)
    : VNConfigDataTable<int, UnitInfoDataRecord>(text, static row => new(row), static row => row.id)
{
    private const string Ultimate = nameof(ItemRarity.Ultimate);

    /// <summary>A copy that belongs to the caller, or null for an unknown unit.</summary>
    public UnitInfoData? GetConfigById(int id) => Find(id) is { } row ? new UnitInfoData(row) : null;

    /// <summary>How many units everybody can draw.</summary>
    public int CountNormalChess() => Records.Count(unit => unit.isLock != 1 && unit.rarity != Ultimate);

    /// <summary>How many units only their owners can draw.</summary>
    public int CountUltimateChess() => Records.Count(unit => unit.isLock != 1 && unit.rarity == Ultimate);
}

public sealed class UnitInfoDataRecord(TableRow row)
{
    public readonly int id = row.Int();

    /// <summary>Without its blanks it also names the models.</summary>
    public readonly string name = row.Text();

    public readonly EClass grades = row.Flags<EClass>();
    public readonly ERace pieces = row.Flags<ERace>();

    /// <summary>The tier in which the unit is drawn.</summary>
    public readonly int level = row.Int();

    public readonly int star = row.Int();
    public readonly int cost = row.Int();

    /// <summary>1 keeps the unit out of the shop.</summary>
    public readonly int isLock = row.Int();

    /// <summary>The name of an <see cref="ItemRarity"/>.</summary>
    public readonly string rarity = row.Text();

    public readonly int useMana = row.Int();

    /// <summary>The races one by one.</summary>
    public List<ERace> Races => pieces.SplitFlagEnumToList();

    /// <summary>The classes one by one.</summary>
    public List<EClass> Classes => grades.SplitFlagEnumToList();
}

/// <summary>A unit of the table at a star of its own.</summary>
public sealed class UnitInfoData(UnitInfoDataRecord row)
{
    public int star = row.star;

    public int id => row.id;

    public string name => row.name;

    public EClass Grade => row.grades;

    public ERace Pieces => row.pieces;

    public int level => row.level;

    public int cost => row.cost;

    public int isLock => row.isLock;

    public string rarity => row.rarity;

    public int useMana => row.useMana;

    public UnitInfoData Clone() => new(row) { star = star };
}
