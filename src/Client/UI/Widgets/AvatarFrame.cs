/*
 * Nests two rounded boxes, an outer one shaded from the frame colour and an inner one holding the
 * portrait, so that the padding between them shows as the frame.
 */
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A portrait in a frame of its rank's colour.</summary>
public sealed class AvatarFrame : Element
{
    public AvatarFrame(Func<IPicture?> portrait, Color frame, float size = 140)
    {
        Width = Height = size;
        // Corner and rim grow with the size: at 140 the radius is 33.6 and the rim 8.4, which
        // leaves the inner corners 33.6 - 5.04 = 28.56.
        float radius = size * 0.24f, edge = size * 0.06f;
        Box = new BoxStyle
        {
            Color = frame.Lighter(0.35f), LowerColor = frame.Darker(0.25f), Radius = radius, Shadow = 8, ShadowOffset = new(0, 4),
        };
        Padding = edge;

        Add(new Element
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Box = new BoxStyle
            {
                Color = Theme.Secondary.Darker(0.15f), LowerColor = Theme.Secondary.Darker(0.6f), Radius = radius - edge * 0.6f,
            },
            Children =
            {
                new Picture
                {
                    SourceWhen = portrait, Covers = true, Width = Length.Fill, Height = Length.Fill, Radius = radius - edge * 0.6f,
                },
            },
        });
    }
}
