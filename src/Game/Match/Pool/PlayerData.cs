using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>Restocks a player's shop where no battle server does.</summary>
public sealed class PlayerData(QMGameManager gameManager, ConfigGamePhasesRecord rules)
{
    public int Exp => gameManager.playerExp;

    public int Level => gameManager.playerLevel;

    /// <summary>At the beginning of the match.</summary>
    public int Gold { get; } = rules.startingGold;

    /// <summary>The cards that went back to the pool at the last restock.</summary>
    public int[] StockInTrade { get; private set; } = [];

    /// <summary>Listens as long as the seat does.</summary>
    internal void Subscribe() => gameManager.Listen(MessageType.OnRequestPlayerGiveBackChess, _ => OnRequestPlayerGiveBackChess());

    private void OnRequestPlayerGiveBackChess()
    {
        StockInTrade = gameManager.roundInfo.drawChesses;
        gameManager.UpdateIgnoreChess(StockInTrade);

        var request = new ChessPool.RerollRequest(StockInTrade, Level, ChessPool.ShopSize, ChessPool.SSRInfo.DefaultInfo);
        gameManager.World.Bus.Post(gameManager, MessageType.OnReroll, request);
    }
}
