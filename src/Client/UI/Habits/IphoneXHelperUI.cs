using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>Lowers what is in its element, while the player wants the top of his screen kept free for the camera's notch.</summary>
public sealed class IphoneXHelperUI : Habit
{
    private const float UsualNotch = 75;

    private float usualTop;

    public float offsetTop { get; init; } = UsualNotch;

    /// <summary>How much a screen keeps free that places its parts itself.</summary>
    public static float NotchOf(World world) => IsWanted(world) ? UsualNotch : 0;

    protected internal override void Started()
    {
        usualTop = Element.Padding.Top;
        Follow(IsWanted(Element.Canvas!.World));
        Element.Listen(MessageType.OnSetNotchSetting, Follow);
    }

    private static bool IsWanted(World world) => world.Preferences.GetInt(PlayerCache.NOTCH_OPTION) == 1;

    private void Follow(bool isLowered) => Element.Padding = Element.Padding with { Top = usualTop + (isLowered ? offsetTop : 0) };
}
