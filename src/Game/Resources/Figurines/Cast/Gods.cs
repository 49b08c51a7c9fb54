using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Paints;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Game.Resources.Figurines.Cast;

internal static class Gods
{
    /// <summary>A sundial for a halo, eyes closed, and the straw hat in his hand.</summary>
    public static Figurine Noonday() => new("Noonday", ItemRarity.Immortal, Bodies.God(), FightingStyle.Conjure)
    {
        { Joint.Head, Sundial(), ClosedEyes(), Faces.Nose(Marble, 0.024), Curls() },
        { Joint.Body, Tail(Gold, 0.022, 0.016, (0.13, 0.62, 0.06), (0.03, 0.56, 0.15), (-0.08, 0.48, 0.13), (-0.13, 0.42, 0.04)) },
        { Joint.LeftHand, Turned(Straw, (0.2, -0.01), (0.205, 0), (0.115, 0.012), (0.105, 0.08), (0.07, 0.11)).Turn(pitch: 65, yaw: -20).At(-0.03, -0.08, 0.05), Hoop(Red, 0.112, 0.016).Turn(pitch: 65, yaw: -20).At(-0.03, -0.06, 0.08) },
    };

    private static Part Sundial() => Part.Of(
        Helmets.Halo(Gold, 0.3).Proud(),
        Part.Of([.. Enumerable.Range(0, 12).Select(i => Cone(Gold, (0, 0.3, 0), (0, 0.4, 0), 0.03, 0.004).Turn(roll: i * 30))]).At(0, 0.03, -0.17).Proud());

    private static Part Curls() => Part.Of(
        Ball(Marble.Darker(0.06), 0.06).At(0, 0.1, 0.1).Ring(7), Ball(Marble.Darker(0.06), 0.1, 0.06, 0.1).At(0, 0.135, 0));

    private static Part ClosedEyes() => Curve(Walnut, 0.009, 0.009, 5, t => (0.058 + (t - 0.5) * 0.07, 0.015 - Math.Sin(t * Math.PI) * 0.018, 0.146 - Math.Abs(t - 0.5) * 0.02)).Pair();
}
