using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>
/// The pictures of figurines as the interface shows them: whole on cards, and their heads. "portraits/kings" shows the kings.
/// </summary>
public sealed class PortraitsPage : Page
{
    public PortraitsPage(Browser browser, World world) : base(world)
    {
        var grid = new VNUIGrid { Columns = 8, Gap = 12, Width = Length.Fill, Padding = 20 };

        foreach (string name in CastList.Read(browser.Subject))
        {
            grid.Add(new Element
            {
                Height = 150,
                Width = Length.Fill,
                Box = Theme.Panel,
                Children = { new Picture(new Portrait(name)) { Width = Length.Fill, Height = Length.Fill } },
            });
            grid.Add(new Picture(new Portrait(name, Framing: Framing.Head)) { Height = 110, Width = Length.Fill });
        }

        Stack(new GalleryBar(browser, () => "Portraits", () => "On a card, and as a face"), Scrolling(grid));
    }
}
