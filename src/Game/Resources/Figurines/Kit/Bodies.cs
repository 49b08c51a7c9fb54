/*
 * Builds the body that a recipe then dresses. Apart from Legs, which gives a bare part, each
 * method first sets the joints, then adds shapes with With, and calls WithArms last; that call
 * gets only paints and thicknesses, so the arms depend on the shoulder and hands set before.
 * Shapes are placed from the floor up in the figurine's own space, not from their joint, so
 * whoever moves a head, wing or tail must change both the joint and its parts. A paint left null
 * falls back to the race's own, and gloves to the skin.
 */
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// One build for each race, so that a stranger can guess it from the outline. The head is bare: eyes, hair and hats
/// are the recipe's.
/// </summary>
public static class Bodies
{
    /// <summary>Two legs in shoes, for all that is no body: a kettle, a disc, a hen. Given is the right one.</summary>
    public static Part Legs(Paint leg, Paint shoe, Spot hip, Spot ankle) =>
        Part.Of(Cone(leg, hip, ankle, 0.038, 0.032), Ball(shoe, 0.055, 0.036, 0.088).At(ankle + (0, -0.005, 0.04))).Pair();

    /// <summary>A pawn with a face. A dress replaces all between its neck and its pedestal.</summary>
    public static Body Human(Paint clothes, Paint? skin = null, Paint? gloves = null, Part? dress = null) =>
        new Body { Head = (0, 0.71, 0.01), Shoulder = (0.15, 0.46, 0), RightHand = (0.27, 0.32, 0.12), LeftHand = (-0.27, 0.32, 0.12) }
            .With(Joint.Body,
                dress ?? Turned(clothes,
                    (0.245, 0), (0.26, 0.025), (0.25, 0.06), (0.18, 0.17), (0.142, 0.31), (0.165, 0.43), (0.14, 0.51), (0.07, 0.55)),
                Turned(clothes.Lighter(0.3), (0.07, 0.525), (0.145, 0.54), (0.15, 0.555), (0.14, 0.57), (0.06, 0.59)))
            .With(Joint.Head, Ball(skin ?? Peach, 0.16).At(0, 0.71, 0.01))
            .WithArms(clothes, gloves ?? skin ?? Peach);

    /// <summary>Slim, with long ears like leaves. A dress replaces all between the neck and the pedestal.</summary>
    public static Body Elf(Paint clothes, Paint? skin = null, Part? dress = null) =>
        new Body
        {
            Head = (0, 0.74, 0.01), HeadSize = 0.95, Shoulder = (0.125, 0.5, 0),
            RightHand = (0.25, 0.4, 0.13), LeftHand = (-0.25, 0.4, 0.13),
        }
            .With(Joint.Body,
                dress ?? Turned(clothes.To(clothes.Lighter(0.3)),
                    (0.205, 0), (0.215, 0.02), (0.2, 0.05), (0.12, 0.24), (0.095, 0.36), (0.13, 0.48), (0.1, 0.55), (0.05, 0.59)))
            .With(Joint.Head,
                Ball(skin ?? Peach, 0.145, 0.155, 0.145).At(0, 0.74, 0.01),
                Faces.LeafEar(skin ?? Peach).At(0.125, 0.75, 0).Pair())
            .WithArms(clothes.Lighter(0.15), skin ?? Peach, shoulder: 0.042, wrist: 0.038, palm: 0.048);

    /// <summary>Small and green, all ears and nose.</summary>
    public static Body Goblin(Paint clothes, Paint? skin = null) =>
        new Body
        {
            Head = (0, 0.53, 0.03), HeadSize = 1.12, Shoulder = (0.13, 0.32, 0),
            RightHand = (0.27, 0.24, 0.13), LeftHand = (-0.27, 0.24, 0.13),
        }
            .With(Joint.Body,
                Turned(clothes, (0.19, 0), (0.205, 0.02), (0.19, 0.05), (0.15, 0.16), (0.15, 0.28), (0.1, 0.36), (0.05, 0.38)))
            .With(Joint.Head,
                Faces.GoblinHead(skin ?? GoblinGreen).Scale(1.12).At(0, 0.53, 0.03))
            .WithArms(skin ?? GoblinGreen, skin ?? GoblinGreen, shoulder: 0.038, wrist: 0.036, palm: 0.052);

