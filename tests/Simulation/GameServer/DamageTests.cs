/*
 * Spoils rows or tables of the running store with plain SQL, then plays on through clients and
 * battle server doubles to see how far the harm spreads. Simulation.Errors is the log the tests
 * read, so expected errors are either taken out of it or matched by their text.
 */
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Simulations.GameServer;

/// <summary>What is damaged in the store costs its owner and nobody else, and the log names it.</summary>
public sealed class DamageTests : Club
{
    [Fact]
    public void A_damaged_account_keeps_only_its_owner_out_and_stays_his()
    {
        var (ada, bo) = (Join("Ada"), Join("Bo"));
        Befriend(ada, bo);
        Services.Change(bo.Id, account => account[STAT_RANK_POINT] = 900);
        var store = Services.Running.Store;
        // substr counts from 1, so only the first character is lost and the row itself stays.
        store.Run("UPDATE accounts SET record = substr(record, 2) WHERE id = ?1", bo.Id);
        store.Run("UPDATE chat SET line = x'00'");
        // Kept to show after the refused login that the damaged record was neither mended nor
        // overwritten.
        string record = store.Text("SELECT record FROM accounts WHERE id = ?1", bo.Id)!;

        ada = Restart(ada);
        Assert.Empty(ada.Send<MS_GetFriendsResponse>(new GetFriendsRequest()).packet!.friendList!);

        Assert.Equal(ErrorCode.INTERNAL_SERVER_ERROR, bo.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);
        // Takes out the errors that name the request, since the last check wants each one left to
        // name Bo's account. A count other than 0 proves there were some.
        Assert.NotEqual(0, Simulation.Errors.RemoveAll(error => error.Contains(nameof(RequestType.BUY_GOLD))));

        bo.LogIn();
        bo.WaitUntil(() => bo.Login.Step == LoginStep.Stopped, "a refusal");
        Assert.Equal(record, store.Text("SELECT record FROM accounts WHERE id = ?1", bo.Id));
        // Still two rows, so the refused login made no new account for Bo.
        Assert.Equal(2, store.Number("SELECT count(*) FROM accounts"));
        Assert.All(Simulation.Errors, error => Assert.Contains($"account {bo.Id} is damaged", error));
    }

    [Fact]
    public void A_word_that_fails_costs_itself()
    {
        var ada = Join("Ada");
        Services.Running.Store.Run("ALTER TABLE chat RENAME TO lost");
        ada.Do(() => ada.Link.SendPublicMessage("Tea?"));

        // An answer after the failed message shows that Ada's link and the services outlived it.
        Assert.Equal(ErrorCode.OK, ada.Send<BuyGoldResponse>(new BuyGoldRequest(1)).ErrorCode);
        Assert.Contains("no such table", Assert.Single(Simulation.Errors));
    }

    /// <summary>
    /// The first match stored, Ada's, has id 1. The cases spoil its ticket, its address, its
    /// standings, or the account of its player.
    /// </summary>
    [Theory]
    [InlineData("UPDATE matches SET ticket = x'07' WHERE id = 1")]
    [InlineData("UPDATE matches SET address = 'the attic' WHERE id = 1")]
    [InlineData("UPDATE matches SET standings = x'07' WHERE id = 1")]
    [InlineData("UPDATE accounts SET record = '' WHERE id = (SELECT player FROM seats WHERE match = 1)")]
    public void A_damaged_match_does_not_keep_the_services_from_starting_nor_the_next_one_from_ending(string damage)
    {
        var (ada, bo) = (Join("Ada"), Join("Bo"));
        var bad = Play(ada);
        bad.Report(ada, place: 1, standing: 5);
        var good = Play(bo);
        good.Report(bo, place: 2, standing: 5);
        // Lets both reports reach the services before the damage is done.
        Simulation.Run(0.5);

        Services.Running.Store.Run(damage);
        Simulation.Kill(bad.World);
        // Comes after the damage, so that the services meet it while starting.
        Services.Restart();
        // Time for the good double to lose its old link and call again, without which End could
        // not be delivered.
        Simulation.Run(7);

        good.End();
        Simulation.Run(0.5);
        var matches = Services.Running.Matches;
        // Ranks count from 0, so the reported place 2 is idxRank 1.
        Assert.Equal(1, matches.SeatOf(good.Id, bo.Id)!.Reward!.idxRank);
        Assert.False(matches.IsPlaying(ada.Id) || matches.IsPlaying(bo.Id));
        Assert.NotEmpty(Simulation.Errors);
    }
}
