/*
 * Gives interface texts and table names in the current language by asking the current world's
 * terms. The UI_ properties pass their own name as the term, while a name from the config tables
 * first becomes a term in TermOfName; both ways end in Translate. Nothing is cached here, so a
 * text that a caller has kept does not follow a later change of language.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game;

/// <summary>The terms that code needs most often, in the player's language of this moment.</summary>
public static class ScriptLocalization
{
    public static string UI_AUTHENTICATE => Translate("UI_AUTHENTICATE");
    public static string UI_BLANK_NICKNAME => Translate("UI_BLANK_NICKNAME");
    public static string UI_CHECK_PLAYER_DATA => Translate("UI_CHECK_PLAYER_DATA");
    public static string UI_FULL_CHEST => Translate("UI_FULL_CHEST");
    public static string UI_INPUT_NICKNAME => Translate("UI_INPUT_NICKNAME");
    public static string UI_NICKNAME_BAD => Translate("UI_NICKNAME_BAD");
    public static string UI_NICKNAME_LENGTH => Translate("UI_NICKNAME_LENGTH");
    public static string UI_NICKNAME_SAME_OLD => Translate("UI_NICKNAME_SAME_OLD");
    public static string UI_NO => Translate("UI_NO");
    public static string UI_NOT_ENOUGH_GOLD => Translate("UI_NOT_ENOUGH_GOLD");
    public static string UI_OK => Translate("UI_OK");
    public static string UI_RARITY_COMMON => Translate("UI_RARITY_COMMON");
    public static string UI_RARITY_EPIC => Translate("UI_RARITY_EPIC");
    public static string UI_RARITY_LEGENDARY => Translate("UI_RARITY_LEGENDARY");
    public static string UI_RARITY_RARE => Translate("UI_RARITY_RARE");
    public static string UI_VERSION => Translate("UI_VERSION");
    public static string UI_WARNING => Translate("UI_WARNING");
    public static string UI_YES => Translate("UI_YES");

    /// <summary>What the player calls a thing that the tables know by this name.</summary>
    public static string GetLocalizeWithName(string name) => Translate(TermOfName(name));

    /// <summary>Nothing when there is none with this id.</summary>
    public static string NameOfTournament(int id) =>
        QMConfigManager.Tables.ConfigDailyTournament.GetConfigByID(id) is { } tournament ? GetLocalizeWithName(tournament.name) : "";

    /// <summary>
    /// The culture plays no part in the upper case, so a term is the same on any machine: "Gold
    /// Cup" gives GOLD_CUP_NAME. Only spaces are replaced; a hyphen stays, and two spaces give two
    /// underscores.
    /// </summary>
    public static string TermOfName(string name) => $"{name.Replace(' ', '_').ToUpperInvariant()}_NAME";

    /// <summary>
    /// The world is looked up at the moment of the call, so one must be current before a text is
    /// read.
    /// </summary>
    private static string Translate(string term) => World.Current.Terms.Translate(term);
}
