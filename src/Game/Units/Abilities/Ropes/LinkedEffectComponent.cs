using Quellmark.Game.Board;
using Quellmark.Game.Match;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>A rope between the caster and a unit that it binds. It follows both, until they are too far apart or one is dead.</summary>
public class LinkedEffectComponent : HookEffectComponent
{
    protected override void HoldOn(BaseCharacter unit)
    {
        unit.OnDead += End;
        Executioner.caster.OnDead += End;
    }

    protected override void LetGo(BaseCharacter unit)
    {
        unit.OnDead -= End;
        Executioner.caster.OnDead -= End;
    }

    protected override void OnAttached()
    {
        if (TargetTransform is null)
            return;

        foreach (var effect in Executioner.abilityData.EffectAtTarget)
            World.Get<Presentation>().PlayParticle(effect, TargetTransform.Position);
    }

    protected override void OnStretched()
    {
        int radius = (int?)Executioner.abilityData.CustomAttributes.FindFloatOrZero(AttributeKey.Radius) ?? 1;

        if (BoardGeometry.GridFromPoint(Transform.Position).Apart(BoardGeometry.GridFromPoint(AnchorTransform.Position)) > radius)
            EndEffect();
    }
}
