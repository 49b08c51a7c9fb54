using Microsoft.Data.Sqlite;
using Quellmark.Game.Wire;

namespace Quellmark.LocalServices.Storage;

/// <summary>A record of the wire in a column of the store. There too it may learn new fields at its end.</summary>
internal static class StoredRecord
{
    public static byte[] Of<T>(T record) where T : IRecord
    {
        var writer = new ByteWriter();
        record.Serialize(writer);
        return writer.Data.ToArray();
    }

    public static T? RecordAt<T>(this SqliteDataReader row, int column) where T : class, IRecord =>
        row.IsDBNull(column) ? null : new ByteReader(row.GetFieldValue<byte[]>(column)).Deserialize<T>();
}
