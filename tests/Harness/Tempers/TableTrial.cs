using Quellmark.BattleServer;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// One match against seven bots, played without a screen: how it ends, how long it takes, how much of that is waiting, and how
/// everybody has fared on the way.
/// </summary>
/// <param name="isRanked">The bots do not hold back.</param>
public sealed class TableTrial(ulong seed, Func<IHand, Temper> temper, bool isRanked)
{
    private readonly List<double> waits = [];

    /// <summary>The first is 1.</summary>
    public int Place { get; private set; }

    /// <summary>Until his king has fallen or won.</summary>
    public double Minutes { get; private set; }

    /// <summary>For each round the seconds from his result to the last one.</summary>
    public IReadOnlyList<double> Waits => waits;

    /// <summary>The winner's first.</summary>
    public IReadOnlyList<SeatStory> Seats { get; private set; } = [];

    public SeatStory Player => Seats[Place - 1];

    public List<string> Faults { get; } = [];

    public TableTrial Run()
    {
        var match = new LinkedMatch(seed, players: 1, bots: 7, isRanked: isRanked).Begin();
        var (simulation, player) = (match.Simulation, match.Players[0]);
        var (audit, seat) = (new MatchAudit(match.Server), match.SeatOf(player));
        var story = new MatchStory(match.Server, match.Match);
        double began = simulation.Network.Now, done = 0;

        match.Server.Bus.Passing += message =>
        {
            bool isForHost = message.Recipient == QMNetConst.MESSAGE_BATTLE_SERVER_FILTER;

            if (message.Type == MessageType.OnFinishedRound && message.Recipient == QMNetConst.QM_SERVER_GAME_MANAGER_FILTER
                && QMServerGameManager.PlayerIdOf(message.Sender) == player.Id)
                done = simulation.Network.Now;
            else if (message.Type == MessageType.OnFinishedRound && isForHost && !seat.isEndGame)
                waits.Add(done > 0 ? simulation.Network.Now - done : 0);
            else if (message.Type == MessageType.OnPreparePhase && isForHost)
                done = 0;
        };

        try
        {
            temper(new BareHand(match, player)).PlayMatch();
            match.Until(() => match.Match.gamePhase != GamePhase.BATTLE || seat.playerHP < 1, "his place is known");
        }
        catch (StuckException stuck)
        {
            Faults.Add(stuck.Message);
        }

        // The places of the fallen are final, and so is that of the last who stands.
        Seats = [.. match.Match.userManagers.Select(story.Of)];
        Place = match.Match.userManagers.Index().First(place => place.Item == seat).Index + 1;
        Minutes = (simulation.Network.Now - began) / 60;
        Faults.AddRange([.. audit.Faults, .. match.Errors]);
        return this;
    }
}
