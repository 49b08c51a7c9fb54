using Microsoft.Data.Sqlite;
using Quellmark.Engine;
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

    /// <summary>The same for one among many: when it cannot be read, the log names it and the others go on.</summary>
    public static T? SoundRecordAt<T>(this SqliteDataReader row, int column, Log log, string name) where T : class, IRecord
    {
        try
        {
            return row.RecordAt<T>(column);
        }
        catch (Exception failure) when (failure is WireException or InvalidCastException)
        {
            log.Error($"In the store {name} is damaged: {failure.Message}");
            return null;
        }
    }
}
