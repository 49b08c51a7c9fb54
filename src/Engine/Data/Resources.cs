using System.Text.Json;

namespace Quellmark.Engine;

/// <summary>Where texts come from: a folder, or a table in memory.</summary>
public interface ITextSource
{
    /// <summary>The text at a path without extension, such as "Configs/Share/ConfigKing"; none when there is no such text.</summary>
    string? Read(string path);

    /// <summary>The paths of all texts below a folder, in the order of their names.</summary>
    IEnumerable<string> List(string folder);
}

/// <summary>
/// The texts that the program came with, and those that replace them. A folder of many small JSON texts may also be one text, an
/// album: "Things/lamp" is then the member "lamp" of "Things".
/// </summary>
public sealed class Resources(ITextSource content, ITextSource? replacements = null)
{
    private readonly Dictionary<string, OrderedDictionary<string, JsonElement>> albums = [];

    public string? Read(string path)
    {
        if (!IsPlain(path))
            return null;

        int slash = path.LastIndexOf('/');

        return slash > 0 && Album(path[..slash]).TryGetValue(path[(slash + 1)..], out var text) ? text.GetRawText() : content.Read(path);
    }

    /// <summary>Like <see cref="Read"/>, but a text of the same path in the application's data folder wins.</summary>
    public string? ReadReplaceable(string path) => IsPlain(path) ? replacements?.Read(path) ?? content.Read(path) : null;

    public IEnumerable<string> List(string folder) =>
        IsPlain(folder) ? content.List(folder).Union(Album(folder).Keys.Select(name => $"{folder}/{name}")) : [];

    /// <summary>
    /// Paths are built from ids, and ids come from other programs: only letters, digits, "_", "-", blanks and
    /// single dots between folders of such names lead to a file.
    /// </summary>
    public static bool IsPlain(string path)
    {
        if (path.Length == 0)
            return false;

        foreach (var part in path.AsSpan().Split('/'))
        {
            var name = path.AsSpan(part);

            if (name.IsEmpty || name[0] == '.' || name.IndexOf("..") >= 0)
                return false;

            foreach (char letter in name)
            {
                if (!char.IsAsciiLetterOrDigit(letter) && letter is not ('_' or '-' or '.' or ' '))
                    return false;
            }
        }

        return true;
    }

    private OrderedDictionary<string, JsonElement> Album(string folder)
    {
        if (albums.TryGetValue(folder, out var album))
            return album;

        albums[folder] = album = [];

        // Never disposed: its texts are asked for as long as the program runs.
        if (content.Read(folder) is { } text && text.StartsWith('{'))
        {
            foreach (var member in JsonDocument.Parse(text).RootElement.EnumerateObject())
                album.TryAdd(member.Name, member.Value);
        }

        return album;
    }
}

/// <summary>Texts in memory, for tests and tools.</summary>
public sealed class MemoryTexts : ITextSource
{
    private readonly SortedDictionary<string, string> texts = new(StringComparer.Ordinal);

    public string this[string path]
    {
        set => texts[path] = value;
    }

    public string? Read(string path) => texts.GetValueOrDefault(path);

    public IEnumerable<string> List(string folder) => texts.Keys.Where(path => path.StartsWith(folder + "/", StringComparison.Ordinal));
}
