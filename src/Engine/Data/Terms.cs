namespace Quellmark.Engine;

/// <summary>The game's words in the language of the player.</summary>
public sealed class Terms
{
    private readonly Dictionary<string, string> texts = new(StringComparer.Ordinal);
    private readonly SortedSet<string> unknown = new(StringComparer.Ordinal);

    /// <summary>What somebody asked for and nobody has written.</summary>
    public IReadOnlyCollection<string> Unknown => unknown;

    public int Count => texts.Count;

    /// <summary>
    /// Reads lines of a term, a tabulator and its text; "\n" in a text breaks the line. A later text replaces an earlier one.
    /// </summary>
    public void Add(string lines)
    {
        foreach (string line in lines.Split('\n'))
        {
            int tab = line.IndexOf('\t');

            if (tab > 0)
                texts[line[..tab]] = line[(tab + 1)..].TrimEnd('\r').Replace("\\n", "\n");
        }
    }

    public bool Has(string term) => texts.ContainsKey(term);

    /// <summary>The text of a term, or the term itself when there is none.</summary>
    public string Translate(string term)
    {
        if (texts.TryGetValue(term, out string? text))
            return text;

        unknown.Add(term);
        return term;
    }

    /// <summary>The text of a term with its places {0}, {1} filled.</summary>
    public string Translate(string term, params ReadOnlySpan<object?> values) => string.Format(null, Translate(term), values);
}
