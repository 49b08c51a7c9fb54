/*
 * Answers how far two neighbouring glyphs move together, from a font's GPOS table. The constructor
 * walks from the kern features to their lookups and keeps just the positions of pair tables; the
 * values stay in the file's bytes. Between asks those tables in order, takes the first that
 * answers and remembers the result, so after construction only that memory changes.
 */
using System.Buffers.Binary;
using System.Collections.Concurrent;

namespace Quellmark.Client.UI.Painting;

/// <summary>The pairs of glyphs that stand closer or wider than their own widths say, from a font's positioning table.</summary>
internal sealed class Kerning
{
    private const int PairAdjustment = 2, Extension = 9;

    private readonly byte[] file;
    private readonly List<int> pairTables = [];

    // Worlds on several threads may share one font.
    private readonly ConcurrentDictionary<(int, int), int> known = [];

    public Kerning(byte[] file, int table)
    {
        this.file = file;
        int features = table + U16(table + 6), lookups = table + U16(table + 8);
        // Several features may name the same lookup. The set keeps it once and in ascending order,
        // which matters because Between stops at the first table that answers.
        var wanted = new SortedSet<int>();

        for (int i = 0; i < U16(features); i++)
        {
            int entry = features + 2 + 6 * i;

            if (!file.AsSpan(entry, 4).SequenceEqual("kern"u8))
                continue;

            int feature = features + U16(entry + 4);

            for (int k = 0; k < U16(feature + 2); k++)
                wanted.Add(U16(feature + 4 + 2 * k));
        }

        foreach (int index in wanted)
            AddLookup(lookups + U16(lookups + 2 + 2 * index));
    }

    /// <summary>In the font's own units.</summary>
    public int Between(int left, int right)
    {
        if (known.TryGetValue((left, right), out int gap))
            return gap;

        foreach (int table in pairTables)
        {
            if (TryPair(table, left, right, out gap))
                break;
        }

        // Without a match gap is 0 here, and that is remembered too, so the tables are searched
        // once for a pair without kerning.
        return known[(left, right)] = gap;
    }

    private void AddLookup(int lookup)
    {
        int kind = U16(lookup);

        for (int i = 0; i < U16(lookup + 4); i++)
        {
            int table = lookup + U16(lookup + 6 + 2 * i);

            // An extension wraps a table too far away for a 16-bit offset; its 32-bit offset is
            // read as two halves, the high one first.
            if (kind == PairAdjustment)
                pairTables.Add(table);
            else if (kind == Extension && U16(table + 2) == PairAdjustment)
                pairTables.Add(table + (U16(table + 4) << 16) + U16(table + 6));
        }
    }

    private bool TryPair(int table, int left, int right, out int gap)
    {
        gap = 0;
        int covered = Covered(table + U16(table + 2), left);
        int format = U16(table + 4), nextFormat = U16(table + 6);
        const int XAdvance = 4;

        // Only tables that move the left glyph's end matter; Roman text has no other.
        if (covered < 0 || (format & XAdvance) == 0)
            return false;

        // A format has one bit for each two-byte value present. Formats 5 and 0 give a size of 4
        // and put the advance at 2, behind the one value before it.
        int size = 2 * (int.PopCount(format) + int.PopCount(nextFormat));
        int advance = 2 * int.PopCount(format & (XAdvance - 1));

        if (U16(table) == 1)
        {
            int pairs = table + U16(table + 10 + 2 * covered);

            for (int i = 0; i < U16(pairs); i++)
            {
                int entry = pairs + 2 + (2 + size) * i;

                if (U16(entry) != right)
                    continue;

                gap = I16(entry + 2 + advance);
                return true;
            }

            return false;
        }

        int leftClass = Class(table + U16(table + 8), left), rightClass = Class(table + U16(table + 10), right);
        // A matrix with a row for each left class. With 5 right classes and size 2, classes 2 and
        // 3 lie (2 * 5 + 3) * 2 = 26 bytes in.
        gap = I16(table + 16 + (leftClass * U16(table + 14) + rightClass) * size + advance);
        return true;
    }

    /// <summary>
    /// The glyph's index in the coverage, or -1. A range from 10 to 14 that starts at index 3 gives
    /// 5 for glyph 12.
    /// </summary>
    private int Covered(int table, int glyph)
    {
        bool isList = U16(table) == 1;

        for (int i = 0; i < U16(table + 2); i++)
        {
            int entry = table + 4 + (isList ? 2 : 6) * i;

            if (isList ? U16(entry) == glyph : U16(entry) <= glyph && glyph <= U16(entry + 2))
                return isList ? i : U16(entry + 4) + glyph - U16(entry);
        }

        return -1;
    }

    /// <summary>
    /// Glyphs that are not listed belong to class 0, which has its own row and column in the
    /// matrix.
    /// </summary>
    private int Class(int table, int glyph)
    {
        if (U16(table) == 1)
        {
            int index = glyph - U16(table + 2);
            return index >= 0 && index < U16(table + 4) ? U16(table + 6 + 2 * index) : 0;
        }

        for (int i = 0; i < U16(table + 2); i++)
        {
            int entry = table + 4 + 6 * i;

            if (U16(entry) <= glyph && glyph <= U16(entry + 2))
                return U16(entry + 4);
        }

        return 0;
    }

    private int U16(int at) => BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at));

    private int I16(int at) => BinaryPrimitives.ReadInt16BigEndian(file.AsSpan(at));
}
