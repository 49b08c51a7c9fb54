using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quellmark.Client.Graphics.Meshes;

/// <summary>
/// The light that is baked into a model: how much of the sky reaches each corner of its mesh, so that creases, armpits and the
/// ground below a skirt lie in soft shade. It fills a coarse grid with what the mesh occupies and looks around in it.
/// </summary>
internal static class ModelLightmapData
{
    private static readonly Vector3[] directions = [.. Directions()];

    /// <param name="cell">The grid's cell; shade reaches about four cells far.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public static void ApplyLightmap(MeshData mesh, float cell)
    {
        var low = mesh.Low;
        var size = (mesh.High - low) / cell;
        int width = (int)size.X + 1, height = (int)size.Y + 1, depth = (int)size.Z + 1;
        bool[] isFull = new bool[width * height * depth];

        for (int i = 0; i < mesh.Indices.Length; i += 3)
            Mark(mesh.Vertices[mesh.Indices[i]].Position, mesh.Vertices[mesh.Indices[i + 1]].Position,
                mesh.Vertices[mesh.Indices[i + 2]].Position);

        foreach (ref var vertex in mesh.Vertices.AsSpan())
        {
            var normal = vertex.Normal;
            var from = vertex.Position + normal * (1.6f * cell);
            float open = 0, all = 0;

            foreach (var direction in directions)
            {
                float weight = Vector3.Dot(direction, normal);
                if (weight < 0.1f)
                    continue;

                all += weight;
                open += weight * (IsFull(from + direction * (0.4f * cell))
                    ? 0
                    : IsFull(from + direction * (1.6f * cell)) ? 0.35f : IsFull(from + direction * (3 * cell)) ? 0.7f : 1);
            }

            vertex.Openness = (byte)(255 * (0.25f + 0.75f * open / all));
        }

        [MethodImpl(MethodImplOptions.AggressiveOptimization)]
        void Mark(Vector3 a, Vector3 b, Vector3 c)
        {
            float longest = MathF.Max((b - a).Length(), (c - a).Length());
            int steps = (int)(longest / cell * 1.5f) + 1;

            for (int i = 0; i <= steps; i++)
            {
                for (int j = 0; j <= steps - i; j++)
                {
                    var at = (a + ((b - a) * i + (c - a) * j) / steps - low) / cell;
                    isFull[Math.Clamp((int)at.X, 0, width - 1) + width
                        * (Math.Clamp((int)at.Y, 0, height - 1) + height * Math.Clamp((int)at.Z, 0, depth - 1))] = true;
                }
            }
        }

        [MethodImpl(MethodImplOptions.AggressiveInlining)]
        bool IsFull(Vector3 point)
        {
            var at = (point - low) / cell;
            return at.X >= 0 && at.Y >= 0 && at.Z >= 0 && at.X < width && at.Y < height && at.Z < depth
                && isFull[(int)at.X + width * ((int)at.Y + height * (int)at.Z)];
        }
    }

    /// <summary>Spread evenly over a ball.</summary>
    private static IEnumerable<Vector3> Directions()
    {
        const int Count = 26;

        for (int i = 0; i < Count; i++)
        {
            float height = 1 - 2 * (i + 0.5f) / Count;
            var (sin, cos) = MathF.SinCos(i * 2.399963f);
            yield return new Vector3(sin, 0, cos) * MathF.Sqrt(1 - height * height) + Vector3.UnitY * height;
        }
    }
}
