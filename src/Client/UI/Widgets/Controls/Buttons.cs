using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.UI;

/// <summary>A button in one of the theme's colours, a little brighter under the mouse.</summary>
public class ThemeButton : Button
{
    private readonly BoxStyle light, shade;

    public ThemeButton(Color color, float radius = 34)
    {
        Color = color;
        Box = Theme.Pressable(color, radius);
        Padding = new Edges(28, 10);
        light = new BoxStyle { Color = Color.White.Fade(0.12f), Radius = radius };
        shade = light with { Color = Theme.Dusk.Fade(0.3f) };
    }

    public Color Color { get; }

    protected override void DrawAbove(Painter painter)
    {
        // Grey alone would be bright silver, and outshine the buttons that work.
        if (IsHovered || !IsEnabled)
            painter.Box(new Rect(default, Size), IsEnabled ? light : shade);
    }
}

/// <summary>A button that says what it does, with a pictogram before the words if there is one.</summary>
public class TextButton : ThemeButton
{
    public TextButton(string text, Color color, char? sign = null) : this(() => text, color, sign)
    {
    }

    public TextButton(AskWords text, Color color, char? sign = null) : base(color)
    {
        Height = 116;
        Caption = new Label(text) { Style = Theme.On(color, Theme.Strong with { Size = 44 }) };
        var row = new Row { Gap = 16, Align = Anchor.Center, Children = { Caption } };

        if (sign is { } pictogram)
            row.Children.Insert(0, new Pictogram(pictogram) { Style = Theme.On(color, Theme.Strong with { Size = 48 }) });

        Add(row);
    }

    public Label Caption { get; }
}

/// <summary>The obvious next step, alone at the foot of a dialog.</summary>
public sealed class MainButton : TextButton
{
    public const float Wide = 520, Tall = 132;

    public MainButton(string text, char? sign = null) : this(() => text, sign)
    {
    }

    public MainButton(AskWords text, char? sign = null) : base(text, Theme.Confirm, sign)
    {
        (Width, Height, At, IsMain) = (Length.AtLeast(Wide), Tall, Anchor.Center, true);
        Caption.Style = Theme.On(Color, Theme.Number with { Size = 52 });
    }
}

/// <summary>A square button with a pictogram only.</summary>
public class SignButton : ThemeButton
{
    public SignButton(char sign, Color color, float size = 104) : base(color, radius: size * 0.3f)
    {
        Width = Height = size;
        Padding = 0;
        Add(new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = size * 0.5f }) });
    }
}

/// <summary>What it does, and what it costs; the price turns red when it is too much.</summary>
public class PriceButton : ThemeButton
{
    private readonly Label price;

    public PriceButton(AskWords text, Color color, char sign) : base(color)
    {
        Height = 132;
        price = new Label(() => $"{Price()}") { Style = Theme.On(color, Theme.Number) };

        Add(new Row
        {
            Gap = 18,
            Align = Anchor.Center,
            Children =
            {
                new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 60 }) },
                new Column
                {
                    Children =
                    {
                        new Label(text) { Style = Theme.On(color, Theme.Strong) },
                        new Row
                        {
                            Gap = 8,
                            Align = Anchor.Left,
                            Children = { new Pictogram(Signs.Coins) { Style = Theme.On(color, Theme.Strong), Color = Theme.Gold }, price },
                        },
                    },
                },
            },
        });
    }

    public Func<int> Price { get; set; } = () => 0;

    /// <summary>Whether the player has enough; without it the price is never red.</summary>
    public Func<bool>? CanPay { get; set; }

    protected override void Update(float seconds)
    {
        price.Color = CanPay?.Invoke() ?? true ? null : Theme.Bad;
        base.Update(seconds);
    }
}
