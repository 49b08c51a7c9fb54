using System.IO.Compression;
using System.Text;

namespace Quellmark.Client.Resources;

/// <summary>A zip of tables, each under the name of its class. Nothing of it ever becomes a file.</summary>
internal static class TableBundle
{
    private const int MostTables = 64, LargestTable = 1 << 20;

    /// <exception cref="InvalidDataException">It is broken, too large, or has a name with a way in it.</exception>
    public static List<(string Name, string Text)> Unpack(byte[] bundle)
    {
        using var zip = new ZipArchive(new MemoryStream(bundle));

        if (zip.Entries.Count > MostTables)
            throw new InvalidDataException($"it holds more than {MostTables} tables");

        return [.. zip.Entries.Select(Read)];
    }

    private static (string Name, string Text) Read(ZipArchiveEntry entry)
    {
        if (entry.FullName.Contains('/') || !Engine.Resources.IsPlain(entry.FullName))
            throw new InvalidDataException("a name in it is not the plain name of a table");

        // The stream of an entry ends at the length that it has declared.
        if (entry.Length > LargestTable)
            throw new InvalidDataException($"{entry.FullName} is too large");

        using var reader = new StreamReader(entry.Open(), Encoding.UTF8);
        return (Path.GetFileNameWithoutExtension(entry.FullName), reader.ReadToEnd());
    }
}
