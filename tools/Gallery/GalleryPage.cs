using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>The way to all pages for looking at things. Escape leads back here from each of them.</summary>
public sealed class GalleryPage : Page
{
    // In the order in which a guest would like to see them. A page without a line here comes last.
    private static readonly (string Name, char Sign, Color Color, string Words)[] cards =
    [
        ("figurines", Signs.Pawn, Theme.Primary, "One piece from all sides"),
        ("cast", Signs.Pieces, Theme.Primary, "All of them on a sheet"),
        ("clips", Signs.Play, Theme.Primary, "How they move"),
        ("portraits", Signs.People, Theme.Primary, "Their pictures"),
        ("sprites", Signs.Gift, Theme.Primary, "Icons, frames and packs"),
        ("fight", Signs.Swords, Theme.Danger, "Two armies from the box"),
        ("skills", Signs.Bolt, Theme.Danger, "What each of them can do"),
        ("board", Signs.Target, Theme.Danger, "Drag pieces over cells"),
        ("effects", Signs.Flame, Theme.Danger, "Sparks, smoke and signs"),
        ("shots", Signs.Next, Theme.Danger, "What flies"),
        ("replay", Signs.Play, Theme.Danger, "A recorded match"),
        ("prototype", Signs.Pieces, Theme.Danger, "Try draws and pairings"),
        ("elements", Signs.Settings, Theme.Calm, "Buttons to play with"),
        ("dioramas", Signs.Pawn, Theme.Calm, "Stages in the interface"),
        ("clicks", Signs.Target, Theme.Calm, "None may get lost"),
        ("text", Signs.Pencil, Theme.Calm, "Letters and signs"),
        ("sounds", Signs.Sound, Theme.Calm, "Everything to be heard"),
    ];

    public GalleryPage(Browser browser, World world) : base(world)
    {
        var pages = new VNUIGrid { Width = Length.Fill, Columns = 2, Gap = 24 };
        var names = PageList.All.Keys.Where(name => name.Length > 0);

        foreach (string name in names.OrderBy(name => (uint)Array.FindIndex(cards, card => card.Name == name)))
            pages.Add(Card(name, () => browser.Open(name)));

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

    private static ThemeButton Card(string name, Action open)
    {
        var (_, sign, color, words) = Array.Find(cards, card => card.Name == name) is { Name: not null } known
            ? known
            : (name, Signs.Search, Theme.Secondary, "");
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
