using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Units.Abilities;

/// <summary>Carries the unit that the skill aims at to another cell: the caster, or an enemy who did not ask for it.</summary>
internal sealed class Mover
{
    private readonly AbilityExecutioner skill;
    private readonly SpellBlocks blocks;
    private readonly TargetBehavior destination;
    private readonly string? jumpTrailEffect;
    private readonly string? fxStart;
    private readonly string? fxEnd;
    private readonly float height;
    private readonly float speed;
    private readonly float? duration;

    public Mover(AbilityExecutioner skill, SpellBlocks blocks)
    {
        var attributes = skill.abilityData.CustomAttributes;
        this.skill = skill;
        this.blocks = blocks;
        destination = attributes.RequireMember<TargetBehavior>(AttributeKey.DestinationTargetType);
        jumpTrailEffect = attributes.FindText(AttributeKey.JumpTrailEffect);
        fxStart = attributes.FindText(AttributeKey.FXStart);
        fxEnd = attributes.FindText(AttributeKey.FXEnd);
        height = attributes.FindFloat(AttributeKey.JumpHeight) ?? 0;
        speed = attributes.FloatOrZero(AttributeKey.JumpSpeed);
        duration = attributes.FindFloat(AttributeKey.JumpDuration);
    }

    public void PerformAMover(WorkingData aim)
    {
        var unit = aim.Unit ?? skill.workingData.Unit;

        if (!unit.Exists() || unit.IsDied)
        {
            skill.World.Log.Warning("Cannot move, target not exist"); // whoever it was has just fallen
            return;
        }

        if (unit.SpellBlockCount >= 1 && !blocks.Contains(unit))
        {
            blocks.Add(unit);
            return;
        }

        var board = skill.caster.GameManager.chessBoard;
        var from = unit.Cell;
        Cell to = skill.FindCell(destination);

        // Two units on one cell would break the board for the rest of the fight.
        if (to == BoardGeometryHexagon.EMPTY_GRID || board.IsPieceOnGridPoint(to))
            return;

        if (jumpTrailEffect is not null)
            skill.PlayInsideCaster(jumpTrailEffect);

        Show(fxStart, unit);

        if (fxEnd is not null)
            ShowEnd(unit);

        unit.nextMovePos = to;
        unit.Object.Get<CharacterBTBaked>()?.WaitForMove();

        float seconds = duration ?? (speed > 0 ? BoardGeometryHexagon.GetDistanceGrid(from, to) / speed : 0);
        board.MovePiece(unit.Object, from, to, height, seconds);
    }

    private void ShowEnd(BaseCharacter unit)
    {
        int fight = skill.Fight;
        unit.OnEndMove += End;

        void End(BaseCharacter moved)
        {
            moved.OnEndMove -= End;

            // Whoever dies on the way never arrives. His next move may come in another fight, and has nothing to do with this one.
            if (fight == skill.Fight)
                Show(fxEnd, moved);
        }
    }

    private void Show(string? effect, BaseCharacter unit) =>
        skill.Presentation.PlayParticle(effect, unit.Transform.Position, skill.caster.GameManager);
}
