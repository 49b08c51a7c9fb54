using System.Globalization;
using System.Numerics;
using System.Runtime.CompilerServices;
using System.Text.Json;

namespace Quellmark.Game.Core;

/// <summary>
/// A row on its way into a record. Each field of the record takes the next column in its initialiser, so the order
/// of the fields is the order of the columns, and the compiler passes the field's name on for the list of faults:
/// <code>public readonly int level = row.Int();</code>
/// A cell that does not convert breaks the row, which is then left out. Lists and JSON inside a cell forgive: a bad
/// piece counts as 0, bad JSON as empty.
/// </summary>
public abstract class TableRow(TableText table, int line, bool isWithinCell = false)
{
    private protected TableText Table => table;

    public int Line => line;

    /// <summary>The row cannot be used. Its other cells are read all the same, to find every fault at once.</summary>
    public bool IsBroken { get; protected set; }

    /// <param name="least">With less no match could go on, so it breaks the row.</param>
    /// <param name="most">The same for more.</param>
    public int Int(int missing = 0, int least = int.MinValue, int most = int.MaxValue, [CallerMemberName] string column = "") =>
        Within(least, Number(missing, column), most, column);

    /// <inheritdoc cref="Int"/>
    public float Float(
        float missing = 0, float least = float.MinValue, float most = float.MaxValue, [CallerMemberName] string column = "") =>
        Within(least, Number(missing, column), most, column);

    public T Number<T>(T missing = default, [CallerMemberName] string column = "") where T : struct, INumber<T>
    {
        if (Take(column) is not { } cell)
            return missing;

        return TryParse(cell, out T number) ? number : Break<T>(column, cell, "is no number of its kind");
    }

    /// <summary>A text without the quotation marks around it; a backslash and an n in it break the line.</summary>
    public string Text(string missing = "", [CallerMemberName] string column = "") => Take(column) ?? missing;

    /// <summary>true or false in any letter case, 1 or 0.</summary>
    public bool Flag(bool missing = false, [CallerMemberName] string column = "")
    {
        if (Take(column) is not { } cell)
            return missing;

        if (bool.TryParse(cell, out bool flag))
            return flag;

        return cell == "1" || (cell != "0" && Break<bool>(column, cell, "is neither true nor false"));
    }

    /// <summary>The member of that name in any letter case, never its number; nothing is the member with the lowest value.</summary>
    public T Member<T>([CallerMemberName] string column = "") where T : struct, Enum
    {
        string cell = Take(column) ?? "";

        if (cell.Length == 0)
            return Enum.GetValues<T>()[0];

        string name = cell.Trim();
        int place = Array.FindIndex(Enum.GetNames<T>(), member => member.Equals(name, StringComparison.OrdinalIgnoreCase));
        return place >= 0 ? Enum.GetValues<T>()[place] : Break<T>(column, cell, $"is no {typeof(T).Name}");
    }

