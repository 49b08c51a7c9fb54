using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>Gives a seat of a battle server what it would take many rounds to get. The books of the pool no longer add up.</summary>
public static class Staging
{
    extension(QMGameManager seat)
    {
        public void PutOnBoard(int unit, int star, int column, int row)
        {
            seat.SpawnACharacter(unit, star, GameTag.Player, new Cell(column, row));
            seat.piecesManager.SaveChessPlayerOwned();
        }

        /// <summary>On the first free place.</summary>
        public void PutOnBench(int unit, int star = 1) =>
            seat.chessBoard.PutPieceToPlace(
                seat.CreatePiece(new CharacterData(unit, star), GameTag.Player).Object, seat.chessBoard.FirstFreePlace);

        public void Offer(params int[] units) => seat.roundInfo.drawChesses = units;

        /// <summary>Fills the board up to so many pieces with different units of any star.</summary>
        public void GiveArmy(int size)
        {
            int[] units = [.. seat.PoolData.LevelByChess.Keys.Where(unit => unit != ChessPool.IO)];
            seat.World.Random.Shuffle(units);

            for (int i = seat.piecesManager.OwnOnBoard().Count; i < size; i++)
            {
                var cell = seat.chessBoard.FindRandomEmptyPlayerGrid();
                seat.PutOnBoard(units[i], star: i % 5 == 4 ? 3 : 1 + i % 2, cell.X, cell.Y);
            }
        }
    }
}
