/*
 * Puts a Prototype behind buttons, keys and the characters of the browser's subject. All three end
 * in Press, which looks up the action, runs it on the bench and builds the row of cards anew.
 * Other labels and the bars read the bench through delegates. The constructor therefore makes the
 * bench and the key table first, then the layout, and presses the starting keys last. The
 * Protractor works on the same bench and moves its points directly.
 */
using System.Numerics;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;
using Quellmark.Engine;

namespace Quellmark.Gallery;

/// <summary>Shows the <see cref="Prototype"/>. Every button is also a key; "prototype/+++TP" presses some at the start.</summary>
public sealed class PrototypePage : Page
{
    /// <summary>
    /// By cost level, less one. The length also decides how many stocks are shown, so it must agree
    /// with the number of levels in the bench's pool.
    /// </summary>
    private static readonly Color[] levels = [Theme.Quiet, Theme.Confirm, Theme.Calm, Theme.Secondary, Theme.Primary];

    private readonly Prototype bench;
    private readonly Row cards = new() { Width = Length.Fill, Height = 170, Gap = 16, Align = Anchor.Center };
    private readonly Dictionary<char, Action> keys;

    public PrototypePage(Browser browser, World world) : base(world)
    {
        // Players 1 to 8. Peek stays at zero, the middle; measured from there, the two ends are
        // about 51 degrees apart.
        bench = new Prototype(world, [.. Enumerable.Range(1, 8)]) { Tail1 = new(200, 0), Tail2 = new(90, 110) };

        // On many keyboards "=" is "+" without Shift, so both raise the level. The bench keeps the
        // level within its table, so pressing on at either end changes nothing.
        keys = new()
        {
            ['T'] = bench.Draw,
            ['-'] = () => bench.PlayerLevel--,
            ['+'] = () => bench.PlayerLevel++,
            ['='] = () => bench.PlayerLevel++,
            ['P'] = bench.GetRandomOpponents,
            ['O'] = bench.RandomKill,
            ['A'] = bench.MeasureAngles,
            ['I'] = bench.Reset,
        };

        Layer.Add(new Backdrop(Theme.Ground));
        Layer.Add(new GalleryBar(browser, () => "Prototype", () => "A sample pool and a sample pairing"));
        Layer.Add(new Column
        {
            Width = Canvas.PortraitWidth,
            At = Anchor.Top,
            Padding = new Edges(36, GalleryBar.Room + 20, 36, 0),
            Gap = 24,
            Children =
            {
                Section(() => $"King's level {bench.PlayerLevel}, draw {bench.RerollCount}",
                    cards, Side(Enumerable.Range(1, levels.Length).Select(Stock)),
                    Side([Key('T', "Draw"), Key('-', "Level"), Key('+', "Level")])),
                Section(() => $"Round {bench.RoundIndex}",
                    Side(Enumerable.Range(0, bench.Players.Length).Select(Seat)), Side([Key('P', "Pair"), Key('O', "One falls")])),
                Section(() => $"Green to red {bench.AngleFrom1To2:F0}°, red to green {bench.AAngleFrom2To1:F0}°",
                    new Protractor(bench), Side([Key('A', "Measure"), Key('I', "Reset all")])),
            },
        });

        // Without a subject one draw and one pairing are made, so that the page does not open
        // empty. Order counts: "+++TP" reaches level 4 before it draws. Characters without an
        // action are passed over.
        foreach (char key in browser.Subject.Length > 0 ? browser.Subject : "TP")
            Press(key);
    }

    /// <summary>
    /// Letters match only as capitals, as they stand in the table. A key without an action gives
    /// false, which leaves it unhandled.
    /// </summary>
    public override bool Handle(in InputEvent input) => input.Kind == InputKind.KeyDown && Press((char)input.Code);

    private static Row Side(IEnumerable<Element> things) => Holding(new Row { Width = Length.Fill, Gap = 16 }, things);

    private static Column Section(AskWords title, params Element[] things) => Holding(
        new Column { Width = Length.Fill, Box = Theme.Panel, Padding = 28, Gap = 22 },
        [new Label(title) { Style = Theme.Heading }, .. things]);

    /// <summary>
    /// Returns the holder in its own type, so that calls can be nested in a layout. It only
    /// appends; whoever fills a holder again has to clear it first.
    /// </summary>
    private static T Holding<T>(T holder, IEnumerable<Element> things) where T : Element
    {
        foreach (var thing in things)
            holder.Add(thing);

        return holder;
    }

