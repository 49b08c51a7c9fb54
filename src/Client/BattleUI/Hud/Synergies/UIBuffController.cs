using System.Numerics;
using Quellmark.Client.Showcase;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Units;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The synergies of the player's own board, wherever he looks: races, then classes, each in the order in which he first
/// reached them. After them come, unlit, a few that lack one piece. It is a row of chips, or stands open as a panel with names.
/// </summary>
public sealed class UIBuffController : TwoForms
{
    private const float SecondsBeforeSignsFly = 0.7f;

    private const int MostChips = 6, RowStep = 88;

    // In the colour of the note that marks the own cards at another player's board.
    private static readonly BoxStyle mine = HudLook.Panel with { Border = 5, BorderColor = Theme.Gem };

    private readonly Viewpoint view;
    private readonly QMGameManager seat;
    private readonly UIBattleEffect effects;
    private readonly List<Synergy> firstReached = [];
    private readonly Dictionary<Synergy, UIBuffComponent> currentActiveBuff = [];
    private List<SynergyCount> counts = [];
    private int counted;
    private (CharacterData? Card, int Rows) built;

    public UIBuffController(Viewpoint view, UIBattleEffect effects) =>
        (this.view, seat, this.effects, Name) = (view, view.Own, effects, "Synergies");

    /// <summary>How much of the list's height the panel below needs while that tells of a card.</summary>
    public float Taken { get; set; }

    /// <summary>The card that the player reads: of those that lack a piece, the ones that it could complete come first.</summary>
    public CharacterData? Card { get; set; }

    private float Room => Size.Y - Taken;

    // Those that lack a piece fill the list up to this length; those that are reached are all shown.
    private int MostRows => !IsOpen ? MostChips : Card is null ? Math.Max(MostChips, RowsThatFit) : RowsThatFit;

    private int RowsThatFit => (int)(Room / RowStep) - 1;

    protected override void Update(float seconds)
    {
        var before = counts;

        if (SynergyCount.ArmyOf(seat) is var army && army != counted)
        {
            (counted, counts) = (army, SynergyCount.Of(seat));
            Rebuild();
        }

        if ((Card, MostRows) is var asked && asked != built)
        {
            built = asked;
            Rebuild();
        }

        base.Update(seconds);

        if (counts != before)
            Celebrate(before);

        // A rare army has more synergies than there is room for.
        var list = Children[0];
        list.Box = !IsOpen ? null : view.IsViewing ? mine : HudLook.Panel;
        list.Scale = new Vector2(Math.Min(1, IsOpen ? Room / list.Size.Y : Size.X / list.Size.X));
    }

    protected override Element Build()
    {
        var atWork = SynergyCount.AtWork(counts).ToList();
        var ofCard = Card is null ? [] : Synergy.Of(Card).ToList();
        var nearly = counts.Where(count => !count.IsReached && count.Next == count.Pieces.Count + 1)
            .OrderByDescending(count => ofCard.Contains(count.Synergy)).Take(MostRows - atWork.Count);
        firstReached.AddRange([.. atWork.Select(count => count.Synergy).Except(firstReached)]);
        currentActiveBuff.Clear();

        foreach (var count in atWork)
            currentActiveBuff[count.Synergy] = RowOf(count);

        var rows = firstReached.Select(synergy => currentActiveBuff.GetValueOrDefault(synergy)).OfType<UIBuffComponent>();
        var unlit = Holder("Nearly", [.. nearly.Select(RowOf)]);

        var list = Holder("Buffs",
        [
            new Label(Terms.Translate("UI_HUD_SYNERGIES")) { Style = HudLook.Caption, Visible = IsOpen },
            HudLook.WhenEmpty(() => Terms.Translate("UI_HUD_SYNERGIES_NONE"), () => IsOpen && atWork.Count == 0),
            Holder("BuffRaces", [.. rows.Where(row => row.Count.Synergy.IsRace)]),
            Holder("BuffClasses", [.. rows.Where(row => !row.Count.Synergy.IsRace)]),
            unlit,
        ]);

        (list.Padding, list.Pivot) = IsOpen ? (new Edges(22, 22), Anchor.TopLeft) : (default, Anchor.Left);
        return list;
    }

    private UIBuffComponent RowOf(SynergyCount count) => new(count, hasName: IsOpen);

    private Element Holder(string name, Element[] rows)
    {
        Element holder = IsOpen ? HudLook.Stack(12, rows) : HudLook.Line(12, rows);
        (holder.Name, holder.Visible) = (name, rows.Length > 0);
        return holder;
    }

    private void Celebrate(List<SynergyCount> before)
    {
        foreach (var (synergy, row) in currentActiveBuff)
        {
            if (row.buffLevelData.level <= (before.Find(old => old.Synergy == synergy)?.Tier.level ?? 0))
                continue;

            row.PopIn();
            StartRoutine(WaitToShowBuffEffect(synergy));
        }
    }

    // By then the piece that has brought the step has landed.
    private IEnumerator<Wait> WaitToShowBuffEffect(Synergy synergy)
    {
        yield return Wait.Seconds(SecondsBeforeSignsFly);

        if (!currentActiveBuff.TryGetValue(synergy, out var row))
            yield break;

        foreach (var piece in seat.piecesManager.OwnOnBoard().Where(piece => row.Count.Pieces.Contains(piece.Home)))
            effects.ShowBuffEffect(piece.Transform.Position + Vector3.UnitY, row, synergy.Sprite);
    }
}
