/*
 * Plays matches through the client's screen and holds what the player sees against the seat on the
 * server. Two tests let a ScreenTrial run a match and then read what it has counted. The other two
 * steer an Evening by hand, kill the client on the way and go on with the player that Restart
 * returns, so the variable has to be assigned anew.
 */
using Quellmark.Game.Core;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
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
        // One round may go without a comparison: 9 rounds ask for at least 8. Without this bound a
        // trial that compared nothing would pass, since its list of faults would be empty too.
        Assert.InRange(trial.Comparisons, trial.Rounds - 1, int.MaxValue);
        Assert.InRange(trial.Place, 1, 8);
    }

    [Fact]
    public void A_client_that_dies_in_a_fight_comes_back_to_the_same_screen()
    {
        using var evening = new Evening(seed: 4, new Deployment { Phases = brisk });
        var ada = evening.JoinMatch("Ada");
        new Careful(ada).PlayMatch(lastRound: 1);
        ada.WaitForPhase(GamePhase.BATTLE);

        evening.Kill(ada);
        ada = evening.Restart(ada);
        ada.WaitForScene(SceneName.Battle, seconds: 60);
        ada.WaitForPhase(GamePhase.PREPARE);
        ada.Wait(1);

        new Naive(ada).PlayMatch(lastRound: ada.Table.round);
        ada.Wait(1);
        Assert.Null(SeatComparison.FirstDifference(ada.Table, evening.SeatOf(ada)));
        Assert.NotEmpty(ada.Table.OwnPieces);
    }

    [Fact]
    public void A_match_outlasts_both_its_client_and_the_services()
    {
        using var evening = new Evening(seed: 4);
        var ada = evening.JoinMatch("Ada");
        ada.Press("Card0");
        ada.Wait(1);

        evening.Kill(ada);
        evening.Services.Restart();
        ada = evening.Restart(ada);
        ada.WaitForScene(SceneName.Battle, seconds: 60);
        ada.WaitUntil(() => ada.Table.OwnPieces.Any(), "her piece");
    }

    [Fact]
    public void A_monkey_breaks_nothing() =>
        Assert.Empty(new ScreenTrial(seed: 2, player => new Mischief(player, seed: 2)) { Phases = brisk, HitPoints = 10 }.Run().Faults);
}
