/*
 * Stands in for the screen's prompts by adding each call to a list in the order of the calls,
 * while loading is only a flag. Nothing here empties the lists, so a test that wants the new
 * entries must remember how many there were.
 */
using Quellmark.Game;
using Quellmark.Game.MessageBox;

namespace Quellmark.Harness;

/// <summary>Writes down what would have been shown. Nobody answers unless a test does.</summary>
public sealed class NotedPrompts : Prompts
{
    public List<MessageItem> Messages { get; } = [];

    /// <summary>Toasts and the lines of the ticker.</summary>
    public List<string> Lines { get; } = [];

    public List<NotifyTextBundle> Repeated { get; } = [];

    public List<(UIDialogName Name, object? Parameter)> Dialogs { get; } = [];

    /// <summary>
    /// Not a count: one HideLoading ends it, however many calls of ShowLoading came before.
    /// </summary>
    public bool IsLoading { get; private set; }

    public override void ShowMessage(MessageItem item) => Messages.Add(item);

    public override void AddFloatingText(string text, FloatingType type = FloatingType.ERROR) => Lines.Add(text);

    public override void AddNotifyMessage(string text, NotificationType type) => Lines.Add(text);

    public override void AddDelayNotifyMessage(NotifyTextBundle bundle) => Repeated.Add(bundle);

    public override void ShowDialog(UIDialogName name, object? parameter = null) => Dialogs.Add((name, parameter));

    public override void ShowLoading() => IsLoading = true;

    public override void HideLoading() => IsLoading = false;
}
