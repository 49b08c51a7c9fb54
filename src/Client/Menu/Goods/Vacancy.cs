using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Menu;

/// <summary>The hollow in the box where something will lie one day. It fills its place unless it is given a size.</summary>
public sealed class Vacancy : Element
{
    private static readonly BoxStyle hollow = Theme.Well with { Color = Theme.Night.Fade(0.55f), LowerColor = Theme.Night.Fade(0.3f) };

    public Vacancy(char sign, float signSize)
    {
        (Width, Height, Box, Align, IgnoresPointer) = (Length.Fill, Length.Fill, hollow, Anchor.Center, true);
        Add(new Pictogram(sign) { Style = Theme.Text with { Size = signSize, Color = Theme.Edge.Fade(0.4f) } });
    }
}
