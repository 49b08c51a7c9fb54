/*
 * Sets out the home tab and sends its presses on to dialogs, the main menu or a party. The
 * constructor makes the parts that are open to other classes: the table, the crown chest and the
 * mode chooser. Init then builds the two side columns and the foot with the chests, and a WideForm
 * habit puts the play button where the window's shape has room for it. Most presses go through
 * Open, but Play opens the chooser, whose two choices come back here as callbacks.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.Badges;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;

namespace Quellmark.Client.Menu;

/// <summary>Home: the player's card, the two chests that cost no gems, the ways into a match, and the doors to the small rooms.</summary>
public sealed class UIBattleTab : MenuTab
{
    private readonly MainMenuUI mainUI;
    private readonly PlayerMeModel me;

    public UIBattleTab(MainMenuUI mainUI, PlayerMeModel me)
    {
        (this.mainUI, this.me) = (mainUI, me);
        Box = null;
        Table = new SceneObject(nameof(HomeTable)).Add(new HomeTable(me));
        crownChest = new CrownChest(me);
        // Both callbacks close the chooser before they go on, so it does not stay open over what
        // follows.
        chooseType = new ModeChooser(OnTournamentClick, OnPlayWithFriendClick);
    }

    public HomeTable Table { get; }

    /// <summary>
    /// Made in the constructor and not in Init, so it is there before the tab is laid out; Init
    /// only places it in the row of chests.
    /// </summary>
    public CrownChest crownChest { get; }

    /// <summary>It lies over the bars too, so the menu's root holds it.</summary>
    public ModeChooser chooseType { get; }

    public void OnPlayClick() => chooseType.Open();

    public void OnTournamentClick()
    {
        chooseType.Close();
        mainUI.OnTournamentClick();
    }

    public void OnPlayWithFriendClick()
    {
        chooseType.Close();
        Party.Gather();
    }

    public void OnMailClick() => Open(UIDialogName.PopupMail);

    public void OnProfileClick() => Open(UIDialogName.PopupProfile);

    public void OnClickedQuest() => Open(UIDialogName.PopupQuest);

    public void OnClickedBattleLog() => Open(UIDialogName.PopupBattleLog);

    public void OnClickedFreeGem() => Open(UIDialogName.PopupSocialsReward);

    public void OnArenaClick() => Open(UIDialogName.PopupChooseArena);

    protected internal override void Init()
    {
        // The side columns and the foot hang in this element and not in the tab, so they stay
        // within Broadest on a very wide window.
        var room = new Element { Width = Broadest, Height = Length.Fill, At = Anchor.Top };

        Add(room);
        room.Add(new Column
        {
            Margin = new Edges(34, 30, 0, 0),
            Gap = 26,
            Children =
            {
                new PlayerPlate(me) { Pressed = OnProfileClick },
                new SideButton("Arena", Terms.Translate("UI_HOME_ARENA"), Theme.Confirm, ArenaPicture())
                {
                    Pressed = OnArenaClick, Children = { SideButton.Badge(new UINotifiyComponent(TargetNotify.AREANA)) },
                },
                new SideButton("FreeGems", Terms.Translate("UI_GEMS"), Theme.Calm, new Image("icon_gem", 92))
                {
                    Pressed = OnClickedFreeGem, VisibleWhen = () => !me.ClaimedAllSocialReward(),
                },
            },
        });

        room.Add(new Column
        {
            At = Anchor.TopRight,
            Margin = new Edges(0, 36, 34, 0),
            Gap = 26,
            Children =
            {
                new SideButton("Mail", Terms.Translate("UI_HOME_MAIL"), Theme.Calm, Signs.Mail)
                {
                    Pressed = OnMailClick, Children = { SideButton.Badge(new UINotifiyComponent(TargetNotify.MailTab)) },
                },
                new SideButton("Quest", Terms.Translate("UI_HOME_REWARDS"), Theme.Danger, Signs.Gift)
                {
                    Pressed = OnClickedQuest, Children = { new NotificationComponent(me) },
                },
                new SideButton("BattleLog", Terms.Translate("UI_HOME_BATTLES"), Theme.Secondary, Signs.Scroll)
                {
                    Pressed = OnClickedBattleLog,
                },
            },
        });

        // It has no holder yet; the WideForm callback below gives it one.
        var play = new PlayButton(Terms.Translate("UI_HOME_PLAY"), Signs.Swords) { Name = "Play", Pressed = OnPlayClick };
        // The order counts: the wide form puts the play button at index 1, between these two.
        var chests = new Row { Width = Length.FillTo(2560), Gap = 24, Align = Anchor.Bottom, Children = { crownChest, new FreeChest(me) } };
        var foot = new Column
        {
            Width = Length.Fill, At = Anchor.Bottom, Padding = new Edges(40, 0, 40, 76), Gap = 40, Align = Anchor.Center,
            Children = { chests },
        };

        room.Add(foot);

        // Between the chests, where there is room.
        Habits.Add(new WideForm(isWide =>
        {
            // Index 1 fits both forms. In the wide one it falls between the crown chest and the
            // free chest; in the narrow one it comes after the row of chests, the foot's only
            // other child. The wider gap sets the chests apart from the button between them.
            Element holder = isWide ? chests : foot;
            holder.Children.Insert(1, play);
            chests.Gap = isWide ? 70 : 24;
        }));
    }

    private static void Open(UIDialogName dialog) => UIManager.Instance.ShowDialog(dialog);

    /// <summary>
    /// The arena is looked up inside the lambda, by the id equipped at that moment, so the picture
    /// is not tied to the arena worn when the tab was built.
    /// </summary>
    private Image ArenaPicture() =>
        new(() => QMConfigManager.Tables.configArena.GetConfigOrFirst(me.ArenaIdEquipped).avatar) { Width = 122, Height = 84, Radius = 24 };
}
