using System.Globalization;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Merge;

/// <summary>A sale that is not in question any more; <see cref="QMGameManager.Sell"/> asks first whether it may be.</summary>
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
