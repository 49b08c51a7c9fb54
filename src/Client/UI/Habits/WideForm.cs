using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>
/// Tells its element whether the window is wide: when the element is shown, and whenever that changes. What stands open or side by
/// side in a wide window are the same things that an upright one has below each other.
/// </summary>
/// <param name="from">For what needs more room than most.</param>
public sealed class WideForm(Action<bool> arrange, float from = Canvas.WideFrom) : Habit
{
    private bool? isWide;

    protected internal override void OnShown() => Follow();

    protected internal override void Update(float seconds) => Follow();

    private void Follow()
    {
        bool hasRoom = Element.Canvas!.Size.X >= from;

        if (hasRoom == isWide)
            return;

        isWide = hasRoom;
        arrange(hasRoom);
    }
}
