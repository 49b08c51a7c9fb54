/*
 * Checks the texts that players read from two sides. Rules over the tables and enums build the
 * terms to be asked for and look them up in English; rules over the files under Terms go through
 * the single lines, to compare places, find doubled terms and test letters. English is kept in the
 * World and shared with the rules of the tutorial. Lines reads its file at each call and keeps
 * line numbers and doubles, which those rules need.
 */
using System.Text.RegularExpressions;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What players read.</summary>
public static partial class TermRules
{
    private const string Unwritten = "has no text in English, so the player reads the term itself";

    internal const string Undrawn = "is in no font, so the player reads a question mark";

    /// <summary>
    /// The first access reads the file and puts the Terms into the World; later ones find them
    /// there. Adding terms to it would change the outcome of other rules.
    /// </summary>
    internal static Terms English => World.Current.Find<Terms>() ?? World.Current.Set(Read("Terms/English"));

    /// <summary>
    /// Titles and names become terms through NameOf. The desc and tip columns are looked up as they
    /// stand, so they have to hold whole terms. Unit ids and KeyLocalize only get a prefix: unit 12
    /// asks for ChessName/CHESS_NAME_12.
    /// </summary>
    public static IEnumerable<ContentFault> EveryNameInTheTablesIsWritten() =>
    [
        .. Tables.configUnitData.Records.SelectMany(unit => Missing(Tables.configUnitData, unit, $"ChessName/CHESS_NAME_{unit.id}")),
        .. Tables.configChestShop.Records.SelectMany(chest => Missing(Tables.configChestShop, chest, NameOf(chest.title))),
        .. Tables.configGoldShop.Records.SelectMany(pack => Missing(Tables.configGoldShop, pack, NameOf(pack.title))),
        .. Tables.configEmoteShop.Records.SelectMany(emote => Missing(Tables.configEmoteShop, emote, NameOf(emote.title))),
        .. Tables.configBooster.Records
            .SelectMany(booster => Missing(Tables.configBooster, booster, NameOf(booster.title), NameOf(booster.description))),
        .. Tables.ConfigDailyTournament.Records
            .SelectMany(cup => Missing(Tables.ConfigDailyTournament, cup, NameOf(cup.name))),
        .. Tables.configArena.Records.SelectMany(arena => Missing(Tables.configArena, arena, NameOf(arena.name))),
        .. Tables.configAvatar.Records.SelectMany(avatar => Missing(Tables.configAvatar, avatar, NameOf(avatar.title))),
        .. Tables.configLeagueMatch.Records.SelectMany(rank => Missing(Tables.configLeagueMatch, rank, NameOf(rank.rankName))),
        .. Tables.configSocialReward.Records.SelectMany(page => Missing(Tables.configSocialReward, page, page.desc)),
        .. Tables.configTip.Records.SelectMany(tip => Missing(Tables.configTip, tip, tip.tip)),
        .. Tables.configQuickChat.Records.SelectMany(line => Missing(Tables.configQuickChat, line, $"Chat/{line.KeyLocalize}")),
    ];

    /// <summary>
    /// An ability id loses its last two characters: "Heal_1" asks for ABILITY_NAME_HEAL and
    /// ABILITY_DESC_HEAL. The length test comes first because Split turns an empty list into one
    /// empty id, on which the slice would throw.
    /// </summary>
    public static IEnumerable<ContentFault> EverySkillIsExplained() =>
        from unit in Tables.configCharacterAttribute.Records
        from id in unit.abilityList.Split('|')
        where id.Length > 2
        let key = id[..^2].ToUpperInvariant()
        from fault in Missing(Tables.configCharacterAttribute, unit, $"Ability/ABILITY_NAME_{key}", $"Ability/ABILITY_DESC_{key}")
        select fault;

    /// <summary>
    /// A king Frost with maxStar 2 needs, for buff 1, FROST_BUFF1_NAME, FROST_BUFF1_DESC_1 and
    /// FROST_BUFF1_DESC_2; the same goes for buffs 2 and 3, and his name needs a term as well.
    /// </summary>
    public static IEnumerable<ContentFault> EveryKingIsExplained() =>
        from king in Tables.configKing.Records
        let name = king.name.ToUpperInvariant()
        from buff in new[] { 1, 2, 3 }
        let term = $"BuffDescription/{name}_BUFF{buff}"
        let stars = Enumerable.Range(1, king.maxStar).Select(star => $"{term}_DESC_{star}")
        from fault in Missing(Tables.configKing, king, [NameOf(king.name), $"{term}_NAME", .. stars])
        select fault;

