using System.Runtime.CompilerServices;

namespace Quellmark.Game.Core;

/// <summary>Sets of flags, and the names of their members in texts.</summary>
public static class EnumExtension
{
    /// <summary>
    /// True when the two have any bit in common, not only when all of the mask is there: a human is among humans and
    /// elves, and nobody is among none.
    /// </summary>
    public static bool IsSet<T>(this T value, T mask) where T : struct, Enum => (Bits(value) & Bits(mask)) != 0;

    /// <summary>The members with which a set shares bits, in the order of their values; none is never among them.</summary>
    public static List<T> SplitFlagEnumToList<T>(this T flags) where T : struct, Enum =>
        [.. Enum.GetValues<T>().Where(member => member.IsSet(flags))];

    /// <summary>
    /// The set that a text like "Human &amp; Elf" names. Such texts come from outside, where an unknown name is no fault of the program.
    /// </summary>
    public static bool TryParse<T>(string text, char separator, out T flags) where T : struct, Enum
    {
        flags = default;

        foreach (var piece in text.AsSpan().Split(separator))
        {
            if (!Enum.TryParse(text.AsSpan(piece).Trim(), out T member))
            {
                flags = default;
                return false;
            }

            flags = FromBits<T>(Bits(flags) | Bits(member));
        }

        return true;
    }

    private static uint Bits<T>(T value) where T : struct, Enum => Unsafe.SizeOf<T>() switch
    {
        1 => Unsafe.BitCast<T, byte>(value),
        2 => Unsafe.BitCast<T, ushort>(value),
        _ => Unsafe.BitCast<T, uint>(value),
    };

    private static T FromBits<T>(uint bits) where T : struct, Enum => Unsafe.SizeOf<T>() switch
    {
        1 => Unsafe.BitCast<byte, T>((byte)bits),
        2 => Unsafe.BitCast<ushort, T>((ushort)bits),
        _ => Unsafe.BitCast<uint, T>(bits),
    };
}
