/*
 * Builds one toggle for each name in a shared group, so the group knows which tab is open. Update
 * steps two springs towards that tab's left edge and width, and Draw paints the mark from their
 * values. A toggle that goes on passes its index to the listener.
 */
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Parts of a screen side by side, of which one is open. The mark slides to it.</summary>
public sealed class TabBar : Row
{
    private static readonly BoxStyle mark = Theme.Pressable(Theme.Secondary, 28) with { Shadow = 8 };
    private static readonly TextStyle words = Theme.Strong with { Size = 38 };

    private readonly ToggleGroup group = new();
    private Spring place, width;

    public TabBar(params ReadOnlySpan<string> names)
    {
        Box = Theme.Well with { Radius = 34 };
        Width = Length.Fill;
        Height = 96;
        Padding = 8;

        for (int i = 0; i < names.Length; i++)
        {
            // Each closure needs its own copy; the loop variable is shared and would end as the
            // number of names.
            int index = i;
            Add(new Toggle
            {
                Name = names[i],
                Width = Length.Fill,
                Height = Length.Fill,
                Padding = new Edges(10, 0),
                Group = group,
                Changed = isOn => Report(index, isOn),
                Children = { new Label(names[i]) { Style = words } },
            });
        }

        // Needs at least one name, as it reaches for the first child.
        Chosen = 0;
    }

    /// <summary>Hears the tab that was opened.</summary>
    public Action<int>? Changed { get; set; }

    public int Chosen
    {
        get => group.Chosen is { } tab ? Children.IndexOf(tab) : -1;
        // Choosing by code moves the mark without calling the listener.
        set => ((Toggle)Children[value]).Set(true, reports: false);
    }

    protected override void Update(float seconds)
    {
        if (group.Chosen is not { } tab)
            return;

        // A width of 0 means the mark has no place yet, so it starts on the tab instead of sliding
        // in from the edge.
        if (width.Value == 0)
            (place, width) = (new Spring(tab.Bounds.X), new Spring(tab.Size.X));

        place.Step(tab.Bounds.X, seconds, 400, 0.7f);
        width.Step(tab.Size.X, seconds, 400, 0.7f);

        foreach (var child in Children)
            ((Label)child.Children[0]).Color = child == tab ? null : Theme.Faint;
    }

    protected override void Draw(Painter painter)
    {
        if (width.Value > 0)
            painter.Box(new Rect(place.Value, 8, width.Value, Size.Y - 16), mark);
    }

    private void Report(int index, bool isOn)
    {
        if (isOn)
            Changed?.Invoke(index);
    }
}
