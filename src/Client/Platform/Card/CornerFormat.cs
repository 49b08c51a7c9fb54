using Raylib_cs;

namespace Quellmark.Client.Platform;

/// <summary>How the card reads some numbers of a corner.</summary>
internal enum Numbers
{
    Floats,

    /// <summary>Up to four, 0 to 255.</summary>
    Bytes,

    /// <summary>Up to four bytes that mean 0 to 1.</summary>
    Shares,

    /// <summary>Up to four bytes that mean -1 to 1.</summary>
    SignedShares,
}

/// <summary>Tells the card what the corners in the active buffer are made of.</summary>
internal static class CornerFormat
{
    private const int Float = 0x1406, UnsignedByte = 0x1401, SignedByte = 0x1400;

    /// <param name="parts">In the order of the structure and of the shader's inputs.</param>
    public static void Describe(params ReadOnlySpan<(int Count, Numbers Numbers)> parts)
    {
        int whole = 0, offset = 0;

        foreach (var part in parts)
            whole += Size(part);

        for (int place = 0; place < parts.Length; place++)
        {
            var (count, numbers) = parts[place];
            int type = numbers switch { Numbers.Floats => Float, Numbers.SignedShares => SignedByte, _ => UnsignedByte };
            Rlgl.SetVertexAttribute((uint)place, count, type, numbers is Numbers.Shares or Numbers.SignedShares, whole, offset);
            Rlgl.EnableVertexAttribute((uint)place);
            offset += Size(parts[place]);
        }

        static int Size((int Count, Numbers Numbers) part) => part.Numbers == Numbers.Floats ? part.Count * sizeof(float) : 4;
    }
}
