/*
 * Turns the name of a shot, flying skill or rope into models to draw and, for what flies, a trail.
 * Two fixed tables, shared by all books, hold the parts and effects; the private helpers below
 * build them once, when the tables are filled. A model is made only when TryFind or TryFindRope
 * first asks for its part, and the book then keeps it for later showings. EffectManager turns to
 * TryFindRope when the effect book lacks a name, and to TryFind for what is no rope either.
 */
using System.Diagnostics.CodeAnalysis;
using Quellmark.Client.Graphics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Resources;

/// <summary>What flies: a small thing that points along z, and what it leaves behind.</summary>
/// <param name="Spin">Degrees a second around its way.</param>
/// <param name="Tumble">Degrees a second, heels over head.</param>
public sealed record Shot(Part Part, Effect Trail, float Spin = 0, float Tumble = 0);

/// <summary>The looks of all shots and flying skills, by the names of their templates and effects.</summary>
public sealed class ShotBook
{
    /// <summary>
    /// Names are matched by case. Sizes here come before Larger: the cork of "fly_cork_pop" is
    /// scaled by 1.7 and then by 1.3, so it is drawn 2.21 times the size that Cork gives it.
    /// </summary>
    private static readonly Dictionary<string, Shot> shots = new(StringComparer.Ordinal)
    {
        // Normal attacks
        ["DefaultProjectile"] = new(Ball(White, 0.16), Wisp(0xFFFFFF)),
        ["ArrowShot"] = new(Arrow(Oak, Tin, Red), Streak(0xFFF6DC)),
        ["BoltShot"] = new(Arrow(Brass, Iron, Brass).Scale(1.2, 1.2, 0.7), Streak(0xFFE0A0)),
        ["PebbleShot"] = new(Ball(0x9A96A0, 0.15, 0.13, 0.17), Wisp(0xC8C0B8), Tumble: 600),
        ["BoneShot"] = new(Bone(0.5), Streak(0xF6F0E0), Tumble: 900),
        ["CorkShot"] = new(Cork(), Puffs(0xF2F2F2)),
        ["CardShot"] = new(Card(), Streak(0xFF8A9A), Spin: 900),
        ["CoinShot"] = new(Disc(Violet, 0.2, 0.07), Streak(0xC89CFF), Tumble: 900),
        ["LeafShot"] = new(Ball(Leaf, 0.15, 0.03, 0.28), Wisp(0x86E06A), Spin: 500),
        ["FireShot"] = new(Drop(0xFFB03A), Flames()),
        ["InkShot"] = new(Drop(Night), Drops(0x2A2F6A)),
        ["MurkShot"] = new(Drop(0x8AE04A), Drops(0x8AE04A)),
        ["SoupShot"] = new(Drop(0x9A5CC8), Drops(0x9A5CC8)),
        ["BubbleShot"] = new(Ball(0x9ADCF6, 0.2), Wisp(0xBFEBFF)),
        ["MoonShot"] = new(Crescent(0xFFF4C8), Wisp(0xBCD0FF), Spin: 500),
        ["SunShot"] = new(Ball(0xFFE9A0, 0.19), Light(0xFFD45A)),

        // At the king
        ["ToKingProjectile"] = new(Pawn(Ivory), Wisp(0xFFF6DC), Tumble: 500),
        ["ToKingProjectile_vip"] = new(Pawn(Gold), Light(0xFFD45A), Tumble: 500),

        // Skills
        ["fly_bone_dart"] = new(Bone(0.8), Streak(0xF6F0E0), Tumble: 1100),
        ["fly_lark_arrow"] = new(Arrow(Yellow, Orange, Yellow).Scale(1.3), new Effect(0.5f,
            new Emitter(Sprite.Note, 3)
            {
                During = 0.5f, Height = 0, Up = 0.6, Life = 0.7, Size = 0.36, Color = 0xFFE24A, IsTrail = true,
            }) { IsAura = true }),
        ["fly_cork_pop"] = new(Cork().Scale(1.7), Puffs(0xFFFFFF)),
        ["fly_fork_throw"] = new(Fork(), Streak(0xEAF4FF)),
        ["fly_bouquet"] = new(Bouquet(), Petals(), Tumble: 800),
        ["fly_parcel"] = new(Parcel(), Wisp(0xFFC0A0)),
        ["fly_murk_drop"] = new(Drop(0x8AE04A).Scale(1.3), Drops(0x8AE04A)),
        ["fly_soup_drop"] = new(Drop(0x9A5CC8).Scale(1.3), Drops(0x9A5CC8)),
        ["fly_brine_drop"] = new(Drop(0x4FA8EC).Scale(1.3), Drops(0x4FA8EC)),
        ["fly_eel_spark"] = new(Ball(Yellow, 0.12), new Effect(0.3f,
            new Emitter(Sprite.Bolt, 4)
            {
                During = 0.3f, Height = 0, Life = 0.1, Size = 0.7, Color = 0xFFE94A, Spin = 0.01,
            }) { IsAura = true }),
        ["fly_mirror_glint"] = new(Ball(White, 0.08), Light(0xFFFFFF)),
        ["fly_beard_rocket"] = new(Rocket(), Puffs(0xF2F2F2)),
        ["fly_die_cast"] = new(Die(), Wisp(0xFFF6DC), Tumble: 700),
        ["fly_toppling_tile"] = new(Tile(), Wisp(0x8A86A8), Tumble: 500),
        ["fly_kingbuff_projectile"] = new(Crown(), Light(0xFFD45A), Spin: 300),
    };

