using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// How a piece is made, with Sir Pip as the example:
/// <list type="number">
/// <item>Take the body of its race from <see cref="Bodies"/> (or make one: Wickling is a candle) and give it its clothes'
/// paint. It brings the head's ball, the arms and the joints; eyes, hair and hats are yours.</item>
/// <item>Add what it wears and carries, joint by joint. A part is placed by its joint: (0, 0, 0) is the middle of the
/// head, the palm of a hand, or the ground between the feet for the body. x is its right, y up, z forwards. Look first
/// whether <see cref="Faces"/>, <see cref="Helmets"/> and <see cref="Weapons"/> have the part; if two pieces could
/// wear yours, put it there.</item>
/// <item>One loud detail, larger than it could be in real life, then stop: it has to be known by its outline when it is
/// 60 pixels high. Say <see cref="Part.Proud"/> of that detail, and use <see cref="Paint.Trim"/> for rims and buckles: the
/// stars need nothing else.</item>
/// <item>Enter it in <see cref="FigurineBook"/>, then look at it from all sides and beside the others: tools/Gallery has the pages
/// "figurines/SirPip" and "cast" for that.</item>
/// </list>
/// </summary>
internal static class Humans
{
    /// <summary>A classic white pawn under a tin bucket, his shield as tall as himself, his sword tiny.</summary>
    public static Figurine SirPip() => new("SirPip", Bodies.Human(Ivory, Ivory))
    {
        { Joint.Body, Hoop(Brass.Trim, 0.25, 0.014).At(0, 0.055, 0), Hoop(Red, 0.145, 0.02).At(0, 0.33, 0) },
        { Joint.Head, Helmets.Bucket(Tin), Helmets.Plume(Red) },
        { Joint.LeftHand, Weapons.RoundShield(0.225, Blue).At(-0.02, 0.03, 0.02) },
        { Joint.RightHand, Weapons.Sword(0.34).Turn(pitch: 12, roll: 8) },
    };

    /// <summary>A woodcutter like a barrel, with an axe that could fell the table.</summary>
    public static Figurine Chopwell() => new(
        "Chopwell", Bodies.Human(Red, gloves: Peach, dress: Lumberjack())
            with { Shoulder = (0.21, 0.47, 0), RightHand = (0.35, 0.33, 0.12), LeftHand = (-0.33, 0.3, 0.14) })
    {
        { Joint.Head, Faces.Eyes(), Faces.Nose(Peach.Mix(Red, 0.2), 0.034), Faces.Beard(0xCF6426, 0.27), Helmets.KnittedCap(Blue) },
        { Joint.RightHand, Weapons.Axe(0.68, Tin).Scale(1.8).Turn(roll: 3).At(0, 0.11, 0) },
    };

    /// <summary>She lives in her ink bottle up to the chest and writes with the largest quill of the house.</summary>
    public static Figurine Inkwell() => new(
        "Inkwell", Bodies.Human(Night.Lighter(0.15), dress: InkBottle())
            with { Shoulder = (0.13, 0.5, 0), RightHand = (0.33, 0.55, 0.14), LeftHand = (-0.26, 0.46, 0.2) },
        FightingStyle.Conjure)
    {
        { Joint.Head, Faces.Eyes(), Faces.Glasses(Brass.Trim, size: 1.1), Ball(Night, 0.034, 0.026, 0.012).At(-0.075, -0.08, 0.122) },
        { Joint.Head, Ball(Night, 0.012).At(-0.03, -0.1, 0.125), Faces.Hair(Walnut.Darker(0.3)) },
        { Joint.Head, Ball(Walnut.Darker(0.3), 0.07).At(0, -0.02, -0.19), Stopper() },
        { Joint.RightHand, Quill().Turn(yaw: -35, roll: 12).At(0, -0.1, 0) },
    };

