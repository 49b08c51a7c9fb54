using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A handle by which the player moves the dialog that it is part of.</summary>
public sealed class UIDraggableDialog : Element
{
    public UIDraggableDialog() => BlocksPointer = true;

    protected internal override bool OnPress(Touch touch)
    {
        touch.Hold();
        return true;
    }

    protected internal override void OnDrag(Touch touch) => Nearest<UIDepth>()?.Offset += touch.Movement;
}
