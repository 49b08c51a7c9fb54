/*
 * Holds the clips for states in which a king moves differently from a piece, and finds them by
 * state. Clips.For asks here first for figurines of rank King; null is a normal answer and sends
 * the king on to the clips of the pieces, as with "Attack" or "Move". For a grand "KingBuff" it
 * also lays its leap over the clip found here. A further state for kings needs both a clip and a
 * case in Find, or the king goes on doing what pieces do.
 */
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>What only kings do. They weigh more than pieces: slower up, harder down.</summary>
internal static class KingClips
{
    /// <summary>
    /// Two jumps a round, at 0.3 and 0.8, each only 0.22 high. The second mirrors the first: the
    /// root turns the other way, and the left arm goes up to -140 instead of the right. In between
    /// he stays on the ground from 0.46 to 0.62, about 0.2 seconds, squashed. The arms start and
    /// end at -40, not at rest, which keeps the seam of the loop hidden.
    /// </summary>
    private static readonly Clip victory = new Clip("Victory", 1.3f, isLoop: true)
        .Move(Joint.Root, (0, 0, 0, 0), (0.12, 0, 0, 0), (0.3, 0, 0.22, 0), (0.46, 0, 0, 0), (0.62, 0, 0, 0), (0.8, 0, 0.22, 0),
            (0.96, 0, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Root, (0, 0, 0, 0), (0.3, 0, 10, 5), (0.5, 0, 0, 0), (0.8, 0, -10, -5), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.1, -0.12), (0.25, 0.08), (0.48, -0.12), (0.6, -0.1), (0.75, 0.08), (0.97, -0.1), (1, 0))
        .Turn(Joint.RightArm, (0, -40, 0, 10), (0.3, -140, 0, 12), (0.6, -60, 0, 10), (1, -40, 0, 10))
        .Turn(Joint.LeftArm, (0, -40, 0, -10), (0.3, -60, 0, -10), (0.8, -140, 0, -12), (1, -40, 0, -10))
        .Turn(Joint.Head, (0, -6, 0, 0), (0.3, -12, 8, 4), (0.8, -12, -8, -4), (1, -6, 0, 0));

    /// <summary>
    /// He sinks into himself and shakes his head; then he stays like that. The player looks from above, and a head that
    /// hangs low would be only a crown.
    /// </summary>
    private static readonly Clip lose = new Clip("Lose", 2)
        .Stretch(Joint.Body, (0, 0), (0.12, 0.06), (0.3, -0.16), (0.4, -0.12), (1, -0.13))
        .Turn(Joint.Body, (0, 0, 0, 0), (0.12, -8, 0, 0), (0.32, 8, 0, 0), (1, 6, 0, 0))
        .Turn(Joint.Head, (0, 0, 0, 0), (0.12, -12, 0, 0), (0.32, 10, 0, 0), (0.45, 8, -18, 4), (0.58, 8, 18, -4), (0.71, 8, -14, 4),
            (0.84, 9, 8, 0), (1, 10, 0, 9))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.3, 22, 0, 6), (1, 18, 0, 4))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.3, 22, 0, -6), (1, 18, 0, -4));

    /// <summary>Once around himself in the air.</summary>
    private static readonly Clip levelUp = new Clip("LevelUp", 1.2f)
        .Move(Joint.Root, (0, 0, 0, 0), (0.2, 0, 0, 0), (0.45, 0, 0.42, 0), (0.7, 0, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Root, (0, 0, 0, 0), (0.16, 0, -18, 0), (0.7, 0, 360, 0), (1, 0, 360, 0))
        .Stretch(Joint.Body, (0, 0), (0.18, -0.2), (0.34, 0.16), (0.6, 0.05), (0.73, -0.2), (0.86, 0.05), (1, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.18, 20, 0, 0), (0.4, -140, 0, 14), (0.75, -110, 0, 14), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.18, 20, 0, 0), (0.4, -140, 0, -14), (0.75, -110, 0, -14), (1, 0, 0, 0));

    /// <summary>Lifts whatever he rules with, and brings it down.</summary>
    private static readonly Clip kingBuff = new Clip("KingBuff", 1.1f)
        .Turn(Joint.Body, (0, 0, 0, 0), (0.32, -9, 0, 0), (0.46, 12, 0, 0), (0.62, 8, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Head, (0, 0, 0, 0), (0.32, -14, 0, 0), (0.46, 6, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.32, -105, 0, 18), (0.46, -58, 0, 0), (0.66, -52, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 0, 0, 0), (0.32, 80, 0, 0), (0.46, 58, 0, 0), (0.66, 52, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.32, -25, 0, -20), (0.46, 10, 0, -14), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.32, 0.09), (0.48, -0.1), (0.64, 0.02), (1, 0));

    /// <summary>
    /// The head snaps back first, at 0.14, and the root follows at 0.18, roughly 0.1 seconds in.
    /// The root then rocks out in smaller and smaller swings: -9, 4, -2, 0. All tracks end at rest.
    /// Only kings have this clip; a piece in the same state gets Idle from Clips.
    /// </summary>
    private static readonly Clip beingHit = new Clip("BeingHit", 0.55f)
        .Turn(Joint.Root, (0, 0, 0, 0), (0.18, -9, 0, 0), (0.45, 4, 0, 0), (0.7, -2, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Head, (0, 0, 0, 0), (0.14, -18, 0, 6), (0.45, 10, 0, -4), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.16, -0.14), (0.45, 0.06), (0.7, -0.03), (1, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.2, -45, 0, 26), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.2, -45, 0, -26), (1, 0, 0, 0));

    /// <summary>None when a king does it like everybody else.</summary>
    public static Clip? Find(string state) => state switch
    {
        "Victory" => victory,
        "Lose" => lose,
        "LevelUp" => levelUp,
        "KingBuff" => kingBuff,
        "BeingHit" => beingHit,
        _ => null,
    };
}
