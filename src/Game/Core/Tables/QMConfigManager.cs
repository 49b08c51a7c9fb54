using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// The tables of the current world. They are loaded when somebody asks for the first one; a world can also be given
/// the tables of another one: <c>world.Set(QMConfigManager.Tables)</c>.
/// </summary>
public static class QMConfigManager
{
    public const string CONF_PATH_SHARE = "Configs/Share/";
    public const string CONF_PATH_CLIENT_ONLY = "Configs/ClientOnly/";

    public static GameTables Tables => World.Current.Find<GameTables>() ?? LoadAllConfigLocal();

    /// <summary>Reads every table anew, which also undoes what <see cref="LoadConfigByTextAssets"/> has replaced.</summary>
    public static GameTables LoadAllConfigLocal() => Load(new TableFolder(World.Current.Resources));

    /// <summary>Reads the tables with which the game came, whatever a host has made of them: its lessons count on their prices.</summary>
    public static GameTables LoadBuiltIn() => Load(new TableFolder(World.Current.Resources, areReplaceable: false));

    /// <summary>
    /// Puts the match and unit tables of a download in the place of the built-in ones. They are sent under the names
    /// of their classes; texts with other names are not meant for the tables. One by which no match can be played
    /// replaces nothing.
    /// </summary>
    public static void LoadConfigByTextAssets(IEnumerable<(string Name, string Text)> assets)
    {
        foreach (var (name, lines) in assets)
        {
            var text = TableText.FromLines(name, lines, replaced: () => TableText.Missing(name));
            var tables = With(text, Tables) ?? Tables;
            LogFaults("Load textasset", text);

            if (text.IsReplacement && text.Count > 0)
                World.Current.Set(tables);
        }
    }

    /// <summary>
    /// Replaces the rewards of a season by those that the back end sends, unless any of it cannot be read. Of two rows for one rank the
    /// first counts.
    /// </summary>
    public static void LoadLeaguesRewardFromJson(string json)
    {
        var text = TableText.FromJson(nameof(ConfigLeaguesRewardRecord), json);
        var rewards = new ConfigLeaguesReward(text);

        if (text.Faults.Find(static fault => fault.Place != "key") is { } fault)
            World.Current.Log.Error($"{text.Name} Load Json Failed!. Error: {fault}");
        else
            World.Current.Set(Tables with { configLeaguesReward = rewards });
    }

    // None for a text whose name is that of no table which a download may replace.
    private static GameTables? With(TableText text, GameTables tables) => text.Name switch
    {
        nameof(ConfigGamePhases) => tables with { configGamePhases = new(text) },
        nameof(ConfigUnitInfoData) => tables with { configUnitData = new(text) },
        nameof(ConfigCharacterAttribute) => tables with { configCharacterAttribute = new(text) },
        nameof(ConfigProjectileData) => tables with { configProjectiles = new(text) },
        nameof(ConfigBuffClass) => tables with { configBuffClass = new(text) },
        nameof(ConfigBuffClassNew) => tables with { configBuffClassNew = new(text) },
        nameof(ConfigBuffRace) => tables with { configBuffRace = new(text) },
        nameof(ConfigBuffRaceNew) => tables with { configBuffRaceNew = new(text) },
        _ => null,
    };

    private static GameTables Load(TableFolder folder)
    {
        var tables = World.Current.Set(new GameTables(folder));

        foreach (var text in folder.Texts)
            LogFaults("Load config", text);

        return tables;
    }

    private static void LogFaults(string action, TableText text)
    {
        if (text.IsMissing)
            World.Current.Log.Info($"{text.Name} not found or not readable");

        // The log counts records, an editor counts lines: the first record stands in line 2.
        foreach (var fault in text.Faults)
            World.Current.Log.Error(
                $"{action} {fault.File} line {fault.Line - 1} error {fault.Place} \"{fault.Value}\": {fault.Consequence}");

        if (text.Refusal is not null)
            World.Current.Log.Error($"{action} {text.Name} error: {text.Refusal}. The table that it should replace stays in force.");
    }
}
