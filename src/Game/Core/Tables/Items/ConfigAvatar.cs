namespace Quellmark.Game.Core;

/// <summary>The pictures that stand beside a player's name.</summary>
public sealed class ConfigAvatar(TableText text)
    : VNConfigDataTable<int, ConfigAvatarRecord>(text, static row => new(row), static row => row.id, needed: 0)
{
    public ConfigAvatarRecord? GetConfigById(int id) => Find(id);

    public ConfigAvatarRecord? GetConfigByCatalogId(string id) => Records.FirstOrDefault(avatar => avatar.catalogItemId == id);
}

public sealed class ConfigAvatarRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string catalogItemId = row.Text();
    public readonly string title = row.Text();
    public readonly string icon = row.Text();
    public readonly int rarity = row.Int();
}

/// <summary>The frames around these pictures; seasons give them away.</summary>
public sealed class ConfigAvatarFrame(TableText text)
    : VNConfigDataTable<int, ConfigAvatarFrameRecord>(text, static row => new(row), static row => row.id)
{
    public ConfigAvatarFrameRecord? GetConfigById(int id) => Find(id);
}

public sealed class ConfigAvatarFrameRecord(TableRow row)
{
    public readonly int id = row.Int();
    public readonly string icon = row.Text();

    /// <summary>An effect that lies over the frame; empty for none.</summary>
    public readonly string effect = row.Text();
}
