using Quellmark.Game.Core;
using Quellmark.Harness;

namespace Quellmark.Simulations;

public sealed class WholeMatchTests
{
    private static readonly PhaseLengths brisk = new(12, 2, 25);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void What_a_careful_player_sees_is_his_seat_on_the_server(bool hasTray)
    {
        var trial = new ScreenTrial(seed: 1, player => new Careful(player)) { HasTray = hasTray, Phases = brisk, HitPoints = 10 }.Run();

        Assert.Empty(trial.Faults);
        Assert.Empty(trial.Mended);
        Assert.InRange(trial.Comparisons, trial.Rounds - 1, int.MaxValue);
        Assert.InRange(trial.Place, 1, 8);
    }

    [Fact]
    public void A_monkey_breaks_nothing() =>
        Assert.Empty(new ScreenTrial(seed: 2, player => new Mischief(player, seed: 2)) { Phases = brisk, HitPoints = 10 }.Run().Faults);
}
