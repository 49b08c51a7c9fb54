/*
 * Fills one scrolling column with samples of text, from top to bottom: the theme's styles, foreign
 * letters, markup, fitting, and last a grid of signs. Box and Sign only build elements and keep
 * nothing, so a new sample is one more line in the constructor.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Gallery;

/// <summary>Letters in all styles and sizes, how they fit, and the signs of the game.</summary>
public sealed class TextPage : Page
{
    private const string Pangram = "Sphinx of black quartz, judge my vow: 1,234,567";

    private const string Description =
        "A text that wraps goes on in the next line, and gets smaller only when the room is full. That is what descriptions do.";

    private static readonly string ours = $"Ours may be <color=#FFD45A>coloured</color> and <b>bold</b> and hold {Signs.Coins} 50.";

    public TextPage(Browser browser, World world) : base(world)
    {
        var all = new Column { Width = Length.Fill, Padding = 36, Gap = 14 };

        foreach (var style in new[] { Theme.Title, Theme.Heading, Theme.Number, Theme.Strong, Theme.Text, Theme.Small })
            all.Add(new Label(Pangram) { Style = style, Width = Length.Fill });

        // Accented Latin, Cyrillic and Greek, so that a letter missing from the font can be
        // noticed.
        all.Add(new Label("Ängstliche Müller, çà et là, ¿mañana? Żółw, Ещё раз, Ελλάδα, Tiếng Việt") { Style = Theme.Text });
        all.Add(new Label(ours) { Style = Theme.Text, HasMarkup = true });
        // HasMarkup is not set here, unlike on the label before, because the tag in this one is
        // not meant to work.
        all.Add(new Label("Theirs may <color=red>not</color>.") { Style = Theme.Text });
        // Three cases in rooms of equal width: a line that shrinks, one too long even for that,
        // and one that may wrap and so gets more height.
        all.Add(Box("Too long for its room, so it gets smaller"));
        all.Add(Box("Far, far too long for its room, so it is cut off at last, and nobody will ever know how it ends"));
        all.Add(Box(Description, height: 150, wraps: true));

        var signs = new VNUIGrid { Width = Length.Fill, Columns = 8, Gap = 10, Align = Anchor.Center };

        // The grid follows the enums, so a new race or class turns up by itself, but Signs.Of and
        // Theme.Of must have an answer for it.
        foreach (var race in Enum.GetValues<ERace>())
            signs.Add(Sign(Signs.Of(race), Theme.Of(race), race.ToString()));

        foreach (var job in Enum.GetValues<EClass>())
            signs.Add(Sign(Signs.Of(job), Theme.Of(job), job.ToString()));

        all.Add(signs);

        Stack(new GalleryBar(browser, () => "Text", () => "Letters and signs"), Scrolling(all));
    }

    /// <summary>
    /// The width is fixed, so how a text fits depends on its length, the height and whether it
    /// wraps.
    /// </summary>
    private static Element Box(string text, float height = 60, bool wraps = false) => new()
    {
        Width = 500,
        Height = height,
        Box = Theme.Well,
        Padding = new Edges(16, 4),
        Align = Anchor.Left,
        Children = { new Label(text) { Style = Theme.Text, Wraps = wraps } },
    };

    private static Column Sign(char sign, Color color, string name) => new()
    {
        Width = Length.Fill,
        Gap = 4,
        Align = Anchor.Top,
        Children =
        {
            new Element
            {
                // A fixed square, while the column around it fills its cell: a long name below
                // does not stretch the sign's button.
                Width = 100,
                Height = 100,
                Box = Theme.Pressable(color, 30),
                Align = Anchor.Center,
                Children = { new Pictogram(sign) { Style = Theme.On(color, Theme.Strong with { Size = 66 }) } },
            },
            new Label(name) { Style = Theme.Small with { Size = 26 } },
        },
    };
}
