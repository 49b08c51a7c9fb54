/*
 * Compares the names in the C# sources under src with the terms, sounds, sprites and letters of
 * the content. Four rules start from the code: Names runs one pattern over the lines that Code
 * reads and gives each hit with its file and line, and the rule keeps those the content lacks.
 * SomebodyAsksForEveryTerm goes the other way, from Terms/English to the code and the tables.
 * Where no folder src/Game lies above the program, Code is empty and no rule here reports a fault.
 */
using System.Text.RegularExpressions;
using Quellmark.ContentBuilder;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Core;

namespace Quellmark.ContentCheck.Rules;

/// <summary>
/// What the code asks the content for by a name of its own. Checked where the code lies beside the content; a published program
/// brings only the content.
/// </summary>
public static partial class CodeRules
{
    public static IEnumerable<ContentFault> EveryTermInTheCodeHasAText() =>
        from name in Names(Term())
        where !TermRules.English.Has(name.Text)
        select new ContentFault(name.File, name.Line, "term", name.Text,
            "has no text in Terms/English, so the player reads the term itself");

    /// <summary>
    /// By its name, with or without its chapter, by a beginning such as "UI_RESULT_PLACE_", or by the name of a thing in a table.
    /// </summary>
    public static IEnumerable<ContentFault> SomebodyAsksForEveryTerm()
    {
        // Code reads the disk each time it is enumerated, so its lines are kept here for the steps
        // below.
        string[] code = [.. Code.SelectMany(file => file.Lines)];

        // Without sources nearly every term would look unasked for, so the rule stops before it
        // compares anything.
        if (code.Length == 0)
            return [];

        var content = World.Current.Resources;
        string[] tables =
        [
            .. new[] { "Configs", "Services", "Tutorial" }.SelectMany(content.List).Append("Credits")
                .Select(path => content.Read(path) ?? ""),
        ];
        // A slash belongs to a word, so "Tutorial/TUT_X" stays whole and can match a term together
        // with its chapter. Words in comments and identifiers count as well.
        var asked = code.Concat(tables).SelectMany(text => Word().Matches(text)).Select(word => word.Value).ToHashSet();
        // A word such as "UI_RESULT_PLACE_" excuses the terms that begin with it. The length keeps
        // a bare "UI_" from excusing all the terms that begin so.
        string[] beginnings = [.. asked.Where(word => word.Length > 3 && word.EndsWith('_'))];
        // Whole cells are needed here, not words, because a thing's name may hold spaces before
        // TermOfName turns it into its term.
        asked.UnionWith(tables.SelectMany(table => table.Split('\t', '\n')).Select(ScriptLocalization.TermOfName));

        // The line Builder.BuiltTerms bounds the check: terms below it are not looked at.
        int built = (World.Current.Resources.Read("Terms/English") ?? "").Split('\n').IndexOf(Builder.BuiltTerms);

        // The short name drops the chapter and "_HELP": "Tutorial/TUT_X_HELP" becomes "TUT_X", so
        // a help text counts as asked for when its main term is. Without a slash IndexOf gives -1,
        // and the term is kept from its first letter.
        return from line in TermRules.Lines("Terms/English")
               let name = line.Term[(line.Term.IndexOf('/') + 1)..].Replace("_HELP", "")
               where line.Number < built && !asked.Contains(line.Term) && !asked.Contains(name)
                   && !beginnings.Any(beginning => line.Term.StartsWith(beginning, StringComparison.Ordinal))
               select new ContentFault("Terms/English", line.Number, "term", line.Term, "is asked for by nobody");
    }

    public static IEnumerable<ContentFault> EverySoundInTheCodeHasAClip() =>
        from name in Names(Sound())
        where !SoundRules.Sounds.Has(name.Text)
        select new ContentFault(name.File, name.Line, "sound", name.Text, "is no clip in Sounds/Clips, so nothing is heard");

    public static IEnumerable<ContentFault> EverySpriteInTheCodeHasARecipe() =>
        from name in Names(Sprite())
        where !SpriteRules.Sprites.Recipes.ContainsKey(name.Text)
        select new ContentFault(name.File, name.Line, "sprite", name.Text, "is no sprite, so the player sees a question mark");

    /// <summary>Signs such as "×", which the code puts beside a number.</summary>
    public static IEnumerable<ContentFault> EverySignInTheCodeCanBeDrawn() =>
        from name in Names(SpecialSign())
        where !Alphabet.Has(name.Text[0])
        select new ContentFault(name.File, name.Line, "sign", name.Text, TermRules.Undrawn);

    /// <summary>
    /// A pattern given here must hold the bare name in its first group. Index counts from 0, so 1
    /// is added to get the line an editor shows.
    /// </summary>
    private static IEnumerable<(string File, int Line, string Text)> Names(Regex pattern) =>
        from file in Code
        from line in file.Lines.Index()
        from Match match in pattern.Matches(line.Item)
        select (file.Name, line.Index + 1, match.Groups[1].Value);

    private static IEnumerable<(string Name, string[] Lines)> Code
    {
        get
        {
            // Climbs from the program's folder towards the root of the disk; GetDirectoryName
            // gives null there, which ends the search.
            string? root = AppContext.BaseDirectory;

            while (root is not null && !Directory.Exists(Path.Combine(root, "src", "Game")))
                root = Path.GetDirectoryName(root);

            // Backslashes are replaced first, or the tests for "/obj/" and "/bin/" would miss
            // those folders on Windows.
            return root is null ? [] :
                from path in Directory.EnumerateFiles(Path.Combine(root, "src"), "*.cs", SearchOption.AllDirectories)
                let name = Path.GetRelativePath(root, path).Replace('\\', '/')
                where !name.Contains("/obj/") && !name.Contains("/bin/")
                select (name, File.ReadAllLines(path));
        }
    }

    // Names that end in "_" or have a place {0} are put together when the game runs.
    [GeneratedRegex("""["]((?:Tutorial/)?(?:UI|TUT|DAILY_TOUR)_\w*[A-Za-z0-9])["]""")]
    private static partial Regex Term();

    [GeneratedRegex(@"[A-Za-z][\w/]*")]
    private static partial Regex Word();

    /// <summary>
    /// The last character must be a letter or digit, so "SFX_HIT_", which still waits for its
    /// ending, is not taken for a clip.
    /// </summary>
    [GeneratedRegex("""["]((?:SFX|sfx|Music)_\w*[A-Za-z0-9])["]""")]
    private static partial Regex Sound();

    /// <summary>
    /// The group holds one character outside ASCII, with others allowed between it and the quote:
    /// "2 × 3" gives "×".
    /// </summary>
    [GeneratedRegex("""["'][^"']*([^\x00-\x7F])""")]
    private static partial Regex SpecialSign();

    [GeneratedRegex("""["]((?:ico|icon|sp|bg|ava_chess|ava_king)_\w*[A-Za-z0-9])["]""")]
    private static partial Regex Sprite();
}
