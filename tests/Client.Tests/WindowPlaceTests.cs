/*
 * Checks that a window place saved in the preferences is used again while it fits a present
 * monitor, and that a default on the first monitor is chosen otherwise.
 */
using Quellmark.Client.Platform;
using Quellmark.Engine;

namespace Quellmark.Client.Tests;

public sealed class WindowPlaceTests
{
    [Fact]
    public void A_window_comes_back_to_its_place_while_that_monitor_is_there()
    {
        var preferences = new World().Preferences;
        WindowPlace laptop = new(0, 0, 1366, 768), beside = new(1366, 0, 1920, 1080), moved = new(1500, 40, 1600, 900);
        var first = WindowPlace.Choose(preferences, [laptop, beside]);
        moved.Remember(preferences);

        // The default is centred, with halves rounded down: (1366 - 388) / 2 = 489 and (768 - 691)
        // / 2 = 38.
        Assert.Equal(new WindowPlace(489, 38, 388, 691), first);
        Assert.Equal(moved, WindowPlace.Choose(preferences, [laptop, beside]));
        // The saved place begins at X 1500, beyond the laptop's right edge at 1366, so without the
        // second monitor it is dropped.
        Assert.Equal(first, WindowPlace.Choose(preferences, [laptop]));

        foreach (var large in (WindowPlace[])[moved with { IsMaximized = true }, moved with { IsFullScreen = true }])
        {
            large.Remember(preferences);
            Assert.Equal(large, WindowPlace.Choose(preferences, [laptop, beside]));
        }

        // From a time when a window could be too small to read.
        new WindowPlace(40, 40, 270, 480).Remember(preferences);
        Assert.Equal(first, WindowPlace.Choose(preferences, [laptop, beside]));
    }
}
