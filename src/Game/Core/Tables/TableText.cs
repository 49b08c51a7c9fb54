using System.Text.Json;

namespace Quellmark.Game.Core;

/// <summary>The text of one table, and what was found wrong while it became records.</summary>
public sealed class TableText
{
    private readonly Func<TableText, IEnumerable<TableRow>> rows;
    private string lines = "";

    private TableText(string name, Func<TableText, IEnumerable<TableRow>> rows)
    {
        Name = name;
        this.rows = rows;
    }

    /// <summary>The path of a file, or the name under which a text was sent.</summary>
    public string Name { get; }

    public bool IsMissing { get; private init; }

    /// <summary>How many rows have become records.</summary>
    public int Count { get; internal set; }

    /// <summary>The first line, which is for human eyes.</summary>
    public string Header { get; private set; } = "";

    /// <summary>The columns in the order in which the records take them; none for a table without rows.</summary>
    public List<string> Columns { get; } = [];

    public List<ContentFault> Faults { get; } = [];

    /// <summary>Why the game cannot go by this table, so that the one whose place it should take stays in force.</summary>
    public string? Refusal { get; internal set; }

    /// <summary>Whether this table has taken the place of another.</summary>
    public bool IsReplacement => Replaced is not null && Refusal is null;

    /// <summary>The text from which the records come.</summary>
    public string LinesInForce => Refusal is null ? lines : Replaced!().lines;

    /// <summary>The table whose place this one takes.</summary>
    internal Func<TableText>? Replaced { get; private init; }

    /// <summary>One record per line, cells between tabulators. The first line only names the columns.</summary>
    public static TableText FromLines(string name, string text, Func<TableText>? replaced = null) =>
        new(name, table => ReadLines(table, text)) { lines = text, Replaced = replaced };

    /// <summary>A table that should take the place of another, and cannot be opened.</summary>
    public static TableText Closed(string name, string reason, Func<TableText> replaced) =>
        new(name, _ => []) { Refusal = reason, Replaced = replaced };

    /// <summary>{"data": [...]} with one object per record, whose members are named like the columns.</summary>
    public static TableText FromJson(string name, string json) => new(name, table => ReadJson(table, json));

    /// <summary>A table that is not there: it has no records, and that is its only fault.</summary>
    public static TableText Missing(string name) => new(name, _ => []) { IsMissing = true };

    internal IEnumerable<TableRow> Rows() => rows(this);

    private static IEnumerable<TableRow> ReadLines(TableText table, string text)
    {
        using var reader = new StringReader(text);
        table.Header = reader.ReadLine() ?? "";

        for (int line = 2; reader.ReadLine() is { } cells; line++)
        {
            // In a table of one column a blank line would be a record with an empty text.
            if (!string.IsNullOrWhiteSpace(cells))
                yield return new TextRow(table, line, cells);
        }
    }

    private static IEnumerable<TableRow> ReadJson(TableText table, string json)
    {
        JsonElement root = default;

        try
        {
            using var document = JsonDocument.Parse(json);
            root = document.RootElement.Clone();

            // Half a letter in a text is only noticed when somebody reads it, and that should not be a row.
            root.WriteTo(new Utf8JsonWriter(Stream.Null));
        }
        catch (Exception failure) when (failure is JsonException or ArgumentException or InvalidOperationException)
        {
            table.Faults.Add(new ContentFault(table.Name, 0, "json", failure.Message, "the table cannot be read"));
            yield break;
        }

        if (root.ValueKind != JsonValueKind.Object || !root.TryGetProperty("data", out var data) || data.ValueKind != JsonValueKind.Array)
        {
            table.Faults.Add(new ContentFault(table.Name, 0, "data", root.ToString(), "the list of records is missing"));
            yield break;
        }

        foreach (var item in data.EnumerateArray())
        {
            if (item.ValueKind == JsonValueKind.Object)
                yield return new JsonRow(table, 0, item);
            else
                table.Faults.Add(new ContentFault(table.Name, 0, "data", item.GetRawText(), "is no record and is left out"));
        }
    }
}
