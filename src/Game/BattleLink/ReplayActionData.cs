using MessagePack;
using Quellmark.Game.Wire;

namespace Quellmark.Game.BattleLink;

/// <summary>One action of a replay, in a file or on the link.</summary>
[MessagePackObject]
public sealed class ReplayActionData : IRecord
{
    /// <summary>Seconds of game time since the action before.</summary>
    [Key(0)] public float TimeSpace;

    /// <summary>A <see cref="ReplayDataDefine"/>.</summary>
    [Key(1)] public byte Define;

    /// <summary>The record of that kind.</summary>
    [Key(2)] public byte[]? Data;
}
