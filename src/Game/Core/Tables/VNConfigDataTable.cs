using System.Runtime.CompilerServices;

namespace Quellmark.Game.Core;

/// <summary>
/// A table of the content: its records in the order of the file, and the first one for each key. It is complete when
/// it is made and never changes, so worlds may share it; who wants other rows puts another table in its place.
/// </summary>
public abstract class VNConfigDataTable<TKey, TRecord> where TKey : notnull where TRecord : class
{
    private readonly string name;
    private readonly Dictionary<TKey, TRecord> byKey = [];
    private readonly List<TRecord> records = [];
    private readonly List<int> lines = [];

    /// <param name="needed">The rows that the game takes for granted. A table that lacks one of them takes no other's place.</param>
    protected VNConfigDataTable(TableText text, Func<TableRow, TRecord> read, Func<TRecord, TKey> key, params TKey[] needed)
    {
        name = text.Name;
        Read(text);
        text.Count = records.Count;

        if (text.Replaced is not { } replaced)
            return;

        string[] missing = [.. needed.Where(row => !Has(row)).Select(row => $"{row}")];

        if (missing.Length > 0)
            text.Refusal ??= $"the game needs its row {string.Join(", ", missing)}";

        if (text.Refusal is null && records.Count > 0)
            return;

        records.Clear();
        lines.Clear();
        byKey.Clear();
        Read(replaced());

        // A table may come without rows, and then a host's may be so, too.
        if (records.Count > 0)
            text.Refusal ??= "it has no row that can be read";

        void Read(TableText text)
        {
            foreach (var row in text.Rows())
            {
                var record = read(row);
                row.Finish();

                if (row.IsBroken)
                    continue;

                records.Add(record);
                lines.Add(row.Line);

                if (!byKey.TryAdd(key(record), record))
                    text.Faults.Add(FaultIn(record, key(record), "an earlier row has the same key, so nobody finds this one", "key"));
            }
        }
    }

    public virtual IReadOnlyList<TRecord> Records => records;

    public bool Has(TKey key) => byKey.ContainsKey(key);

    /// <summary>For showing what somebody wears or has chosen: a key that the table lacks is shown as its first record.</summary>
    public TRecord GetConfigOrFirst(TKey key) => Find(key) ?? Records[0];

    /// <summary>The first record with this key, or null.</summary>
    protected TRecord? Find(TKey key) => byKey.GetValueOrDefault(key);

    /// <summary>A fault at the line from which a record came; the column is the field that is passed as its value.</summary>
    public ContentFault FaultIn(
        TRecord record, object? value, string consequence, [CallerArgumentExpression(nameof(value))] string column = "") =>
        new(name, lines[records.IndexOf(record)], column[(column.LastIndexOf('.') + 1)..], value?.ToString() ?? "", consequence);

    /// <summary>A fault of the table as a whole, such as a row that it lacks.</summary>
    public ContentFault Lacks(string column, object? value, string consequence) =>
        new(name, 0, column, value?.ToString() ?? "", consequence);
}
