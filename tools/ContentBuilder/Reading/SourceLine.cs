using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.ContentBuilder;

/// <summary>A line of a source file and where it stands, for whoever has to mend it.</summary>
public readonly record struct SourceLine(string File, int Number, string Text)
{
    public bool IsIndented => Text.StartsWith(' ');

    /// <summary>The lines that say something: neither blank nor a remark.</summary>
    public static IEnumerable<SourceLine> Read(string path, ITextSource content) =>
        (content.Read(path) ?? "").Split('\n')
            .Select((text, index) => new SourceLine(path, index + 1, text.TrimEnd()))
            .Where(line => line.Text.Length > 0 && line.Text[0] != '#');

    /// <summary>Each line that begins something, with the lines that belong to it.</summary>
    public static List<List<SourceLine>> Groups(IEnumerable<SourceLine> lines, Func<SourceLine, bool> isFirst)
    {
        List<List<SourceLine>> groups = [];

        foreach (var line in lines)
        {
            if (isFirst(line) || groups.Count == 0)
                groups.Add([]);

            groups[^1].Add(line);
        }

        return groups;
    }

    /// <summary>None for a cell that holds only a dash.</summary>
    public static string? Optional(string cell) => cell == "-" ? null : cell;

    public string[] Cells(int count)
    {
        string[] cells = Text.Split('|', StringSplitOptions.TrimEntries);

        return cells.Length == count ? cells : throw Fault("cells", $"{cells.Length}", $"the line needs {count} of them and is left out");
    }

    public int Whole(string column, string text) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw Fault(column, text, "is no whole number, so the line is left out");

    public decimal Decimal(string column, string text) =>
        decimal.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint,
                CultureInfo.InvariantCulture, out decimal value)
            ? value
            : throw Fault(column, text, "is no number, so the line is left out");

    /// <summary>The names of races or classes, joined by "&amp;".</summary>
    public string Names<T>(string column, string text) where T : struct, Enum =>
        text.Split('&').All(Enum.GetNames<T>().Contains)
            ? text
            : throw Fault(column, text, $"names no {typeof(T).Name}, so the line is left out");

    public SourceFault Fault(string place, string value, string consequence) => new(new(File, Number, place, value, consequence));
}
