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

    // They step down while something hangs over the board that would hide them. In an upright window the own pieces begin right below
    // a shop, so they go on to the foot of the king's panel; only while that tells of a piece, or hangs there itself, do they squeeze in.
    protected override void Update(float seconds)
    {
        var shop = screen.Shop;
        var (top, scale) = screen.botInfo.HangsOverBoard ? (screen.botInfo.Foot, ScaleWhenCramped)
            : !shop.HangsOverBoard ? (Bounds.Y, 1)
            : screen.IsWide ? (shop.chessShop.Bounds.Bottom + QuickNotifyManager.HeightOfLanes, 1)
            : screen.botInfo.ShowChessInfo ? (shop.chessShop.Bounds.Bottom, ScaleWhenCramped)
            : (screen.Arrangement!.Info.Bottom - AirInPanel - news.Size.Y, 1);

        screen.botInfo.kingInfo.IsFootTaken = shop.HangsOverBoard && !screen.IsWide && news.Size.Y > 0;
        news.Offset = new Vector2(0, Ease.Towards(news.Offset.Y, top - Bounds.Y, halfLife: 0.05f, seconds));
        news.Scale = new Vector2(Math.Abs(news.Scale.X - scale) < 0.002f ? scale : Ease.Towards(news.Scale.X, scale, 0.05f, seconds));
    }
}
