using System.Runtime.CompilerServices;
using Quellmark.Engine;

namespace Quellmark.Game.Core;

/// <summary>
/// The log of the present world, for code that has no world at hand. It hands its caller's place on: the log rations its lines by that.
/// </summary>
public static class RXDebug
{
    public static void Log(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        World.Current.Log.Info(text, file, line);

    public static void LogWarning(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        World.Current.Log.Warning(text, file, line);

    public static void LogError(string text, [CallerFilePath] string file = "", [CallerLineNumber] int line = 0) =>
        World.Current.Log.Error(text, file, line);
}
