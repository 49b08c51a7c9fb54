using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Match;

namespace Quellmark.Client.BattleUI;

/// <summary>
/// The synergies of the player's own board, wherever he looks: races, then classes, each in the order in which he first
/// reached them. Below them stand, unlit, a few that lack one piece.
/// </summary>
public sealed class UIBuffController : Column
{
    private const float SecondsBeforeSignsFly = 0.7f;

    // Those that lack a piece fill the list up to this length; those that are reached are all shown.
    // A longer column of chips would reach the player's half of the board.
    private const int MostRows = 6, MostChips = 4;

    private readonly QMGameManager seat;
    private readonly UIBattleEffect effects;
    private readonly Dictionary<Synergy, UIBuffComponent> currentActiveBuff = [];
    private readonly Column raceBuffHolder = Holder("BuffRaces"), classBuffHolder = Holder("BuffClasses"), nearly = Holder("Nearly");
    private List<SynergyCount> counts = [];
    private (int Army, bool IsOpen)? shown;

    public UIBuffController(Viewpoint view, UIBattleEffect effects)
    {
        (seat, this.effects) = (view.Own, effects);
        Name = "Synergies";
        Width = Length.Fill;
        Pivot = Anchor.TopLeft;
        Gap = 12;

        Add(new Label(() => Terms.Translate("UI_HUD_SYNERGIES")) { Style = HudLook.Caption, VisibleWhen = () => IsOpen });
        Add(HudLook.Hint(
            () => Terms.Translate("UI_HUD_SYNERGIES_NONE"), () => IsOpen && !raceBuffHolder.Visible && !classBuffHolder.Visible));
        Add(raceBuffHolder);
        Add(classBuffHolder);
        Add(nearly);
    }

    /// <summary>A panel with names instead of a column of chips.</summary>
    public bool IsOpen { get; set; }

    protected override void Update(float seconds)
    {
        // A rare army has more synergies than there is room for.
        Scale = new Vector2(Size.Y > Parent!.Size.Y ? Parent.Size.Y / Size.Y : 1);
        var now = (Army(), IsOpen);

        if (now == shown)
            return;

        shown = now;
        (Box, Padding) = IsOpen ? (HudLook.Panel, new Edges(22, 22)) : (null, default(Edges));
        ShowIconBuff();
    }

    private static Column Holder(string name) => new() { Name = name, Gap = 12, Width = Length.Fill, Visible = false };

    /// <summary>A number that changes with the pieces on the board, but not in a fight: the dead and the hexed still count.</summary>
    private int Army()
    {
        var army = new HashCode();

        foreach (var unit in seat.piecesManager.listChessOnBoard)
        {
            if (ChessManager.IsOwn(unit))
                army.Add(unit.Home.Id);
        }

        return army.ToHashCode();
    }

    private void ShowIconBuff()
    {
        var before = counts;
        counts = SynergyCount.Of(seat.piecesManager.OwnOnBoard().Select(unit => unit.Home));
        var atWork = SynergyCount.AtWork(counts).ToList();

        foreach (var (synergy, row) in currentActiveBuff)
            row.Visible = atWork.Exists(count => count.Synergy == synergy);

        foreach (var count in atWork)
        {
            var row = RowOf(count);

            if (count.Tier.level > (before.Find(old => old.Synergy == count.Synergy)?.Tier.level ?? 0))
            {
                row.PopIn();
                StartRoutine(WaitToShowBuffEffect(row));
            }
        }

        nearly.Children.Clear();
        int room = (IsOpen ? MostRows : MostChips) - atWork.Count;

        foreach (var count in counts.Where(count => !count.IsReached && count.Next == count.Pieces.Count + 1).Take(room))
            nearly.Add(new UIBuffComponent(count) { IsOpen = IsOpen });

        foreach (var holder in (Column[])[raceBuffHolder, classBuffHolder, nearly])
            holder.Visible = holder.Children.Any(row => row.Visible);
    }

    private UIBuffComponent RowOf(SynergyCount count)
    {
        if (!currentActiveBuff.TryGetValue(count.Synergy, out var row))
            (count.Synergy.IsRace ? raceBuffHolder : classBuffHolder).Add(currentActiveBuff[count.Synergy] = row = new(count));

        row.IsOpen = IsOpen;
        row.Init(count);
        return row;
    }

    // By then the piece that has brought the step has landed.
    private IEnumerator<Wait> WaitToShowBuffEffect(UIBuffComponent row)
    {
        yield return Wait.Seconds(SecondsBeforeSignsFly);

        foreach (var piece in seat.piecesManager.OwnOnBoard())
        {
            if (row.IsShown && row.Count.Pieces.Contains(piece.Home))
                effects.ShowBuffEffect(piece.Transform.Position + Vector3.UnitY, row, row.Count.Synergy.Sprite);
        }
    }
}
