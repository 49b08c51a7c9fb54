/*
 * Disturbs an evening by cutting or killing clients, battle servers and services at random, and
 * sees to it that cuts end and services return. Happen sets the weather and a rate, then ticks,
 * calling Mend and perhaps Strike. Strike leaves its debts in cutUntil and servicesBackAt, and
 * Mend settles them. The loop outlives closing time until both are empty, and only then is
 * CalmSince set, from which the guests measure their patience.
 */
using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>What befalls the network and the programs of an evening. Whatever it breaks, it gives back.</summary>
internal sealed class Mishaps(EveningTrial trial, ulong seed)
{
    private readonly GameRandom dice = new(seed);
    /// <summary>
    /// One entry per world: a second cut replaces the end of the first, even with an earlier one.
    /// </summary>
    private readonly Dictionary<World, double> cutUntil = [];
    private double? servicesBackAt;

    /// <summary>Nothing has been cut or killed.</summary>
    public bool IsSpared { get; private set; } = true;

    private Evening Evening => trial.Evening;

    public void Happen()
    {
        var weather = dice.Pick([Weather.None, .. Weather.All]);
        weather.Come(Evening.Simulation.Network);
        // The rate grows with the root of the number of guests: a pick of 2 gives 4 a minute for 4
        // guests and 6 for 9. A pick of 0 gives an evening without strikes.
        double perMinute = dice.Pick([0, 1, 2, 4]) * Math.Sqrt(trial.Guests.Count);
        trial.Note($"{trial.Guests.Count} guests, {weather.Name} weather, {perMinute:F1} mishaps a minute until {trial.ClosingTime:F0}");

        for (double before = trial.Now; trial.Now < trial.ClosingTime || cutUntil.Count > 0 || servicesBackAt is not null;)
        {
            trial.Wait(0.25);
            Mend();

            // Most faults hide in the few seconds between the menu and the table.
            double risk = trial.Guests.Exists(guest => guest.IsAtThreshold) ? 3 : 1;

            // The chance follows the time really passed. At 4 a minute, a quarter of a second
            // gives 4 / 60 * 0.25, about 0.017, and three times that with a guest at the
            // threshold.
            if (trial.Now < trial.ClosingTime && dice.Value < risk * perMinute / 60 * (trial.Now - before))
                Strike();

            before = trial.Now;
        }

        trial.CalmSince = trial.Now;
    }

    private void Strike()
    {
        // Too short for a link to notice, long enough to lose it, and long enough for everybody to give up.
        double seconds = dice.Pick([4, 20, 20, 90]) * dice.Range(0.1f, 1);
        var (guest, servers) = (dice.Pick(trial.Guests), Evening.Services.Launcher.Running);
        IsSpared = false;

        // A draw whose guard fails strikes nothing. The guards on servicesBackAt keep services
        // that are already down from being struck again.
        switch (dice.Range(0, 12))
        {
            case < 4 when guest.Client is { } client:
                Cut(client, "clients cut off", seconds);
                break;
            case >= 4 and < 7 when guest.Client is { } client:
                Kill(client, "clients killed");
                break;
            case 7 when servers.Count > 0:
                Cut(dice.Pick(servers), "battle servers cut off", seconds);
                break;
            case 8 when servers.Count > 0:
                Kill(dice.Pick(servers), "battle servers killed");
                break;
            case 9 when servicesBackAt is null:
                Cut(Evening.Services.World, "services cut off", seconds);
                break;
            case >= 10 when servicesBackAt is null:
                Kill(Evening.Services.World, "services killed");
                // Only the services need a time for their return; a killed client is started again
                // by its guest.
                servicesBackAt = trial.Now + seconds;
                break;
        }
    }

    private void Cut(World world, string kind, double seconds)
    {
        trial.Count(kind);
        trial.Note($"{world} is cut off for {seconds:F1} s");
        cutUntil[world] = trial.Now + seconds;
        Simulation.Cut(world);
    }

    private void Kill(World world, string kind)
    {
        trial.Count(kind);
        trial.Note($"{world} is killed");
        Evening.Simulation.Kill(world);
    }

    private void Mend()
    {
        // Copied to a list first, because the loop removes entries from the dictionary it reads.
        foreach (var (world, _) in cutUntil.Where(cut => cut.Value <= trial.Now).ToList())
        {
            cutUntil.Remove(world);

            // The peers of a dead program must go on hearing nothing.
            Simulation.Cut(world, isCut: !Evening.Simulation.Worlds.Contains(world));
        }

        // Comparing with null yields false, so nothing happens while the services run.
        if (trial.Now >= servicesBackAt)
        {
            servicesBackAt = null;
            trial.Note("services are started again");
            Evening.Services.Restart();
            trial.Books.Listen();
        }
    }
}
