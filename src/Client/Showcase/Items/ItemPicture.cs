using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Client.UI.Pictures;
using Quellmark.Game.Account;

namespace Quellmark.Client.Showcase;

/// <summary>A thing on the ground of its colour. Without a size it fills what it is in.</summary>
public sealed class ItemPicture : Element
{
    private float time;

    /// <param name="isAlive">Figurines and emotes move. That costs in every frame, so it is for the few that a screen is about.</param>
    public ItemPicture(ItemLook item, float? size = null, bool isAlive = false)
    {
        float radius = Math.Min(size * 0.2f ?? 25, 40);
        var sprite = SpriteResource.Instance.GetSprite(item.Sprite);

        Width = Height = size ?? Length.Fill;
        BlocksPointer = false;
        Box = new BoxStyle
        {
            Color = item.Color.Mix(Theme.Dusk, 0.24f), LowerColor = item.Color.Mix(Theme.Night, 0.74f), Radius = radius,
            Border = size is null ? 0 : Math.Clamp(size.Value / 36, 3, 8), BorderColor = item.Color.Lighter(0.3f),
        };
        Padding = Box.Border;

        Add(isAlive && (Figurine = item.ComeAlive()) is { } alive
            ? new Picture(alive) { Width = Length.Fill, Height = Length.Fill }
            : new Image(sprite) { Radius = sprite.Fills ? radius - Box.Border : 0 });
    }

    /// <summary>What moves on it, if anything does.</summary>
    public LiveFigurine? Figurine { get; }

    /// <summary>The light behind it breathes, as that of a rare thing does.</summary>
    public bool Glows { get; set; }

    protected override void Update(float seconds) => time += Glows ? seconds : 0;

    protected override void Draw(Painter painter)
    {
        float breath = Glows ? 1.5f + 0.8f * MathF.Sin(time * 2.4f) : 1;
        var light = new BoxStyle { Color = Color.White.Fade(0.2f * breath), Radius = Size.X, Softness = Math.Min(Size.X, Size.Y) * 0.2f };
        painter.Box(new Rect(Size * 0.22f, Size * 0.56f), light);
    }
}

/// <summary>A thing as the one large thing of a dialog: in turning rays of its colour, and alive if it is a figurine.</summary>
public sealed class ItemShow : Element
{
    public ItemShow(ItemLook item, float size = 420)
    {
        (Width, Height, Align) = (Length.Fill, size, Anchor.Center);
        Add(new Sunburst(item.Color, size * 1.3f));

        if (item.ComeAlive() is { } alive)
            Add(new Picture(alive) { Width = size * 1.1f, Height = size * 1.1f });
        else if (item.Class == PFConstants.CLASS_ARENA)
            Add(new ItemPicture(item, size * 0.95f) { Width = size * 1.45f });
        else
            Add(new ItemPicture(item, size * 0.85f) { Habits = { new RotateSin(-2, 2) } });
    }
}
