/*
 * Checks the dialog manager: the order of the stack, reuse and destruction of dialogs, the
 * overlay, the keys and what happens when a dialog fails. RootScreen supplies Root, the screen and
 * the input. The constructor registers simple dialogs under real names, and they write the steps
 * of their life into story, so most tests compare that list or Stack with the expected order.
 * Registering a name again replaces its dialog, which some tests use to put in one of their own.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Resources;
using static Quellmark.Game.UIDialogName;

namespace Quellmark.Client.Tests.UI;

public sealed class DialogTests : RootScreen
{
    private readonly List<string> story = [];

    public DialogTests()
    {
        // Mail keeps the defaults, so it is hidden and used again. News is destroyed when it
        // closes, and Quest and Reward differ in whether they stay on top. The tests below rely on
        // this mixture.
        Manager.Register(new(PopupMail, () => new Popup(story)));
        Manager.Register(new(PopupNews, () => new Popup(story)) { hideAction = HideAction.Destroy });
        Manager.Register(new(PopupQuest, () => new Popup(story)) { isModelDialog = false });
        Manager.Register(new(PopupReward, () => new Popup(story)) { isModelDialog = false, alwaysOnTop = true });
    }

    private static UIDialogManager Manager => Root.uiDialogManager;

    /// <summary>
    /// Names from the lowest to the topmost. A dialog that is closing is no longer in state Shown
    /// and a lowered veil is not up, so both drop out without any waiting.
    /// </summary>
    private static string Stack => string.Join(' ', Manager.rectView.Children
        .Where(child => child is UIDialog { state: DialogState.Shown } or Veil { IsUp: true }).Select(child => child.Name));

    [Fact]
    public void Every_dialog_that_can_be_asked_for_is_there()
    {
        // Nobody opens the news as a dialog: they have a page of their own.
        var named = Enum.GetValues<UIDialogName>().Except([None, PopupNews]);
        // Both sides are sorted, so the order of registration is free, but a missing name or one
        // entered twice fails.
        Assert.Equal(named.Order(), Dialogs.All.Select(dialog => dialog.dialogName).Order());
    }

    [Fact]
    public void A_new_dialog_lies_over_the_usual_ones_and_under_those_on_top_with_the_overlay_right_below_it()
    {
        foreach (var name in (UIDialogName[])[PopupQuest, PopupReward, PopupMail, PopupNews])
            Root.ShowDialog(name);

        // Reward was shown second and still lies last. Mail and News came after Quest in the order
        // they were shown, and the overlay sits below News, the newest of the usual ones.
        Assert.Equal("PopupQuest PopupMail ModalOverlay PopupNews PopupReward", Stack);

        Root.HideDialog(PopupReward);
        Root.HideDialog(PopupNews);
        Assert.Equal("PopupQuest ModalOverlay PopupMail", Stack);

        Root.HideDialog(PopupMail);
        // Quest is registered with isModelDialog = false, yet the overlay stays up and moves below
        // it.
        Assert.Equal("ModalOverlay PopupQuest", Stack);
    }

    [Fact]
    public void A_dialog_is_built_once_outlives_the_scene_and_ignores_a_show_until_it_goes()
    {
        var root = Root;
        Root.ShowDialog(PopupMail, 1);
        Root.ShowDialog(PopupMail, 2);
        World.Scenes.Load(SceneName.Main_Menu);
        Wait(0.2);
        Assert.Same(root, Root);
        Assert.True(Root.IsDialogActivating(PopupMail));

        // What a closing dialog is to show next may have been paid for.
        Root.HideDialog(PopupMail);
        Root.ShowDialog(PopupMail, 3);
        Wait(0.6);
        // The 2 is missing because Mail was still shown, while the 3 came during the closing and
        // was kept until after "hidden". A single "init" means the same dialog was used again.
        Assert.Equal(["init", "shown 1", "hidden", "shown 3"], story);
        // Closing may not leave the dialog faded when it is shown again.
        Assert.Equal(1, Manager.GetDialogFromCacheOrCreateDefault(PopupMail).Alpha);
    }

    [Fact]
    public void A_dialog_that_is_going_takes_no_second_key_and_no_second_click_and_its_routines_have_ended()
    {
        Root.ShowDialog(PopupNews);
        var dialog = Manager.GetDialogFromCacheOrCreateDefault(PopupNews);
        dialog.callbackWhenClose = () => story.Add("closed");
        Press("Buy");
        // The routine waits one frame before it writes, and the closing begins before that frame
        // comes.
        dialog.StartRoutine(Later());

        Back();
        Back();
        Assert.Throws<InvalidOperationException>(() => Canvas.Press("Buy"));
        Wait(1);

        // "closed" comes after "hidden" and only once, although the back key was struck twice.
        Assert.Equal(["init", "shown ", "bought", "hidden", "closed"], story);
        Assert.True(dialog.IsDestroyed);

        IEnumerator<Wait> Later()
        {
            // Engine.Wait is written out because Wait alone means the inherited method here.
            yield return Engine.Wait.NextFrame;
            story.Add("too late");
        }
    }

    [Fact]
    public void The_back_key_goes_to_what_was_shown_last()
    {
        Show(new Button { Pressed = () => story.Add("left"), Habits = { new ActionBackUI() } });
        Root.ShowMessage("Older than the dialog");
        Root.ShowDialog(PopupMail);

        // The dialog is newer than the message, so it goes first; the message box follows with the
        // second stroke, and only the third reaches the button.
        Back();
        Wait(0.2);
        Assert.True(Root.messageBox.isShown);
        Assert.False(Manager.isAnyDialogShown);

        Back();
        // Root counts the message box too, unlike Manager, and still does so right after the key.
        // The answer changes only when some time has passed.
        Assert.True(Root.isAnyDialogShown);
        Wait(0.1);
        Assert.False(Root.isAnyDialogShown);

        Back();
        Assert.Equal("left", story[^1]);
    }

    [Fact]
    public void Enter_presses_what_is_obvious_once_and_a_click_beside_closes_what_asks_nothing()
    {
        Manager.Register(new(PopupQuest, () => new Told(story, asks: false)));
        Manager.Register(new(PopupReward, () => new Told(story, asks: true)));
        Show(new MainButton("Play") { Name = "Behind", Pressed = () => story.Add("played") });

        Root.ShowDialog(PopupQuest);
        Wait(0.4);
        Key(Keys.Enter);
        // Done has been pressed and the dialog is closing. This key may neither press Done again
        // nor reach Play.
        Key(Keys.Space);

        // What lay behind the dialog is not what he meant.
        Assert.Equal(["done"], story);
        Wait(0.6);
        Key(Keys.Space);
        Assert.Equal(["done", "played"], story);

        foreach (var name in (UIDialogName[])[PopupQuest, PopupReward])
        {
            Root.ShowDialog(name);
            Wait(0.6);
            // A point near the corner of the screen, beside the frame. Quest closes on it; Reward
            // asks something and stays.
            PressAt(new(20, 20));
        }

        Assert.Equal("ModalOverlay PopupReward", Stack);
    }

    [Fact]
    public void Who_types_is_interrupted_by_a_message_and_goes_on_after_it()
    {
        var (first, second) = (new TextField { Name = "First" }, new TextField { Name = "Second" });
        var take = new TextButton("Take", Theme.Confirm) { Name = "Take", Pressed = Refuse };
        Show(new Column { Width = 800, Children = { first, second, take } });
        Press("First");
        Press("Take");
        // The message has taken the focus from First. Its button Btn02 gives it back, and Tab then
        // shows that the keys work again.
        Assert.Null(Canvas.Focus);

        Press("Btn02");
        Assert.Same(first, Canvas.Focus);
        Key(Keys.Tab);
        Assert.Same(second, Canvas.Focus);

        static void Refuse() => Root.ShowMessage("Nobody is called that.");
    }

    [Fact]
    public void Neither_a_dialog_that_fails_nor_destroying_them_all_leaves_the_screen_blocked()
    {
        Show(new Button { Name = "Behind", Width = 100, Height = 100 });
        // Credits fails while it is being built, Mail below while it is being shown. Both errors
        // are collected in Errors and not thrown at the caller.
        Manager.Register(new(Credits, () => throw new InvalidOperationException("torn")));
        Root.ShowDialog(Credits);
        Root.ShowDialog(PopupMail, new InvalidOperationException("bad parameter"));
        Canvas.Press("Behind");
        Assert.Equal(2, Errors.Count);

        // Mail failed a moment ago and can be shown all the same; this time it blocks what lies
        // behind.
        Root.ShowDialog(PopupMail);
        Assert.Throws<InvalidOperationException>(() => Canvas.Press("Behind"));
        Root.DestroyAllDialogsLoaded();
        Canvas.Press("Behind");
        // Destroying the open dialog still calls Hidden, while the showing that failed left no
        // such entry.
        Assert.Single(story, "hidden");
    }

    private sealed class Told(List<string> story, bool asks) : UIDialog
    {
        protected override void Init() => Add(new DialogFrame("Told", new MainButton("Done") { Pressed = Done })
        {
            Closed = CloseDialog, Asks = asks,
        });

        private void Done()
        {
            story.Add("done");
            CloseDialog();
        }
    }

    private sealed class Popup(List<string> story) : UIDialog
    {
        protected override void Init()
        {
            story.Add("init");
            Add(new DialogFrame("Popup", new TextButton("Buy", Theme.Confirm) { Name = "Buy", Pressed = () => story.Add("bought") }));
        }

        /// <summary>
        /// An exception given as the parameter is thrown here, so a test can make the showing fail.
        /// Without a parameter the entry is "shown " with nothing behind it.
        /// </summary>
        protected override void Shown() => story.Add(Parameter is Exception failure ? throw failure : $"shown {Parameter}");

        protected override void Hidden() => story.Add("hidden");
    }
}
