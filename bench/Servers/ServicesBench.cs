/*
 * Puts a steady load of purchases and chat on the services and reports how fast they answer. LogIn
 * fills the store and connects the clients; then a single RunUntil drives them all, and its
 * condition sends whatever has become due. The array due holds when each client may buy next and
 * is infinite while an answer is outstanding, so a client has one purchase under way at a time. At
 * the end the process is killed, and its store is compared with what the clients believe they own.
 */
using System.Diagnostics;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;

namespace Quellmark.Bench;

/// <summary>
/// The services as a process with its file, and a thousand clients without screens on real sockets, who buy and chat without a pause.
/// Every request changes an account, so every one waits for the disk.
/// </summary>
internal static class ServicesBench
{
    /// <summary>
    /// Answers that arrive in these first seconds are not counted, so that the start does not weigh
    /// on the figures.
    /// </summary>
    private const double WarmUp = 5;
    private const double Seconds = 20;

    /// <summary>What all clients together ask for in a second, unless they are too few to be allowed so much.</summary>
    private const double Load = 2500;
    private const double MostPerClient = 9;

    /// <summary>Every line goes to everybody.</summary>
    private const double LinesPerSecond = 10;

    public static void Run()
    {
        int count = Measure.Size(1000);
        using var services = new RealServices();
        List<string> faults = [];
        var clients = LogIn(services, count);
        List<double> milliseconds = [];
        var busyBefore = TimeSpan.Zero;
        long framesBefore = 0;
        // With 1,000 clients each pauses 1000 / 2500 = 0.4 seconds. Below 278 clients the limit
        // for one client takes over: ten of them pause 1/9 second and ask for 90 a second
        // together.
        double pause = Math.Max(count / Load, 1 / MostPerClient), nextLine = 0;
        // Spreads the first purchases evenly over one pause, 0.4 ms apart for 1,000 clients, so
        // that they do not come in one burst.
        double[] due = [.. clients.Select((_, i) => pause * i / count)];
        var dice = new Random(1);
        var watch = Stopwatch.StartNew();

        services.RunUntil(() =>
        {
            double now = watch.Elapsed.TotalSeconds;

            // Taken once, in the first round after the warm-up; zero means not yet taken. Both
            // figures are subtracted at the end.
            if (now >= WarmUp && busyBefore == TimeSpan.Zero)
                (busyBefore, framesBefore) = (services.Process!.TotalProcessorTime, clients[0].World.Clock.Frame);

            for (int i = 0; i < count; i++)
            {
                if (now >= due[i])
                    Buy(i);
            }

            // Lines that fell due during a slow round are made up for: after 0.35 seconds three or
            // four go out at once.
            for (; nextLine <= now; nextLine += 1 / LinesPerSecond)
                Chat(clients[dice.Next(count)]);

            // Never true, so that RunUntil goes on for the whole time.
            return false;
        }, WarmUp + Seconds);

        services.Process!.Refresh();
        var busy = services.Process.TotalProcessorTime - busyBefore;
        int answered = milliseconds.Count;
        milliseconds.Sort();

        Measure.Report("requests per second", answered / Seconds, "");
        Measure.Report("median answer", Measure.Median(milliseconds), "ms");
        // Of 2,000 sorted answers this is the one at index 1,980. Without any answers it is zero
        // instead of an exception.
        Measure.Report("99th percentile", milliseconds.ElementAtOrDefault(answered * 99 / 100), "ms");

        // All clients share one thread here, and an answer counts when its client's turn has come.
        Measure.Report("one round of the clients", 1000 * Seconds / (clients[0].World.Clock.Frame - framesBefore), "ms");
        Measure.Report("resident memory", services.Process.WorkingSet64 / 1e6, "MB");
        Measure.Report("processor of the services", 100 * busy.TotalSeconds / Seconds, "% of one core");

        // Waits for purchases still under way, which would upset the comparison of gems. This
        // condition sends nothing new, and the figures above are already taken.
        services.RunUntil(() => due.All(double.IsFinite), seconds: 11);
        CheckTheEnd(services, clients, faults);
        Measure.ReportFaults(faults);

        void Buy(int i)
        {
            double wasDue = due[i], sent = watch.Elapsed.TotalSeconds;
            var link = clients[i].Link;
            // Keeps the loop from buying again for this client before the answer. If none comes,
            // the client stays silent and the wait at the end runs its full time.
            due[i] = double.PositiveInfinity;

            clients[i].Do(() => _ = dice.Next(3) switch
            {
                0 => Send<BuyGoldResponse>(new BuyGoldRequest(1)),
                1 => Send<BuyBoosterResponse>(new BuyBoosterRequest(Boosters.Exp)),
                _ => Send<OpenChestResponse>(new OpenChestRequest(ChestType.GOLD, ChestOpenType.BUY_GEM)),
            });

            bool Send<R>(IVNURequest request) where R : VNUBaseReceiveResponse, new() => link.Request<R>(request, (answer, _, _) =>
            {
                double now = watch.Elapsed.TotalSeconds;
                // Keeps the rhythm without making up for lost turns. With a pause of 0.4, a
                // purchase due at 1.0 is followed at 1.4 if answered at 1.1, but at once if
                // answered at 1.6. This comes before the check for errors, so a refused client
                // goes on too.
                due[i] = Math.Max(wasDue + pause, now);

                if (answer.ErrorCode != ErrorCode.OK)
                    faults.Add($"{request.GetRequestType()}: {answer.ErrorCode}");
                else if (now >= WarmUp)
                    milliseconds.Add(1000 * (now - sent));
            });
        }

        static void Chat(BareClient client) => client.Do(() => client.Link.SendPublicMessage("Has anybody seen my third Sir Pip?"));
    }

    private static List<BareClient> LogIn(RealServices services, int count)
    {
        services.Open(store =>
        {
            for (int i = 0; i < count; i++)
                store.Enrol($"Player{i}", account => account.Grant(PFConstants.GEM, 1_000_000));
        });

        services.Start();
        var watch = Stopwatch.StartNew();
        List<BareClient> clients = [];

        // The next fifty start when the last fifty are in or 30 seconds have passed. Clients that
        // fail do not stop the bench; they are missing from the reported count.
        foreach (int[] wave in Enumerable.Range(0, count).Chunk(50))
        {
            clients.AddRange(wave.Select(i => services.Join($"Player{i}")));
            services.RunUntil(() => clients.TakeLast(wave.Length).All(client => client.IsConnected), seconds: 30);
        }

        Measure.Report("clients logged in", clients.Count(client => client.IsConnected), $"in {watch.Elapsed.TotalSeconds:F1} s");
        return clients;
    }

    private static void CheckTheEnd(RealServices services, List<BareClient> clients, List<string> faults)
    {
        // Must come before the kill, which takes away the process that the clients are connected
        // to.
        faults.AddRange(from client in clients where !client.IsConnected || client.World.Log.Errors > 0 select $"{client.World} failed");
        services.Kill();

        // An account that is not in the store gives null, which differs from every number and so
        // counts as a fault.
        services.Open(store => faults.AddRange(
            from client in clients
            where store.Accounts.Find(client.Id)?.Holds(PFConstants.GEM) != client.Me.Currency.Gem
            select $"{client.World} has other gems than the store"));
    }
}
