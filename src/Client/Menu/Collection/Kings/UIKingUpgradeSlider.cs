using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>A king's spare copies against those that his next star takes: blue on the way, green when they do, red at the end.</summary>
public sealed class UIKingUpgradeSlider : Element
{
    private readonly Royalty king;
    private readonly Bar bar;
    private readonly Pictogram stackIcon;
    private float time;

    public UIKingUpgradeSlider(Royalty king, float height = 52)
    {
        (this.king, Name, Width, Align, IgnoresPointer) = (king, "Gauge", Length.Fill, Anchor.Left, true);
        var letters = Theme.Strong with { Size = height * 0.72f, Outline = 3.5f };

        // The table has a number for the last star too, although no copy buys anything there.
        var stackText = new Label(() => $"{king.SpareCopies}/{king.Record.KingRequireForUpgrade.ElementAtOrDefault(king.Star)}")
        {
            Style = letters,
        };

        Add(bar = new Bar(() => king.CopiesNeeded is int needed and > 0 ? (float)king.SpareCopies / needed : 1, Theme.Calm)
        {
            Height = height, Children = { stackText },
        });

        Add(stackIcon = new Pictogram(Signs.King) { Style = letters, Margin = new Edges(height * 0.3f, 0) });
    }

    protected override void Update(float seconds)
    {
        bool canUpgrade = king.CanUpgrade;
        time += seconds;
        stackIcon.Offset = new Vector2(0, canUpgrade ? 2 - 8 * MathF.Abs(MathF.Sin(time * 4)) : 0);

        (bar.Color, stackIcon.Sign) = king.CopiesNeeded is null ? (Theme.Danger, Signs.Crown)
            : canUpgrade ? (Theme.Confirm, Signs.LevelUp)
            : (Theme.Calm, Signs.King);
    }
}
