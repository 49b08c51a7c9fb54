/*
 * Computes shade and coverage for one point of a sprite, with pure functions that share no state.
 * At picks the formula, and most formulas build signed distances from Disc, Box, Line and Polygon.
 * Union joins such distances, MathF.Max keeps only what they have in common, and a negated
 * distance cuts a piece out. Soft, Edge or Painted then turn the result into coverage. Sums may
 * pass 1, because SpriteSheet.Draw clamps both numbers.
 */
using System.Numerics;
using Pixel = (float Shade, float Cover);

namespace Quellmark.Client.Graphics.Effects;

/// <summary>
/// The formula of every sprite. Each is asked for a point p between -1 and 1, with y upwards; r and angle are the same point seen
/// from the middle. Outlines are distances: below 0 is inside.
/// </summary>
internal static class SpriteShapes
{
    public static Pixel At(Sprite sprite, Vector2 p)
    {
        // The angle jumps from pi to -pi on the left side. Formulas that use it repeat a whole
        // number of times per turn, so no seam shows there.
        float r = p.Length(), angle = MathF.Atan2(p.Y, p.X);

        // Bang is the one sprite without a line of its own: a new enum member that gets none here
        // is drawn as Bang, without any error.
        return sprite switch
        {
            Sprite.Glow => Glow(r),
            Sprite.Spark => Spark(p),
            Sprite.Puff => Puff(p),
            Sprite.Ring => Ring(r),
            Sprite.Shard => Shard(p),
            Sprite.Leaf => Leaf(p),
            Sprite.Star => Star(r, angle),
            Sprite.Streak => Streak(p),
            Sprite.Bolt => Bolt(p),
            Sprite.Coin => Coin(p, r),
            Sprite.Plus => Plus(p),
            Sprite.Drop => Drop(p),
            Sprite.Bubble => Bubble(p, r),
            Sprite.Flame => Flame(p),
            Sprite.Note => Note(p),
            Sprite.Zed => Zed(p),
            Sprite.Chevron => Chevron(p),
            Sprite.Spiral => Spiral(r, angle),
            Sprite.Petal => Petal(p),
            Sprite.Crescent => Crescent(p, r),
            Sprite.Card => Card(p),
            Sprite.Rays => Rays(r, angle),
            Sprite.Mark => Mark(p),
            Sprite.Sword => Sword(p),
            Sprite.NoEntry => NoEntry(p),
            Sprite.Shield => Shield(p, r),
            Sprite.Crack => Crack(p),
            Sprite.Cog => Cog(r, angle),
            Sprite.Bow => Bow(p),
            Sprite.Banner => Banner(p),
            Sprite.Paw => Paw(p),
            Sprite.Patch => Patch(p),
            Sprite.Stamp => Stamp(p),
            Sprite.Tombstone => Tombstone(p),
            Sprite.Bell => Bell(p),
            Sprite.Slash => Slash(p, r),
            Sprite.Lightning => Lightning(p),
            Sprite.Hexagon => Hexagon(r, angle),
            Sprite.List => List(p),
            _ => Bang(r, angle),
        };
    }

    /// <summary>
    /// Max stops the square from growing again beyond r = 1, which the corners of a cell reach.
    /// Halfway out, coverage is 0.25.
    /// </summary>
    private static Pixel Glow(float r) => (0.5f + 0.5f * Soft(0.55f - r, 0.5f), Square(Math.Max(0, 1 - r)));

    private static Pixel Spark(Vector2 p)
    {
        // Square roots pull the outline in between the axes: coverage ends at 0.96 along an axis,
        // but at x = y = 0.24 on the diagonal.
        float arms = MathF.Sqrt(MathF.Abs(p.X)) + MathF.Sqrt(MathF.Abs(p.Y));
        return (0.5f + 0.5f * Soft(0.75f - arms, 0.3f), Soft(0.98f - arms, 0.16f));
    }

