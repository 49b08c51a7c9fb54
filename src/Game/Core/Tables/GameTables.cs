/*
 * Builds the game's set of configuration tables from text, where a replacement text may stand in
 * for the built-in one. Constructing a GameTables runs its property initializers from top to
 * bottom; each asks the TableFolder for one text through Share or ClientOnly and passes it to the
 * constructor of its table. The folder looks for a replacement first, if that is allowed, and
 * otherwise takes the built-in text. It records what it read but does not reuse it, so a second
 * set constructed over the same folder reads again and lengthens the same list.
 */
namespace Quellmark.Game.Core;

/// <summary>Finds the texts of tables and keeps them, with their faults, in the order in which they were asked for.</summary>
public sealed class TableFolder(Engine.Resources resources, bool areReplaceable = true)
{
    private readonly List<TableText> texts = [];

    /// <summary>
    /// This is the live list, not a copy: it grows while a GameTables is being constructed and is
    /// complete only afterwards.
    /// </summary>
    public IReadOnlyList<TableText> Texts => texts;

    /// <summary>
    /// The name is put straight behind the prefix, with nothing inserted between them.
    /// </summary>
    internal TableText Share(string name) => Read(QMConfigManager.CONF_PATH_SHARE + name);

    internal TableText ClientOnly(string name) => Read(QMConfigManager.CONF_PATH_CLIENT_ONLY + name);

    private TableText Read(string path)
    {
        // Only null leads on to the built-in text here. A replacement that is cut off or
        // unreadable comes back as a closed TableText, which is not null, so its reason stays on
        // record.
        var text = (areReplaceable ? ReadOwn() : null) ?? ReadBuiltIn();
        // Added before the table is made from it, so a text is listed even if it is missing or its
        // table then fails to construct.
        texts.Add(text);
        return text;

        TableText? ReadOwn()
        {
            try
            {
                // The cut-off test has to come before FromLines, or a half-written last row would
                // be taken for a real one. Both outcomes get ReadBuiltIn as a function to fall
                // back on.
                return resources.ReadReplacement(path) is not { } lines ? null
                    : IsCutOff(lines) ? TableText.Closed(path, "its last line is cut off", ReadBuiltIn)
                    : TableText.FromLines(path, lines, ReadBuiltIn);
            }
            catch (Exception failure) when (Engine.IFiles.IsRefusal(failure))
            {
                // The full stop is trimmed so that the reason reads like the fixed one above,
                // which has none. Exceptions that are not refusals pass through and end the
                // construction of the set.
                return TableText.Closed(path, failure.Message.TrimEnd('.'), ReadBuiltIn);
            }
        }

        // Somebody is writing it just now, or his disk was full.
        static bool IsCutOff(string lines) =>
            !lines.EndsWith('\n') && lines.Split('\n') is [var header, .., var last] && last.Count('\t') < header.Count('\t');

        // Gives a TableText even when there is no built-in text, so Read has no null to return.
        TableText ReadBuiltIn() => resources.Read(path) is { } lines ? TableText.FromLines(path, lines) : TableText.Missing(path);
    }
}

