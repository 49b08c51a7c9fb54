using System.Globalization;
using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>Times as players read them, and other small things that the screens and the account share.</summary>
public static class Utils
{
    public const string chars = "abcdefghijklmnopqrstuvwxyzABCDEFGHIJKLMNOPQRSTUVWXYZ1234567890";

    private const int Minute = 60;
    private const int Hour = 60 * Minute;
    private const int Day = 24 * Hour;

    /// <summary>Whole seconds from one time to another, below 0 when it lies before; at most what an int holds.</summary>
    public static int GetTimeSpanByTotalSeconds(DateTime dt1, DateTime dt2) =>
        (int)Math.Clamp((dt2 - dt1).TotalSeconds, int.MinValue, int.MaxValue);

    /// <summary>The same with a time in UTC as text. What is no time lies in the farthest past.</summary>
    public static int GetTimeSpanByTotalSeconds(DateTime dt1, string? t) =>
        ParseTime(t) is { } dt2 ? GetTimeSpanByTotalSeconds(dt1, dt2) : int.MinValue;

    /// <summary>A time in any common form; without a zone it is UTC.</summary>
    public static DateTime? ParseTime(string? text)
    {
        const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        return DateTime.TryParse(text, CultureInfo.InvariantCulture, Utc, out var time) ? time : null;
    }

    /// <summary>A time in UTC as accounts hold it: "05/01/2019 00:00:00".</summary>
    public static string TimeText(DateTime time) => time.ToString(CultureInfo.InvariantCulture);

    public static string GetStringTimeByTimeSpan(DateTime dt1, DateTime dt2, bool showDay) =>
        GetStringTimeByTotalSeconds(GetTimeSpanByTotalSeconds(dt1, dt2), showDay);

    /// <summary>"1d 2h 3m " or "26:03:04"; nothing when no time is left.</summary>
    public static string GetStringTimeByTotalSeconds(int totalSeconds, bool showDay)
    {
        if (totalSeconds < 1)
            return "";

        int days = totalSeconds / Day;
        int hours = totalSeconds / Hour;
        int minutes = totalSeconds % Hour / Minute;

        if (!showDay)
            return $"{hours:00}:{minutes:00}:{totalSeconds % Minute:00}";

        // Less than a minute still is some time.
        if (totalSeconds < Minute)
            return "1m ";

        return Part(days, "d ") + Part(hours % 24, "h ") + Part(minutes, "m ");

        static string Part(int number, string unit) => number > 0 ? number + unit : "";
    }

    /// <summary>"2d 5h", "5h 3m 4s" or "3m 4s"; nothing when no time is left.</summary>
    public static string GetStringTimeByTotalSeconds(int totalSeconds)
    {
        int hours = totalSeconds / Hour;
        int minutes = totalSeconds % Hour / Minute;
        int seconds = totalSeconds % Minute;

        return totalSeconds switch
        {
            < 1 => "",
            < Hour => $"{minutes}m {seconds}s",
            < Day => $"{hours}h {minutes}m {seconds}s",
            _ => $"{totalSeconds / Day}d {hours % 24}h",
        };
    }

    /// <summary>Letters and digits, drawn at random.</summary>
    public static string RandomString(int length)
    {
        var random = World.Current.Random;
        return string.Concat(Enumerable.Range(0, Math.Max(0, length)).Select(_ => chars[random.Range(0, chars.Length)]));
    }

    /// <summary>
    /// The member of exactly this name, or <paramref name="unknown"/>: the names come from the back end, which may know more of them.
    /// </summary>
    public static T EnumParse<T>(string? value, T unknown = default) where T : struct, Enum =>
        Array.IndexOf(Enum.GetNames<T>(), value) is >= 0 and int place ? Enum.GetValues<T>()[place] : unknown;
}
