using System.Buffers.Binary;
using System.Text;

namespace Quellmark.Game.Wire;

/// <summary>A message does not say what it should. It costs the message, never the connection or the match.</summary>
public sealed class WireException(string message, Exception? cause = null) : Exception(message, cause)
{
    /// <summary>Without the trace: the fault lies with the sender, not where it was noticed.</summary>
    public override string ToString() => $"{nameof(WireException)}: {Message.ReplaceLineEndings(" ")}";
}

/// <summary>
/// Reads what a <see cref="ByteWriter"/> of another program has written. Nothing in it is believed: every length is
/// checked against what is left, and whatever is wrong ends in a <see cref="WireException"/>.
/// </summary>
public sealed class ByteReader
{
    private byte[] buffer = new byte[1024];
    private int position;
    private int end;

    public ByteReader(ReadOnlySpan<byte> data = default) => Reset(data);

    public int Left => end - position;

    /// <summary>Begins with another message. It is copied, because the link's memory is only lent.</summary>
    public void Reset(ReadOnlySpan<byte> data)
    {
        if (buffer.Length < data.Length)
            buffer = new byte[Math.Max(data.Length, buffer.Length * 2)];

        data.CopyTo(buffer);
        position = 0;
        end = data.Length;
    }

    public byte GetByte() => Take(1)[0];

    public bool GetBool() => GetByte() != 0;

    public short GetShort() => BinaryPrimitives.ReadInt16LittleEndian(Take(2));

    public ushort GetUShort() => BinaryPrimitives.ReadUInt16LittleEndian(Take(2));

    public int GetInt() => BinaryPrimitives.ReadInt32LittleEndian(Take(4));

    /// <summary>Whether this number comes next. It is still to be read.</summary>
    public bool IsNext(int number) =>
        Left >= sizeof(int) && BinaryPrimitives.ReadInt32LittleEndian(buffer.AsSpan(position)) == number;

    public float GetFloat() => BinaryPrimitives.ReadSingleLittleEndian(Take(4));

    public string GetString() => Encoding.UTF8.GetString(Take(GetInt()));

    public List<string> GetStringList()
    {
        List<string> texts = [];

        for (int left = GetUShort(); left > 0; left--)
            texts.Add(GetString());

        return texts;
    }

    public int[] GetIntArray()
    {
        int count = GetUShort();
        var bytes = Take(count * sizeof(int));
        int[] numbers = new int[count];

        for (int i = 0; i < count; i++)
            numbers[i] = BinaryPrimitives.ReadInt32LittleEndian(bytes[(i * sizeof(int))..]);

        return numbers;
    }

    /// <summary>The bytes behind a length, valid until the next message.</summary>
    internal ReadOnlyMemory<byte> GetBlock()
    {
        int length = GetInt();
        Take(length);
        return buffer.AsMemory(position - length, length);
    }

    private ReadOnlySpan<byte> Take(int count)
    {
        if (count < 0 || count > Left)
            throw new WireException($"A message wants to be read {count} bytes further, but {Left} are left.");

        position += count;
        return buffer.AsSpan(position - count, count);
    }
}
