using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

// The formation to which the player's pieces return after every fight.
public partial class ChessManager
{
    /// <summary>Where the player has put his pieces.</summary>
    public Dictionary<Cell, AIController> chessPlayerOwnedOnBoard { get; } = [];

    /// <summary>Remembers the formation as it stands. During a fight nothing changes: the pieces are anywhere then.</summary>
    public void SaveChessPlayerOwned()
    {
        if (GameManager is not ({ gamePhase: GamePhase.PREPARE or GamePhase.READY } or { isWaitingPhase: true }))
            return;

        chessPlayerOwnedOnBoard.Clear();

        foreach (var unit in listChessOnBoard)
        {
            if (unit.Exists() && unit.Object.Tag == GameTag.Player)
                chessPlayerOwnedOnBoard[unit.Character.Cell] = unit;
        }
    }
}
