using Quellmark.Engine;

namespace Quellmark.Hosting;

/// <summary>
/// The log of one run, in a file of its own that is made with the first line; the oldest of the same program make room for it. A disk
/// that takes no log does not stop a game.
/// </summary>
public sealed class LogFile(string folder, string program, int kept) : IDisposable
{
    // A fault that repeats in every frame must not fill the disk.
    private const long LargestSize = 16 << 20;

    private StreamWriter? writer;
    private long size;

    public string Path { get; } =
        System.IO.Path.Combine(folder, $"{Stem(program)}-{DateTime.UtcNow:yyyyMMdd-HHmmss}-{Environment.ProcessId}.log");

    /// <summary>Whether the line is in the file.</summary>
    public bool Write(LogLevel level, string text)
    {
        if (size > LargestSize)
            return false;

        try
        {
            string line = $"{DateTime.UtcNow:HH:mm:ss.fff} {level}: {text}";
            (writer ??= Open()).WriteLine(line);
            size += line.Length;
            return true;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            return false;
        }
    }

    public void Dispose()
    {
        try
        {
            writer?.Dispose();
        }
        catch (IOException)
        {
            // The lines that a full disk has refused are tried once more, and refused once more.
        }
    }

    private static string Stem(string program) => program.Replace(' ', '-');

    private StreamWriter Open()
    {
        Directory.CreateDirectory(folder);

        foreach (string old in Directory.GetFiles(folder, $"{Stem(program)}-*.log").Order(StringComparer.Ordinal).SkipLast(kept - 1))
        {
            try
            {
                File.Delete(old);
            }
            catch (IOException)
            {
                // Its run is not over yet.
            }
        }

        return new StreamWriter(new FileStream(Path, FileMode.Append, FileAccess.Write, FileShare.Read)) { AutoFlush = true };
    }
}
