using Quellmark.Engine;

namespace Quellmark.LocalServices.Storage;

/// <summary>Keeps a data folder for one process. The system lets go of it when the process ends, however it ends.</summary>
public static class FolderLock
{
    // What Linux, macOS and Windows say of a file that another process keeps for itself.
    private static readonly int[] inUse = [11, 35, unchecked((int)0x80070020)];

    /// <summary>None when another process has the folder.</summary>
    public static IDisposable? TryTake(string folder)
    {
        string file = Path.Combine(folder, "running.lock");

        try
        {
            // The accounts are nobody else's business.
            if (OperatingSystem.IsWindows())
                Directory.CreateDirectory(folder);
            else
                Directory.CreateDirectory(folder, UnixFileMode.UserRead | UnixFileMode.UserWrite | UnixFileMode.UserExecute);

            return new FileStream(file, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException failure) when (inUse.Contains(failure.HResult))
        {
            return null;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            throw new CannotRunException($"Nothing can be written in {folder}; --services-data chooses another folder.", failure);
        }
    }
}
