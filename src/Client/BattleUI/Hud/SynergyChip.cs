using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>How far a race or class has come: so many different pieces of those that the next step needs, and the steps reached.</summary>
public readonly record struct SynergyView(int Pieces, int Needed, int Step, int Steps);

/// <summary>One race or class of the player's army. It takes its colour once its first step is reached.</summary>
public sealed class SynergyChip : Button
{
    private readonly Func<SynergyView> synergy;
    private static readonly BoxStyle unlit = new()
    {
        Color = new(0x2A, 0x22, 0x48, 225), LowerColor = new(0x17, 0x12, 0x2C, 225), Radius = 26, Border = 3, BorderColor = new(0x6A, 0x5A, 0xA0, 170),
    };

    private readonly Color color;
    private readonly BoxStyle lit;
    private readonly Pictogram sign;
    private readonly Label count;
    private readonly Row pips;
    private int step = -1;

    public SynergyChip(ERace race, Func<SynergyView> synergy) : this(Signs.Of(race), Theme.Of(race), synergy)
    {
    }

    public SynergyChip(EClass job, Func<SynergyView> synergy) : this(Signs.Of(job), Theme.Of(job), synergy)
    {
    }

    private SynergyChip(char pictogram, Color color, Func<SynergyView> synergy)
    {
        this.synergy = synergy;
        this.color = color;
        lit = Theme.Pressable(color, 26) with { Border = 4, Shadow = 10, ShadowOffset = new(0, 5), Bevel = 6 };

        Width = 158;
        Height = 88;
        sign = new Pictogram(pictogram) { Width = 56, Height = 56 };
        count = new Label(() => $"{this.synergy().Pieces}/{this.synergy().Needed}");
        pips = new Row { Gap = 5 };

        for (int i = 0; i < 3; i++)
            pips.Add(new Element { Width = 17, Height = 12 });

        Add(new Row { Gap = 10, Align = Anchor.Center, Children = { sign, new Column { Gap = 2, Align = Anchor.Center, Children = { count, pips } } } });
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = synergy();

        for (int i = 0; i < pips.Children.Count; i++)
        {
            pips.Children[i].Visible = i < now.Steps;
            pips.Children[i].Box = i < now.Step ? SynergyStyle.Reached : SynergyStyle.Open;
        }

        if (now.Step == step)
            return;

        if (step >= 0 && now.Step > step)
            this.PopIn();

        step = now.Step;
        Box = step > 0 ? lit : unlit;
        sign.Color = count.Color = step > 0 ? null : Theme.Faint.Darker(0.15f);
        sign.Style = On(Theme.Strong with { Size = 50 });
        count.Style = On(Theme.Number with { Size = 38 });
    }

    private TextStyle On(TextStyle style) => step > 0 ? Theme.On(color, style) : style;

    private static class SynergyStyle
    {
        public static readonly BoxStyle Reached = new() { Color = 0xFFE98A, LowerColor = 0xFFB83A, Radius = 6, Border = 2, BorderColor = 0x6A3A08 };
        public static readonly BoxStyle Open = new() { Color = new(0x0A, 0x06, 0x18, 150), Radius = 6 };
    }
}