    /// <summary>A fisherman dressed for the rain that never comes in here.</summary>
    public static Figurine Castwell() => new(
        "Castwell",
        Bodies.Human(Yellow.Shiny(0.5), gloves: Peach,
            dress: Turned(Yellow.Shiny(0.5), (0.2, 0), (0.2, 0.07), (0.27, 0.075), (0.275, 0.09), (0.2, 0.28), (0.17, 0.45), (0.1, 0.55))),
        FightingStyle.Shoot)
    {
        { Joint.Body, Rod(Yellow.Darker(0.3), (0, 0.5, 0.145), (0, 0.1, 0.27), 0.01), Ball(Coal, 0.018).At(0.03, 0.4, 0.18) },
        { Joint.Body, Ball(Coal, 0.018).At(0.03, 0.3, 0.205), Ball(Coal, 0.018).At(0.03, 0.2, 0.235) },
        { Joint.Head, Faces.Eyes(), Faces.Nose(Peach.Mix(Red, 0.25), 0.036), Faces.Moustache(White, 1.1), Faces.Brows(White, slant: -8) },
        { Joint.Head, SouWester() },
        { Joint.RightHand, FishingRod() },
    };

    /// <summary>Half here and half elsewhere, she reads the future for anyone who does not ask twice.</summary>
    public static Figurine MadamWisp() => new(
        "MadamWisp",
        Bodies.Human(ghost, ghost, dress: Wisp()) with { RightHand = (0.2, 0.49, 0.17), LeftHand = (-0.2, 0.49, 0.17) },
        FightingStyle.Conjure, launch: (0, 0.45, 0.2))
    {
        { Joint.Head, Faces.Eyes(size: 1.15), Faces.Cheeks(), Faces.Hair(ghost.Mix(Violet, 0.4)), NightCap() },
        { Joint.Body, OracleTable().At(0, 0, 0.17) },
    };

    /// <summary>A knight behind bars: her shield was the castle's gate, and she kept the key.</summary>
    public static Figurine DameLatch() => new(
        "DameLatch", Bodies.Human(Iron, gloves: Iron.Darker(), dress: PlateSkirt()).Sized(1.14)
            with { LeftHand = (-0.29, 0.42, 0.2), RightHand = (0.33, 0.42, 0.12) }, top: 1.25)
    {
        { Joint.Head, KeyholeHelmet(), Helmets.Plume(rust) },
        { Joint.LeftHand, Gate().At(-0.02, -0.03, 0.06) },
        { Joint.RightHand, Weapons.Key(0.58, Brass).Turn(roll: 10, pitch: 8).Proud() },
    };

    private static readonly Paint ghost = new(0xB7A6EA, 0.3f, 0.15f);

    private static readonly Paint rust = 0xA8432A;

    private static Part Lumberjack() => Part.Of(
        Turned(Red, (0.2, 0.16), (0.235, 0.24), (0.25, 0.36), (0.21, 0.48), (0.1, 0.55)),
        Turned(Night, (0.25, 0), (0.265, 0.02), (0.24, 0.14), (0.235, 0.18)), Hoop(Leather.Trim, 0.237, 0.024).At(0, 0.185, 0),
        Tail(Red.Darker(0.55), 0.014, 0.012, (0, 0.2, 0.222), (0, 0.27, 0.241), (0, 0.36, 0.248), (0, 0.47, 0.211))
            .Ring(8, fromDegrees: 22.5),
        Turned(Red.Darker(0.55), (0.24, 0.275), (0.255, 0.282), (0.255, 0.296), (0.24, 0.303)),
        Turned(Red.Darker(0.55), (0.235, 0.395), (0.253, 0.402), (0.25, 0.416), (0.23, 0.423)));

    private static Part InkBottle()
    {
        var glass = new Paint(0x24347E, 0.95f);
        return Part.Of(
            Turned(glass, (0.27, 0), (0.29, 0.025), (0.295, 0.12), (0.285, 0.21), (0.24, 0.3), (0.17, 0.33), (0.165, 0.38)),
            Turned(glass, (0.19, 0.375), (0.2, 0.39), (0.2, 0.41), (0.18, 0.42)), Label(),
            Turned(Night.Lighter(0.15), (0.14, 0.3), (0.15, 0.45), (0.135, 0.52), (0.07, 0.55)));
    }

