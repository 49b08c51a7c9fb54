using System.Globalization;
using System.Text;

namespace Quellmark.Engine;

/// <summary>
/// What a player has chosen on this machine: numbers and texts by name, each with a default. Changes are written
/// at the end of the frame, all at once.
/// </summary>
public sealed class Preferences
{
    private readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    private readonly IFiles files;
    private readonly string path;
    private readonly Log log;
    private bool hasChanged;

    public Preferences(IFiles files, string path, Log log)
    {
        (this.files, this.path, this.log) = (files, path, log);

        foreach (string line in Load().Split('\n'))
        {
            int tab = line.IndexOf('\t');

            if (tab > 0)
                values[Unescape(line.AsSpan(0, tab))] = Unescape(line.AsSpan(tab + 1));
        }
    }

    public bool Has(string key) => values.ContainsKey(key);

    public string GetText(string key, string fallback = "") => values.GetValueOrDefault(key, fallback);

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(values.GetValueOrDefault(key), NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(values.GetValueOrDefault(key), NumberStyles.Float, CultureInfo.InvariantCulture, out float value) ? value : fallback;

    public void Set(string key, string value)
    {
        if (values.TryGetValue(key, out string? old) && old == value)
            return;

        values[key] = value;
        hasChanged = true;
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Remove(string key) => hasChanged |= values.Remove(key);

    /// <summary>Writes now what would be written at the end of the frame.</summary>
    public void Save()
    {
        if (!hasChanged)
            return;

        hasChanged = false;

        try
        {
            files.Write(path, Encoding.UTF8.GetBytes(string.Concat(values.Select(pair => $"{Escape(pair.Key)}\t{Escape(pair.Value)}\n"))));
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            log.Failure("preferences", failure);
        }
    }

    private string Load()
    {
        try
        {
            return files.Exists(path) ? Encoding.UTF8.GetString(files.Read(path)) : "";
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            log.Failure("preferences", failure);
            return "";
        }
    }

    private static string Escape(string text) =>
        text.Replace("\\", "\\\\").Replace("\t", "\\t").Replace("\n", "\\n").Replace("\r", "\\r");

    private static string Unescape(ReadOnlySpan<char> text)
    {
        var plain = new StringBuilder(text.Length);

        for (int i = 0; i < text.Length; i++)
        {
            if (text[i] != '\\' || ++i == text.Length)
            {
                plain.Append(text[Math.Min(i, text.Length - 1)]);
                continue;
            }

            plain.Append(text[i] switch { 't' => '\t', 'n' => '\n', 'r' => '\r', _ => text[i] });
        }

        return plain.ToString();
    }
}