    private static Pixel Puff(Vector2 p)
    {
        // The shade below rises towards the upper left, so the four discs look like one lit cloud.
        float cloud = Union(
            Disc(p, 0, -0.1f, 0.62f), Disc(p, -0.42f, 0.12f, 0.42f), Disc(p, 0.4f, 0.18f, 0.45f), Disc(p, 0.02f, 0.42f, 0.42f));
        return (0.5f + 0.28f * (p.Y - p.X * 0.4f), Soft(-cloud, 0.1f) * 0.95f);
    }

    /// <summary>
    /// The band is full within 0.03 of r = 0.86 and gone 0.1 away from it. The second term adds a
    /// faint film that is zero in the middle and from r = 0.8 on.
    /// </summary>
    private static Pixel Ring(float r) => (0.52f, Soft(0.1f - MathF.Abs(r - 0.86f), 0.07f) + 0.16f * Soft(0.8f - r, 0.5f) * r);

    private static Pixel Shard(Vector2 p)
    {
        float shard = Polygon(p, (-0.25f, -0.9f), (0.5f, -0.3f), (0.2f, 0.9f), (-0.45f, 0.1f));
        // A slanted line through the middle splits the shard into a dark facet and a light one.
        return Painted(p.X * 0.9f + p.Y * 0.25f > 0 ? 0.42f : 0.68f, shard);
    }

    private static Pixel Leaf(Vector2 p)
    {
        // Max keeps the lens that both discs cover: 0.43 to each side, with tips near y = 0.85 and
        // -0.85.
        float leaf = MathF.Max(Disc(p, 0.62f, 0, 1.05f), Disc(p, -0.62f, 0, 1.05f));
        return Painted(MathF.Abs(p.X) < 0.05f ? 0.35f : p.X > 0 ? 0.47f : 0.6f, leaf);
    }

    private static Pixel Star(float r, float angle)
    {
        // Wrap gives at most half a step to either side, so this runs from 0 at a tip to pi / 5 in
        // a notch. Subtracting pi / 2 points one tip upwards.
        float point = MathF.Abs(Wrap(angle - MathF.PI / 2, MathF.Tau / 5));
        float slope = (0.95f - 0.42f * MathF.Cos(MathF.PI / 5)) / MathF.Sin(MathF.PI / 5);
        // A straight edge from tip to notch, in polar form: reach is 0.95 where point is 0, and
        // 0.42 where it is pi / 5.
        float reach = 0.95f * 0.42f / (0.42f * MathF.Cos(point) + slope * MathF.Sin(point));
        return (0.48f + 0.4f * Soft(reach * 0.72f - r, 0.25f), Edge(r - reach));
    }

    private static Pixel Streak(Vector2 p)
    {
        // Narrows to nothing at both ends. The last factor below fades the tail: 0.55 in the
        // middle, about 0.15 at x = -0.9.
        float thin = 0.34f * (1 - p.X * p.X);
        return (0.5f + 0.3f * Soft(thin * 0.5f - MathF.Abs(p.Y), 0.1f), Soft(thin - MathF.Abs(p.Y), 0.16f) * (0.55f + 0.45f * p.X));
    }

    private static Pixel Bolt(Vector2 p)
    {
        float bolt = Union(
            Line(p, 0.25f, 0.95f, -0.25f, 0.15f), Line(p, -0.25f, 0.15f, 0.25f, -0.05f), Line(p, 0.25f, -0.05f, -0.2f, -0.95f));
        // A white core, a solid stroke up to 0.1 from the line, and a weak glow out to 0.55.
        return (0.5f + 0.5f * Soft(0.09f - bolt, 0.06f), Soft(0.15f - bolt, 0.05f) + 0.3f * Square(Math.Max(0, 0.55f - bolt)));
    }

