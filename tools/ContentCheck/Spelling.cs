using System.Globalization;

namespace Quellmark.ContentCheck;

/// <summary>How the content has to write a value. The game takes more, but not always as it was meant.</summary>
internal static class Spelling
{
    /// <summary>By its name and with its capitals; its number will not do.</summary>
    public static bool IsMember<T>(string? name) where T : struct, Enum => Enum.GetNames<T>().Contains(name);

    public static bool IsNumber(string text) =>
        float.TryParse(text, NumberStyles.AllowLeadingSign | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out _);
}
