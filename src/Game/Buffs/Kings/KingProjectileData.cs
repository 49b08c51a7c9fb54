namespace Quellmark.Game.Buffs;

/// <summary>What a shot at a king reports when it arrives: the hit points that the player has lost by it.</summary>
public sealed record KingProjectileData(int damage, bool isFromEnemyKing);