    // From the thrower to his catch, along z and 1 long, and what is at the end of it.
    private static readonly Dictionary<string, (Part Line, Part End)> ropes = new(StringComparer.Ordinal)
    {
        ["fx_hook"] = (Curve(White, 0.05, 0.05, 12, t => (0, -1.4 * t * (1 - t), t)), FishHook()),
        ["fx_tape"] = (Cloth(Red, 1, 24,
            (across, along) => ((across - 0.5) * 0.34, 0.1 * Math.Sin(along * 19) - 0.8 * along * (1 - along), along)), Knot()),
    };

    // From above and across a whole board, true sizes would be lost.
    private const float Larger = 1.3f;

    /// <summary>
    /// The key is the part without its scale, so a part must be asked for at one scale only: 1.3
    /// for shots, 1 for ropes. With a second scale, whichever came first would be handed out for
    /// both.
    /// </summary>
    private readonly Dictionary<Part, Model> models = [];

    public static IReadOnlyCollection<string> Names => shots.Keys;

    /// <summary>
    /// Ropes have a table of their own, so TryFind does not know these names, nor TryFindRope those
    /// of the shots.
    /// </summary>
    public static IReadOnlyCollection<string> RopeNames => ropes.Keys;

    /// <summary>
    /// For an unknown name it gives false and two nulls, upon which EffectManager.Dress adds
    /// nothing to the object.
    /// </summary>
    public bool TryFind(string name, [NotNullWhen(true)] out Shot? shot, [NotNullWhen(true)] out Model? model)
    {
        // A miss leaves shot null, so its part is read only after a hit.
        model = shots.TryGetValue(name, out shot) ? ModelOf(shot.Part, Larger) : null;
        return shot is not null && model is not null;
    }

    public bool TryFindRope(string name, [NotNullWhen(true)] out Model? line, [NotNullWhen(true)] out Model? end)
    {
        // The pair is a value and is not null after a miss, so the flag has to guard the reading
        // of its parts.
        bool isKnown = ropes.TryGetValue(name, out var rope);
        (line, end) = isKnown ? (ModelOf(rope.Line, 1), ModelOf(rope.End, 1)) : (null, null);
        return line is not null && end is not null;
    }

    /// <summary>
    /// The assignment both stores the new model and returns it. On a hit the scale is not looked
    /// at.
    /// </summary>
    private Model ModelOf(Part part, float scale) =>
        models.TryGetValue(part, out var model) ? model : models[part] = new Model(part.Scale(scale));

    private static Effect Wisp(int color) =>
        Trail(new Emitter(Sprite.Glow, 8) { Life = 0.3, Size = (0.34, 0.05), Color = color, Opacity = 0.6f });

    /// <summary>
    /// Narrower than a Wisp, shorter-lived (0.2 against 0.3) and more opaque.
    /// </summary>
    private static Effect Streak(int color) =>
        Trail(new Emitter(Sprite.Glow, 12) { Life = 0.2, Size = (0.24, 0.04), Color = color, Opacity = 0.8f });

    /// <summary>
    /// Only the glow takes the colour; the sparks keep their own pale one.
    /// </summary>
    private static Effect Light(int color) => Trail(
        new Emitter(Sprite.Glow, 6) { Life = 0.3, Size = (0.9, 0.2), Color = color, Opacity = 0.6f, IsLight = true },
        new Emitter(Sprite.Spark, 6) { Out = (0, 0.5), Life = 0.5, Size = (0.34, 0.05), Color = 0xFFF6D0, IsLight = true });

