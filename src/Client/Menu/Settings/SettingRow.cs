using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>One line of a settings dialog: a sign, what it is about, and at the end its control. All of the line can be pressed.</summary>
public sealed class SettingRow : ListRow
{
    /// <param name="term">Names the setting; with "_HELP" behind it, it may name a smaller line below.</param>
    public SettingRow(string name, char sign, Color color, string term, Element control)
    {
        (Name, Height, Padding) = (name, Length.AtLeast(124), new Edges(20, 12, 26, 12));
        string help = $"{term}_HELP";

        Line.Add(new Element
        {
            Width = 84,
            Height = 84,
            Box = Theme.Filling(color) with { Radius = 24, Shine = 0.2f },
            BlocksPointer = false,
            Align = Anchor.Center,
            Children = { new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 46 }) } },
        });
        Line.Add(Caption(new Label(Terms.Translate(term)), Terms.Has(help) ? new Label(Terms.Translate(help)) : null));
        Line.Add(control);

        if (control is KToggle toggle)
            Pressed = () => toggle.IsOn = !toggle.IsOn;
    }

    public static SettingRow AutoCombination() =>
        Of(PlayerOptions.AutoCombination, nameof(AutoCombination), Signs.LevelUp, Theme.Primary, "UI_SETTING_MERGE");

    public static SettingRow Music() => Of(PlayerOptions.Music, nameof(Music), Signs.Music, Theme.Danger, "UI_SETTING_MUSIC");

    public static SettingRow SFX() => Of(PlayerOptions.SFX, nameof(SFX), Signs.Sound, Theme.Calm, "UI_SETTING_SOUNDS");

    public static SettingRow Of(PlayerOption option, string name, char sign, Color color, string term) =>
        new(name, sign, color, term, SwitchOf(() => option.IsOn, option.Set));

    /// <summary>A switch that shows what is so, and tells only of the player's own wish.</summary>
    public static Switch SwitchOf(Func<bool> isOn, Action<bool> wished)
    {
        var toggle = new Switch { Name = "Switch", Changed = wished };
        toggle.Set(isOn(), reports: false);
        toggle.Habits.Add(new Repeating(() => toggle.Set(isOn(), reports: false), period: 0));
        return toggle;
    }
}
