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
    private readonly Dictionary<string, OrderedDictionary<string, string>> albums = [];

    public string? Read(string path)
    {
        if (!IsPlain(path))
            return null;

        int slash = path.LastIndexOf('/');

        return slash > 0 && Album(path[..slash]).TryGetValue(path[(slash + 1)..], out string? text) ? text : content.Read(path);
    }

    /// <summary>Reads the text in the application's data folder, and no built-in one.</summary>
    public string? ReadReplacement(string path) => IsPlain(path) ? replacements?.Read(path) : null;

    public IEnumerable<string> List(string folder) =>
        IsPlain(folder) ? content.List(folder).Union(Album(folder).Keys.Select(name => $"{folder}/{name}")) : [];

    /// <summary>
    /// Paths are built from ids, and ids come from other programs: only letters, digits, "_", "-", blanks and
    /// single dots between folders of such names lead to a file.
    /// </summary>
    public static bool IsPlain(string path)
    {
        char before = '/';

        foreach (char letter in path)
        {
            // No empty name, none that is hidden, and no way up.
            bool isPlain = letter switch
            {
                '/' => before != '/',
                '.' => before is not ('/' or '.'),
                _ => char.IsAsciiLetterOrDigit(letter) || letter is '_' or '-' or ' ',
            };

            if (!isPlain)
                return false;

            before = letter;
        }

        return before != '/';
    }

    private OrderedDictionary<string, string> Album(string folder)
    {
        if (albums.TryGetValue(folder, out var album))
            return album;

        albums[folder] = album = [];

        if (content.Read(folder) is { } text && text.StartsWith('{'))
        {
            using var document = JsonDocument.Parse(text);

            foreach (var member in document.RootElement.EnumerateObject())
                album.TryAdd(member.Name, member.Value.GetRawText());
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
