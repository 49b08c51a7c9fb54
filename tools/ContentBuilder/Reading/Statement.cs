namespace Quellmark.ContentBuilder;

/// <summary>
/// One line in the notation of skills and buffs: words, "name=value" settings and effects by place ("on=fx_stars").
/// A value a/b/c differs by star, "*" is the number of the star and "+" a blank.
/// </summary>
public sealed class Statement
{
    public static readonly int[] Stars = [1, 2, 3];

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
            if (value.Split('/').Length != 1 && value.Split('/').Length != Stars.Length)
                throw line.Fault(name, value, $"needs one value or {Stars.Length}, one for each star");
        }
    }

    public SourceLine Line { get; }

    public IReadOnlyList<string> Words => words;

    public IEnumerable<string> Names => settings.Select(setting => setting.Key);

    public string Word(int index, string meaning) =>
        index < words.Count ? words[index] : throw Line.Fault(meaning, "", "is missing, so the record cannot be built");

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
}
