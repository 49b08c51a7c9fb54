using System.Globalization;

namespace Quellmark.Game.Resources;

/// <summary>
/// Reads the parameters of skills, projectiles and buffs, which are texts by name. A number that is required to be one
/// and is not makes the record unusable: a <see cref="FormatException"/> says which.
/// </summary>
public static class AttributeTexts
{
    /// <summary>The text "true" in any case of the letters; everything else, and nothing, is false.</summary>
    public static bool IsTrue(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.TryGetValue(key, out string? text) && bool.TryParse(text, out bool value) && value;

    public static float? FindFloat(this IReadOnlyDictionary<string, string> attributes, string key)
    {
        if (!attributes.TryGetValue(key, out string? text))
            return null;

        return TryParse(text, out float value) ? value : throw new FormatException($"Cannot parse float value, attribute name = {key}");
    }

    public static int? FindInt(this IReadOnlyDictionary<string, string> attributes, string key)
    {
        if (!attributes.TryGetValue(key, out string? text))
            return null;

        return int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out int value)
            ? value
            : throw new FormatException($"Cannot parse int value, attribute name = {key}");
    }

    public static float RequireFloat(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.FindFloat(key) ?? throw Missing(key);

    public static int RequireInt(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.FindInt(key) ?? throw Missing(key);

    public static string RequireText(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.FindText(key) ?? throw Missing(key);

    public static T RequireMember<T>(this IReadOnlyDictionary<string, string> attributes, string key) where T : struct, Enum =>
        attributes.FindMember<T>(key) ?? throw Missing(key);

    /// <summary>For the numbers that forgive: whatever is no number, or not there, counts as the usual one.</summary>
    public static float FloatOr(this IReadOnlyDictionary<string, string> attributes, string key, float usual) =>
        attributes.TryGetValue(key, out string? text) && TryParse(text, out float value) ? value : usual;

    public static float FloatOrZero(this IReadOnlyDictionary<string, string> attributes, string key) => attributes.FloatOr(key, 0);

    /// <summary>None when it is not there; what is there and no number counts as 0.</summary>
    public static float? FindFloatOrZero(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.ContainsKey(key) ? attributes.FloatOrZero(key) : null;

    /// <summary>The text, or null when it is missing or empty.</summary>
    public static string? FindText(this IReadOnlyDictionary<string, string> attributes, string key) =>
        attributes.TryGetValue(key, out string? text) && text.Length > 0 ? text : null;

    /// <summary>Ids in one text; two separators in a row have an id between them that names nothing.</summary>
    public static string[] Ids(this IReadOnlyDictionary<string, string> attributes, string key, char separator = ' ') =>
        attributes.FindText(key)?.Split(separator) ?? [];

    /// <summary>The member of that exact name; another text counts as the first member, and nothing as none.</summary>
    public static T? FindMember<T>(this IReadOnlyDictionary<string, string> attributes, string key) where T : struct, Enum =>
        attributes.TryGetValue(key, out string? text) ? DataRecords.Member<T>(text) : null;

    private static bool TryParse(string text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    private static FormatException Missing(string key) => new($"Missing value, attribute name = {key}");
}
