/*
 * Plays the stages of a skill and the effects that go with it. Casting, performing and ending
 * arrive as separate actions and are passed on as events of the unit, with null for the executor,
 * so listeners must not rely on that argument. Effects go to the player, which keeps them by
 * EffectObjectInstanceId so that a later stop action can find them.
 */
using System.Numerics;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

// No skill is at work in a replay, so its events come without an executor.
internal sealed class StartCastSkillHandler : ReplayDataHandler<StartCastSkillData>
{
    protected override void Process(ReplayPlayer player, StartCastSkillData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId) is not { Character: var unit } piece
            || QMResourceManager.LoadAbilityData(data.AbilityId ?? "") is not { } ability)
            return;

        // Assigned even when the target is no cell, so that the aim of an earlier skill does not
        // linger, and before the event, so that listeners can read it.
        piece.Aim = player.Board.GetBoardPos(data.TargetPosX, data.TargetPosY);

        if (piece.Aim is { } target)
            piece.RotateToTarget(target);

        unit.OnStartCastSkill?.Invoke(null!, ability);
        // The record has no action for the end of casting, so it is timed by the ability. A new
        // cast before then replaces this ending, and the first one's end event is not raised.
        piece.End(nameof(unit.OnEndCastSkill), ability.CastingDuration, () => unit.OnEndCastSkill?.Invoke(null!, ability));
    }
}

internal sealed class StartPerformSkillHandler : ReplayDataHandler<StartPerformSkillData>
{
    protected override void Process(ReplayPlayer player, StartPerformSkillData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId) is { } piece
            && QMResourceManager.LoadAbilityData(data.AbilityId ?? "") is { } skill)
            piece.Character.OnStartPerformSkill?.Invoke(null!, skill);
    }
}

internal sealed class EndSkillHandler : ReplayDataHandler<EndSkillData>
{
    /// <summary>
    /// The end of performing is recorded, so nothing is timed here.
    /// </summary>
    protected override void Process(ReplayPlayer player, EndSkillData data)
    {
        if (player.GetCharacter(data.CharacterInstanceId) is { } piece
            && QMResourceManager.LoadAbilityData(data.AbilityId ?? "") is { } skill)
            piece.Character.OnEndPerformSkill?.Invoke(null!, skill);
    }
}

internal sealed class PlayEffectHandler : ReplayDataHandler<PlayEffectData>
{
    /// <summary>
    /// The offset counts from the board's object: with the board at (10, 0, 0), an offset of (1, 2,
    /// 0) plays at (11, 2, 0).
    /// </summary>
    protected override void Process(ReplayPlayer player, PlayEffectData data) => player.PlayEffect(
        new EffectData(data.EffectDataId, data.AssetPath, data.Duration, data.ScaleSize, data.SFX, data.SFXDelay),
        player.Board.Transform.Position + new Vector3(data.OffsetX, data.OffsetY, data.OffsetZ), data.EffectObjectInstanceId);
}

internal sealed class PlayEffectWithParentObjectHandler : ReplayDataHandler<PlayEffectWithParentObjectData>
{
    protected override void Process(ReplayPlayer player, PlayEffectWithParentObjectData data)
    {
        // Without its parent the effect is not shown at all.
        if (player.GetCharacter(data.CharacterParentInstanceId) is not { } piece)
            return;

        var effect = new EffectData(data.EffectDataId, data.AssetPath, data.Duration, data.ScaleSize, data.SFX, data.SFXDelay);
        // It starts at the piece's own position, where PlayEffect finds a piece to copy the
        // rotation from, and is attached afterwards.
        player.PlayEffect(effect, piece.Transform.Position, data.EffectObjectInstanceId)?.SetParent(piece.Object);
    }
}

internal sealed class StopEffectHandler : ReplayDataHandler<StopEffectData>
{
    /// <summary>
    /// The player forgets the number as it stops the effect, so a second stop, or an unknown
    /// number, does nothing.
    /// </summary>
    protected override void Process(ReplayPlayer player, StopEffectData data) => player.StopEffect(data.EffectObjectInstanceId);
}

internal sealed class StopAllEffectHandler : ReplayDataHandler<StopAllEffectData>
{
    /// <summary>
    /// The record is not used but is still decoded first, so malformed data stops no effects.
    /// </summary>
    protected override void Process(ReplayPlayer player, StopAllEffectData data) => player.StopAllEffects();
}
