/*
 * Watches its unit's hit points and, the first time they fall to a threshold, runs a series of
 * heals. Read stores the numbers and must come before StartBuff, which turns the threshold into
 * hit points and subscribes StartWhenLow. That handler unsubscribes itself and starts the Heal
 * routine.
 */
using System.Globalization;
using System.Numerics;
using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Once, when its unit falls low on hit points, it heals it every second for a while.</summary>
public sealed class BuffFloodMyth : BaseBuffExecutioner
{
    private float flat;
    private float percentOfMaxHP;
    private string? effectOnTarget;
    private float HPpercentTrigger;
    /// <summary>
    /// The duration rounded up, plus one: 2.5 seconds give 4 heals.
    /// </summary>
    private int heals;
    private int HpTrigger;

    public override void StartBuff()
    {
        if (!targetUnit.Exists())
        {
            World.Log.Error("Target is death or removed");
            return;
        }

        // The trigger is a fraction, while percentOfMaxHP counts in whole percent, and it refers
        // to the maximum in the unit's Data, not in totalAttr. Rounded up: 0.25 of 650 is 162.5,
        // so 163 hit points start the heals and 164 do not.
        HpTrigger = (int)MathF.Ceiling(HPpercentTrigger * targetUnit.Data!.attribute.maxHP);
        targetUnit.OnCurrentHPChange -= StartWhenLow;
        targetUnit.OnCurrentHPChange += StartWhenLow;
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        percentOfMaxHP = attributes.FindFloat(AttributeKey.Percent) ?? 0;
        effectOnTarget = attributes.FindText(AttributeKey.EffectOnTarget);
        HPpercentTrigger = attributes.FindFloatOrZero(AttributeKey.HPTriggerBuff) ?? 0.2f;

        // The first heal comes at once, the others after each second.
        heals = (int)MathF.Ceiling(attributes.RequireFloat(AttributeKey.DurationWhenTRigger)) + 1;
    }

    protected override void RemoveBuff() => targetUnit.OnCurrentHPChange -= StartWhenLow;

    private void StartWhenLow(int from, int to)
    {
        // Too late for a unit without any.
        if (!IsRunning || to > HpTrigger || to < 1)
            return;

        // Must go before the heals, which change the hit points too: a unit still at or below the
        // trigger would start another series.
        targetUnit.OnCurrentHPChange -= StartWhenLow;
        StartRoutine(Heal());
    }

    private IEnumerator<Wait> Heal()
    {
        for (int left = heals; left > 0; left--)
        {
            if (!targetUnit.Exists() || !caster.Exists())
            {
                EndBuff();
                yield break;
            }

            // Worked out afresh for each heal, so a changed maximum counts from the next one on.
            // Flat 20 and 3 percent of 650 make 39.5, rounded down to 39.
            int heal = (int)MathF.Floor(flat + percentOfMaxHP * targetUnit.totalAttr.maxHP * 0.01f);
            caster.OnCharacterDoHeal?.Invoke(targetUnit, heal);
            targetUnit.OnGotHealing(caster, heal);
            Presentation.PlayParticle(effectOnTarget, targetUnit.Transform.Position, gameManager);
            Presentation.AddFloatingText(heal.ToString("+0", CultureInfo.InvariantCulture), FloatingType.GREEN,
                targetUnit.Transform.Position + Vector3.UnitY, duration: 1, alphaDelay: 0.5f, fontSize: 36);
            yield return Wait.Seconds(1);
        }
    }
}