    /// <summary>Slim, so that it hides nobody, and down to the ground.</summary>
    private static Pixel Lightning(Vector2 p)
    {
        float bolt = Union(
            Line(p, 0.1f, 0.98f, -0.1f, 0.5f), Line(p, -0.1f, 0.5f, 0.09f, 0.38f), Line(p, 0.09f, 0.38f, -0.09f, -0.22f),
            Line(p, -0.09f, -0.22f, 0.08f, -0.32f), Line(p, 0.08f, -0.32f, 0, -0.98f));
        // Dividing by 0.3 before squaring makes the glow start at the full 0.35 on the line, and
        // fall to about 0.09 halfway out.
        return (0.5f + 0.5f * Soft(0.03f - bolt, 0.03f), Soft(0.055f - bolt, 0.03f) + 0.35f * Square(Math.Max(0, 0.3f - bolt) / 0.3f));
    }

    private static Pixel Coin(Vector2 p, float r)
    {
        // The absolute distance to a square gives a band on both sides of its outline, which is
        // darkened below as an engraving. The rim beyond 0.74 is tested first.
        float stamped = MathF.Abs(Polygon(p, (-0.3f, -0.3f), (0.3f, -0.3f), (0.3f, 0.3f), (-0.3f, 0.3f)));
        return (r > 0.74f ? 0.62f : stamped < 0.06f ? 0.36f : 0.5f + 0.12f * (p.Y - p.X), Edge(r - 0.92f));
    }

    private static Pixel Plus(Vector2 p)
    {
        // Taking 0.06 off the distance grows the arms from 0.82 to 0.88 and rounds their outer
        // corners.
        float plus = Union(Box(p, 0.28f, 0.82f), Box(p, 0.82f, 0.28f)) - 0.06f;
        return Painted(0.55f, plus);
    }

    private static Pixel Drop(Vector2 p)
    {
        // At y = -0.05 the disc is about 0.545 wide to each side, just more than the triangle's
        // base of 0.53, so the join shows no step.
        float drop = Union(Disc(p, 0, -0.3f, 0.6f), Polygon(p, (-0.53f, -0.05f), (0.53f, -0.05f), (0, 0.95f)));
        return Painted(0.5f + 0.5f * Soft(0.16f - (p - new Vector2(-0.22f, -0.2f)).Length(), 0.1f), drop);
    }

    private static Pixel Bubble(Vector2 p, float r)
    {
        float glint = (p - new Vector2(-0.4f, 0.42f)).Length();
        // The film thickens towards the rim: 0.12 in the middle, about 0.7 at r = 0.88. The glint
        // is added on top of it.
        float film = Edge(r - 0.92f) * (0.12f + 0.75f * Square(r));
        return (0.55f + 0.45f * Soft(0.17f - glint, 0.1f), film + Soft(0.17f - glint, 0.08f));
    }

    private static Pixel Flame(Vector2 p)
    {
        // Shifting the point sideways by a sine of its height bends both parts together, so they
        // stay joined.
        var bent = new Vector2(p.X + 0.13f * MathF.Sin(p.Y * 4), p.Y);
        float flame = Union(Disc(bent, 0, -0.35f, 0.55f), Polygon(bent, (-0.5f, -0.2f), (0.5f, -0.2f), (0.05f, 0.95f)));
        // The light core starts 0.26 below the outline, and coverage fades inwards from the
        // outline, not across it.
        return (0.5f + 0.26f * Soft(-flame - 0.26f, 0.25f), Soft(-flame, 0.1f));
    }

    private static Pixel Note(Vector2 p)
    {
        // Stretching y by 1.3 flattens the disc into an oval. Its centre is given in stretched
        // places, so it really lies near y = -0.58.
        float note = Union(Disc(p with { Y = p.Y * 1.3f }, -0.25f, -0.75f, 0.34f), Line(p, 0.05f, -0.55f, 0.05f, 0.8f) - 0.07f,
            Line(p, 0.05f, 0.8f, 0.55f, 0.35f) - 0.1f);
        return Painted(0.55f, note);
    }

    private static Pixel Zed(Vector2 p)
    {
        float zed = Union(
            Line(p, -0.55f, 0.7f, 0.55f, 0.7f), Line(p, 0.55f, 0.7f, -0.55f, -0.7f), Line(p, -0.55f, -0.7f, 0.55f, -0.7f));
        // Line gives the distance to a stroke without width, and 0.17 is half the thickness of the
        // strokes.
        return Painted(0.6f, zed - 0.17f);
    }

