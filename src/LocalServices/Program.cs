using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Hosting;
using Quellmark.LocalServices;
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

return ProgramHost.Run(ProgramKind.Services, args, Help, host =>
{
    if (host.Arguments.Except([Maintenance, ServicesProcess.ForClients]).FirstOrDefault() is { } unknown)
        throw new CannotRunException($"There is no option {unknown}.");

    var deployment = host.Deployment;
    bool isForClients = host.Arguments.Contains(ServicesProcess.ForClients);
    using var folder = FolderLock.TryTake(deployment.ServicesFolder);

    if (folder is null)
    {
        if (!isForClients)
            Console.WriteLine($"The services of {deployment.ServicesFolder} are running already.");

        return;
    }

    if (isForClients)
        ServicesProcess.LeaveTerminal();

    using var store = Store.Open(Path.Combine(deployment.ServicesFolder, "accounts.db"));
    using var transport = new UdpTransport(deployment.Listen);
    var world = host.NewWorld(host.WorldOptions with { Transport = transport });
    world.Set(store);
    using var launcher = new ProcessLauncher(deployment);
    world.Set<ILauncher>(launcher);

    var services = ServicesProgram.Start(world);
    services.IsUnderMaintenance = host.Arguments.Contains(Maintenance);

    if (isForClients)
        services.Lifetime.EndWhenIdleFor(deployment.ServicesLinger);

    // Last, because whoever gets an answer here takes all the rest for ready.
    using var listener = new WebListener(deployment.Listen, deployment.WebPort);
    world.FrameActions.Add(() => listener.AnswerWaiting(services.Web));

    string ready = $"Quellmark services are ready on {deployment.Listen}, ports {deployment.WebPort} and {deployment.GamePort}.";
    world.Log.Info(ready);
    Console.WriteLine(ready);
    world.TargetFrameRate = FramesPerSecond;
    host.StepUntilQuit(world);

    if (!store.TrySync())
        throw new CannotRunException($"The accounts in {deployment.ServicesFolder} cannot be written: {store.Failure}");
});
