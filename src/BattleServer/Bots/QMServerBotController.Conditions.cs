using Quellmark.Game.Board;
using Quellmark.Game.Core;
using Quellmark.Game.Units;

namespace Quellmark.BattleServer;

// What a bot has, and what it can afford.
public partial class QMServerBotController
{
    /// <summary>By their places.</summary>
    public List<AIController> Bench => seat.chessBoard.GetAffected();

    public List<AIController> Board => seat.piecesManager.OwnOnBoard();

    /// <summary>The units on offer, in the order of the cards.</summary>
    public List<UnitInfoData> Shop => [.. seat.roundInfo.drawChesses.Select(UnitOf).OfType<UnitInfoData>()];

    public int Gold => seat.playerGold;

    public int CountChessPlayerOwned => CountOnBench + CountOnBoard;

    private int CountOnBench => seat.chessBoard.CountPlacesPutChessIn;

    private int CountOnBoard => seat.piecesManager.CountPlayerChessOnBoard;

    public bool CheckCanBuyChessWithId(int unitId) => UnitOf(unitId)?.cost <= Gold;

    public bool CheckCanBuyKingExp() => Gold >= seat.expBundleCost;

    /// <summary>Nobody asks this as yet: whether the next purchase of experience brings a level.</summary>
    public bool CheckNextBuyExpLevelUp() => seat.playerExp + seat.expBundle >= seat.ExpNeeded;

    public bool IsBuyExpMakeLowGold(int lowGold) => Gold - seat.expBundleCost <= lowGold;

    /// <summary>Nobody asks this as yet: whether gold for a card is left after buying experience.</summary>
    public bool CheckCanBuyChessAfterBuyExp() => Shop.Exists(card => card.cost <= Gold - seat.expBundleCost);

    public bool CheckCanPutChess() => CountOnBoard < seat.playerLevel;

    public bool IsFullChessOnBoard() => !CheckCanPutChess();

    public bool IsLevelLargerNumChessOwned() => CountChessPlayerOwned < seat.playerLevel;

    public bool IsFullChessOnPool() => CountOnBench >= PlacePutChess.Count;

    public bool CheckFreeSlotPool() => !IsFullChessOnPool();

    public bool HasChessInPool() => CountOnBench > 0;

    public bool HasChessInShop() => Shop.Count > 0;

    /// <summary>The piece remembered on the bench has more stars than that on the board, or costs more. Both are forgotten.</summary>
    public bool CheckCompareChesses()
    {
        var (onBoard, onBench) = (objectCompareOnBoard?.Home, objectCompareOnPool?.Home);
        objectCompareOnBoard = objectCompareOnPool = null;
        return onBoard is not null && onBench is not null && (onBoard.Star < onBench.Star || onBoard.Cost < onBench.Cost);
    }

    private static UnitInfoData? UnitOf(int unitId) => QMConfigManager.Tables.configUnitData.GetConfigById(unitId);
}
