using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// Things that lie about in several arenas, standing on height 0. They are as large as beside real chessmen: one unit
/// is a little more than an inch.
/// </summary>
internal static class Household
{
    /// <summary>Rises from hot drinks.</summary>
    public static readonly Effect Steam = new(3, new Emitter(Sprite.Glow, 9)
    {
        During = 3, Height = 0, Radius = (0, 0.5), Up = (0.7, 1.2), Life = (1.8, 2.8), Size = (1, 2.4), Color = 0xFFF6EA, Opacity = 0.2f,
    }) { IsAura = true };

    /// <summary>The flame of a candle, from the tip of its wick.</summary>
    public static readonly Effect Flame = new(1,
        new Emitter(Sprite.Glow, 2) { During = 1, Height = 0.35, Life = 1.2, Size = 3.6, Color = 0xFFB24A, Opacity = 0.4f, IsLight = true },
        new Emitter(Sprite.Flame, 7)
        {
            During = 1, Height = 0.3, Radius = (0, 0.02), Up = (0.2, 0.45), Life = (0.35, 0.5), Size = (0.95, 0.5), Color = 0xFFD468,
            Fade = 0xFF8A2A, IsLight = true,
        })
    { IsAura = true };

    /// <summary>A board with sharp edges, around its middle. It costs half of a soft box.</summary>
    public static Part Slab(Paint paint, double width, double height, double depth) =>
        Cut(paint, 4, (Math.Sqrt(0.5), -0.5), (Math.Sqrt(0.5), 0.5)).Turn(yaw: 45).Scale(width, height, depth);

    /// <summary>A board with round corners that lies on height 0.</summary>
    public static Part Board(Paint paint, double width, double height, double depth, double corner) =>
        Plate(paint, height, 16, t =>
        {
            // Four points for each corner, from 0 to 90 degrees.
            double quarter = Math.Floor(t * 4 + 0.001), angle = (quarter + (t * 4 - quarter) * 4 / 3) * Math.PI / 2;
            double right = quarter is 0 or 3 ? 1 : -1, back = quarter < 2 ? 1 : -1;
            return (right * (width / 2 - corner) + Math.Cos(angle) * corner, back * (depth / 2 - corner) + Math.Sin(angle) * corner);
        }).Turn(pitch: 90).At(0, height / 2, 0);

    /// <summary>A star cut out of a board, lying on height 0.</summary>
    public static Part Star(Paint paint, int points, double outer, double inner, double height) =>
        Plate(paint, height, points * 2, t =>
        {
            double radius = Math.Round(t * points * 2) % 2 == 0 ? outer : inner;
            return (Math.Cos(t * Math.Tau) * radius, Math.Sin(t * Math.Tau) * radius);
        }).Turn(pitch: 90).At(0, height / 2, 0);

    /// <summary>
    /// Planks from left to right with worn edges, no two quite of the same colour. What is seen through the gaps is up
    /// to the arena.
    /// </summary>
    public static Part Planks(Paint paint, double left, double right, double near, double far, int count, double height, double gap = 0.3)
    {
        double width = (far - near) / count;
        return Part.Of([.. Enumerable.Range(0, count).Select(i =>
        {
            double from = near + i * width + gap / 2, to = near + (i + 1) * width - gap / 2;
            var shade = (i * 5 % 7) switch
            {
                0 or 4 => paint,
                1 or 5 => paint.Darker(0.1),
                2 => paint.Lighter(0.04),
                _ => paint.Darker(0.05),
            };
            var plank = Floor(shade, left, right, from, to, 10, 8, (x, z) =>
            {
                double inside = Math.Min(z - from, to - z) / width * 8;
                return height - 0.35 * Math.Pow(Math.Max(0, 1 - inside), 2);
            });

            // A crack or two, where the rain has found its way.
            double crack = left + (i * 0.37 % 1) * (right - left), length = (right - left) * 0.14;
            return Part.Of(plank,
                Floor(shade.Darker(0.45), crack, crack + length, from + width * 0.4, from + width * 0.4 + 0.07, height + 0.01, length));
        })]);
    }

