using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Showcase;

public enum TileState
{
    Normal,

    /// <summary>Grey: it is not in the collection yet.</summary>
    Missing,

    /// <summary>Grey, under a lock.</summary>
    Locked,

    /// <summary>Bought today, and there is no other. These three wear a band that says so.</summary>
    SoldOut,
    Owned,
    Equipped,
}

/// <summary>
/// A thing in a grid, in the colour of its rarity: picture, name, and whatever is added to its <see cref="Footer"/>, such as a
/// <see cref="PriceTag"/> or a <see cref="Bar"/>. It is as wide as its cell; three or four fit side by side.
/// </summary>
public class ItemTile : ThemeButton
{
    private const float Radius = 30, Edge = 5;

    private readonly BoxStyle bright, dull;

    public ItemTile(ItemLook item, float pictureHeight = 250, bool isAlive = false) : base(item.Color, Radius)
    {
        (Item, Name, Width, Padding, Align) = (item, item.Id, Length.Fill, Edge, Anchor.Top);
        bright = Theme.Pressable(item.Color.Mix(Theme.Dusk, 0.22f), Radius) with { Shine = 0 };
        dull = Theme.Pressable(Theme.Quiet, Radius) with { Shine = 0, BorderColor = Theme.Edge };
        Face = new ItemPicture(item, isAlive: isAlive);

        Top = new Element
        {
            Width = Length.Fill,
            Height = pictureHeight,
            Align = Anchor.Center,
            Children =
            {
                Face,
                new Pictogram(Signs.Locked) { Style = Theme.Title, VisibleWhen = () => State() == TileState.Locked },
                Band(TileState.SoldOut, "UI_OWNED", Theme.Calm),
                Band(TileState.Owned, "UI_OWNED", Theme.Calm),
                Band(TileState.Equipped, "UI_EQUIPED", Theme.Confirm),
            },
        };
        Title = new Label(item.Title) { Name = "Title", Style = Theme.On(item.Color, Theme.Strong with { Size = 36 }) };
        Footer = new Column
        {
            Width = Length.Fill, Padding = new Edges(10, 10, 10, 14), Gap = 6, Align = Anchor.Center, Children = { Title },
        };
        Add(new Column { Width = Length.Fill, Children = { Top, Footer } });
    }

    public ItemLook Item { get; }

    /// <summary>The picture's place: counts and signs go into its corners.</summary>
    public Element Top { get; }

    public ItemPicture Face { get; }

    public Label Title { get; }

    public Column Footer { get; }

    public Func<TileState> State { get; set; } = static () => TileState.Normal;

    protected override void Update(float seconds)
    {
        base.Update(seconds);
        bool isDull = State() is TileState.Missing or TileState.Locked or TileState.SoldOut;
        (Box, Face.Grey, Face.Alpha) = isDull ? (dull, 1, 0.6f) : (bright, 0, 1);
    }

    private Chip Band(TileState state, string term, Color color) => new(Terms.Translate(term), color)
    {
        Name = state.ToString(), At = Anchor.Bottom, Margin = 10, Visible = false, VisibleWhen = () => State() == state,
    };
}
