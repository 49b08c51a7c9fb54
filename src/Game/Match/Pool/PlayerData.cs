using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Match;

/// <summary>A player's level and experience as they were announced. It restocks the shop where no battle server does.</summary>
public sealed class PlayerData(QMGameManager gameManager, ConfigGamePhasesRecord rules)
{
    public int Exp { get; private set; } = rules.startingExp;

    public int Level { get; private set; } = rules.startingLevel;

    /// <summary>At the beginning of the match.</summary>
    public int Gold { get; } = rules.startingGold;

    /// <summary>The cards that went back to the pool at the last restock.</summary>
    public int[] StockInTrade { get; private set; } = [];

    /// <summary>Listens as long as the seat does, and to that seat alone: the level of a viewed board is not the player's.</summary>
    internal void Subscribe()
    {
        gameManager.Listen(MessageType.OnRequestPlayerGiveBackChess, OnRequestPlayerGiveBackChess);
        gameManager.Listen<int>(MessageType.OnChangeLevel, level => Level = level);
        gameManager.Listen<int>(MessageType.OnChangeExp, exp => Exp = exp);
    }

    private void OnRequestPlayerGiveBackChess(Message message)
    {
        StockInTrade = gameManager.roundInfo.drawChesses;
        gameManager.UpdateIgnoreChess(StockInTrade);

        var request = new ChessPool.RerollRequest(StockInTrade, Level, ChessPool.ShopSize, ChessPool.SSRInfo.DefaultInfo);
        gameManager.World.Bus.Post(gameManager, MessageType.OnReroll, data: request);
    }
}
