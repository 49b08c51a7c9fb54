using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// One race or class of an army: a chip, or a line with its name. It has its colour once a step is reached, studs count the
/// steps, and a press explains it.
/// </summary>
public sealed class UIBuffComponent : TwoForms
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

    public UIBuffComponent(SynergyCount count)
    {
        Count = count;
        Name = count.Synergy.Id;
    }

    public SynergyCount Count { get; private set; }

    public BuffLevelData buffLevelData => Count.Tier;

    public void Init(SynergyCount count)
    {
        Count = count;
        Rebuild();
    }

    protected override Element Build()
    {
        var (synergy, color) = (Count.Synergy, Count.Synergy.Color);
        var sign = new Pictogram(synergy.Sign) { Style = Letters(Theme.Strong with { Size = IsOpen ? 50 : 42 }) };
        var number = new Label(Count.Next is { } next ? $"{Count.Pieces.Count}/{next}" : $"{Count.Pieces.Count}")
        {
            Name = "Count", Style = Letters(Theme.Number with { Size = IsOpen ? 44 : 32 }),
        };

        var button = new UITooltipComponent(() => synergy.Explain(Count.Pieces))
        {
            Width = Length.Fill,
            Height = IsOpen ? 76 : 96,
            Box = Count.IsReached ? Theme.Pressable(color, 24) with { Border = 4, Shadow = 8, ShadowOffset = new(0, 4), Bevel = 6 } : unlit,
        };

        Width = IsOpen ? Length.Fill : 96;

        if (IsOpen)
        {
            var title = new Label(synergy.Title) { Style = Letters(Theme.Strong), Width = Length.Fill };
            button.Padding = new Edges(20, 0, 24, 0);
            button.Add(HudLook.FullLine(16, sign, title, Studs(24), number));
            return button;
        }

        var studs = Studs(18);
        (studs.At, studs.Offset) = (Anchor.Bottom, new(0, 7));
        button.Add(new Column { Align = Anchor.Top, Margin = new Edges(0, 0, 0, 4), Children = { sign, number } });
        button.Add(studs);
        return button;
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
