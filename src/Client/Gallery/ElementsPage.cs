/*
 * Fills a canvas with samples of text styles, buttons and a panel, so that the theme can be judged
 * by eye. All of it is built once in the constructor from fixed values, and the base class does
 * the rest.
 */
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Gallery;

/// <summary>Every control and panel, to look at and to play with.</summary>
public sealed class ElementsPage : InterfacePage
{
    public ElementsPage(GameClient client, World world) : base(client, world)
    {
        // The gradient goes in before the column, which has to lie over it.
        Canvas.Add(new Element { Width = Length.Fill, Height = Length.Fill, Box = new BoxStyle { Color = 0x7AA8C8, LowerColor = 0x5A9A62 } });
        // Children stand in reading order, 30 apart. The row at the end needs 300 + 130 + 300 and
        // two gaps of 20, that is 770, which fits into the 1000 that a padding of 40 on both sides
        // leaves of 1080.
        Canvas.Add(new Column
        {
            Width = 1080,
            Height = Length.Fill,
            Anchor = Anchor.Top,
            Padding = 40,
            Gap = 30,
            Children =
            {
                new Label("Quellmark") { Style = Theme.Title },
                new Label("A text of normal size, with To Ta AV kerning") { Style = Theme.Text },
                new Label("Heading 1,234,567") { Style = Theme.Heading },
                new Label("Strong text on panels") { Style = Theme.Strong },
                new Label("small print of twenty-eight units") { Style = Theme.Small },
                new Row
                {
                    Gap = 20,
                    Children =
                    {
                        new Button { Width = 300, Height = 130, Box = Theme.Pressable(Theme.Primary), Children = { new Label("PLAY") { Style = Theme.Heading } } },
                        new Button { Width = 130, Height = 130, Box = Theme.Pressable(Theme.Secondary), Children = { new Pictogram(Signs.Settings) { Style = Theme.Heading } } },
                        new Element { Width = 300, Height = 200, Box = Theme.Panel, Padding = 30, Children = { new Label("Panel") { Style = Theme.Strong } } },
                    },
                },
            },
        });
    }
}
