namespace Quellmark.Game.Core;

/// <summary>Finds the texts of tables and keeps them, with their faults, in the order in which they were asked for.</summary>
public sealed class TableFolder(Engine.Resources resources)
{
    private readonly List<TableText> texts = [];

    public IReadOnlyList<TableText> Texts => texts;

    internal TableText Share(string name) => Read(QMConfigManager.CONF_PATH_SHARE + name);

    internal TableText ClientOnly(string name) => Read(QMConfigManager.CONF_PATH_CLIENT_ONLY + name);

    private TableText Read(string path)
    {
        var text = resources.ReadReplaceable(path) is { } lines ? TableText.FromLines(path, lines) : TableText.Missing(path);
        texts.Add(text);
        return text;
    }
}

/// <summary>
/// Every table of the game. A set never changes: who replaces a table makes another set with it. So worlds may share
/// one, and whoever holds a table keeps reading what it read before.
/// </summary>
public sealed record GameTables(TableFolder Folder)
{
    public ConfigKing configKing { get; init; } = new(Folder.Share("ConfigKing"));
    public ConfigSSR configSSR { get; init; } = new(Folder.Share("ConfigSSR"));

    public ConfigUnitInfoData configUnitData { get; init; } = new(Folder.ClientOnly("ConfigUnitInfoData"));
    public ConfigCharacterAttribute configCharacterAttribute { get; init; } = new(Folder.ClientOnly("ConfigCharacterAttribute"));
    public ConfigCharacterAttribute configSummonAttribute { get; init; } = new(Folder.ClientOnly("ConfigSummonAttribute"));
    public ConfigGamePhases configGamePhases { get; init; } = new(Folder.ClientOnly("ConfigGamePhases"));
    public ConfigExp configExp { get; init; } = new(Folder.ClientOnly("ConfigExp"));
    public ConfigBuffClass configBuffClass { get; init; } = new(Folder.ClientOnly("ConfigBuffClass"));
    public ConfigBuffClassNew configBuffClassNew { get; init; } = new(Folder.ClientOnly("ConfigBuffClassNew"));
    public ConfigBuffRace configBuffRace { get; init; } = new(Folder.ClientOnly("ConfigBuffRace"));
    public ConfigBuffRaceNew configBuffRaceNew { get; init; } = new(Folder.ClientOnly("ConfigBuffRaceNew"));
    public ConfigProjectileData configProjectiles { get; init; } = new(Folder.ClientOnly("ConfigProjectiles"));
    public ConfigEffect configEffect { get; init; } = new(Folder.ClientOnly("ConfigEffect"));
    public ConfigUnitInfoData configUnitSummonData { get; init; } = new(Folder.ClientOnly("ConfigUnitSummonData"));
    public ConfigQuickChatData configQuickChat { get; init; } = new(Folder.ClientOnly("ConfigQuickChat"));
    public ConfigListBot configListBot { get; init; } = new(Folder.ClientOnly("ConfigListBot"));
    public ConfigEffectSummon configEffectSummon { get; init; } = new(Folder.ClientOnly("ConfigEffectSummon"));
}
