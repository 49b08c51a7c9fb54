/*
 * Checks which answers the message box gives, how older messages come back and how a lost link and
 * the offer of gems are told. Most handlers go through Hear, which notes a text and returns true,
 * the value that lets a box close. Seen is the newest message, or null when none is left.
 */
using Quellmark.Game;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tests.UI;

public sealed class MessageBoxTests : RootScreen
{
    private readonly List<string> heard = [];

    private static string? Seen => Root.messageBox.Newest?.message;

    [Theory]
    [InlineData(Buttons.OK, "Btn02 Ok")]
    [InlineData(Buttons.AbortRetryIgnore, "Btn02 Abort,Btn03 Retry,Btn04 Ignore")]
    [InlineData(Buttons.BuyOk, "Btn02 Yes,Btn03 No")]
    [InlineData(Buttons.StaySkip, "Btn02 No,Btn04 Yes")]
    [InlineData((Buttons)99, "Btn01 None")]
    public void Every_button_gives_its_answer_and_one_that_is_not_accepted_leaves_the_box_open(Buttons layout, string answers)
    {
        string pressed = "";
        // Hear is negated, so no answer is accepted and all buttons of one box can be pressed in
        // turn.
        Root.ShowMessage("Well?", "", layout, answer => !Hear($"{pressed} {answer}"));

        foreach (var button in Canvas.Find("Buttons")!.Children)
            Press(pressed = button.Name);

        Assert.Equal(answers, string.Join(',', heard));
        Assert.Equal("Well?", Seen);
    }

    [Fact]
    public void Three_messages_wait_and_each_comes_back_however_the_newer_one_went()
    {
        foreach (string text in (string[])["first", "second", "third", "fourth"])
            Root.ShowMessage(text, _ => Hear(text));

        // The fourth message has pushed out the first. Back closes the fourth without asking its
        // handler, and the two presses answer the third and the second.
        Back();
        Press("Btn02");
        Press("Btn02");

        Assert.Equal(["third", "second"], heard);
        Assert.Null(Seen);
    }

    [Fact]
    public void A_message_that_an_answer_shows_is_the_one_that_stays()
    {
        Root.ShowMessage("Really?", _ =>
        {
            // This box opens while the older one is still being answered, so the true below must
            // close the older and not the newest.
            Root.ShowMessage("Done.");
            return true;
        });

        Press("Btn02");
        Assert.Equal("Done.", Seen);
        Press("Btn02");
        Assert.Null(Seen);
    }

    [Fact]
    public void A_lost_link_is_told_once_is_never_pushed_out_and_ends_at_the_login_with_OK()
    {
        Root.LinkAlerts.LeavingOffline += () => Hear("offline");
        Root.ShowLoading();
        Root.FadeOut();
        World.Bus.Post(this, MessageType.OnPeerDisconnected, "Gone.");
        World.Bus.Post(this, MessageType.OnNetworkNotAvailable);
        Assert.False(Root.onLoading);

        // More messages than can wait; an ordinary one in the alert's place would be pushed out.
        for (int i = 0; i < 5; i++)
            Root.ShowMessage($"Timed out {i}.");

        Root.ShowMessage("Gone.");

        Back();
        Back();
        Assert.Equal("Gone.", Seen);
        Press("Btn02");
        Wait(0.2);

        Assert.Null(Seen);
        Assert.False(Canvas.Find("Fade")!.Visible);
        // Two notices of the loss lead to one login and one "offline".
        Assert.Equal((1, "offline"), (Logins, Assert.Single(heard)));
    }

    [Fact]
    public void The_way_to_the_shop_is_taken_only_by_its_button_which_no_overlay_covers()
    {
        World.Bus.ListenNow(MessageType.OnMoveToGemShop, _ => Hear("shop"));
        Root.ShowLoading();
        // Loading and fade are both up, so the presses arrive only if the popup lies above them.
        Root.FadeOut();

        Root.ShowBuyMoreGemPopup();
        Press("Close");
        Assert.Empty(heard);

        Root.ShowBuyMoreGemPopup();
        Press("Btn02");
        Assert.Single(heard);
    }

    private bool Hear(string what)
    {
        heard.Add(what);
        return true;
    }
}
