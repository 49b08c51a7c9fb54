using Quellmark.Engine;
using Quellmark.Game.MessageBox;

namespace Quellmark.Game;

public enum FloatingType { OK, WARNING, ERROR, GREEN }

/// <summary>
/// What rules and links may tell or ask the player, whichever screen he sees. This one has no player, so nothing is shown and
/// no message is ever answered; a client installs its interface's root with <see cref="World.Set{T}"/>.
/// </summary>
public class Prompts
{
    /// <summary>Shows a message over all that wait. Three can wait; of more, the oldest goes unanswered.</summary>
    public virtual void ShowMessage(MessageItem item)
    {
    }

    /// <summary>What a message has asked has settled itself; its callback is not called.</summary>
    public virtual void WithdrawMessage(MessageItem item)
    {
    }

    public void ShowMessage(string message, string caption = "", Buttons buttons = Buttons.OK, Callback? callback = null) =>
        ShowMessage(new MessageItem { message = message, caption = caption, buttons = buttons, callback = callback });

    public void ShowMessage(string message, Callback callback) => ShowMessage(message, "", Buttons.OK, callback);

    public void ShowMessage(string message, string caption, Callback callback) => ShowMessage(message, caption, Buttons.OK, callback);

    /// <summary>A short line that rises in the middle of the screen.</summary>
    public virtual void AddFloatingText(string text, FloatingType type = FloatingType.ERROR)
    {
    }

    /// <summary>The same for news that stays so many seconds, and begins to fade after some.</summary>
    public virtual void AddFloatingText(string text, float duration, float delayAlpha, FloatingType type = FloatingType.ERROR) =>
        AddFloatingText(text, type);

    /// <summary>A sound for the player, without a place in the scene.</summary>
    public virtual void Play2D(string sound)
    {
    }

    /// <summary>A match has been found: its music begins.</summary>
    public virtual void ChangeBattle()
    {
    }

    /// <summary>Keeps the player from the screen until <see cref="HideLoading"/>, but no longer than a minute.</summary>
    public virtual void ShowLoading()
    {
    }

    public virtual void HideLoading()
    {
    }

    /// <summary>Darkens the screen until the next <see cref="FadeIn"/>. A fade that another replaces never calls back.</summary>
    public virtual void FadeOut(Action? callback = null, float delay = 0) => callback?.Invoke();

    public virtual void FadeIn(Action? callback = null, float delay = 0) => callback?.Invoke();

    /// <summary>A dialog that is open ignores this, and the parameter too.</summary>
    public virtual void ShowDialog(UIDialogName name, object? parameter = null)
    {
    }

    public virtual void HideDialog(UIDialogName name)
    {
    }

    public virtual bool IsDialogActivating(UIDialogName name) => false;

    /// <summary>Every dialog goes at once, and is built anew when it is shown again.</summary>
    public virtual void DestroyAllDialogsLoaded()
    {
    }

    /// <summary>A line for the ticker. It is shown as plain text, so it may come from anybody.</summary>
    public virtual void AddNotifyMessage(string text, NotificationType type)
    {
    }

    public virtual void AddDelayNotifyMessage(NotifyTextBundle bundle)
    {
    }

    /// <summary>Takes the alerts away; the running line stays.</summary>
    public virtual void HideNotifyMessage()
    {
    }
}
