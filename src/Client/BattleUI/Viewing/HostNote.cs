using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// Says whose board the player looks at, and what synergies that army has: below the name in a wide window, beside it in an upright one.
/// </summary>
internal sealed class HostNote : TwoForms
{
    private readonly Viewpoint view;
    private Element chips = new();
    private int counted;

    public HostNote(Viewpoint view)
    {
        (this.view, Name, Visible) = (view, "Visit", false);
        VisibleWhen = () => view.IsViewing;
    }

    protected override void Update(float seconds)
    {
        if (SynergyCount.ArmyOf(view.Shown) is var army && army != counted)
        {
            counted = army;
            Rebuild();
        }

        base.Update(seconds);

        // A rare army has more than there is room for.
        if (!IsOpen)
            chips.Scale = new Vector2(Math.Min(1, (Size.X - chips.Bounds.X) / Math.Max(1, chips.Size.X)));
    }

    protected override Element Build()
    {
        var plate = HudLook.Line(14,
            new Pictogram(Signs.Eye) { Style = Theme.Strong, Color = Theme.Gold },
            new OutsideLabel(() => view.ShownPlayer?.Nickname) { Style = Theme.Strong });
        (plate.Name, plate.Height, plate.Padding) = ("Host", 68, new Edges(24, 0));
        (plate.Box, plate.IgnoresPointer) = (Theme.Note(Theme.Gold), true);

        var atWork = SynergyCount.AtWork(SynergyCount.Of(view.Shown)).OrderByDescending(count => count.Synergy.IsRace)
            .Select(count => new UIBuffComponent(count, hasName: false)).ToArray();

        if (!IsOpen)
        {
            chips = HudLook.Line(12, atWork);
            chips.Pivot = Anchor.Left;
            return HudLook.Line(12, plate, chips);
        }

        chips = new VNUIGrid { Columns = 2, Gap = 16, Width = 268 };

        foreach (var chip in atWork)
            chips.Add(chip);

        return new Column { Gap = 16, At = Anchor.TopRight, Align = Anchor.TopRight, Children = { plate, chips } };
    }
}
