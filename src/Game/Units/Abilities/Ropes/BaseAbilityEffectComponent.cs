using Quellmark.Engine;

namespace Quellmark.Game.Units.Abilities;

/// <summary>
/// An effect that shows what its skill does for as long as it lasts. The skill hands itself over and starts it. Nothing
/// here changes a fight, and a battle that nobody watches has no such effects.
/// </summary>
public abstract class BaseAbilityEffectComponent : Component
{
    protected AbilityExecutioner Executioner { get; private set; } = null!;

    public void Setup(AbilityExecutioner executioner) => Executioner = executioner;

    public abstract void StartEffect();

    public abstract void EndEffect();
}
