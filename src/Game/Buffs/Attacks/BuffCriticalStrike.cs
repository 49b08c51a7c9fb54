using Quellmark.Engine;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Buffs;

/// <summary>A chance for more damage. The carrier's attack starts it, and takes the best result of all that succeed.</summary>
public sealed class BuffCriticalStrike : BaseBuffExecutioner
{
    private string? effectOnTarget;
    private SceneObject? currentTargetOfAttack;

    /// <summary>In percent.</summary>
    public float CritChance { get; set; }

    /// <summary>Percent of the attack damage.</summary>
    public float CritDamage { get; set; }

    /// <summary>How the last roll went, and the damage that it gives.</summary>
    public bool Success { get; set; }

    public float DamageOutPut { get; set; }

    public override void StartBuff()
    {
        Success = World.Random.Range(0f, 100f) <= CritChance;
        DamageOutPut = CritDamage * targetUnit.totalAttr.atkDamage / 100;

        if (Success && currentTargetOfAttack.Exists())
            Presentation.PlayParticle(effectOnTarget, currentTargetOfAttack.Transform.Position, gameManager);
    }

    protected override void Read(IReadOnlyDictionary<string, string> attributes)
    {
        CritChance = attributes.RequireFloat(AttributeKey.CritChance);
        CritDamage = attributes.RequireFloat(AttributeKey.CritDamage);
        effectOnTarget = attributes.FindText(AttributeKey.EffectOnTarget);
    }

    protected override void Follow(bool begins)
    {
        base.Follow(begins);
        Connect(ref targetUnit.OnStartAttack, Remember, begins);
    }

    // The roll comes before the attack is announced, so the effect shows on the unit that was attacked before.
    private void Remember(int kind, SceneObject target) => currentTargetOfAttack = target;
}
