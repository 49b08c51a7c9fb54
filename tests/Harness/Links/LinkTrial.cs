using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.MessageBox;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// A whole match of fidgets in some weather. In every preparation and before every fight each of them holds still for a moment, and
/// then his table has to equal his seat. As long as everything arrives, no link has anything to mend, and nobody sees his gold go back
/// or loses what he has bought. In the end each has exactly one reward.
/// </summary>
public sealed class LinkTrial
{
    private const double ActionsPerSecond = 3;

    /// <summary>Seconds of a countdown: the fidgets rest from the first to the second, and are compared then.</summary>
    private static readonly Dictionary<GamePhase, (int From, int Until)> rests = new()
    {
        [GamePhase.PREPARE] = (7, 3),
        [GamePhase.READY] = (3, 1),
    };

    private readonly LinkedMatch match;
    private readonly Weather weather;
    private readonly GameRandom random;
    private readonly Fidget fidget;
    private readonly Dictionary<LinkedPlayer, double> troubledUntil = [];
    private readonly Dictionary<LinkedPlayer, double> cutUntil = [];
    private readonly Dictionary<LinkedPlayer, (int Round, GamePhase Phase)> comparedIn = [];
    private readonly Dictionary<LinkedPlayer, int> purses = [];

    public LinkTrial(ulong seed, Weather weather, int players = 3, int bots = 1)
    {
        this.weather = weather;
        random = new GameRandom(seed, stream: 7);
        fidget = new Fidget(random);
        match = new LinkedMatch(seed, players, bots, new PhaseLengths(Prepare: 9, Ready: 5, Battle: 25));
        weather.Come(match.Simulation.Network);

        if (weather.IsReliable)
            Revokes.Watch(match.Simulation.Network, match.Server, Faults.Add);
    }

    public List<string> Faults { get; } = [];

    public int Comparisons { get; private set; }

    public int Mishaps { get; private set; }

    /// <summary>What the players' links have found and put right by themselves.</summary>
    public List<string> Mended { get; } = [];

    private double Now => match.Simulation.Network.Now;

    /// <param name="rounds">Stops after so many, if the match has not ended by then.</param>
    public LinkTrial Run(int rounds = 100)
    {
        var audit = new MatchAudit(match.Hosted.World);
        match.Begin();
        var coordinator = match.Match;

        while (coordinator.round <= rounds && coordinator.gamePhase != GamePhase.END && !match.Server.IsQuitting)
        {
            double before = Now;
            match.Simulation.Step();

            foreach (var player in match.Players)
                Play(player, coordinator.cooldownData, Now - before);
        }

        if (coordinator.round <= rounds)
            SeeEverybodyOff();

        Faults.AddRange([.. audit.Faults, .. match.Errors]);
        return this;
    }

    private void Play(LinkedPlayer player, CooldownData clock, double seconds)
    {
        bool isResting = rests.TryGetValue(clock.gamePhase, out var rest)
            && clock.intCooldown <= rest.From && clock.intCooldown >= rest.Until;
        Trouble(player, seconds);

        if (player.Table is not { isEndGame: false, gamePhase: not GamePhase.INIT } table)
            return;

        if (weather.IsReliable)
            Faults.AddRange(player.Mended.Select(difference => $"{Now:F2} the link of {player.Id} had to mend {difference}"));

        if (weather.IsReliable && purses.TryGetValue(player, out int gold) && table.playerGold < gold)
            Faults.Add($"{Now:F2} the gold of {player.Id} goes back from {gold} to {table.playerGold}");

        Mended.AddRange(player.Mended);
        player.Mended.Clear();

        if (!isResting && random.Value < ActionsPerSecond * seconds)
            player.Do(fidget.Act);

        purses[player] = table.playerGold;

        if (isResting && clock.intCooldown == rest.Until && comparedIn.GetValueOrDefault(player) != (clock.round, clock.gamePhase)
            && Now > troubledUntil.GetValueOrDefault(player) && !match.SeatOf(player).isEndGame)
        {
            comparedIn[player] = (clock.round, clock.gamePhase);
            Comparisons++;

            if ((table.gamePhase == clock.gamePhase ? match.FirstDifference(player) : $"he is in {table.gamePhase}") is { } difference)
                Faults.Add($"{Now:F2} round {clock.round}, {player.Id}: {difference}");
        }
    }

    private void Trouble(LinkedPlayer player, double seconds)
    {
        if (cutUntil.TryGetValue(player, out double end) && Now >= end)
        {
            cutUntil.Remove(player);
            Simulation.Cut(player.World, isCut: false);
        }

        if (player.Boxes.Count > 0)
            player.Answer(DialogResult.Retry);

        if (cutUntil.ContainsKey(player) || player.Rewards.Count > 0 || random.Value >= weather.MishapsPerMinute / 60 * seconds)
            return;

        // Long enough to find out that the link is gone, to call in vain once more, and to come back.
        const double secondsToRecover = 14;
        double length = random.Range(0, 4) == 0 ? 0 : random.Range(0.5f, 20);
        double over = Now + length + (length is > 0 and < 4 ? 2 : secondsToRecover);
        troubledUntil[player] = Math.Max(troubledUntil.GetValueOrDefault(player), over);
        Mishaps++;
        match.Simulation.Log.Add($"{Now:F2} {player.Id} is " + (length > 0 ? $"cut off for {length:F1} s" : "killed"));

        if (length == 0)
        {
            match.Simulation.Restart(player.World);
            return;
        }

        cutUntil[player] = Now + length;
        Simulation.Cut(player.World);
    }

    private void SeeEverybodyOff()
    {
        foreach (var player in match.Players)
            Simulation.Cut(player.World, isCut: false);

        match.Simulation.RunUntil(() => match.Players.All(IsPaid), seconds: 60);
        match.Run(seconds: 3);

        foreach (var player in match.Players.Where(player => player.Rewards.Count != 1))
            Faults.Add($"{player.Id} has {player.Rewards.Count} rewards");

        static bool IsPaid(LinkedPlayer player)
        {
            if (player.Boxes.Count > 0)
                player.Answer(DialogResult.Retry);

            return player.Rewards.Count > 0;
        }
    }
}
