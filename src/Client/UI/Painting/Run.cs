using System.Runtime.InteropServices;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI.Painting;

public enum QuadKind
{
    Box,
    Glyph,
    Picture,
}

/// <summary>Quads of one kind, which one call can draw.</summary>
public sealed class Run
{
    private const int MostQuads = 8192, BlockSize = 8;

    private Corner[] corners = new Corner[256];
    private int count;

    // Where quads are, in blocks of eight: most questions are answered by the blocks alone.
    private readonly List<Rect> places = [], blocks = [];

    public QuadKind Kind { get; private set; }

    /// <summary>Of pictures; 0 otherwise.</summary>
    public uint Texture { get; private set; }

    /// <summary>Four for each quad: upper left, upper right, lower right, lower left.</summary>
    public ReadOnlySpan<Corner> Corners => corners.AsSpan(0, count);

    public int Quads => count / 4;

    internal bool IsFull => Quads == MostQuads;

    internal void Begin(QuadKind kind, uint texture)
    {
        (Kind, Texture, count) = (kind, texture, 0);
        places.Clear();
        blocks.Clear();
    }

    internal bool Touches(Rect place)
    {
        var quads = CollectionsMarshal.AsSpan(places);
        var groups = CollectionsMarshal.AsSpan(blocks);

        for (int block = 0; block < groups.Length; block++)
        {
            if (!groups[block].Touches(place))
                continue;

            foreach (ref readonly var quad in quads[(block * BlockSize)..Math.Min(quads.Length, (block + 1) * BlockSize)])
            {
                if (quad.Touches(place))
                    return true;
            }
        }

        return false;
    }

    /// <summary>The four corners of a new quad, to be filled in.</summary>
    internal Span<Corner> Add(Rect place)
    {
        if (places.Count % BlockSize == 0)
            blocks.Add(place);
        else
            blocks[^1] = blocks[^1].Around(place);

        places.Add(place);
        count += 4;

        if (count > corners.Length)
            Array.Resize(ref corners, 2 * corners.Length);

        return corners.AsSpan(count - 4, 4);
    }
}
