using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

public enum OnHideAction { None, Disable, Destroy }

/// <summary>Something that pops up and shrinks away, such as a speech bubble, and says when it has done so.</summary>
public class UIController : Element
{
    private const float HideSeconds = 0.15f;

    private Action? onShowDisposable, onHideDisposable;

    /// <summary>It also pops up when it merely becomes visible.</summary>
    public bool showOnAwake { get; init; } = true;

    public OnHideAction onHideAction { get; init; } = OnHideAction.Disable;

    public event Action? m_OnShow;

    public event Action? m_OnHide;

    /// <param name="callback">Heard once, when it stands.</param>
    public virtual void Show(Action? callback = null)
    {
        onShowDisposable += callback;
        Visible = true;
        PopUp();
    }

    /// <param name="callback">Heard once, when it has gone.</param>
    public virtual void Hide(Action? callback = null)
    {
        onHideDisposable += callback;
        this.StopMoving();
        this.ScaleTo(Vector2.Zero, HideSeconds).OnComplete(OnHide);
    }

    protected override void OnShown()
    {
        if (showOnAwake)
            PopUp();
    }

    protected virtual void OnShow()
    {
        m_OnShow?.Invoke();
        CallOnce(ref onShowDisposable);
    }

    protected virtual void OnHide()
    {
        if (onHideAction == OnHideAction.Disable)
            Visible = false;
        else if (onHideAction == OnHideAction.Destroy)
            Destroy();

        m_OnHide?.Invoke();
        CallOnce(ref onHideDisposable);
    }

    private static void CallOnce(ref Action? listeners)
    {
        var once = listeners;
        listeners = null;
        once?.Invoke();
    }

    private void PopUp()
    {
        this.StopMoving();
        this.PopIn().OnComplete(OnShow);
    }
}