    private static Pixel Chevron(Vector2 p) =>
        Painted(0.55f, Union(Line(p, -0.7f, -0.35f, 0, 0.35f), Line(p, 0, 0.35f, 0.7f, -0.35f)) - 0.2f);

    private static Pixel Spiral(float r, float angle)
    {
        // Half a turn as the step makes two arms, and r * 7 winds them by seven radians from the
        // middle to r = 1.
        float arm = Wrap(angle - r * 7, MathF.Tau / 2);
        return (0.5f + 0.4f * Soft(0.3f - r, 0.3f),
            Soft(0.75f - MathF.Abs(arm), 0.5f) * Soft(0.95f - r, 0.3f) * Math.Min(1, r * 3 + 0.3f));
    }

    private static Pixel Petal(Vector2 p)
    {
        // Two discs overlap as in Leaf, but closer together and raised: 0.5 to each side, with
        // tips near y = 0.88 and -0.68.
        float petal = MathF.Max(Disc(p, 0.35f, 0.1f, 0.85f), Disc(p, -0.35f, 0.1f, 0.85f));
        return Painted(0.45f + 0.2f * p.Y, petal);
    }

    /// <summary>
    /// A disc minus a second one, set off to the right, that reaches past its rim, so the crescent
    /// opens to the right.
    /// </summary>
    private static Pixel Crescent(Vector2 p, float r) =>
        (0.56f, Edge(MathF.Max(r - 0.92f, 0.78f - (p - new Vector2(0.42f, 0.12f)).Length())));

    private static Pixel Card(Vector2 p)
    {
        // The diamond is 0.32 by 0.42 to each side, well within the card, so it can return full
        // coverage without an edge.
        float card = Box(p, 0.55f, 0.82f) - 0.08f, diamond = MathF.Abs(p.X) * 1.3f + MathF.Abs(p.Y) - 0.42f;
        return diamond < 0 ? (0.5f, 1) : Painted(0.98f, card);
    }

    private static Pixel Rays(float r, float angle)
    {
        // Eight rays, each fading to nothing 0.125 radians from its middle line.
        float fading = Math.Max(0, 1 - r), ray = Soft(0.5f - MathF.Abs(Wrap(angle, MathF.Tau / 8)) * 4, 0.5f);
        return (0.7f, Square(fading) + 0.55f * ray * fading);
    }

    /// <summary>
    /// The 0.04 rounds and widens the upper stroke only, as the dot is outside that subtraction.
    /// </summary>
    private static Pixel Mark(Vector2 p) =>
        Painted(0.55f,
            Union(Disc(p, 0, -0.72f, 0.2f), Polygon(p, (-0.14f, -0.35f), (0.14f, -0.35f), (0.26f, 0.9f), (-0.26f, 0.9f)) - 0.04f));

    private static Pixel Sword(Vector2 p)
    {
        float blade = Polygon(p, (-0.14f, -0.3f), (0.14f, -0.3f), (0.14f, 0.65f), (0, 0.94f), (-0.14f, 0.65f));
        float hilt = Union(Box(p, 0, -0.36f, 0.4f, 0.09f), Box(p, 0, -0.62f, 0.09f, 0.2f), Disc(p, 0, -0.84f, 0.12f));
        // The nearer part wins, also outside the outline, so hilt and blade each keep their own
        // colour and rim up to their soft edge.
        return hilt < blade ? Painted(0.34f, hilt) : Painted(p.X < 0 ? 0.8f : 0.6f, blade);
    }

    private static Pixel NoEntry(Vector2 p)
    {
        // The order lays the bar over the disc and the disc over the post. The last case still
        // includes the disc, because half of its soft edge lies outside its outline.
        float sign = Disc(p, 0, 0.28f, 0.66f);
        return Box(p, 0, 0.28f, 0.4f, 0.12f) < 0
            ? (1, 1)
            : sign < 0 ? Painted(0.5f, sign) : Painted(0.2f, Union(sign, Box(p, 0, -0.6f, 0.08f, 0.36f)));
    }

