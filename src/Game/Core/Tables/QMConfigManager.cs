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

    public static ConfigKing configKing => Tables.configKing;
    public static ConfigSSR configSSR => Tables.configSSR;
    public static ConfigUnitInfoData configUnitData => Tables.configUnitData;
    public static ConfigCharacterAttribute configCharacterAttribute => Tables.configCharacterAttribute;
    public static ConfigCharacterAttribute configSummonAttribute => Tables.configSummonAttribute;
    public static ConfigGamePhases configGamePhases => Tables.configGamePhases;
    public static ConfigExp configExp => Tables.configExp;
    public static ConfigBuffClass configBuffClass => Tables.configBuffClass;
    public static ConfigBuffClassNew configBuffClassNew => Tables.configBuffClassNew;
    public static ConfigBuffRace configBuffRace => Tables.configBuffRace;
    public static ConfigBuffRaceNew configBuffRaceNew => Tables.configBuffRaceNew;
    public static ConfigProjectileData configProjectiles => Tables.configProjectiles;
    public static ConfigEffect configEffect => Tables.configEffect;
    public static ConfigUnitInfoData configUnitSummonData => Tables.configUnitSummonData;
    public static ConfigQuickChatData configQuickChat => Tables.configQuickChat;
    public static ConfigListBot configListBot => Tables.configListBot;
    public static ConfigEffectSummon configEffectSummon => Tables.configEffectSummon;

    /// <summary>Reads every table anew, which also undoes what <see cref="LoadConfigByTextAssets"/> has replaced.</summary>
    public static GameTables LoadAllConfigLocal()
    {
        var world = World.Current;
        var tables = world.Set(new GameTables(new TableFolder(world.Resources)));

        foreach (var text in tables.Folder.Texts)
            LogFaults("Load config", text);

        return tables;
    }

    private static void LogFaults(string action, TableText text)
    {
        if (text.IsMissing)
            World.Current.Log.Info($"{text.Name} not found or not readable");

        // The log counts records, an editor counts lines: the first record stands in line 2.
        foreach (var fault in text.Faults)
            World.Current.Log.Error($"{action} {fault.File} line {fault.Line - 1} error {fault.Place} \"{fault.Value}\": {fault.Consequence}");
    }
}
