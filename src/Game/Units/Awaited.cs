using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

// What this folder needs of others before they bring it. Whoever does deletes its lines here.
namespace Quellmark.Game.Units.Abilities;

public class AbilityExecutioner
{
    public AbilityData abilityData { get; private set; } = null!;

    public CastingState State { get; set; }

    public float GetCooldownTimer() => 0;

    public float GetCastingTimer() => 0;

    public float GetPerformingTimer() => 0;

    public void SetData(BaseCharacter caster, AbilityData data) => abilityData = data;

    public void Reset()
    {
    }

    public void DoUpdate()
    {
    }

    public void StartCastingAbility()
    {
    }
}

public static class AbilityExecutionerFactory
{
    public static AbilityExecutioner GetAbilityExecutioner() => new();
}
