using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>What the battle server has to say about its progress and its errors goes to the log of its world.</summary>
public static class RXDebug
{
    public static void Log(string text) => World.Current.Log.Info(text);

    public static void LogWarning(string text) => World.Current.Log.Warning(text);

    public static void LogError(string text) => World.Current.Log.Error(text);
}
