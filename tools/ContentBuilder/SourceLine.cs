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

/// <summary>Something in the sources that cannot become a record or a row.</summary>
public sealed class SourceFault(ContentFault fault) : Exception(fault.ToString())
{
    public ContentFault Fault => fault;
}

/// <summary>Collects what is wrong, so that one run finds every fault.</summary>
public sealed class SourceFaults
{
    private readonly List<ContentFault> list = [];
    private readonly HashSet<(string Kind, string Id)> ids = [];

    public IReadOnlyList<ContentFault> List => list;

    /// <summary>Takes an id for the thing in this line; nothing else of its kind may have it.</summary>
    public void Claim(string kind, string id, SourceLine line)
    {
        if (!ids.Add((kind, id)))
            throw line.Fault(kind, id, "is there already, so this one is left out");
    }

    /// <summary>Makes something of each thing; those that cannot be made are left out and noted.</summary>
    public List<TResult> Each<T, TResult>(IEnumerable<T> things, Func<T, TResult> make)
    {
        List<TResult> made = [];

        foreach (var thing in things)
        {
            try
            {
                made.Add(make(thing));
            }
            catch (SourceFault fault)
            {
                list.Add(fault.Fault);
            }
        }

        return made;
    }
}
