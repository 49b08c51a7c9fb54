namespace Quellmark.ContentBuilder;

/// <summary>
/// One line in the notation of skills and buffs: words, "name=value" settings and effects by place ("on=fx_stars").
/// A value a/b/c differs by star, "*" is the number of the star and "+" a blank.
/// </summary>
public sealed class Statement
{
    private const int stars = 3;

    private readonly List<string> words = [];
    private readonly List<KeyValuePair<string, string>> settings = [];

    public Statement(SourceLine line, string text)
    {
        Line = line;

        foreach (string part in text.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            int equals = part.IndexOf('=');

            if (equals < 0)
                words.Add(part);
            else
                settings.Add(new(part[..equals], part[(equals + 1)..]));
        }

        foreach (var (name, value) in settings)
        {
            if (value.Split('/').Length is not (1 or stars))
                throw line.Fault($"{name} needs one value or {stars}, not \"{value}\"");
        }
    }

    public SourceLine Line { get; }

    public IReadOnlyList<string> Words => words;

    public IEnumerable<string> Names => settings.Select(setting => setting.Key);

    public string Word(int index, string meaning) => index < words.Count ? words[index] : throw Line.Fault($"says no {meaning}");

    public bool Has(string word) => words.Contains(word);

    /// <summary>The value of a setting at a star (1 to 3), or none.</summary>
    public string? Value(string name, int star)
    {
        foreach (var setting in settings)
        {
            if (setting.Key == name)
                return AtStar(setting.Value, star);
        }

        return null;
    }

    public static string AtStar(string value, int star)
    {
        string[] values = value.Split('/');

        return values[values.Length == 1 ? 0 : star - 1].Replace("*", $"{star}").Replace('+', ' ');
    }

    /// <summary>What a player reads for all stars at once: "2/2.5/3", or "60" when it never changes.</summary>
    public string ForAllStars(Func<int, string> value)
    {
        string[] values = [.. Enumerable.Range(1, stars).Select(value)];

        return values.Distinct().Count() == 1 ? values[0] : string.Join('/', values);
    }
}
