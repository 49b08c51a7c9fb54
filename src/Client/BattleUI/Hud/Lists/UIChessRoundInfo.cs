using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Client.BattleUI;

/// <summary>What the attacks of the player's pieces have dealt in his last fight, the most first.</summary>
public sealed class UIChessRoundInfo : SidePanel
{
    public const int MAX_SHOW_CHESS_ROUND_INFO = 10;

    private const float TallestRow = 76, HeightOfFrame = 150;

    private readonly QMGameManager seat;
    private readonly Column rows = new() { Width = Length.Fill, Gap = 2 };
    private int currRoundCheck;

    public UIChessRoundInfo(Viewpoint view) : base("Damage", Signs.Chart, () => view.Own.World.Terms.Translate("UI_HUD_DAMAGE"))
    {
        seat = view.Own;
        contents.Add(HudLook.WhenEmpty(() => Terms.Translate("UI_HUD_DAMAGE_NONE"), () => rows.Children.Count == 0));
        contents.Add(rows);
        contents.Add(HudLook.WhenEmpty(() => Terms.Translate("UI_HUD_DAMAGE_SKILLS"), () => rows.Children.Count > 0));

        // Only the own board's: a fight that begins on a viewed one must not wipe what is being counted here.
        Listen(MessageType.OnBattlePhase, _ => OnBattlePhase(), seat.MessageFilter);
        Listen(MessageType.OnFinishedRound, _ => OnFinishedRound(), seat.MessageFilter);
    }

    public void LoadChessRoundInfo(IEnumerable<AIController> units)
    {
        var entries = units.Where(IsListed).Take(MAX_SHOW_CHESS_ROUND_INFO)
            .Select(unit => (Unit: unit.Home, Damage: unit.Character.totalAttr.totalDealDamageInRound))
            .OrderByDescending(entry => entry.Damage).ToList();

        rows.Children.Clear();

        foreach (var (unit, damage) in entries)
            rows.Add(new ChessDamageInfoComponent(unit, damage, highestDamage: entries[0].Damage));
    }

    protected override void Update(float seconds)
    {
        base.Update(seconds);

        // The rows share the height that the screen has for the meter.
        foreach (var row in rows.Children)
            ((ChessDamageInfoComponent)row).Fit(Math.Min(TallestRow, (Parent!.Size.Y - HeightOfFrame) / rows.Children.Count - rows.Gap));
    }

    private static bool IsListed(AIController unit) =>
        unit.Exists() && unit.Object.Tag != GameTag.Enemy && unit.Home is not SummonData { Races: ERace.None };

    private void OnBattlePhase()
    {
        foreach (var unit in seat.piecesManager.listChessOnBoard.Where(unit => unit.Exists()))
            unit.Character.totalAttr.totalDealDamageInRound = 0;
    }

    // The battle server tells the end once more, when the pieces have long been set up anew.
    private void OnFinishedRound()
    {
        if (currRoundCheck != seat.round)
            LoadChessRoundInfo(seat.piecesManager.listChessOnBoard);

        currRoundCheck = seat.round;
    }
}
