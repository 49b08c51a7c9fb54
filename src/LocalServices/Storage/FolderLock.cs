using System.Diagnostics;
using Quellmark.Engine;

namespace Quellmark.LocalServices.Storage;

/// <summary>
/// Keeps a data folder for one process. The system lets go of it when the process ends, however it ends. Services that a client has
/// started leave the folder to others that somebody starts by hand.
/// </summary>
public static class FolderLock
{
    private const string Running = "running.lock";
    private const string Wanted = "wanted.lock";

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(5), pause = TimeSpan.FromMilliseconds(20);

    /// <summary>None when another process has the folder, or wants it.</summary>
    public static IDisposable? TryTake(string folder) => IsWanted(folder) ? null : TryLock(folder, Running);

    /// <summary>Waits until whoever has the folder leaves it. None when he does not.</summary>
    public static IDisposable? TryTakeOver(string folder)
    {
        var watch = Stopwatch.StartNew();
        using var claim = Insist(Wanted);
        return claim is null ? null : Insist(Running);

        IDisposable? Insist(string name)
        {
            while (true)
            {
                if (TryLock(folder, name) is { } taken)
                    return taken;

                if (watch.Elapsed > patience)
                    return null;

                Thread.Sleep(pause);
            }
        }
    }

    /// <summary>Whether a process waits in <see cref="TryTakeOver"/>.</summary>
    public static bool IsWanted(string folder)
    {
        using var claim = TryLock(folder, Wanted);
        return claim is null;
    }

    private static FileStream? TryLock(string folder, string name)
    {
        try
        {
            // The accounts are nobody else's business.
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(folder);
            else
                Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

            return new FileStream(Path.Combine(folder, name), FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when (DiskFiles.IsInUse(failure))
        {
            return null;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            throw new CannotRunException($"Nothing can be written in {folder}; --services-data chooses another folder.", failure);
        }
    }
}
