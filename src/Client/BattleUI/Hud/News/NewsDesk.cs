using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// What is told over the opponent's half, one below the other: what a lost fight has cost, for whom the player waits, a winning
/// streak, and the last lines of chat.
/// </summary>
public sealed class NewsDesk : Column
{
    private const float ScaleWhenCramped = 0.72f, AirInPanel = 26;

    private readonly MainGameUI screen;
    private readonly LossNote loss;
    private readonly Column news = new() { Width = Length.Fill, Align = Anchor.Top, Pivot = Anchor.Top };

    public NewsDesk(MainGameUI screen)
    {
        this.screen = screen;
        news.Add(loss = new LossNote(screen.View, hasRoom: () => !screen.IsFarHalfTaken));
        news.Add(new WaitingNote(screen, isHeldBack: () => loss.IsTelling));
        news.Add(screen.matchInfo.winStreakNoti);
        news.Add(screen.QuickChatManager.LayoutController);
        Add(news);
    }

    /// <summary>It reaches down to this line of the canvas.</summary>
    public float Bottom => news.ToCanvas(news.Size).Y;

    protected override void Update(float seconds)
    {
        var (top, scale) = FreePlace();

        screen.botInfo.kingInfo.IsFootTaken = screen.Shop.HangsOverBoard && !screen.IsWide && news.Size.Y > 0;
        news.Offset = new Vector2(0, Ease.Towards(news.Offset.Y, top - Bounds.Y, halfLife: 0.05f, seconds));
        news.Scale = new Vector2(Math.Abs(news.Scale.X - scale) < 0.002f ? scale : Ease.Towards(news.Scale.X, scale, 0.05f, seconds));
    }

    /// <summary>Below whatever hangs over the board and would hide the news.</summary>
    private (float Top, float Scale) FreePlace()
    {
        var (shop, panel) = (screen.Shop, screen.botInfo);

        if (panel.HangsOverBoard)
            return (panel.Foot, ScaleWhenCramped);

        if (!shop.HangsOverBoard)
            return (Bounds.Y, 1);

        float footOfShop = shop.chessShop.Bounds.Bottom;

        if (screen.IsWide)
            return (footOfShop + QuickNotifyManager.HeightOfLanes, 1);

        // In an upright window the own pieces begin right below the shop. Only the foot of the king's panel has room, unless it tells of
        // a piece.
        return panel.ShowChessInfo
            ? (footOfShop, ScaleWhenCramped)
            : (screen.Arrangement!.Info.Bottom - AirInPanel - news.Size.Y, 1);
    }
}