    /// <summary>Olive and broad, with a jaw and two tusks.</summary>
    public static Body Orc(Paint clothes, Paint? skin = null) =>
        new Body
        {
            Head = (0, 0.66, 0.07), HeadSize = 1.02, Shoulder = (0.25, 0.46, 0),
            RightHand = (0.35, 0.27, 0.14), LeftHand = (-0.35, 0.27, 0.14),
        }
            .With(Joint.Body,
                Turned(skin ?? Olive, (0.18, 0.14), (0.225, 0.24), (0.26, 0.4), (0.23, 0.51), (0.12, 0.57)),
                Turned(clothes, (0.22, 0), (0.24, 0.02), (0.235, 0.08), (0.225, 0.2), (0.2, 0.22)))
            .With(Joint.Head,
                Ball(skin ?? Olive, 0.165, 0.15, 0.155).At(0, 0.68, 0.05),
                Ball((skin ?? Olive).Lighter(0.12), 0.15, 0.085, 0.13).At(0, 0.605, 0.1),
                Cone(Ivory, (0.085, 0.61, 0.205), (0.1, 0.715, 0.225), 0.026, 0.006).Pair(),
                Cone(skin ?? Olive, (0.14, 0.69, 0.03), (0.24, 0.73, -0.01), 0.045, 0.01).Pair())
            .WithArms(skin ?? Olive, skin ?? Olive, shoulder: 0.095, wrist: 0.07, palm: 0.078);

    /// <summary>As wide as high; the beard is <see cref="Faces.Beard"/>.</summary>
    public static Body Dwarf(Paint clothes, Paint? skin = null, Paint? gloves = null) =>
        new Body
        {
            Head = (0, 0.5, 0.03), HeadSize = 1.05, Shoulder = (0.23, 0.34, 0),
            RightHand = (0.32, 0.21, 0.15), LeftHand = (-0.32, 0.21, 0.15),
        }
            .With(Joint.Body,
                Turned(clothes, (0.24, 0), (0.275, 0.025), (0.285, 0.12), (0.27, 0.27), (0.2, 0.37), (0.08, 0.41)))
            .With(Joint.Head,
                Ball(skin ?? Peach, 0.17, 0.155, 0.16).At(0, 0.5, 0.03),
                Ball((skin ?? Peach).Mix(Red, 0.25), 0.045, 0.04, 0.045).At(0, 0.485, 0.195))
            .WithArms(clothes.Lighter(0.1), gloves ?? skin ?? Peach, shoulder: 0.085, wrist: 0.07, palm: 0.07);

    /// <summary>A coiled tail instead of legs, a neck like a swan's.</summary>
    public static Body Naga(Paint scales, Paint belly) =>
        new Body
        {
            Head = (0, 0.68, 0.07), HeadSize = 0.95, Shoulder = (0.13, 0.44, 0.02),
            RightHand = (0.2, 0.34, 0.2), LeftHand = (-0.2, 0.34, 0.2),
        }
            .With(Joint.Body,
                Curve(scales, 0.045, 0.105, 30, t => (
                    Math.Sin(-t * 11 + 3.9) * (0.235 - 0.16 * t * t),
                    0.06 + 0.25 * t * t,
                    Math.Cos(-t * 11 + 3.9) * (0.235 - 0.16 * t * t))),
                Tail(scales, 0.11, 0.085, (0.02, 0.24, -0.05), (0, 0.34, -0.04), (0, 0.46, 0), (0, 0.58, 0.04)),
                Tail(belly, 0.085, 0.07, (0.02, 0.27, 0), (0, 0.36, 0.02), (0, 0.46, 0.05), (0, 0.55, 0.075)))
            .With(Joint.Tail, Cone(scales, (-0.16, 0.055, -0.175), (-0.29, 0.12, -0.2), 0.04, 0.008))
            .With(Joint.Head, Ball(scales, 0.145, 0.135, 0.15).At(0, 0.68, 0.07), Ball(belly, 0.1, 0.065, 0.1).At(0, 0.635, 0.145))
            .WithArms(scales, scales, shoulder: 0.045, wrist: 0.038, palm: 0.048);

