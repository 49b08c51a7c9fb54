using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.Harness;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Bench;

/// <summary>
/// Kills the services with signal 9, a hundred times, while clients buy as fast as they are answered. After each kill every account must
/// have paid for exactly what it has, and have all that was answered and at most one thing more.
/// </summary>
internal static class KillBench
{
    private const int Buyers = 24;
    private const int Gems = 10_000_000;

    public static void Run()
    {
        int kills = Measure.Size(100), answered = 0, unanswered = 0;
        using var services = new RealServices();
        var dice = new Random(1);
        List<string> faults = [];
        List<BareClient> clients = [];
        int[] bought = new int[Buyers];

        services.Open(store =>
        {
            for (int i = 0; i < Buyers; i++)
                store.Enrol($"Player{i}", account => account.Grant(GEM, Gems - account.Holds(GEM)));
        });

        for (int kill = 1; kill <= kills; kill++)
        {
            services.Start();
            clients.ForEach(client => client.LogIn());

            while (clients.Count < Buyers)
                clients.Add(services.Join($"Player{clients.Count}"));

            if (!services.RunUntil(() => clients.All(client => client.IsConnected), seconds: 30))
                faults.Add($"before kill {kill} not everybody got in");

            int enough = answered + dice.Next(1, 20 * Buyers);

            for (int i = 0; i < Buyers; i++)
                Buy(i);

            services.RunUntil(() => answered >= enough, seconds: 10);
            Thread.SpinWait(dice.Next(200_000));
            services.Kill();

            // What has left before the kill still arrives.
            services.RunUntil(() => false, seconds: 0.05);

            // The next start must find the files as the kill has left them, so a copy is looked at.
            services.OpenCopy(store =>
            {
                for (int i = 0; i < Buyers; i++)
                {
                    var account = store.Accounts.Find(clients[i].Id)!;
                    var (packs, boosters) = ((account.Holds(GOLD) - 200) / 200m, account.Holds(Boosters.Exp) / 3m);

                    if (Gems - account.Holds(GEM) != 20 * packs + 30 * boosters)
                        faults.Add($"after kill {kill} the gems and things of {account.Name} do not add up");

                    if (packs + boosters - bought[i] is not (0 or 1))
                        faults.Add($"after kill {kill} {account.Name} has {packs + boosters} things, and {bought[i]} were answered");

                    unanswered += (int)(packs + boosters) - bought[i];
                    bought[i] = (int)(packs + boosters);
                }
            });
        }

        Measure.Report("kills", kills, "");
        Measure.Report("purchases answered", answered, "");
        Measure.Report("purchases stored whose answer the kill took", unanswered, "");
        Measure.ReportFaults(faults);

        void Buy(int i) => clients[i].Do(() =>
        {
            IVNURequest request = dice.Next(2) == 0 ? new BuyGoldRequest(1) : new BuyBoosterRequest(Boosters.Exp);

            clients[i].Link.Request<AnyResponse>(request, (answer, _, _) =>
            {
                if (answer.ErrorCode != ErrorCode.OK)
                    return;

                (answered, bought[i]) = (answered + 1, bought[i] + 1);
                Buy(i);
            });
        });
    }

    private sealed class AnyResponse : VNUBaseReceiveResponse;
}
