using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>Sells a piece without any question. <see cref="QMGameManager.Sell"/> has checked that it may be sold.</summary>
public sealed class SellChessBeSelected(QMGameManager gameManager)
{
    /// <summary>Everybody hears of the sale while the piece is still there.</summary>
    public void Execute(AIController? piece)
    {
        if (!piece.Exists())
            return;

        gameManager.Post(MessageType.OnSellChessSucces, new ChessInfo<AIController>(piece));
        piece.Object.Destroy();

        if (!gameManager.IsOwnBoard)
            return;

        QMAnalytic.SellChess(piece.Home.Id.ToString(CultureInfo.InvariantCulture));
        gameManager.Post(MessageType.OnRefreshUIRankUp, delay: MessageBus.NextUpdate);
    }
}
