using System.Numerics;
using Quellmark.Client.BattleUI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tutorial;

/// <summary>
/// The tutorial's scene: the battle screen on a seat that keeps its own time, the bots at the other boards, and the switches by which
/// a script says what the player may touch.
/// </summary>
public sealed partial class TutorialTable : Component
{
    private static readonly Vector3 outOfSight = new(0, -100, 0);

    private readonly List<QMGameManager> bots = [];
    private readonly HashSet<AIController> untouchable = [];
    private readonly GameTables before;

    private TutorialTable(MainGameUI screen, GameTables before) => (Screen, this.before) = (screen, before);

    public MainGameUI Screen { get; }

    public QMGameManager Seat => Screen.gameManager;

    /// <summary>The bots, then the player.</summary>
    public IEnumerable<QMGameManager> userManagers => bots.Append(Seat);

    /// <summary>A round has been laid out.</summary>
    public bool IsLaid { get; set; }

    public bool CanLock { get; set; }

    public bool CanBuyExp { get; set; }

    public bool CanToggleShop { get; set; } = true;

    /// <summary>The button that calls the fight is there.</summary>
    public bool ShowsSkipBtn { get; set; }

    public bool CanPressSkipBtn { get; set; }

    /// <summary>A press into the void closes neither shop nor panel.</summary>
    public bool isBlockClickCloseShop
    {
        get => Screen.Selector.isBlockClickCloseShop;
        set => Screen.Selector.isBlockClickCloseShop = value;
    }

    public static void Build(World world)
    {
        var before = QMConfigManager.Tables;
        QMConfigManager.LoadBuiltIn();
        var screen = MainGameUI.Build(world, SeatRole.Offline, seat => seat.isAutoInitRound = false);
        var table = new SceneObject(nameof(TutorialTable)).Add(new TutorialTable(screen, before));

        TutorialEntity.Instance?.Table = table;
        ScreenTargets.MarkBattle(screen);
    }

    public static int[] DrawFromPool(QMGameManager seat) => seat.PoolData.DrawChessPieces(
        seat.playerLevel, ChessPool.ShopSize, seat.roundInfo.drawChesses, ChessPool.SSRInfo.None, seat.IgnoredBuyingChessIds,
        seat.GetChessThreeStarIds());

    public QMGameManager? GetUserManagerByID(string? id) => userManagers.FirstOrDefault(seat => seat.MessageFilter == id);

    /// <summary>Seats them once; each name is also an address on the bus and a player's id.</summary>
    public void CreateBot(IEnumerable<string> names)
    {
        if (bots.Count > 0)
            return;

        foreach (string name in names)
        {
            var bot = Seats.Build(World, name, SeatRole.Offline, isBot: true, position: outOfSight);

            (bot.UpgradeCharacterController.IsTutorial, bot.playerGold) = (true, 0);
            bot.Object.Add(new TutorialBotController(bot));
            bots.Add(bot);
        }
    }

    /// <summary>Takes the opponent's board for this round's fight.</summary>
    public void ChooseOpponents()
    {
        Seat.listEnemy = [];

        if (GetUserManagerByID(Seat.currOpponentId) is not { IsBot: true } opponent)
        {
            World.Log.Error($"The opponent {Seat.currOpponentId} is none of the bots.");
            return;
        }

        foreach (var (cell, piece) in opponent.piecesManager.chessPlayerOwnedOnBoard.Where(stand => stand.Value.Exists()))
            Seat.listEnemy.Add(new PiecesInfo(piece.Home.Id, piece.Home.Star, cell));
    }

    /// <summary>The player list: he himself in front, then these.</summary>
    public void LoadFakeLeaderboard(IEnumerable<LeaderBoardInfo> others)
    {
        const int noStreak = 0;
        List<(PlayerModel, int, int, int)> rows =
            VNPlayersManager.PlayerMe is { } me ? [(me, Seat.playerHP, Seat.playerLevel, noStreak)] : [];

        foreach (var row in others)
        {
            if (GetUserManagerByID(row.name) is { } bot && VNPlayersManager.Instance.GetPlayerModelByID(row.name) is { } player)
            {
                player.Statistics.Rank = row.rank;
                rows.Add((player, row.hp, bot.playerLevel, noStreak));
            }
            else
            {
                World.Log.Error($"{row.name} of the player list is none of the bots.");
            }
        }

        Screen.matchInfo.Fill(rows);
    }

    public void ShowAllOthersOut() =>
        LoadFakeLeaderboard(
            [.. Screen.matchInfo.Rows.Where(row => row.Visible && !row.IsMe).Select(row => new LeaderBoardInfo { name = row.playerId })]);

    /// <summary>Neither the panel of king and piece nor the sell zone answers to what the hand does with a piece.</summary>
    public void HoldPanel(bool isHeld) => Screen.botInfo.ShowChessInfoCustomAction = isHeld ? () => { } : null;

    protected override void Created()
    {
        Restrict(Screen.Shop.lockToggle, () => CanLock);
        Restrict(Screen.Shop.btnBuyExp, () => CanBuyExp);
        Restrict(Screen.Shop.toggleShowPickChess, () => CanToggleShop);
        Restrict(Screen.skipBtn, () => CanPressSkipBtn);
        Screen.skipBtn.VisibleWhen = () => ShowsSkipBtn && Seat.IsPreparePhase;

        // Nobody is there to look in on.
        Screen.View.ViewBoard = null;
        Screen.Selector.MayPick = piece => !untouchable.Contains(piece);

        static void Restrict(Control control, Func<bool> isAllowed)
        {
            var isEnabled = control.Enabled;

            control.Enabled = () => isAllowed() && isEnabled?.Invoke() != false;
        }
    }

    /// <summary>The lessons' prices end with them.</summary>
    protected override void Destroyed() => World.Set(before);
}
