using System.Numerics;

namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// A race's build: where the joints are, and the solids that all pieces of the race share. Heights count from the
/// top of the pedestal. <c>Bodies.Elf(Leaf) with { LeftHand = (-0.1, 0.6, 0.2) }</c> is the same body with another pose.
/// </summary>
public sealed record Body
{
    private (Joint Joint, Part Part)[] solids = [];
    private (Paint Sleeve, Paint Hand, double Shoulder, double Wrist, double Palm)? arms;

    /// <summary>The middle of the head.</summary>
    public required Spot Head { get; init; }

    /// <summary>The hinge of a chest's lid.</summary>
    public Spot Lid { get; init; }

    /// <summary>1 for a head of radius 0.16. Everything that is worn on a head is made for that size and grows with it.</summary>
    public double HeadSize { get; init; } = 1;

    /// <summary>The right shoulder; the left one mirrors it.</summary>
    public Spot Shoulder { get; init; } = (0.16, 0.47, 0);

    /// <summary>The palm of the right hand.</summary>
    public Spot RightHand { get; init; } = (0.26, 0.33, 0.13);

    public Spot LeftHand { get; init; } = (-0.26, 0.33, 0.13);

    /// <summary>The root of the right wing, at the back; the left one mirrors it.</summary>
    public Spot Wing { get; init; } = (0.08, 0.42, -0.12);

    public Spot Tail { get; init; } = (0, 0.08, -0.18);

    public IReadOnlyList<(Joint Joint, Part Part)> Parts => [.. solids, .. Arms()];

    /// <summary>Adds solids in the figurine's own places, not in those of the joint.</summary>
    public Body With(Joint joint, params ReadOnlySpan<Part> more) => this with { solids = [.. solids, (joint, Part.Of(more))] };

    /// <summary>Both arms from shoulder to palm, with thick hands.</summary>
    public Body WithArms(Paint sleeve, Paint hand, double shoulder = 0.05, double wrist = 0.05, double palm = 0.056) =>
        this with { arms = (sleeve, hand, shoulder, wrist, palm) };

    /// <summary>The same body, larger or smaller. What it holds keeps its size, what it wears on its head does not.</summary>
    public Body Sized(double by) => this with
    {
        solids = [.. solids.Select(solid => (solid.Joint, solid.Part.Scale(by)))],
        arms = arms is var (sleeve, hand, shoulder, wrist, palm) ? (sleeve, hand, shoulder * by, wrist * by, palm * by) : null,
        Lid = Lid * by,
        Head = Head * by,
        HeadSize = HeadSize * by,
        Shoulder = Shoulder * by,
        RightHand = RightHand * by,
        LeftHand = LeftHand * by,
        Wing = Wing * by,
        Tail = Tail * by,
    };

    /// <summary>The same body in another place: on a stool, in the air, behind a cauldron.</summary>
    public Body Moved(Spot by) => this with
    {
        solids = [.. solids.Select(solid => (solid.Joint, solid.Part.At(by)))],
        Lid = Lid + by,
        Head = Head + by,
        Shoulder = Shoulder + by,
        RightHand = RightHand + by,
        LeftHand = LeftHand + by,
        Wing = Wing + by,
        Tail = Tail + by,
    };

    /// <summary>Where the parts of a joint are placed, and how large they become there.</summary>
    public (Vector3 Origin, float Scale) Frame(Joint joint) => joint switch
    {
        Joint.Lid => (Lid, 1),
        Joint.Head => (Head, (float)HeadSize),
        Joint.RightArm => (Shoulder, 1),
        Joint.LeftArm => (new(-Shoulder.X, Shoulder.Y, Shoulder.Z), 1),
        Joint.RightHand => (RightHand, 1),
        Joint.LeftHand => (LeftHand, 1),
        Joint.RightWing => (Wing, 1),
        Joint.LeftWing => (new(-Wing.X, Wing.Y, Wing.Z), 1),
        Joint.Tail => (Tail, 1),
        _ => (Vector3.Zero, 1),
    };

    /// <summary>The point around which a joint turns: a head nods on its neck, all else turns where it is placed.</summary>
    public Vector3 Pivot(Joint joint)
    {
        var (origin, scale) = Frame(joint);
        return joint == Joint.Head ? origin - new Vector3(0, 0.15f * scale, 0) : origin;
    }

    private IEnumerable<(Joint Joint, Part Part)> Arms()
    {
        if (arms is not var (sleeve, hand, shoulder, wrist, palm))
            yield break;

        foreach (bool isRight in (bool[])[true, false])
        {
            var from = isRight ? Shoulder : Shoulder with { X = -Shoulder.X };
            var to = isRight ? RightHand : LeftHand;
            var arm = Part.Of(Shape.Ball(sleeve, shoulder * 1.12).At(from), Shape.Cone(sleeve, from, to, shoulder, wrist));
            yield return (isRight ? Joint.RightArm : Joint.LeftArm, arm);
            yield return (isRight ? Joint.RightHand : Joint.LeftHand, Shape.Ball(hand, palm).At(to));
        }
    }
}
