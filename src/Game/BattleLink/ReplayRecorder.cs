/*
 * Defines how an action on a board is handed to a recorder: a kind from ReplayDataDefine together
 * with a record that holds its details. MessagePack stores the records by their integer keys and
 * without field names, so the bytes do not say which record they are. The kind has to be kept
 * beside them, as ReplayActionData does with Define and Data.
 */
using MessagePack;

namespace Quellmark.Game.BattleLink;

/// <summary>
/// Writes down what happens on a board. A board normally has none: whoever reports an action asks the game manager
/// for its recorder first.
/// </summary>
public abstract class ReplayRecorder
{
    /// <summary>
    /// The compiler does not tie T to kind, so the caller has to pair them, for example
    /// ReplayDataDefine.DieData with a DieData record.
    /// </summary>
    public abstract void RecordAnAction<T>(ReplayDataDefine kind, T record);
}

/// <summary>The kinds of recorded actions, as stored; a record type stands behind each.</summary>
public enum ReplayDataDefine
{
    SpawnOnBenchData = 0,
    SpawnOnBoardData = 1,
    JumpFromBenchToTableData = 2,
    JumpFromTableToBenchData = 3,
    SellCharacterData = 4,
    JumpOnTableData = 5,
    AttackData = 6,
    DieData = 7,
    /// <summary>
    /// The numbers are stored, so they are written out and may have gaps, as here from 7 to 10.
    /// Renumbering would change the meaning of recorded actions. ReplayActionData keeps the kind in
    /// a byte, so none may exceed 255.
    /// </summary>
    SetHPData = 10,
    SetManaData = 11,
    StartCastSkillData = 12,
    StartPerformSkillData = 13,
    EndSkillData = 14,
    LaunchAttackProjectileData = 18,
    JumpOnBenchData = 19,
    ResetPositionData = 20,
    PlayEffectWithParentObjectData = 21,
}

/// <summary>
/// The keys are positions in the stored array; moving or reusing one would make earlier recordings
/// read wrongly.
/// </summary>
[MessagePackObject]
public sealed record SpawnOnBoardData(
    [property: Key(0)] bool IsBottom,
    [property: Key(1)] bool IsCharacter,
    [property: Key(2)] int CharacterId,
    [property: Key(3)] int CharacterStar,
    [property: Key(4)] int PosX,
    [property: Key(5)] int PosY,
    [property: Key(6)] int CharacterInstanceId);

/// <summary>
/// Key 0 is CharacterId here but IsBottom in SpawnOnBoardData, so these bytes make sense only with
/// the right kind.
/// </summary>
[MessagePackObject]
public sealed record SpawnOnBenchData(
    [property: Key(0)] int CharacterId,
    [property: Key(1)] int CharacterStar,
    [property: Key(2)] int BenchSlotId,
    [property: Key(3)] int CharacterInstanceId);

/// <summary>
/// The start is a cell with two coordinates, the end a single bench slot.
/// </summary>
[MessagePackObject]
public sealed record JumpFromTableToBenchData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int FromX,
    [property: Key(2)] int FromY,
    [property: Key(3)] int BenchSlotId);

[MessagePackObject]
public sealed record SellCharacterData([property: Key(0)] int CharacterInstanceId);

[MessagePackObject]
public sealed record AttackData(
    [property: Key(0)] int AttackerInstanceId,
    [property: Key(1)] int DefenderInstanceId,
    [property: Key(2)] float AttackSpeed,
    [property: Key(3)] bool IsCritAttack,
    [property: Key(4)] int CritDamage);

[MessagePackObject]
public sealed record DieData([property: Key(0)] int CharacterInstanceId);

[MessagePackObject]
public sealed record SetHPData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] int HPToSet);

/// <summary>
/// Two integers, just like SetHPData, so a wrong kind would read back without an error.
/// </summary>
[MessagePackObject]
public sealed record SetManaData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] int ManaToSet);

/// <summary>
/// The target is a position, whereas LaunchAttackProjectileData names a unit by its instance id.
/// </summary>
[MessagePackObject]
public sealed record StartCastSkillData(
    [property: Key(0)] int CharacterInstanceId,
    [property: Key(1)] int TargetPosX,
    [property: Key(2)] int TargetPosY,
    [property: Key(3)] string AbilityId);

[MessagePackObject]
public sealed record StartPerformSkillData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] string AbilityId);

/// <summary>
/// Laid out like StartPerformSkillData; only the kind tells start from end.
/// </summary>
[MessagePackObject]
public sealed record EndSkillData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] string AbilityId);

[MessagePackObject]
public sealed record LaunchAttackProjectileData([property: Key(0)] int CharacterInstanceId, [property: Key(1)] int TargetInstanceId);

[MessagePackObject]
public sealed record PlayEffectWithParentObjectData(
    [property: Key(0)] string EffectDataId,
    [property: Key(1)] string AssetPath,
    [property: Key(2)] float Duration,
    [property: Key(3)] float ScaleSize,
    [property: Key(4)] string SFX,
    [property: Key(5)] float SFXDelay,
    [property: Key(6)] int EffectInstanceId,
    [property: Key(7)] int ParentInstanceId);
