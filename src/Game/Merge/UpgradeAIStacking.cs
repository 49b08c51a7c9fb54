using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>A merged piece on its way to its place, and the copies that it waits for until their fight is over.</summary>
/// <param name="wish">Where the player's client has put the piece, on a battle server.</param>
public sealed class UpgradeAIStacking(
    QMGameManager gameManager, List<AIController> stacked, AIController merged, PutPieceInfo target, PutPieceInfo? wish = null)
{
    /// <summary>The copies that still fight.</summary>
    public IReadOnlyList<AIController> AIBeStacked { get; } = stacked;

    /// <summary>The merged piece: hidden, and in no container.</summary>
    public AIController ModelUpgade { get; } = merged;

    /// <summary>Where it goes.</summary>
    public PutPieceInfo DataCaching { get; } = target;

    /// <summary>The fight is over: the copies go and the piece comes.</summary>
    public void Execute()
    {
        List<AIController> copies = [.. AIBeStacked.Where(copy => copy.Exists())];
        copies.ForEach(gameManager.TakeOutOfPlay);
        MergeShow.DestroyAffectiveWithIgnore(copies);
        PutChessUpgrade();
        MergeShow.SpawnEffectNewUpgradeAppear(ModelUpgade);
    }

    /// <summary>
    /// Puts the merged piece where it belongs, or on a free place if somebody else stands there by now. The put asks for
    /// the next merge check.
    /// </summary>
    internal void PutChessUpgrade()
    {
        var board = gameManager.chessBoard;
        var put = wish is { } wanted && IsFree(wanted) ? wanted
            : IsFree(DataCaching) ? DataCaching
            : board.FirstFreePlace is { } place ? PutPieceInfo.OnBench(null, place)
            : new PutPieceInfo(null, board.FindEmptySquaresInPlayerSide()?.Cell ?? DataCaching.gridPoint, BoardGeometryHexagon.EMPTY_GRID);

        if (put.place is null)
        {
            gameManager.Post(MessageType.OnPutChessToBoard,
                new PutPieceInfo(ModelUpgade.Object, put.gridPoint, put.gridPoint, isUpgrade: true));
        }
        else
        {
            gameManager.Post(MessageType.OnPutChessToPool, PutPieceInfo.OnBench(ModelUpgade.Object, put.place) with { isUpgrade = true });
        }
    }

    private bool IsFree(PutPieceInfo put) => put.place is { } place
        ? place.Chess is null
        : gameManager.IsBoardOpen && CellSet.OwnHalf.Contains(put.gridPoint) && gameManager.chessBoard.IsFreeGrid(put.gridPoint);
}
