using System.Numerics;
using Quellmark.Client.Graphics.Effects;
using Quellmark.Client.Graphics.Scenes;
using Quellmark.Engine;
using Quellmark.Game.Board;
using Quellmark.Game.Replay;
using Quellmark.Game.Resources;
using Quellmark.Game.Units;
using Quellmark.Game.Units.Abilities;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Resources;

/// <summary>
/// Tells whose skill it is. Where its own effects begin at the aim, light in their colour gathers round the caster first; and where
/// nothing of it flies by itself but it works beyond his arm's reach, a comet does, from him to his aim.
/// </summary>
public sealed class SkillReach : Component
{
    private const float ArmsReach = 2.5f, Seconds = 0.12f;

    private BaseCharacter caster = null!;

    // Nobody stands beside a bot's board, and a replay has no seat.
    private bool IsSeen => caster is not { GameManager.IsBot: true };

    protected override void Created() => caster = Get<BaseCharacter>()!;

    protected override void OnEnabled()
    {
        caster.OnStartCastSkill += Gather;
        caster.OnStartPerformSkill += Reach;
    }

    protected override void OnDisabled()
    {
        caster.OnStartCastSkill -= Gather;
        caster.OnStartPerformSkill -= Reach;
    }

    private void Gather(AbilityExecutioner skill, AbilityData data)
    {
        if (IsSeen && data is { EffectStartCasting: [], EffectInCaster: [], EffectOnCaster: [] } && ColorOf(data) is { } color)
            Stage.Of(Object).Particles.Play(Gathering(color), Transform.Position);
    }

    private void Reach(AbilityExecutioner skill, AbilityData data)
    {
        if (data.AbilityTypes is [AbilityType.BuffGiver] && IsSeen)
            StartRoutine(Fly());

        // The skill aims once more before it works.
        IEnumerator<Wait> Fly()
        {
            yield return Wait.NextFrame;

            if (AimOf(skill) is not { } aim || ColorOf(data) is not { } color)
                yield break;

            var way = (aim - Transform.Position) with { Y = 0 };

            if (way.Length() > ArmsReach)
                Stage.Of(Object).Particles.Play(Comet(way.Length(), color), Transform.Position).Forward = Vector3.Normalize(way);
        }
    }

    /// <summary>No skill is at work in a replay, but its piece remembers the aim.</summary>
    private Vector3? AimOf(AbilityExecutioner? skill)
    {
        if (skill is null)
            return Get<ReplayPiece>()?.Aim;

        var cell = AbilityExecutioner.GetCenterTargetPosInt(skill.workingData);
        return cell == BoardGeometryHexagon.EMPTY_GRID ? null : caster.GameManager.chessBoard.PointOf(cell);
    }

    private static Effect Gathering(int color) => new(0.4f,
        new Emitter(Sprite.Glow, 1) { Height = 1.2, Life = 0.4, Size = (1, 2.4), Color = color, Opacity = 0.75f, IsLight = true },
        new Emitter(Sprite.Spark, 8)
        {
            During = 0.15f, Radius = 1.3, Height = (0.6, 1.8), Out = -4, Life = 0.3, Size = (0.5, 0.2), Color = color,
        });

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
