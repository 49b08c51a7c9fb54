using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game;

namespace Quellmark.Client.UI;

/// <summary>What becomes of a dialog that has gone: it is kept for the next time, or built anew.</summary>
public enum HideAction { Disable, Destroy }

/// <summary>How the dialog of one name is made, and how it comes and goes.</summary>
public sealed record UIDialogController(UIDialogName dialogName, Func<UIDialog> template)
{
    public HideAction hideAction { get; init; }

    /// <summary>It stays over all dialogs that do not say this.</summary>
    public bool alwaysOnTop { get; init; }

    /// <summary>What lies behind it is darkened and cannot be touched.</summary>
    public bool isModelDialog { get; init; } = true;

    public float time { get; init; } = 0.5f;

    public float hideTime { get; init; } = 0.1f;

    public Func<float, float> easeShow { get; init; } = Ease.OutExpo;

    public Func<float, float> easeHide { get; init; } = Ease.Linear;

    /// <summary>A movement beside the fading: <c>dialog => dialog.SlideIn(new(0, 400))</c>.</summary>
    public Func<UIDialog, Tween>? tweenPathShow { get; init; }

    /// <summary>A movement in place of the fading.</summary>
    public Func<UIDialog, Tween>? tweenPathHide { get; init; }

    internal void DoShow(UIDialog dialog, object? parameter)
    {
        (dialog.Alpha, dialog.Visible) = (0, true);
        tweenPathShow?.Invoke(dialog);
        dialog.FadeTo(1, time).Ease(easeShow);
        dialog.OnShow(parameter);
    }

    internal void DoHide(UIDialog dialog)
    {
        dialog.StopMoving();
        (tweenPathHide?.Invoke(dialog) ?? dialog.FadeTo(0, hideTime).Ease(easeHide)).OnComplete(() => EndHide(dialog));
        dialog.OnHide();
    }

    internal void EndHide(UIDialog dialog)
    {
        dialog.StopMoving();
        dialog.OnHideCompleted();

        if (hideAction == HideAction.Destroy)
            dialog.Destroy();
    }
}
