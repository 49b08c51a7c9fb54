using MessagePack;
using MessagePack.Formatters;
using MessagePack.Resolvers;

namespace Quellmark.Game.Wire;

/// <summary>
/// Something that travels as one MessagePack array, whose element i is the field with key i. An array that is too
/// short leaves fields at 0, false or null; one that is too long is no fault, so both sides may learn new fields at
/// their own time. A default of its own would hide a field that did not come, so a field has one only where 0 means something.
/// </summary>
public interface IRecord;

/// <summary>Writes and reads records behind their length.</summary>
public static class Records
{
    /// <summary>No record is nested half as deep as this.</summary>
    private const int DeepestNesting = 32;

    // Not the library's standard options: they bring its run-time code generation along, which a native program cannot have.
    private static readonly MessagePackSerializerOptions options = new MessagePackSerializerOptions(new RecordResolver())
        .WithSecurity(MessagePackSecurity.UntrustedData.WithMaximumObjectGraphDepth(DeepestNesting));

    public static void Serialize<T>(this T record, ByteWriter writer) where T : IRecord
    {
        int start = writer.BeginBlock();
        Pack(record, writer);
        writer.EndBlock(start);
    }

    /// <summary>The record alone, without a length: for a file, or a field of another record.</summary>
    public static byte[] ToBytes<T>(this T record) where T : IRecord
    {
        var writer = new ByteWriter();
        Pack(record, writer);
        return writer.Data.ToArray();
    }

    /// <summary>The record behind the next length. What is left over in its block is ignored.</summary>
    public static T Deserialize<T>(this ByteReader reader) where T : IRecord => FromBytes<T>(reader.GetBlock());

    /// <exception cref="WireException">They are no such record.</exception>
    public static T FromBytes<T>(ReadOnlyMemory<byte> bytes) where T : IRecord
    {
        var pack = new MessagePackReader(bytes);

        try
        {
            return RecordResolver.Formatter<T>().Deserialize(ref pack, options)
                ?? throw new WireException($"There is nothing where a {typeof(T).Name} should be.");
        }
        catch (Exception failure) when (failure is not WireException)
        {
            // Not only the library objects: a map does, too, when a key is missing or comes twice.
            throw new WireException($"This is no {typeof(T).Name}: {failure.Message}", failure);
        }
    }

    private static void Pack<T>(T record, ByteWriter writer) where T : IRecord
    {
        var pack = new MessagePackWriter(writer);
        RecordResolver.Formatter<T>().Serialize(ref pack, record, options);
        pack.Flush();
    }
}

/// <summary>The formatters that the compiler has generated, made for each record and everything in it.</summary>
[GeneratedMessagePackResolver]
internal sealed partial class GeneratedResolver;

/// <summary>Finds the formatter of a type once. The library's own way of joining resolvers asks anew for every field.</summary>
internal sealed class RecordResolver : IFormatterResolver
{
    public IMessagePackFormatter<T>? GetFormatter<T>() => Found<T>.Formatter;

    public static IMessagePackFormatter<T> Formatter<T>() where T : IRecord => Found<T>.Formatter!;

    private static class Found<T>
    {
        public static readonly IMessagePackFormatter<T>? Formatter =
            (GeneratedResolver.Instance.GetFormatter<T>() ?? BuiltinResolver.Instance.GetFormatter<T>()) is not { } formatter ? null
            : typeof(T).IsAssignableTo(typeof(IEnumerable<IRecord>)) ? new WithoutGaps<T>(formatter)
            : formatter;
    }

    /// <summary>A list of records may be missing, but none of its entries: nobody who walks through one has to ask.</summary>
    [ExcludeFormatterFromSourceGeneratedResolver]
    private sealed class WithoutGaps<T>(IMessagePackFormatter<T> list) : IMessagePackFormatter<T>
    {
        public void Serialize(ref MessagePackWriter writer, T value, MessagePackSerializerOptions options) =>
            list.Serialize(ref writer, value, options);

        public T Deserialize(ref MessagePackReader reader, MessagePackSerializerOptions options)
        {
            T records = list.Deserialize(ref reader, options);

            return records is IEnumerable<IRecord?> entries && entries.Contains(null)
                ? throw new WireException("A list has a gap.")
                : records;
        }
    }
}