    /// <summary>A small leaf, flat but for a ridge in its middle, pointing away from the player.</summary>
    public static Part Leaflet(Paint green, double size) =>
        Cut(green, 5, (size * 0.6, 0), (0, size * 0.18)).Turn(yaw: 90).Scale(1, 1, 1.25);

    public static Part Cup(Paint china, Paint drink) => Part.Of(
        Turned(china, (0.6, 0), (0.65, 0.12), (1.05, 0.5), (1.22, 1.1), (1.25, 1.35), (1.17, 1.35), (1.1, 1.05)),
        Turned(drink.Shiny(0.6), (1.12, 1.06), (1.1, 1.08)),
        Curve(china, 0.11, 0.11, 6, t => (1.12 + 0.5 * Math.Sin(t * Math.PI), 0.45 + 0.65 * t, 0)));

    public static Part Saucer(Paint china) => Turned(china, (1, 0), (1.9, 0.24), (2, 0.34), (1.9, 0.34), (1.1, 0.12));

    /// <summary>A spoon along x, its bowl to the right.</summary>
    public static Part Spoon(Paint metal) => Part.Of(
        Ball(metal, 0.75, 0.1, 0.5).At(2, 0.1, 0),
        Tail(metal, 0.08, 0.13, (1.3, 0.12, 0), (0, 0.22, 0), (-1.8, 0.12, 0)).Scale(1, 0.7, 1));

    /// <summary>A closed book, its back to the left, with a gold frame on the cover.</summary>
    public static Part Book(Paint cover, double width, double height, double depth) => Part.Of(
        Slab(Cream.Darker(0.08), width - 0.2, height - 0.16, depth - 0.24).At(0.02, height / 2, 0),
        Slab(cover, width, 0.1, depth).At(0, 0.05, 0),
        Slab(cover, width, 0.1, depth).At(0, height - 0.05, 0),
        Slab(cover, 0.14, height, depth).At(-width / 2 + 0.04, height / 2, 0),
        Floor(Gold.Darker(0.2), -width * 0.4, width * 0.4, -depth * 0.42, depth * 0.42, height + 0.01, depth),
        Floor(cover, -width * 0.36, width * 0.36, -depth * 0.42 + width * 0.04, depth * 0.42 - width * 0.04, height + 0.02, depth));

    /// <summary>A pile of books, one for each cover, as people leave them.</summary>
    public static Part Tower(double width, double depth, params ReadOnlySpan<Paint> covers)
    {
        var books = new Part[covers.Length];
        double height = 0;

        for (int i = 0; i < covers.Length; i++)
        {
            double thick = 0.6 + i * 7 % 4 * 0.14, size = 1 - i * 0.035;
            books[i] = Book(covers[i], width * size, thick, depth * size).Turn(yaw: i * 47 % 24 - 12).At(i % 3 * 0.12 - 0.12, height, 0);
            height += thick;
        }

        return Part.Of(books);
    }

    /// <summary>A candle, its wick ending at this height.</summary>
    public static Part Candle(double height) => Part.Of(
        Turned(Cream.Glowing(0.1), (0.42, 0), (0.42, height - 0.3), (0.36, height - 0.16), (0.2, height - 0.22)),
        Ball(Cream, 0.1, 0.3, 0.08).At(0.36, height - 0.5, -0.2),
        Rod(Coal, (0, height - 0.25, 0), (0, height, 0), 0.035));

