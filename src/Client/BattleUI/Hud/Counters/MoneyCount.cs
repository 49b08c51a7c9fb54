/*
 * Shows the gold and the coming income of the board on view, and starts a gold effect when the
 * player's own gold rises. The labels read view.Shown while Update compares view.Own, so a look at
 * another board changes the numbers but not the comparison.
 */
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.BattleUI;

/// <summary>The gold of the board that is looked at, and what the next round adds to it. A press tells what that is made of.</summary>
public sealed class MoneyCount : UITooltipComponent
{
    private readonly Viewpoint view;
    private readonly UIBattleEffect effects;
    private int currentGold;

    public MoneyCount(Viewpoint view, UIBattleEffect effects) : base(() => Explanations.Income(view.Shown))
    {
        (this.view, this.effects) = (view, effects);
        Name = "MoneyCount";
        Padding = new Edges(22, 0);
        Box = HudLook.Pill with { Color = Theme.Primary.Darker(0.64f), LowerColor = Theme.Primary.Darker(0.83f), BorderColor = Theme.Gold };

        Add(HudLook.FullLine(10,
            HudLook.Sign(Signs.Coins, 54, Theme.Gold),
            new Amount(() => view.Shown.playerGold)
            {
                Name = "Gold", Owner = () => view.ShownId, Style = Theme.Number with { Size = 58 }, Width = Length.Fill, TextAlign = 0.5f,
            },
            new Label(() => $"+{view.Shown.Income}") { Name = "Income", Style = Theme.Strong with { Size = 34 }, Color = Theme.Gold }));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // A rise from 10 to 13 starts the effect; spending does not.
        if (view.Own.playerGold > currentGold && !view.IsViewing && effects.IsShown)
            effects.ShowGoldEffect(this);

        // Stored even when no effect ran, so gold gained while viewing another board sets off
        // nothing on the return.
        currentGold = view.Own.playerGold;
    }
}
