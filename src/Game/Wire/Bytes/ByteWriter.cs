using System.Buffers;
using System.Buffers.Binary;
using System.Text;

namespace Quellmark.Game.Wire;

/// <summary>
/// Builds the messages of both links: numbers in little-endian order, texts and records behind their length. One
/// writer serves for many messages and keeps its memory.
/// </summary>
public sealed class ByteWriter : IBufferWriter<byte>
{
    private byte[] buffer = new byte[1024];

    public int Length { get; private set; }

    public ReadOnlySpan<byte> Data => buffer.AsSpan(0, Length);

    public void Reset() => Length = 0;

    public void Put(byte value) => Take(1)[0] = value;

    public void Put(bool value) => Put(value ? (byte)1 : (byte)0);

    public void Put(short value) => BinaryPrimitives.WriteInt16LittleEndian(Take(2), value);

    public void Put(ushort value) => BinaryPrimitives.WriteUInt16LittleEndian(Take(2), value);

    public void Put(int value) => BinaryPrimitives.WriteInt32LittleEndian(Take(4), value);

    public void Put(float value) => BinaryPrimitives.WriteSingleLittleEndian(Take(4), value);

    /// <summary>No text is written as an empty one.</summary>
    public void Put(string? text)
    {
        int length = Encoding.UTF8.GetByteCount(text ?? "");
        Put(length);
        Encoding.UTF8.GetBytes(text ?? "", Take(length));
    }

    public void Put(ReadOnlySpan<int> numbers)
    {
        Put((ushort)numbers.Length);

        foreach (int number in numbers)
            Put(number);
    }

    /// <summary>Leaves room for a length that nobody knows yet, and tells <see cref="EndBlock"/> where.</summary>
    internal int BeginBlock()
    {
        Put(0);
        return Length;
    }

    internal void EndBlock(int start) => BinaryPrimitives.WriteInt32LittleEndian(buffer.AsSpan(start - sizeof(int)), Length - start);

    void IBufferWriter<byte>.Advance(int count) => Length += count;

    Memory<byte> IBufferWriter<byte>.GetMemory(int sizeHint)
    {
        Reserve(Math.Max(sizeHint, 1));
        return buffer.AsMemory(Length);
    }

    Span<byte> IBufferWriter<byte>.GetSpan(int sizeHint)
    {
        Reserve(Math.Max(sizeHint, 1));
        return buffer.AsSpan(Length);
    }

    private Span<byte> Take(int count)
    {
        Reserve(count);
        Length += count;
        return buffer.AsSpan(Length - count, count);
    }

    private void Reserve(int count)
    {
        if (buffer.Length - Length < count)
            Array.Resize(ref buffer, Math.Max(buffer.Length * 2, Length + count));
    }
}