    /// <summary>
    /// The cases run from the boss in the middle to the outer rim, then to the cross, and leave the
    /// four fields for last.
    /// </summary>
    private static Pixel Shield(Vector2 p, float r) =>
        r < 0.24f
            ? Painted(0.9f, r - 0.24f)
            : Painted(r > 0.72f ? 0.75f : MathF.Abs(p.X) < 0.12f || MathF.Abs(p.Y) < 0.12f ? 0.7f : 0.48f, r - 0.92f);

    private static Pixel Crack(Vector2 p)
    {
        // The guard is what two wide discs share below y = 0.82, about 0.75 to each side at the
        // top and pointed near y = -0.84.
        float guard = MathF.Max(p.Y - 0.82f, MathF.Max(Disc(p, 1.3f, 0.75f, 2.05f), Disc(p, -1.3f, 0.75f, 2.05f)));
        // The rift starts above the guard and ends just below its point, so the cut of 0.09 to
        // each side splits it into two whole halves.
        float rift = Union(
            Line(p, 0.16f, 0.95f, -0.16f, 0.42f), Line(p, -0.16f, 0.42f, 0.16f, 0.02f), Line(p, 0.16f, 0.02f, -0.08f, -0.85f));
        return Painted(p.X > 0 ? 0.46f : 0.62f, MathF.Max(guard, 0.09f - rift));
    }

    /// <summary>
    /// Clamping the cosine flattens tips and gaps: eight teeth reach r = 0.93, with gaps near 0.63.
    /// The last term cuts the hole of 0.3.
    /// </summary>
    private static Pixel Cog(float r, float angle) =>
        Painted(0.55f, MathF.Max(r - 0.74f - 0.19f * Math.Clamp(MathF.Cos(angle * 8) * 2.5f, -0.6f, 1), 0.3f - r));

    private static Pixel Bow(Vector2 p)
    {
        // The absolute distance turns the disc into a ring, of which only the part right of x =
        // -0.05 stays as the limb. At the string, x = -0.04, its middle line is at y = 0.9, where
        // the string ends.
        float bow = MathF.Max(MathF.Abs(Disc(p, -0.42f, 0, 0.98f)) - 0.15f, -0.05f - p.X);
        float arrow = Union(Line(p, -0.8f, 0, 0.8f, 0) - 0.06f, Polygon(p, (0.62f, -0.2f), (0.96f, 0), (0.62f, 0.2f)));
        // Tested first, so that the arrow lies over limb and string.
        return arrow < 0 ? Painted(0.9f, arrow) : Painted(0.52f, Union(bow, arrow, Line(p, -0.04f, 0.9f, -0.04f, -0.9f) - 0.05f));
    }

    private static Pixel Banner(Vector2 p)
    {
        // The second distance cuts a notch into the free end: the flag stops at x = 0.52 at mid
        // height and reaches 0.82 from 0.3 above or below that.
        float pole = Line(p, -0.6f, -0.9f, -0.6f, 0.88f) - 0.08f,
            flag = MathF.Max(Box(p, 0.12f, 0.35f, 0.7f, 0.46f), 0.3f - Math.Abs(p.Y - 0.35f) - (0.82f - p.X));
        return pole < 0 ? Painted(0.25f, pole) : Painted(0.5f + 0.1f * MathF.Sin(p.X * 6), flag);
    }

    private static Pixel Paw(Vector2 p)
    {
        float toes = Union(Disc(p, -0.66f, 0.12f, 0.22f), Disc(p, -0.26f, 0.56f, 0.24f), Disc(p, 0.66f, 0.12f, 0.22f),
            Disc(p, 0.26f, 0.56f, 0.24f));
        // The pad is flattened like the head of Note: its centre really lies near y = -0.38 and it
        // is 0.4 high to each side.
        return Painted(0.55f, Union(toes, Disc(p with { Y = p.Y * 1.2f }, 0, -0.46f, 0.48f)));
    }

