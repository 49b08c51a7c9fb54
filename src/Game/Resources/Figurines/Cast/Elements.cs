/*
 * Builds five toy figures out of coloured primitives: each public method returns a new Figurine
 * made from a Body, which places the joints and carries the limbs, and a collection initializer
 * that hangs further parts on those joints. Two frames of reference meet here. Parts passed to
 * With use the figure's own coordinates, with the ground at height 0, while parts in the
 * initializer are placed from their joint, so a face sits near (0, 0, 0) wherever the head is. The
 * private methods shape the pieces that are repeated or need a formula.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

/// <summary>
/// Where limbs are modelled by hand, joint positions are written twice and must move together.
/// Cobble's RightHand is (0.41, 0.24, 0.12), and so is the centre of the stone that forms it.
/// Draught's right arm is a Tail whose last point is his RightHand (0.36, 0.5, 0.12), while the
/// left one passes through LeftHand and curls on. Change one alone, and whatever hangs on the joint
/// comes away from the limb.
/// </summary>
internal static class Elements
{
    /// <summary>A short candle with a large flame for hair, standing in a brass holder.</summary>
    public static Figurine Wickling() => new(
        "Wickling",
        new Body { Head = (0, 0.5, 0), RightHand = (0.25, 0.3, 0.1), LeftHand = (-0.25, 0.3, 0.1), Shoulder = (0.15, 0.34, 0) }
        .WithArms(Cream, Cream, shoulder: 0.035, wrist: 0.04, palm: 0.055), FightingStyle.Conjure)
    {
        { Joint.Body, Turned(Brass.Trim, (0.2, 0), (0.3, 0.015), (0.315, 0.07), (0.29, 0.065), (0.27, 0.035), (0.1, 0.03)) },
        { Joint.Body, Hoop(Brass.Trim, 0.07, 0.02).Turn(pitch: 90).At(-0.35, 0.07, 0) },
        { Joint.Body, Folded(Cream, 9, 0.09, (0.23, 0.02), (0.225, 0.07), (0.185, 0.15), (0.17, 0.25)) },
        { Joint.Body, Turned(Cream, (0.165, 0.2), (0.165, 0.6), (0.15, 0.63), (0.12, 0.62), (0.05, 0.6)) },
        { Joint.Body, Cone(Cream.Lighter(), (0.15, 0.6, 0.06), (0.168, 0.44, 0.06), 0.03, 0.026) },
        { Joint.Body, Cone(Cream.Lighter(), (-0.12, 0.6, 0.11), (-0.13, 0.5, 0.122), 0.028, 0.026) },
        { Joint.Head, Faces.Eyes(apart: 0.06, size: 1.25).At(0, 0, 0.012), Faces.Cheeks().At(0, 0, 0.018) },
        { Joint.Head, Ball(0x8A3A2A, 0.024, 0.015, 0.01).At(0, -0.045, 0.166) },
        { Joint.Head, Rod(Coal, (0, 0.08, 0), (0.01, 0.2, 0), 0.014), Flame().At(0, 0.16, 0) },
    };

    /// <summary>A heap of cobblestones that got up. He does not blink; he has no lids.</summary>
    public static Figurine Cobble() => new(
        "Cobble",
        new Body
        {
            Head = (0, 0.8, 0.05), HeadSize = 0.95, Shoulder = (0.29, 0.6, 0),
            RightHand = (0.41, 0.24, 0.12), LeftHand = (-0.41, 0.24, 0.12),
        }
        .With(Joint.Body, Stone(0.17, 0).At(0.15, 0.11, 0.03), Stone(0.17, 2).At(-0.16, 0.11, 0.02), Stone(0.15, 1).At(0, 0.1, -0.14),
            Stone(0.25, 3).At(0, 0.34, 0), Stone(0.19, 2).At(0.15, 0.57, 0), Stone(0.2, 1).At(-0.14, 0.57, 0))
        .With(Joint.Head, Stone(0.17, 1).Scale(1.08, 1, 1).At(0, 0.8, 0.05))
        .With(Joint.RightArm, Stone(0.11, 3).At(0.33, 0.53, 0.01), Stone(0.09, 0).At(0.4, 0.4, 0.05))
        .With(Joint.LeftArm, Stone(0.11, 0).At(-0.33, 0.53, 0.01), Stone(0.09, 2).At(-0.4, 0.4, 0.05))
        .With(Joint.RightHand, Stone(0.16, 2).At(0.41, 0.24, 0.12))
        .With(Joint.LeftHand, Stone(0.16, 1).At(-0.41, 0.24, 0.12)), FightingStyle.Slam)
    {
        { Joint.Body, Ball(Moss, 0.14, 0.05, 0.13).Turn(roll: 24).At(0.22, 0.715, -0.01) },
        { Joint.Body, Ball(Moss, 0.12, 0.05, 0.12).Turn(roll: -26).At(-0.21, 0.72, -0.02) },
        { Joint.Head, Faces.WideEyes(new Paint(0x2E8BFF, 0.8f, 0.5f), apart: 0.07, size: 1.25).At(0, 0, 0.02) },
        { Joint.Head, Ball(Moss, 0.12, 0.045, 0.11).At(0.02, 0.155, -0.02), Cone(Leaf, (0.03, 0.17, 0), (0.06, 0.29, 0), 0.014, 0.01) },
        { Joint.Head, Ball(White, 0.035, 0.02, 0.035).At(0.06, 0.3, 0), Ball(Yellow, 0.016).At(0.06, 0.318, 0) },
    };

    /// <summary>The one who slams doors at night. The key is not his.</summary>
    public static Figurine Draught() => new(
        "Draught",
        new Body
        {
            Head = (0, 0.76, 0.03), HeadSize = 0.95, Shoulder = (0.12, 0.56, 0),
            RightHand = (0.36, 0.5, 0.12), LeftHand = (-0.34, 0.62, 0.1),
        }
        .With(Joint.Body, Ribbon(0, Sky.Lighter(0.35)), Ribbon(1, Sky.Lighter(0.6)), Ribbon(2, Sky.Lighter(0.1)))
        .With(Joint.Head, Ball(Sky.Lighter(0.5), 0.155, 0.145, 0.145).At(0, 0.76, 0.03))
        .With(Joint.RightArm, Tail(Sky.Lighter(0.35), 0.05, 0.025, (0.1, 0.55, 0), (0.2, 0.6, 0.04), (0.3, 0.58, 0.08), (0.36, 0.5, 0.12)))
        .With(Joint.LeftArm,
            Tail(Sky.Lighter(0.1), 0.05, 0.02,
                (-0.1, 0.55, 0), (-0.2, 0.48, 0.04), (-0.3, 0.52, 0.08), (-0.34, 0.62, 0.1), (-0.3, 0.7, 0.11))))
    {
        { Joint.Head, Faces.Eyes(size: 1.15), Faces.Brows(Blue, slant: 16) },
        { Joint.Head, Curve(Blue.Darker(), 0.012, 0.012, 6,
            t => ((t - 0.45) * 0.14, -0.05 - Math.Sin(t * Math.PI) * 0.035 + t * 0.02, 0.148)) },
        { Joint.Head, Ball(Rose, 0.022, 0.028, 0.012).At(0.025, -0.085, 0.145) },
        { Joint.Head, Tail(Sky.Lighter(0.35), 0.1, 0.01,
            (0, 0.1, -0.03), (0.04, 0.24, -0.04), (-0.06, 0.34, -0.04), (-0.2, 0.33, -0.02), (-0.23, 0.24, 0)) },
        { Joint.Head, Tail(Sky.Lighter(0.1), 0.08, 0.01,
            (0.05, 0.08, -0.05), (0.15, 0.19, -0.06), (0.27, 0.17, -0.05), (0.28, 0.09, -0.03)) },
        { Joint.RightHand, Weapons.Key(0.36, Brass).Turn(roll: 172).At(0, -0.06, 0).Proud() },
        { Joint.Aside, Paper().Turn(yaw: 30, roll: 20).At(0.42, 0.9, 0), Paper().Turn(yaw: -40, roll: -30, pitch: 20).At(-0.4, 0.32, 0.1) },
        { Joint.Aside, Paper().Turn(yaw: 10, roll: 60, pitch: 50).At(-0.3, 1.0, -0.1) },
    };

    /// <summary>A glass marble with a twist and a crown. She has never stood still in her life.</summary>
    public static Figurine Marbelline() => new("Marbelline",
        new Body { Head = (0, 0.37, 0), Shoulder = (0.3, 0.4, 0), RightHand = (0.36, 0.4, 0.14), LeftHand = (-0.36, 0.4, 0.14) },
        FightingStyle.Ram, top: 1.1)
    {
        { Joint.Head, Ball(glass, 0.356),
            Part.Of([.. Enumerable.Range(0, 3).Select(i => Twist().Turn(yaw: i * 120))]).Turn(roll: 24) },
        { Joint.Head, Faces.Eyes(apart: 0.1, size: 1.7, height: 0.05).At(0, 0, 0.198), Faces.Cheeks(0.17).At(0, -0.01, 0.185) },
        { Joint.Head, Curve(Night, 0.012, 0.012, 6, t => ((t - 0.5) * 0.11, -0.045 - Math.Sin(t * Math.PI) * 0.035, 0.355)),
            Ball(White.Glowing(0.5), 0.06, 0.085, 0.02).Turn(pitch: -38, yaw: -32).At(-0.165, 0.23, 0.247) },
        { Joint.Head, Helmets.Crown(Silver, points: 5, radius: 0.14).Turn(roll: -12).At(0.06, 0.325, 0).Proud() },
    };

    /// <summary>
    /// Marbelline's ball has a radius of 0.356 and the vanes of Twist lie at 0.367, so they stand
    /// 0.011 outside this surface and are not swallowed by it.
    /// </summary>
    private static readonly Paint glass = new(0xBFE2EE, 1);

    /// <summary>A blue vane and a yellow one, seen through the glass; they wind from pole to pole.</summary>
    private static Part Twist()
    {
        // Side is the angle in radians at which the vane crosses the equator, and width the angle
        // it covers there.
        static Part Vane(Paint color, double side, double width) => Cloth(color.Shiny(1), 3, 12, (across, along) =>
        {
            // Over along from 0 to 1, up runs from -1.3 to 1.3 radians, about 74 degrees each way,
            // so the vane stops short of the poles, while round advances by 2.4 radians. The sine
            // shrinks the width to nothing at both ends, which gives pointed tips.
            double up = (along - 0.5) * 2.6, round = side + (along - 0.5) * 2.4 + (across - 0.5) * width * Math.Sin(along * Math.PI);
            // Turns the two angles into a point on a sphere of radius 0.367. Angle 0 looks along
            // z, towards the face.
            return (Math.Sin(round) * Math.Cos(up) * 0.367, Math.Sin(up) * 0.367, Math.Cos(round) * Math.Cos(up) * 0.367);
        });
        // At the equator blue covers 0.625 to 1.375 radians and yellow 1.325 to 1.675, so they
        // overlap by a sliver there and part towards the tips. Together they take 1.05 radians,
        // and Marbelline's three copies stand 2.09 apart, which leaves about half of the ball
        // clear.
        return Part.Of(Vane(Blue, 1, 0.75), Vane(Yellow, 1.5, 0.35));
    }

    /// <param name="kind">0 to 3; each has its grey and lies in its own way.</param>
    private static Part Stone(double size, int kind)
    {
        // Any kind outside 0 to 2 gets the last grey, so a 4 would be coloured like a 3 but turned
        // differently.
        int grey = kind switch { 0 => 0x858B96, 1 => 0xA9ABB0, 2 => 0x6F7582, _ => 0x95908A };
        // The ball is flattened unevenly so that turning it shows. Kinds 0 to 3 roll by -20, -7, 6
        // and 19 degrees, without any chance involved, so a figure comes out the same each time.
        return Ball(new Paint(grey, 0.15f), size, size * 0.84, size * 0.92).Turn(yaw: kind * 40, roll: kind * 13 - 20);
    }

    /// <summary>Winds up around the upright axis, narrow at the ground and wide at the shoulders.</summary>
    private static Part Ribbon(int which, Paint silk) => Cloth(silk, 2, 22, (across, along) =>
    {
        // The three ribbons start a third of a turn apart and each winds 6.5 radians, slightly
        // more than once around. The radius grows from 0.05 to 0.22 at about two thirds of the way
        // up, then draws in to 0.18.
        double angle = which * Math.Tau / 3 + along * 6.5, radius = 0.05 + 0.17 * Math.Sin(along * 2.3);
        // Across changes the height alone, so the silk stands upright. It is 0.09 tall at the
        // start and 0.15 at the end, reaching 0.67.
        return (Math.Sin(angle) * radius, 0.02 + along * 0.5 + across * (0.09 + 0.06 * along), Math.Cos(angle) * radius);
    });

    /// <summary>
    /// The sheet is laid out flat, 0.13 by 0.17 with a ridge of 0.025 along its middle, and then
    /// tipped by 70 degrees. Callers add their own turn on top of that one.
    /// </summary>
    private static Part Paper() => Cloth(White, 2, 2,
        (across, along) => ((across - 0.5) * 0.13, Math.Sin(across * Math.PI) * 0.025, (along - 0.5) * 0.17)).Turn(pitch: 70);

    /// <summary>
    /// The profiles list radius and height from the base up. The inner flame is smaller and would
    /// vanish inside the outer one, so it is moved 0.075 forward: its widest point then reaches
    /// 0.15, past the outer radius of 0.135. The side tongues differ in height to avoid symmetry.
    /// </summary>
    private static Part Flame() => Part.Of(
        Turned(Orange.Glowing(0.3).To(Yellow), (0.03, 0), (0.12, 0.07), (0.135, 0.15), (0.1, 0.26), (0.04, 0.37), (0, 0.43)).Turn(roll: 5),
        Turned(Yellow.Lighter(0.4).Glowing(0.45), (0.03, 0), (0.07, 0.06), (0.075, 0.11), (0.04, 0.2), (0, 0.25)).At(0, 0, 0.075),
        Cone(Orange.Glowing(0.3), (0.09, 0.1, 0), (0.15, 0.28, 0), 0.05, 0.005),
        Cone(Orange.Glowing(0.3), (-0.09, 0.08, 0), (-0.13, 0.24, 0), 0.05, 0.005));
}
