using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>Eyes, ears, noses, beards and hair, made for a head of radius 0.16 around the origin that looks along z.</summary>
public static class Faces
{
    private static readonly Paint pupil = new(0x241A26, 0.9f);

    /// <summary>Glossy black beads with a spark of light: the eyes of most pieces.</summary>
    public static Part Eyes(double apart = 0.058, double size = 1, double height = 0.015) =>
        Of(Ball(pupil, 0.026, 0.036, 0.016), Ball(White.Glowing(0.6), 0.009).At(-0.008, 0.013, 0.014))
            .Scale(size).At(apart, height, 0.146).Pair();

    /// <summary>White eyes with a coloured iris, for pieces that stare.</summary>
    public static Part WideEyes(Paint iris, double apart = 0.06, double size = 1, double height = 0.02) =>
        Of(Ball(White.Shiny(0.5), 0.04, 0.046, 0.024), Ball(iris.Shiny(0.6), 0.026, 0.03, 0.012).At(-0.003, -0.002, 0.018),
            Ball(pupil, 0.014, 0.018, 0.008).At(-0.003, -0.002, 0.026))
            .Scale(size).At(apart, height, 0.135).Pair();

    /// <summary>Two bars above the eyes; a positive slant looks angry, a negative one worried.</summary>
    public static Part Brows(Paint hair, double slant = 0, double height = 0.075) =>
        Box(hair, 0.07, 0.022, 0.03, 0.01).Turn(roll: -slant).At(0.06, height, 0.14).Pair();

    public static Part Nose(Paint skin, double size = 0.03) => Ball(skin, size).At(0, -0.02, 0.165);

    public static Part Cheeks(double apart = 0.09) => Ball(Rose, 0.024, 0.017, 0.01).At(apart, -0.035, 0.132).Pair();

    /// <summary>An elf's right ear, to be set at the side of the head.</summary>
    public static Part LeafEar(Paint skin) =>
        Of(Cone(skin, (-0.02, 0, 0), (0.09, 0.045, -0.03), 0.04, 0.03),
            Cone(skin, (0.085, 0.043, -0.028), (0.21, 0.12, -0.07), 0.031, 0.003)).Scale(1, 1, 0.6);

    /// <summary>A goblin's right ear: large, with a paler inside.</summary>
    public static Part BatEar(Paint skin) => Of(
        Plate(skin, 0.03, (-0.02, -0.06), (0.1, -0.065), (0.235, 0.07), (0.12, 0.075), (-0.02, 0.055)),
        Plate(skin.Mix(Rose, 0.45), 0.034, (0.02, -0.03), (0.09, -0.035), (0.17, 0.035), (0.09, 0.045), (0.02, 0.03))).Turn(yaw: 15);

    /// <summary>For goblins who look out of something: the head alone, without eyes.</summary>
    public static Part GoblinHead(Paint skin) => Of(
        Ball(skin, 0.17, 0.147, 0.156), Cone(skin, (0, -0.009, 0.143), (0, -0.054, 0.268), 0.045, 0.025),
        BatEar(skin).Scale(0.9).At(0.143, 0.018, -0.018).Pair());

    /// <summary>A troll's head without eyes and hair; the nose is most of it.</summary>
    public static Part TrollHead(Paint skin) => Of(
        Ball(skin, 0.147, 0.158, 0.158), Tail(skin, 0.044, 0.036, (0, -0.01, 0.137), (0, -0.042, 0.23), (0, -0.105, 0.263)),
        Cone(skin, (0.126, 0, -0.01), (0.242, 0.032, -0.063), 0.047, 0.013).Pair());

    /// <summary>A beard of thick locks that hangs down by a length, with a moustache on top.</summary>
    public static Part Beard(Paint hair, double length, double width = 1)
    {
        var locks = Enumerable.Range(-3, 7).Select(i => Cone(
            i % 2 == 0 ? hair : hair.Darker(0.12),
            (i * 0.036 * width, -0.03, 0.095 - Math.Abs(i) * 0.02),
            (i * 0.05 * width, -length + Math.Abs(i) * length * 0.14, 0.2 - Math.Abs(i) * 0.02),
            0.066 * width, 0.016));
        return Of([.. locks, Ball(hair.Lighter(0.15), 0.065 * width, 0.028, 0.034).Turn(roll: 14).At(0.052 * width, -0.045, 0.16).Pair()]);
    }

