/*
 * Feeds frame times to AutoQuality and checks the level it settles on. The name of the graphics
 * card decides the start, and slow frames shortly afterwards lower it.
 */
using Quellmark.Client.Graphics;
using Quellmark.Game.Wire;

namespace Quellmark.Client.Tests;

public class AutoQualityTests
{
    [Fact]
    public void A_slow_card_gets_less_to_do_and_a_later_hitch_changes_nothing()
    {
        var quality = new AutoQuality("Some Card 3000");
        Assert.Equal(QualityLevel.High, quality.Level);

        Run(quality, frame: 0.05f, seconds: 3);
        Assert.Equal(QualityLevel.Medium, quality.Level);

        // Twenty seconds of quick frames come first, so the slow ones after them count as a late
        // hitch.
        Run(quality, frame: 0.016f, seconds: 20);
        Run(quality, frame: 0.2f, seconds: 5);
        Assert.Equal(QualityLevel.Medium, quality.Level);
    }

    [Fact]
    public void A_computer_without_a_card_starts_low() =>
        Assert.Equal(QualityLevel.Low, new AutoQuality("llvmpipe (LLVM 15, 256 bits)").Level);

    private static void Run(AutoQuality quality, float frame, float seconds)
    {
        // Calls Watch once a frame: 3 seconds of 0.05 make about 60 calls.
        for (float time = 0; time < seconds; time += frame)
            quality.Watch(frame);
    }
}
