namespace Quellmark.Engine;

public enum LogLevel
{
    Information,
    Warning,
    Error,
}

/// <summary>What one world has to say. It keeps nothing; whoever wants to read listens to <see cref="Written"/>.</summary>
public sealed class Log(string world)
{
    /// <summary>Hears the level, the name of the world and the text of every line.</summary>
    public event Action<LogLevel, string, string>? Written;

    /// <summary>How many errors there were; a healthy run ends with 0.</summary>
    public int Errors { get; private set; }

    public void Info(string text) => Written?.Invoke(LogLevel.Information, world, text);

    public void Warning(string text) => Written?.Invoke(LogLevel.Warning, world, text);

    public void Error(string text)
    {
        Errors++;
        Written?.Invoke(LogLevel.Error, world, text);
    }

    /// <summary>A callback has failed; its owner is named, so that the fault can be found.</summary>
    public void Failure(object? owner, Exception failure) => Error($"{owner ?? "nobody"}: {failure}");
}
