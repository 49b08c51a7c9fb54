/*
 * Takes attack and walking speed away and adds thinking time by the numbers of the record, then
 * undoes it when the buff is taken back. Add works out each loss from the speeds of that moment
 * and keeps it, so TakeBack relies on an Add before it. The seconds drawn from BuffLength go only
 * to the listeners of OnStartSlowed.
 */
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>Takes attack, walking and thinking speed away; with negative numbers it gives some.</summary>
public sealed class BuffGotSlow : BaseBuffChangeAttribute
{
    private const float Slowest = 0.1f;
    private const float FastestWalk = 5;

    private BuffLength length;
    private float attackSpeedFlat, attackSpeedPercent;
    private float movementSpeedFlat, movementSpeedPercent;
    private float thinkingTimeFlat;
    private StatChange attackSpeed, thinkingTime;
    /// <summary>
    /// What Add took from the walking speed, negative where it gave some. TakeBack hands back this
    /// number instead of working it out from a speed that has changed since.
    /// </summary>
    private float movementSpeed;

    public override void StartBuff()
    {
        base.StartBuff();
        targetUnit.OnStartSlowed?.Invoke(length.Draw(World.Random));
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        length = new BuffLength(attributes);
        attackSpeedFlat = attributes.FindFloat(AttributeKey.AttackSpeedFlat) ?? 0;
        attackSpeedPercent = attributes.FindFloat(AttributeKey.AttackSpeedPercent) ?? 0;
        movementSpeedFlat = attributes.FindFloat(AttributeKey.MovementSpeedFlat) ?? 0;
        movementSpeedPercent = attributes.FindFloat(AttributeKey.MovementSpeedPercent) ?? 0;
        thinkingTimeFlat = attributes.FindFloat(AttributeKey.ThinkingTimeAddition) ?? 0;
    }

    protected override void Add()
    {
        var live = Live;
        thinkingTime.Add(ref live.thinkingTime, thinkingTimeFlat);
        // Loss stops at the floor: a flat 0.5 with 50 percent takes 1.5 from a speed of 2, but
        // only 0.9 from a speed of 1.
        attackSpeed.Add(ref live.atkSpeed, -Loss(live.atkSpeed, attackSpeedFlat, attackSpeedPercent));
        movementSpeed = Loss(live.movSpeed, movementSpeedFlat, movementSpeedPercent);
        Walk(live, -movementSpeed);
    }

    protected override void TakeBack()
    {
        var live = Live;
        attackSpeed.TakeBack(ref live.atkSpeed);
        Walk(live, movementSpeed);
        thinkingTime.TakeBack(ref live.thinkingTime);
    }

    // A unit may stand still already, as one does that rises from the dead. It loses nothing, so the buff's end gives it nothing either.
    private static float Loss(float speed, float flat, float percent) =>
        Math.Min(flat + speed * percent * 0.01f, Math.Max(speed - Slowest, 0));

    private static void Walk(CharacterAttribute live, float change)
    {
        // No change must skip the clamp, which would lift a unit standing at 0 to 0.1.
        if (change != 0)
            live.movSpeed = Math.Clamp(live.movSpeed + change, Slowest, FastestWalk);
    }
}
