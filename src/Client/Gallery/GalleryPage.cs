/*
 * Builds a menu of buttons from the page list, so a page registered under the folder's prefix
 * appears without a change here. A press hands the full address to the client, which swaps the
 * page before its next frame and remembers this one for going back.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Gallery;

/// <summary>The way to all pages for looking at things. Escape leads back here from each of them.</summary>
public sealed class GalleryPage : InterfacePage
{
    private const string Folder = "gallery/";

    public GalleryPage(GameClient client, World world) : base(client, world)
    {
        var pages = new Grid { Width = Length.Fill, Columns = 2, Gap = 28 };

        foreach (string address in PageList.All.Keys.Where(address => address.StartsWith(Folder, StringComparison.Ordinal)).Order())
        {
            // "gallery/hud" gives the name "hud" and the caption "Hud". Something must follow the
            // prefix, as name[0] fails on an empty string.
            string name = address[Folder.Length..];
            pages.Add(new TextButton(char.ToUpperInvariant(name[0]) + name[1..], Theme.Secondary) { Name = name, Width = Length.Fill, Height = 150, Pressed = () => client.Open(address) });
        }

        Canvas.Add(new Element { Width = Length.Fill, Height = Length.Fill, Box = new BoxStyle { Color = 0x342B56, LowerColor = 0x171228 } });
        Canvas.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            At = Anchor.Center,
            Padding = 60,
            Gap = 60,
            Align = Anchor.Center,
            Children = { new Label("Look around") { Style = Theme.Title }, pages },
        });
    }
}
