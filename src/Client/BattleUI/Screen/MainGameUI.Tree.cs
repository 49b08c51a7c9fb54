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
    /// <summary>Where bars and words float over the pieces.</summary>
    public Overhead can_ChessHeadBar => field ??= new Overhead(world.Display.Stage);

    /// <summary>Ends the preparation of a seat that keeps its own time. It is hidden until somebody shows it.</summary>
    public Button skipBtn => field ??= new TextButton(() => Terms.Translate("UI_HUD_TO_BATTLE"), Theme.Primary, Signs.Swords)
    {
        Name = "SkipToBattle", Width = 420, Visible = false, Enabled = () => gameManager.IsPreparePhase, Pressed = OnSkipToBattleClick,
    };

    private void BuildTree()
    {
        world.Find<ClientPresentation>()!.Overhead = can_ChessHeadBar;

        Add(new BoardTouch(Selector));
        Add(new UICountChessInMap(View));
        Add(Stars);
        Add(new MergeHints(this));
        Add(new KingPlates(this));

        // Only a battle server knows other boards.
        var visits = gameManager.IsOfflineMode ? null : gameManager.Object.Add(new QMViewPlayerBoard(this));

        if (visits is not null)
            Add(visits.Clouds);
        Add(can_ChessHeadBar);

        Put(Places.Notices, at => at.Notices);
        Put(Places.Synergies, at => at.Synergies);
        Put(Places.Players, at => at.Players);
        Put(Places.Damage, at => at.Damage);
        Put(new RoundPill(gameManager), at => at.Round);
        Put(new PhaseBanner(new PhaseWatch(gameManager).Look) { Name = "Phase" }, at => at.Phase);
        AddCornerButtons();

        Put(new Element { Name = "Tray", Box = ShopBar.Ground }, at => at.Tray);
        Put(Places.Level, at => at.Level);
        Put(Places.Gold, at => at.Gold);
        Put(Places.PieceCount, at => at.PieceCount);
        Put(banners, at => at.Banner);
        Add(Shop);
        Put(Places.Chat, at => at.Chat);

        if (visits is not null)
            AddVisitBar(visits);

        Put(Places.Info, at => at.Info);
        Put(Places.Viewing, at => at.Viewing);
        Put(Sell, at => at.Sell);
        Add(Places.Overlay);
        Add(new LinkNote());
        Add(new DraggedPieceFollower(Selector));
    }

    private void Put(Element element, Func<Arrangement, Rect> place)
    {
        placed.Add((element, place));
        Add(element);
    }

    private void AddCornerButtons()
    {
        Put(new SignButton(Signs.Settings, Theme.Quiet, 96) { Name = "Settings", Visible = !IsTutorial, Pressed = OnSettingClick },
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
        else
            world.Get<Prompts>().ShowDialog(UIDialogName.PopupSetting);
    }

    private void OnLoginClick() => world.Get<Prompts>().ShowDialog(UIDialogName.PopupLogin);

    private void OnSkipToBattleClick() => gameManager.ChangeGamePhase(GamePhase.READY);
}
