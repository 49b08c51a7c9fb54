using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Quellmark.ContentBuilder;

/// <summary>
/// The names and descriptions that stand in the sources. A description names its numbers ("{1.duration}" is the duration of the
/// skill's first buff), so that the player always reads what the records do.
/// </summary>
internal sealed partial class Texts(IReadOnlyDictionary<string, Statement> buffs, SourceFaults faults)
{
    private const string Marker = "# Everything below is built from the sources; write other terms above.";

    public IEnumerable<(string Term, string Text)> Terms(
        IReadOnlyList<Unit> pieces, IEnumerable<Unit> summons, IEnumerable<Skill> skills, IEnumerable<King> kings) =>
    [
        // A summoned unit may share its number with a piece; the piece is the one whose name is shown.
        .. pieces.Concat(summons).DistinctBy(unit => unit.Id).Select(unit => ($"ChessName/CHESS_NAME_{unit.Id}", unit.Name)),
        .. faults.Each(skills, Of).SelectMany(terms => terms),
        .. faults.Each(kings, Of).SelectMany(terms => terms),
    ];

    /// <summary>Puts the built terms behind those that somebody wrote by hand.</summary>
    public static string Merge(string file, IEnumerable<(string Term, string Text)> terms)
    {
        int end = file.IndexOf(Marker, StringComparison.Ordinal);
        var text = new StringBuilder(end < 0 ? file : file[..end]).Append(Marker).Append('\n');

        foreach (var (term, words) in terms)
            text.Append(term).Append('\t').Append(words).Append('\n');

        return text.ToString();
    }

    private (string, string)[] Of(Skill skill)
    {
        string key = skill.Key.ToUpperInvariant();

        return [($"Ability/ABILITY_NAME_{key}", skill.Name), ($"Ability/ABILITY_DESC_{key}", Description(skill))];
    }

    private static List<(string, string)> Of(King king)
    {
        string name = king.Name.ToUpperInvariant();
        List<(string, string)> terms = [($"{name.Replace(' ', '_')}_NAME", king.Name)];

        for (int slot = 0; slot < king.Gifts.Count; slot++)
        {
            string term = $"BuffDescription/{name}_BUFF{slot + 1}";
            terms.Add(($"{term}_NAME", king.Gifts[slot].Name));
            terms.AddRange(Statement.Stars.Select(star => ($"{term}_DESC_{star}", Description(king, slot, star))));
        }

        return terms;
    }

    private string Description(Skill skill) => Places().Replace(skill.Text, place =>
    {
        string owner = place.Groups["owner"].Value;
        var source = owner.Length == 0 ? skill.Record
            : int.TryParse(owner, out int number) && number <= skill.Buffs.Count ? skill.Buffs[number - 1]
            : buffs.GetValueOrDefault($"{owner}_*") ?? throw skill.Line.Fault("text", place.Value, "names a buff that does not exist");

        string[] numbers = [.. Statement.Stars.Select(star => Number(skill.Line, source, place, star))];

        // The player sees all stars at once: "2/2.5/3", or "60" when it never changes.
        return numbers.Distinct().Count() == 1 ? numbers[0] : string.Join('/', numbers);
    });

    private static string Description(King king, int slot, int star) => Places().Replace(
        king.Gifts[slot].Text,
        place => place.Groups["name"].Value == "cd"
            ? king.Cooldown(slot, star)
            : Number(king.Gifts[slot].Buff.Line, king.Gifts[slot].Buff, place, star));

    private static string Number(SourceLine line, Statement source, Match place, int star)
    {
        string name = place.Groups["name"].Value;
        string value = source.Value(name, star) ?? throw line.Fault("text", place.Value, "names a value that its record does not have");

        if (place.Groups["change"].Length == 0)
            return value;

        decimal number = source.Line.Decimal(name, value);

        // A fraction is read as a percentage, and a count may include the one that the text has already told.
        return (place.Groups["change"].Value == "%" ? number * 100 : number - 1).ToString("0.##", CultureInfo.InvariantCulture);
    }

    [GeneratedRegex(@"\{(?:(?<owner>\w*)[.:])?(?<name>\w+)(?<change>%|-1)?\}")]
    private static partial Regex Places();
}
