using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// One race or class of an army: a chip, or a line with its name. It has its colour once a step is reached, studs count the
/// steps, and a press explains it.
/// </summary>
public sealed class UIBuffComponent : UITooltipComponent
{
    private static readonly BoxStyle unlit = new()
    {
        Color = Theme.Dusk.Fade(0.88f), LowerColor = Theme.Night.Fade(0.88f), Radius = 24, Border = 3, BorderColor = Theme.Edge.Fade(0.67f),
    };

    private static readonly BoxStyle reached = new()
    {
        Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, Radius = 12, Border = 3, BorderColor = Theme.GoldRim,
    };

    private static readonly BoxStyle ahead = reached with { Color = Theme.Quiet, LowerColor = Theme.Dusk, BorderColor = Theme.Night };

    /// <param name="hasName">A line as wide as its room; else a chip.</param>
    public UIBuffComponent(SynergyCount count, bool hasName) : base(() => Explain(count, hasName))
    {
        var synergy = (Count = count).Synergy;
        var sign = new Pictogram(synergy.Sign) { Style = Letters(Theme.Strong with { Size = hasName ? 50 : 40 }) };
        var number = new Label(count.Next is { } next ? $"{count.Pieces.Count}/{next}" : $"{count.Pieces.Count}")
        {
            Name = "Count", Style = Letters(Theme.Number with { Size = hasName ? 44 : 34 }),
        };

        Name = synergy.Id;
        Box = count.IsReached
            ? Theme.Pressable(synergy.Color, 24) with { Border = 4, Shadow = 8, ShadowOffset = new(0, 4), Bevel = 6 }
            : unlit;

        if (hasName)
        {
            var title = new Label(synergy.Title) { Style = Letters(Theme.Strong), Width = Length.Fill };
            (Width, Height, Padding) = (Length.Fill, 76, new Edges(20, 0, 24, 0));
            Add(HudLook.FullLine(16, sign, title, Studs(24), number));
            return;
        }

        var studs = Studs(18);
        (studs.At, studs.Offset) = (Anchor.Bottom, new(0, 8));
        (Width, Height) = (126, 66);
        Add(HudLook.Line(6, sign, number));
        Add(studs);
    }

    public SynergyCount Count { get; }

    public BuffLevelData buffLevelData => Count.Tier;

    // Below a chip it is wide and low, and so keeps clear of the board and the buttons.
    private static Tooltip Explain(SynergyCount count, bool hasName)
    {
        var tooltip = count.Synergy.Explain(count.Pieces);
        return hasName ? tooltip : tooltip with { sizeX = Canvas.PortraitWidth - 40 };
    }

    private TextStyle Letters(TextStyle style) =>
        Count.IsReached ? Theme.On(Count.Synergy.Color, style) : style with { Color = Theme.Faint.Darker(0.1f) };

    private Row Studs(float size)
    {
        var studs = new Row { Name = "Steps", Gap = 4, Visible = Count.IsReached };

        for (int i = 0; i < buffLevelData.max; i++)
            studs.Add(new Element { Width = size, Height = size, Box = i < buffLevelData.level ? reached : ahead });

        return studs;
    }
}
