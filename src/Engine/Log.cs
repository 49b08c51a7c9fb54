using System.Runtime.CompilerServices;

namespace Quellmark.Engine;

public enum LogLevel
{
    Information,
    Warning,
    Error,
}

/// <summary>
/// What one world has to say. It keeps no lines; whoever wants to read listens to <see cref="Written"/>.
/// <para>
/// Each place in the code may write a good many lines at once, and after that one a second. So neither a peer who talks nonsense nor a
/// fault that repeats in every frame fills the log, or crowds anything else out of it.
/// </para>
/// </summary>
public sealed class Log(string world, IClock clock)
{
    private const int LinesAtOnce = 50;
    private const int LongestLine = 8000;

    private readonly RateLimit<Place> rate = new(clock, perSecond: 1, burst: LinesAtOnce);

    // How many lines each place has lost since its last one.
    private readonly Dictionary<Place, int> lost = [];

    /// <summary>Hears the level, the name of the world and the text of every line.</summary>
    public event Action<LogLevel, string, string>? Written;

    /// <summary>How many errors there were, written or not; a healthy run ends with 0.</summary>
    public int Errors { get; private set; }

    public void Info(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Write(LogLevel.Information, text, file, line);

    public void Warning(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Write(LogLevel.Warning, text, file, line);

    public void Error(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0)
    {
        Errors++;
        Write(LogLevel.Error, text, file, line);
    }

    /// <summary>A callback has failed; its owner is named, so that the fault can be found.</summary>
    public void Failure(object? owner, Exception failure, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        Error($"{owner ?? "nobody"}: {failure}", file, line);

    private void Write(LogLevel level, string text, string file, int line)
    {
        // A dispatcher tells of bad messages and of its handlers' failures in one place, and the second matter more.
        var place = new Place(file, line, HasTrace: text.Contains('\n'));

        if (!rate.Allows(place))
        {
            lost[place] = lost.GetValueOrDefault(place) + 1;
            return;
        }

        lost.Remove(place, out int leftOut);
        text = text.Length > LongestLine ? text[..LongestLine] : text;
        Written?.Invoke(level, world, leftOut > 0 ? $"{text} (after {leftOut} more of this kind)" : text);
    }

    private readonly record struct Place(string File, int Line, bool HasTrace);
}
