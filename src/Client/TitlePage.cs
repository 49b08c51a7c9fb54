/*
 * Fills the page's canvas once, in the constructor, with a single element of full size that
 * carries the background colours and a centred label; the class adds no updating or input of its
 * own.
 */
using Quellmark.Client.Graphics.Interface;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client;

/// <summary>The game's name, and nothing else.</summary>
public sealed class TitlePage : InterfacePage
{
    public TitlePage(GameClient client, World world) : base(client, world)
    {
        Canvas.Add(new Element
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Box = new BoxStyle { Color = 0x342B56, LowerColor = 0x171228 },
            Align = Anchor.Center,
            Children = { new Label("Quellmark") { Style = Theme.Title with { Size = 180 } } },
        });
    }
}
