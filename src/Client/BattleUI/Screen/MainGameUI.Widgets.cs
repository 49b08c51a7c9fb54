/*
 * Creates the widgets round the board, hangs them into their places, and suits them to a wide or
 * an upright window. AddWidgets has to run before ArrangeWidgets, which uses what it creates.
 * ArrangeWidgets opens or folds the panels and chooses between a place beside the board and the
 * overlay for two of them. The nested habit moves the news by itself from then on.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.BattleUI;

// The widgets round the board. Each goes into its place, which has its size and stands where the arrangement says.
public partial class MainGameUI
{
    private UIBuffController synergies = null!;
    private PlayerStrip strip = null!;

    public UIBattleEffect effectControler { get; } = new();

    public BotInfoController botInfo { get; private set; } = null!;

    public UIMatchInfo matchInfo { get; private set; } = null!;

    public UIChessRoundInfo chessRoundInfoUI { get; private set; } = null!;

    public QMUserMessagesManager QuickChatManager { get; private set; } = null!;

    private void AddWidgets()
    {
        // Comes first because the player strip is built from it and the news column takes its
        // winStreakNoti.
        matchInfo = new UIMatchInfo(View);
        chessRoundInfoUI = new UIChessRoundInfo(View);
        QuickChatManager = new QMUserMessagesManager(View);

        Places.Gold.Add(new MoneyCount(View, effectControler));
        Places.Level.Add(new ExpHpComponent(View));
        Places.PieceCount.Add(new ChessCount(View));
        Places.Synergies.Add(synergies = new UIBuffController(View, effectControler));
        Places.Players.Add(strip = new PlayerStrip(matchInfo));
        Places.Damage.Add(chessRoundInfoUI.toggle);
        Places.Info.Add(botInfo = new BotInfoController(View, Sell));
        Places.Chat.Add(QuickChatManager.ToggleQuickReaction);

        var news = new Column { Width = Length.Fill, Gap = 12, Align = Anchor.Top, Margin = new Edges(0, 8, 0, 0) };
        news.Add(new LossNote(View));
        news.Add(matchInfo.winStreakNoti);
        news.Add(QuickChatManager.LayoutController);
        // Sits on the inner column, so the QuickNotifyManager above it stays where it is.
        news.Habits.Add(new BelowTheShop(this));
        Places.Notices.Add(new Column { Width = Length.Fill, IgnoresPointer = true, Children = { new QuickNotifyManager(), news } });

        Places.Overlay.Add(new UICompetitorInfo(View));
        Places.Overlay.Add(effectControler);
        Places.Overlay.Add(QuickChatManager);
    }

    private void ArrangeWidgets()
    {
        synergies.IsOpen = botInfo.IsOpen = matchInfo.IsOpen = chessRoundInfoUI.IsOpen = IsWide;
        strip.Visible = chessRoundInfoUI.toggle.Visible = !IsWide;
        // Only the upright window with a tray folds this panel; the other layouts leave it
        // unfolded.
        botInfo.Folds = !IsWide && version == CanvasVersion.V1;
        (IsWide ? Places.Players : Places.Overlay).Add(matchInfo);
        (IsWide ? Places.Damage : Places.Overlay).Add(chessRoundInfoUI);
    }

    /// <summary>Steps down while a shop hangs over the board, which would hide it.</summary>
    private sealed class BelowTheShop(MainGameUI screen) : Habit
    {
        protected internal override void Update(float seconds)
        {
            // V1 keeps its cards in a tray, so an open shop there covers no news.
            bool isHidden = screen.version != CanvasVersion.V1 && screen.Shop.isShopOpen;
            float top = Element.Parent!.ToCanvas(Element.Bounds.From).Y;
            // With the shop's bottom at 500 and the column's top at 300, the way is 500 + 12 - 300
            // = 212; without a shop over it the column returns to 0.
            float way = isHidden ? screen.arrangement!.Shop.Bottom + 12 - top : 0;
            // Half of the remaining way is covered every 0.05 seconds, so 212 has become 106 after
            // the first of them, whatever the frame rate.
            Element.Offset = new Vector2(0, Ease.Towards(Element.Offset.Y, way, halfLife: 0.05f, seconds));
        }
    }
}
