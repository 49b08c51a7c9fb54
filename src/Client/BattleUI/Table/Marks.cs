using Quellmark.Client.Graphics;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.BattleUI;

/// <summary>The flat shapes that are laid on cells and round pieces. Their middles lie under the board, where nobody sees them.</summary>
internal static class Marks
{
    private const double Sunk = -0.2;

    public static Model Ring(Paint paint, double radius = 0.88) => new(Band(paint, radius, radius - 0.17));

    /// <summary>From under a piece's base to the edge of its cell. Its dark rim sets it off from cells of any colour.</summary>
    public static Model RimmedRing(Paint paint) => new(Part.Of(Band(paint.Darker(0.7), 0.98, 0.93), Band(paint, 0.93, 0.5)));

    public static Model Hexagon(Paint paint, double thickness) =>
        new(Shape.Cut(paint, 6, (1.06, Sunk), (1.06, 0), (1.06 - thickness, 0), (1.06 - thickness, Sunk)).Turn(yaw: 30));

    /// <summary>Small enough to lie on most of the board without changing its colour.</summary>
    public static Model Dot(Paint paint) => new(Shape.Cut(paint, 6, (0.24, Sunk), (0.24, 0)).Turn(yaw: 30));

    private static Part Band(Paint paint, double outer, double inner) =>
        Shape.Turned(paint, (outer, Sunk), (outer, 0.03), (inner, 0.03), (inner, Sunk));
}
