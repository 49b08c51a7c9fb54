/*
 * Turns a command line of name and value pairs into an immutable record. TryRead starts from the
 * defaults and, pair by pair, replaces the record with a copy that has one property changed, so a
 * repeated option keeps its last value. The first pair that cannot be read ends the work with a
 * sentence about it, and without options. Numbers are read in the invariant culture, so 0.05 has
 * its point on every machine.
 */
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Platform;

/// <summary>What the command line can ask of a program with a window.</summary>
public sealed record Options
{
    /// <summary>
    /// TryRead searches this text to tell an unknown option from a bad value, so an option must
    /// stand here, followed by a space.
    /// </summary>
    public const string Help = """
        --size 720x1280   size of the window
        --quality LEVEL   low, medium, high, ultra or auto
        --seed N          start the random numbers from N
        --shot FILE.png   save a picture of the window and end
        --after SECONDS   how long to wait before the picture; "2,3.5,5" saves FILE-1.png to FILE-3.png
        --step SECONDS    let every frame last this long, however long it takes; what no picture needs is not drawn
        --film 24x0.05    in place of a picture so many, so many seconds of game time apart, on one sheet
        --part 300x200+0+400  of a film only this part of the window, so many pixels from its upper left corner
        """;

    /// <summary>Without one the window is as it was last time.</summary>
    public (int Width, int Height)? Size { get; init; }

    public QualityLevel? Quality { get; init; }
    public ulong? Seed { get; init; }
    /// <summary>
    /// A full path, resolved against the folder that was current when the command line was read.
    /// </summary>
    public string? Shot { get; init; }

    /// <summary>When the pictures are taken, in order.</summary>
    public IReadOnlyList<float> ShotMoments { get; init; } = [0];

    /// <summary>The length of every frame; without it they last as long as they last.</summary>
    public float? Step { get; init; }

    /// <summary>How many pictures show a moment, and how far apart they are.</summary>
    public (int Pictures, float Seconds)? Film { get; init; }

    /// <summary>What a film shows of the window, in pixels; without it all.</summary>
    public Rect? Part { get; init; }

    public static bool TryRead(
        IReadOnlyList<string> arguments, [NotNullWhen(true)] out Options? options, [NotNullWhen(false)] out string? problem)
    {
        options = null;
        problem = null;
        var read = new Options();

        for (int i = 0; i < arguments.Count; i += 2)
        {
            string name = arguments[i];
            // Null when the last name stands alone, which makes next null too.
            string? value = i + 1 < arguments.Count ? arguments[i + 1] : null;

            // Each arm gives a changed copy, or null for a value it refuses. Enum.TryParse also
            // takes bare numbers, hence IsDefined, which turns away one that names no level. A
            // film of 24x0.05 splits into 24 pictures 0.05 seconds apart; 0 or 401 pictures are
            // refused.
            Options? next = value is null ? null : name switch
            {
                "--size" => TrySize(value, out int width, out int height) ? read with { Size = (width, height) } : null,
                "--quality" => Enum.TryParse(value, ignoreCase: true, out QualityLevel quality) && Enum.IsDefined(quality)
                    ? read with { Quality = quality }
                    : null,
                "--seed" => ulong.TryParse(value, CultureInfo.InvariantCulture, out ulong seed) ? read with { Seed = seed } : null,
                "--shot" => read with { Shot = Path.GetFullPath(value) },
                "--after" => TryMoments(value, out float[] moments) ? read with { ShotMoments = moments } : null,
                "--step" => float.TryParse(value, CultureInfo.InvariantCulture, out float step) && step > 0
                    ? read with { Step = step }
                    : null,
                "--film" => value.Split('x') is [var count, var apart]
                    && int.TryParse(count, CultureInfo.InvariantCulture, out int pictures)
                    && float.TryParse(apart, CultureInfo.InvariantCulture, out float seconds) && pictures is > 0 and <= 400 && seconds > 0
                    ? read with { Film = (pictures, seconds) }
                    : null,
                "--part" => TryPart(value, out var part) ? read with { Part = part } : null,
                _ => null,
            };

            if (next is null)
            {
                // A last --size lacks its value, --size 90x700 cannot be read, and --sizes 5 is no
                // option, since Help lacks that word.
                problem = !Help.Contains($"{name} ", StringComparison.Ordinal) ? $"There is no option {name}."
                    : value is null ? $"{name} lacks its value." : $"Cannot read {name} {value}.";
                return false;
            }

            read = next;
        }

        options = read;
        return true;
    }

    private static bool TryMoments(string text, out float[] moments)
    {
        string[] parts = text.Split(',');
        moments = new float[parts.Length];

        for (int i = 0; i < parts.Length; i++)
        {
            if (!float.TryParse(parts[i], CultureInfo.InvariantCulture, out moments[i]))
                return false;
        }

        // Given 5,2,3.5 the moments become 2, 3.5 and 5, the order ShotMoments promises.
        Array.Sort(moments);
        return true;
    }

    private static bool TryPart(string text, out Rect part)
    {
        // What is no number becomes -1, which the Min check below refuses along with negative
        // ones. 300x200+0+400 gives 300, 200, 0 and 400: the size comes first in the text, but
        // last in Rect.
        int[] numbers = Array.ConvertAll(
            text.Split('x', '+'), part => int.TryParse(part, CultureInfo.InvariantCulture, out int number) ? number : -1);

        part = numbers is [var width, var height, var x, var y] ? new Rect(x, y, width, height) : default;
        return !part.IsEmpty && numbers.Min() >= 0;
    }

    private static bool TrySize(string text, out int width, out int height)
    {
        // Set first, because the chain below stops before the second parse when the width is
        // unreadable or the x is missing.
        height = 0;
        string[] parts = text.Split('x');
        return int.TryParse(parts[0], CultureInfo.InvariantCulture, out width) && parts.Length == 2
            && int.TryParse(parts[1], CultureInfo.InvariantCulture, out height)
            && width is >= 100 and <= 8192 && height is >= 100 and <= 8192;
    }
}
