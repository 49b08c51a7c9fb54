using Quellmark.Client.UI;

namespace Quellmark.Client.Menu;

/// <summary>Looks and closes like a dialog, but belongs to the screen that it lies over.</summary>
public abstract class Sheet(string name) : Veil(name)
{
    private DialogFrame frame = null!;

    public virtual void Open() => IsUp = frame.Visible = true;

    public void Close() => IsUp = frame.Visible = false;

    protected void Hold(DialogFrame content)
    {
        (frame, content.Closed, content.Visible) = (content, Close, false);
        frame.Habits.Add(new ActionBackUI(Close));
        PressedBeside = frame.PressBeside;
        Add(frame);
    }
}
