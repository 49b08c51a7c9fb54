using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Sparring;

namespace Quellmark.Gallery;

/// <summary>
/// One side of a fight: how many still stand, and what their races and classes have given them. Whoever presses a sign
/// reads what it does.
/// </summary>
public sealed class ArmyPlate : Row
{
    private static readonly TextStyle friends = Theme.Title with { Color = Theme.Friend, LowerColor = Theme.FriendDeep };
    private static readonly TextStyle enemies = Theme.Title with { Color = Theme.Enemy, LowerColor = Theme.EnemyDeep };

    private readonly string tag;
    private readonly Row chips = new() { Gap = Theme.Gap };
    private Fight? fight;

    public ArmyPlate(string tag)
    {
        this.tag = tag;
        Height = 112;
        Gap = Theme.WideGap;
        Align = Anchor.Center;
        Add(new Label(() => $"{fight?.Seat.piecesManager.GetChessByTag(tag, aliveOnly: true).Count()}")
        {
            Style = tag == GameTag.Player ? friends : enemies,
        });
        Add(chips);
    }

    /// <summary>Follows another fight. Who joins it later brings no synergy.</summary>
    public void Show(Fight shown)
    {
        fight = shown;
        chips.Children.Clear();
        var army = shown.Units.Where(unit => unit.Object.Tag == tag).Select(unit => unit.Home);

        foreach (var count in SynergyCount.AtWork(SynergyCount.Of(army)))
            chips.Add(new UIBuffComponent(count, hasName: false));
    }
}
