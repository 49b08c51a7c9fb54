using System.Text;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>
/// Files in the program's data folder. Reading never fails towards the caller: it logs and gives none. Writing and deleting do.
/// </summary>
public static class FileUtils
{
    private static IFiles Files => World.Current.Files;

    /// <summary>Names are made of ids, and ids come from other programs: whatever could lead out of the folder is left out.</summary>
    public static string GetPath(string fileName)
    {
        string plain = string.Concat(fileName.Where(letter => char.IsLetterOrDigit(letter) || letter is '_' or '-' or '.' or ' '));
        return Path.Combine(World.Current.Get<Deployment>().DataFolder, plain.Replace("..", ""));
    }

    public static bool Exists(string fileName) => Files.Exists(GetPath(fileName));

    /// <summary>A file that is not there is no fault.</summary>
    public static byte[]? LoadBinaryFromFile(string fileName) => Exists(fileName) ? Load(GetPath(fileName), "binary") : null;

    public static string? LoadTextFromFile(string fileName) => LoadTextFromPath(GetPath(fileName));

    public static string? LoadTextFromPath(string path)
    {
        World.Current.Log.Info($"Load Text File From : {path}");
        return Load(path, "text") is { } bytes ? Encoding.UTF8.GetString(bytes) : null;
    }

    public static byte[]? LoadBinariesFromTextResource(string path) =>
        World.Current.Resources.Read(path) is { } text ? Encoding.UTF8.GetBytes(text) : null;

    public static void WriteBinaryToFile(string fileName, byte[] bytes) => Files.Write(GetPath(fileName), bytes);

    public static void WriteTextToFile(string fileName, string text) => WriteBinaryToFile(fileName, Encoding.UTF8.GetBytes(text));

    public static void WriteObjectToFile<T>(string fileName, T record) where T : IRecord => WriteBinaryToFile(fileName, record.ToBytes());

    /// <summary>For what the game can do without: a full disk costs the file and a line in the log.</summary>
    public static bool TryWrite(string fileName, byte[] bytes)
    {
        try
        {
            WriteBinaryToFile(fileName, bytes);
            return true;
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            World.Current.Log.Error($"Cannot write {GetPath(fileName)}: {failure.Message}");
            return false;
        }
    }

    public static void DeleteFile(string fileName) => Files.Delete(GetPath(fileName));

    private static byte[]? Load(string path, string kind)
    {
        try
        {
            return Files.Read(path);
        }
        catch (Exception failure) when (IFiles.IsRefusal(failure))
        {
            World.Current.Log.Error($"Error when read {kind} file from {path} with exception : {failure.Message}");
            return null;
        }
    }
}
