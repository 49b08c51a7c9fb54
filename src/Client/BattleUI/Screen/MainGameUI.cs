using System.Numerics;
using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>The layouts of the battle screen: V1 keeps its cards in a tray, in all others the shop opens over the board.</summary>
public enum CanvasVersion { None, V1, V2 }

/// <summary>
/// The battle screen. It keeps nothing of the match: its widgets ask the seat for what they show, and all that the player does
/// goes through the seat's own operations. Where things stand is said by an <see cref="Arrangement"/>.
/// </summary>
public sealed partial class MainGameUI : Element
{
    private const float SecondsInTheDark = 0.5f;

    private readonly World world;
    private readonly List<(Element Element, Func<Arrangement, Rect> Place)> placed = [];

    private MainGameUI(World world, SeatRole role, Action<QMGameManager>? arrange)
    {
        this.world = world;
        Name = nameof(MainGameUI);
        Width = Height = Length.Fill;
        IsTutorial = SceneName.IsTutorialScene;
        version = IsTutorial ? CanvasVersion.V1 : UIMainGameVersionHandler.Choose(CanvasVersion.V2, CanvasVersion.V1);
        CameraMain = new BattleCamera(world.Display.Stage);
        Stars = new QMDisplayManager(this);

        world.Set(this);
        world.Set<MatchScreen>(new Seam(this));
        gameManager = Seats.Build(world, MessageType.DefaultQMGameManager, role, arrange: arrange);
        View = new Viewpoint(gameManager);

        Selector = gameManager.chessBoard.Object.Add(new ChessSelector(this));
        gameManager.chessBoard.selector = Selector;
        Shop = new ShopBar(this);
        Sell = new SellChess(this);
        banners = new Banners(View);
        BuildTree();
        Subscribe();
    }

    /// <summary>None outside the scenes of a match.</summary>
    public static MainGameUI? Instance => World.Current.Find<MainGameUI>() is { IsDestroyed: false } screen ? screen : null;

    /// <summary>The player's own seat.</summary>
    public QMGameManager gameManager { get; }

    /// <summary>The seat whose board is on the stage: the own one, unless the player looks at somebody else's.</summary>
    public QMGameManager ShownSeat => View.Shown;

    public Viewpoint View { get; }

    public bool IsAtHome => ShownSeat == gameManager;

    public string MessageFilter => gameManager.MessageFilter;

    public CanvasVersion version { get; }

    public bool HasTray => version == CanvasVersion.V1;

    public bool IsTutorial { get; }

    /// <summary>What the player's account held when he sat down.</summary>
    public int? AccountGoldBefore { get; } = VNPlayersManager.PlayerMe?.Currency.Gold;

    public Arrangement? Arrangement { get; private set; }

    /// <summary>The window has room beside the board, and what is folded away in an upright one stands open there.</summary>
    public bool IsWide => Arrangement is { IsWide: true };

    public BattleCamera CameraMain { get; }

    public ChessSelector Selector { get; }

    public ShopBar Shop { get; }

    public SellChess Sell { get; }

    public QMDisplayManager Stars { get; }

    /// <summary>Builds the scene of a match on a battle server.</summary>
    public static void Build(World world) => Build(world, SeatRole.Own);

    /// <param name="arrange">Has the player's seat just before its set-up.</param>
    public static MainGameUI Build(World world, SeatRole role, Action<QMGameManager>? arrange = null)
    {
        using var _ = world.Enter();
        var screen = new MainGameUI(world, role, arrange);
        world.Display.SceneLayer.Add(screen);
        screen.Arrange(world.Display.Canvas.Size);
        screen.Open();
        return screen;
    }

    /// <summary>Puts a seat's arena on the stage; the counters follow. Moving <see cref="CameraMain"/> there is up to the caller.</summary>
    public void ShowSeat(QMGameManager seat)
    {
        if (seat != ShownSeat)
            Selector.UnPick();

        View.Viewed = seat == gameManager ? null : seat;
        seat.Get<ArenaManager>()!.Show();
    }

    public void PlayerClickOnSpace() => world.Bus.Post(this, MessageType.OnUserClickOnSpace);

    protected override void Update(float seconds)
    {
        if (Canvas!.Size != Arrangement?.Size || IphoneXHelperUI.NotchOf(world) != Arrangement.Notch)
            Arrange(Canvas.Size);

        CameraMain.Update(seconds);
        PlaceInfo();
        PlaceNotices();
        damage.Alpha = IsWide && QuickChatManager.IsPicking ? 0 : 1;
    }

    protected override void OnDestroyed() => world.Set(new MatchScreen());

    private void Open()
    {
        var prompts = world.Get<Prompts>();
        FrameRateSettings.GetCacheSetting();
        prompts.DestroyAllDialogsLoaded();
        prompts.FadeIn(delay: SecondsInTheDark);

        if (TournamentRun.IsPlayed && VNPlayersManager.PlayerMe?.TournamentModel.daily.curId is { } tournament)
        {
            string name = ScriptLocalization.NameOfTournament(tournament);
            prompts.AddNotifyMessage(Terms.Translate("UI_TOUR_MATCH", name), NotificationType.Alerts);
        }

        CameraMain.ZoomIn(delay: SecondsInTheDark);

        // For those who have come without a wait: from a party, to the tutorial, back into a match.
        ScheduleLoader.Instance.PreLoadAllCharacter();

        if (HasTray)
            QMAnalytic.ActionPhaseCard();
        else
            QMAnalytic.ActionPhaseClassic();
    }

    private void Arrange(Vector2 size)
    {
        var arrangement = Arrangement = new Arrangement(size, HasTray, IphoneXHelperUI.NotchOf(world));

        foreach (var (element, place) in placed)
            element.PutAt(place(arrangement));

        Synergies.PutAt(arrangement.Synergies, arrangement.PanelScale);
        Players.PutAt(arrangement.Players, arrangement.PanelScale);
        damage.PutAt(arrangement.Damage, arrangement.PanelScale);
        Shop.Arrange(arrangement);
        ChooseForms();
        CameraMain.Frame(arrangement);
        ShowSeat(ShownSeat);
    }

    /// <summary>What the seats ask of their screen.</summary>
    private sealed class Seam(MainGameUI screen) : MatchScreen
    {
        public override void Furnish(QMGameManager seat, int arenaId) =>
            seat.Object.Add(new ArenaManager(screen, seat)).LoadModelMapPlayer(arenaId);

        public override void AddPiece(AIController piece)
        {
            piece.Object.Add<BeUserControlled>();
            piece.Object.Add(new Bearing(piece));
        }

        public override void CheckGetMouseButtonUpOnReadyPhase(QMGameManager seat)
        {
            if (seat == screen.gameManager)
                screen.Selector.CheckGetMouseButtonUpOnReadyPhase();
        }

        public override void ShowCountdown(int seconds) => screen.gameManager.intCountdown = seconds;

        public override void LoadHomeKingUI(QMGameManager seat) => screen.CatchUp();

        public override void AddNewAIStar(AIController piece, float delay)
        {
            screen.Stars.AddNewAIStar(piece, delay);

            if (piece.Exists())
                ScheduleLoader.Instance.LoadCloseUp(Likeness.RecipeOf(piece.Home), piece.Home.Star);
        }

        public override void RemoveAI(AIController piece) => screen.Stars.RemoveAI(piece);

        public override void ShowMerge(List<AIController> copies, AIController merged, float seconds) =>
            MergeFlight.Begin(copies, merged, seconds);
    }
}
