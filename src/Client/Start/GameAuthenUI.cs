/*
 * Follows one login attempt and shows one of three things: the footpath while it runs, the trouble
 * plate once it has stopped, or the field for another id. Which one shows depends on wish and on
 * the step of login, both asked for anew by the conditions given to each element. Restart replaces
 * login with a fresh attempt, and the caller then decides how it goes on.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Start;

/// <summary>Shows a login: how far it has come, or why it has stopped and what the player can do, or the field for another id.</summary>
public sealed class GameAuthenUI : Element
{
    private readonly World world;
    private readonly TextField inputCustomId;
    /// <summary>
    /// Held by the world and not by this element, so that a wish made before this element exists is
    /// still found by CheckAuthOnLaunch.
    /// </summary>
    private readonly Wish wish;
    /// <summary>
    /// Restart swaps this object, so the functions below read the field each time and do not keep
    /// the login they began with.
    /// </summary>
    private GameAuthen login = GameAuthen.Begin();

    public GameAuthenUI(World world)
    {
        (this.world, wish) = (world, world.Get<Wish>());
        Align = Anchor.Bottom;

        inputCustomId = new TextField(world.Terms.Translate("UI_CUSTOM_ID_HINT"))
        {
            Name = "CustomId",
            IsSecret = true,
            Text = world.Preferences.GetText(SaveTag.TestCustomID),
            Submitted = _ => LoginWithCustomID(),
        };

        Add(new Footpath(() => Progress, () => $"{Terms.Translate(StatusTerm)}...")
        {
            VisibleWhen = () => !wish.IsForOtherAccount && login.Step != LoginStep.Stopped,
        });

        // Gives way to any open dialog, and comes back when that closes while the login is still
        // stopped.
        Add(Plate(
            "Trouble", () => !wish.IsForOtherAccount && login.Step == LoginStep.Stopped && !UIManager.Instance.isAnyDialogShown,
            [new Label(() => login.Trouble) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f }],
            Choice("TryAgain", "UI_RETRY", Theme.Confirm, GameAuthen.ReloadSceneLogin),
            Choice("Leave", "UI_LEAVE_GAME", Theme.Quiet, world.Quit)));

        Add(Plate(
            "LoginWithCustomId", () => wish.IsForOtherAccount,
            [new Label(world.Terms.Translate("UI_CUSTOM_ID_HELP")) { Style = Theme.Text, Wraps = true, TextAlign = 0.5f }, inputCustomId],
            Choice("LogIn", "UI_LOG_IN", Theme.Confirm, LoginWithCustomID),
            Choice("OwnAccount", "UI_OWN_ACCOUNT", Theme.Secondary, () => Restart().LoginWithUID())));
    }

    /// <summary>Not once the account has been let in: its menu is on the way.</summary>
    public bool OffersAccounts => !wish.IsForOtherAccount && login.Step is not (LoginStep.CheckingPlayerData or LoginStep.Done);

    /// <summary>
    /// Until the player data is checked the bar shows the startup's share itself; from then on the
    /// share fills only the upper half. A share of 0.5 gives 0.5 at first, 0.75 during the check
    /// and 1 when done.
    /// </summary>
    private float Progress => login.Step switch
    {
        LoginStep.Done => 1,
        LoginStep.CheckingPlayerData => (1 + GameStartup.Share) / 2,
        _ => GameStartup.Share,
    };

    private string StatusTerm => login.Step switch
    {
        LoginStep.Idle => "UI_CHECKING_DOWNLOADABLE_CONTENT",
        LoginStep.Authenticating => "UI_AUTHENTICATE",
        _ => "UI_CHECK_PLAYER_DATA",
    };

    public void CheckAuthOnLaunch()
    {
        if (wish.IsForOtherAccount)
            ShowCustomLoginObj();
        else
            login.CheckAuthOnLaunch();
    }

    public void ShowCustomLoginObj()
    {
        // Has to come before the wish is set, because Restart clears it.
        Restart();
        wish.IsForOtherAccount = true;
        inputCustomId.SelectAll();
        StartRoutine(FocusWhenShown());
    }

    protected override void Update(float seconds) => TitleBox.Instance?.Feel(login.Step switch
    {
        LoginStep.Stopped => TitleBox.Mood.Dizzy,
        LoginStep.Done => TitleBox.Mood.Glad,
        _ => TitleBox.Mood.Curious,
    });

    private static Column Plate(string name, Func<bool> isShown, Element[] content, Button first, Button second)
    {
        var plate = new Column
        {
            Name = name, Width = Length.Fill, Box = Theme.Panel, Padding = Theme.PanelPadding, Gap = Theme.WideGap, Align = Anchor.Center,
            Visible = false, VisibleWhen = isShown,
        };

        // The first button is the main one, so the order in which callers pass the two matters.
        first.IsMain = true;
        Array.ForEach(content, plate.Add);
        plate.Add(new Row { Width = Length.Fill, Gap = Theme.WideGap, Children = { first, second } });
        return plate;
    }

    private TextButton Choice(string name, string term, Color color, Action pressed) =>
        new(world.Terms.Translate(term), color) { Name = name, Width = Length.Fill, Pressed = pressed };

    /// <summary>
    /// The field becomes visible only when its plate's condition is next looked at, so the focus
    /// waits for that.
    /// </summary>
    private IEnumerator<Wait> FocusWhenShown()
    {
        yield return Wait.Until(() => inputCustomId.IsShown);
        Canvas!.SetFocus(inputCustomId);
    }

    private void LoginWithCustomID()
    {
        // Blanks around the id are cut off. If nothing is left, the attempt is not restarted; the
        // field shakes and stays open.
        if (inputCustomId.Text.Trim() is { Length: > 0 } id)
        {
            Restart().LoginWithCustomID(id);
            return;
        }

        world.Log.Info("Please Input CustomID!");
        inputCustomId.Shake();
    }

    /// <summary>
    /// Drops the wish together with the old attempt, which brings the footpath back, and returns
    /// the new login so that the caller can start it at once.
    /// </summary>
    private GameAuthen Restart()
    {
        wish.IsForOtherAccount = false;
        return login = GameAuthen.Begin();
    }

    /// <summary>The player may ask for the field in the scene before this one already.</summary>
    internal sealed class Wish
    {
        public bool IsForOtherAccount { get; set; }
    }
}
