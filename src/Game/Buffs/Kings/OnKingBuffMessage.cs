namespace Quellmark.Game.Buffs;

/// <summary>A buff of the owner's king has reached a unit.</summary>
/// <param name="TargetId">The unit's id in its definition.</param>
/// <param name="BuffIndex">Which of the king's buffs, from 0.</param>
public sealed record OnKingBuffMessage(int TargetId, int BuffIndex);
