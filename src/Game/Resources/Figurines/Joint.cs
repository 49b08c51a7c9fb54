namespace Quellmark.Game.Resources.Figurines;

/// <summary>
/// What moves by itself in a figurine. The head, the arms, the wings and the tail follow the body; the hands follow
/// their arms. Right and left are the figurine's own.
/// </summary>
public enum Joint : byte
{
    /// <summary>The pedestal; it hops but never bends.</summary>
    Root,
    Body,

    /// <summary>The lid of a chest, hinged at the back. Pieces have none, so their heads follow the body.</summary>
    Lid,

    /// <summary>It stands on the lid, if there is one.</summary>
    Head,
    RightArm,
    LeftArm,

    /// <summary>The right hand, and what it holds.</summary>
    RightHand,
    LeftHand,
    RightWing,
    LeftWing,
    Tail,

    /// <summary>What floats or flutters beside the figurine.</summary>
    Aside,
}
