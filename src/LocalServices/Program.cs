/*
 * Runs the services in one process: it checks the arguments, claims the services folder, opens
 * store, transport, world and web listener, and then steps the world until it quits. Whether a
 * client started it decides how the folder is claimed, what happens when it cannot be had, and
 * whether the process ends by itself. The using locals are disposed in reverse order, so the
 * listener closes first and the folder lock goes last, after the store that lies in that folder.
 */
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Hosting;
using Quellmark.LocalServices;
using Quellmark.LocalServices.Assets;
using Quellmark.LocalServices.Launching;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;

const string Maintenance = "--maintenance";

const string Help = $"""
    Accounts, game server, match log and launcher of the game. They run until they get a signal.
    {Maintenance}           tell every client to come back later
    {ServicesProcess.ForClients}           end when the last client and the last match have gone; this is how a client starts them
    """;

// A request waits for the next frame, and nothing else happens in one.
const int FramesPerSecond = 200;

// Somebody who starts services by hand should not wait for those of a client.
const float SecondsBetweenLooks = 0.1f;

return ProgramHost.Run(ProgramKind.Services, args, Help, host =>
{
    // Except leaves what is neither option, and null from FirstOrDefault means that nothing is
    // left. An option given twice passes.
    if (host.Arguments.Except([Maintenance, ServicesProcess.ForClients]).FirstOrDefault() is { } unknown)
        throw new CannotRunException($"There is no option {unknown}.");

    var deployment = host.Deployment;
    Addresses.RequireOwn(deployment.Listen);
    bool isForClients = host.Arguments.Contains(ServicesProcess.ForClients);
    // Null means that the folder was not to be had. This has to be settled before the store below
    // opens its file there.
    using var folder =
        isForClients ? FolderLock.TryTake(deployment.ServicesFolder) : FolderLock.TryTakeOver(deployment.ServicesFolder);

    if (folder is null)
    {
        // A client that finds services running uses those.
        if (isForClients)
            return;

        throw new CannotRunException($"The services of {deployment.ServicesFolder} are running already.");
    }

    if (isForClients)
        ServicesProcess.LeaveTerminal();

    // Null if nobody had to make way, otherwise the folder that the message further down names.
    string? others = Neighbours.AskToLeave(deployment, isForClients);
    using var store = Store.Open(Path.Combine(deployment.ServicesFolder, "accounts.db"));
    using var transport = new UdpTransport(deployment.Listen, isAlsoHere: true);
    // The copy made by with changes the tables folder for the launcher alone; TableCopy still gets
    // the deployment as it was.
    var launcher = new ProcessLauncher(deployment with { TablesFolder = TableCopy.FolderOf(deployment) });
    var tables = new TableCopy(deployment, store, launcher);
    var world = host.NewWorld(host.WorldOptions with { Transport = transport, Replacements = tables.Source });
    tables.Renew(world);
    world.Set(store);
    world.Set<ILauncher>(launcher);

    // Start receives nothing but the world, so the store and the launcher are put there first.
    var services = ServicesProgram.Start(world);
    services.IsForOneUser = isForClients;
    services.IsUnderMaintenance = host.Arguments.Contains(Maintenance);

    Neighbours.Heed(services, isForClients);

    if (isForClients)
    {
        services.Lifetime.EndWhenIdleFor(deployment.ServicesLinger);
        world.Routines.Start(LeaveToOthers(), services);
    }

    // Last, because whoever gets an answer here takes all the rest for ready.
    using var listener = new WebListener(deployment.Listen, deployment.WebPort);
    // At 200 frames a second a request waits about 5 ms at most, as long as frames keep their
    // rate.
    world.FrameActions.Add(() => listener.AnswerWaiting(services.Web));

    string ready = $"Quellmark services are ready on {deployment.Listen}, ports {deployment.WebPort} and {deployment.GamePort}.";
    world.Log.Info(ready);
    Console.WriteLine(ready);

    if (others is not null)
        Console.WriteLine($"Those of a client have made way. Their accounts stay in {others}; here are those in {deployment.ServicesFolder}.");

    if (tables.IsInUse)
        Console.WriteLine("A match from before goes on, and its tables with it. Yours count from the next start without one.");

    foreach (string options in Addresses.OptionsForFriends(deployment))
    {
        Console.WriteLine($"Friends join with: dotnet run -c Release --project src/Client -- {options}");
        Console.WriteLine($"or, in a folder that you have given them (on Windows with .\\ for ./): ./Quellmark.Client {options}");
    }

    world.TargetFrameRate = FramesPerSecond;
    host.StepUntilQuit(world);

    // Turns a failed last write into an error, where the run would otherwise seem to have ended
    // well.
    if (!store.TrySync())
        throw new CannotRunException($"The accounts in {deployment.ServicesFolder} cannot be written: {store.Failure}");

    IEnumerator<Wait> LeaveToOthers()
    {
        while (!FolderLock.IsWanted(deployment.ServicesFolder))
            yield return Wait.RealSeconds(SecondsBetweenLooks);

        world.Log.Info("Others take over.");
        // Environment.Exit skips the disposal of the using locals, so the store is synced by hand
        // before it.
        store.TrySync();

        // Ends on the spot. An orderly end would also end the matches, which the others go on with.
        Environment.Exit(0);
    }
});
