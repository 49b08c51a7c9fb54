#pragma warning disable RS0030 // This is the service that owns the files of the content.

namespace Quellmark.Engine;

/// <summary>The texts in a folder of the machine.</summary>
public sealed class TextFolder(string folder) : ITextSource
{
    // In the order in which a path is tried; the empty one is for files that replace a text and have no ending.
    private static readonly string[] endings = [".tsv", ".json", ".txt", ""];

    /// <summary>The content that lies beside every program.</summary>
    public static TextFolder ProgramContent { get; } = new(Path.Combine(AppContext.BaseDirectory, "content"));

    public string? Read(string path)
    {
        foreach (string ending in endings)
        {
            string file = Path.Combine(folder, path + ending);

            if (File.Exists(file))
                return File.ReadAllText(file);
        }

        return null;
    }

    public IEnumerable<string> List(string subfolder)
    {
        string root = Path.Combine(folder, subfolder);

        if (!Directory.Exists(root))
            return [];

        return Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories)
            .Select(file => Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'))
            .Order(StringComparer.Ordinal);
    }
}
