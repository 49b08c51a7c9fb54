/*
 * Carries the requests to join, continue or stop a daily tournament, and writes their answers into
 * the player's model. An answer brings the whole run as text, and the answers to paid requests put
 * the gem balance before it. Execute stores the balance first, then the run, and reports joins and
 * continuations to QMAnalytic last. TournamentRun reads its values from that same model, so it
 * shows the new run without being handed it.
 */
using Quellmark.Game.Account;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>The price that the player has seen goes along: the game server charges no other.</summary>
public abstract class PaidTournamentRequest(RequestType type, int tournamentId, int requireGems) : VNUBaseRequest(type)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(tournamentId);
        writer.Put(requireGems);
    }
}

public sealed class JoinDailyTournamentRequest(int tournamentId, int requireGems)
    : PaidTournamentRequest(RequestType.JOIN_DAILY_TOURNAMENT, tournamentId, requireGems);

public sealed class BuyContinueDailyTournamentRequest(int tournamentId, int requireGems)
    : PaidTournamentRequest(RequestType.BUY_CONTINUE_DAILY_TOURNAMENT, tournamentId, requireGems);

public sealed class StopDailyTournamentRequest(int tournamentId) : NumberRequest(RequestType.STOP_DAILY_TOURNAMENT, tournamentId);

/// <summary>The player's run as it stands after a request.</summary>
public abstract class TournamentResponse : PlainResponse
{
    public PFDailyTournamentModel dailyTournament = new();

    protected override void Exchange(Fields body)
    {
        // Next works on a string by reference, so the run is turned into text before the call and
        // read back after it. Text that reads as null throws, which keeps dailyTournament from
        // becoming null.
        string run = AccountJson.Write(dailyTournament);
        body.Next(ref run);
        dailyTournament = AccountJson.Read<PFDailyTournamentModel>(run) ?? throw new WireException("The run is missing.");
    }

    /// <summary>
    /// The run is replaced, not merged, so a reference taken earlier still shows the old one.
    /// Without a PlayerMe nothing is stored.
    /// </summary>
    public override void Execute() => VNPlayersManager.PlayerMe?.TournamentModel.daily = dailyTournament;
}

public class PaidTournamentResponse : TournamentResponse
{
    public int userGem;

    protected override void Exchange(Fields body)
    {
        // The balance stands before the run in the body, so these two calls must keep their order.
        body.Next(ref userGem);
        base.Exchange(body);
    }

    public override void Execute()
    {
        // This is the new total and not a difference: the client does not subtract the fee itself.
        VNPlayersManager.PlayerMe?.Currency.Gem = userGem;
        base.Execute();
    }
}

public sealed class JoinDailyTournamentResponse : PaidTournamentResponse
{
    public override void Execute()
    {
        base.Execute();

        // A joinCount of 1 is reported as a free join; any other, such as 2, as one paid with
        // gems.
        if (dailyTournament.joinCount == 1)
            QMAnalytic.JoinFreeDailyTournament(dailyTournament.curId);
        else
            QMAnalytic.JoinByGemDailyTournament(dailyTournament.curId);
    }
}

public sealed class BuyContinueDailyTournamentResponse : PaidTournamentResponse
{
    public override void Execute()
    {
        base.Execute();
        QMAnalytic.ContinueDailyTournament(dailyTournament.curId);
    }
}

public sealed class StopDailyTournamentResponse : TournamentResponse;
