/*
 * Plays four short matches in one sitting and compares what the client holds after the second and
 * after the fourth.
 */
using Quellmark.Game.Core;
using Quellmark.Harness;

namespace Quellmark.Simulations;

public sealed class SittingTests
{
    [Fact]
    public void A_client_holds_no_more_after_many_matches_than_after_two()
    {
        using var evening = new Evening(seed: 1, new Deployment { Phases = new(10, 2, 10) });
        var sitting = new Sitting(evening, evening.JoinRich("Ada")) { LastRound = 2 };

        sitting.PlayMatch();
        sitting.PlayMatch();
        // What the first matches load once and keep is already in this stock, so only growth per
        // match is left to show.
        var early = sitting.TakeStock();
        sitting.PlayMatch();
        sitting.PlayMatch();

        var growth = sitting.TakeStock().GrowthSince(early);

        Assert.True(growth.Count == 0, string.Join('\n', growth));
        Assert.Empty(early.Census.Ghosts);
        Assert.Empty(evening.Errors);
    }
}
