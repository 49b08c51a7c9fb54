using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Tutorial;

/// <summary>The styles that bubbles, frames and notes share.</summary>
internal static class TutorialLook
{
    /// <summary>The figurines who teach: the grandfather clock converses, the kettle points.</summary>
    public const string Host = "Tickmund", Helper = "Kettlewick";

    public static readonly BoxStyle Bubble = Theme.Panel with
    {
        Color = 0x4A3C82, LowerColor = 0x271E4C, Radius = 44, Border = 6, BorderColor = Theme.Gold, Shadow = 26,
    };

    public static readonly TextStyle Speech = Theme.Text with { Size = 48 };

    /// <summary>Light enough to see what happens on the bench while a card is pointed at.</summary>
    public static readonly Color Shade = Theme.Night.Fade(0.48f);

    /// <summary>Swings between -1 and 1 on real time: what asks for a press goes on asking while the game stands still.</summary>
    public static float Beat(this Element element, float perSecond) =>
        MathF.Sin((float)(element.Canvas!.World.Clock.RealTime * perSecond % 1) * MathF.Tau);
}
