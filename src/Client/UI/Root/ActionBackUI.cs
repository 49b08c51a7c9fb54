using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>
/// Lets an element answer to the back key while it is shown. The key goes to the one that was shown last, and to nobody else.
/// </summary>
/// <param name="onEscape">What the key does; without it the element is a control, and is pressed.</param>
public sealed class ActionBackUI(Action? onEscape = null) : Habit
{
    private List<ActionBackUI>? joined;

    private static List<ActionBackUI> ListObjectCurrent => World.Current.Get<List<ActionBackUI>>();

    /// <summary>Does what the back key does.</summary>
    public static void EventBack()
    {
        if (ListObjectCurrent is [.., var newest])
            newest.OnEscape();
    }

    protected internal override void OnShown() => Join();

    protected internal override void OnHidden() => Leave();

    internal void Join()
    {
        Leave();
        (joined = (Element?.Canvas?.World ?? World.Current).Get<List<ActionBackUI>>()).Add(this);
    }

    internal void Leave() => joined?.Remove(this);

    private void OnEscape() => (onEscape ?? ((Control)Element).Activate)();
}
