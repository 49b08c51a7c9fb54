using Quellmark.Client.BattleUI;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Harness;

/// <summary>A way of playing a whole match through the battle screen. It knows what the screen shows, and has only the hand.</summary>
public abstract class Temper(Player player)
{
    private const double LongestMatch = 2 * 3600;

    // A move takes about half a second, and the server's clock is a little ahead.
    private const int LastSafeSecond = 2;

    private bool isRunningOut;

    /// <summary>Hears of every preparation twice, while nothing moves: before he has done anything in it, and when he is done.</summary>
    public Action? Resting { get; set; }

    public bool IsOver => player.Ask(() => MainGameUI.Instance is not { } screen || screen.gameManager.isEndGame
        || screen.gameManager.IsEndGamePhase || QMBattleClient.Instance is not { IsEndGame: false });

    protected Player Player => player;

    protected QMGameManager Table => player.Table;

    protected List<AIController> Bench => Table.chessBoard.GetAffected();

    protected List<AIController> Board => Table.piecesManager.OwnOnBoard();

    protected IEnumerable<ChessPoolInfoComp> Cards => player.Screen.Shop.poolComp.Where(card => !card.IsSold);

    // The countdown stands at 0 until it begins.
    private bool HasTime => !IsOver && Table is { IsPreparePhase: true, intCountdown: 0 or > LastSafeSecond } && !isRunningOut;

    /// <summary>Plays until his king has fallen or won, or until a round begins that is not wanted any more.</summary>
    public void PlayMatch(int lastRound = int.MaxValue)
    {
        for (double end = player.World.Clock.Seconds + LongestMatch; !IsOver && Table.round <= lastRound;)
        {
            if (player.World.Clock.Seconds > end)
                throw new StuckException($"{player} has played for hours, and is in round {Table.round}.");

            if (Table.IsPreparePhase)
                Prepare();
            else
                Idle();
        }
    }

    /// <summary>Does one thing in a preparation; false when there is nothing more that he wants.</summary>
    protected abstract bool Move();

    /// <summary>Lets a moment pass in which he has nothing to prepare.</summary>
    protected virtual void Idle() => player.Wait(0.5);

    protected bool Buy(ChessPoolInfoComp card)
    {
        ShowShop();
        player.Press(card);
        return Settle();
    }

    protected bool Press(string button)
    {
        ShowShop();
        player.Press(button);
        return Settle();
    }

    protected bool Put(AIController piece, Cell cell)
    {
        HideShop();
        player.Drag(player.PointOf(piece), player.Cell(cell.X, cell.Y));
        return Settle();
    }

    protected bool Sell(AIController piece)
    {
        HideShop();
        player.Drag(player.PointOf(piece), player.Screen.Sell.Bounds.Center);
        return Settle();
    }

    private void Prepare()
    {
        int round = Table.round;
        isRunningOut = false;
        Rest(seconds: 2.4);

        while (HasTime && Move())
            isRunningOut = Table.intCountdown is > 0 and <= LastSafeSecond;

        Rest(seconds: 1);

        while (!IsOver && Table.IsPreparePhase && Table.round == round)
            Idle();
    }

    private void Rest(double seconds)
    {
        player.Wait(seconds);

        if (HasTime)
            Resting?.Invoke();
    }

    private void ShowShop()
    {
        if (!player.Screen.Shop.isShopOpen)
            player.Press("ShopToggle");
    }

    private void HideShop()
    {
        if (player.Screen is not { version: not CanvasVersion.V1, Shop.isShopOpen: true })
            return;

        player.Press("ShopToggle");
        player.Wait(0.1);
    }

    /// <summary>Waits until every piece can be seen and stands still.</summary>
    private bool Settle()
    {
        player.Wait(0.1);
        player.WaitUntil(
            () => IsOver || Table.IsBoardBusy
                || Table.OwnPieces.TrueForAll(piece => piece.IsActive && !PieceMover.Of(piece.Object).IsMoving),
            "his pieces to stand still");
        return true;
    }
}
