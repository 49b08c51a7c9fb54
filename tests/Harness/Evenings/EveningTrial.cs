using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Harness;

/// <summary>
/// One evening of whole programs, all of it drawn from a seed: who comes and what he wants, the weather on the network, and what breaks
/// when. The troubles stop at some time, and then everything has to come right by itself and by the buttons that the screens offer.
/// </summary>
public sealed class EveningTrial(ulong seed)
{
    /// <summary>Seconds in which guests begin new things, and in which things break.</summary>
    private const double ShortestEvening = 60, LongestEvening = 240;

    /// <summary>Seconds after that by which everybody must be home, and then those by which the last battle server must be gone.</summary>
    private const double Curfew = 900, ClearingUp = 600;

    private static readonly string[] names = ["Ada", "Bob", "Cleo", "Dora", "Emil", "Fritz", "Greta", "Hugo"];

    // What the programs log as an error when a peer is gone or late. On an evening without mishaps these are faults too.
    private static readonly string[] complaints =
    [
        "Network Error. Reason", "nobody answers", "Request Failed: cannot reach host", "Could not found request handler",
        "InvokeQuitApp. Reason = connect", "Server down!", "Matchmaking party failed", WebAnswer.TimedOut.Error,
    ];

    private readonly GameRandom dice = new(seed, stream: 15);

    public List<string> Faults { get; } = [];

    /// <summary>What has happened how often.</summary>
    public OrderedDictionary<string, int> Counts { get; } = [];

    /// <summary>The logs of all programs, and between their lines what the guests and the mishaps did.</summary>
    public IReadOnlyList<string> Log => Evening.Simulation.Log;

    public double Now => Evening.Simulation.Network.Now;

    internal Evening Evening { get; private set; } = null!;

    internal Bookkeeper Books { get; private set; } = null!;

    internal List<Guest> Guests { get; } = [];

    /// <summary>From then on nothing breaks, and nobody begins anything.</summary>
    internal double ClosingTime { get; private set; }

    /// <summary>The last mishap is over.</summary>
    internal bool IsCalm => Now >= CalmSince;

    internal double CalmSince { get; set; } = double.MaxValue;

    public EveningTrial Run()
    {
        // Frames as long as those of a tired machine, and kings who fall after a few rounds.
        using var evening = Evening = new Evening(new Simulation(seed, step: 1 / 20f)
        {
            Deployment = new Deployment { Phases = new PhaseLengths(Prepare: 8, Ready: 2, Battle: 15) },
            Utc = new DateTime(2026, 1, 7, 9, 0, 0, DateTimeKind.Utc), // a tournament is open
            Content = new FrailKings(hitPoints: dice.Range(3, 13)),
        });

        ClosingTime = dice.Range((float)ShortestEvening, (float)LongestEvening);
        Books = new Bookkeeper(evening);
        Guests.AddRange(names.Take(dice.Range(1, names.Length + 1)).Select(name => new Guest(this, name, dice.NextBits())));
        var mishaps = new Mishaps(this, dice.NextBits());
        List<MatchAudit> audits = [];
        evening.Services.Launcher.Program += (battleServer, _) => audits.Add(new MatchAudit(battleServer));

        try
        {
            evening.Turns.Run([.. Guests.Select(guest => (Action)guest.Spend), mishaps.Happen, WatchTheClock]);
            ClearUp();
        }
        catch (Exception thrown)
        {
            Fault(thrown is StuckException ? thrown.Message : $"{thrown}");
        }

        Faults.AddRange(audits.SelectMany(audit => audit.Faults));
        Faults.AddRange(evening.Errors.Where(error => mishaps.IsSpared || !complaints.Any(error.Contains)));
        return this;
    }

    internal void Count(string what, int times = 1) => Counts[what] = Counts.GetValueOrDefault(what) + times;

    internal void Note(string text) => Evening.Simulation.Log.Add($"{Now:F2} {text}");

    internal void Fault(string text)
    {
        Note($"FAULT {text}");
        Faults.Add($"{Now:F2} {text}");
    }

    internal void WaitUntil(Func<bool> isThere) => Evening.Turns.PassFrames(isThere);

    internal void Wait(double seconds)
    {
        double end = Now + seconds;
        WaitUntil(() => Now >= end);
    }

    private void WatchTheClock()
    {
        WaitUntil(() => Guests.TrueForAll(guest => guest.IsHome) || Now > ClosingTime + Curfew);

        if (Guests.Find(guest => !guest.IsHome) is { } late)
            throw new StuckException($"{late} has not come back to the menu. {late.View}");
    }

    private void ClearUp()
    {
        var (simulation, services) = (Evening.Simulation, Evening.Services.Running);

        // A seat that its player has given up is played to its end, and he hears of that a little later.
        simulation.RunUntil(() => !Guests.Exists(guest => services.Matches.IsPlaying(guest.Id!)), ClearingUp);
        simulation.Run(seconds: 8);
        Guests.ForEach(guest => guest.CheckAndLeave());

        bool IsOver() => simulation.Worlds.Count == 1 && services.Store.Number("SELECT count(*) FROM matches WHERE NOT is_over") == 0;

        if (!simulation.RunUntil(IsOver, ClearingUp))
            Fault($"Not every match has ended; there are still {string.Join(", ", simulation.Worlds)}.");

        simulation.Run(seconds: 1);

        if (services.Link.Online.Count > 0)
            Fault($"Everybody has gone, and the game server still has {string.Join(", ", services.Link.Online)}.");

        Books.Differences().ForEach(Fault);
        Count("matches", (int)services.Store.Number("SELECT count(*) FROM matches"));
        Count("seats settled", (int)services.Store.Number("SELECT count(*) FROM seats"));
        Count("tournament matches", (int)services.Store.Number("SELECT count(*) FROM matches WHERE tournament > 0"));
        Count("purchases and claims", Books.Bookings);
        Count("level chests opened", Books.LevelChestsOpened);
    }

    /// <summary>The game's content, but for the hit points with which a king begins.</summary>
    private sealed class FrailKings(int hitPoints) : ITextSource
    {
        public IEnumerable<string> List(string folder) => KnownContent.Instance.List(folder);

        public string? Read(string path)
        {
            string? text = KnownContent.Instance.Read(path);

            if (!path.EndsWith(nameof(ConfigGamePhases), StringComparison.Ordinal))
                return text;

            string[][] rows = [.. text!.Split('\n').Take(2).Select(line => line.Split('\t'))];
            rows[1][Array.IndexOf(rows[0], nameof(ConfigGamePhasesRecord.startingHP))] = $"{hitPoints}";
            return string.Join('\n', rows.Select(row => string.Join('\t', row)));
        }
    }
}