    /// <summary>
    /// Goes by the rows of the tables, so a race or class without a row is not seen here but by
    /// SynergyRules.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRaceAndClassIsExplained() =>
    [
        .. Tables.configBuffRace.Records.SelectMany(race =>
            Missing(Tables.configBuffRace, race, $"ChessName/UI_RACE_{race.id.ToUpperInvariant()}",
                $"BuffDescription/UI_BUFF_RACE_{race.id.ToUpperInvariant()}")),
        .. Tables.configBuffClass.Records.SelectMany(type =>
            Missing(Tables.configBuffClass, type, $"ChessName/UI_CLASS_{type.id.ToUpperInvariant()}",
                $"BuffDescription/UI_BUFF_CLASS_{type.id.ToUpperInvariant()}")),
    ];

    /// <summary>
    /// Rarities come from an enum and have no record to point at, so the fault names the English
    /// file, with 0 for the line that is not there.
    /// </summary>
    public static IEnumerable<ContentFault> EveryRarityHasAName() =>
        from rarity in Enum.GetNames<ItemRarity>()
        let term = $"UI_RARITY_{rarity.ToUpperInvariant()}"
        where !English.Has(term)
        select new ContentFault("Terms/English", 0, "term", term, Unwritten);

    /// <summary>What a language leaves out is read in English.</summary>
    public static IEnumerable<ContentFault> EveryLanguageFillsTheSamePlaces() =>
        from path in World.Current.Resources.List("Terms")
        where path != "Terms/English"
        from line in Lines(path)
        let english = English.Has(line.Term) ? English.Translate(line.Term) : null
        where english is null || !Places(english).SetEquals(Places(line.Text))
        select new ContentFault(path, line.Number, line.Term, line.Text,
            english is null ? "is a term that nobody asks for" : $"needs the same places {{0}} as \"{english}\"");

    public static IEnumerable<ContentFault> NoTermHasTwoTexts() =>
        from path in World.Current.Resources.List("Terms")
        from same in Lines(path).GroupBy(line => line.Term)
        from line in same.Skip(1)
        select new ContentFault(path, line.Number, line.Term, line.Text, $"replaces the text in line {same.First().Number}");

    /// <summary>
    /// White space needs no picture and is let through. A line gives one fault with all its strange
    /// letters together.
    /// </summary>
    public static IEnumerable<ContentFault> EveryLetterCanBeDrawn() =>
        from path in World.Current.Resources.List("Terms")
        from line in Lines(path)
        let strange = line.Text.Where(letter => !Alphabet.Has(letter) && !char.IsWhiteSpace(letter)).ToArray()
        where strange.Length > 0
        select new ContentFault(path, line.Number, line.Term, new string(strange), Undrawn);

    private static string NameOf(string name) => ScriptLocalization.TermOfName(name);

    /// <summary>
    /// Gives one fault for each term that English lacks, so a record with two missing texts is
    /// reported twice.
    /// </summary>
    private static IEnumerable<ContentFault> Missing<TKey, T>(VNConfigDataTable<TKey, T> table, T record, params string[] terms)
        where TKey : notnull where T : class =>
        terms.Where(term => !English.Has(term)).Select(term => table.FaultIn(record, term, Unwritten, "term"));

    private static Terms Read(string path)
    {
        var terms = new Terms();
        // A file that is not there counts as empty, so its terms are reported as missing instead
        // of the check breaking off.
        terms.Add(World.Current.Resources.Read(path) ?? "");
        return terms;
    }

    /// <summary>
    /// Only lines of exactly two cells with a term in the first are taken. The others are skipped
    /// but still counted, so Number is the place in the file, starting at 1.
    /// </summary>
    internal static IEnumerable<(int Number, string Term, string Text)> Lines(string path) =>
        from line in (World.Current.Resources.Read(path) ?? "").Split('\n').Index()
        let cells = line.Item.Split('\t')
        where cells.Length == 2 && cells[0].Length > 0
        select (line.Index + 1, cells[0], cells[1]);

    /// <summary>
    /// A set, so order and repeats do not matter: "{0} of {1}" and "{1}: {0}, {0}" have the same
    /// places.
    /// </summary>
    private static HashSet<string> Places(string text) => [.. Place().Matches(text).Select(place => place.Value)];

    /// <summary>
    /// Takes a single digit in braces; {10} and {0:N0} are not matched.
    /// </summary>
    [GeneratedRegex(@"\{\d\}")]
    private static partial Regex Place();
}
