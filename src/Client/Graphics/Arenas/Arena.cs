using System.Numerics;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Board;
using Quellmark.Game.Resources.Figurines;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// The recipe of what a board stands in: its two cell colours, its light, and everything around. Places count from
/// the middle of cell (0, 0), as on the board; the surface that figurines stand on is at height 0.
/// </summary>
/// <param name="Name">As in the tables' model names.</param>
/// <param name="OwnCells">The player's half; every other cell is a shade darker.</param>
/// <param name="Bench">The trays of the bench and the round cloth in them.</param>
/// <param name="Ground">What everything stands on; it throws no shadow.</param>
/// <param name="Props">What stands around the board.</param>
public sealed record Arena(string Name, Light Light, Paint OwnCells, Paint EnemyCells, (Paint Tray, Paint Cloth) Bench, Part Ground, Part Props)
{
    /// <summary>Where shadows fall: the board, the bench and the props behind them.</summary>
    public static readonly (Vector3 Low, Vector3 High) ShadowBox = (new(-4, -0.2f, -4.5f), new(16, 4.5f, 19));

    /// <summary>Between the board's outermost cells.</summary>
    public static readonly Vector3 Middle = new(
        (BoardGeometryHexagon.spacingWidth * (BoardGeometryHexagon.COLUMN - 1) - BoardGeometryHexagon.hexOffset) / 2,
        0,
        BoardGeometryHexagon.spacingHeight * (BoardGeometryHexagon.ROW - 1) / 2);

    /// <summary>The view of a fight: the board between the interface's bars, the bench above the shop.</summary>
    public static readonly Camera Camera = new(Middle + new Vector3(0, 30.8f, -25.2f), Middle + new Vector3(0, 0, -4.7f), 42) { Near = 10, Far = 100 };

    /// <summary>All that never moves, in one mesh.</summary>
    public MeshData Cook()
    {
        var builder = new MeshBuilder(Detail.Board);
        var tile = Cut(OwnCells, 6, (1.13, -0.3), (1.13, -0.06), (1.03, 0.02));

        for (int row = 0; row < BoardGeometryHexagon.ROW; row++)
        {
            for (int column = 0; column < BoardGeometryHexagon.COLUMN; column++)
            {
                var paint = row < BoardGeometryHexagon.ROW / 2 ? OwnCells : EnemyCells;
                var place = BoardGeometryHexagon.PointFromGrid(new Cell(column, row), Vector3.Zero);
                Add(tile.In((column + row) % 2 == 0 ? paint : paint.Darker(0.09)).Turn(yaw: 30).At(place.X, 0, place.Z));
            }
        }

        var tray = Part.Of(
            Box(Bench.Tray, 1.72, 0.3, 1.72, 0.12).At(0, -0.13, 0),
            Turned(Bench.Cloth, (0.76, 0), (0.74, 0.035), (0.7, 0.04)));

        for (int i = 0; i < PlacePutChess.Count; i++)
            Add(tray.At(PlacePutChess.PointOf(i).X, 0, PlacePutChess.PointOf(i).Z));

        Add(Ground);
        Add(Props);
        var mesh = builder.Build();
        Openness.Fill(mesh, 0.35f);
        return mesh;

        void Add(Part part)
        {
            foreach (var solid in part.Solids)
                builder.Add(solid, Joint.Root);
        }
    }

    public MeshData CookShadows()
    {
        var builder = new MeshBuilder(Detail.Shadow);

        foreach (var solid in Props.Solids)
            builder.Add(solid, Joint.Root);

        return builder.Build();
    }
}
