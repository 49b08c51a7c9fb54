using Quellmark.Game.Core;

namespace Quellmark.Game.Resources.Sounds;

/// <summary>A line of a file about sounds that says something: neither blank nor a remark.</summary>
internal sealed record SoundLine(string File, int Number, string Text)
{
    public string[] Words { get; } = Text.Split(' ', StringSplitOptions.RemoveEmptyEntries);

    public bool IsIndented => Text[0] == ' ';

    public static IEnumerable<SoundLine> Read(string path, Func<string, string?> textAt) =>
        (textAt(path) ?? "").Split('\n')
            .Select((text, index) => new SoundLine(path, index + 1, text.TrimEnd()))
            .Where(line => line.Text.Length > 0 && line.Text[0] != '#');

    /// <summary>Does something with the line. What cannot be read costs only itself.</summary>
    public void Try(List<ContentFault> faults, string consequence, Action<SoundLine> use)
    {
        try
        {
            use(this);
        }
        catch (FormatException fault)
        {
            faults.Add(new(File, Number, Words[0], fault.Message, consequence));
        }
    }
}
