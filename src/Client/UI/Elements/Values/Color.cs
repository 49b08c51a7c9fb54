using System.Globalization;

namespace Quellmark.Client.UI.Elements;

/// <summary>A colour as designers write it. A plain number such as 0xFFE27A is an opaque one.</summary>
public readonly record struct Color(byte R, byte G, byte B, byte A = 255)
{
    public static readonly Color White = 0xFFFFFF;
    public static readonly Color Black = 0x000000;
    public static readonly Color Clear = new(0, 0, 0, 0);

    public static implicit operator Color(int rgb) => new((byte)(rgb >> 16), (byte)(rgb >> 8), (byte)rgb);

    /// <summary>As it lies in memory: red first.</summary>
    public uint Packed => R | (uint)G << 8 | (uint)B << 16 | (uint)A << 24;

    /// <summary>As bright, but without colour.</summary>
    public Color Grey
    {
        get
        {
            byte light = (byte)((54 * R + 183 * G + 19 * B) >> 8);
            return new(light, light, light, A);
        }
    }

    public Color Fade(float alpha) => this with { A = (byte)(A * Math.Clamp(alpha, 0, 1) + 0.5f) };

    public Color Mix(Color other, float share)
    {
        byte Between(byte from, byte to) => (byte)(from + (to - from) * share + 0.5f);

        return new(Between(R, other.R), Between(G, other.G), Between(B, other.B), Between(A, other.A));
    }

    public Color Lighter(float share) => Mix(White with { A = A }, share);

    public Color Darker(float share) => Mix(Black with { A = A }, share);

    /// <summary>Reads #RRGGBB, #RRGGBBAA or one of the names that texts use.</summary>
    public static bool TryRead(ReadOnlySpan<char> text, out Color color)
    {
        color = default;

        if (text is ['#', .. var digits])
        {
            if (digits.Length is not (6 or 8)
                || !uint.TryParse(digits, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out uint value))
                return false;

            color = digits.Length == 6 ? (int)value : (Color)(int)(value >> 8) with { A = (byte)value };
            return true;
        }

        color = text switch
        {
            "white" => White,
            "black" => Black,
            "red" => 0xFF5A4A,
            "green" => 0x8CE05A,
            "blue" => 0x7AB8FF,
            "yellow" => 0xFFE27A,
            "orange" => 0xFFA040,
            "purple" => 0xC49AFF,
            "grey" or "gray" => 0xB8B0D0,
            _ => Clear,
        };

        return color.A != 0;
    }
}
