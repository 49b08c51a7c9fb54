using Quellmark.Client.UI.Elements;
using Quellmark.Game.Wire;

namespace Quellmark.Client.UI;

/// <summary>Lowers what is in its element, while the player wants the top of his screen kept free for the camera's notch.</summary>
public sealed class IphoneXHelperUI : Habit
{
    private float usualTop;

    public float offsetTop { get; init; } = 75;

    protected internal override void Started()
    {
        usualTop = Element.Padding.Top;
        Follow(Element.Canvas!.World.Preferences.GetInt(PlayerCache.NOTCH_OPTION) == 1);
        Element.Listen(MessageType.OnSetNotchSetting, message => Follow(message.Data is true));
    }

    private void Follow(bool isLowered) => Element.Padding = Element.Padding with { Top = usualTop + (isLowered ? offsetTop : 0) };
}
