using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>A sprite as the one thing to look at: on a patch of light, and alive if it is a figurine.</summary>
public sealed class Showpiece : Element
{
    public Showpiece(string sprite, float size)
    {
        Width = Length.Fill;
        Height = size;
        Align = Anchor.Center;

        Add(new Element
        {
            Width = size * 0.9f,
            Height = size * 0.6f,
            Box = new BoxStyle { Color = Theme.Faint.Fade(0.3f), Radius = size, Softness = size * 0.32f },
        });

        Add(SpriteResource.Instance.GetEmote(sprite) is { } alive
            ? new Picture(alive) { Width = size * 1.2f, Height = size * 1.2f }
            : new Image(sprite, size * 0.8f) { Radius = size * 0.18f, Habits = { new RotateSin() } });
    }
}
