/*
 * Follows the frame rate of an entered world: SetMaxFps raises the target to 60 but leaves the
 * stored choice alone, so GetCacheSetting brings back the player's 30.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Tests.Core;

public class FrameRateTests
{
    [Fact]
    public void The_menu_runs_at_the_full_rate_without_forgetting_the_players_choice()
    {
        var world = new World();
        using var _ = world.Enter();

        FrameRateSettings.SettingFrameRate(isMax: false);
        Assert.True(FrameRateSettings.IsMinFrameRate);

        FrameRateSettings.SetMaxFps();
        Assert.Equal(60, world.TargetFrameRate);

        FrameRateSettings.GetCacheSetting();
        Assert.Equal(30, world.TargetFrameRate);
    }
}