/// <summary>
/// Every table of the game. A set never changes: who replaces a table makes another set with it. So worlds may share
/// one, and whoever holds a table keeps reading what it read before.
/// </summary>
public sealed record GameTables(TableFolder Folder)
{
    /// <summary>
    /// A copy made using "with" takes over the tables already built and does not run these
    /// initializers again. Nothing is read anew, and Folder.Texts still lists the texts of the
    /// first construction, not that of a table put in later.
    /// </summary>
    public ConfigAccountLevel configAccountLevel { get; init; } = new(Folder.Share("ConfigAccountLevel"));
    public ConfigChestShop configChestShop { get; init; } = new(Folder.Share("ConfigChestShop"));
    public ConfigGoldShop configGoldShop { get; init; } = new(Folder.Share("ConfigGoldShop"));
    public ConfigGemShop configGemShop { get; init; } = new(Folder.Share("ConfigGemShop"));
    public ConfigEmoteShop configEmoteShop { get; init; } = new(Folder.Share("ConfigEmoteShop"));
    public ConfigBoosterShop configBooster { get; init; } = new(Folder.Share("ConfigBoosterShop"));
    public ConfigDailyDeal configDailyDeal { get; init; } = new(Folder.Share("ConfigDailyDeal"));
    public ConfigSpecialOfferProduct configSpecialOfferProduct { get; init; } = new(Folder.Share("ConfigSpecialOfferProduct"));
    public ConfigSpecialOfferReward configSpecialOfferReward { get; init; } = new(Folder.Share("ConfigSpecialOfferReward"));
    public ConfigTierProduct configTierProduct { get; init; } = new(Folder.Share("ConfigTierProduct"));
    public ConfigTierPack configTierPack { get; init; } = new(Folder.Share("ConfigTierPack"));
    public ConfigLevelProduct configLevelProduct { get; init; } = new(Folder.Share("ConfigLevelProduct"));
    public ConfigLevelPack configLevelPack { get; init; } = new(Folder.Share("ConfigLevelPack"));
    public ConfigClan configClan { get; init; } = new(Folder.Share("ConfigClan"));
    public ConfigOpenChest configOpenChest { get; init; } = new(Folder.Share("ConfigOpenChest"));
    public ConfigGlobalSetting configGlobalSetting { get; init; } = new(Folder.Share("ConfigGlobalSetting"));
    public ConfigKing configKing { get; init; } = new(Folder.Share("ConfigKing"));
    public ConfigArena configArena { get; init; } = new(Folder.Share("ConfigArena"));
    public ConfigAvatar configAvatar { get; init; } = new(Folder.Share("ConfigAvatar"));
    public ConfigExclusiveItem configExclusiveItem { get; init; } = new(Folder.Share("ConfigExclusiveItem"));
    public ConfigLeagueMatch configLeagueMatch { get; init; } = new(Folder.Share("ConfigLeagueMatch"));
    /// <summary>
    /// The static lowRank and highRank of this type take the first and second row from
    /// QMConfigManager.Tables, not from the set at hand, so the order of the rows matters.
    /// </summary>
    public ConfigMatchmaking configMatchmaking { get; init; } = new(Folder.Share("ConfigMatchmaking"));
    public ConfigAvatarFrame configAvatarFrame { get; init; } = new(Folder.Share("ConfigAvatarFrame"));
    public ConfigSSR configSSR { get; init; } = new(Folder.Share("ConfigSSR"));
    public ConfigSocialReward configSocialReward { get; init; } = new(Folder.Share("ConfigSocialReward"));
    public ConfigDailyTournament ConfigDailyTournament { get; init; } = new(Folder.Share("ConfigDailyTournament"));

    /// <summary>
    /// From here on the texts come from the client-only path. They follow the shared ones in
    /// Folder.Texts, because that order is the order of these declarations.
    /// </summary>
    public ConfigBadNickname configBadWord { get; init; } = new(Folder.ClientOnly("ConfigBadNickname"));
    public ConfigCountry configCountry { get; init; } = new(Folder.ClientOnly("ConfigCountry"));
    public ConfigTip configTip { get; init; } = new(Folder.ClientOnly("ConfigTip"));
    public ConfigUnitInfoData configUnitData { get; init; } = new(Folder.ClientOnly("ConfigUnitInfoData"));
    public ConfigCharacterAttribute configCharacterAttribute { get; init; } = new(Folder.ClientOnly("ConfigCharacterAttribute"));
    /// <summary>
    /// Same type as configCharacterAttribute but a text of its own, so a change to how that type
    /// reads its columns affects both.
    /// </summary>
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
    public ConfigLeaguesReward configLeaguesReward { get; init; } = new(Folder.ClientOnly("ConfigLeaguesReward"));
    public ConfigFeatureUnlock configFeatureUnlock { get; init; } = new(Folder.ClientOnly("ConfigFeatureUnlock"));
}
