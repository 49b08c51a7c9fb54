using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>Lies behind a whole screen, or between a screen and what opens over it, and lets no finger through.</summary>
public sealed class Backdrop : Element
{
    public Backdrop(BoxStyle style)
    {
        Width = Height = Length.Fill;
        Box = style;
    }
}
