using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Meshes;
using Quellmark.Game.Board;
using Quellmark.Game.Resources.Figurines;
using Quellmark.Game.Wire;
using static Quellmark.Game.Resources.Figurines.Shape;

namespace Quellmark.Client.Graphics.Arenas;

/// <summary>
/// The recipe of what a board stands in: its two cell colours, its light, and everything around. Places count from
/// the middle of cell (0, 0), as on the board; the surface that figurines stand on is at height 0.
/// </summary>
/// <remarks>
/// A portrait window shows x from -3 to 14 and z up to 19, where the players' faces begin; a wide one shows x from -20 to
/// 32 and, beside the interface, z from -12 to 30. So the best joke stands between the kings, and the large things to the sides.
/// </remarks>
/// <param name="Name">As in the tables' model names.</param>
/// <param name="OwnCells">The player's half; every other cell is a shade darker.</param>
/// <param name="Bench">The trays of the bench and the round cloth in them.</param>
/// <param name="Ground">What everything stands on; it throws no shadow.</param>
/// <param name="Props">What stands around the board.</param>
/// <param name="Seat">What each king stands on, around the middle of its top.</param>
public sealed record Arena(
    string Name, Light Light, Paint OwnCells, Paint EnemyCells, (Paint Tray, Paint Cloth) Bench, Part Ground, Part Props, Part Seat)
{
    /// <summary>
    /// Where the kings stand in every arena: behind the board and below the players' faces, each a little turned to the
    /// other.
    /// </summary>
    public static readonly (Vector3 Position, Quaternion Rotation) OwnKing =
        (new(0, 0.4f, 14.8f), Facing(160, modelYaw: 0, modelPitch: 25));

    public static readonly (Vector3 Position, Quaternion Rotation) EnemyKing =
        (new(10, 0.4f, 14.8f), Facing(200, modelYaw: 180, modelPitch: -25));

    /// <summary>How large a king is shown there: like a piece on the board, and his recipe makes him larger than those.</summary>
    public const float KingScale = 1.5f;

    /// <summary>Between the board's outermost cells.</summary>
    public static readonly Vector3 Middle = new(
        (BoardGeometryHexagon.spacingWidth * (BoardGeometryHexagon.COLUMN - 1) - BoardGeometryHexagon.hexOffset) / 2,
        0,
        BoardGeometryHexagon.spacingHeight * (BoardGeometryHexagon.ROW - 1) / 2);

    /// <summary>The view of a fight: kings, board and bench between the players' faces and the shop, in this order.</summary>
    public static readonly Camera Camera =
        new(Middle + new Vector3(0, 33.2f, -27.6f), Middle + new Vector3(0, 0, -3.5f), 42) { Near = 10, Far = 100 };

    /// <summary>What stands far away, cut coarsely and without shadows.</summary>
    public Part Distance { get; init; } = Part.Nothing;

    /// <summary>What throws shadows although nobody sees it: the leaves of a tree above, the bars of a window.</summary>
    public Part Shades { get; init; } = Part.Nothing;

    /// <summary>Where the seat of the player's king stands.</summary>
    public Vector3 OwnSeat { get; init; } = OwnKing.Position;

    /// <summary>Below 1 where the kings have less room; whoever places them makes them smaller by as much.</summary>
    public float SeatScale { get; init; } = 1;

    /// <summary>Without a shop there is nobody to wait on a bench.</summary>
    public bool HasBench { get; init; } = true;

    public IReadOnlyList<MovingProp> Moving { get; init; } = [];

    /// <summary>Auras that never end, and their places: steam, snow, a flame.</summary>
    public IReadOnlyList<(Effect Effect, Vector3 Place)> Effects { get; init; } = [];

    /// <summary>Where shadows fall: as far as a window of this size shows props, and no further.</summary>
    public static (Vector3 Low, Vector3 High) ShadowBox(Vector2 size)
    {
        // What a wide window shows more, it shows smaller, so its shadows look as sharp as those of a narrow one.
        float wider = Math.Clamp(size.X / size.Y - 9 / 16f, 0, 1.5f);
        return (new(-4 - 13 * wider, -0.2f, -4.5f - 5 * wider), new(16 + 13 * wider, 4.5f, 19));
    }

    /// <summary>All that never moves, in one mesh.</summary>
    public MeshData Cook()
    {
        var builder = new MeshBuilder(Detail.Board);
        var tile = Cut(OwnCells, 6, (1.12, -0.05), (1.03, 0.02));

        // The cells are inlaid in dark wood, which shows in their joints and as a rim around the outer ones.
        var wood = Bench.Tray.Darker(0.55);
        var rim = Cut(wood, 6, (1.38, -0.3), (1.3, -0.03)).Turn(yaw: 30);

        for (int row = 0; row < BoardGeometryHexagon.ROW; row++)
        {
            for (int column = 0; column < BoardGeometryHexagon.COLUMN; column++)
            {
                var paint = row < BoardGeometryHexagon.ROW / 2 ? OwnCells : EnemyCells;
                var place = BoardGeometryHexagon.PointFromGrid(new Cell(column, row), Vector3.Zero);
                builder.Add(tile.In((column + row) % 2 == 0 ? paint : paint.Darker(0.09)).Turn(yaw: 30).At(place.X, 0, place.Z));

                if (row is 0 or BoardGeometryHexagon.ROW - 1 || column is 0 or BoardGeometryHexagon.COLUMN - 1)
                    builder.Add(rim.At(place.X, 0, place.Z));
            }
        }

        builder.Add(Household.Slab(wood, 2 * Middle.X, 0.1, 2 * Middle.Z).At(Middle.X, -0.085, Middle.Z));

        var tray = Part.Of(
            Box(Bench.Tray, 1.72, 0.3, 1.72, 0.12).At(0, -0.13, 0),
            Turned(Bench.Cloth, (0.76, 0), (0.74, 0.035), (0.7, 0.04)));

        for (int i = 0; HasBench && i < PlacePutChess.Count; i++)
            builder.Add(tray.At(PlacePutChess.PointOf(i).X, 0, PlacePutChess.PointOf(i).Z));

        builder.Add(Ground);
        builder.Add(Standing());
        builder.Detail = Detail.Low;
        builder.Add(Distance);
        var mesh = builder.Build().WithoutUndersides();
        ModelLightmapData.ApplyLightmap(mesh, 0.35f);
        return mesh;
    }

    /// <summary>All that throws a shadow and never moves.</summary>
    public MeshData CookShadows()
    {
        var builder = new MeshBuilder(Detail.Shadow);
        builder.Add(Standing());
        builder.Add(Shades);
        return builder.Build();
    }

    /// <summary>
    /// Turns a king's place so that he stands upright and looks this way. By himself he would look and lean as his model
    /// is told to (in degrees).
    /// </summary>
    public static Quaternion Facing(float yaw, float modelYaw, float modelPitch) =>
        Turn(yaw, 0) * Quaternion.Inverse(Turn(modelYaw, modelPitch));

    private static Quaternion Turn(float yaw, float pitch) =>
        Quaternion.CreateFromYawPitchRoll(float.DegreesToRadians(yaw), float.DegreesToRadians(pitch), 0);

    private Part SeatAt(Vector3 place) => Seat.Scale(SeatScale, 1, SeatScale).At(place);

    private Part Standing() => Part.Of(Props, SeatAt(OwnSeat), SeatAt(EnemyKing.Position));
}
