/*
 * Builds a grid with one button for each entry of PageList, between a title and a hint. Card turns
 * an entry into a button with its sign, name and words, and a press passes the entry's name to the
 * browser, which opens the page. All this happens once, in the constructor, so a page gets its
 * card here by being in PageList.All.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>The way to all pages for looking at things. Escape leads back here from each of them.</summary>
public sealed class GalleryPage : Page
{
    public GalleryPage(Browser browser, World world) : base(world)
    {
        var pages = new VNUIGrid { Width = Length.Fill, Columns = 2, Gap = 24 };
        // The loop variable is new on each turn, so each card's action keeps its own page.
        foreach (var page in PageList.All)
            pages.Add(Card(page, () => browser.Open(page.Name)));

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            At = Anchor.Center,
            Padding = 60,
            Gap = 50,
            Align = Anchor.Center,
            Children =
            {
                new Label("Look around") { Style = Theme.Title },
                pages,
                new Label("Escape leads back here, the arrow keys leaf.") { Style = Theme.Text with { Color = Theme.Faint } },
            },
        });
        Layer.Add(new BackButton(browser) { Margin = 28 });
    }

    private static ThemeButton Card(PageEntry page, Action open)
    {
        var (name, sign, color, words, _) = page;
        // The button's Name stays as the list has it, while the label below raises the first
        // letter: "cast" reads "Cast". That takes name[0], so a name must not be empty.
        var card = new ThemeButton(color) { Name = name, Width = Length.Fill, Height = 146, Pressed = open };

        card.Add(new Row
        {
            Width = Length.Fill,
            Gap = 22,
            At = Anchor.Left,
            Align = Anchor.Left,
            Children =
            {
                new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 66 }), Width = 84, Height = 84 },
                new Column
                {
                    Width = Length.Fill,
                    Children =
                    {
                        new Label(char.ToUpperInvariant(name[0]) + name[1..]) { Style = Theme.On(color, Theme.Strong with { Size = 48 }) },
                        new Label(words) { Style = Theme.On(color, Theme.Strong with { Size = 30 }), Width = Length.Fill },
                    },
                },
            },
        });
        return card;
    }
}
