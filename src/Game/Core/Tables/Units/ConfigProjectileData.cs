/*
 * Reads the kinds of projectiles into records that are found by number, each field taking the next
 * column in turn.
 */
namespace Quellmark.Game.Core;

/// <summary>Kinds of projectiles.</summary>
public sealed class ConfigProjectileData(TableText text)
    : VNConfigDataTable<int, ConfigProjectileRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigProjectileRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigProjectileRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string name = row.Text();
    public readonly string type = row.Text();

    /// <summary>Seconds of flight.</summary>
    public readonly float trajectoryDuration = row.Float();

    public readonly string soundFX = row.Text();
    /// <summary>
    /// An empty cell is not a missing one: it does not parse as a number and breaks the row, so 0
    /// has to be written out.
    /// </summary>
    public readonly int idParticle = row.Int();
    public readonly int hitPartile = row.Int();
    public readonly string ExtraData = row.Text();
}
