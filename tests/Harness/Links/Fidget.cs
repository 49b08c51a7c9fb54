using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// Does whatever a player may do at a table, by chance and in any phase. It likes copies, so that there is much to merge.
/// </summary>
public sealed class Fidget(GameRandom random)
{
    public void Act(QMGameManager table)
    {
        var pieces = table.OwnPieces;
        var piece = pieces.Count > 0 ? random.Pick(pieces) : null;
        var cell = new Cell(random.Range(0, ChessBoardHexagon.COLUMN), random.Range(0, ChessBoardHexagon.ROW / 2));
        var place = random.Pick(table.chessBoard.PlacesPutChessIn);

        // A finger finds the board open in the preparation alone.
        bool isOpen = !table.IsBoardBusy;
        bool canLift = piece is not null && !table.IsChessPieceOnBoardReadyBattle(piece);

        _ = random.Range(0, 20) switch
        {
            < 6 => Buy(table, pieces),
            < 8 => Buy(table, pieces, place: place),
            < 10 => isOpen && Buy(table, pieces, cell),
            < 13 => isOpen && canLift && table.Move(piece!, cell),
            < 14 => isOpen && canLift && table.Move(piece!, random.Pick(pieces).Character.Cell),
            < 16 => canLift && table.Move(piece!, place),
            < 17 => canLift && table.chessBoard.IsFull && table.Sell(piece!),
            < 18 => table.playerGold > 3 && table.Reroll(),
            < 19 => table.playerGold > 5 && table.BuyExp(),
            _ => random.Range(0, 3) == 0 && Lock(table),
        };
    }

    private bool Buy(QMGameManager table, List<AIController> pieces, Cell? cell = null, PlacePutChess? place = null)
    {
        List<int> cards = [.. table.roundInfo.drawChesses];
        var copies = cards.FindAll(card => pieces.Exists(piece => piece.Home.Id == card));
        return cards.Count > 0 && table.Buy(random.Pick(copies.Count > 0 ? copies : cards), cell, place) == Purchase.Bought;
    }

    private static bool Lock(QMGameManager table)
    {
        table.World.Bus.Post(null, MessageType.OnLockDrawChess, table.MessageFilter);
        return true;
    }
}
