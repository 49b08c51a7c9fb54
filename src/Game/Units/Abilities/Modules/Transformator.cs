using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Turns the caster into another unit until the end of the performance.</summary>
internal sealed class Transformator(AbilityExecutioner skill)
{
    private readonly int idOfTransform = skill.abilityData.CustomAttributes.RequireInt(AttributeKey.IdOfTransform);
    private readonly bool usesNewData = skill.abilityData.CustomAttributes.IsTrue(AttributeKey.TransformerUseNewData);
    private readonly bool refreshesAttributes = skill.abilityData.CustomAttributes.IsTrue(AttributeKey.TransformerRefreshAttributes);
    private readonly bool refreshesStatus = skill.abilityData.CustomAttributes.IsTrue(AttributeKey.TransformerRefreshStatus);
    private CharacterData? original;
    private CharacterAttribute? originalNumbers;

    /// <summary>False when the caster has been transformed already, or into something that does not exist.</summary>
    public bool PerformATransformator()
    {
        var caster = skill.caster;

        if (original is not null || caster.Data is null || SummonData.TryCreate(idOfTransform, caster.Star) is not { } form)
            return false;

        original = caster.Data;
        originalNumbers = caster.GetAttributeWithoutBuffs();
        caster.ChangeModel(form);

        if (usesNewData)
        {
            caster.ChangeCharacterData(form);

            if (refreshesAttributes)
                caster.RefreshAttribute();
            else
                caster.MigrateAttribute();
        }

        if (refreshesStatus)
            caster.RefreshStatusEffect();

        return true;
    }

    /// <summary>Gives the caster its own form back, as healthy as the other one was.</summary>
    public void EndTransformation()
    {
        if (original is null)
            return;

        var (caster, form) = (skill.caster, original);
        original = null;
        caster.ChangeModel(form);

        if (!usesNewData)
            return;

        // Not the numbers of the definition: what synergies have made of them counts for the whole fight.
        caster.ChangeCharacterData(form);
        caster.MigrateAttribute(originalNumbers!);
    }
}
