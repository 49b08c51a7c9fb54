/*
 * Checks how nested scroll areas share one finger and how content moves after release. The
 * constructor puts a shelf that scrolls sideways at the top of a page that scrolls up and down,
 * and xUnit builds this anew for each test. The tests drive it through TestScreen, where each
 * finger event takes one frame, and then compare the positions of the areas.
 */
using System.Numerics;
using Quellmark.Client.UI.Elements;

namespace Quellmark.Client.Tests.UI;

public sealed class ScrollTests
{
    private readonly ScrollArea shelf = new()
    {
        IsHorizontal = true, IsVertical = false,
        Width = 500, Height = 200,
        Children = { new Element { Width = 1500, Height = 200 } },
    };
    private readonly ScrollArea page;
    private readonly TestScreen screen;
    private int pressed;

    public ScrollTests()
    {
        // The button sits where the first drag starts, so pressed shows whether a drag is mistaken
        // for a press.
        shelf.Children[0].Add(new Button { Width = 100, Height = 100, Pressed = () => pressed++ });
        page = new ScrollArea
        {
            Width = 500, Height = 600,
            Children = { new Column { Children = { shelf, new Element { Width = 100, Height = 1400 } } } },
        };
        screen = new TestScreen(page);
    }

    [Fact]
    public void A_drag_goes_to_the_area_that_moves_that_way()
    {
        screen.Down(50, 50);
        screen.Drag(-300, 10);
        // Less than the full 300 may arrive, since part of the way can be used up before the area
        // catches the finger.
        Assert.InRange(shelf.Position.X, 200, 300);
        Assert.Equal(Vector2.Zero, page.Position);
        screen.Up();
        // The shelf may glide on after release and has to come to rest before its position is
        // compared below.
        screen.Wait(3);

        screen.Down(250, 50);
        screen.Drag(10, -30);
        float before = page.Position.Y;
        Assert.True(before > 5);

        // Once it is caught, the area keeps it, whatever the finger does then.
        float across = shelf.Position.X;
        // This move is mostly sideways and would suit the shelf, but the page has already caught
        // the finger.
        screen.Drag(-200, -10);
        Assert.Equal(across, shelf.Position.X);
        screen.Up();

        Assert.Equal(0, pressed);
    }

    [Fact]
    public void An_area_at_its_end_leaves_the_drag_to_the_one_around_it()
    {
        var inner = new ScrollArea { Width = 400, Height = 100, Children = { new Element { Width = 100, Height = 300 } } };
        page.Children[0].Children.Insert(0, inner);
        // The inserted area needs a frame on the canvas before its Limit is read.
        screen.Step();
        inner.Position = inner.Limit;

        screen.Down(50, 50);
        // Dragging upwards asks for content further down, which the inner area, already at its
        // limit, doesn't have.
        screen.Drag(0, -45);

        Assert.Equal(inner.Limit, inner.Position);
        Assert.True(page.Position.Y > 10);
    }

    [Fact]
    public void Thrown_content_glides_on_and_ends_at_its_end()
    {
        // 550 is below the shelf, which ends at 200, so the page alone is concerned.
        screen.Down(250, 550);
        screen.Drag(0, -400);
        screen.Up();
        float atRelease = page.Position.Y;
        screen.Wait(0.1f);
        Assert.True(page.Position.Y > atRelease + 50);

        screen.Wait(4);
        Assert.Equal(page.Limit.Y, page.Position.Y, 0.01f);
        // The column is 200 + 1400 = 1600 high and the page shows 600 of it, which leaves 1000 to
        // scroll.
        Assert.Equal(1000, page.Limit.Y);
    }

    [Fact]
    public void Content_that_was_held_still_stays_where_it_is_let_go()
    {
        screen.Down(250, 550);
        screen.Drag(0, -400);
        // Half a second without a move lets the speed of the drag run out, so the release must not
        // throw the content.
        screen.Wait(0.5f);
        var held = page.Position;

        screen.Up();
        screen.Wait(1);
        Assert.Equal(held, page.Position);
    }
}