    /// <summary>Bones with gaps between them.</summary>
    public static Body Undead(Paint? clothes = null)
    {
        // The figure has to hold together though it is full of gaps. The legs end at 0.2, inside
        // the pelvis, whose centre is at 0.225; the spine starts there too and ends at 0.6, inside
        // the jaw, which reaches from 0.545 to 0.625. The three ribs widen upwards, from 0.115 to
        // 0.15, and are flattened in depth only, since the scale leaves x and y at 1. They lie
        // about 0.08 apart, so the spine shows between them. Clothes colour only the pelvis, and
        // without them it is bone as well.
        var body = new Body
        {
            Head = (0, 0.71, 0.02), Shoulder = (0.16, 0.5, 0),
            RightHand = (0.27, 0.34, 0.13), LeftHand = (-0.27, 0.34, 0.13),
        }
            .With(Joint.Body,
                Cone(Bone, (0.07, 0, 0.02), (0.075, 0.2, 0), 0.035, 0.03).Pair(),
                Ball(Bone, 0.06, 0.035, 0.085).At(0.075, 0.02, 0.045).Pair(),
                Ball(clothes ?? Bone, 0.13, 0.065, 0.1).At(0, 0.225, 0),
                Rod(Bone, (0, 0.2, -0.02), (0, 0.6, 0), 0.032),
                Hoop(Bone, 0.115, 0.026).Scale(1, 1, 0.8).At(0, 0.325, 0),
                Hoop(Bone, 0.14, 0.028).Scale(1, 1, 0.8).At(0, 0.405, 0),
                Hoop(Bone, 0.15, 0.03).Scale(1, 1, 0.75).At(0, 0.49, 0))
            .With(Joint.Head, Ball(Bone, 0.165, 0.15, 0.16).At(0, 0.73, 0.02), Box(Bone, 0.17, 0.08, 0.13, 0.03).At(0, 0.585, 0.065));
        // Both paints are bone, for arm and hand alike, as this race takes no skin or gloves. The
        // thicknesses of 0.03 and 0.026 stay close to the 0.035 and 0.03 of the legs, so that the
        // arms read as bones too, while the wider palm keeps the hands visible. The shoulder at x
        // = 0.16 lies just outside the top rib, which is 0.15 wide at nearly the same height; a
        // wider rib would swallow the start of the arm.
        return body.WithArms(Bone, Bone, shoulder: 0.03, wrist: 0.026, palm: 0.05);
    }

    /// <summary>Lanky, bent forwards, with arms down to the knees and a nose like a cucumber.</summary>
    public static Body Troll(Paint clothes, Paint? skin = null) =>
        new Body
        {
            Head = (0, 0.8, 0.14), HeadSize = 0.95, Shoulder = (0.15, 0.63, 0.03),
            RightHand = (0.26, 0.32, 0.17), LeftHand = (-0.26, 0.32, 0.17),
        }
            .With(Joint.Body,
                Ball(skin ?? Turquoise, 0.075, 0.045, 0.12).At(0.09, 0.03, 0.03).Pair(),
                Rod(skin ?? Turquoise, (0.085, 0.03, 0), (0.07, 0.2, -0.03), 0.04).Pair(),
                Turned(clothes, (0.14, 0.12), (0.15, 0.14), (0.13, 0.26), (0.11, 0.34)).At(0, 0, -0.03),
                Tail(skin ?? Turquoise, 0.1, 0.125, (0, 0.26, -0.04), (0, 0.42, -0.07), (0, 0.57, -0.02), (0, 0.66, 0.05)))
            .With(Joint.Head,
                Faces.TrollHead(skin ?? Turquoise).Scale(0.95).At(0, 0.8, 0.14))
            .WithArms(skin ?? Turquoise, skin ?? Turquoise, shoulder: 0.048, wrist: 0.042, palm: 0.06);

