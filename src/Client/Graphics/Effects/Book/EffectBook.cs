using System.Diagnostics.CodeAnalysis;

namespace Quellmark.Client.Graphics.Effects;

/// <summary>
/// All effects by the name of their template. 20 to 60 particles are enough: who did what to whom comes first.
/// </summary>
public static class EffectBook
{
    private static readonly OrderedDictionary<string, Effect> effects = new(
        [.. MatchEffects.All, .. SkillEffects.All, .. AuraEffects.All, .. SynergyMarks.All, .. ChestEffects.All], StringComparer.Ordinal);

    public static IReadOnlyList<string> Names { get; } = [.. effects.Keys];

    public static bool Knows(string name) => effects.ContainsKey(name);

    public static bool TryFind(string name, [NotNullWhen(true)] out Effect? effect) => effects.TryGetValue(name, out effect);
}
