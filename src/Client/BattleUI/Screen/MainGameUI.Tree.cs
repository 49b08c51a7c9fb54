using Quellmark.Client.Resources;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

// What the screen consists of, from back to front, and what its buttons do.
public partial class MainGameUI
{
    private static readonly BoxStyle shade = new() { Color = Theme.Night.Fade(0.92f), LowerColor = Theme.Night.Fade(0) };

    // The whole window, over everything else: for what pops up, slides in or flies.
    private readonly Layer overlay = new("Overlay");

    private readonly QuickNotifyManager notices = new();

    // Holds the damage meter in a wide window, and its button in an upright one.
    private readonly Element damage = new();

    /// <summary>Holds the list of players in a wide window, and their faces in an upright one.</summary>
    public Element Players { get; } = new();

    /// <summary>Where bars and words float over the pieces.</summary>
    public Overhead can_ChessHeadBar => field ??= new Overhead(world.Display.Stage);

    /// <summary>Introduces the next opponent.</summary>
    public UICompetitorInfo Competitor => field ??= new UICompetitorInfo(View);

    /// <summary>A shop or a panel hangs where news are told otherwise.</summary>
    public bool IsFarHalfTaken => Shop.HangsOverBoard || botInfo.HangsOverBoard;

    public UIBattleEffect effectControler { get; } = new();

    public UIBuffController Synergies => field ??= new UIBuffController(View, effectControler);

    public MoneyCount moneyCount => field ??= new MoneyCount(View, effectControler);

    public ChessCount chessCount => field ??= new ChessCount(View);

    public BotInfoController botInfo => field ??= new BotInfoController(View, Sell);

    public UIMatchInfo matchInfo => field ??= new UIMatchInfo(View);

    public UIChessRoundInfo chessRoundInfoUI => field ??= new UIChessRoundInfo(View);

    public QMUserMessagesManager QuickChatManager => field ??= new QMUserMessagesManager(View);

    /// <summary>Ends the preparation of a seat that keeps its own time. It is hidden until somebody shows it.</summary>
    public Button skipBtn => field ??= new TextButton(() => Terms.Translate("UI_HUD_TO_BATTLE"), Theme.Primary, Signs.Swords)
    {
        Name = "SkipToBattle", Width = 420, Visible = false, Enabled = () => gameManager.IsPreparePhase, Pressed = OnSkipToBattleClick,
    };

    private PlayerStrip Strip => field ??= new PlayerStrip(matchInfo);

    private void BuildTree()
    {
        world.Find<ClientPresentation>()!.Overhead = can_ChessHeadBar;

        // Only a battle server knows other boards.
        var visits = gameManager.IsOfflineMode ? null : gameManager.Object.Add(new QMViewPlayerBoard(this));
        var news = new NewsDesk(this);

        Add(new BoardTouch(this));
        Add(new PortraitsAhead(View));
        Put(new Element { Box = shade, IgnoresPointer = true }, at => at.Shade);
        Add(new UICountChessInMap(View, freeFrom: () => news.Bottom));
        Add(Stars);
        Add(new MergeHints(this));
        Add(new KingPlate(this));

        if (visits is not null)
            Add(visits.Clouds);

        Add(can_ChessHeadBar);
        Add(notices);
        Put(news, at => at.News);
        AddTopBar();
        AddTray();

        if (visits is not null)
            AddVisitBar(visits);

        Add(botInfo);

        // Where the shop can take their place, they have to lie on the king's panel.
        if (!HasTray)
            Add(news);

        Put(Sell, at => at.Sell);
        Add(overlay);
        overlay.Add(QuickChatManager.PositionMine);
        Put(Competitor, at => at.Competitor, overlay);
        overlay.Add(effectControler);
        overlay.Add(QuickChatManager);
        Add(new LinkNote());
        Add(new DraggedPieceFollower(Selector, Stars, Sell));
        Put(Sell.Words, at => at.Sell);
    }

    private void AddTopBar()
    {
        Players.Add(Strip);
        damage.Add(chessRoundInfoUI.toggle);
        Add(Players);
        Add(damage);
        Put(new RoundPill(View), at => at.Round);
        Put(new PhaseBanner(new PhaseWatch(gameManager).Look) { Name = "Phase" }, at => at.Phase);
        AddCornerButtons();
    }

    private void AddTray()
    {
        Put(new Element { Name = "Tray", Box = ShopBar.Ground }, at => at.Tray);
        Add(Synergies);
        Put(new ExpHpComponent(View), at => at.Level);
        Put(moneyCount, at => at.Gold);
        Put(chessCount, at => at.PieceCount);
        Put(banners, at => at.Banner);
        Add(Shop);
        Put(QuickChatManager.ToggleQuickReaction, at => at.Chat);
    }

