/*
 * Keeps one looping clip for each mood and finds it by the name of the figurine, not by a state.
 * Clips.For asks here first for every figurine of rank Thing; a clip found here is played whatever
 * the state is, and null passes the question on to ThingClips. The table is filled once, when the
 * class is first used, and is only read after that. To give another mood its movement, add an
 * entry whose name is exactly the figurine's name; no other code has to know about it.
 */
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>How the Button lives through its moods, by the names of their recipes. Every one ends as it began.</summary>
internal static class EmoteClips
{
    /// <summary>
    /// The key is the clip's own name, compared by case. A name used twice makes ToDictionary throw
    /// while the class is being set up, and then every Find fails, not just that one. A full turn
    /// counts as back at the start, so "emote_oops" ends on 360 and "emote_nervous" on 720; a 0
    /// there would spin them back. In "emote_angry" the 17 keys are sixteenths of the clip, about
    /// 0.09 seconds apart: i = 1 rolls to -3, i = 2 to 3, and 0 and 16 give 0 so that the ends
    /// meet. "emote_sad" takes its drop back up between 0.99 and 1.
    /// </summary>
    private static readonly Dictionary<string, Clip> clips = new Clip[]
    {
        Loop("emote_hello")
            .Turn(Joint.RightArm, (0, 0, 0, 0), (0.15, 0, 0, 42), (0.3, 0, 0, -18), (0.45, 0, 0, 42), (0.6, 0, 0, -18), (0.75, 0, 0, 30),
                (1, 0, 0, 0))
            .Turn(Joint.Body, (0, 0, 0, 0), (0.2, 0, 0, -7), (0.7, 0, 0, -7), (1, 0, 0, 0))
            .Stretch(Joint.Body, (0, 0), (0.1, -0.06), (0.2, 0.05), (0.35, 0), (1, 0)),
        Loop("emote_clap")
            .Move(Joint.RightHand, (0, 0.1, 0, 0), (0.15, -0.19, 0, 0), (0.33, 0.1, 0, 0), (0.48, -0.19, 0, 0), (0.66, 0.1, 0, 0),
                (0.81, -0.19, 0, 0), (1, 0.1, 0, 0))
            .Move(Joint.LeftHand, (0, -0.1, 0, 0), (0.15, 0.19, 0, 0), (0.33, -0.1, 0, 0), (0.48, 0.19, 0, 0), (0.66, -0.1, 0, 0),
                (0.81, 0.19, 0, 0), (1, -0.1, 0, 0))
            .Stretch(Joint.Body, (0, 0.03), (0.15, -0.05), (0.33, 0.03), (0.48, -0.05), (0.66, 0.03), (0.81, -0.05), (1, 0.03)),
        Loop("emote_oops")
            .Turn(Joint.Body, (0, 0, 0, 0), (0.12, 0, 180, 0), (0.38, 0, 180, 0), (0.55, 0, 360, 0), (1, 0, 360, 0))
            .Move(Joint.Body, (0, 0, 0, 0), (0.38, 0, 0, 0), (0.46, 0, 0.12, 0), (0.55, 0, 0, 0))
            .Stretch(Joint.Body, (0, 0), (0.3, 0), (0.37, -0.12), (0.46, 0.08), (0.57, -0.1), (0.66, 0), (0.8, -0.03), (1, 0))
            .Move(Joint.Aside, (0, -0.3, 0, 0), (0.55, -0.3, 0, -0.2), (0.65, 0, 0, 0), (1, 0, -0.12, 0)),
        Loop("emote_think")
            .Turn(Joint.Head, (0, 0, 0, -16), (0.5, 0, 0, 16), (1, 0, 0, -16))
            .Move(Joint.Head, (0, -0.07, 0, 0), (0.5, 0.07, 0, 0), (1, -0.07, 0, 0))
            .Move(Joint.RightWing, (0, 0, 0, 0), (0.1, 0, 0.05, 0), (0.22, 0, 0, 0))
            .Move(Joint.Tail, (0.15, 0, 0, 0), (0.25, 0, 0.05, 0), (0.37, 0, 0, 0))
            .Move(Joint.LeftWing, (0.3, 0, 0, 0), (0.4, 0, 0.05, 0), (0.52, 0, 0, 0)),
        Loop("emote_happy")
            .Move(Joint.Root, (0, 0, 0, 0), (0.08, 0, 0, 0), (0.25, 0, 0.26, 0), (0.42, 0, 0, 0), (0.58, 0, 0, 0), (0.75, 0, 0.26, 0),
                (0.92, 0, 0, 0))
            .Stretch(Joint.Body, (0, -0.12), (0.08, -0.18), (0.2, 0.12), (0.44, -0.2), (0.54, -0.18), (0.7, 0.12), (0.94, -0.16),
                (1, -0.12))
            .Turn(Joint.Body, (0, 0, 0, 0), (0.25, 0, 0, 9), (0.5, 0, 0, 0), (0.75, 0, 0, -9), (1, 0, 0, 0)),
        Loop("emote_sad")
            .Turn(Joint.Body, (0, 0, 0, 0), (0.5, 3, 0, 4), (1, 0, 0, 0))
            .Stretch(Joint.Body, (0, 0), (0.12, 0.03), (0.3, -0.05), (0.42, 0.02), (0.6, -0.05), (1, 0))
            .Move(Joint.Aside, (0, 0, 0.06, -0.12), (0.25, 0, 0.04, 0), (0.5, 0, 0, 0.02), (0.72, 0, -0.38, 0.04), (0.74, 0, -0.44, 0),
                (0.99, 0, -0.44, 0), (1, 0, 0.06, -0.12)),
        Loop("emote_angry")
            .Turn(Joint.Body, [.. Enumerable.Range(0, 17).Select(i => (i / 16.0, 4.0, 0.0, i % 16 == 0 ? 0.0 : i % 2 == 0 ? 3.0 : -3.0))])
            .Stretch(Joint.Body, (0, -0.04), (0.4, -0.1), (0.5, 0.1), (0.7, 0), (1, -0.04))
            .Move(Joint.RightWing, (0, -0.28, -0.2, -0.05), (0.42, -0.28, -0.2, -0.05), (0.62, 0.04, 0.03, 0), (0.9, 0.1, 0.08, 0),
                (1, -0.28, -0.2, -0.05))
            .Move(Joint.LeftWing, (0, 0.28, -0.2, -0.05), (0.42, 0.28, -0.2, -0.05), (0.62, -0.04, 0.03, 0), (0.9, -0.1, 0.08, 0),
                (1, 0.28, -0.2, -0.05)),
        Loop("emote_sleepy", seconds: 3)
            .Stretch(Joint.Body, (0, 0), (0.45, 0.12), (1, 0))
            .Move(Joint.RightWing, (0, 0, 0, 0), (0.5, 0.03, 0.07, 0), (1, 0, 0, 0))
            .Move(Joint.Aside, (0, 0, 0.05, 0), (0.5, -0.03, -0.02, 0), (1, 0, 0.05, 0))
            .Turn(Joint.RightWing, (0, 0, 0, -8), (0.5, 0, 0, 8), (1, 0, 0, -8)),
        Loop("emote_proud")
            .Turn(Joint.Body, (0, 0, -22, 0), (0.42, 0, 22, 0), (0.5, 0, 22, 0), (0.92, 0, -22, 0), (1, 0, -22, 0))
            .Stretch(Joint.Body, (0, 0.05), (0.2, 0), (0.5, 0.05), (0.7, 0), (1, 0.05))
            .Turn(Joint.Head, (0, 0, 0, 3), (0.5, 0, 0, -3), (1, 0, 0, 3)),
        Loop("emote_tea", seconds: 3)
            .Move(Joint.Body, (0, 0, 0, 0), (0.5, 0, 0.035, 0), (1, 0, 0, 0))
            .Turn(Joint.Body, (0, 0, 0, -2), (0.5, 0, 0, 3), (1, 0, 0, -2))
            .Move(Joint.Aside, (0, 0, -0.03, 0), (0.5, 0.02, 0.05, 0), (1, 0, -0.03, 0))
            .Stretch(Joint.Aside, (0, 0), (0.5, 0.06), (1, 0)),
        Loop("emote_nervous")
            .Turn(Joint.Body, (0, 0, 0, 0), (0.07, 0, 0, 4), (0.14, 0, 0, -4), (0.21, 0, 0, 4), (0.28, 0, 0, -4), (0.35, 0, 0, 0),
                (0.85, 0, 720, 0), (1, 0, 720, 0))
            .Move(Joint.Body, (0, 0, 0, 0), (0.35, 0, 0, 0), (0.45, 0.05, 0.04, 0), (0.6, -0.05, 0.02, 0), (0.75, 0.04, 0.03, 0),
                (0.87, 0, 0, 0))
            .Move(Joint.RightWing, (0, 0, 0, 0), (0.3, 0, -0.08, 0), (0.4, -0.2, -0.1, -0.1), (0.6, 0.12, 0.08, 0), (1, 0, 0, 0))
            .Move(Joint.LeftWing, (0, 0, 0, 0), (0.3, 0, -0.08, 0), (0.4, 0.2, -0.1, -0.1), (0.6, -0.12, 0.08, 0), (1, 0, 0, 0)),
        Loop("emote_mate", seconds: 2)
            .Turn(Joint.RightWing, (0, 0, 0, -90), (0.22, 0, 0, -90), (0.3, 0, 0, -82), (0.46, 0, 0, 0), (0.53, 0, 0, -12), (0.6, 0, 0, 0),
                (0.94, 0, 0, 0), (1, 0, 0, -90))
            .Turn(Joint.Body, (0, 0, 30, 0), (0.12, 0, 30, -6), (0.24, 0, 30, 14), (0.38, 0, 30, 0), (0.55, 0, -14, 0), (0.9, 0, -14, 0),
                (1, 0, 30, 0))
            .Stretch(Joint.Body, (0, 0), (0.55, 0), (0.64, 0.05), (0.72, 0), (0.8, 0.05), (0.9, 0)),
    }.ToDictionary(clip => clip.Name, StringComparer.Ordinal);

    /// <summary>None for things that are no emote.</summary>
    public static Clip? Find(string name) => clips.GetValueOrDefault(name);

    /// <summary>
    /// Every entry of the table starts here, so all of them loop and none can be played just once
    /// by leaving something out. The name given here becomes the key in the table. Since key times
    /// are fractions, seconds changes the pace of a whole mood without touching its keys: the
    /// stretch at 0.45 of "emote_sleepy" comes after 1.35 seconds with its length of 3, and would
    /// come after about 0.68 with the default.
    /// </summary>
    private static Clip Loop(string name, float seconds = 1.5f) => new(name, seconds, isLoop: true);
}