    /// <summary>Mostly belly, with a tiny head on top.</summary>
    public static Body Ogre(Paint clothes, Paint? skin = null) =>
        new Body
        {
            Head = (0, 0.79, 0.05), HeadSize = 0.72, Shoulder = (0.27, 0.52, 0),
            RightHand = (0.36, 0.28, 0.17), LeftHand = (-0.36, 0.28, 0.17),
        }
            .With(Joint.Body,
                Ball(skin ?? Cream, 0.32, 0.33, 0.31).At(0, 0.37, 0),
                Turned(clothes, (0.2, 0), (0.25, 0.02), (0.3, 0.12), (0.328, 0.24), (0.322, 0.3)),
                Ball((skin ?? Cream).Darker(0.2), 0.018, 0.022, 0.01).At(0, 0.4, 0.307))
            .With(Joint.Head, Ball(skin ?? Cream, 0.125, 0.12, 0.12).At(0, 0.79, 0.05))
            .WithArms(skin ?? Cream, skin ?? Cream, shoulder: 0.1, wrist: 0.075, palm: 0.078);

    /// <summary>A real animal standing upright; ears, snout and tail are the recipe's.</summary>
    public static Body Beast(Paint fur, Paint belly, double width = 1, Paint? face = null) =>
        new Body
        {
            Head = (0, 0.68, 0.03), HeadSize = 1.08, Shoulder = (0.17 * width, 0.44, 0.02),
            RightHand = (0.25 * width, 0.3, 0.16), LeftHand = (-0.25 * width, 0.3, 0.16),
        }
            .With(Joint.Body,
                Turned(fur,
                    (0.17 * width, 0), (0.235 * width, 0.06), (0.25 * width, 0.18),
                    (0.21 * width, 0.36), (0.15 * width, 0.5), (0.08, 0.56)),
                Ball(belly, 0.17 * width, 0.2, 0.11 * width).At(0, 0.23, 0.165 * width),
                Ball(fur.Darker(0.15), 0.075, 0.045, 0.1).At(0.11 * width, 0.035, 0.17).Pair())
            .With(Joint.Head, Ball(face ?? fur, 0.175, 0.165, 0.165).At(0, 0.68, 0.03))
            .WithArms(fur, fur.Darker(0.1), shoulder: 0.065, wrist: 0.055, palm: 0.06);

    /// <summary>A pear with a snout, small wings and a tail with a point.</summary>
    public static Body Dragon(Paint scales, Paint belly) =>
        new Body
        {
            Head = (0, 0.74, 0.08), Shoulder = (0.15, 0.42, 0.06),
            RightHand = (0.22, 0.32, 0.2), LeftHand = (-0.22, 0.32, 0.2), Wing = (0.09, 0.47, -0.12), Tail = (0, 0.12, -0.17),
        }
            .With(Joint.Body,
                Turned(scales, (0.17, 0), (0.24, 0.06), (0.255, 0.17), (0.21, 0.34), (0.13, 0.48), (0.105, 0.6), (0.09, 0.66)),
                Ball(belly, 0.17, 0.24, 0.12).At(0, 0.25, 0.15),
                Ball(scales, 0.08, 0.05, 0.11).At(0.13, 0.035, 0.17).Pair(),
                Cone(belly, (0, 0.5, -0.09), (0, 0.59, -0.18), 0.04, 0.004), Cone(belly, (0, 0.36, -0.17), (0, 0.45, -0.27), 0.045, 0.004))
            .With(Joint.Tail,
                Tail(scales, 0.1, 0.022, (0, 0.1, -0.14), (0.1, 0.08, -0.28), (0.25, 0.07, -0.3), (0.36, 0.15, -0.2)),
                Cone(belly, (0.35, 0.13, -0.21), (0.4, 0.26, -0.14), 0.055, 0.003))
            .With(Joint.RightWing, Faces.DragonWing(scales, belly).At(0.09, 0.47, -0.12))
            .With(Joint.LeftWing, Faces.DragonWing(scales, belly).At(0.09, 0.47, -0.12).Mirror())
            .With(Joint.Head,
                Ball(scales, 0.15, 0.14, 0.15).At(0, 0.74, 0.08), Ball(scales, 0.105, 0.078, 0.125).At(0, 0.695, 0.2),
                Ball(scales.Darker(0.6), 0.014, 0.012, 0.01).At(0.04, 0.725, 0.308).Pair(),
                Tail(belly, 0.035, 0.004, (0.075, 0.85, 0.04), (0.11, 0.94, -0.01), (0.15, 1.0, -0.09)).Pair())
            .WithArms(scales, scales, shoulder: 0.05, wrist: 0.045, palm: 0.055);