    /// <summary>
    /// The second size is larger than the first, the reverse of the other trails with two sizes.
    /// </summary>
    private static Effect Puffs(int color) =>
        Trail(new Emitter(Sprite.Puff, 8) { Life = 0.45, Up = 0.3, Size = (0.2, 0.5), Color = color, Opacity = 0.7f });

    private static Effect Drops(int color) =>
        Trail(new Emitter(Sprite.Drop, 8) { Life = 0.35, Gravity = 3, Size = (0.2, 0.06), Color = color });

    private static Effect Flames() =>
        Trail(new Emitter(Sprite.Flame, 10)
        {
            Life = 0.25, Up = 0.5, Size = (0.5, 0.1), Color = 0xFFC24A, Fade = 0xC02A10, IsLight = true,
        });

    private static Effect Petals() =>
        Trail(new Emitter(Sprite.Petal, 8) { Out = (0.2, 0.7), Gravity = 2, Life = 0.6, Size = 0.22, Color = 0xC878E8, Spin = (60, 300) });

    /// <summary>
    /// Overwrites During, Height and IsTrail, so setting these in a helper above has no effect. The
    /// 0.4 stands twice, for the effect and its emitters; change both together. "fly_lark_arrow"
    /// and "fly_eel_spark" do not pass through here and set their own.
    /// </summary>
    private static Effect Trail(params Emitter[] emitters) =>
        new(0.4f, [.. emitters.Select(emitter => emitter with { During = 0.4f, Height = 0, IsTrail = true })]) { IsAura = true };

    /// <summary>
    /// The tip is at positive z, as a shot must point. Its cone starts at 0.28, inside the shaft
    /// that ends at 0.3, so no gap shows.
    /// </summary>
    private static Part Arrow(Paint shaft, Paint tip, Paint feather) => Part.Of(
        Rod(shaft, (0, 0, -0.35), (0, 0, 0.3), 0.028), Cone(tip, (0, 0, 0.28), (0, 0, 0.48), 0.075, 0.005),
        Box(feather, 0.17, 0.012, 0.16).At(0, 0, -0.3), Box(feather, 0.012, 0.17, 0.16).At(0, 0, -0.3));

    /// <summary>
    /// The length runs between the centres of the knobs: 0.5 puts them at -0.25 and 0.25. A longer
    /// bone gets no thicker. The paint needs its class before it, since Bone alone means this
    /// method.
    /// </summary>
    private static Part Bone(double length) => Part.Of(
        Rod(Paints.Bone, (0, 0, -length / 2), (0, 0, length / 2), 0.05),
        Ball(Paints.Bone, 0.08).At(0.06, 0, length / 2).Pair(), Ball(Paints.Bone, 0.08).At(0.06, 0, -length / 2).Pair());

    /// <summary>
    /// A hoop lies flat around y, so the pitch sets it around z. At 0.05 the cork is about 0.12
    /// wide from its axis, just the hoop's radius.
    /// </summary>
    private static Part Cork() =>
        Part.Of(Cone(Oak, (0, 0, -0.14), (0, 0, 0.14), 0.1, 0.13), Hoop(Walnut, 0.12, 0.015).Turn(pitch: 90).At(0, 0, 0.05));

    /// <summary>
    /// The red mark is 0.02 thick against the card's 0.015, so it shows on both faces.
    /// </summary>
    private static Part Card() => Part.Of(Box(White, 0.3, 0.015, 0.42), Box(Red, 0.1, 0.02, 0.1).Turn(yaw: 45));

    /// <summary>
    /// The round end goes first and the cone tapers backwards as its tail.
    /// </summary>
    private static Part Drop(Paint paint) =>
        Part.Of(Ball(paint.Shiny(0.8f), 0.17), Cone(paint.Shiny(0.8f), (0, 0, -0.06), (0, 0, -0.36), 0.15, 0.01));

    /// <summary>
    /// With t from 0 to 1 it runs from x 0.26 over z 0.26 to x -0.26, a half circle that bows
    /// forward.
    /// </summary>
    private static Part Crescent(Paint paint) =>
        Curve(paint, 0.05, 0.05, 10, t => (Math.Cos(t * Math.PI) * 0.26, 0, Math.Sin(t * Math.PI) * 0.26));

    /// <summary>
    /// The profile gives radius and height around y, and the pitch lays the figure along z. The
    /// last radius of 0 closes its head.
    /// </summary>
    private static Part Pawn(Paint paint) =>
        Turned(paint, (0.2, -0.3), (0.2, -0.22), (0.1, -0.12), (0.07, 0.1), (0.13, 0.13), (0.05, 0.16), (0.14, 0.24), (0.14, 0.32),
            (0, 0.42)).Turn(pitch: 90);

