using Quellmark.Game.Wire;

namespace Quellmark.Game.Units;

/// <summary>A unit's row as a value of its own: changing it changes no table.</summary>
public sealed class UnitInfoData
{
    private string _grades = "", _pieces = "";

    public int id;
    public string name = "";
    public int level;
    public int star;

    /// <summary>The price in gold.</summary>
    public int cost;
    public string rarity = "";
    public int useMana;

    /// <summary>0 when the unit may be offered at random.</summary>
    public int isLock;

    /// <summary>Class names joined by "&amp;".</summary>
    public string grades
    {
        get => _grades;
        set
        {
            _grades = value;
            Grade = Flags<EClass>(value);
        }
    }

    /// <summary>Race names joined by "&amp;".</summary>
    public string pieces
    {
        get => _pieces;
        set
        {
            _pieces = value;
            Pieces = Flags<ERace>(value);
        }
    }

    public EClass Grade { get; private set; }

    public ERace Pieces { get; private set; }

    /// <summary>Everything but the lock, which belongs to the shop.</summary>
    public UnitInfoData Clone()
    {
        var copy = (UnitInfoData)MemberwiseClone();
        copy.isLock = 0;
        return copy;
    }

    private static T Flags<T>(string names) where T : struct, Enum => Enum.TryParse(names.Replace('&', ','), out T flags) ? flags : default;
}
