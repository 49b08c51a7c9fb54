/*
 * Shows a dot while a count is above zero and makes it hop when that count changes. Each update
 * asks for the count, keeps it in the field that the label reads, and steps a spring whose value
 * drives the dot's give.
 */
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Badges;

namespace Quellmark.Client.UI;

/// <summary>What a badge shows: how many there are, an exclamation mark, or nothing but itself.</summary>
public enum WayDisplay { Numeric = 1, Symbols, News }

/// <summary>A red dot on the corner of something where news wait. It is gone when there are none.</summary>
public sealed class UINotifiyComponent : Element
{
    private static readonly BoxStyle dot = Theme.Pressable(Theme.Danger, 100) with
    {
        Border = 4, Shine = 0, Bevel = 6, Shadow = 8, ShadowOffset = new(0, 4),
    };

    private readonly Func<int> count;
    private Spring hop = new(1);
    private int shown;

    /// <summary>
    /// A target without a known kind counts as 0, so its dot stays hidden.
    /// </summary>
    public UINotifiyComponent(TargetNotify target, WayDisplay way = WayDisplay.Numeric)
        : this(() => UINotificationManager.Instance.KindOf(target)?.AmountUnRead ?? 0, way)
    {
    }

    public UINotifiyComponent(Func<int> count, WayDisplay way = WayDisplay.Numeric)
    {
        float size = way == WayDisplay.News ? 36 : 54;
        this.count = count;
        Name = "Badge";
        Box = dot;
        Height = size;
        Width = Length.AtLeast(size);
        Padding = new Edges(14, 0);
        Align = Anchor.Center;
        At = Anchor.TopRight;
        Offset = new(size * 0.3f, -size * 0.3f);
        VisibleWhen = () => count() > 0;

        if (way == WayDisplay.News)
            return;

        // One digit at most keeps the dot small: 9 shows as 9, 10 as 9+.
        Add(new Label(() => way == WayDisplay.Symbols ? "!" : shown > 9 ? "9+" : (Words)$"{shown}")
        {
            Style = Theme.Number with { Size = 36, Outline = 0, Drop = 0 },
        });
    }

    protected override void OnShown() => hop.Kick(10);

    protected override void Update(float seconds)
    {
        // Falling counts kick the spring too, and so do changes that the text does not show, such
        // as 12 to 13.
        if (count() is var now && now != shown)
        {
            shown = now;
            hop.Kick(6);
        }

        hop.Step(1, seconds);
        Give = hop.Value;
    }
}
