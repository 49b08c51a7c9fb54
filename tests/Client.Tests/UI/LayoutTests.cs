/*
 * Checks where rows, anchors, grids and flows put their elements, by exact numbers, and then that
 * arranging spares what has not changed and that a resting interface allocates nothing. Making a
 * TestScreen already arranges what it is given, so bounds can be read right after it. A later
 * change of window, text or visibility takes effect with the next Step.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Tests.UI;

public sealed class LayoutTests
{
    [Fact]
    public void A_row_gives_what_the_others_leave_to_those_that_fill()
    {
        Element icon = new() { Width = 100, Height = 60 },
            name = new() { Width = Length.Fill, Height = Length.Fill },
            price = new() { Width = Length.Share(2) };
        // 490 less twice 10 padding, two gaps of 20 and the icon's 100 leaves 330 for three
        // shares: 110 for name and 220 for price, which begins at 130 + 110 + 20 = 260.
        var row = new Row { Width = 490, Height = 80, Padding = 10, Gap = 20, Align = Anchor.Left, Children = { icon, name, price } };

        _ = new TestScreen(row);

        Assert.Equal(new Rect(10, 10, 100, 60), icon.Bounds);
        Assert.Equal(new Rect(130, 10, 110, 60), name.Bounds);
        Assert.Equal(260, price.Bounds.X);
        Assert.Equal(220, price.Size.X, 1f);
    }

    [Fact]
    public void Corners_stay_corners_in_every_window()
    {
        var gear = new Element { Width = 90, Height = 90, Margin = 20, At = Anchor.TopRight };
        var screen = new TestScreen(gear);
        // The screen is 1080 wide: 1080 - 20 margin - 90 width = 970.
        Assert.Equal(new Rect(970, 20, 90, 90), gear.Bounds);

        // A wide window is as high as ever and shows more beside.
        screen.Canvas.Resize(new Vector2(1600, 900));
        screen.Step();
        // Only the scale follows the window's height. The width becomes 1600 * 1920 / 900, about
        // 3413 units, and the gear keeps its 110 from the right edge.
        Assert.Equal(1920, screen.Canvas.Size.Y, 1f);
        Assert.Equal(screen.Canvas.Size.X - 110, gear.Bounds.X, 1f);
    }

    [Fact]
    public void A_grid_is_as_high_as_its_lines_and_leaves_no_hole_for_the_invisible()
    {
        // The heights are 40, 50, 60, 70 and 80, and the higher cell of each pair sets the height
        // of its line.
        var cells = Enumerable.Range(0, 5).Select(i => new Element { Width = Length.Fill, Height = 40 + 10 * i }).ToArray();
        var grid = new VNUIGrid { Width = 320, Columns = 2, Gap = 20 };
        Array.ForEach(cells, grid.Add);
        var screen = new TestScreen(grid);

        // Columns are (320 - 20) / 2 = 150 wide, so the second begins at 170; the second line
        // begins below 50 + 20.
        Assert.Equal(new Rect(170, 70, 150, 70), cells[3].Bounds);
        Assert.Equal(50 + 20 + 70 + 20 + 80, grid.Size.Y);

        cells[0].Visible = false;
        screen.Step();
        // The others move up by one place, which makes the pairs 50 with 60 and 70 with 80.
        Assert.Equal(new Rect(0, 0, 150, 50), cells[1].Bounds);
        Assert.Equal(60 + 20 + 80, grid.Size.Y);
    }

    [Theory]
    [InlineData(1020, "0 0 1020, 0 120 600, 620 120 400")]
    [InlineData(1590, "0 0 800, 820 0 450, 1290 0 300")]
    [InlineData(400, "0 0 400, 0 120 400, 0 240 400")]
    public void A_flow_shares_each_line_among_those_who_fit_into_it(float width, string places)
    {
        // At 1020 the first shelf has no room for a neighbour and takes the whole line; the others
        // share 1000 as 450 to 300, so 600 and 400. At 1590 all three just fit with two gaps. At
        // 400 each is narrower than its least width, alone on its line.
        Element[] shelves = [.. new[] { 800f, 450, 300 }.Select(least => new Element { Width = Length.FillFrom(least), Height = 100 })];
        var flow = new Flow { Width = width, Gap = 20, LineGap = 20 };

        Array.ForEach(shelves, flow.Add);
        _ = new TestScreen(flow);
        Assert.Equal(places, string.Join(", ", shelves.Select(shelf => $"{shelf.Bounds.X:F0} {shelf.Bounds.Y:F0} {shelf.Size.X:F0}")));
    }

    [Fact]
    public void Only_what_has_changed_is_arranged_again()
    {
        var still = new Counting { Width = 100, Height = 100 };
        var label = new Label("one");
        // Separate columns, so that the changed label touches only its own branch.
        var screen = new TestScreen(new Row { Children = { new Column { Children = { still } }, new Column { Children = { label } } } });
        int before = still.Arranged;

        screen.Step();
        label.Text = "two";
        screen.Step();

        Assert.Equal(before, still.Arranged);
    }

    [Fact]
    public void An_interface_at_rest_costs_no_memory()
    {
        int gold = 5000;
        var list = new Column { Gap = 4 };

        for (int i = 0; i < 20; i++)
            list.Add(new Row
            {
                Children = { new Label(() => $"Gold {gold}"), new Button { Width = 50, Height = 20, Enabled = () => gold > 3 } },
            });

        var screen = new TestScreen(new ScrollArea { Width = 500, Height = 300, Children = { list } });
        screen.Wait(0.5f);

        var painter = new Painter(screen.Canvas.Fonts);
        // The first painting may still allocate what later ones use again, so it happens before
        // the measuring.
        screen.Canvas.Render(painter);

        // The garbage collector may take shared memory away in between, but hardly every time.
        Assert.Contains(0, Enumerable.Range(0, 5).Select(_ => Cost()));

        // Bytes allocated by this thread alone during twenty rounds of updating and painting.
        long Cost()
        {
            long before = GC.GetAllocatedBytesForCurrentThread();

            for (int i = 0; i < 20; i++)
            {
                screen.Canvas.Update();
                screen.Canvas.Render(painter);
            }

            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
    }

    private sealed class Counting : Element
    {
        public int Arranged { get; private set; }

        protected override void ArrangeContent() => Arranged++;
    }
}
