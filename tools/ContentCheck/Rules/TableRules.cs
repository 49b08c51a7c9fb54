using Quellmark.Game.Core;
using static Quellmark.Game.Core.QMConfigManager;

namespace Quellmark.ContentCheck.Rules;

/// <summary>What holds for every table.</summary>
public static class TableRules
{
    public static IEnumerable<ContentFault> EveryTableIsThere() =>
        from table in Tables.Folder.Texts
        where table.IsMissing
        select new ContentFault(table.Name, 0, "file", "", "is not there, so the game does without its records");

    public static IEnumerable<ContentFault> EveryLineCanBeRead() => Tables.Folder.Texts.SelectMany(table => table.Faults);

    /// <summary>The game takes columns by their place. A header with other names shows that somebody has moved one.</summary>
    public static IEnumerable<ContentFault> EveryHeaderNamesTheColumns() =>
        from table in Tables.Folder.Texts
        where table.Columns.Count > 0 && !table.Header.Split('\t').SequenceEqual(table.Columns)
        select new ContentFault(table.Name, 1, "header", table.Header, $"should be: {string.Join(" ", table.Columns)}");
}
