using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.BattleServer;

/// <summary>How a bot decides.</summary>
public interface IBotMind
{
    /// <summary>Makes the most urgent move; false when nothing is left to do in this round.</summary>
    bool Move();
}

/// <summary>
/// The eyes and hands of a bot. It sees its own seat and nothing else, and acts as a player does: by the same rules, and one move
/// at a time, so that whoever looks at its board sees it being built. Pieces are named by their numbers, 0 for none; cards by
/// their units, -1 for none.
/// </summary>
/// <param name="secondsToPrepare">The length of a preparation, by which it sets its pace.</param>
public sealed partial class QMServerBotController(QMGameManager seat, int secondsToPrepare) : Component, IUpdate
{
    public const int NoPiece = 0;
    public const int NoCard = ChessPool.NoCard;

    // The most moves in a preparation. The busiest rounds need about half of them.
    private const float MovesInPreparation = 50;

    private (int ToBoard, int ToBench)? swapChessData;
    private double nextMove;
    private bool stop;

    public IBotMind? Mind { get; set; }

    public QMGameManager gameManager => seat;

    /// <summary>The round in which the bot has last sat down to think.</summary>
    public int round { get; private set; }

    public bool playerBoughtExp { get; private set; }

    /// <summary>How many cards it has bought in this round.</summary>
    public int CardsBought { get; private set; }

    public void Update()
    {
        if (!seat.IsPreparePhase || seat.isEndGame || World.Clock.Time < nextMove)
            return;

        if (round != seat.round)
            (round, stop, playerBoughtExp, CardsBought) = (seat.round, false, false, 0);
        else if (stop || (stop = Mind?.Move() != true))
            return;

        nextMove = World.Clock.Time + World.Random.Range(0.5f, 1.5f) * secondsToPrepare / MovesInPreparation;
    }

    // Every action says whether it has changed anything. One that the rules forbid has not.

    public bool BuyChess(int unitId)
    {
        bool isBought = unitId != NoCard && seat.Buy(unitId) == Purchase.Bought;
        CardsBought += isBought ? 1 : 0;
        return isBought;
    }

    public bool BuyKingExp()
    {
        bool isBought = seat.playerLevel < seat.maxLevelKing && seat.BuyExp();
        playerBoughtExp |= isBought;
        return isBought;
    }

    public bool PutChess(int instanceId, Cell cell) => seat.FindOwnPiece(instanceId) is { } piece && seat.Move(piece, cell);

    public bool SellChessOnPool(int instanceId)
    {
        if (seat.FindOwnPiece(instanceId) is { } piece)
            return seat.Sell(piece);

        if (instanceId != NoPiece)
            World.Log.Error($"Sell Target not found. InstanceId = {instanceId}");

        return false;
    }

    public void SetReplacePieceToCached(int toBoard, int toBench) => swapChessData = (toBoard, toBench);

    /// <summary>Lets the two pieces of <see cref="SetReplacePieceToCached"/> change places, once.</summary>
    public bool ReplaceChessOnBoard()
    {
        var swap = swapChessData;
        swapChessData = null;

        return swap is var (toBoard, toBench)
            && seat.FindOwnPiece(toBoard) is { } waiting && seat.chessBoard.FindPlaceWithIndex(waiting.indexPlace) is { } place
            && seat.FindOwnPiece(toBench) is { } leaving && seat.Move(leaving, place);
    }

    /// <summary>Makes the merge that <see cref="FindChessOwnedCanUpgrade"/> has found, if its copies are still there.</summary>
    public bool UpgradeChess()
    {
        var piece = seat.FindOwnPiece(upgradeData);
        upgradeData = NoPiece;

        if (piece is null || !seat.UpgradeCharacterController.CanUpgrade(piece))
            return false;

        seat.UpgradeCharacterController.RemoveAndSpawnCharacter(piece, delay: 0);
        return true;
    }

    public static int NumberOf(AIController? piece) => piece?.Object.GetNetId() ?? NoPiece;
}
