namespace Quellmark.Client.Graphics.Effects;

/// <summary>What the sheets of effects share: colours that tell the source, and how an effect lasts.</summary>
internal static class Ingredients
{
    public const int Fire = 0xFF8A2A, Ember = 0xC02A10, Nature = 0x6CCB4A, Shadow = 0x9A5CE8, Gold = 0xFFD45A;
    public const int Steel = 0xEAF4FF, Dust = 0xC9B393, Blood = 0xF0484E, Water = 0x4FA8EC, Night = 0x2A2F6A;

    public static Effect Aura(float seconds, params Emitter[] emitters) => new(seconds, emitters) { IsAura = true };
}
