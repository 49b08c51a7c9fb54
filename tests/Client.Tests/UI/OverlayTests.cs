/*
 * Checks what lies over the scenes (loading cover, fades, toasts, alerts, news, tooltips and
 * flying rewards) in a simulated client whose clock the tests drive. Show puts an element into the
 * scene layer and runs a step, Wait lets simulated seconds pass, and Root and Canvas are then
 * asked what can be seen or pressed. The inherited Press waits 0.6 seconds before it presses, so
 * that time counts in the sums below. Canvas.Press presses at once and throws while the loading
 * cover is up.
 */
using System.Numerics;
using Quellmark.Client.Menu;
using Quellmark.Client.UI;
using Quellmark.Client.UI.Elements;
using Quellmark.Game;

namespace Quellmark.Client.Tests.UI;

public sealed class OverlayTests : RootScreen
{
    [Fact]
    public void Loading_blocks_at_once_and_gives_up_a_minute_after_it_was_last_asked_for()
    {
        Show(new Button { Name = "Behind", Width = 100, Height = 100 });
        Root.ShowLoading();
        Assert.Throws<InvalidOperationException>(() => Canvas.Press("Behind"));

        // Asking again starts the minute anew: 59 seconds later the first call is 69 seconds old
        // and the cover still holds. It is gone 60.1 seconds after the second call.
        Wait(10);
        Root.ShowLoading();
        Wait(59);
        Assert.Throws<InvalidOperationException>(() => Canvas.Press("Behind"));

        Wait(1.1);
        Canvas.Press("Behind");
    }

    [Fact]
    public void A_fade_that_is_replaced_never_calls_back()
    {
        var heard = new List<string>();
        Root.FadeOut(() => heard.Add("replaced"));
        // The second fade starts while the first is still running, so the first callback has to be
        // dropped with its fade.
        Wait(0.2);
        Root.FadeOut(() => heard.Add("dark"));
        Wait(2);
        Assert.Equal(1, Canvas.Find("Fade")!.Alpha);

        Root.FadeIn(() => heard.Add("light"), delay: 0.5f);
        // The 1.1 seconds hold the delay of 0.5 and the fade itself. Once light, the element must
        // be invisible too, not just transparent.
        Wait(1.1);
        Assert.Equal(["dark", "light"], heard);
        Assert.False(Canvas.Find("Fade")!.Visible);
    }

    [Fact]
    public void The_five_newest_toasts_can_all_be_read_and_then_go()
    {
        for (int i = 1; i <= 6; i++)
            Root.AddFloatingText($"{i}");

        // Six were added and five are kept, so the oldest, 1, has made room. The places are taken
        // when the toasts have had time to move apart.
        Wait(0.8);
        var places = Root.uiFloatingText.Children.Select(Display.RectOf).ToList();
        Assert.Equal(["2", "3", "4", "5", "6"], Root.uiFloatingText.Texts);
        // Zipping the list with itself shifted by one compares neighbours: 2 with 3, 3 with 4, and
        // so on.
        Assert.All(places.Zip(places.Skip(1)), pair => Assert.False(pair.First.Touches(pair.Second)));

        Wait(1.3);
        Assert.Empty(Root.uiFloatingText.Texts);
    }

    [Fact]
    public void Alerts_take_turns_and_a_tap_does_not_end_one()
    {
        int taps = 0;
        Root.uiNotificationManager.AddMessage("one", NotificationType.Alerts, () => taps++);
        Root.AddNotifyMessage("two", NotificationType.Alerts);
        var line = Canvas.Find<Label>("AlertLine")!;

        // It can be pressed when it has slid in.
        Wait(0.3);
        // 0.3 seconds and twice the 0.6 within Press make 1.5, and the first alert still stands
        // after two taps. At 3.5 seconds the second has its turn, and at 7.5 the line is empty.
        Press("Alert");
        Press("Alert");
        Assert.Equal((2, "one"), (taps, line.Text));

        Wait(2);
        Assert.Equal("two", line.Text);
        Wait(4);
        Assert.False(line.IsShown);
    }

    [Fact]
    public void A_line_of_news_runs_through_and_is_repeated_as_often_as_it_was_asked_for()
    {
        Root.AddDelayNotifyMessage(new() { text = "Tea is ready", quantity = 2, delay = 10, type = NotificationType.System });
        var line = Canvas.Find<Label>("NewsLine")!;
        var begins = new List<int>();

        // Looks once a second for 40 seconds, long enough to notice a third run if there were one.
        for (int second = 0; second < 40; second++)
        {
            bool wasShown = line.IsShown;
            Wait(1);

            // A run counts when the line goes from hidden to shown between two looks. Adding 5
            // before the whole division rounds to the nearest ten: seconds 5 to 14 give 1 and 15
            // to 24 give 2, so runs are expected about 10 and 20 seconds in.
            if (line.IsShown && !wasShown)
                begins.Add((second + 5) / 10);
        }

        Assert.Equal([1, 2], begins);
    }

