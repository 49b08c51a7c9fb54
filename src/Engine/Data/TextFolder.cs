#pragma warning disable RS0030 // This is the service that owns the files of the content.

using System.Collections.Concurrent;
using System.Collections.ObjectModel;
using System.Text.Json;

namespace Quellmark.Engine;

/// <summary>
/// The texts in a folder of the machine. A folder of many small JSON texts may also be one file: "Things/lamp" is then the member
/// "lamp" of Things.json.
/// </summary>
public sealed class TextFolder(string folder) : ITextSource
{
    private readonly ConcurrentDictionary<string, IReadOnlyDictionary<string, JsonElement>> albums = new();

    // In the order in which a path is tried; the empty one is for files that replace a text and have no ending.
    private static readonly string[] endings = [".tsv", ".json", ".txt", ""];

    public string? Read(string path)
    {
        foreach (string ending in endings)
        {
            string file = Path.Combine(folder, path + ending);

            if (File.Exists(file))
                return File.ReadAllText(file);
        }

        int slash = path.LastIndexOf('/');

        return slash > 0 && Album(path[..slash]).TryGetValue(path[(slash + 1)..], out var text) ? text.GetRawText() : null;
    }

    public IEnumerable<string> List(string subfolder)
    {
        string root = Path.Combine(folder, subfolder);
        var files = Directory.Exists(root) ? Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories) : [];

        return files
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Union(Album(subfolder).Keys.Select(name => $"{subfolder}/{name}"))
            .Order(StringComparer.Ordinal);
    }

    private IReadOnlyDictionary<string, JsonElement> Album(string subfolder)
    {
        if (albums.TryGetValue(subfolder, out var known))
            return known;

        string file = Path.Combine(folder, subfolder + ".json");

        // Not remembered when it is missing: a file may still be put there.
        if (!File.Exists(file))
            return ReadOnlyDictionary<string, JsonElement>.Empty;

        // Never disposed: its texts are asked for as long as the program runs.
        var album = JsonDocument.Parse(File.ReadAllBytes(file)).RootElement;

        return albums.GetOrAdd(subfolder, album.EnumerateObject().DistinctBy(member => member.Name).ToDictionary(member => member.Name, member => member.Value));
    }
}
