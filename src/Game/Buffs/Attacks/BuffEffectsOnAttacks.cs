namespace Quellmark.Game.Buffs;

/// <summary>More damage with every hit. The unit that is hit starts it on the attacker.</summary>
public sealed class BuffEffectsOnAttacks : BaseBuffExecutioner;
