/*
 * Reads a TrueType file straight from its bytes and adds glyphs that the file lacks. The
 * constructor finds the tables, the measures and the character map; outlines and advances are read
 * from the file when asked for. Outline goes through AddOutline, which either reads contours and
 * flattens their curves or calls itself for each part of a composed glyph. Added glyphs are
 * numbered from count upwards, so a number alone tells where a glyph comes from.
 */
using System.Buffers.Binary;
using System.Numerics;

namespace Quellmark.Client.UI.Painting;

/// <summary>
/// One TrueType file: which glyph shows a character, how wide it is, how pairs move together, and its outline.
/// All measures are in line heights, so a text of size 40 needs lines of 40 units and everything else follows.
/// </summary>
public sealed class TrueTypeFont
{
    private readonly byte[] file;
    /// <summary>
    /// Where each table begins in the file, by its four-letter tag.
    /// </summary>
    private readonly Dictionary<string, int> tables = [];
    private readonly Dictionary<int, int> glyphs = [];
    private readonly List<(float Advance, List<(Vector2 From, Vector2 To)> Outline)> ownGlyphs = [];
    private readonly Kerning? kerning;
    private readonly float scale;
    private readonly int advances;
    private readonly bool hasLongOffsets;
    private readonly int count;

    /// <summary>
    /// A file without one of the tables looked up by index here fails with an exception; only GPOS
    /// may be missing, and then Gap is 0.
    /// </summary>
    public TrueTypeFont(byte[] file)
    {
        this.file = file;

        // The directory follows a head of 12 bytes, with 16 bytes for each table: the tag first,
        // the offset at 8.
        for (int i = 0; i < U16(4); i++)
        {
            int entry = 12 + 16 * i;
            tables[string.Concat(file.AsSpan(entry, 4).ToArray().Select(letter => (char)letter))] = I32(entry + 8);
        }

        int head = tables["head"], lines = tables["hhea"], system = tables["OS/2"];
        int ascent = I16(lines + 4), descent = I16(lines + 6);

        // The descent is negative, below the baseline. An ascent of 1900 and a descent of -500
        // make a line of 2400 units and a Baseline of about 0.79.
        scale = 1f / (ascent - descent);
        Baseline = ascent * scale;
        CapitalHeight = I16(system + 88) * scale;
        hasLongOffsets = I16(head + 50) != 0;
        advances = U16(lines + 34);

        count = U16(tables["maxp"] + 4);
        ReadCharacters(tables["cmap"]);

        if (tables.TryGetValue("GPOS", out int positions))
            kerning = new Kerning(file, positions);
    }

    /// <summary>From the top of a line down to the line on which the letters stand.</summary>
    public float Baseline { get; }

    public float CapitalHeight { get; }

    /// <summary>0, the empty box, for a character that the font does not have.</summary>
    public int Glyph(int character) => glyphs.GetValueOrDefault(character);

    /// <summary>
    /// The file may list fewer advances than glyphs; the remaining glyphs share the last one, hence
    /// the Min. An entry takes 4 bytes, of which the advance is the first two.
    /// </summary>
    public float Advance(int glyph) => glyph >= count
        ? ownGlyphs[glyph - count].Advance
        : U16(tables["hmtx"] + 4 * Math.Min(glyph, advances - 1)) * scale;

    /// <summary>What is added between two neighbours; mostly a little less room, as between T and o.</summary>
    public float Gap(int left, int right) => kerning is null ? 0 : kerning.Between(left, right) * scale;

    /// <summary>Adds a square glyph that the file does not have.</summary>
    public void Add(char character, SignPen drawn) => Add(character, advance: 1, drawn.Outline(Baseline));

    /// <summary>Adds "‱": the file's "‰" with one more of its rings.</summary>
    public void AddPerTenThousand()
    {
        int perThousand = Glyph('‰');
        float advance = Advance(perThousand);
        // One ring's room is what "‰" is wider than "%": advances of 1.1 and 0.8 give a step of
        // 0.3.
        var step = new Vector2(advance - Advance(Glyph('%')), 0);
        var lines = Outline(perThousand);
        var drawn = lines.ToList();

        for (int start = 0, end; start < lines.Count; start = end)
        {
            // A ring ends with the piece that returns to its first point. Comparing exactly works
            // because AddContour closes on the very value it started from.
            end = lines.FindIndex(start, piece => piece.To == lines[start].From) + 1;
            var closed = lines[start..end];

            // Only the two lines of the last ring would leave the sign with one step to the right.
            if (closed.Max(piece => piece.To.X) + step.X > advance)
                drawn.AddRange(closed.Select(piece => (piece.From + step, piece.To + step)));
        }

        Add('‱', advance + step.X, drawn);
    }

    /// <summary>
    /// The outline as straight pieces from the pen's place on the baseline, y upwards. Inside is where the windings do not cancel.
    /// </summary>
    public List<(Vector2 From, Vector2 To)> Outline(int glyph)
    {
        // A copy, because GlyphAtlas.Add rescales the list it gets in place and would otherwise
        // spoil the stored outline.
        if (glyph >= count)
            return [.. ownGlyphs[glyph - count].Outline];

        var pieces = new List<(Vector2, Vector2)>();
        AddOutline(glyph, Matrix3x2.CreateScale(scale), pieces);
        return pieces;
    }