    /// <summary>A house mouse that looks forwards.</summary>
    public static Part Mouse(Paint fur) => Part.Of(
        Ball(fur, 0.3, 0.28, 0.42).At(0, 0.28, -0.1),
        Ball(fur, 0.23, 0.22, 0.28).At(0, 0.42, 0.34),
        Ball(Rose, 0.05).At(0, 0.4, 0.62),
        Part.Of(Disc(fur.Darker(0.1), 0.15, 0.05).At(0.17, 0.64, 0.28), Ball(Coal.Shiny(0.9), 0.045).At(0.12, 0.5, 0.53)).Pair(),
        Tail(Rose, 0.05, 0.03, (0, 0.15, -0.45), (0.15, 0.06, -0.8), (-0.05, 0.08, -1.15)));

    /// <summary>A ball of yarn or twine with a loose end.</summary>
    public static Part Yarn(Paint paint)
    {
        var turn = Hoop(paint, 1.08, 0.09);
        return Part.Of(
            Ball(paint.Darker(0.15), 1.1).At(0, 1.05, 0),
            Part.Of(turn.Turn(pitch: 30), turn.Turn(roll: 40), turn.Turn(pitch: 75, roll: 20)).At(0, 1.05, 0),
            Curve(paint, 0.08, 0.06, 12, t => (0.9 + t * 3.4, 0.08 + 0.3 * Math.Pow(1 - t, 4), -0.5 + 0.5 * Math.Sin(t * 7))));
    }

    /// <summary>A flat thing that hangs on a wall and is only seen from the front: the wall itself, a picture, a pane.</summary>
    public static Part Hanging(Paint paint, double left, double right, double low, double high) =>
        Floor(paint, left, right, low, high, 0, 12).Turn(pitch: -90);

    /// <summary>A window in a far wall, around the middle of its sill, with a curtain to each side.</summary>
    public static Part Window(Paint sky, Paint curtain, double width, double height)
    {
        var fold = Cloth(curtain, 9, 1,
            (across, along) => (width * (0.34 + 0.26 * across), along * (height + 1) - 0.4, -0.7 + 0.25 * Math.Sin(across * 20)));
        return Part.Of(
            Hanging(sky, -width / 2, width / 2, 0, height),
            Slab(White, 0.4, height, 0.3).At(0, height / 2, -0.2),
            Slab(White, width, 0.4, 0.3).At(0, height * 0.55, -0.2),
            Slab(White, width + 1.4, 0.6, 1.6).At(0, -0.3, -0.4),
            fold, fold.Mirror());
    }

    /// <summary>A draughts counter, 0.35 high.</summary>
    public static Part Counter(Paint paint, double radius = 1.45) =>
        Turned(
            paint, (radius * 0.96, 0), (radius, 0.05), (radius, 0.29), (radius * 0.95, 0.35), (radius * 0.8, 0.35), (radius * 0.76, 0.29));

    /// <summary>A six-sided pencil that lies along x.</summary>
    public static Part Pencil(Paint paint) => Part.Of(
        Cut(paint, 6, (0.15, 0), (0.15, 3.6)),
        Cut(0xE8C08A, 6, (0.15, 3.6), (0.05, 4)),
        Cut(Coal, 6, (0.05, 4), (0, 4.12)),
        Turned(Tin, (0.16, -0.3), (0.16, 0)),
        Turned(Rose, (0.14, -0.55), (0.15, -0.3))).Turn(roll: 90).At(-1.8, 0.14, 0);

    /// <summary>Reading glasses that lie folded, their bridge to the front.</summary>
    public static Part Glasses(Paint frame)
    {
        var half = Part.Of(
            Hoop(frame, 0.85, 0.08).Scale(1, 1, 0.85).At(1.05, 0.12, 0),
            Tail(frame, 0.07, 0.05, (1.85, 0.14, 0.1), (1.8, 0.3, 0.9), (-0.4, 0.2, 1.25)));
        return Part.Of(
            half, half.Scale(-1, 1, 0.85), Curve(frame, 0.07, 0.07, 4, t => (-0.25 + 0.5 * t, 0.14 + 0.16 * Math.Sin(t * Math.PI), 0)));
    }
}
