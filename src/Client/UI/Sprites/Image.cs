using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>Shows a sprite. Without a size it fills its parent, as grounds and frames do.</summary>
public class Image : Picture
{
    private readonly AskWords? ask;
    private string asked = "";

    public Image(UISprite? sprite, float? size = null)
    {
        Sprite = sprite;
        Width = Height = size ?? Length.Fill;
    }

    public Image(string name, float? size = null) : this(SpriteResource.Instance.GetSprite(name), size)
    {
    }

    /// <summary>Asks for the sprite's name in every frame; an empty one shows nothing.</summary>
    public Image(AskWords name, float? size = null) : this((UISprite?)null, size) => ask = name;

    public UISprite? Sprite
    {
        get;
        set => (field, Source, Covers) = (value, value?.Picture, value?.Fills ?? false);
    }

    protected override void Update(float seconds)
    {
        if (ask?.Invoke().Take(asked) is { } name && name != asked)
            Sprite = (asked = name).Length > 0 ? SpriteResource.Instance.GetSprite(name) : null;

        base.Update(seconds);
    }

    protected override void Draw(Painter painter)
    {
        if (Sprite is { Picture: null })
            Sprite.Draw(painter, Size);
        else
            base.Draw(painter);
    }
}
