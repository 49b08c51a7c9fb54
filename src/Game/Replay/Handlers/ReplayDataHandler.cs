/*
 * Turns a recorded action into a change of the replay. The player asks GetHandler for a new
 * handler, fills ActionData and calls Process; the generic class decodes the bytes into a record
 * and passes it to the typed Process of the concrete handler. Data that cannot be decoded throws a
 * WireException, which the player logs before it goes on. A new kind of action needs a record, a
 * handler and a case in GetHandler.
 */
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Replay;

/// <summary>Plays one recorded action. A replay may come from anybody: an action that names what is not there does nothing.</summary>
public abstract class ReplayDataHandler
{
    /// <summary>
    /// Must be set before Process, which decodes it. The player puts an empty array here for an
    /// action without data.
    /// </summary>
    public byte[] ActionData { get; set; } = [];

    /// <summary>None for a kind that this version does not know, which the log tells.</summary>
    public static ReplayDataHandler? GetHandler(ReplayDataDefine define) => define switch
    {
        ReplayDataDefine.SpawnOnBenchData => new SpawnOnBenchDataHandler(),
        ReplayDataDefine.SpawnOnBoardData => new SpawnOnBoardDataHandler(),
        ReplayDataDefine.JumpFromBenchToTableData => new JumpFromBenchToTableHandler(),
        ReplayDataDefine.JumpFromTableToBenchData => new JumpFromTableToBenchHandler(),
        ReplayDataDefine.SellCharacterData => new SellCharacterHandler(),
        ReplayDataDefine.JumpOnTableData => new JumpOnTableHandler(),
        ReplayDataDefine.AttackData => new AttackHandler(),
        ReplayDataDefine.DieData => new DieHandler(),
        ReplayDataDefine.VictoryData => new VictoryHandler(),
        ReplayDataDefine.GetStatusEffectData => new GetStatusEffectHandler(),
        ReplayDataDefine.SetHPData => new SetHPHandler(),
        ReplayDataDefine.SetManaData => new SetManaHandler(),
        ReplayDataDefine.StartCastSkillData => new StartCastSkillHandler(),
        ReplayDataDefine.StartPerformSkillData => new StartPerformSkillHandler(),
        ReplayDataDefine.EndSkillData => new EndSkillHandler(),
        ReplayDataDefine.PlayEffectData => new PlayEffectHandler(),
        ReplayDataDefine.StopEffectData => new StopEffectHandler(),
        ReplayDataDefine.StopAllEffectData => new StopAllEffectHandler(),
        ReplayDataDefine.LaunchAttackProjectileData => new LaunchAttackProjectileHandler(),
        ReplayDataDefine.JumpOnBenchData => new JumpOnBenchHandler(),
        ReplayDataDefine.ResetPositionData => new ResetPositionHandler(),
        ReplayDataDefine.PlayEffectWithParentObjectData => new PlayEffectWithParentObjectHandler(),
        ReplayDataDefine.StartRecordReplayData => new StartRecordReplayHandler(),
        ReplayDataDefine.EndReplayData => new EndReplayHandler(),
        _ => Unknown(define),
    };

    /// <exception cref="WireException">The data is no record of this kind.</exception>
    public abstract void Process(ReplayPlayer player);

    /// <summary>
    /// Being a method lets the switch log and still yield null. The player then skips the action,
    /// but its time has already been counted, so later ones stay on schedule.
    /// </summary>
    private static ReplayDataHandler? Unknown(ReplayDataDefine define)
    {
        World.Current.Log.Error($"Cannot find replay data handler for data define as {define}");
        return null;
    }
}

public abstract class ReplayDataHandler<T> : ReplayDataHandler where T : IRecord
{
    /// <summary>
    /// Decoding comes before any code of the concrete handler, so a malformed record leaves the
    /// pieces untouched. Sealed, so that handlers implement only the typed overload.
    /// </summary>
    public sealed override void Process(ReplayPlayer player) => Process(player, Records.FromBytes<T>(ActionData));

    protected abstract void Process(ReplayPlayer player, T data);
}

// The two marks around a replay. The player itself heeds them.
internal sealed class StartRecordReplayHandler : ReplayDataHandler
{
    /// <summary>
    /// Nothing is left to do at playback: ReceiveDataFromServer has already emptied the queue when
    /// this mark arrived.
    /// </summary>
    public override void Process(ReplayPlayer player)
    {
    }
}

internal sealed class EndReplayHandler : ReplayDataHandler
{
    /// <summary>
    /// The state becomes Done, which stops the loop in the player's Update; actions queued behind
    /// this mark are not played.
    /// </summary>
    public override void Process(ReplayPlayer player) => player.FinishReplay();
}