    private static Part Label() => Part.Of(
        Cloth(Cream, 6, 1,
            (across, along) => (Math.Sin((across - 0.5) * 1.5) * 0.305, 0.045 + along * 0.16, Math.Cos((across - 0.5) * 1.5) * 0.305)),
        Ball(Night, 0.032, 0.042, 0.012).At(0, 0.12, 0.3), Cone(Night, (0, 0.13, 0.3), (0, 0.185, 0.3), 0.02, 0.004));

    private static Part Stopper() => Part.Of(
        Turned(Oak, (0.09, 0.14), (0.105, 0.25), (0.1, 0.27), (0.04, 0.275)),
        Hoop(Brass.Trim, 0.094, 0.014).At(0, 0.165, 0)).Turn(roll: -10);

    private static Part Quill() => Part.Of(
        Plate(White, 0.022, (0.01, 0.12), (0.09, 0.2), (0.13, 0.34), (0.12, 0.42), (0.145, 0.47), (0.13, 0.62), (0.06, 0.8), (-0.04, 0.92),
            (-0.05, 0.74), (-0.08, 0.66), (-0.05, 0.6), (-0.08, 0.42), (-0.06, 0.24)).Proud(),
        Tail(Cream, 0.018, 0.006, (0, -0.2, 0), (0.01, 0.1, 0), (0.03, 0.45, 0), (-0.03, 0.86, 0)),
        Cone(Night, (0, -0.13, 0), (0, -0.27, 0), 0.022, 0.003));

    private static Part SouWester() => Part.Of(
        Turned(Yellow.Shiny(0.5), (0.17, 0.05), (0.172, 0.1), (0.13, 0.19), (0.05, 0.225), (0, 0.23)),
        Turned(Yellow.Shiny(0.5), (0.25, 0.0), (0.255, 0.01), (0.17, 0.075), (0.1, 0.08))
            .Scale(1, 1, 1.25).Turn(pitch: -14).At(0, 0.005, -0.05),
        Hoop(Yellow.Darker(0.3), 0.172, 0.012).At(0, 0.08, 0));

    private static Part FishingRod()
    {
        static Spot Arc(double t) => (0.01 + 0.35 * t * t, 0.95 * Math.Sin(t * 1.9) - 0.12, 0.05 * t);
        return Part.Of(
            Curve(Walnut, 0.024, 0.012, 9, Arc), Turned(Brass.Trim, (0.05, -0.03), (0.05, 0.03)).Turn(roll: 90).At(0.01, 0.12, 0.06),
            Rod(White, Arc(1), Arc(1) with { Y = 0.22f }, 0.006), Ball(Red.Shiny(0.7).Pride, 0.06).At(0.36, 0.2, 0.05),
            Ball(White, 0.055, 0.04, 0.055).At(0.36, 0.23, 0.05), Cone(Red, (0.36, 0.2, 0.05), (0.36, 0.3, 0.05), 0.014, 0.014));
    }

    private static Part Wisp() => Part.Of(
        Turned(ghost.To(ghost.Lighter()),
            (0.01, 0.03), (0.07, 0.1), (0.13, 0.24), (0.16, 0.42), (0.13, 0.51), (0.06, 0.55)).At(0, 0, -0.04),
        Tail(ghost, 0.06, 0.004, (0, 0.08, -0.05), (0.12, 0.04, -0.14), (0.24, 0.08, -0.12), (0.27, 0.2, -0.08)));

