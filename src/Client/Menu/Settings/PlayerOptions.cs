using Quellmark.Client.Audio;
using Quellmark.Engine;
using Quellmark.Game.Badges;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Menu;

/// <summary>Something that the player switches on or off. It is kept with his preferences, and holds at once.</summary>
/// <param name="Usual">What is stored while he has not chosen.</param>
/// <param name="Changed">Hears the new state after it is stored.</param>
public sealed record PlayerOption(string Key, int Usual, Action<bool> Changed)
{
    /// <summary>The number that stands for "on".</summary>
    public int On { get; init; } = 1;

    public bool IsOn => World.Current.Preferences.GetInt(Key, Usual) == On;

    public void Set(bool isOn)
    {
        World.Current.Preferences.Set(Key, isOn ? On : 1 - On);
        World.Current.Preferences.Save();
        Changed(isOn);
    }
}

/// <summary>The options of both settings dialogs, the menu's and the match's.</summary>
public static class PlayerOptions
{
    public static readonly PlayerOption AutoCombination =
        new(PlayerCache.AUCOMBINATION, Usual: 1, _ => World.Current.Bus.Post(sender: null, MessageType.OnToggleAutoCombination));

    public static readonly PlayerOption Music = new(AudioManager.UseMusic, Usual: 1, MixerLevel.ToggleMusic);

    public static readonly PlayerOption SFX = new(AudioManager.UseSfx, Usual: 1, MixerLevel.ToggleSFX);

    public static readonly PlayerOption Notch =
        new(PlayerCache.NOTCH_OPTION, Usual: 0, isOn => World.Current.Bus.Post(sender: null, MessageType.OnSetNotchSetting, isOn));

    /// <summary>The battle screen whose shop opens over the board. It is read when that screen is built.</summary>
    public static readonly PlayerOption OtherLayout = new(
        PlayerCache.MAIN_GAME_UI_VERSION, Usual: 1,
        _ => UINotificationManager.Instance._MainMenuSetting.Read(PopupMainmenuSettingNotify.Id))
    {
        On = 0,
    };
}