    private void Add(char character, float advance, List<(Vector2 From, Vector2 To)> outline)
    {
        // The number must be taken before the list grows: less count, it is the glyph's index
        // there. Adding a character again leaves the earlier glyph in place, so numbers already
        // handed out stay valid.
        glyphs[character] = count + ownGlyphs.Count;
        ownGlyphs.Add((advance, outline));
    }

    private void AddOutline(int glyph, in Matrix3x2 placed, List<(Vector2, Vector2)> pieces)
    {
        int start = tables["glyf"] + Offset(glyph);

        // Equal offsets mean a glyph without an outline, such as a space. The bytes at start then
        // belong to another glyph and must not be read.
        if (Offset(glyph + 1) == Offset(glyph))
            return;

        // A negative number marks a glyph made of parts. Either kind of data follows the head of
        // 10 bytes.
        int contours = I16(start);

        if (contours < 0)
            AddParts(start + 10, placed, pieces);
        else
            AddContours(start + 10, contours, placed, pieces);
    }

    /// <summary>
    /// The data lies in a fixed order: contour ends, instructions, flags, all x, all y. Flags and
    /// coordinates vary in length, so each block is found only by reading the one before it to its
    /// end.
    /// </summary>
    private void AddContours(int at, int contours, in Matrix3x2 placed, List<(Vector2, Vector2)> pieces)
    {
        int ends = at;
        int count = contours == 0 ? 0 : U16(ends + 2 * (contours - 1)) + 1;
        at += 2 * contours;
        // Skips the instructions, whose length stands in front of them.
        at += 2 + U16(at);

        var flags = new byte[count];

        for (int i = 0; i < count;)
        {
            byte flag = file[at++];
            // Bit 8 says that a repeat count follows: a 3 there makes four points with the same
            // flag.
            int times = (flag & 8) != 0 ? 1 + file[at++] : 1;

            while (times-- > 0)
                flags[i++] = flag;
        }

        var points = new Vector2[count];
        int value = 0;

        // Coordinates are stored as differences from the previous point, so value is a running sum
        // that starts at 0 for each axis.
        for (int i = 0; i < count; i++)
            points[i].X = value += Step(flags[i], isShort: 2, isSame: 16, ref at);

        value = 0;

        for (int i = 0; i < count; i++)
            points[i].Y = value += Step(flags[i], isShort: 4, isSame: 32, ref at);

        for (int i = 0; i < count; i++)
            points[i] = Vector2.Transform(points[i], placed);

        int first = 0;

        for (int contour = 0; contour < contours; contour++)
        {
            // Ends are inclusive: 3 and 7 stand for the points 0 to 3 and 4 to 7.
            int last = U16(ends + 2 * contour);
            AddContour(points.AsSpan(first..(last + 1)), flags.AsSpan(first..(last + 1)), pieces);
            first = last + 1;
        }
    }

    /// <summary>Between two points off the curve there is always one on it, left out in the file.</summary>
    private static void AddContour(ReadOnlySpan<Vector2> points, ReadOnlySpan<byte> flags, List<(Vector2, Vector2)> pieces)
    {
        static bool IsOn(byte flag) => (flag & 1) != 0;

        if (points.Length < 2)
            return;

        // The pen must start on the curve. If the last point serves as the start, the loop comes
        // back to it and the closing call below adds nothing.
        var start = IsOn(flags[0]) ? points[0] : IsOn(flags[^1]) ? points[^1] : (points[0] + points[^1]) / 2;
        var pen = start;
        Vector2? pull = null;

        for (int i = 0; i < points.Length; i++)
        {
            var point = points[i];

            if (IsOn(flags[i]))
            {
                AddCurve(pen, pull, point, pieces);
                pen = point;
                pull = null;
                continue;
            }

            // Two pulling points in a row: the curve ends halfway between them, and the new point
            // pulls the next one.
            if (pull is { } earlier)
            {
                var between = (earlier + point) / 2;
                AddCurve(pen, earlier, between, pieces);
                pen = between;
            }

            pull = point;
        }

        AddCurve(pen, pull, start, pieces);
    }

    /// <summary>
    /// Flattens a quadratic curve into 2 to 12 pieces. Points are already in line heights here: a
    /// bend of 0.04 gives 24 * 0.2 = 4.8, so 4 pieces, and from 0.25 on it is 12.
    /// </summary>
    private static void AddCurve(Vector2 from, Vector2? pull, Vector2 to, List<(Vector2, Vector2)> pieces)
    {
        if (from == to)
            return;

        if (pull is not { } middle)
        {
            pieces.Add((from, to));
            return;
        }

        // The farther the curve bends away from the straight line, the more pieces it needs.
        int steps = Math.Clamp((int)(24 * MathF.Sqrt((from - 2 * middle + to).Length())), 2, 12);
        var last = from;

        for (int i = 1; i <= steps; i++)
        {
            // In the last round t is exactly 1, so the curve ends on its end point and the contour
            // stays closed.
            float t = (float)i / steps;
            var next = Vector2.Lerp(Vector2.Lerp(from, middle, t), Vector2.Lerp(middle, to, t), t);
            pieces.Add((last, next));
            last = next;
        }
    }

