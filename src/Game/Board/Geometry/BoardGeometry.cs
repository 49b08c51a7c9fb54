using System.Numerics;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>
/// A coarse grid of 8 x 8 oblong fields, 2 wide and 3 deep. No board is built on it: effects that link two units
/// measure with it how far these have drifted apart.
/// </summary>
public static class BoardGeometry
{
    public const float sizeWidthOfGrid = 2;
    public const float sizeHeightOfGrid = 3;

    private const int fields = 8;

    /// <summary>The same value as that of the hexagon board, so that either geometry can be asked whether a cell was found.</summary>
    public static readonly Cell EMPTY_GRID = BoardGeometryHexagon.EMPTY_GRID;

    /// <summary>The field under a point of the scene, wherever boards stand there; <see cref="EMPTY_GRID"/> outside.</summary>
    public static Cell GridFromPoint(Vector3 point)
    {
        const float right = (fields - 0.5f) * sizeWidthOfGrid;
        const float far = (fields - 0.5f) * sizeHeightOfGrid;

        if (!(point.X >= -sizeWidthOfGrid / 2 && point.X <= right && point.Z >= -sizeHeightOfGrid / 2 && point.Z <= far))
            return EMPTY_GRID;

        // One unit is added on both axes, though half a field is one and a half units deep.
        int column = (int)MathF.Floor((point.X + 1) / sizeWidthOfGrid);
        int row = (int)MathF.Floor((point.Z + 1) / sizeHeightOfGrid);
        return new Cell(Math.Clamp(column, 0, fields - 1), Math.Clamp(row, 0, fields - 1));
    }
}
