using System.Buffers.Binary;
using System.Text;
using System.Text.RegularExpressions;
using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>
/// Cuts, flips and mixes what honest programs have said. Noise would fail at the first length, so most of what it makes is nearly right:
/// it knows how numbers, records and JSON are written, though nothing of what they mean.
/// </summary>
internal sealed partial class Forger(GameRandom random)
{
    // In a record: nothing, a long number, a list of so many, a map of so many
    private const byte Nil = 0xC0, Int32 = 0xD2, LongList = 0xDD, LongMap = 0xDF;

    private static readonly int[] edges = [0, 1, -1, 2, 3, 4, 7, 8, 127, 255, 256, 65_535, 1_000_000, int.MaxValue, int.MinValue];

    private static readonly string[] values =
    [
        "null", "true", "-1", "0", "2147483647", "1e999", "\"\"", "[]", "{}", "[null]", "[[]]", "{\"a\":1,\"a\":2}", "\"\\ud800\"",
        "\"<b>{0}\\n\"", "\"'; DROP TABLE accounts; --\"", "\"../../accounts.db\"", $"\"{new string('x', 3000)}\"", new('[', 200),
    ];

    /// <param name="other">Gives another real frame to mix in.</param>
    public byte[] Forge(byte[] real, Func<byte[]> other)
    {
        List<byte> frame = [.. real];
        int lengthAt = LastLengthIn(real);

        for (int changes = random.Range(0, 8) == 0 ? 0 : 1 + random.Range(0, 5) / 3; changes > 0; changes--)
            Change(frame, other);

        byte[] forged = [.. frame];

        if (lengthAt >= 0 && forged.Length != real.Length && forged.Length >= lengthAt + sizeof(int) && random.Range(0, 5) > 0)
            BinaryPrimitives.WriteInt32LittleEndian(forged.AsSpan(lengthAt), forged.Length - lengthAt - sizeof(int));

        return forged;
    }

    /// <summary>For a field of a form, a path or an answer.</summary>
    public string Forge(string real, Func<string> other)
    {
        if (random.Range(0, 3) == 0 || Value().Matches(real) is not { Count: > 0 } found)
            return Encoding.UTF8.GetString(Forge(Encoding.UTF8.GetBytes(real), () => Encoding.UTF8.GetBytes(other())));

        var old = found[random.Range(0, found.Count)];
        return real[..old.Index] + random.Pick(values) + real[(old.Index + old.Length)..];
    }

    /// <summary>A text, a number, a word or an innermost list or object of JSON, but no key.</summary>
    [GeneratedRegex("""(?<=^|[:,\[])("[^"]*"|[-\w.]+|\[[^][]*]|\{[^{}]*})(?=$|[],}])""")]
    private static partial Regex Value();

    /// <summary>Where the length of the text or record stands with which a frame ends; -1 when it ends otherwise.</summary>
    private static int LastLengthIn(byte[] frame)
    {
        for (int at = 0; at + sizeof(int) < frame.Length && at < 64; at++)
        {
            if (BinaryPrimitives.ReadInt32LittleEndian(frame.AsSpan(at)) == frame.Length - at - sizeof(int))
                return at;
        }

        return -1;
    }

    private void Change(List<byte> frame, Func<byte[]> other)
    {
        // Mostly behind the head, which says to whom the rest is given.
        int at = random.Range(random.Range(0, 12) == 0 ? 0 : Math.Min(FrameHead.Length, frame.Count), frame.Count);
        int edge = random.Pick(edges);

        switch (random.Range(0, 12))
        {
            case 0: Replace(frame.Count); break;
            case 1: Replace(frame.Count, other() is var tail ? tail.AsSpan(random.Range(0, tail.Length)) : []); break;
            case 2: Replace(0, [.. frame.Skip(at).Take(random.Range(1, 16))]); break;
            case 3: Replace(4, BitConverter.GetBytes(edge)); break;
            case 4: Replace(1, [Int32, .. BitConverter.GetBytes(BinaryPrimitives.ReverseEndianness(edge))]); break;
            case 5: Replace(1, random.Pick([Nil, Nil, LongList, LongMap, (byte)'-', (byte)'9', (byte)'|', (byte)'<'])); break;
            case 6 or 7: Replace(1, (byte)random.Range(-2, 12)); break;
            case 8 when at < frame.Count: frame[at] += (byte)random.Pick([-1, 1]); break;
            case 9: at = 0; Replace(FrameHead.Length, [.. other().Take(FrameHead.Length)]); break;
            default: Replace(1, (byte)(frame.ElementAtOrDefault(at) ^ 1 << random.Range(0, 8))); break;
        }

        void Replace(int count, params ReadOnlySpan<byte> bytes)
        {
            frame.RemoveRange(at, Math.Min(count, frame.Count - at));
            frame.InsertRange(at, bytes);
        }
    }
}
