using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Beasts
{
    /// <summary>An upright tortoise: a steel cross on the shell, a visor over the eyes, and no legs to be seen.</summary>
    public static Figurine Tuckshell() => new("Tuckshell", ItemRarity.Common, new Body { Head = (0, 0.68, 0.1), Shoulder = (0.2, 0.4, 0.08), RightHand = (0.3, 0.3, 0.18), LeftHand = (-0.3, 0.3, 0.18) }
        .With(Joint.Body, Turned(Cream, (0.16, 0), (0.21, 0.05), (0.22, 0.2), (0.17, 0.42), (0.1, 0.52)).At(0, 0, 0.05), Tail(Olive.Lighter(), 0.085, 0.08, (0, 0.42, 0.02), (0, 0.56, 0.07), (0, 0.66, 0.09)))
        .With(Joint.Head, Ball(Olive.Lighter(), 0.155, 0.145, 0.16).At(0, 0.68, 0.1))
        .WithArms(Olive.Lighter(), Olive.Lighter(), shoulder: 0.06, wrist: 0.055, palm: 0.065))
    {
        { Joint.Body, Shell().At(0, 0.3, -0.06) },
        { Joint.Head, Helmets.Visor(Tin), Ball(Olive.Lighter(0.35), 0.09, 0.05, 0.06).At(0, -0.07, 0.12) },
    };

    private static Part Shell()
    {
        var plates = Part.Of([.. Enumerable.Range(0, 5).Select(i => Cut(Moss.Lighter(0.12), 6, (0.095, 0), (0.07, 0.035)).Turn(pitch: -56, yaw: 180).Turn(roll: 36 + i * 72).At(0, 0, -0.155))]);
        return Part.Of(
            Turned(Moss, (0.32, -0.02), (0.33, 0.01), (0.3, 0.1), (0.2, 0.2), (0, 0.25)).Turn(pitch: -90).Scale(1, 1.08, 1),
            Hoop(Straw, 0.325, 0.035).Turn(pitch: 90).Scale(1, 1.08, 1),
            plates.Scale(0.01),
            Curve(Tin.Trim, 0.03, 0.03, 8, t => (0, Math.Cos(t * Math.PI) * 0.345, -0.02 - Math.Sin(t * Math.PI) * 0.235)),
            Curve(Tin.Trim, 0.03, 0.03, 8, t => (Math.Cos(t * Math.PI) * 0.32, 0.02, -0.02 - Math.Sin(t * Math.PI) * 0.235)));
    }
}
