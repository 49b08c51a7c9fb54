using System.Globalization;
using System.Text;

namespace Quellmark.Engine;

/// <summary>
/// What a player has chosen on this machine: numbers and texts by name, each with a default. Changes are written at the end of the
/// frame, all at once, and again until the disk takes them. Several programs may share the file: each writes only what it has changed
/// itself. A file that cannot be read is never written over.
/// </summary>
public sealed class Preferences
{
    private const double SecondsBetweenTries = 1;

    // Stands before the name in a line with the beginning of a text's hash; no name is written so. The text's own line comes later:
    // next to each other, one wrong byte could spoil both.
    private const string CheckMark = "\\!";
    private const int CheckLength = 8;

    private readonly SortedDictionary<string, string> values = new(StringComparer.Ordinal);
    private readonly HashSet<string> kept = [], changed = [];
    private readonly IFiles files;
    private readonly Log log;
    private readonly IClock clock;
    private double nextTry;
    private bool isRefused;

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
        changed.Add(key);
    }

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Remove(string key)
    {
        if (values.Remove(key))
            changed.Add(key);
    }

    /// <summary>
    /// Sets a text that is worth more than a setting. It is on the disk when this returns, or it is not set; and from now on with a check,
    /// by which a later start sees whether it is whole.
    /// </summary>
    /// <param name="choose">Makes it of the text that the file has now. Another program may have kept one since this one has read it.</param>
    /// <returns>False when the disk refuses it.</returns>
    public bool TryKeep(string key, Func<string, string> choose)
    {
        string chosen = "";

        if (!TryWrite(Choose))
            return false;

        values[key] = chosen;
        kept.Add(key);
        return true;

        void Choose(Contents file)
        {
            file.Texts[key] = chosen = choose(file.Texts.GetValueOrDefault(key, ""));
            file.Kept.Add(key);
        }
    }

    /// <summary>Reads the file again, for what it refused before or another program has kept since. What was set meanwhile stays.</summary>
    /// <returns><see cref="IsRead"/></returns>
    public bool TryRead()
    {
        try
        {
            var file = Parse(files.Exists(Path) ? files.Read(Path) : []);

            foreach (var (key, value) in file.Texts)
            {
                if (!changed.Contains(key) && (file.Kept.Contains(key) || !values.ContainsKey(key)))
                    values[key] = value;
            }

            kept.UnionWith(file.Kept);
            (IsRead, IsDamaged) = (true, false);
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            IsDamaged = failure is DamagedException;
            log.Error($"{Path} cannot be read: {failure.Message}");
        }

        return IsRead;
    }

    /// <summary>Writes now what would be written at the end of the frame.</summary>
    public void Save()
    {
        if (changed.Count > 0)
            TryWrite();
    }

    internal void Update()
    {
        if (!isRefused || clock.Seconds >= nextTry)
            Save();
    }

    /// <summary>Writes the changes into the file as it is now.</summary>
    private bool TryWrite(Action<Contents>? addition = null)
    {
        if (!IsRead)
            return false;

        nextTry = clock.Seconds + SecondsBetweenTries;

        try
        {
            files.Change(Path, before =>
            {
                var file = before.Length > 0 ? Parse(before) : new Contents(new(values, StringComparer.Ordinal), [.. kept]);

                foreach (string key in changed)
                {
                    if (values.TryGetValue(key, out string? value))
                        file.Texts[key] = value;
                    else
                        file.Texts.Remove(key);
                }

                addition?.Invoke(file);
                return Format(file);
            });

            changed.Clear();
            isRefused = false;
            return true;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            if (!isRefused)
                log.Error($"{Path} cannot be written: {failure.Message}");

            isRefused = true;
            return false;
        }
    }

    private static byte[] Format(Contents file)
    {
        var checks = file.Kept.Order(StringComparer.Ordinal).Where(file.Texts.ContainsKey)
            .Select(key => $"{CheckMark}{Escape(key)}\t{CheckOf(file.Texts[key])}\n");
        var lines = file.Texts.Select(pair => $"{Escape(pair.Key)}\t{Escape(pair.Value)}\n");
        return Encoding.UTF8.GetBytes(string.Concat([.. checks, .. lines]));
    }

    /// <exception cref="DamagedException">A kept text is no longer the same.</exception>
    private static Contents Parse(byte[] bytes)
    {
        var file = new Contents(new(StringComparer.Ordinal), []);
        Dictionary<string, string> checks = [];

        // An editor may have written its letters in another way, and ended the lines as Windows likes.
        foreach (string written in new StreamReader(new MemoryStream(bytes), Encoding.UTF8).ReadToEnd().Split('\n'))
        {
            string line = written.TrimEnd('\r');
            int tab = line.IndexOf('\t');

            if (line.StartsWith(CheckMark, StringComparison.Ordinal) && tab > 0)
                checks[Unescape(line.AsSpan(CheckMark.Length, tab - CheckMark.Length))] = line[(tab + 1)..];
            else if (tab > 0)
                file.Texts[Unescape(line.AsSpan(0, tab))] = Unescape(line.AsSpan(tab + 1));
        }

        if (checks.Any(check => !Confirms(check.Value, file.Texts.GetValueOrDefault(check.Key, ""))))
            throw new DamagedException();

        file.Kept.UnionWith(checks.Keys);
        return file;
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

    /// <param name="Kept">The names of those texts that have a check.</param>
    private sealed record Contents(SortedDictionary<string, string> Texts, HashSet<string> Kept);

    private sealed class DamagedException() : IOException("it is damaged.");
}
