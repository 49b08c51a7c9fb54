using System.Net;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.Content;
using Quellmark.LocalServices.Launching;
using Quellmark.LocalServices.Storage;
using static Quellmark.Game.Account.PFConstants;

namespace Quellmark.Harness;

/// <summary>The services in a simulation, with a store that outlasts them, and an operator's hand in its accounts.</summary>
public sealed class SimulatedServices : IDisposable
{
    /// <summary>From here calls whoever knows the machine by its name.</summary>
    private static readonly IPAddress neighbour = IPAddress.Parse("192.0.2.1");

    private readonly Simulation simulation;
    private readonly Deployment deployment;
    private readonly Store store = Store.InMemory();

    /// <param name="deployment">For a second host in the same simulation.</param>
    public SimulatedServices(Simulation simulation, Deployment? deployment = null)
    {
        (this.simulation, this.deployment) = (simulation, deployment ?? simulation.Deployment);
        Launcher = new SimulatedLauncher(simulation);
        simulation.Add("services", Start);
    }

    /// <summary>Those that run, or ran last.</summary>
    public Services Running { get; private set; } = null!;

    public SimulatedLauncher Launcher { get; }

    public World World => Running.World;

    /// <summary>What the store holds of a player: a copy to look at.</summary>
    public Account Account(string playerId) =>
        Running.Accounts.Find(playerId) ?? throw new KeyNotFoundException($"There is no player {playerId}.");

    /// <summary>Changes an account behind its client's back, which sees it after its next login.</summary>
    public void Change(string playerId, Action<Account> change) => Running.Accounts.Change(playerId, change);

    /// <summary>A seasoned player with every lock open, copies of all kings, and more of each currency than an evening can spend.</summary>
    public void MakeRich(string playerId) => Change(playerId, account =>
    {
        account.Grant([new(GOLD, 48_250), new(GEM, 12_400), new(CROWN, 64), new(Boosters.Exp, 3), new(Boosters.Crown, 2)]);
        account.Grant(Catalog.Of(CLASS_KING).Select(king => new Goods(king.Id, 9)));

        // Every second one of the rest, so that something is left to buy.
        account.Grant(
            from item in Catalog.Items
            where item.Class is not (CLASS_KING or CLASS_BOOSTER) && item.Number % 2 == 0 && account.Holds(item.Id) == 0
            select new Goods(item.Id, item.Class == CLASS_SSR ? ServicesContent.Settings.usesPerUltimate : 1));

        (account[STAT_LEVEL], account[STAT_EXP]) = (12, 1900);
        (account[STAT_RANK], account[STAT_RANK_POINT], account[STAT_HIGHEST_RANK_POINT]) = (9, 1620, 1710);
        (account[STAT_WIN], account[STAT_LOSE], account[STAT_TOTAL_MATCHES]) = (31, 22, 53);
    });

    public void Ban(string playerId, string reason = "Moved a piece while nobody looked.", double days = 3) =>
        Change(playerId, account => account.Ban = new Ban(reason, Running.Now.AddDays(days)));

    public void Kill() => simulation.Kill(World);

    /// <summary>With the same store. Services that still run are killed first.</summary>
    public void Restart() => simulation.Restart(World);

    public void Dispose() => store.Dispose();

    private void Start(World world)
    {
        world.Set(deployment);
        world.Set(store);
        world.Set<ILauncher>(Launcher);
        var services = Running = ServicesProgram.Start(world);
        Serve(services.Deployment.WebAddress, services.Deployment.IsServerHere ? null : neighbour);
        Serve((services.Deployment with { Server = Deployment.Loopback }).WebAddress, from: null);

        void Serve(string address, IPAddress? from) =>
            simulation.Serve(world, address + "/", request => services.Web.Answer(request, from));
    }
}
