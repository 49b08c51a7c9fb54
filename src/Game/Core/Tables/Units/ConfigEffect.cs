namespace Quellmark.Game.Core;

/// <summary>How the normal attacks of the shop's units look.</summary>
public sealed class ConfigEffect(TableText text)
    : VNConfigDataTable<int, ConfigEffectRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigEffectRecord? GetConfigById(int id) => Find(id);
}

/// <summary>The same for the units that abilities call.</summary>
public sealed class ConfigEffectSummon(TableText text)
    : VNConfigDataTable<int, ConfigEffectRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigEffectRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigEffectRecord(TableRow row)
{
    /// <summary>In a name's place: the default projectile or hit effect.</summary>
    public const string Default = "0";

    public readonly int id = row.Int();

    /// <summary>For human eyes.</summary>
    public readonly string Hero = row.Text();

    /// <summary>Below 1 it means 10.</summary>
    public readonly int projectileSpeed = row.Int();

    public readonly string projectile = row.Text();
    public readonly string hitFx = row.Text();
}
