#pragma warning disable RS0030 // This is the service that owns the files which a program keeps for itself.

namespace Quellmark.Engine;

/// <summary>Whole files by their paths.</summary>
public interface IFiles
{
    /// <summary>The machine has refused a file: a full disk, a lacking right. That is no fault of the program.</summary>
    static bool IsRefusal(Exception failure) => failure is IOException or UnauthorizedAccessException;

    bool Exists(string path);

    byte[] Read(string path);

    /// <summary>Makes the folder too. A file of that name is replaced, and only by a complete one.</summary>
    void Write(string path, byte[] bytes);

    /// <summary>A file that is not there is no fault.</summary>
    void Delete(string path);
}

public sealed class DiskFiles : IFiles
{
    public bool Exists(string path) => File.Exists(path);

    public byte[] Read(string path) => File.ReadAllBytes(path);

    public void Write(string path, byte[] bytes)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
        File.WriteAllBytes(path + ".new", bytes);
        File.Move(path + ".new", path, overwrite: true);
    }

    public void Delete(string path)
    {
        if (Exists(path))
            File.Delete(path);
    }
}

public sealed class MemoryFiles : IFiles
{
    private readonly Dictionary<string, byte[]> files = [];

    public IReadOnlyCollection<string> Paths => files.Keys;

    public bool Exists(string path) => files.ContainsKey(path);

    public byte[] Read(string path) => files.GetValueOrDefault(path) ?? throw new FileNotFoundException($"There is no file {path}.");

    public void Write(string path, byte[] bytes) => files[path] = bytes;

    public void Delete(string path) => files.Remove(path);
}