    private bool Press(char key)
    {
        if (!keys.TryGetValue(key, out var act))
            return false;

        act();
        // Done after any action, not just a draw, since a reset empties the hand too. It must
        // follow the action, or the row would show the cards from before.
        cards.Children.Clear();

        // There may be fewer cards than the bench wants to draw, as a cost level that has run out
        // gives none.
        Holding(cards, bench.CardsDraw.Select(card => new Element
        {
            Width = Length.Fill,
            Height = Length.Fill,
            Box = Theme.Filling(levels[card.level - 1]) with { Radius = 24 },
            Align = Anchor.Center,
            Children = { new Label(card.id) { Style = Theme.On(levels[card.level - 1], Theme.Heading) } },
        }));

        return true;
    }

    /// <summary>
    /// Goes through Press rather than to the action itself, so that a click also renews the cards.
    /// </summary>
    private TextButton Key(char key, string words) =>
        new($"{words} ({key})", Theme.Secondary) { Width = Length.Fill, Height = 96, Pressed = () => Press(key) };

    /// <summary>
    /// Level 1 starts with 12 kinds of 45 copies, 540 in all; with five of them drawn the bar
    /// stands at 535 / 540. Without the cast the division would be whole and give 0 for any stock
    /// that is not full. The pool is read through the bench because a reset puts new lists there.
    /// </summary>
    private Column Stock(int level) => new()
    {
        Width = Length.Fill,
        Gap = 8,
        Align = Anchor.Center,
        Children =
        {
            new Bar(() => (float)bench.ChessPool[level - 1].Count / Prototype.CopiesOf(level), levels[level - 1])
            {
                Width = Length.Fill, Height = 24,
            },
            new Label(() => $"{bench.ChessPool[level - 1].Count} left") { Style = Theme.Text },
        },
    };

    /// <summary>
    /// The place stays valid while the arrays change: pairing and reset put in new ones of the same
    /// length. So they are read through the bench, not kept.
    /// </summary>
    private Column Seat(int place)
    {
        return new()
        {
            Width = Length.Fill,
            Box = Theme.Well,
            Padding = new Edges(0, 14),
            Align = Anchor.Center,
            Children =
            {
                new Label(() => $"{Name(bench.Players[place])}") { Style = Theme.Heading },
                new Pictogram(Signs.Swords) { Style = Theme.Text with { Color = Theme.Faint }, Height = 56 },
                new Label(() => $"{Name(bench.Opponents[place])}") { Style = Theme.Heading with { Color = Theme.Gold } },
            },
        };

        // Out stands for a fallen player as well as for a missing opponent; both show as a dash.
        static string Name(int player) => player == Prototype.Out ? "-" : $"{player}";
    }

    /// <summary>The two lines from its middle. A press takes the nearer end along.</summary>
    private sealed class Protractor : Element
    {
        private const int Dots = 40;

        private readonly Prototype bench;

        public Protractor(Prototype bench) =>
            (this.bench, Width, Height, Box, BlocksPointer) = (bench, Length.Fill, 300, Theme.Well, true);

        protected override void Draw(Painter painter)
        {
            foreach (var (tail, color) in new[] { (bench.Tail1, Theme.Good), (bench.Tail2, Theme.Bad) })
            {
                for (int dot = 0; dot <= Dots; dot++)
                {
                    // The bench counts from the middle with y upwards, the painter from the corner
                    // with y downwards. In a room of 600 by 300, (90, 110) lands at (390, 40).
                    // Both ends of the loop count, so a line has 41 dots, the last one larger.
                    var at = Size / 2 + Vector2.Lerp(bench.Peek, tail, (float)dot / Dots) * new Vector2(1, -1);
                    painter.Box(new Rect(at, default).Grow(dot == Dots ? 14 : 5), new BoxStyle { Color = color, Radius = 14 });
                }
            }
        }

        protected override bool OnPress(Touch touch)
        {
            // The way back from the drawing: (390, 40) becomes (90, 110) again. At equal distance
            // the second end moves. The angles in the title stay as they were until they are
            // measured again.
            var point = (FromCanvas(touch.Position) - Size / 2) * new Vector2(1, -1);

            if (Vector2.Distance(point, bench.Tail1) < Vector2.Distance(point, bench.Tail2))
                bench.Tail1 = point;
            else
                bench.Tail2 = point;

            return true;
        }
    }
}
