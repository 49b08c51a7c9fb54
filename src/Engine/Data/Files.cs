#pragma warning disable RS0030 // This is the service that owns the files which a program keeps for itself.

namespace Quellmark.Engine;

/// <summary>Whole files by their paths.</summary>
public interface IFiles
{
    /// <summary>The machine has refused a file: a full disk, a lacking right. That is no fault of the program.</summary>
    static bool IsRefusal(Exception failure) => failure is IOException or UnauthorizedAccessException;

    bool Exists(string path);

    byte[] Read(string path);

    /// <summary>
    /// Makes the folder too. A file of that name is replaced, and only by a complete one. Other users of the machine cannot read it.
    /// </summary>
    void Write(string path, byte[] bytes);

    /// <summary>
    /// Writes what is made of a file's present bytes, of none when there is no file. No other program changes it so meanwhile. A file that
    /// stays as it is needs no room on the disk.
    /// </summary>
    void Change(string path, Func<byte[], byte[]> change);

    /// <summary>A file that is not there is no fault.</summary>
    void Delete(string path);
}

public sealed class DiskFiles : IFiles
{
    private const int MostTries = 10;
    private const int MillisecondsBetweenTries = 50;

    // What Linux, macOS and Windows say of a file that another process keeps for itself.
    private static readonly int[] inUse = [11, 35, unchecked((int)0x80070020)];

    /// <summary>Whether another process keeps the file for itself.</summary>
    public static bool IsInUse(Exception failure) => failure is IOException && inUse.Contains(failure.HResult);

    /// <summary>
    /// The same text for the same folder, also when somebody gets there by a link, or with other capitals on a system that ignores those.
    /// </summary>
    public static string OneNameOf(string folder)
    {
        if (Path.GetDirectoryName(folder) is not { } parent)
            return folder;

        string path = Path.Combine(OneNameOf(parent), Path.GetFileName(folder));

        // What is not there yet is no link.
        if (Directory.Exists(path) && Directory.ResolveLinkTarget(path, returnFinalTarget: true) is { } target)
            return OneNameOf(target.FullName);

        return OperatingSystem.IsLinux() ? path : path.ToUpperInvariant();
    }

    /// <summary>
    /// Opens a file for writing that is its owner's alone, also when it was there before. On Windows the profile in which it lies sees to
    /// that.
    /// </summary>
    public static FileStream OpenPrivate(string path, FileMode mode, FileShare share = FileShare.Read)
    {
        var options = new FileStreamOptions { Mode = mode, Access = FileAccess.Write, Share = share };

        if (OperatingSystem.IsWindows())
            return new FileStream(path, options);

        options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        var file = new FileStream(path, options);
        File.SetUnixFileMode(file.SafeFileHandle, options.UnixCreateMode.Value);
        return file;
    }

    public bool Exists(string path) => File.Exists(path);

    // A backup or a virus scanner keeps it for a moment.
    public byte[] Read(string path) =>
        Patiently(() => File.ReadAllBytes(path), failure => IFiles.IsRefusal(failure) && Exists(path));

    public void Write(string path, byte[] bytes)
    {
        string draft = path + ".new";
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);

        using (var file = OpenPrivate(draft, FileMode.Create))
        {
            file.Write(bytes);

            // Or a power cut might leave the new name and none of the text.
            file.Flush(flushToDisk: true);
        }

        File.Move(draft, path, overwrite: true);
    }

    public void Change(string path, Func<byte[], byte[]> change)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);

        // The file itself is replaced, so the lock lies beside it. The system lets go of it when a program ends, however it ends.
        using var turn = Patiently(() => OpenPrivate(path + ".lock", FileMode.OpenOrCreate, FileShare.None), IsInUse);
        byte[] before = Exists(path) ? Read(path) : [], after = change(before);

        if (!after.AsSpan().SequenceEqual(before))
            Write(path, after);
    }

    public void Delete(string path)
    {
        if (Exists(path))
            File.Delete(path);
    }

    private static T Patiently<T>(Func<T> open, Predicate<Exception> mayPass)
    {
        for (int tries = 1; ; tries++)
        {
            try
            {
                return open();
            }
            catch (Exception failure) when (tries < MostTries && mayPass(failure))
            {
                Thread.Sleep(MillisecondsBetweenTries);
            }
        }
    }
}

public sealed class MemoryFiles : IFiles
{
    private readonly Dictionary<string, byte[]> files = [];

    public IReadOnlyCollection<string> Paths => files.Keys;

    /// <summary>The disk takes nothing.</summary>
    public bool IsFull { get; set; }

    /// <summary>The disk gives nothing.</summary>
    public bool IsLocked { get; set; }

    public bool Exists(string path) => files.ContainsKey(path);

    public byte[] Read(string path) => IsLocked
        ? throw new IOException($"{path} is in use.")
        : files.GetValueOrDefault(path) ?? throw new FileNotFoundException($"There is no file {path}.");

    public void Write(string path, byte[] bytes) => files[path] = IsFull ? throw new IOException("The disk is full.") : bytes;

    public void Change(string path, Func<byte[], byte[]> change)
    {
        byte[] before = Exists(path) ? Read(path) : [], after = change(before);

        if (!after.AsSpan().SequenceEqual(before))
            Write(path, after);
    }

    public void Delete(string path) => files.Remove(path);
}
