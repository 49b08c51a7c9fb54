using System.Globalization;

namespace Quellmark.ContentBuilder;

/// <summary>Tables as the game reads them: a line for each row, and tabs between the cells.</summary>
internal static class Tsv
{
    /// <param name="columns">Their names, with blanks between them.</param>
    public static string Table(string columns, IEnumerable<string> rows) =>
        string.Concat(rows.Prepend(columns.Replace(' ', '\t')).Select(row => row + '\n'));

    public static string Row(params IEnumerable<object> cells) =>
        string.Join('\t', cells.Select(cell => cell is decimal number ? number.ToString("0.####", CultureInfo.InvariantCulture) : cell));
}