    private static Pixel Patch(Vector2 p)
    {
        float patch = Box(p, 0, 0, 0.66f, 0.66f) - 0.1f;
        // Stitches lie between 0.1 and 0.2 inside the outline. They follow y on the left and right
        // sides and x on the others, in dashes of 0.2 with gaps of 0.14.
        return patch is < -0.1f and > -0.2f && MathF.Abs(Wrap(MathF.Abs(p.X) > MathF.Abs(p.Y) ? p.Y : p.X, 0.34f)) < 0.1f
            ? (0.95f, 1)
            : Painted(0.5f, patch);
    }

    private static Pixel Stamp(Vector2 p)
    {
        float grip = Union(Disc(p, 0, 0.66f, 0.28f), Polygon(p, (-0.2f, -0.3f), (0.2f, -0.3f), (0.11f, 0.5f), (-0.11f, 0.5f)));
        float plate = Box(p, 0, -0.42f, 0.76f, 0.14f) - 0.06f, rubber = Box(p, 0, -0.76f, 0.76f, 0.1f);
        // The rubber comes first, so it covers the plate; after that, the nearer of plate and grip
        // gives the colour.
        return rubber < 0 ? (0.24f, 1) : plate < grip ? Painted(0.56f, Union(plate, rubber)) : Painted(0.66f, grip);
    }

    private static Pixel Tombstone(Vector2 p)
    {
        float stone = Union(Box(p, 0, -0.4f, 0.6f, 0.55f), Disc(p, 0, 0.2f, 0.6f));
        // The cross lies deep within the stone, so it needs no edge of its own and returns full
        // coverage.
        return Union(Box(p, 0, 0.16f, 0.08f, 0.36f), Box(p, 0, 0.26f, 0.26f, 0.08f)) < 0
            ? (0.26f, 1)
            : Painted(p.X < -0.2f ? 0.64f : 0.52f, stone);
    }

    private static Pixel Bell(Vector2 p)
    {
        float bell = Union(
            Disc(p, 0, 0.34f, 0.46f), Polygon(p, (-0.76f, -0.52f), (0.76f, -0.52f), (0.44f, 0.34f), (-0.44f, 0.34f)));
        // The bell is tested before the clapper, which therefore shows only below the bell's lower
        // edge. A light stripe runs along x = -0.2.
        return bell < 0
            ? Painted(0.5f + 0.4f * Soft(0.2f - MathF.Abs(p.X + 0.2f), 0.2f), bell)
            : Painted(0.3f, Union(bell, Disc(p, 0, -0.66f, 0.2f)));
    }

    private static Pixel Slash(Vector2 p, float r)
    {
        // A disc minus a slightly smaller one moved to the right: about 0.3 thick on the left,
        // thinning towards its ends. The shade turns white from 0.12 inside.
        float slash = MathF.Max(r - 0.95f, 0.86f - (p - new Vector2(0.2f, 0.06f)).Length());
        return (0.5f + 0.5f * Soft(-slash, 0.12f), Edge(slash));
    }

    /// <summary>A sheet of names.</summary>
    private static Pixel List(Vector2 p)
    {
        // Wrapping y repeats one bar every 0.36. The limit of 0.65 below leaves three, at 0, 0.36
        // and -0.36, and drops the next, which would begin at 0.67.
        float sheet = Box(p, 0.58f, 0.84f) - 0.06f, names = Box(p with { Y = Wrap(p.Y, 0.36f) }, 0.38f, 0.05f);
        return names < 0 && MathF.Abs(p.Y) < 0.65f ? (0.2f, 1) : Painted(0.56f, sheet);
    }

    private static Pixel Hexagon(float r, float angle)
    {
        // The distance along the normal of the nearest side. Normals start at 30 degrees, so the
        // top is flat, and the corners reach r = 0.92 on the left and right.
        float hexagon = r * MathF.Cos(Wrap(angle - MathF.PI / 6, MathF.Tau / 6)) - 0.8f;
        return (0.55f, Soft(0.09f - MathF.Abs(hexagon), 0.06f) + 0.3f * Soft(-hexagon, 0.04f));
    }

