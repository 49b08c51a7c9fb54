using System.Numerics;

namespace Quellmark.Client.Graphics.Meshes;

/// <summary>Cuts an outline that does not cross itself into triangles, ear by ear.</summary>
internal static class Triangulation
{
    /// <param name="outline">Corners against the clock.</param>
    public static List<(int A, int B, int C)> Of(ReadOnlySpan<Vector2> outline)
    {
        var triangles = new List<(int, int, int)>();
        var left = new List<int>();

        for (int i = 0; i < outline.Length; i++)
            left.Add(i);

        while (left.Count > 3)
        {
            int ear = 0;
            while (ear < left.Count && !IsEar(outline, left, ear))
                ear++;

            // An outline that crosses itself has no ear left at some point; any corner will do then.
            ear %= left.Count;
            triangles.Add((left[(ear + left.Count - 1) % left.Count], left[ear], left[(ear + 1) % left.Count]));
            left.RemoveAt(ear);
        }

        triangles.Add((left[0], left[1], left[2]));
        return triangles;
    }

    private static bool IsEar(ReadOnlySpan<Vector2> outline, List<int> left, int at)
    {
        int before = left[(at + left.Count - 1) % left.Count], after = left[(at + 1) % left.Count];
        Vector2 a = outline[before], b = outline[left[at]], c = outline[after];

        if (Cross(a, b, c) <= 0)
            return false;

        foreach (int other in left)
        {
            var point = outline[other];

            if (other != before && other != left[at] && other != after && Cross(a, b, point) >= 0 && Cross(b, c, point) >= 0
                && Cross(c, a, point) >= 0)
                return false;
        }

        return true;
    }

    private static float Cross(Vector2 a, Vector2 b, Vector2 c) => (b.X - a.X) * (c.Y - a.Y) - (b.Y - a.Y) * (c.X - a.X);
}
