/*
 * Lays out the menu's rooms as toggles of one group and draws a sliding mark behind the open one.
 * A toggle that goes on reports its index to Changed through Report. Each Tab widens itself as it
 * opens, while the bar's two springs follow the chosen tab's place and width, and Draw paints the
 * mark from them.
 */
using System.Numerics;
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>The lower edge of the menu: its rooms side by side. The open one is wider, stands out and says its name.</summary>
public sealed class MenuTabs : Row
{
    public const float BarHeight = 176;

    private const float Rise = 34;

    private static readonly BoxStyle bar = Theme.Panel with { Radius = 0, Border = 5, Shadow = 26, ShadowOffset = new(0, -6), Bevel = 8 };
    private static readonly BoxStyle mark = Theme.Pressable(Theme.Secondary, 40) with { ShadowOffset = new(0, 2), Bevel = 12 };

    private readonly ToggleGroup group = new();
    /// <summary>
    /// Left and width of the mark. A width of zero means that it has not been placed yet.
    /// </summary>
    private Spring place, width;

    public MenuTabs(params ReadOnlySpan<(char Sign, string Name)> rooms)
    {
        Width = Length.Fill;
        Height = BarHeight;
        At = Anchor.Bottom;
        BlocksPointer = true;

        for (int i = 0; i < rooms.Length; i++)
        {
            // A copy for the lambda; with i itself, every tab would report the loop's final value.
            int index = i;
            Add(new Tab(rooms[i].Sign, rooms[i].Name) { Name = rooms[i].Name, Group = group, Changed = isOn => Report(index, isOn) });
        }
    }

    /// <summary>Hears the room that the player wants to see.</summary>
    public Action<int>? Changed { get; set; }

    public int Chosen
    {
        get => group.Chosen is { } tab ? Children.IndexOf(tab) : -1;
        // Chooses without raising Changed, so the menu can set the room without hearing its own
        // choice. The index must be that of an existing tab.
        set => ((Tab)Children[value]).Set(true, reports: false);
    }

    /// <summary>What waits in a room.</summary>
    public void SetNews(int room, Func<int> count) =>
        Children[room].Add(new Badge(count) { At = Anchor.TopRight, Offset = new(-20, 14) });

    protected override void Update(float seconds)
    {
        // Before the first layout a tab has no size. Waiting for it lets the springs start on the
        // tab itself, not slide in from the left edge.
        if (group.Chosen is not { } tab || tab.Size.X == 0)
            return;

        if (width.Value == 0)
            (place, width) = (new Spring(tab.Bounds.X), new Spring(tab.Size.X));

        place.Step(tab.Bounds.X, seconds, 420, 0.7f);
        width.Step(tab.Size.X, seconds, 420, 0.7f);
    }

    protected override void Draw(Painter painter)
    {
        // Both run on beyond the edges of the window.
        painter.Box(new Rect(-2000, 0, Size.X + 4000, Size.Y + 20), bar);

        if (width.Value > 0)
            painter.Box(new Rect(place.Value, -Rise, width.Value, Size.Y + Rise + 50), mark);
    }

    private void Report(int index, bool isOn)
    {
        // Toggles report going off too; only the one that goes on names a new room.
        if (isOn)
            Changed?.Invoke(index);
    }

    private sealed class Tab : Toggle
    {
        private readonly Pictogram sign;
        private readonly Label name;

        public Tab(char pictogram, string text)
        {
            Width = Length.Fill;
            Height = Length.Fill;
            sign = new Pictogram(pictogram) { Style = Theme.On(Theme.Secondary, Theme.Strong with { Size = 92, Color = 0xFFEFA8, LowerColor = Theme.Gold }) };
            name = new Label(text) { Style = Theme.On(Theme.Secondary, Theme.Strong with { Size = 42 }), At = Anchor.Bottom, Margin = new Edges(12, 0, 12, 12) };
            Add(sign);
            Add(name);
        }

        protected override void Update(float seconds)
        {
            base.Update(seconds);
            // Width and alpha need a value from 0 to 1, while the sign's scale and offset take
            // Shown as it is and may swing past. With five tabs at rest, the open one gets 1.45 of
            // 5.45 shares, about 27 percent.
            float shown = Math.Clamp(Shown, 0, 1);
            Width = Length.Share(1 + 0.45f * shown);
            sign.Scale = new Vector2(0.75f + 0.35f * Shown);
            sign.Offset = new Vector2(0, -44 * Shown);
            sign.Color = shown > 0.5f ? null : Theme.Faint.Darker(0.1f);
            name.Alpha = shown;
            name.Scale = new Vector2(0.6f + 0.4f * shown);
        }
    }
}