    private static Pixel Bang(float r, float angle)
    {
        // The radius runs straight from 0.92 at each of nine tips to 0.4 between them; 0.2 turns
        // the whole shape a little.
        float bang = r - 0.66f - 0.26f * (1 - 2 * MathF.Abs(Wrap(angle + 0.2f, MathF.Tau / 9)) / (MathF.Tau / 18));
        return (bang < -0.3f ? 1 : bang < -0.12f ? 0.5f : 0.3f, Edge(bang));
    }

    private static float Square(float value) => value * value;

    /// <summary>0 up to 0, then rising to 1 within a width.</summary>
    private static float Soft(float inside, float width)
    {
        // The width must be above 0. Half of it gives exactly 0.5, and the curve is level at both
        // ends, so no crease shows.
        float t = Math.Clamp(inside / width, 0, 1);
        return t * t * (3 - 2 * t);
    }

    /// <summary>
    /// Half covered on the outline itself, full from 0.03 inside, none from 0.03 outside: about two
    /// pixels of a cell.
    /// </summary>
    private static float Edge(float distance) => Soft(0.03f - distance, 0.06f);

    /// <summary>A surface with a darker rim of its own colour, which also shows on light ground.</summary>
    private static Pixel Painted(float shade, float distance) =>
        (shade * (1 - 0.5f * Soft(distance + 0.15f, 0.06f)), Edge(distance));

    /// <summary>The outline of shapes that grow together.</summary>
    private static float Union(params ReadOnlySpan<float> distances)
    {
        // With no distances the result stays huge, which means far outside.
        float nearest = float.MaxValue;

        foreach (float distance in distances)
            nearest = MathF.Min(nearest, distance);

        return nearest;
    }

    private static float Disc(Vector2 p, float x, float y, float radius) => (p - new Vector2(x, y)).Length() - radius;

    private static float Box(Vector2 p, float x, float y)
    {
        var q = Vector2.Abs(p) - new Vector2(x, y);
        // Outside, the straight distance to the nearest side or corner; inside, minus the depth
        // below the nearest side. For q = (0.3, 0.4) it gives 0.5.
        return Vector2.Max(q, Vector2.Zero).Length() + MathF.Min(MathF.Max(q.X, q.Y), 0);
    }

    private static float Box(Vector2 p, float x, float y, float halfWidth, float halfHeight) =>
        Box(p - new Vector2(x, y), halfWidth, halfHeight);

    private static float Line(Vector2 p, float ax, float ay, float bx, float by)
    {
        var from = new Vector2(ax, ay);
        var along = new Vector2(bx, by) - from;
        // The clamp holds the nearest point between the two ends, which must differ, or the
        // division yields no number. The result is never below 0: callers take off half a
        // thickness to get an inside.
        return (p - from - along * Math.Clamp(Vector2.Dot(p - from, along) / along.LengthSquared(), 0, 1)).Length();
    }

    /// <summary>Below 0 inside corners that run against the clock.</summary>
    private static float Polygon(Vector2 p, params ReadOnlySpan<(float X, float Y)> corners)
    {
        float distance = float.MinValue;

        for (int i = 0; i < corners.Length; i++)
        {
            var from = new Vector2(corners[i].X, corners[i].Y);
            var (toX, toY) = corners[(i + 1) % corners.Length];
            var along = Vector2.Normalize(new Vector2(toX, toY) - from);
            // For corners against the clock this normal points outwards: a bottom side running
            // right gives (0, -1). The largest distance wins, so the corners must form a convex
            // shape.
            distance = MathF.Max(distance, Vector2.Dot(p - from, new Vector2(along.Y, -along.X)));
        }

        return distance;
    }

    /// <summary>The angle to the nearest of evenly spread arms.</summary>
    private static float Wrap(float angle, float step) => angle - MathF.Round(angle / step) * step;
}
