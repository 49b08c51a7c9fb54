using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Resources;

/// <summary>
/// Tells whose skill it is that works beyond his arm's reach: where nothing of it flies by itself, a comet in its colour does, from the
/// caster to his aim.
/// </summary>
public sealed class SkillReach : Component
{
    private const float ArmsReach = 2.5f, Seconds = 0.18f;

    private BaseCharacter caster = null!;

    protected override void Created() => caster = Get<BaseCharacter>()!;

    protected override void OnEnabled() => caster.OnStartPerformSkill += Reach;

    protected override void OnDisabled() => caster.OnStartPerformSkill -= Reach;

    private void Reach(AbilityExecutioner skill, AbilityData data)
    {
        // Nobody stands beside a bot's board.
        if (data.AbilityTypes is [AbilityType.BuffGiver] && caster is { GameManager.IsBot: false })
            StartRoutine(Fly());

        // The skill aims once more before it works.
        IEnumerator<Wait> Fly()
        {
            yield return Wait.NextFrame;
            var aim = AbilityExecutioner.GetCenterTargetPosInt(skill.workingData);

            if (aim == BoardGeometryHexagon.EMPTY_GRID || ColorOf(data) is not { } color)
                yield break;

            var way = (caster.GameManager.chessBoard.PointOf(aim) - Transform.Position) with { Y = 0 };

            if (way.Length() > ArmsReach)
                Stage.Of(Object).Particles.Play(Comet(way.Length(), color), Transform.Position).Forward = Vector3.Normalize(way);
        }
    }

    private static Effect Comet(float distance, int color) => new(Seconds,
        new Emitter(Sprite.Glow, 18)
        {
            During = 0.12f, Spread = 0, Height = 1.5, Out = distance / Seconds, Life = Seconds, Size = (0.9, 0.6), Color = color,
        },
        new Emitter(Sprite.Spark, 1)
        {
            Spread = 0, Height = 1.5, Out = distance / Seconds, Life = Seconds, Size = 1.3, Color = 0xFFFFFF,
        });

    /// <summary>Of what is seen first at the aim.</summary>
    private static int? ColorOf(AbilityData skill)
    {
        IEnumerable<EffectData> seen =
            [.. skill.EffectAtTarget, .. skill.Buffs.SelectMany(buff => buff.EffectAtTargetPos.Concat(buff.EffectOnTarget))];

        foreach (var data in seen)
        {
            if (EffectBook.TryFind(EffectManager.NameOf(data), out var effect))
                return effect.Emitters[0].Color;
        }

        return null;
    }
}
