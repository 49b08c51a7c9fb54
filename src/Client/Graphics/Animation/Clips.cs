/*
 * Builds the keyframed clips of the pieces and decides which clip a figurine plays in a given
 * state. For branches on the rank: a king is looked up in KingClips first and falls through to
 * ForPiece when that gives null, a thing tries EmoteClips by its name and then ThingClips by
 * state, and the rest, a null figurine included, goes to ForPiece. The second clip of the result
 * is either null or leap, to be laid over the first. In a key the first number is the fraction of
 * the clip's length, followed by an offset, by pitch, yaw and roll in degrees, or by a stretch.
 */
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// The clips of all pieces. They suit every body: who has no wings does not flap them. Only the two attacks and the
/// casts differ by <see cref="FightingStyle"/>. A blow lands at 0.4 of its clip.
/// </summary>
public static class Clips
{
    /// <summary>
    /// Also what ForPiece gives for a state it does not know. Each track has the same values at 0
    /// and 1, so the loop shows no seam; a changed first key needs the same change in the last. The
    /// wings beat twice a round, at 0.25 and 0.75, which is once every 1.3 seconds. Left and right
    /// mirror each other by the sign of yaw and roll.
    /// </summary>
    public static readonly Clip Idle = new Clip("Idle", 2.6f, isLoop: true)
        .Stretch(Joint.Body, (0, 0), (0.5, 0.028), (1, 0))
        .Turn(Joint.Head, (0, 0, -4, 0), (0.3, 2, 0, 2), (0.6, 0, 5, 0), (1, 0, -4, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.5, -4, 0, 4), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.5, -4, 0, -4), (1, 0, 0, 0))
        .Turn(Joint.RightWing, (0, 0, 0, 0), (0.25, 0, 14, 0), (0.5, 0, 0, 0), (0.75, 0, 14, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftWing, (0, 0, 0, 0), (0.25, 0, -14, 0), (0.5, 0, 0, 0), (0.75, 0, -14, 0), (1, 0, 0, 0))
        .Turn(Joint.Tail, (0, 0, -8, -7), (0.5, 0, 8, 7), (1, 0, -8, -7))
        .Move(Joint.Aside, (0, 0, 0, 0), (0.25, 0.03, 0.05, 0), (0.5, 0, 0.02, 0.03), (0.75, -0.03, 0.06, 0), (1, 0, 0, 0));

    /// <summary>Chess figurines have one way to walk.</summary>
    public static readonly Clip Move = new Clip("Move", 0.42f, isLoop: true)
        .Move(Joint.Root, (0, 0, 0, 0), (0.45, 0, 0.2, 0), (0.9, 0, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Root, (0, 4, 0, 0), (0.3, 12, 0, 0), (0.8, 2, 0, 0), (1, 4, 0, 0))
        .Stretch(Joint.Body, (0, -0.12), (0.25, 0.1), (0.6, 0.04), (0.9, -0.02), (1, -0.12))
        .Turn(Joint.RightArm, (0, 15, 0, 0), (0.45, -25, 0, 18), (1, 15, 0, 0))
        .Turn(Joint.LeftArm, (0, 15, 0, 0), (0.45, -25, 0, -18), (1, 15, 0, 0))
        .Turn(Joint.RightWing, (0, 0, 25, 0), (0.45, 0, -20, 0), (1, 0, 25, 0))
        .Turn(Joint.LeftWing, (0, 0, -25, 0), (0.45, 0, 20, 0), (1, 0, -25, 0));

    /// <summary>
    /// The lean travels in a circle: 5 degrees forwards, then right, back and left, once in 1.3
    /// seconds. Skeleton lifts a leaning root onto its edge, so the base does not sink into the
    /// table. The two equal stretch keys hold the body slightly squashed all the way round.
    /// </summary>
    public static readonly Clip Stun = new Clip("Stun", 1.3f, isLoop: true)
        .Turn(Joint.Root, (0, 5, 0, 0), (0.25, 0, 0, 5), (0.5, -5, 0, 0), (0.75, 0, 0, -5), (1, 5, 0, 0))
        .Turn(Joint.Head, (0, 12, 0, 10), (0.25, 12, 14, -4), (0.5, 12, 0, -12), (0.75, 12, -14, 4), (1, 12, 0, 10))
        .Turn(Joint.RightArm, (0, 10, 0, 12), (0.5, 14, 0, 6), (1, 10, 0, 12))
        .Turn(Joint.LeftArm, (0, 10, 0, -12), (0.5, 14, 0, -6), (1, 10, 0, -12))
        .Stretch(Joint.Body, (0, -0.05), (1, -0.05));

    /// <summary>
    /// One jump a round, highest at 0.42, about 0.4 seconds in. The body squashes at 0.13, just
    /// before the root leaves the ground at 0.15, and again at 0.74, just after it lands at 0.7, so
    /// those keys have to be moved together. For gives kings their own clip for this state.
    /// </summary>
    public static readonly Clip Victory = new Clip("Victory", 0.95f, isLoop: true)
        .Move(Joint.Root, (0, 0, 0, 0), (0.15, 0, 0, 0), (0.42, 0, 0.38, 0), (0.7, 0, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Root, (0, 0, 0, 0), (0.15, 0, -6, 0), (0.42, 0, 8, 4), (0.7, 0, 0, 0), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.13, -0.16), (0.3, 0.12), (0.6, 0.04), (0.74, -0.14), (0.9, 0.03), (1, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.35, -145, 0, 10), (0.65, -120, 0, 10), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.35, -145, 0, -10), (0.65, -120, 0, -10), (1, 0, 0, 0))
        .Turn(Joint.Head, (0, 0, 0, 0), (0.4, -14, 0, 0), (1, 0, 0, 0));

    /// <summary>Nobody is hurt: it falls over, and means to have done that.</summary>
    public static readonly Clip Dead = Topple("Dead", side: 1);

    /// <inheritdoc cref="Dead"/>
    public static readonly Clip DeadToTheLeft = Topple("DeadToTheLeft", side: -1);

    /// <summary>
    /// Serves both "Cast" and "ChannelingCast", and loops so that it can fill a cast of any length.
    /// It starts with the arms already raised and the root 0.05 up, not from rest, and returns to
    /// exactly that at 1. The equal keys of the head and the right hand hold them still.
    /// </summary>
    private static readonly Clip cast = new Clip("Cast", 1, isLoop: true)
        .Stretch(Joint.Body, (0, 0.05), (0.25, 0.08), (0.5, 0.05), (0.75, 0.08), (1, 0.05))
        .Move(Joint.Root, (0, 0, 0.05, 0), (0.5, 0, 0.1, 0), (1, 0, 0.05, 0))
        .Turn(Joint.Root, (0, 0, -3, 0), (0.25, 0, 3, 0), (0.5, 0, -3, 0), (0.75, 0, 3, 0), (1, 0, -3, 0))
        .Turn(Joint.RightArm, (0, -75, 0, 14), (0.5, -85, 0, 20), (1, -75, 0, 14))
        .Turn(Joint.LeftArm, (0, -75, 0, -14), (0.5, -85, 0, -20), (1, -75, 0, -14))
        .Turn(Joint.RightHand, (0, 60, 0, 0), (1, 60, 0, 0))
        .Turn(Joint.Head, (0, -10, 0, 0), (1, -10, 0, 0));

    /// <summary>
    /// The release after a cast: it starts with the arms at -110, higher than cast holds them, and
    /// ends at rest. At 0.22, about 0.15 seconds in, there is only pitch on body, arm and hand, and
    /// since each hangs on the one before they add up: 20 - 60 + 85 leaves the right hand about 45
    /// degrees forwards.
    /// </summary>
    private static readonly Clip perform = new Clip("Perform", 0.7f)
        .Turn(Joint.Body, (0, -10, 0, 0), (0.22, 20, 0, 0), (0.5, 14, 0, 0), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0.1), (0.2, -0.1), (0.45, 0.03), (1, 0))
        .Turn(Joint.RightArm, (0, -110, 0, 10), (0.22, -60, 0, 0), (0.5, -55, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, -110, 0, -10), (0.22, -60, 0, 0), (0.5, -55, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 40, 0, 0), (0.22, 85, 0, 0), (0.5, 75, 0, 0), (1, 0, 0, 0));

    /// <summary>
    /// The arms work against each other: the right is at -70 while the left is at -85, and at 0.5
    /// they have changed places, while the body swings 6 degrees to either side. The body stretches
    /// twice in that time.
    /// </summary>
    private static readonly Clip channel = new Clip("ChannelingPerform", 1.1f, isLoop: true)
        .Turn(Joint.Body, (0, 8, -6, 0), (0.5, 8, 6, 0), (1, 8, -6, 0))
        .Stretch(Joint.Body, (0, 0), (0.25, 0.05), (0.5, 0), (0.75, 0.05), (1, 0))
        .Turn(Joint.RightArm, (0, -70, -10, 0), (0.5, -85, 10, 0), (1, -70, -10, 0))
        .Turn(Joint.LeftArm, (0, -85, -10, 0), (0.5, -70, 10, 0), (1, -85, -10, 0))
        .Turn(Joint.RightHand, (0, 70, 0, 0), (1, 70, 0, 0));

    /// <summary>
    /// The attack for any style that ForPiece does not name. It winds up until 0.26 and strikes at
    /// 0.4, which is 0.32 seconds in; the body swings from 24 to -20 degrees of yaw in between, in
    /// about 0.11 seconds. Retiming it must leave the hit at 0.4. The keys at 0.52 hold the blow
    /// for a moment before everything goes back to rest.
    /// </summary>
    private static readonly Clip strike = new Clip("Attack", 0.8f)
        .Turn(Joint.Body, (0, 0, 0, 0), (0.26, -12, 24, 0), (0.4, 20, -20, 0), (0.52, 17, -16, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.26, -125, 0, 22), (0.4, -45, 0, -8), (0.52, -38, 0, -8), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 0, 0, 0), (0.26, 50, 0, 0), (0.4, 100, 0, 0), (0.52, 95, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.3, -20, 0, -15), (0.42, 18, 0, -10), (1, 0, 0, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.26, 0, 0, -0.08), (0.4, 0, 0, 0.2), (0.52, 0, 0, 0.16), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.26, 0.05), (0.42, -0.08), (0.6, 0.02), (1, 0));

    /// <summary>
    /// From 0.25 to 0.38 the right arm is nearly still, and the hand's pitch almost cancels the
    /// arm's: -35 + 32, then -37 + 34, both -3. The shot is the quick change around 0.4, with the
    /// left arm sweeping on to -50 of yaw. The recoil follows it: the body tips back to -16 at 0.44
    /// and the root slides back by 0.46.
    /// </summary>
    private static readonly Clip shoot = new Clip("Attack", 0.8f)
        .Turn(Joint.Body, (0, 0, 0, 0), (0.25, -4, 0, 0), (0.38, -6, 0, 0), (0.44, -16, 0, 0), (0.7, 4, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.25, -35, 0, 0), (0.38, -37, 0, 0), (0.44, -55, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 0, 0, 0), (0.25, 32, 0, 0), (0.38, 34, 0, 0), (0.44, 38, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.2, -70, 45, 0), (0.37, -60, -15, 0), (0.42, -60, -50, 0), (1, 0, 0, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.4, 0, 0, 0), (0.46, 0, 0, -0.1), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.36, -0.05), (0.44, 0.06), (1, 0));

    /// <summary>
    /// Rises 0.07 while the arms go up and is down again at 0.42, just after the hit. The right arm
    /// and hand stay almost where they struck until 0.6, about 0.16 seconds, while the left arm has
    /// no such key and starts back to rest at once.
    /// </summary>
    private static readonly Clip conjure = new Clip("Attack", 0.8f)
        .Turn(Joint.Body, (0, 0, 0, 0), (0.28, -12, 0, 0), (0.4, 14, 0, 0), (0.6, 10, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.28, -100, 0, 16), (0.4, -62, 0, 0), (0.6, -60, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 0, 0, 0), (0.28, 70, 0, 0), (0.4, 85, 0, 0), (0.6, 80, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.28, -60, 0, -22), (0.4, -70, 0, 0), (1, 0, 0, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.3, 0, 0.07, 0), (0.42, 0, 0, 0), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.28, 0.1), (0.42, -0.07), (0.65, 0.02), (1, 0));

    /// <summary>
    /// Longer than the other attacks, so its hit at 0.4 comes after 0.38 seconds instead of 0.32.
    /// Both arms go up to -150 and come down together, with rolls signed the other way round from
    /// those in cast. The deepest squash comes right after the hit: a stretch of -0.16 makes the
    /// body 0.84 as high and about 1.09 as wide.
    /// </summary>
    private static readonly Clip slam = new Clip("Attack", 0.95f)
        .Turn(Joint.Body, (0, 0, 0, 0), (0.3, -16, 0, 0), (0.4, 28, 0, 0), (0.6, 22, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.3, -150, 0, -10), (0.4, -50, 0, -10), (0.6, -45, 0, -10), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.3, -150, 0, 10), (0.4, -50, 0, 10), (0.6, -45, 0, 10), (1, 0, 0, 0))
        .Turn(Joint.RightHand, (0, 0, 0, 0), (0.3, 55, 0, 0), (0.4, 110, 0, 0), (0.6, 105, 0, 0), (1, 0, 0, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.3, 0, 0.12, 0), (0.4, 0, 0, 0.1), (0.6, 0, 0, 0.1), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.3, 0.12), (0.41, -0.16), (0.56, 0.03), (1, 0));

    /// <summary>
    /// Here the root itself tips, not only the body. The body hangs on it, so at 0.4 their pitches
    /// add up to 24 + 16 = 40 degrees. Meanwhile the root rushes from 0.16 behind its place to 0.36
    /// in front of it, with a small hop at 0.34.
    /// </summary>
    private static readonly Clip ram = new Clip("Attack", 0.8f)
        .Turn(Joint.Root, (0, 0, 0, 0), (0.26, -10, 0, 0), (0.4, 24, 0, 0), (0.5, 8, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.Body, (0, 0, 0, 0), (0.26, -10, 0, 0), (0.4, 16, 0, 0), (1, 0, 0, 0))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.26, 20, 0, 14), (0.4, 50, 0, 20), (1, 0, 0, 0))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.26, 20, 0, -14), (0.4, 50, 0, -20), (1, 0, 0, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.26, 0, 0, -0.16), (0.34, 0, 0.12, 0.1), (0.4, 0, 0.04, 0.36), (0.55, 0, 0, 0.22), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.26, -0.1), (0.36, 0.12), (0.42, -0.12), (0.6, 0.03), (1, 0));

    /// <summary>What a critical blow does on top of the normal one: a jump, and all the weight.</summary>
    private static readonly Clip leap = new Clip("Critical", 1)
        .Move(Joint.Root, (0, 0, 0, 0), (0.1, 0, 0, 0), (0.28, 0, 0.32, 0), (0.4, 0, 0, 0.08), (1, 0, 0, 0))
        .Turn(Joint.Root, (0, 0, 0, 0), (0.26, -12, 0, 0), (0.4, 14, 0, 0), (0.55, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.1, -0.12), (0.25, 0.08), (0.42, -0.12), (0.6, 0.04), (1, 0));

    /// <summary>The clip of a state for this figurine, and what is laid over it.</summary>
    public static (Clip Clip, Clip? Over) For(string state, Figurine? figurine, bool isGrand) => figurine?.Rank switch
    {
        Rank.King when KingClips.Find(state) is { } clip => (clip, state == "KingBuff" && isGrand ? leap : null),
        Rank.Thing => (EmoteClips.Find(figurine.Name) ?? ThingClips.Find(state), null),
        _ => ForPiece(state, figurine?.Style ?? default, isGrand),
    };

    /// <summary>
    /// States are matched exactly, case included, and an unknown one gives Idle instead of failing:
    /// "BeingHit" or "KingBuff" for a figurine that is no king ends there. The style matters for
    /// "Attack" alone, and so does isGrand, which adds leap. Kings come here as well for whatever
    /// KingClips does not answer, such as their attacks.
    /// </summary>
    private static (Clip Clip, Clip? Over) ForPiece(string state, FightingStyle style, bool isGrand) => state switch
    {
        "Move" => (Move, null),
        "Attack" => (style switch
        {
            FightingStyle.Shoot => shoot,
            FightingStyle.Conjure => conjure,
            FightingStyle.Slam => slam,
            FightingStyle.Ram => ram,
            _ => strike,
        }, isGrand ? leap : null),
        "Cast" or "ChannelingCast" => (cast, null),
        "Perform" => (perform, null),
        "ChannelingPerform" => (channel, null),
        "Stun" => (Stun, null),
        "Victory" => (Victory, null),
        "Dead" => (Dead, null),
        "DeadToTheLeft" => (DeadToTheLeft, null),
        _ => (Idle, null),
    };

    /// <param name="side">1 to the right, -1 to the left.</param>
    private static Clip Topple(string name, int side) => new Clip(name, 0.85f)
        .Turn(Joint.Root, (0, 0, 0, 0), (0.12, 7, 0, side * -8), (0.3, -6, 0, side * 12), (0.62, 0, side * 8, side * 90),
            (0.74, 0, side * 8, side * 81), (0.86, 0, side * 8, side * 90), (1, 0, side * 8, side * 90))
        .Turn(Joint.RightArm, (0, 0, 0, 0), (0.5, -70, 0, 30), (1, -20, 0, 40))
        .Turn(Joint.LeftArm, (0, 0, 0, 0), (0.5, -70, 0, -30), (1, -20, 0, -40))
        .Stretch(Joint.Body, (0, 0), (0.6, 0.05), (0.68, -0.08), (0.85, 0));
}
