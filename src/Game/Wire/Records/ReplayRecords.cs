/*
 * Defines the vocabulary of a replay: a one-byte enum of action kinds, and one immutable
 * MessagePack record for each kind with what that action needs. A ReplayActionData joins the two,
 * with the kind in Define and the record's bytes in Data, so a reader must look at the kind first
 * to know which record to decode. The records don't say when they happened; that is the TimeSpace
 * of the action around them. Pieces and effects are named by instance id, which ties later actions
 * to the spawn or effect that they concern.
 */
using MessagePack;

namespace Quellmark.Game.Wire;

/// <summary>The kinds of recorded actions, as stored; the record of the same name stands behind each.</summary>
public enum ReplayDataDefine : byte
{
    /// <summary>
    /// Stored numbers: giving one to another kind would make existing replays decode Data as the
    /// wrong record. 0 is also what an unset Define holds, so it reads as a bench spawn.
    /// </summary>
    SpawnOnBenchData = 0,
    SpawnOnBoardData = 1,
    JumpFromBenchToTableData = 2,
    JumpFromTableToBenchData = 3,
    SellCharacterData = 4,
    JumpOnTableData = 5,
    AttackData = 6,
    DieData = 7,
    VictoryData = 8,
    GetStatusEffectData = 9,
    SetHPData = 10,
    SetManaData = 11,
    StartCastSkillData = 12,
    StartPerformSkillData = 13,
    EndSkillData = 14,
    PlayEffectData = 15,
    StopEffectData = 16,
    StopAllEffectData = 17,
    LaunchAttackProjectileData = 18,
    JumpOnBenchData = 19,
    ResetPositionData = 20,
    PlayEffectWithParentObjectData = 21,
    StartRecordReplayData = 22,
    EndReplayData = 23,
}

// An instance id is the net id of a piece or an effect. X and Y are a cell, a slot is a place of the bench, and the bottom is the
// side of the recorded player. A unit that is no "character" is a summoned one. Offsets count from cell (0, 0).

[MessagePackObject]
public sealed record SpawnOnBenchData(
    [property: Key(0)] int CharacterId,
    [property: Key(1)] int CharacterStar,
    [property: Key(2)] int BenchSlotId,
    [property: Key(3)] int CharacterInstanceId) : IRecord;

/// <summary>
/// Unlike a bench spawn, this one carries the side and whether the unit is a character, as either
/// side's units and summoned ones can appear on the board.
/// </summary>
[MessagePackObject]
public sealed record SpawnOnBoardData(
    [property: Key(0)] bool IsBottom,
    [property: Key(1)] bool IsCharacter,
    [property: Key(2)] int CharacterId,
    [property: Key(3)] int CharacterStar,
    [property: Key(4)] int PosX,
    [property: Key(5)] int PosY,
    [property: Key(6)] int CharacterInstanceId) : IRecord;

[MessagePackObject]
public sealed record JumpFromBenchToTableData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int BenchSlotId,
    [property: Key(2)] int ToX,
    [property: Key(3)] int ToY) : IRecord;

/// <summary>
/// Four integers, just like JumpFromBenchToTableData, but in another order, so only the kind tells
/// them apart. The values 7, 3, 2, 1 mean here that piece 7 leaves cell (3, 2) for slot 1; there
/// they mean that it leaves slot 3 for cell (2, 1).
/// </summary>
[MessagePackObject]
public sealed record JumpFromTableToBenchData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int FromX,
    [property: Key(2)] int FromY,
    [property: Key(3)] int BenchSlotId) : IRecord;

[MessagePackObject]
public sealed record SellCharacterData([property: Key(0)] int CharacterInstanceId) : IRecord;

[MessagePackObject]
public sealed record JumpOnTableData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int FromX,
    [property: Key(2)] int FromY,
    [property: Key(3)] int ToX,
    [property: Key(4)] int ToY,
    [property: Key(5)] bool IsInBattle) : IRecord;

/// <summary>
/// CritDamage has its own key and travels even when IsCritAttack is false.
/// </summary>
[MessagePackObject]
public sealed record AttackData(
    [property: Key(0)] int AttackerInstanceId,
    [property: Key(1)] int DefenderInstanceId,
    [property: Key(2)] float AttackSpeed,
    [property: Key(3)] bool IsCritAttack,
    [property: Key(4)] int CritDamage) : IRecord;

[MessagePackObject]
public sealed record DieData([property: Key(0)] int CharacterInstanceId) : IRecord;

[MessagePackObject]
public sealed record VictoryData([property: Key(0)] bool IsBottom) : IRecord;

[MessagePackObject]
public sealed record GetStatusEffectData(
    [property: Key(0)] int StatusDef,
    [property: Key(1)] int CharacterInstanceId,
    [property: Key(2)] float Duration) : IRecord;

[MessagePackObject]
public sealed record SetHPData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] int HPToSet) : IRecord;

/// <summary>
/// Same layout as SetHPData; decoded under the wrong kind, mana would pass for hit points without
/// an error.
/// </summary>
[MessagePackObject]
public sealed record SetManaData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] int ManaToSet) : IRecord;

[MessagePackObject]
public sealed record StartCastSkillData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int TargetPosX,
    [property: Key(2)] int TargetPosY,
    [property: Key(3)] string? AbilityId) : IRecord;

[MessagePackObject]
public sealed record StartPerformSkillData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] string? AbilityId) : IRecord;

[MessagePackObject]
public sealed record EndSkillData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] string? AbilityId) : IRecord;

[MessagePackObject]
public sealed record PlayEffectData(
    [property: Key(0)] string? EffectDataId,
    [property: Key(1)] string? AssetPath,
    [property: Key(2)] float Duration,
    [property: Key(3)] float ScaleSize,
    [property: Key(4)] string? SFX,
    [property: Key(5)] float SFXDelay,
    [property: Key(6)] int EffectObjectInstanceId,
    [property: Key(7)] float OffsetX,
    [property: Key(8)] float OffsetY,
    [property: Key(9)] float OffsetZ) : IRecord;

[MessagePackObject]
public sealed record StopEffectData([property: Key(0)] int EffectObjectInstanceId) : IRecord;

/// <summary>
/// Has no fields: the kind alone carries the message, and no instance id narrows it down.
/// </summary>
[MessagePackObject]
public sealed record StopAllEffectData : IRecord;

[MessagePackObject]
public sealed record LaunchAttackProjectileData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int TargetInstanceId) : IRecord;

/// <summary>
/// A bench place is a single number, so From and To need no second coordinate.
/// </summary>
[MessagePackObject]
public sealed record JumpOnBenchData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int From,
    [property: Key(2)] int To) : IRecord;

[MessagePackObject]
public sealed record ResetPositionData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int PosX,
    [property: Key(2)] int PosY) : IRecord;

/// <summary>
/// Keys 0 to 6 match PlayEffectData; from key 7 on, the parent's instance id replaces the three
/// offsets.
/// </summary>
[MessagePackObject]
public sealed record PlayEffectWithParentObjectData(
    [property: Key(0)] string? EffectDataId,
    [property: Key(1)] string? AssetPath,
    [property: Key(2)] float Duration,
    [property: Key(3)] float ScaleSize,
    [property: Key(4)] string? SFX,
    [property: Key(5)] float SFXDelay,
    [property: Key(6)] int EffectObjectInstanceId,
    [property: Key(7)] int CharacterParentInstanceId) : IRecord;

[MessagePackObject]
public sealed record StartRecordReplayData : IRecord;

[MessagePackObject]
public sealed record EndReplayData : IRecord;