    [Theory]
    [InlineData(0, 0, ShowDirection.Lower)]
    [InlineData(1, 1, ShowDirection.Upper)]
    [InlineData(0.5f, 0.5f, ShowDirection.Upper)]
    public void A_tooltip_stays_on_the_screen_beside_its_target_and_points_at_it(float x, float y, ShowDirection direction)
    {
        var button = Show(new UITooltipComponent("UI_WARNING", "UI_NETWORK_NOT_AVAILABLE", direction)
        {
            Name = "Why", Width = 160, Height = 160, At = new Anchor(x, y),
        });

        Press("Why");
        Wait(0.3);
        var body = Canvas.Find("Tooltip")!;
        var (place, target) = (Display.RectOf(body), Display.RectOf(button));

        Assert.True(place.X >= 0 && place.Y >= 0 && place.Right <= Canvas.Size.X && place.Bottom <= Canvas.Size.Y);
        Assert.False(place.Touches(target));
        // The pivot is a fraction of the body's width and has to lie over the middle of the
        // target, even where the body is pushed aside to stay on the screen. With the target's
        // centre at 80, a body 400 wide at X 0 would need a pivot of 0.2.
        Assert.Equal(target.Center.X, place.X + body.Pivot.X * place.Width, tolerance: 1);

        Press("CloseTooltip");
        Wait(0.3);
        Assert.False(body.IsShown);
    }

    [Theory]
    [InlineData("Other", 1)]
    [InlineData("Why", 0)]
    public void A_press_closes_the_tooltip_and_is_not_lost_on_anything_but_its_target(string name, int expected)
    {
        int presses = 0;

        Show(new UITooltipComponent("UI_WARNING", "UI_NETWORK_NOT_AVAILABLE") { Name = "Why", Width = 160, Height = 160 });
        Show(new Button { Name = "Other", Width = 160, Height = 160, At = Anchor.BottomRight, Pressed = () => presses++ });
        Press("Why");
        Wait(0.3);
        // While the tooltip is open, its target is pressed through the element named
        // TooltipTarget. That closes the tooltip and leaves the count of Other at 0, whereas a
        // press on Other both closes it and counts.
        Press(name == "Why" ? "TooltipTarget" : name);
        Wait(0.3);

        Assert.False(Canvas.Find("Tooltip")!.IsShown);
        Assert.Equal(expected, presses);
    }

    [Fact]
    public void A_tooltip_comes_to_the_pointer_that_rests_and_goes_with_it_and_takes_no_press()
    {
        int presses = 0;
        Show(new UITooltipComponent("UI_WARNING", "UI_NETWORK_NOT_AVAILABLE") { Name = "Why", Width = 160, Height = 160 });
        Show(new Button { Name = "Other", Width = Length.Fill, Height = 900, At = Anchor.Bottom, Pressed = () => presses++ });
        var tooltip = Canvas.Find("Tooltip")!;

        MoveTo(new(80, 80));
        Wait(0.8);
        Assert.True(tooltip.IsShown);
        MoveTo(new(500, 1500));
        Wait(0.5);
        Assert.False(tooltip.IsShown);

        // Who has closed it knows what it says.
        Press("Why");
        Press("TooltipTarget");
        // Two seconds are well over the 0.8 that were enough to open it above, so a tooltip that
        // came back by itself would be seen here.
        Wait(2);
        Assert.False(tooltip.IsShown);
        Press("Other");
        Assert.Equal(1, presses);
    }

    [Fact]
    public void A_double_click_on_a_tooltip_presses_nothing_that_lies_under_it()
    {
        var under = Show(new Button { Name = "Buy", Width = Length.Fill, Height = Length.Fill });
        Show(new UITooltipComponent("UI_WARNING", "UI_NETWORK_NOT_AVAILABLE") { Name = "Why", Width = 160, Height = 160 });
        Press("Why");
        Press("CloseTooltip");
        var place = Display.RectOf(Canvas.Find("Tooltip")!).Center;
        // Wait is used and not Press, whose own 0.6 seconds would outlast what is tested: 0.1
        // seconds after closing, something still catches the click, and at 0.3 the button can be
        // hit again.
        Wait(0.1);

        Assert.NotSame(under, Canvas.Hit(place));
        Wait(0.2);
        Assert.Same(under, Canvas.Hit(place));
    }

    [Fact]
    public void Rewards_land_one_by_one_on_a_counter_that_has_moved_and_leave_nothing_behind()
    {
        var counter = Show(new Element { Width = 100, Height = 100 });
        var landings = new List<(double Seconds, Vector2 Flash)>();
        double start = World.Clock.RealTime;
        // The callback runs at each landing and notes the time and the offset of the newest child
        // of Root.Front, which is the flash at that moment.
        EffectClaimReward.PlayEffect(5, 1, SpriteResource.Instance.GetGoldSprite(), counter, new(500, 1500),
            onEnd: () => landings.Add((World.Clock.RealTime - start, Root.Front.Children[^1].Offset)));

        // The counter moves after the effect has begun, so a target place remembered from the
        // start would put the flashes near X 0 and fail the check for X above 750.
        counter.Offset = new Vector2(800, 0);
        Wait(1.6);

        Assert.Equal(5, landings.Count(landing => landing is { Seconds: >= 0.5 and <= 1.1, Flash: { X: > 750, Y: < 100 } }));
        Assert.Empty(Root.Front.Children);
    }
}
