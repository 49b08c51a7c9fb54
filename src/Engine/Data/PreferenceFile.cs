#pragma warning disable RS0030 // This is the service that owns the preferences' file.

namespace Quellmark.Engine;

/// <summary>Preferences in one file. A new version replaces the old one only when it is complete.</summary>
public sealed class PreferenceFile(string folder) : IPreferenceStore
{
    private readonly string file = Path.Combine(folder, "preferences.txt");

    public string? Load() => File.Exists(file) ? File.ReadAllText(file) : null;

    public void Save(string text)
    {
        Directory.CreateDirectory(folder);
        string next = file + ".new";
        File.WriteAllText(next, text);
        File.Move(next, file, overwrite: true);
    }
}
