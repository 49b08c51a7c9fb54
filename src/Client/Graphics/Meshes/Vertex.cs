using System.Numerics;
using System.Runtime.InteropServices;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Meshes;

/// <summary>One corner of a mesh as the graphics card reads it, 24 bytes.</summary>
[StructLayout(LayoutKind.Sequential)]
public struct Vertex
{
    public Vector3 Position;

    // A signed byte for each axis.
    private uint normal;

    // Red, green, blue and gloss.
    private uint color;

    public byte Joint;

    /// <summary>How much of its colour it gives off by itself.</summary>
    public byte Glow;

    /// <summary>How much of the sky reaches this place: 255 in the open, less in a corner.</summary>
    public byte Openness;

    /// <summary>How much of its colour gives way to a livery.</summary>
    public byte Livery;

    public Vector3 Normal
    {
        readonly get => new Vector3((sbyte)normal, (sbyte)(normal >> 8), (sbyte)(normal >> 16)) / 127;
        set => normal = Byte(value.X) | Byte(value.Y) << 8 | Byte(value.Z) << 16;
    }

    private static uint Byte(float share) => (byte)(sbyte)MathF.Floor(share * 127 + 0.5f);

    public void SetColor(Vector3 srgb, float gloss)
    {
        var bytes = Vector3.Clamp(srgb, Vector3.Zero, Vector3.One) * 255 + new Vector3(0.5f);
        color = (uint)bytes.X | ((uint)bytes.Y << 8) | ((uint)bytes.Z << 16) | ((uint)(Math.Clamp(gloss, 0, 1) * 255) << 24);
    }
}

/// <summary>A mesh in memory: corners, and three numbers of corners for each triangle.</summary>
public sealed record MeshData(Vertex[] Vertices, ushort[] Indices)
{
    /// <summary>The corners of the box around it.</summary>
    public Vector3 Low { get; } = Vertices.Aggregate(new Vector3(float.MaxValue), (low, vertex) => Vector3.Min(low, vertex.Position));

    public Vector3 High { get; } = Vertices.Aggregate(new Vector3(float.MinValue), (high, vertex) => Vector3.Max(high, vertex.Position));

    /// <summary>A thing without joints, cut as finely as what stands on the board.</summary>
    public static MeshData Of(Part part)
    {
        var builder = new MeshBuilder(Detail.Board);
        builder.Add(part);
        return builder.Build();
    }

    /// <summary>The same without what faces straight down. Whoever looks from above never sees it, but pays for every corner.</summary>
    public MeshData WithoutUndersides()
    {
        var indices = new List<ushort>(Indices.Length);
        int[] places = new int[Vertices.Length];
        Array.Fill(places, -1);
        var kept = new List<Vertex>(Vertices.Length);

        for (int i = 0; i < Indices.Length; i += 3)
        {
            var triangle = Indices.AsSpan(i, 3);
            Vector3 a = Vertices[triangle[0]].Position, b = Vertices[triangle[1]].Position, c = Vertices[triangle[2]].Position;

            // Fronts run against the clock in a left-handed world.
            if (Vector3.Normalize(Vector3.Cross(c - a, b - a)).Y < -0.95f)
                continue;

            foreach (ushort corner in triangle)
            {
                if (places[corner] < 0)
                {
                    places[corner] = kept.Count;
                    kept.Add(Vertices[corner]);
                }

                indices.Add((ushort)places[corner]);
            }
        }

        return new([.. kept], [.. indices]);
    }
}
