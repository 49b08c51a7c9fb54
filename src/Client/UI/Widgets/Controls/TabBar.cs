/*
 * Builds a row of named toggles and paints the sliding mark of its base class behind the chosen
 * one. The constructors lead into one another, and the one with pictures then rearranges the
 * finished tabs. Throughout, the first child of a tab must be its label.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>The parts of a screen.</summary>
public sealed class TabBar : TabRow
{
    private static readonly BoxStyle mark = Theme.Pressable(Theme.Secondary, 28) with { Shadow = 8 };
    private static readonly TextStyle words = Theme.Strong with { Size = 38 };

    public TabBar(params ReadOnlySpan<string> names) : this(static _ => new KToggle(), names)
    {
    }

    /// <param name="toggleOf">Makes the bare toggle for the tab of a number.</param>
    public TabBar(Func<int, KToggle> toggleOf, params ReadOnlySpan<string> names)
    {
        Box = Theme.Well with { Radius = 34 };
        Width = Length.Fill;
        Height = 96;
        Padding = 8;

        foreach (string name in names)
        {
            // The count before adding is the index of the new tab, the same one that AddTab will
            // report.
            var tab = toggleOf(Children.Count);
            (tab.Name, tab.Width, tab.Height, tab.Padding) = (name, Length.Fill, Length.Fill, new Edges(10, 0));
            tab.Add(new Label(name) { Style = words });
            AddTab(tab);
        }

        // Opens the first tab without reporting it; with no names there is no child to choose.
        if (names.Length > 0)
            Chosen = 0;
    }

    /// <summary>Each with a picture above its name.</summary>
    public TabBar(IReadOnlyList<(string Name, Element Picture)> tabs) : this([.. tabs.Select(tab => tab.Name)])
    {
        Height = 172;

        foreach (var (tab, (_, picture)) in Children.Zip(tabs))
        {
            var name = (Label)tab.Children[0];
            (tab.Padding, name.Style, name.At, picture.At) = (new Edges(12, 16), words with { Size = 32 }, Anchor.Bottom, Anchor.Top);
            // Added after the label, because Update casts the first child to a label.
            tab.Add(picture);
        }
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        for (int i = 0; i < Children.Count; i++)
            ((Label)Children[i].Children[0]).Color = i == Chosen ? null : Theme.Faint;
    }

    /// <summary>
    /// The 8 matches the padding, so the mark is 80 high in a bar of 96 and 156 in one of 172.
    /// </summary>
    protected override void Draw(Painter painter) => DrawMark(painter, mark, 8, Size.Y - 16);
}
