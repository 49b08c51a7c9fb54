using System.Globalization;
using System.Text;

namespace Quellmark.Engine;

/// <summary>
/// What a player has chosen on this machine: numbers and texts by name, each with a default. Changes are written at the end of the
/// frame, all at once, and again until the disk takes them. A file that could not be read is never written over.
/// </summary>
public sealed class Preferences
{
    private const double SecondsBetweenTries = 1;

    // Stands before the name in a line with the beginning of a text's hash; no name is written so. The text's own line comes later:
    // next to each other, one wrong byte could spoil both.
    private const string CheckMark = "\\!";
    private const int CheckLength = 8;

    private readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    private readonly SortedSet<string> kept = new(StringComparer.Ordinal);
    private readonly IFiles files;
    private readonly Log log;
    private readonly IClock clock;
    private double nextTry;
    private bool hasChanged, isRefused;

    public Preferences(IFiles files, string path, Log log, IClock clock)
    {
        (this.files, Path, this.log, this.clock) = (files, path, log, clock);
        TryRead();
    }

    /// <summary>The file's.</summary>
    public string Path { get; }

    /// <summary>False while the file is there but refuses to be read, or <see cref="IsDamaged"/>.</summary>
    public bool IsRead { get; private set; }

    /// <summary>A text that was kept in the file is no longer the same.</summary>
    public bool IsDamaged { get; private set; }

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

    /// <summary>
    /// Sets a text that is worth more than a setting. It is on the disk when this returns, or it is not set; and from now on with a check,
    /// by which a later start sees whether it is whole.
    /// </summary>
    /// <returns>False when the disk refuses it.</returns>
    public bool TryKeep(string key, string value)
    {
        var (before, hadChanged) = (values.GetValueOrDefault(key), hasChanged);
        Set(key, value);
        hasChanged |= kept.Add(key);
        Save();

        if (!hasChanged || value == before)
            return true;

        if (before is null)
            values.Remove(key);
        else
            values[key] = before;

        hasChanged = hadChanged;
        return false;
    }

    /// <summary>Reads the file again, if it could not be read. What was set meanwhile stays.</summary>
    public bool TryRead()
    {
        if (IsRead)
            return true;

        try
        {
            var (read, checks) = Parse(files.Exists(Path) ? Encoding.UTF8.GetString(files.Read(Path)) : "");

            if (IsDamaged = checks.Any(check => !Confirms(check.Value, read.GetValueOrDefault(check.Key, ""))))
            {
                log.Error($"{Path} is damaged.");
                return false;
            }

            foreach (var (key, value) in read)
                values.TryAdd(key, value);

            kept.UnionWith(checks.Keys);
            return IsRead = true;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            log.Error($"{Path} cannot be read: {failure.Message}");
            return false;
        }
    }

    /// <summary>Writes now what would be written at the end of the frame.</summary>
    public void Save()
    {
        if (!hasChanged || !IsRead)
            return;

        nextTry = clock.Seconds + SecondsBetweenTries;

        try
        {
            var checks = kept.Where(values.ContainsKey).Select(key => $"{CheckMark}{Escape(key)}\t{CheckOf(values[key])}\n");
            var lines = values.Select(pair => $"{Escape(pair.Key)}\t{Escape(pair.Value)}\n");
            files.Write(Path, Encoding.UTF8.GetBytes(string.Concat([.. checks, .. lines])));
            hasChanged = isRefused = false;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            if (!isRefused)
                log.Error($"{Path} cannot be written: {failure.Message}");

            isRefused = true;
        }
    }

    internal void Update()
    {
        if (!isRefused || clock.Seconds >= nextTry)
            Save();
    }

    private static (Dictionary<string, string> Values, Dictionary<string, string> Checks) Parse(string text)
    {
        Dictionary<string, string> read = [], checks = [];

        foreach (string line in text.Split('\n'))
        {
            int tab = line.IndexOf('\t');

            if (line.StartsWith(CheckMark, StringComparison.Ordinal) && tab > 0)
                checks[Unescape(line.AsSpan(CheckMark.Length, tab - CheckMark.Length))] = line[(tab + 1)..];
            else if (tab > 0)
                read[Unescape(line.AsSpan(0, tab))] = Unescape(line.AsSpan(tab + 1));
        }

        return (read, checks);
    }

    /// <summary>With one wrong letter it is the check itself that has suffered.</summary>
    private static bool Confirms(string check, string value) =>
        CheckOf(value).Zip(check).Count(pair => pair.First == pair.Second) >= CheckLength - 1;

    private static string CheckOf(string value) => Fingerprint.Of(value)[..CheckLength];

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
