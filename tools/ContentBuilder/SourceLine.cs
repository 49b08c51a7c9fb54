using System.Globalization;

namespace Quellmark.ContentBuilder;

/// <summary>A line of a source file and where it stands, for whoever has to mend it.</summary>
public readonly record struct SourceLine(string File, int Number, string Text)
{
    public bool IsIndented => Text.StartsWith(' ');

    /// <summary>The lines that say something: neither blank nor a remark.</summary>
    public static List<SourceLine> Read(string folder, string file) =>
    [
        .. System.IO.File.ReadLines(Path.Combine(folder, file))
            .Select((text, index) => new SourceLine(file, index + 1, text.TrimEnd()))
            .Where(line => line.Text.Length > 0 && line.Text[0] != '#'),
    ];

    public string[] Cells(int count)
    {
        string[] cells = Text.Split('|', StringSplitOptions.TrimEntries);

        return cells.Length == count ? cells : throw Fault($"has {cells.Length} cells instead of {count}");
    }

    public int Whole(string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value) ? value : throw Fault($"\"{text}\" is no whole number");

    public decimal Decimal(string text) =>
        decimal.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out decimal value)
            ? value
            : throw Fault($"\"{text}\" is no number");

    public SourceFault Fault(string problem) => new($"{File} line {Number}: {problem}");
}

/// <summary>Something in the sources that cannot become a record or a row.</summary>
public sealed class SourceFault(string message) : Exception(message);
