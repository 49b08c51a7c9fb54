using Quellmark.Client.Graphics;
using Quellmark.Game.Resources.Figurines;

namespace Quellmark.Client.BattleUI;

/// <summary>The flat shapes that are laid on cells and round pieces. Their middles lie under the board, where nobody sees them.</summary>
internal static class Marks
{
    private const double Sunk = -0.2;

    public static Model Ring(Paint paint, double radius = 0.88) =>
        new(Shape.Turned(paint, (radius, Sunk), (radius, 0.03), (radius - 0.17, 0.03), (radius - 0.17, Sunk)));

    public static Model Hexagon(Paint paint, double thickness) =>
        new(Shape.Cut(paint, 6, (1.06, Sunk), (1.06, 0), (1.06 - thickness, 0), (1.06 - thickness, Sunk)).Turn(yaw: 30));

    public static Model Tile(Paint paint) => new(Shape.Cut(paint, 6, (0.98, Sunk), (0.98, -0.02)).Turn(yaw: 30));
}
