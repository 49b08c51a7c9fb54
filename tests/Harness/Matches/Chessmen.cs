using Quellmark.Game.Core;
using Quellmark.Sparring;

namespace Quellmark.Harness;

/// <summary>For tests that need pieces and care only for their price: whoever it is today, he goes by a name of chess.</summary>
public static class Chessmen
{
    private static readonly int[] cheap = Tables.PiecesFor(1), dearer = Tables.PiecesFor(2);

    /// <summary>Three different pieces for one coin.</summary>
    public static int Pawn => cheap[0];

    public static int Rook => cheap[1];

    public static int Bishop => cheap[2];

    /// <summary>Two different pieces for two coins.</summary>
    public static int Queen => dearer[0];

    public static int Jester => dearer[1];

    /// <summary>To ask for others by what they are; see <see cref="Roster"/>.</summary>
    public static GameTables Tables => KnownContent.Instance.Tables;

    public static string NameOf(int unit) => Tables.configUnitData.GetConfigById(unit)!.name;
}
