/*
 * Shows each chosen figurine twice, as a whole on a panel and as a head, in a grid that scrolls
 * beneath a title bar. The subject of the address selects the names, and the pictures come from
 * the client's shared Portraits, which the client disposes, not this page.
 */
using Quellmark.Client.Graphics.Pictures;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.Gallery;

/// <summary>
/// The pictures of figurines as the interface shows them: whole on cards, and their heads. "gallery/portraits/kings" shows the kings.
/// </summary>
public sealed class PortraitsPage : InterfacePage
{
    public PortraitsPage(GameClient client, World world) : base(client, world)
    {
        var grid = new Grid { Columns = 8, Gap = 12, Width = Length.Fill, Padding = 20 };

        // Each name adds two cells, so eight columns hold four figurines a row; adding just one or
        // three would break up the pairs.
        foreach (string name in CastList.Read(client.Subject))
        {
            grid.Add(new Element
            {
                Height = 150,
                Width = Length.Fill,
                Box = Theme.Panel,
                Children = { new Picture(client.Portraits.Of(name)) { Width = Length.Fill, Height = Length.Fill } },
            });
            grid.Add(new Picture(client.Portraits.Of(name, framing: Framing.Head)) { Height = 110, Width = Length.Fill });
        }

        Canvas.Add(new Backdrop(Theme.Ground));
        // The bar comes first and the scroll area after it, so that the title stays while the grid
        // moves.
        Canvas.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            Height = Length.Fill,
            At = Anchor.Top,
            Children =
            {
                new GalleryBar(client, () => $"Portraits", () => $"On a card, and as a face"),
                new ScrollArea { Width = Length.Fill, Height = Length.Fill, Children = { grid } },
            },
        });
    }
}
