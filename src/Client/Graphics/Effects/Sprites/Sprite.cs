using System.Numerics;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>The shapes that particles have. <see cref="SpriteSheet"/> draws them.</summary>
public enum Sprite : byte
{
    Glow,
    Spark,
    Puff,
    Ring,
    Shard,
    Leaf,
    Star,
    Streak,
    Bolt,
    Coin,
    Plus,
    Drop,
    Bubble,
    Flame,
    Note,
    Zed,
    Chevron,
    Spiral,
    Petal,
    Crescent,
    Card,
    Rays,
    Mark,
    Sword,
    NoEntry,
    Shield,
    Crack,
    Cog,
    Bow,
    Banner,
    Paw,
    Patch,
    Stamp,
    Tombstone,
    Bell,
    Bang,
    Hexagon,
    Slash,
    Lightning,
    List,
}

/// <summary>
/// One picture with every particle's shape, made from formulas. It holds no colours: one channel says how much of a
/// pixel is covered, the other whether the particle's own colour is darkened (below half) or lit up to white (above).
/// </summary>
internal static class SpriteSheet
{
    public const int Columns = 8, Cell = 64, Side = Columns * Cell;

    /// <summary>Shade and coverage of every pixel.</summary>
    public static byte[] Draw()
    {
        byte[] pixels = new byte[Side * Side * 2];

        foreach (var sprite in Enum.GetValues<Sprite>())
        {
            int left = (int)sprite % Columns * Cell, top = (int)sprite / Columns * Cell;

            for (int y = 0; y < Cell; y++)
            {
                for (int x = 0; x < Cell; x++)
                {
                    // A border of two pixels stays free, so that neighbours do not shine through.
                    var point = new Vector2(x + 0.5f - Cell / 2f, Cell / 2f - y - 0.5f) / (Cell / 2f - 2);
                    var (shade, cover) = SpriteShapes.At(sprite, point);
                    int pixel = ((top + y) * Side + left + x) * 2;
                    pixels[pixel] = (byte)(Math.Clamp(shade, 0, 1) * 255);
                    pixels[pixel + 1] = (byte)(Math.Clamp(cover, 0, 1) * 255);
                }
            }
        }

        return pixels;
    }

    /// <summary>Where a sprite lies on the sheet, from 0 to 1.</summary>
    public static Vector2 Corner(Sprite sprite) => new Vector2((int)sprite % Columns, (int)sprite / Columns) / Columns;
}
