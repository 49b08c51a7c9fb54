using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>Tabs side by side, of which one is open. A mark slides to it.</summary>
public abstract class TabRow : Row
{
    private readonly KToggleGroup group = new();
    private Spring place, width;

    /// <summary>Hears the tab that was opened.</summary>
    public Action<int>? Changed { get; set; }

    public int Chosen
    {
        get => group.Chosen is { } tab ? Children.IndexOf(tab) : -1;
        set => ((KToggle)Children[value]).Set(true, reports: false);
    }

    /// <summary>Opens the next tab as a finger would, and after the last one the first.</summary>
    public void SwitchSubTab() => ((KToggle)Children[(Chosen + 1) % Children.Count]).IsOn = true;

    protected void AddTab(KToggle tab)
    {
        int index = Children.Count;
        tab.Group = group;
        tab.Changed = isOn =>
        {
            if (isOn)
                Changed?.Invoke(index);
        };
        Add(tab);
    }

    protected override void Update(float seconds)
    {
        if (group.Chosen is not { Size.X: > 0 } tab)
            return;

        if (width.Value == 0)
            (place, width) = (new Spring(tab.Bounds.X), new Spring(tab.Size.X));

        place.Step(tab.Bounds.X, seconds, 400, 0.7f);
        width.Step(tab.Size.X, seconds, 400, 0.7f);
    }

    protected void DrawMark(Painter painter, BoxStyle mark, float top, float height)
    {
        if (width.Value > 0)
            painter.Box(new Rect(place.Value, top, width.Value, height), mark);
    }
}
