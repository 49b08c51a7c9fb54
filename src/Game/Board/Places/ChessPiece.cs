using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Board;

/// <summary>One cell of a board, and who stands on it. Only the board puts somebody there.</summary>
public sealed class ChessPiece : Component
{
    private const float SecondsPerCell = 0.5f;

    private SceneObject? occupant;

    public int X { get; private set; }

    public int Y { get; private set; }

    public Cell Cell => new(X, Y);

    /// <summary>The client shows the cell's outline, as it does on the own half while a piece is dragged.</summary>
    public bool IsOutlined { get; internal set; }

    /// <summary>The piece on the cell. Who is put here learns where that is; who leaves keeps the memory.</summary>
    public SceneObject? chessObj
    {
        get => occupant.Exists() ? occupant : null;
        internal set
        {
            occupant = value;
            chessCharacter = value?.GetInChildren<BaseCharacter>();

            if (chessCharacter is not null)
                (chessCharacter.PosX, chessCharacter.PosY) = (X, Y);
        }
    }

    /// <summary>The unit that this piece is.</summary>
    public BaseCharacter? chessCharacter
    {
        get => field.Exists() ? field : null;
        private set;
    }

    internal static ChessPiece Create(SceneObject board, Cell cell)
    {
        var thing = new SceneObject(board.World, $"{cell.X}_{cell.Y}", board) { Tag = GameTag.ChessBoard };
        thing.Transform.LocalPosition = BoardGeometryHexagon.PointFromGrid(cell, Vector3.Zero);

        var piece = thing.Add<ChessPiece>();
        (piece.X, piece.Y) = (cell.X, cell.Y);
        return piece;
    }

    /// <summary>Turns the piece to where it goes: up or down the board if the row changes, else to the left or right.</summary>
    public void RotateTo(Cell from, Cell to)
    {
        if (chessObj is not { } piece || from == to)
            return;

        piece.Transform.Rotation = to.Y > from.Y ? BoardGeometryHexagon.DIR_UP
            : to.Y < from.Y ? BoardGeometryHexagon.DIR_DOWN
            : to.X > from.X ? BoardGeometryHexagon.DIR_RIGHT
            : BoardGeometryHexagon.DIR_LEFT;
    }

    /// <summary>
    /// Lets the piece, which the board has already put here, come from another cell: in an arc when somebody throws it for
    /// <paramref name="jumpDuration"/> seconds or when it is an assassin, else on foot and as fast as the unit is.
    /// </summary>
    public void VisualizeMoveTo(QMGameManager game, Cell from, Cell to, float height, float jumpDuration)
    {
        if (chessObj is not { } piece)
            return;

        Vector3 end = game.chessBoard.PointOf(to);

        if (jumpDuration > 0 || Leaps(piece))
        {
            RotateTo(from, to);
            PieceMover.Of(piece).HopTo(end, height, jumpDuration);
            return;
        }

        // A unit that cannot walk is put on its cell: the board counts it there already.
        float speed = chessCharacter?.totalAttr.movSpeed ?? 0;
        float seconds = speed > 0 ? BoardGeometryHexagon.GetDistanceGrid(from, to) * SecondsPerCell / speed : 0;
        PieceMover.Of(piece).WalkTo(end, seconds);
    }

    // Assassins leap. Those that fight by an AssassinAIBehavior do so only with their first move in a fight.
    private bool Leaps(SceneObject piece)
    {
        if (chessCharacter is not { } unit || !unit.IsClass(EClass.Assassin))
            return false;

        return piece.Get<AIController>()?.characterBTBaked?.OwnerBaseAI is not AssassinAIBehavior { isFirstTimeMove: false };
    }
}
