/*
 * Holds two unrelated tables: the limits for clans, and the countries keyed by `code`. Clan limits
 * are read through `record`, while the country table adds no lookup of its own to those of its
 * base class.
 */
namespace Quellmark.Game.Core;

/// <summary>The limits of a clan, in the first row.</summary>
public sealed class ConfigClan(TableText text)
    : VNConfigDataTable<int, ConfigClanRecord>(text, static row => new(row), static row => row.id)
{
    /// <summary>
    /// Takes whichever row comes first, without looking at its `id`: with rows 5 and 0 in that
    /// order, row 5 counts. It is null when the table has no rows, so callers must handle that.
    /// </summary>
    public ConfigClanRecord? record => Records.FirstOrDefault();
}

public sealed class ConfigClanRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly int levelRequired = row.Int();
    public readonly int goldRequired = row.Int();
    public readonly int minClanName = row.Int();
    public readonly int maxClanName = row.Int();
    public readonly int maxDescription = row.Int();
    public readonly int maxRankPoint = row.Int();
    public readonly int maxMember = row.Int();
    public readonly int maxApplication = row.Int();
    public readonly int maxSendMail = row.Int();
    public readonly int timeMailCooldownByHour = row.Int();
}

/// <summary>The countries and their flags.</summary>
public sealed class ConfigCountry(TableText text)
    : VNConfigDataTable<string, ConfigCountryRecord>(text, static row => new(row), static row => row.code);

public sealed class ConfigCountryRecord(TableRow row)
{
    public readonly string code = row.Text();
    public readonly string countryName = row.Text();
    public readonly string iconName = row.Text();
}