    public DateTime Time([CallerMemberName] string column = "")
    {
        if (Take(column) is not { } cell)
            return default;

        return DateTime.TryParseExact(cell, "yyyy-MM-dd HH:mm:ss,fff", CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            ? time
            : Break<DateTime>(column, cell, "is no time like 2026-01-31 18:30:00,000");
    }

    /// <summary>Numbers in one cell. An empty cell has none.</summary>
    public IReadOnlyList<T> Numbers<T>(char separator, [CallerMemberName] string column = "") where T : struct, INumber<T> =>
        [.. TakeList(column, separator).Select(piece => Piece<T>(column, piece))];

    /// <summary>Groups of numbers in one cell, such as "9-12;18-21".</summary>
    public IReadOnlyList<IReadOnlyList<T>> Groups<T>(char groupSeparator, char separator, [CallerMemberName] string column = "")
        where T : struct, INumber<T> =>
        [.. TakeList(column, groupSeparator).Select(group => (T[])[.. group.Split(separator).Select(piece => Piece<T>(column, piece))])];

    /// <summary>A JSON object in one cell, or in a member of another object. What is missing in it keeps its default.</summary>
    public TableRow Json([CallerMemberName] string column = "") =>
        new JsonRow(table, line, TakeJson(column, JsonValueKind.Object), isWithinCell: true);

    /// <summary>A JSON list of objects.</summary>
    public IEnumerable<TableRow> JsonList([CallerMemberName] string column = "") =>
        TakeJson(column, JsonValueKind.Array) is { ValueKind: JsonValueKind.Array } list
            ? list.EnumerateArray().Select(item => new JsonRow(table, line, item, isWithinCell: true))
            : [];

    /// <summary>Names of members that are joined by "&amp;". An unknown name counts as none.</summary>
    public T Flags<T>([CallerMemberName] string column = "") where T : struct, Enum
    {
        string cell = Take(column) ?? "";

        if (EnumExtension.TryParse(cell, '&', out T flags))
            return flags;

        Report(column, cell, $"names no {typeof(T).Name}, so the row has none");
        return default;
    }

    /// <summary>Texts in one cell. An empty cell has none.</summary>
    public IReadOnlyList<string> Texts(char separator, [CallerMemberName] string column = "") => [.. TakeList(column, separator)];

    /// <summary>Breaks the row for a value that parses and is of no use all the same.</summary>
    internal void Refuse(string column, string value, string reason) => Break<string>(column, value, reason);

    /// <summary>Breaks the row when the record has asked for more than there is.</summary>
    internal virtual void Finish()
    {
    }

    /// <summary>The text in a column; null when the row does not have it.</summary>
    protected abstract string? Take(string column);

    protected virtual IEnumerable<string> TakeList(string column, char separator) =>
        Take(column) is { Length: > 0 } cell ? cell.Split(separator) : [];

    protected void Report(string column, string value, string consequence) =>
        table.Faults.Add(new ContentFault(table.Name, line, column, value, consequence));

    private T Within<T>(T least, T number, T most, string column) where T : struct, INumber<T> =>
        IsBroken || (number >= least && number <= most)
            ? number
            : Break<T>(column, $"{number}", number < least ? $"is less than {least}" : $"is more than {most}");

    private T Break<T>(string column, string value, string reason)
    {
        IsBroken = true;
        Report(column, value, reason + (isWithinCell ? " and counts as missing" : ", so the row is left out"));
        return default!;
    }

    private JsonElement TakeJson(string column, JsonValueKind kind)
    {
        if (Take(column) is not { Length: > 0 } cell)
            return default;

        try
        {
            using var document = JsonDocument.Parse(cell);

            if (document.RootElement.ValueKind == kind)
                return document.RootElement.Clone();
        }
        catch (JsonException)
        {
            // It is reported together with JSON of another kind.
        }

        Report(column, cell, $"is no JSON {kind.ToString().ToLowerInvariant()} and counts as empty");
        return default;
    }

    private T Piece<T>(string column, string piece) where T : struct, INumber<T>
    {
        if (!TryParse(piece, out T number))
            Report(column, piece, "is no number of its kind and counts as 0");

        return number;
    }

    // Numbers look the same on every machine. Separators of thousands are refused, or "1,5" would quietly be 15.
    private static bool TryParse<T>(string text, out T number) where T : struct, INumber<T>
    {
        bool isFraction = typeof(T) == typeof(float) || typeof(T) == typeof(double);
        var style = isFraction ? NumberStyles.Float : NumberStyles.Integer;

        if (T.TryParse(text, style, CultureInfo.InvariantCulture, out number) && T.IsFinite(number))
            return true;

        number = default;
        return false;
    }
}

/// <summary>A line of cells between tabulators, taken in their order.</summary>
internal sealed class TextRow(TableText table, int line, string text) : TableRow(table, line)
{
    private readonly string[] cells = text.Split('\t');
    private int taken;

    internal override void Finish()
    {
        if (taken <= cells.Length)
            return;

        IsBroken = true;
        Report("cells", $"{cells.Length},{taken}", "the row has fewer cells than columns and is left out");
    }

    protected override string? Take(string column)
    {
        int place = taken++;

        if (place == Table.Columns.Count)
            Table.Columns.Add(column);

        return place < cells.Length ? Unquote(cells[place]).Replace("\\n", "\n") : null;
    }

    private static string Unquote(string cell)
    {
        if (!cell.Contains('"'))
            return cell;

        string text = cell.Replace("\"\"", "\"");

        if (text.StartsWith('"'))
            text = text[1..];

        return text.EndsWith('"') ? text[..^1] : text;
    }
}

/// <summary>A JSON object, whose members are found by the names of the columns.</summary>
internal sealed class JsonRow(TableText table, int line, JsonElement item, bool isWithinCell = false) : TableRow(table, line, isWithinCell)
{
    protected override string? Take(string column) => Find(column) switch
    {
        { ValueKind: JsonValueKind.Undefined or JsonValueKind.Null } => null,
        { ValueKind: JsonValueKind.String } text => text.GetString(),
        var other => other.GetRawText(),
    };

    protected override IEnumerable<string> TakeList(string column, char separator) =>
        Find(column) is { ValueKind: JsonValueKind.Array } list
            ? list.EnumerateArray().Select(piece => piece.ToString())
            : base.TakeList(column, separator);

    private JsonElement Find(string column) =>
        item.ValueKind == JsonValueKind.Object && item.TryGetProperty(column, out var value) ? value : default;
}