    /// <summary>What is folded away in an upright window stands open in a wide one.</summary>
    private void ChooseForms()
    {
        Synergies.IsOpen = botInfo.IsOpen = matchInfo.IsOpen = chessRoundInfoUI.IsOpen = IsWide;
        host?.IsOpen = IsWide;
        QuickChatManager.Corner = IsWide ? Arrangement!.Damage : null;
        Strip.Visible = !IsWide;
        chessRoundInfoUI.toggle.Visible = !IsWide && !IsTutorial; // its corner is taken there
        botInfo.Folds = !IsWide && HasTray;
        (IsWide ? Players : overlay).Add(matchInfo);
        (IsWide ? damage : overlay).Add(chessRoundInfoUI);
    }

    private void Put(Element element, Func<Arrangement, Rect> place, Element? parent = null)
    {
        placed.Add((element, place));
        (parent ?? this).Add(element);
    }

    // Beside the tray of an upright window it has no room of its own, and lies on the opponent's half as long as that is empty.
    // In a fight it is the cards that can be spared, and so it is while the far half holds the button that starts one.
    // What it tells of a card lies over no card, and where there is no tray over the buttons below rather than over gold and level.
    // A piece that is dragged has to reach the board under it.
    private void PlaceInfo()
    {
        botInfo.IsAfloat = !IsWide && HasTray && (botInfo.IsAboutCard || !ShownSeat.IsBoardBusy && !skipBtn.Visible);
        botInfo.HangsLow = botInfo.IsAfloat && ShownSeat is { IsBoardBusy: true, IsReadyPhase: false } && !skipBtn.Visible;
        var place = botInfo.IsAfloat ? Arrangement!.FarHalf : Arrangement!.Info;

        if (botInfo.HangsLow)
            place = place with { Y = Arrangement!.FootInFight - place.Height - BotInfoController.MoreForCard };
        else if (botInfo.IsAfloat && skipBtn.Visible)
            place = place with { Y = Arrangement.TutorialButtons.Bottom + Theme.Gap };

        float scale = Arrangement.PanelScale, more = botInfo.IsAboutCard ? BotInfoController.MoreForCard * scale : 0;
        float foot = botInfo.IsAboutCard && !IsWide ? Arrangement.Size.Y - 10 : place.Bottom;
        botInfo.PutAt(place with { Y = botInfo.IsAfloat ? place.Y : foot - place.Height - more, Height = place.Height + more }, scale);
        (Synergies.Card, Synergies.Taken) = IsWide && botInfo.IsAboutCard
            ? (botInfo.chessInfo.curData!.Data, Math.Max(0, Arrangement.Info.Y - botInfo.Head) / scale)
            : (null, 0);
        botInfo.Alpha = botInfo.IsAfloat && Selector is { IsDragging: true, HasMoved: true } ? 0 : 1;
    }

    // What hangs over the board would hide them. Below a shop there is room in a wide window only.
    private void PlaceNotices()
    {
        var place = Arrangement!.Notices;
        notices.IsHeldBack = View.IsUnderFire || (IsFarHalfTaken && !IsWide);
        notices.PutAt(Shop.HangsOverBoard && IsWide ? place with { Y = Arrangement.Shop.Bottom } : place);
    }

    private void AddCornerButtons()
    {
        Put(
            new SignButton(Signs.Settings, Theme.Quiet, 96)
            {
                Name = "Settings", Visible = !IsTutorial, Pressed = OnSettingClick, Habits = { new ActionBackUI() },
            },
            at => at.Settings);

        if (!IsTutorial)
            return;

        // The corner is for the tutorial's own way out.
        var login = new SignButton(Signs.Gate, Theme.Calm, 96)
        {
            Name = "Login", Visible = Enum.GetValues<GameAuthType>().Any(PlatformUtils.Offers), Pressed = OnLoginClick,
        };

        Put(new Row { Gap = Theme.Gap, Align = Anchor.Center, Children = { skipBtn, login } }, at => at.TutorialButtons);
    }

    public void OnSettingClick()
    {
        if (IsTutorial)
            world.Get<Prompts>().AddFloatingText(Terms.Translate("Tutorial/TUT_SETTING_DISABLE"));
        else if (!world.Get<Prompts>().IsDialogActivating(UIDialogName.ResultDialog)) // it may have come under the finger
            world.Get<Prompts>().ShowDialog(UIDialogName.PopupSetting);
    }

    private void OnLoginClick() => world.Get<Prompts>().ShowDialog(UIDialogName.PopupLogin);

    private void OnSkipToBattleClick() => gameManager.ChangeGamePhase(GamePhase.READY);
}
