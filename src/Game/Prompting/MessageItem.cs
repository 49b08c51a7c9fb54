using Quellmark.Game;

namespace Quellmark.Game.MessageBox;

public enum DialogResult { None, Ok, Cancel, Abort, Retry, Ignore, Yes, No, Gem }

public enum Buttons { OK, OKCancel, AbortRetryIgnore, YesNoCancel, YesNo, RetryCancel, BuyOk, EditFighterOK, BuyMoreGem, StaySkip }

public enum DefaultButton { Button1, Button2, Button3, Button4 }

/// <summary>Hears the player's answer. True accepts it; false keeps the message open.</summary>
public delegate bool Callback(DialogResult result);

/// <summary>One message that waits for its answer.</summary>
public sealed class MessageItem
{
    public Buttons buttons;
    public Callback? callback;
    public string caption = "";

    /// <summary>Travels with the message; the box makes nothing of it.</summary>
    public DefaultButton defaultButton;

    public string message = "";

    /// <summary>The name of a sprite that is shown with the text.</summary>
    public string? iconSupport;

    /// <summary>
    /// What it means when the player closes the box instead of answering. Most messages simply go, and nobody hears of it;
    /// one without whose answer the game cannot go on says here what closing answers.
    /// </summary>
    public DialogResult? closeAnswer;

    public bool hasCloseButton;

    /// <summary>Yes leaves or removes something, so it is not offered as the obvious next step.</summary>
    public bool isParting;

    /// <summary>The question before something is left or removed.</summary>
    public static MessageItem Parting(string question, string sprite, Action yes) => new()
    {
        caption = ScriptLocalization.UI_WARNING,
        message = question,
        iconSupport = sprite,
        buttons = Buttons.YesNo,
        isParting = true,
        callback = answer =>
        {
            if (answer == DialogResult.Yes)
                yes();

            return true;
        },
    };
}
