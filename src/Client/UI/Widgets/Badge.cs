/*
 * Shows a count that it asks for anew in each update, and hops when the number changes or the
 * badge appears. The constructor ties visibility to the count, while Update keeps the number for
 * the label and moves the spring that sets the scale.
 */
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A red dot with a number on the corner of something where news wait. It is gone when there are none.</summary>
public sealed class Badge : Element
{
    private static readonly BoxStyle dot = Theme.Pressable(Theme.Danger, 100) with
    {
        Border = 4, Shine = 0, Bevel = 6, Shadow = 8, ShadowOffset = new(0, 4),
    };

    private readonly Func<int> count;
    private Spring hop = new(1);
    private int shown;

    public Badge(Func<int> count)
    {
        this.count = count;
        Box = dot;
        Height = 54;
        Width = Length.AtLeast(54);
        Padding = new Edges(14, 0);
        Align = Anchor.Center;
        At = Anchor.TopRight;
        Offset = new(16, -16);
        VisibleWhen = () => count() > 0;
        // The label reads the stored number, not the count itself: 9 stays "9", 10 becomes "9+".
        Add(new Label(() => shown > 9 ? "9+" : $"{shown}") { Style = Theme.Number with { Size = 36, Outline = 0, Drop = 0 } });
    }

    protected override void OnShown() => hop.Kick(10);

    protected override void Update(float seconds)
    {
        if (count() is var now && now != shown)
        {
            shown = now;
            hop.Kick(6);
        }

        hop.Step(1, seconds);
        Give = hop.Value;
    }
}
