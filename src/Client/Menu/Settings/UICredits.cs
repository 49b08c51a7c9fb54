/*
 * Builds the credits from a text resource and rolls them past. Init puts headings, names and
 * licences between two figures in a column, within a scroll area; Shown starts the scroll habit,
 * and its end closes the dialog, as closing the frame does.
 */
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Pictures;
using Quellmark.Engine;

namespace Quellmark.Client.Menu;

/// <summary>Who has made the game, and whose work it stands on. It rolls by itself, once, and closes.</summary>
public sealed class UICredits : UIDialog
{
    private const string Path = "Credits";

    private UIAutoScroll _AutoScroll = null!;

    protected override void Init()
    {
        var roll = new Column
        {
            Width = Length.Fill,
            Padding = new Edges(30, 60, 30, 420),
            Gap = Theme.Gap,
            Align = Anchor.Top,
            Children =
            {
                Figure("Aldwin"),
                new Label("Quellmark") { Style = Theme.Title with { Size = 130 } },
                DialogFrame.Sentence(Terms.Translate("UI_CREDITS_MADE")),
            },
        };

        // A line is the term of its heading, a name, and a licence.
        var lines = (Canvas!.World.Resources.Read(Path) ?? "").Split('\n').Skip(1).Select(line => line.TrimEnd('\r').Split('\t'));

        // The first line was skipped above. A line with two tabs gives three cells and is shown; a
        // blank one gives a single cell and is dropped. Grouping joins lines of one heading even
        // when they stand apart, in the order in which the headings first appear. A missing
        // resource leaves no sections.
        foreach (var section in lines.Where(cells => cells.Length == 3).GroupBy(cells => cells[0]))
        {
            roll.Add(new SectionTitle(Terms.Translate(section.Key)) { Margin = new Edges(0, 48, 0, 0) });

            foreach (string[] cells in section)
            {
                roll.Add(new Label(cells[1]) { Style = Theme.Strong with { Size = 46, Color = Theme.Cream } });
                roll.Add(new Label(cells[2]) { Style = Theme.Small with { Size = 32 }, Margin = new Edges(0, -12, 0, 24) });
            }
        }

        roll.Add(Figure("SirPip"));
        roll.Add(DialogFrame.Sentence(Terms.Translate("UI_CREDITS_THANKS")));
        // Has to exist before the frame is built, as the scroll area takes it into its Habits
        // there.
        _AutoScroll = new UIAutoScroll { duration = 24, Ended = CloseDialog };

        Add(new DialogFrame(
            Terms.Translate("UI_CREDITS"),
            new ScrollArea
            {
                Width = Length.Fill, Height = Length.Fill, IgnoresPointer = true, Children = { roll }, Habits = { _AutoScroll },
            })
        {
            IsTall = true,
            Closed = CloseDialog,
        });
    }

    protected override void Shown() => _AutoScroll.Show();

    private static ModelStand Figure(string name) => new(new LiveFigurine(name)) { Height = 440, Margin = new Edges(0, 40, 0, 0) };
}
