/*
 * Works out one amount of healing at the start and gives it either at once or in a routine, once a
 * second. Both ways end in Heal, which tells the caster's listeners first and then heals the
 * target.
 */
using Quellmark.Engine;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Heals at once, or, when the record gives it a duration, every second while it runs.</summary>
public sealed class BuffRegenHP : BaseBuffExecutioner
{
    private float flat;
    private float percentOfMaxHP;
    private float seconds;

    public override void StartBuff()
    {
        if (!targetUnit.Exists())
            return;

        // Rounded down, and fixed for all later ticks: flat 10 and 5 percent of 333 hit points
        // heal 26, even if the maximum changes meanwhile.
        int heal = (int)MathF.Floor(flat + percentOfMaxHP * targetUnit.totalAttr.maxHP / 100);

        if (seconds > 0)
            StartRoutine(HealEverySecond(heal));
        else
            Heal(heal);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        flat = attributes.FindFloat(AttributeKey.Flat) ?? 0;
        percentOfMaxHP = attributes.FindFloat(AttributeKey.Percent) ?? 0;
        seconds = attributes.FloatOrZero(AttributeKey.Duration);
    }

    private IEnumerator<Wait> HealEverySecond(int heal)
    {
        // The first heal comes after one second, and a begun second counts in full: 2.5 seconds
        // heal three times.
        for (float left = seconds; left > 0 && targetUnit.Exists() && caster.Exists(); left--)
        {
            yield return Wait.Seconds(1);
            Heal(heal);
        }
    }

    private void Heal(int heal)
    {
        if (caster.Exists())
            caster.OnCharacterDoHeal?.Invoke(targetUnit, heal);

        // Asked again because the unit may have gone during the wait or in a listener just called.
        if (targetUnit.Exists())
            targetUnit.OnGotHealing(caster, heal);
    }
}
