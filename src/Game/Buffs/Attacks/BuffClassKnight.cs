/*
 * Adds a base share to the carrier's total damage resistance, and a bonus share while a fellow
 * knight is adjacent. The start adds the base share and sets off a routine that searches the
 * neighbouring cells at intervals and toggles the bonus. Add reads the toggle flag, so a
 * transformed carrier gets the same share back.
 */
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Less damage of every kind, and less still while a fellow knight stands on a neighbouring cell.</summary>
public sealed class BuffClassKnight : BaseBuffChangeAttribute
{
    private const float SecondsBetweenChecks = 0.25f;

    private float resistBase;
    private float resistBonus;
    private string effectOnTarget = "";
    private bool toggleBonusOn;
    private StatChange change;
    private CarriedEffects? effectKnight;

    public override void StartBuff()
    {
        base.StartBuff();
        StartRoutine(WatchNeighbours());
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        resistBase = attributes.FloatOrZero(AttributeKey.KnightResistBase);
        resistBonus = attributes.FloatOrZero(AttributeKey.KnightResistBonus);
        effectOnTarget = attributes.RequireText(AttributeKey.EffectOnTarget);
    }

    protected override void Add() => change.Add(ref Live.totalDamageResistPercent, toggleBonusOn ? resistBase + resistBonus : resistBase);

    protected override void TakeBack() => change.TakeBack(ref Live.totalDamageResistPercent);

    protected override void RemoveBuff()
    {
        base.RemoveBuff();
        effectKnight?.Stop();
    }

    private IEnumerator<Wait> WatchNeighbours()
    {
        while (targetUnit.Exists())
        {
            if (HasKnightBeside() != toggleBonusOn)
                ToggleBonus();

            // The search waits for the interval to run out, but the effect follows every frame: at
            // 0.1 seconds a frame, three frames pass between searches.
            for (float left = SecondsBetweenChecks; left > 0; left -= World.Clock.DeltaTime)
            {
                effectKnight?.Follow();
                yield return Wait.NextFrame;
            }
        }
    }

    private void ToggleBonus()
    {
        // The old share must go before the flag flips: with 10 and 5, 10 is taken back and 15
        // added.
        TakeBack();
        toggleBonusOn = !toggleBonusOn;
        Add();

        // The carried effects are created once and reused. Without effect data the bonus still
        // counts.
        if (!toggleBonusOn)
            effectKnight?.Stop();
        else if (QMResourceManager.GetEffectData(effectOnTarget) is { } effect)
            (effectKnight ??= new CarriedEffects(targetUnit)).Play(effect);
    }

    private bool HasKnightBeside()
    {
        var units = targetUnit.GameManager.piecesManager.listChessOnBoard;

        for (int i = 0; i < units.Count; i++)
        {
            if (units[i].Exists() && IsFellowKnight(units[i].Character)
                && BoardGeometryHexagon.IsGridCollide(targetUnit.Cell, units[i].Character.Cell, 1))
                return true;
        }

        return false;
    }

    /// <summary>
    /// The carrier itself, the dead and mirrored units do not count.
    /// </summary>
    private bool IsFellowKnight(BaseCharacter unit) =>
        unit != targetUnit && unit.TeamId == targetUnit.TeamId && !unit.IsDied && !unit.IsAMirror && unit.IsClass(EClass.Knight);
}
