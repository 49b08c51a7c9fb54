using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

// The numbers by which both ends of a link name the pieces of this seat. Other seats may have the same, by chance or on purpose.
public partial class QMGameManager
{
    /// <summary>The piece with a number, on the bench or on the board, or null.</summary>
    public SceneObject? FindChessByInstanceId(int id) =>
        chessBoard.FindPutObjectWithNetInstanceId(id) ?? piecesManager.GetChessByNetworkInstanceId(id)?.Object;

    /// <summary>
    /// Gives a piece the number that the other end has for it. False for a number that is none or belongs to another piece.
    /// </summary>
    public bool TrySetNetId(SceneObject piece, int id)
    {
        if (id is 0 or -1 || (FindChessByInstanceId(id) is { } owner && owner != piece))
            return false;

        piece.SetNetId(id);
        return true;
    }

    /// <summary>A new piece, not yet set up and on no cell.</summary>
    private AIController CreatePiece(CharacterData definition, string tag)
    {
        var piece = Modeling.LoadPiece(World, definition, tag);

        // It is born with a number of its own. Pieces that came back after a lost connection have theirs from an earlier
        // program, which may have drawn the same.
        while (FindChessByInstanceId(piece.Object.GetNetId()) is not null)
            piece.Object.SetNetId(World.Random.Range(1, int.MaxValue));

        return piece;
    }
}
