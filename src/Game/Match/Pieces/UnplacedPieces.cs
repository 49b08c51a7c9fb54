using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>
/// Pieces of a seat that stand neither on its board nor on its bench, until the player's client reports what becomes of them. They take no
/// part in the fight.
/// </summary>
internal sealed class UnplacedPieces(QMGameManager seat)
{
    // On a battle server: beyond the king's level, with the bench full. Their owner's client has sold them or made room, and its message
    // is still on the way.
    private readonly List<AIController> undecided = [];

    /// <summary>It was bought with the bench full, and waits for the merge that it was bought for.</summary>
    public AIController? Held { get => field.Exists() && field.Object.Tag == GameTag.Player ? field : null; set; }

    public IEnumerable<AIController> All => undecided.Where(StandsNowhere).Append(Held).OfType<AIController>();

    public bool IsUndecided(AIController piece) => undecided.Contains(piece);

    /// <summary>Takes a piece off the board for which there is no place on the bench.</summary>
    public void SetAside(AIController piece)
    {
        seat.chessBoard.ReleasePiece(piece);
        seat.piecesManager.ReleaseChess(piece);
        seat.piecesManager.SaveChessPlayerOwned();
        undecided.Add(piece);
    }

    /// <summary>They stand where they did before.</summary>
    public void Forget() => undecided.Clear();

    /// <summary>
    /// No merge has come for the held piece: it is made here. If there is none to make, the piece gets a place, or the player his gold.
    /// </summary>
    public void PutHeldAway()
    {
        if (Held is not { } piece)
            return;

        Held = null;

        if (!StandsNowhere(piece))
            return;

        if (seat.UpgradeCharacterController.PrevCheckUpgrade(piece))
            seat.UpgradeCharacterController.RemoveAndSpawnCharacter(piece, delay: 0);
        else
            seat.TakeOffBoard(piece, isUpgrade: true);
    }

    /// <summary>
    /// The next preparation begins. Undecided pieces of which nothing was reported go to the bench or back to the board, or are sold.
    /// </summary>
    public void PutUndecidedAway()
    {
        foreach (var piece in undecided.Where(StandsNowhere).ToList())
        {
            var cell = piece.Character.Cell;

            if (seat.chessBoard.IsFull && seat.piecesManager.OwnOnBoard().Count < seat.playerLevel && seat.chessBoard.IsFreeGrid(cell))
                seat.Post(MessageType.OnPutChessToBoard, new PutPieceInfo(piece.Object, cell, BoardGeometryHexagon.EMPTY_GRID));
            else
                seat.TakeOffBoard(piece, isUpgrade: true);
        }

        undecided.Clear();
    }

    private bool StandsNowhere(AIController piece) => piece.Exists() && piece.Object.Tag == GameTag.Player
        && piece.indexPlace == AIController.NotOnBench && !seat.piecesManager.listChessOnBoard.Contains(piece);
}
