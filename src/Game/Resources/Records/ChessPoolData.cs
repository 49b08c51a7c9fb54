namespace Quellmark.Game.Resources;

/// <summary>How many copies of each unit a match shares, and who draws what.</summary>
public sealed record ChessPoolData
{
    /// <summary>Multiplies the copies per unit.</summary>
    public int ChessEmitCount { get; init; }

    /// <summary>Copies of each unit, by the unit's level.</summary>
    public Dictionary<int, int> ChessDistributionByLevel { get; init => field = value ?? []; } = [];

    /// <summary>
    /// By king level: threshold to unit level, in the order of the file. A roll from 0 to 99 takes the last entry
    /// whose threshold it reaches.
    /// </summary>
    public Dictionary<int, Dictionary<int, int>> ChessDrawChanceByLevel { get; init => field = value ?? []; } = [];

    public float SSRChance { get; init; }

    public float IOChance { get; init; }
}
