/*
 * Reads once, at construction, what to summon and how; each performance then calls the guests one
 * by one through the game manager, with the caster's star and tag, and gives effect and buffs to
 * those that came.
 */
using Quellmark.Game.Board;
using Quellmark.Game.Buffs;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Brings creatures to the board, each to a place of its own. They leave after the fight.</summary>
internal sealed class Summoner
{
    private readonly AbilityExecutioner skill;
    private readonly int idOfSummoning;
    private readonly int numberOfSummoning;
    private readonly string? effectOnSummon;
    private readonly BuffData[] buffs;

    public Summoner(AbilityExecutioner skill)
    {
        var attributes = skill.abilityData.CustomAttributes;
        this.skill = skill;
        idOfSummoning = attributes.RequireInt(AttributeKey.IdOfSummoning);
        numberOfSummoning = attributes.RequireInt(AttributeKey.NumberOfSummoning);
        effectOnSummon = attributes.FindText(AttributeKey.EffectOnSummon);
        // The skill's own buffs need both the flag and a non-empty list; with the flag set but no
        // buffs, the ids under BuffsOnSummoning count.
        buffs = attributes.IsTrue(AttributeKey.BuffsInherited) && skill.abilityData.Buffs.Length > 0
            ? skill.abilityData.Buffs
            : [.. AbilityModules.FindBuffs(attributes.Ids(AttributeKey.BuffsOnSummoning))];
    }

    public void PerformASummoner()
    {
        var caster = skill.caster;

        for (int i = 0; i < numberOfSummoning; i++)
        {
            Cell cell = skill.FindCell(skill.abilityData.TargetBehavior);

            // Without a cell no guest is called. A failure costs only this round: of 3 wanted, one
            // failing still leaves two tries, each with its own search for a cell.
            if (cell == BoardGeometryHexagon.EMPTY_GRID
                || caster.GameManager.CallGuest(SummonData.TryCreate(idOfSummoning, caster.Star), caster.Object.Tag, cell)
                    is not { } summon)
                continue;

            skill.Presentation.PlayParticle(effectOnSummon, summon.Transform.Position, caster.GameManager);

            foreach (var buff in buffs)
                BaseBuffExecutioner.Buff(caster, summon.Character, buff, skill.workingData);
        }
    }
}
