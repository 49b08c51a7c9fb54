using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.Game.Match;

// The numbers by which both ends of a link name the pieces of this seat. Other seats may have the same, by chance or on purpose.
public partial class QMGameManager
{
    /// <summary>The piece with a number, on the bench, on the board or nowhere yet, or null.</summary>
    public SceneObject? FindChessByInstanceId(int id) =>
        chessBoard.FindPutObjectWithNetInstanceId(id) ?? piecesManager.GetChessByNetworkInstanceId(id)?.Object
        ?? Unplaced.FirstOrDefault(piece => piece.Object.GetNetId() == id)?.Object;

    /// <summary>The same among the pieces that the player owns: no enemy, and nothing that a skill has called.</summary>
    public AIController? FindOwnPiece(int id) =>
        FindChessByInstanceId(id)?.Get<AIController>() is { Object.Tag: GameTag.Player, IsGuest: false } piece ? piece : null;

    /// <summary>A new piece may have this number: no piece of the seat has it, nor one that waits to be merged into being.</summary>
    public bool IsFreeNetId(int id) => id is not (0 or -1) && FindChessByInstanceId(id) is null
        && UpgradeCharacterController?.QueueRequest.Any(merge => merge.ModelUpgade.Object.GetNetId() == id) != true;

    /// <summary>
    /// Gives a piece the number that the other end has for it. False for a number that is none or belongs to another piece.
    /// </summary>
    public bool TrySetNetId(SceneObject piece, int id)
    {
        if (!IsFreeNetId(id) && FindChessByInstanceId(id) != piece)
            return false;

        piece.SetNetId(id);
        return true;
    }

    /// <summary>A new piece of this seat that looks at the other side. It stands nowhere and is not set up for a fight.</summary>
    public AIController CreatePiece(CharacterData definition, string tag)
    {
        var piece = Modeling.LoadPiece(World, definition, tag);

        // It is born with a number of its own. Pieces that came back after a lost connection have theirs from an earlier
        // program, which may have drawn the same.
        while (FindChessByInstanceId(piece.Object.GetNetId()) is not null)
            piece.Object.SetNetId(World.Random.Range(1, int.MaxValue));

        Adopt(piece, definition, tag);
        return piece;
    }

    private void Adopt(AIController piece, CharacterData definition, string tag)
    {
        bool isNew = piece.gameManager != this;
        piece.Object.Tag = tag;
        piece.gameManager = this;
        piece.SetUp(definition);
        piece.Transform.Rotation = tag == GameTag.Player ? BoardGeometryHexagon.DIR_UP : BoardGeometryHexagon.DIR_DOWN;

        if (!isNew)
            return;

        Shown?.Animate(piece);
        Screen?.AddPiece(piece);
    }
}
