/*
 * A button that shows the progress of one race or class, which it polls from a function instead of
 * being told of changes. The public constructors only pick sign and colour; the private one builds
 * the parts, and Update brings them up to date. Studs are set on each update, while box, colours
 * and text styles change only when the reached step does.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>How far a race or class has come: so many different pieces of those that the next step needs, and the steps reached.</summary>
public readonly record struct SynergyView(int Pieces, int Needed, int Step, int Steps);

/// <summary>
/// One race or class of the player's army. It takes its colour once its first step is reached; studs at its foot count the steps.
/// </summary>
public sealed class SynergyChip : Button
{
    private static readonly BoxStyle unlit = new()
    {
        Color = Theme.Dusk.Fade(0.88f), LowerColor = Theme.Night.Fade(0.88f), Radius = 26, Border = 3, BorderColor = Theme.Edge.Fade(0.67f),
    };

    // The studs
    private static readonly BoxStyle reached = new()
    {
        Color = Theme.GoldLight, LowerColor = Theme.GoldDeep, Radius = 10, Border = 3, BorderColor = Theme.GoldRim,
    };

    private static readonly BoxStyle open = new()
    {
        Color = Theme.Quiet, LowerColor = Theme.Dusk, Radius = 10, Border = 3, BorderColor = Theme.Night,
    };

    private readonly Func<SynergyView> synergy;
    private readonly Color color;
    private readonly BoxStyle lit;
    private readonly Pictogram sign;
    private readonly Label count;
    private readonly Row pips;
    /// <summary>
    /// Below any real step, so that the first update always sets the styles, yet does not pop for a
    /// step that was already reached.
    /// </summary>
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

        Width = 100;
        Height = 104;
        sign = new Pictogram(pictogram) { Width = 54, Height = 54 };
        count = new Label(() => $"{synergy().Pieces}/{synergy().Needed}");
        pips = new Row { Gap = 4, At = Anchor.Bottom, Offset = new(0, 7) };

        // Three is the most that can show; Update hides those beyond the synergy's own number of
        // steps.
        for (int i = 0; i < 3; i++)
            pips.Add(new Element { Width = 20, Height = 20 });

        Add(new Column { Align = Anchor.Top, Height = Length.Fill, Padding = new Edges(0, 6, 0, 0), Children = { sign, count } });
        Add(pips);
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        var now = synergy();

        // With 3 steps and 1 reached, the first stud is gold and two are dull; with 2 steps the
        // third is hidden.
        for (int i = 0; i < pips.Children.Count; i++)
        {
            pips.Children[i].Visible = i < now.Steps;
            pips.Children[i].Box = i < now.Step ? reached : open;
        }

        if (now.Step == step)
            return;

        // Only a rise pops: neither the first update nor a lost step does.
        if (step >= 0 && now.Step > step)
            this.PopIn();

        // Must be stored before the lines below, because On reads the field and would otherwise
        // style the letters for the old step.
        step = now.Step;
        Box = step > 0 ? lit : unlit;
        sign.Color = count.Color = step > 0 ? null : Theme.Faint.Darker(0.15f);
        sign.Style = On(Theme.Strong with { Size = 50 });
        count.Style = On(Theme.Number with { Size = 32 });
    }

    private TextStyle On(TextStyle style) => step > 0 ? Theme.On(color, style) : style;
}
