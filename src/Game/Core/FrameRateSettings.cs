using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Core;

/// <summary>How many frames per second the program aims at, and what the player has chosen.</summary>
public static class FrameRateSettings
{
    public const int MaxTargetFrameRate = 60;
    public const int MinTargetFrameRate = 30;

    public static bool IsMinFrameRate => World.Current.TargetFrameRate == MinTargetFrameRate;

    /// <summary>Remembers the player's choice and follows it at once.</summary>
    public static void SettingFrameRate(bool isMax)
    {
        World.Current.Preferences.Set(SettingSaveTag.FrameRate, isMax ? MaxTargetFrameRate : MinTargetFrameRate);
        World.Current.Preferences.Save();
        GetCacheSetting();
    }

    /// <summary>Runs at the full rate for now; the player's choice stays remembered.</summary>
    public static void SetMaxFps() => World.Current.TargetFrameRate = MaxTargetFrameRate;

    /// <summary>Follows the player's choice, the full rate when there is none.</summary>
    public static void GetCacheSetting()
    {
        int chosen = World.Current.Preferences.GetInt(SettingSaveTag.FrameRate, MaxTargetFrameRate);
        World.Current.TargetFrameRate = Math.Clamp(chosen, MinTargetFrameRate, MaxTargetFrameRate);
    }
}
