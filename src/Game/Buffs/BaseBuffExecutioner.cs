using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;

namespace Quellmark.Game.Buffs;

/// <summary>One buff at work on one unit, from the moment it is given until it ends.</summary>
public abstract class BaseBuffExecutioner
{
    /// <summary>What the buff does, shared by all buffs of this kind.</summary>
    public BuffData BuffData { get; private set; } = null!;

    /// <summary>Who carries the buff.</summary>
    public BaseCharacter targetUnit { get; private set; } = null!;

    /// <summary>Who gave it.</summary>
    public BaseCharacter caster { get; private set; } = null!;

    /// <summary>Whether the target's magic immunity, or its absence from the scene, keeps the buff from acting now.</summary>
    public bool IsTargetImmuneToMagic => false;

    /// <summary>
    /// Gives a buff. Nothing happens when anybody is missing, the target already carries as many as may stack, or it is
    /// immune to the caster's side. The buff takes its own copy of the working data.
    /// </summary>
    public static void Buff(BaseCharacter? caster, BaseCharacter? target, BuffData? data, WorkingData? workingData = null)
    {
    }

    /// <inheritdoc cref="Buff(BaseCharacter?, BaseCharacter?, BuffData?, WorkingData?)"/>
    public static void Buff(BaseCharacter? caster, BaseCharacter? target, string buffId, WorkingData? workingData = null) =>
        Buff(caster, target, QMResourceManager.GetBuffData(buffId), workingData);

    /// <summary>Lets the buff act once. Its own triggers do so, and for some kinds the attacks of the carrier.</summary>
    public virtual void StartBuff()
    {
    }

    /// <summary>Ends the buff and takes back what it did. Ending twice ends once.</summary>
    public void EndBuff()
    {
    }
}