    private static Part Fork() => Part.Of(
        Rod(Silver, (0, 0, -0.7), (0, 0, 0.1), 0.045), Ball(Silver, 0.16, 0.04, 0.14).At(0, 0, 0.16),
        Rod(Silver, (-0.12, 0, 0.2), (-0.12, 0, 0.6), 0.028), Rod(Silver, (-0.04, 0, 0.2), (-0.04, 0, 0.62), 0.028),
        Rod(Silver, (0.04, 0, 0.2), (0.04, 0, 0.62), 0.028), Rod(Silver, (0.12, 0, 0.2), (0.12, 0, 0.6), 0.028));

    private static Part Bouquet() => Part.Of(
        Cone(White, (0, 0, -0.35), (0, 0, 0.1), 0.05, 0.2), Ball(Leaf, 0.2, 0.12, 0.12).At(0, 0, 0.1),
        Ball(0xC070E0, 0.09).At(0.1, 0.05, 0.2).Pair(), Ball(Rose, 0.1).At(0, 0.08, 0.24), Ball(0xC070E0, 0.08).At(0, -0.07, 0.22));

    /// <summary>
    /// The ribbons are 0.02 larger than the box and so stand out 0.01 on each side. The turned
    /// canopy hangs above, along y.
    /// </summary>
    private static Part Parcel() => Part.Of(
        Box(Oak, 0.36, 0.26, 0.3), Box(Red, 0.38, 0.05, 0.32), Box(Red, 0.05, 0.28, 0.32),
        Turned(Red, (0.42, 0.42), (0.32, 0.56), (0.12, 0.64), (0, 0.66)), Rod(White, (0.16, 0.1, 0), (0.36, 0.44, 0), 0.01).Pair());

    private static Part Rocket() => Part.Of(
        Cone(Copper, (0, 0, -0.3), (0, 0, 0.2), 0.13, 0.13), Cone(Red, (0, 0, 0.2), (0, 0, 0.46), 0.13, 0.01),
        Box(Brass, 0.44, 0.02, 0.16).At(0, 0, -0.22), Box(Brass, 0.02, 0.44, 0.16).At(0, 0, -0.22));

    /// <summary>
    /// The dots sit at 0.16, half the edge of 0.32, and are flattened along the axis in which their
    /// face looks.
    /// </summary>
    private static Part Die() =>
        Part.Of(Box(Ivory, 0.32, 0.32, 0.32, 0.05), Ball(Red, 0.05, 0.01, 0.05).At(0, 0.16, 0),
            Ball(Coal, 0.035, 0.035, 0.01).At(0.08, 0.08, 0.16).Pair(), Ball(Coal, 0.035, 0.035, 0.01).At(0.08, -0.08, 0.16).Pair());

    private static Part Tile() => Part.Of(
        Box(Coal, 0.4, 0.12, 0.8, 0.04), Box(White, 0.34, 0.13, 0.02), Ball(White, 0.045, 0.01, 0.045).At(0.1, 0.06, 0.22).Pair(),
        Ball(White, 0.045, 0.01, 0.045).At(0, 0.06, -0.2));

    /// <summary>
    /// The bend starts at z 0.2, within the rod's end, reaches z 0.42 and comes back to about y
    /// -0.33 and z 0.01, as 4.2 radians are more than half a turn.
    /// </summary>
    private static Part FishHook() => Part.Of(
        Curve(Silver, 0.06, 0.06, 12, t => (0, 0.22 * Math.Cos(t * 4.2) - 0.22, 0.22 * Math.Sin(t * 4.2) + 0.2)),
        Rod(Silver, (0, 0, -0.2), (0, 0, 0.22), 0.06),
        Ball(Red, 0.19).At(0, 0, -0.42), Ball(White, 0.15).At(0, 0, -0.54));

    private static Part Knot() => Part.Of(Ball(Red, 0.14), Ball(Red, 0.26, 0.06, 0.16).Turn(roll: 30).At(0.22, 0.08, 0).Pair());

    /// <summary>
    /// Ring repeats one point and one ball five times around y; the balls, at height 0.26, cap
    /// points that end at 0.24.
    /// </summary>
    private static Part Crown() => Part.Of(
        Hoop(Gold, 0.2, 0.05), Cone(Gold, (0, 0.02, 0.2), (0, 0.24, 0.24), 0.06, 0.01).Ring(5), Ball(Red, 0.035).At(0, 0.26, 0.25).Ring(5));
}
