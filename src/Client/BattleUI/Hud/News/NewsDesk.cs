using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// All that is told over the opponent's half, one below the other: the lanes of notices, what a lost fight has cost, a winning
/// streak, and the last lines of chat.
/// </summary>
public sealed class NewsDesk : Column
{
    private const float Air = 12;

    private readonly MainGameUI screen;
    private readonly Column news = new() { Width = Length.Fill, Gap = Air, Align = Anchor.Top, Margin = new Edges(0, 8, 0, 0) };

    public NewsDesk(MainGameUI screen)
    {
        this.screen = screen;
        IgnoresPointer = true;
        news.Add(new LossNote(screen.View));
        news.Add(screen.matchInfo.winStreakNoti);
        news.Add(screen.QuickChatManager.LayoutController);
        Add(new QuickNotifyManager());
        Add(news);
    }

    /// <summary>Something stands below the lanes.</summary>
    public bool HasNews => news.Children.Any(static place => place.Children.Count > 0);

    // They step down while a shop hangs over the board, which would hide them.
    protected override void Update(float seconds)
    {
        var shop = screen.Shop;
        float way = !screen.HasTray && shop.isShopOpen ? shop.chessShop.Bounds.Bottom + Air - ToCanvas(news.Bounds.From).Y : 0;
        news.Offset = new Vector2(0, Ease.Towards(news.Offset.Y, way, halfLife: 0.05f, seconds));
    }
}
