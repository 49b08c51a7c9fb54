using Quellmark.Client.BattleUI;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Wire;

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
        var army = shown.Units.Where(unit => unit.Object.Tag == tag).Select(unit => unit.Character).DistinctBy(unit => unit.id).ToList();

        foreach (var job in QMConfigManager.configBuffClassNew.Records)
            Add(army.Count(unit => unit.Classes.IsSet(job.id)), job.amounts, view => new SynergyChip(job.id, view), $"CLASS_{job.id}");

        // Gods come last, and get nothing beside another race.
        int jobs = chips.Children.Count;

        foreach (var race in QMConfigManager.configBuffRaceNew.Records.Where(race => race.id != ERace.God || chips.Children.Count == jobs))
            Add(army.Count(unit => unit.Races.IsSet(race.id)), race.amounts, view => new SynergyChip(race.id, view), $"RACE_{race.id}");
    }

    private void Add(int pieces, IReadOnlyList<int> steps, Func<Func<SynergyView>, SynergyChip> chip, string term)
    {
        int reached = steps.Count(step => step <= pieces);

        if (reached == 0)
            return;

        var view = new SynergyView(Math.Min(pieces, steps[^1]), steps[Math.Min(reached, steps.Count - 1)], reached, steps.Count);
        var added = chip(() => view);
        added.Pressed = () => Tell(term.ToUpperInvariant(), added);
        chips.Add(added);
    }

    private void Tell(string term, Element chip)
    {
        var tooltip = new Tooltip(Terms.Translate($"ChessName/UI_{term}"), Terms.Translate($"BuffDescription/UI_BUFF_{term}"));
        UIManager.Instance.tooltipPopup.ShowPopup(tooltip, chip);
    }
}
