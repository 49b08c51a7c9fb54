using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// Plays a bot's preparations, one move a second: it fills its bench with cheap pieces, and then puts up the best of them.
/// It is not charged for them, or one coin a round would buy it nothing.
/// </summary>
public sealed class TutorialBotController(QMGameManager gameManager) : Component, IUpdate
{
    private const float updateInterval = 1;

    private float currUpdate;

    public static IReadOnlyList<int> unitChess { get; } = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11];

    public bool IsFreeSlotPool => !gameManager.chessBoard.IsFull;

    public bool CanPutChess => gameManager.piecesManager.listChessOnBoard.Count < gameManager.playerLevel;

    public void Update()
    {
        if (!gameManager.IsPreparePhase || (currUpdate += World.Clock.DeltaTime) < updateInterval)
            return;

        currUpdate = 0;

        if (gameManager.playerGold >= 1 && IsFreeSlotPool)
            BuyChess();
        else
            PutChess();
    }

    private void BuyChess()
    {
        int id = unitChess[World.Random.Range(0, unitChess.Count)];
        var piece = gameManager.CreatePiece(new CharacterData(id, 1), GameTag.Player);

        World.Bus.Post(
            this, MessageType.OnBuyChessSuccess, new BuyChessInfo(piece.Object, id, gameManager.playerGold), gameManager.MessageFilter);
    }

    private void PutChess()
    {
        if (CanPutChess && FindChessWithHighestStarInPool() is { } piece)
            gameManager.Move(piece, gameManager.chessBoard.FindRandomEmptyPlayerGrid());
    }

    private AIController? FindChessWithHighestStarInPool() =>
        gameManager.chessBoard.GetAffected().GroupBy(piece => piece.Home.Star).MaxBy(equals => equals.Key) is { } best
            ? World.Random.Pick(best.ToArray())
            : null;
}