    /// <summary>Crimson, with horns and an arrow at the end of its tail.</summary>
    public static Body Demon(Paint clothes, Paint? skin = null, double width = 1) =>
        new Body
        {
            Head = (0, 0.68, 0.04), HeadSize = 1.02, Shoulder = (0.18 * width, 0.46, 0),
            RightHand = (0.3 * width, 0.33, 0.14), LeftHand = (-0.3 * width, 0.33, 0.14), Tail = (0, 0.1, -0.17),
        }
            .With(Joint.Body,
                Turned(skin ?? Crimson, (0.13, 0.16), (0.17, 0.28), (0.2, 0.42), (0.15, 0.52), (0.07, 0.56)).Scale(width, 1, width),
                Turned(clothes, (0.18, 0), (0.2, 0.02), (0.195, 0.08), (0.165, 0.23), (0.14, 0.25)).Scale(width, 1, width))
            .With(Joint.Tail,
                Tail(skin ?? Crimson, 0.04, 0.02, (0, 0.1, -0.13), (-0.1, 0.08, -0.28), (-0.26, 0.12, -0.28), (-0.33, 0.28, -0.2)),
                Plate(skin ?? Crimson, 0.035, (0, 0.14), (0.075, 0), (0, 0.025), (-0.075, 0)).Turn(roll: -12).At(-0.335, 0.27, -0.2))
            .With(Joint.Head,
                Ball(skin ?? Crimson, 0.165, 0.155, 0.155).At(0, 0.68, 0.04),
                Cone(skin ?? Crimson, (0.14, 0.68, 0.03), (0.25, 0.73, -0.01), 0.045, 0.006).Pair())
            .WithArms(skin ?? Crimson, skin ?? Crimson, shoulder: 0.06, wrist: 0.05, palm: 0.058);

    /// <summary>White marble in long folds; the golden disc behind the head is <see cref="Helmets.Halo"/>.</summary>
    public static Body God(Paint? robe = null) =>
        new Body
        {
            Head = (0, 0.84, 0.01), HeadSize = 0.95, Shoulder = (0.14, 0.6, 0),
            RightHand = (0.27, 0.46, 0.13), LeftHand = (-0.27, 0.46, 0.13),
        }
            .With(Joint.Body,
                Folded(robe ?? Marble, 10, 0.05, (0.235, 0), (0.24, 0.03), (0.19, 0.18), (0.135, 0.38), (0.13, 0.44)),
                Turned(robe ?? Marble, (0.125, 0.42), (0.15, 0.52), (0.15, 0.6), (0.1, 0.67), (0.05, 0.7)),
                Hoop(Gold, 0.13, 0.018).At(0, 0.43, 0))
            .With(Joint.Head, Ball(Marble, 0.145, 0.155, 0.145).At(0, 0.84, 0.01))
            .WithArms(robe ?? Marble, Marble, shoulder: 0.05, wrist: 0.045, palm: 0.05);
}
