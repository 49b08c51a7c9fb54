using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.UI;

/// <summary>The face of a card in the colour of its rarity: the picture above, the name below. Signs and prices are laid over it.</summary>
public sealed class Card : Element
{
    private const float Radius = 30, Edge = 5;

    /// <param name="sign">Stands in when there is no picture.</param>
    public Card(string name, Color color, IPicture? picture, char sign)
    {
        Width = Length.Fill;
        Height = Length.Fill;
        Box = Theme.Pressable(color, Radius) with { Shine = 0 };

        Footer = new Column
        {
            Width = Length.Fill,
            Height = 74,
            Padding = new Edges(8, 4),
            Align = Anchor.Center,
            Children = { new Label(name) { Style = Theme.On(color, Theme.Strong with { Size = 36 }) } },
        };

        Element shown = picture is null
            ? new Pictogram(sign) { Style = Theme.Strong with { Size = 110 }, Color = color.Lighter(0.4f) }
            : new Picture(picture) { Width = Length.Fill, Height = Length.Fill };

        Add(new Column
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Padding = Edge,
            Children =
            {
                new Element
                {
                    Width = Length.Fill,
                    Height = Length.Fill,
                    Box = new BoxStyle
                    {
                        Color = color.Mix(Theme.Dusk, 0.55f), LowerColor = color.Mix(Theme.Night, 0.8f), Radius = Radius - Edge,
                    },
                    Align = Anchor.Center,
                    Children = { shown },
                },
                Footer,
            },
        });
    }

    /// <summary>The name, and room for another line.</summary>
    public Column Footer { get; }
}
