using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// At the end of a preparation a seat closes its board: it fits the number of pieces to the king's level. The battle server does so first,
// and moves that the player made before he heard of it still arrive. They are made on the board as it was before closing, which is then
// closed again, so that both ends have the same army.
public partial class QMGameManager
{
    private readonly UnplacedPieces unplaced;
    private Lineup? beforeClosing;

    /// <inheritdoc cref="UnplacedPieces"/>
    public IEnumerable<AIController> Unplaced => unplaced.All;

    /// <inheritdoc cref="UnplacedPieces.Held"/>
    public AIController? HeldPiece => unplaced.Held;

    /// <summary>Takes pieces off the board, or fills it from the bench, until there are as many as the king has levels.</summary>
    public void CloseBoard()
    {
        beforeClosing = new Lineup(this);
        ActionWithExcessChessPiece();
        AutoFillChess();
    }

    /// <summary>On a battle server, in READY: something that the player did when he was still preparing.</summary>
    internal void DoBeforeClosing(Action action)
    {
        beforeClosing?.Restore();
        unplaced.Forget();
        gamePhase = GamePhase.PREPARE;

        try
        {
            action();
        }
        finally
        {
            gamePhase = GamePhase.READY;
            CloseBoard();
        }
    }

    /// <inheritdoc cref="UnplacedPieces.PutHeldAway"/>
    public void PutHeldPieceAway()
    {
        // In READY it waits: a late action would take the board back to what it was, and the merge with it.
        if (!IsReadyPhase)
            unplaced.PutHeldAway();
    }
}