    /// <summary>Hair combed back over the head, with the face free.</summary>
    public static Part Hair(Paint hair) =>
        Turned(hair, (0.165, -0.035), (0.172, 0.03), (0.15, 0.12), (0.06, 0.175), (0, 0.178)).Turn(pitch: -29).At(0, 0.01, -0.012);

    /// <summary>A moustache whose ends hang down.</summary>
    public static Part Moustache(Paint hair, double width = 1) =>
        Tail(hair, 0.042, 0.012, (0.012, -0.055, 0.165), (0.075 * width, -0.065, 0.165), (0.135 * width, -0.125, 0.135)).Pair();

    /// <summary>Round glasses; a size of 1 goes with eyes of size 1.</summary>
    public static Part Glasses(Paint frame, double apart = 0.062, double size = 1, double height = 0.015) => Of(
        Of(Hoop(frame, 0.05, 0.0085).Turn(pitch: 90),
            Disc(White.Mix(Sky, 0.3).Shiny(1), 0.048, 0.004).At(0, 0, -0.012)).Scale(size).At(apart, height, 0.168).Pair(),
        Rod(frame, (-0.02, height + 0.01, 0.172), (0.02, height + 0.01, 0.172), 0.0085));

    /// <summary>A right horn that bends up.</summary>
    public static Part Horn(Paint horn, double length = 0.16) =>
        Tail(horn, 0.034, 0.004, (0, 0, 0), (length * 0.45, length * 0.12, 0), (length * 0.7, length * 0.5, 0),
            (length * 0.68, length, 0)).At(0.1, 0.1, 0);

    /// <summary>A right wing with three bones, spread to the side.</summary>
    public static Part DragonWing(Paint bones, Paint skin)
    {
        Spot[] tips = [(0.42, 0.42, -0.12), (0.5, 0.12, -0.1), (0.34, -0.08, -0.06), (0.08, -0.16, -0.02)];
        return Part.Of(
            Cloth(skin.Mix(bones, 0.35), 6, 2, (across, along) =>
            {
                // The skin hangs in between the bones like washing on a line.
                int bone = Math.Min((int)(across * 3), 2);
                float between = (float)across * 3 - bone, reach = (float)along * (1 - 0.22f * MathF.Sin(between * MathF.PI));
                var tip = System.Numerics.Vector3.Lerp(tips[bone], tips[bone + 1], between) * reach;
                return (tip.X, tip.Y, tip.Z);
            }),
            Cone(bones, (0, 0, 0), tips[0], 0.034, 0.012), Cone(bones, (0, 0, 0), tips[1], 0.022, 0.008),
            Cone(bones, (0, 0, 0), tips[2], 0.02, 0.008));
    }

    /// <summary>Round ears of bears and badgers, on top of the head.</summary>
    public static Part RoundEars(Paint fur, Paint inside) => Part.Of(
        Ball(fur, 0.055, 0.055, 0.03), Ball(inside, 0.034, 0.034, 0.02).At(0, -0.004, 0.018)).At(0.115, 0.135, 0).Pair();

    /// <summary>Pointed ears of foxes and cats.</summary>
    public static Part PointedEars(Paint fur, Paint inside) => Part.Of(
        Cone(fur, (0, 0, 0), (0.035, 0.13, 0), 0.06, 0.008),
        Cone(inside, (0, 0.015, 0.022), (0.03, 0.1, 0.01), 0.038, 0.006)).At(0.095, 0.12, 0).Pair();

    /// <summary>A snout with a black nose.</summary>
    public static Part Snout(Paint fur, double length = 0.1) => Part.Of(
        Ball(fur, 0.075, 0.058, length).At(0, -0.045, 0.13), Ball(pupil, 0.026, 0.02, 0.018).At(0, -0.02, 0.13 + length * 0.92));

    private static Part Of(params ReadOnlySpan<Part> parts) => Part.Of(parts);
}
