using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Tutorial;

/// <summary>Finds room for somebody who speaks.</summary>
internal static class Room
{
    public const float Air = 24;

    /// <summary>He would go so far to hide nothing that is good to see at any time.</summary>
    private const float WayToSpare = 500;

    /// <summary>He would go any way to hide nothing that matters now.</summary>
    private const float WayToKeep = 100_000;

    /// <param name="wish">Where he would stand in an empty window.</param>
    /// <param name="kept">What he must not hide.</param>
    /// <returns>The best place within the window. It does not move while all the others stand still.</returns>
    public static Rect Near(Rect wish, Vector2 window, IReadOnlyList<Rect> kept)
    {
        var (size, spared) = (wish.Size, ScreenTargets.Spared);
        kept = [.. kept, .. ScreenTargets.Kept];
        var most = Vector2.Max(window - size - new Vector2(Air), new Vector2(Air));

        // The nearest free place is beside something, or it is as wished.
        var beside = kept.Concat(spared).Select(thing => thing.Grow(Air)).ToList();
        IEnumerable<float> columns = [wish.X, .. beside.Select(thing => thing.X - size.X), .. beside.Select(thing => thing.Right)];
        IEnumerable<float> rows = [wish.Y, .. beside.Select(thing => thing.Y - size.Y), .. beside.Select(thing => thing.Bottom)];

        var places =
            from x in columns
            from y in rows
            select new Rect(Vector2.Clamp(new(x, y), new Vector2(Air), most), size);

        return places.MinBy(place =>
            Vector2.Distance(place.From, wish.From) + WayToKeep * Hidden(kept, place) + WayToSpare * Hidden(spared, place));
    }

    private static float Hidden(IReadOnlyList<Rect> things, Rect place) =>
        things.Sum(thing => thing.Common(place) is { IsEmpty: false } common ? common.Width * common.Height : 0)
        / (place.Width * place.Height);
}