    /// <summary>Letters with accents are put together from other glyphs.</summary>
    private void AddParts(int at, in Matrix3x2 placed, List<(Vector2, Vector2)> pieces)
    {
        const int WideOffsets = 1, HasScale = 8, HasMore = 32, HasTwoScales = 64, HasMatrix = 128;
        int flags;

        do
        {
            flags = U16(at);
            int glyph = U16(at + 2);
            at += 4;

            var part = Matrix3x2.Identity;
            (part.M31, part.M32) = (flags & WideOffsets) != 0 ? (I16(at), I16(at + 2)) : ((sbyte)file[at], (sbyte)file[at + 1]);
            at += (flags & WideOffsets) != 0 ? 4 : 2;

            if ((flags & HasScale) != 0)
            {
                // Scales are fixed-point numbers with 14 bits of fraction: 8192 is 0.5.
                part.M11 = part.M22 = I16(at) / 16384f;
                at += 2;
            }
            else if ((flags & HasTwoScales) != 0)
            {
                (part.M11, part.M22) = (I16(at) / 16384f, I16(at + 2) / 16384f);
                at += 4;
            }
            else if ((flags & HasMatrix) != 0)
            {
                (part.M11, part.M12, part.M21, part.M22) = (
                    I16(at) / 16384f, I16(at + 2) / 16384f, I16(at + 4) / 16384f, I16(at + 6) / 16384f);
                at += 8;
            }

            // The part's own placing comes first, then that of the glyph around it, so parts
            // within parts add up.
            AddOutline(glyph, part * placed, pieces);
        }
        while ((flags & HasMore) != 0);
    }

    /// <summary>
    /// Reads each map of format 4 or 12 and passes over the others. Where two maps name the same
    /// character, the later one wins.
    /// </summary>
    private void ReadCharacters(int map)
    {
        for (int i = 0; i < U16(map + 2); i++)
        {
            int table = map + I32(map + 4 + 8 * i + 4);

            if (U16(table) == 4)
                ReadShortMap(table);
            else if (U16(table) == 12)
                ReadLongMap(table);
        }
    }

    private void ReadShortMap(int table)
    {
        int segments = U16(table + 6) / 2;
        // Four arrays with two bytes for each segment lie behind one another; the extra 2 skips a
        // padding word after the ends.
        int ends = table + 14, starts = ends + 2 * segments + 2, deltas = starts + 2 * segments, offsets = deltas + 2 * segments;

        for (int i = 0; i < segments; i++)
        {
            int offset = U16(offsets + 2 * i);

            for (int character = U16(starts + 2 * i); character <= U16(ends + 2 * i) && character != 0xFFFF; character++)
            {
                // A nonzero offset counts in bytes from its own place in the offsets array, so
                // that position is part of the sum.
                int glyph = offset == 0 ? character : U16(offsets + 2 * i + offset + 2 * (character - U16(starts + 2 * i)));

                // Glyph 0 is left out, as Glyph answers 0 for unknown characters anyway. The delta
                // wraps at 65536: character 65 with delta 65500 gives glyph 29.
                if (glyph != 0)
                    glyphs[character] = (glyph + U16(deltas + 2 * i)) & 0xFFFF;
            }
        }
    }

    /// <summary>
    /// Groups of consecutive characters, also beyond 0xFFFF. If 100 to 103 start at glyph 40,
    /// character 102 gets glyph 42.
    /// </summary>
    private void ReadLongMap(int table)
    {
        for (int i = 0; i < I32(table + 12); i++)
        {
            int group = table + 16 + 12 * i;
            int first = I32(group);

            for (int character = first; character <= I32(group + 4); character++)
                glyphs[character] = I32(group + 8) + character - first;
        }
    }

    /// <summary>
    /// Reads one difference and moves at past it. A short one is a single byte whose sign is the
    /// isSame bit; otherwise that bit means no change and no bytes at all. For x, flag 18 with byte
    /// 5 gives 5, flag 2 gives -5.
    /// </summary>
    private int Step(byte flag, int isShort, int isSame, ref int at)
    {
        if ((flag & isShort) != 0)
            return (flag & isSame) != 0 ? file[at++] : -file[at++];

        if ((flag & isSame) != 0)
            return 0;

        at += 2;
        return I16(at - 2);
    }

    /// <summary>
    /// Short offsets are stored halved: 150 means byte 300. AddOutline also asks for the glyph
    /// after its own, since the table has one entry more than there are glyphs.
    /// </summary>
    private int Offset(int glyph) => hasLongOffsets ? I32(tables["loca"] + 4 * glyph) : 2 * U16(tables["loca"] + 2 * glyph);

    /// <summary>
    /// The format is big-endian throughout. Reading past the end of the file throws.
    /// </summary>
    private int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at));

    private int I16(int at) => BinaryPrimitives.ReadInt16BigEndian(file.AsSpan(at));

    private int I32(int at) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at));
}
