using System.Numerics;
using System.Runtime.CompilerServices;

namespace Quellmark.Client.UI.Painting;

/// <summary>
/// Turns an outline into a picture that says of every pixel how far it is from the outline: 128 on it, more
/// inside, less outside. Drawn at any size, the edge stays sharp, and outlines and glows are a matter of adding.
/// </summary>
internal sealed class DistanceField(int reach)
{
    private readonly List<(float X, int Turn)> crossings = [];
    private float[] squares = [];

    /// <summary>How many pixels away from the outline the picture still tells distances apart.</summary>
    public int Reach { get; } = reach;

    /// <param name="outline">In pixels of the picture, y downwards.</param>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    public void Draw(List<(Vector2 From, Vector2 To)> outline, Span<byte> picture, int stride, int width, int height)
    {
        if (squares.Length < width * height)
            squares = new float[width * height];

        Array.Fill(squares, Reach * Reach, 0, width * height);

        foreach (var (from, to) in outline)
            ApproachSeen(outline, from, to, width, height);

        for (int y = 0; y < height; y++)
        {
            FindCrossings(outline, y + 0.5f);
            int next = 0, turns = 0;

            for (int x = 0; x < width; x++)
            {
                for (; next < crossings.Count && crossings[next].X <= x + 0.5f; next++)
                    turns += crossings[next].Turn;

                float distance = MathF.Sqrt(squares[y * width + x]) / Reach;
                picture[y * stride + x] = (byte)(128 + 127 * (turns != 0 ? distance : -distance));
            }
        }
    }

    /// <summary>Letters are put together from shapes that overlap; what lies within another shape is no edge.</summary>
    private void ApproachSeen(List<(Vector2 From, Vector2 To)> outline, Vector2 from, Vector2 to, int width, int height)
    {
        const float Stride = 4;

        var way = to - from;
        var aside = Vector2.Normalize(new Vector2(-way.Y, way.X)) * 0.05f;
        int steps = (int)(way.Length() / Stride);

        if (steps == 0)
        {
            if (IsSeen(0.5f))
                Approach(from, to, width, height);

            return;
        }

        // Not quite from end to end: in a corner it is hard to say which side is which.
        float start = 0, before = 0.02f;
        bool wasSeen = IsSeen(before);

        for (int i = 1; i <= steps; i++)
        {
            float now = Math.Min((float)i / steps, 0.98f);

            if (IsSeen(now) != wasSeen)
            {
                float change = FindChange(before, now, wasSeen);

                if (wasSeen)
                    Approach(from + way * start, from + way * change, width, height);

                (start, wasSeen) = (change, !wasSeen);
            }

            before = now;
        }

        if (wasSeen)
            Approach(from + way * start, to, width, height);

        bool IsSeen(float place) => IsInside(outline, from + way * place + aside) != IsInside(outline, from + way * place - aside);

        float FindChange(float low, float high, bool isSeenBelow)
        {
            for (int i = 0; i < 6; i++)
            {
                float middle = (low + high) / 2;
                (low, high) = IsSeen(middle) == isSeenBelow ? (middle, high) : (low, middle);
            }

            return low;
        }
    }

    // Runs millions of times before the first picture, too early for the compiler to notice by itself.
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static bool IsInside(List<(Vector2 From, Vector2 To)> outline, Vector2 point)
    {
        int turns = 0;

        foreach (var (from, to) in outline)
        {
            if (from.Y <= point.Y != to.Y <= point.Y && from.X + (to.X - from.X) * (point.Y - from.Y) / (to.Y - from.Y) <= point.X)
                turns += from.Y <= point.Y ? 1 : -1;
        }

        return turns != 0;
    }

    /// <summary>Only pixels near a piece can have it as their nearest.</summary>
    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private void Approach(Vector2 from, Vector2 to, int width, int height)
    {
        var low = Vector2.Min(from, to) - new Vector2(Reach);
        var high = Vector2.Max(from, to) + new Vector2(Reach);
        int left = Math.Max(0, (int)low.X), right = Math.Min(width - 1, (int)high.X);
        int top = Math.Max(0, (int)low.Y), bottom = Math.Min(height - 1, (int)high.Y);
        var along = to - from;
        float perLength = 1 / MathF.Max(along.LengthSquared(), 1e-9f);

        for (int y = top; y <= bottom; y++)
        {
            for (int x = left; x <= right; x++)
            {
                var point = new Vector2(x + 0.5f, y + 0.5f) - from;
                float square = (point - along * Math.Clamp(Vector2.Dot(point, along) * perLength, 0, 1)).LengthSquared();
                ref float nearest = ref squares[y * width + x];

                if (square < nearest)
                    nearest = square;
            }
        }
    }

    private void FindCrossings(List<(Vector2 From, Vector2 To)> outline, float y)
    {
        crossings.Clear();

        foreach (var (from, to) in outline)
        {
            if (from.Y <= y != to.Y <= y)
                crossings.Add((from.X + (to.X - from.X) * (y - from.Y) / (to.Y - from.Y), from.Y <= y ? 1 : -1));
        }

        crossings.Sort(static (a, b) => a.X.CompareTo(b.X));
    }
}
