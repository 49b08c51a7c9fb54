/*
 * Checks the geometry that a Painter collects, without a window or a graphics device. Paint lays
 * the elements out on a TestScreen and renders its canvas into a new painter; the tests then read
 * the runs, which are groups of quads of one kind in drawing order, and their corners.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;
using Quellmark.Client.UI.Painting;

namespace Quellmark.Client.Tests.UI;

public sealed class PainterTests
{
    private static readonly BoxStyle panel = new() { Color = Color.White };

    private readonly Fonts fonts = Fonts.Shipped;

    [Fact]
    public void Few_runs_draw_many_buttons_and_what_overlaps_keeps_its_order()
    {
        var column = new Column { Gap = 10 };

        for (int i = 0; i < 20; i++)
            column.Add(new Element { Width = 300, Height = 60, Box = panel, Children = { new Label("Press") } });

        // The badge lies over the first button. Were its box merged into the first run of boxes,
        // it would be painted before that button's letters, so it needs runs of its own.
        var badge = new Element { Width = 40, Height = 40, Offset = new Vector2(20, 10), Box = panel, Children = { new Label("1") } };
        var painter = Paint(column, badge);

        Assert.Equal([QuadKind.Box, QuadKind.Glyph, QuadKind.Box, QuadKind.Glyph], painter.Runs.ToArray().Select(run => run.Kind));
        // 20 boxes, then 20 times the 5 letters of Press, then the badge's box and its single
        // letter.
        Assert.Equal([20, 100, 1, 1], painter.Runs.ToArray().Select(run => run.Quads));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(45)]
    [InlineData(200)]
    public void What_is_turned_is_cut_off_at_the_edges_of_a_list_like_everything_else(float degrees)
    {
        // With a margin of -20 the card is 240 wide in a room of 200 and sticks out by 20 on each
        // side. Turned by 45 degrees its tips reach about 170 from its centre, so the cut shape
        // still touches all four edges.
        var card = new Element { Width = 240, Height = 240, Margin = -20, Rotation = degrees, Box = panel };
        var painter = Paint(new Element { Width = 200, Height = 200, Clips = true, Children = { card } });
        var places = painter.Runs[0].Corners.ToArray().Select(corner => corner.Place).ToList();

        // Min and Max work on X and Y separately, so this is the box around all corners; rounding
        // absorbs small float errors.
        Assert.Equal(Vector2.Zero, Vector2.Round(places.Aggregate(Vector2.Min)));
        Assert.Equal(new Vector2(200), Vector2.Round(places.Aggregate(Vector2.Max)));
    }

    [Fact]
    public void The_band_of_light_stays_inside_a_large_disc()
    {
        var disc = new Element { Width = 380, Height = 380, Box = panel with { Radius = 190, Border = 18, Shine = 0.3f } };
        var band = Paint(disc).Runs[0].Corners[^4];
        float round = band.Shape.X;

        // Place plus the rounding radius is the centre of the band's rounded corner, and adding
        // the radius again gives its farthest reach from the middle of the disc. A distance of 100
        // with a radius of 75 reaches 175, which passes; above 190 it would leave the disc.
        Assert.InRange(Vector2.Distance(band.Place + new Vector2(round), disc.Bounds.Center) + round, 170, 190);
    }

    [Fact]
    public void A_scroll_area_shows_only_what_is_inside()
    {
        var rows = new Column();

        for (int i = 0; i < 1000; i++)
            rows.Add(new Element { Width = 200, Height = 50, Box = panel });

        var painter = Paint(new Element
        {
            Padding = 100,
            Children = { new ScrollArea { Width = 150, Height = 220, Children = { rows } } },
        });
        var corners = painter.Runs[0].Corners.ToArray();

        // 220 divided by 50 is 4.4, so five of the 1000 rows are at least partly visible and the
        // others must not be drawn.
        Assert.Equal(5, painter.Runs[0].Quads);
        // The padding puts the area at 100, 100; the rectangle is 0.1 larger on each side for
        // float errors.
        Assert.All(corners, corner => Assert.True(new Rect(99.9f, 99.9f, 150.2f, 220.2f).Contains(corner.Place)));
    }

    private Painter Paint(params ReadOnlySpan<Element> elements)
    {
        var painter = new Painter(fonts);
        new TestScreen(elements).Canvas.Render(painter);
        return painter;
    }
}
