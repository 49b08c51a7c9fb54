using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.Graphics.Animation;

/// <summary>
/// What chests do. The lid opens, trays at the sides unfold, and what stands on the lid turns in small steps as a music
/// box does. Things without a lid just stand there.
/// </summary>
internal static class ThingClips
{
    /// <summary>Now and then something inside wants out.</summary>
    private static readonly Clip idle = new Clip("Idle", 3.6f, isLoop: true)
        .Turn(Joint.Head, [.. Enumerable.Range(0, 13).Select(i => (i / 12.0, 0.0, i * 30.0, 0.0))])
        .Turn(Joint.Lid, (0, 0, 0, 0), (0.7, 0, 0, 0), (0.74, -7, 0, 0), (0.78, 0, 0, 0), (0.82, -10, 0, 0), (0.87, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0), (0.68, 0), (0.71, -0.05), (0.75, 0.05), (0.79, -0.04), (0.83, 0.05), (0.9, 0))
        .Turn(Joint.Root, (0, 0, 0, 0), (0.7, 0, 0, 0), (0.75, 0, 2, 1.5), (0.82, 0, -2, -1.5), (0.9, 0, 0, 0));

    private static readonly Clip showUp = new Clip("ShowUp", 0.8f)
        .Move(Joint.Root, (0, 0, 0.9, 0), (0.35, 0, 0, 0), (0.55, 0, 0.13, 0), (0.72, 0, 0, 0), (1, 0, 0, 0))
        .Stretch(Joint.Body, (0, 0.15), (0.33, 0.1), (0.4, -0.26), (0.55, 0.1), (0.75, -0.1), (0.9, 0.02), (1, 0))
        .Turn(Joint.Lid, (0, 0, 0, 0), (0.36, 0, 0, 0), (0.5, -26, 0, 0), (0.68, 0, 0, 0), (0.78, -9, 0, 0), (0.88, 0, 0, 0));

    /// <summary>Lets one thing out and shuts again.</summary>
    private static readonly Clip peek = new Clip("Peek", 0.9f)
        .Stretch(Joint.Body, (0, 0), (0.14, -0.2), (0.26, 0.16), (0.4, -0.04), (0.72, 0), (0.78, -0.1), (0.9, 0.03), (1, 0))
        .Turn(Joint.Lid, (0, 0, 0, 0), (0.14, 0, 0, 0), (0.27, -104, 0, 0), (0.36, -92, 0, 0), (0.56, -95, 0, 0), (0.76, 0, 0, 0),
            (0.83, -8, 0, 0), (0.9, 0, 0, 0))
        .Move(Joint.RightWing, (0, 0, 0, 0), (0.16, 0, 0, 0), (0.32, 0.2, 0.07, 0), (0.56, 0.2, 0.07, 0), (0.74, 0, 0, 0))
        .Move(Joint.LeftWing, (0, 0, 0, 0), (0.16, 0, 0, 0), (0.32, -0.2, 0.07, 0), (0.56, -0.2, 0.07, 0), (0.74, 0, 0, 0));

    /// <summary>Everything out, and it stays open.</summary>
    private static readonly Clip open = new Clip("Open", 1)
        .Stretch(Joint.Body, (0, 0), (0.18, -0.26), (0.32, 0.2), (0.48, -0.08), (0.62, 0.03), (0.8, 0))
        .Move(Joint.Root, (0, 0, 0, 0), (0.2, 0, 0, 0), (0.33, 0, 0.1, 0), (0.46, 0, 0, 0))
        .Turn(Joint.Lid, (0, 0, 0, 0), (0.18, 0, 0, 0), (0.34, -118, 0, 0), (0.48, -98, 0, 0), (0.62, -108, 0, 0), (0.78, -105, 0, 0))
        .Move(Joint.RightWing, (0, 0, 0, 0), (0.3, 0, 0, 0), (0.55, 0.32, 0.1, 0), (0.7, 0.3, 0.09, 0))
        .Move(Joint.LeftWing, (0, 0, 0, 0), (0.3, 0, 0, 0), (0.55, -0.32, 0.1, 0), (0.7, -0.3, 0.09, 0));

    public static Clip Find(string state) => state switch
    {
        "ShowUp" => showUp,
        "Peek" => peek,
        "Open" => open,
        _ => idle,
    };
}