    private static Part NightCap() => Part.Of(
        Tail(Violet, 0.17, 0.03, (0, 0.09, -0.02), (0, 0.2, -0.03), (-0.08, 0.31, -0.05), (-0.22, 0.29, -0.06), (-0.3, 0.13, -0.05),
            (-0.3, -0.03, -0.04)),
        Turned(Violet.Darker(), (0.165, 0.055), (0.182, 0.065), (0.182, 0.095), (0.165, 0.105)).At(0, 0, -0.02),
        Cone(Silver, (-0.3, -0.02, -0.04), (-0.3, -0.13, -0.04), 0.02, 0.045),
        Ball(Silver, 0.022).At(0.04, 0.2, 0.1), Ball(Silver, 0.018).At(-0.08, 0.25, 0.075), Ball(Silver, 0.018).At(0.1, 0.16, 0.07));

    private static Part OracleTable() => Part.Of(
        Folded(Night, 8, 0.05, (0.205, 0), (0.185, 0.1), (0.175, 0.25)),
        Turned(Night.Lighter(0.15), (0.185, 0.245), (0.19, 0.255), (0.185, 0.27)),
        Hoop(Gold.Trim, 0.186, 0.014).At(0, 0.245, 0), Turned(Brass, (0.085, 0.265), (0.055, 0.31)),
        Ball(new Paint(0x7FF0E0, 1, 0.55f).Pride, 0.12).At(0, 0.4, 0), Ball(White.Glowing(0.8), 0.025).At(-0.045, 0.45, 0.095));

    private static Part PlateSkirt() => Part.Of(
        Folded(rust, 8, 0.04, (0.23, 0), (0.24, 0.02), (0.2, 0.12)), Cut(Iron, 9, (0.245, 0.08), (0.18, 0.24)),
        Cut(Iron.Lighter(0.12), 9, (0.2, 0.2), (0.145, 0.33)), Hoop(rust, 0.148, 0.02).At(0, 0.335, 0),
        Turned(Iron.Lighter(0.12), (0.14, 0.33), (0.175, 0.43), (0.145, 0.51), (0.07, 0.55)),
        Ball(Iron, 0.09, 0.07, 0.09).At(0.165, 0.49, 0).Pair());

    private static Part KeyholeHelmet() => Part.Of(
        Turned(Iron.Lighter(0.2), (0.14, -0.15), (0.175, -0.13), (0.18, 0.05), (0.12, 0.16), (0, 0.19)),
        Turned(Iron, (0.175, -0.135), (0.192, -0.125), (0.192, -0.09), (0.178, -0.08)),
        Ball(0x17141C, 0.045, 0.045, 0.02).At(0, 0.04, 0.17),
        Plate(0x17141C, 0.03, (-0.015, 0.03), (0.015, 0.03), (0.04, -0.075), (-0.04, -0.075)).At(0, 0, 0.178),
        Ball(White.Glowing(0.6), 0.014).At(0, 0.04, 0.19));

    private static Part Gate()
    {
        // An arch of iron bars that end in spikes.
        var bars = Part.Of([.. Enumerable.Range(-2, 5).Select(i => Part.Of(
            Rod(Iron, (0, -0.24, 0), (0, 0.3 - i * i * 0.024, 0), 0.019),
            Cone(Iron, (0, -0.24, 0), (0, -0.32, 0), 0.026, 0.002)).At(i * 0.085, 0, 0))]);
        var beam = Part.Of(Box(rust.Shiny(0.4), 0.46, 0.045, 0.05, 0.015), Ball(Brass.Trim, 0.022).At(0.17, 0, 0.03).Pair());
        return Part.Of(
            bars, beam.At(0, 0.1, 0), beam.At(0, -0.15, 0), Rod(rust.Shiny(0.4), (-0.22, -0.21, 0), (-0.22, 0.13, 0), 0.03).Pair(),
            Curve(rust.Shiny(0.4), 0.03, 0.03, 8, t => (-Math.Cos(t * Math.PI) * 0.22, 0.12 + Math.Sin(t * Math.PI) * 0.2, 0)));
    }
}
