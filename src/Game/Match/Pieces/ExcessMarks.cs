using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>The red marks under the pieces that are too many for the king's level, and will have to leave the board.</summary>
internal sealed class ExcessMarks(QMGameManager seat)
{
    private const float SecondsBeforeMarking = 0.1f;

    private readonly List<SceneObject> listRedHighlight = [];

    /// <summary>Sets them anew in a moment: when the move that asks for it is complete.</summary>
    public void Renew()
    {
        if (seat.IsOwnBoard && !seat.IsBoardBusy)
            seat.WaitTimeFor(SecondsBeforeMarking, Set);
    }

    public void Clear()
    {
        foreach (var mark in listRedHighlight)
            mark.Destroy();

        listRedHighlight.Clear();
    }

    private void Set()
    {
        if (seat.IsBoardBusy)
            return;

        Clear();

        foreach (var piece in seat.ExcessPieces())
        {
            var cell = seat.chessBoard.GetPiece(piece.Character.Cell).Object;

            if (seat.Shown?.HangEffect(QM_POOL.RED_HIGHLIGHT, cell, new Vector3(0, 0.06f, 0), localScale: 1) is { } mark)
                listRedHighlight.Add(mark);
        }
    }
}
