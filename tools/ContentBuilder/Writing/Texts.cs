/*
 * Builds the terms that players read, as pairs of a key and a text. Terms collects the names of
 * units and the names and descriptions of skills and kings, and Merge joins such pairs to the file
 * of terms. Descriptions are templates: Places finds the parts in braces, and Number fetches each
 * value from the record it names and formats it. A skill's text shows all stars in one term, while
 * a king's gift has a term for each star.
 */
using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Quellmark.ContentBuilder;

/// <summary>
/// The names and descriptions that stand in the sources. A description names its numbers ("{1.duration}" is the duration of the
/// skill's first buff), so that the player always reads what the records do.
/// </summary>
/// <param name="summons">Those that a skill may call, by their numbers.</param>
internal sealed partial class Texts(
    IReadOnlyDictionary<string, Statement> buffs, IReadOnlyDictionary<string, Unit> summons, SourceFaults faults)
{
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
        // Everything from the marker on is dropped and built anew, so repeated runs do not pile up
        // terms. A file without the marker is kept whole and gets the marker at its end.
        int end = file.IndexOf(Builder.BuiltTerms, StringComparison.Ordinal);
        var text = new StringBuilder(end < 0 ? file : file[..end]).Append(Builder.BuiltTerms).Append('\n');

        foreach (var (term, words) in terms)
            text.Append(term).Append('\t').Append(words).Append('\n');

        return text.ToString();
    }

    private (string, string)[] Of(Skill skill)
    {
        string key = skill.Key.ToUpperInvariant();

        return [($"Ability/ABILITY_NAME_{key}", skill.Name), ($"Ability/ABILITY_DESC_{key}", Description(skill))];
    }

    /// <summary>
    /// Only the term for the name replaces blanks. A king "Red Fox" gives RED_FOX_NAME, but his
    /// first gift gives "BuffDescription/RED FOX_BUFF1_NAME", with the blank kept.
    /// </summary>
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

    private string Description(Skill skill)
    {
        var known = Known(skill).ToHashSet();

        // Numbers typed straight into the text must occur somewhere in the skill's records. The
        // places are cut out first, or the 1 in "{1.duration}" would be checked as well. Decimals
        // compare by value, so "2.0" in the text matches a 2.
        foreach (Match number in Numbers().Matches(Places().Replace(skill.Text, "")))
        {
            if (!known.Contains(decimal.Parse(number.Value, CultureInfo.InvariantCulture)))
                throw skill.Line.Fault("text", number.Value, "is a number that the skill does not have");
        }

        return Places().Replace(skill.Text, place => NumberOf(skill, place));
    }

    /// <summary>
    /// The owner before the dot decides where to look. None means the skill's own record, a number
    /// counts the skill's buffs from 1, "guest" is the summoned unit, and any other word is a
    /// shared buff, so "burn" looks for "burn_*".
    /// </summary>
    private string NumberOf(Skill skill, Match place)
    {
        string owner = place.Groups["owner"].Value;

        if (owner == "guest")
        {
            var guest = GuestOf(skill, place);
            bool isHealth = place.Groups["name"].Value == "hp";
            // Of a guest, "hp" gives the hit points and any other name gives the damage.
            return AllStars(star => $"{(isHealth ? guest.HitPointsAt(star) : guest.DamageAt(star))}");
        }

        var source = owner.Length == 0 ? skill.Record
            : int.TryParse(owner, out int number) && number <= skill.Buffs.Count ? skill.Buffs[number - 1]
            : buffs.GetValueOrDefault($"{owner}_*") ?? throw skill.Line.Fault("text", place.Value, "names a buff that does not exist");

        return AllStars(star => Number(skill.Line, source, place, star));
    }

    // The player sees all stars at once: "2/2.5/3", or "60" when it never changes.
    private static string AllStars(Func<int, string> number)
    {
        string[] numbers = [.. Statement.Stars.Select(number)];
        return numbers.Distinct().Count() == 1 ? numbers[0] : string.Join('/', numbers);
    }

    /// <summary>
    /// The id is read at star 1 and serves for all stars; only the guest's numbers change with the
    /// star.
    /// </summary>
    private Unit GuestOf(Skill skill, Match place) =>
        summons.GetValueOrDefault(skill.Record.Value("id_of_summoning", 1) ?? "")
        ?? throw skill.Line.Fault("text", place.Value, "has no guest");

    /// <summary>Every number of the skill, of its buffs, and of the buffs that those give.</summary>
    private IEnumerable<decimal> Known(Skill skill) =>
        from statement in Named([skill.Record, .. skill.Buffs])
        from name in statement.Names
        from star in Statement.Stars
        from value in statement.Value(name, star)!.Split(' ')
        where decimal.TryParse(value, CultureInfo.InvariantCulture, out _)
        select decimal.Parse(value, CultureInfo.InvariantCulture);

    /// <summary>
    /// Adds the buffs that the values mention. Trailing 1s are cut off and "*" is put on, so
    /// "burn_1" finds the entry "burn_*". The search goes one step deep: buffs named by the added
    /// ones are not followed.
    /// </summary>
    private IEnumerable<Statement> Named(List<Statement> statements) =>
        statements.Concat(
            from statement in statements
            from name in statement.Names
            from id in statement.Value(name, 1)!.Split(' ')
            let buff = buffs.GetValueOrDefault($"{id.TrimEnd('1')}*")
            where buff is not null
            select buff);

    /// <summary>
    /// "cd" comes from the king himself, since the cooldown is not part of the gift's buff. All
    /// else is read from that buff.
    /// </summary>
    private static string Description(King king, int slot, int star) => Places().Replace(
        king.Gifts[slot].Text,
        place => place.Groups["name"].Value == "cd"
            ? king.Cooldown(slot, star)
            : Number(king.Gifts[slot].Buff.Line, king.Gifts[slot].Buff, place, star));

    /// <summary>
    /// Without a change the value is shown exactly as the source spells it. With one it is reckoned
    /// and rounded to two places: "%" turns 0.125 into 12.5, "-1" turns 1.2 into 0.2, and "*3"
    /// turns 0.5 into 1.5.
    /// </summary>
    private static string Number(SourceLine line, Statement source, Match place, int star)
    {
        string name = place.Groups["name"].Value;
        string value = source.Value(name, star) ?? throw line.Fault("text", place.Value, "names a value that its record does not have");

        string change = place.Groups["change"].Value;

        if (change.Length == 0)
            return value;

        decimal number = source.Line.Decimal(name, value);
        decimal by = change == "%" ? 100 : decimal.Parse(change[1..], CultureInfo.InvariantCulture);
        return (change[0] == '-' ? number - by : number * by).ToString("0.##", CultureInfo.InvariantCulture);
    }

    /// <summary>A value, as it is, as a percentage, or reckoned with.</summary>
    [GeneratedRegex(@"\{(?:(?<owner>\w*)[.:])?(?<name>\w+)(?<change>%|[-*][\d.]+)?\}")]
    private static partial Regex Places();

    /// <summary>
    /// A sign is not part of the match, so "-5" in a text is looked up as 5.
    /// </summary>
    [GeneratedRegex(@"\d+(?:\.\d+)?")]
    private static partial Regex Numbers();
}
