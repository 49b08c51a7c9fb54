using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.UI;

public enum DialogState { None, Showing, Shown, Hiding, Hidden }

/// <summary>
/// A popup. It is as large as the window and mostly holds one <see cref="DialogFrame"/>. It is built when its name is first
/// shown, and is kept for the next time, through changes of the scene too.
/// </summary>
public abstract class UIDialog : UIDepth
{
    private int showings;

    protected UIDialog() => Width = Height = Length.Fill;

    public UIDialogController Controller { get; private set; } = null!;

    public UIDialogName dialogName => Controller.dialogName;

    public DialogState state { get; private set; }

    /// <summary>Of the last show; it is there before <see cref="Shown"/> runs.</summary>
    public object? Parameter { get; private set; }

    /// <summary>Runs when the dialog closes itself, not when somebody hides it.</summary>
    public Action? callbackWhenClose { get; set; }

    public Action? callbackWhenShown { get; set; }

    /// <summary>Its ground hides all that lies behind it.</summary>
    internal bool CoversAll => IsPage && state == DialogState.Shown && Alpha >= 1;

    /// <summary>It covers all, or will when it has faded in.</summary>
    internal bool IsPage => IsOpen && Box is { Color.A: byte.MaxValue };

    /// <summary>There is such a page above it.</summary>
    internal bool IsUnderPage { get; set; }

    internal bool IsOpen => state is DialogState.Showing or DialogState.Shown;

    public void CloseDialog()
    {
        if (!IsOpen)
            return;

        UIManager.Instance.HideDialog(dialogName);
        callbackWhenClose?.Invoke();
    }

    /// <summary>Once, when it has its canvas: the place to build what it shows.</summary>
    protected virtual void Init()
    {
    }

    protected virtual void Shown()
    {
    }

    /// <summary>Once for every show: when it begins to go, or is destroyed while it is open. Its routines have ended.</summary>
    protected virtual void Hidden()
    {
    }

    protected virtual void OnEscapePress() => CloseDialog();

    /// <summary>A click beside all that it shows goes to its frame.</summary>
    internal void PressBeside() => Children.OfType<DialogFrame>().LastOrDefault(static frame => frame.Visible)?.PressBeside();

    /// <summary>For one that finds in <see cref="Shown"/> that it has nothing to show: there it cannot close yet.</summary>
    protected void CloseAfterThisFrame()
    {
        StartRoutine(Close());

        IEnumerator<Wait> Close()
        {
            yield return Wait.EndOfFrame;
            CloseDialog();
        }
    }

    /// <summary>Takes an answer only during the showing that has asked for it.</summary>
    protected Action<T> WhileOpen<T>(Action<T> take)
    {
        int asker = showings;

        return answer =>
        {
            if (IsOpen && asker == showings)
                take(answer);
        };
    }

    protected override void OnDestroyed()
    {
        bool wasShown = state == DialogState.Shown;
        state = DialogState.Hidden;

        if (wasShown)
            Hidden();
    }

    internal void OnInit(UIDialogController controller)
    {
        Controller = controller;
        Name = controller.dialogName.ToString();
        Habits.Add(new ActionBackUI(() =>
        {
            if (IsOpen)
                OnEscapePress();
        }));
        Init();
    }

    internal void OnShow(object? parameter)
    {
        (state, Parameter, IgnoresPointer) = (DialogState.Showing, parameter, false);
        showings++;
        Shown();

        if (IsDestroyed)
            return;

        state = DialogState.Shown;
        callbackWhenShown?.Invoke();
    }

    internal void OnHide()
    {
        // The second half of a double click must not buy again.
        (state, IgnoresPointer) = (DialogState.Hiding, true);
        StopRoutines();
        Hidden();
    }

    internal void OnHideCompleted() => (state, Visible) = (DialogState.Hidden, false);
}
