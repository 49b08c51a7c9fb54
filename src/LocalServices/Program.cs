using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;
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
    RequireOwn(deployment.Listen);
    bool isForClients = host.Arguments.Contains(ServicesProcess.ForClients);
    using var folder = FolderLock.TryTake(deployment.ServicesFolder);

    if (folder is null)
    {
        if (!isForClients)
            Console.WriteLine($"The services of {deployment.ServicesFolder} are running already. Those of a client end soon after it.");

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

    if (!IPAddress.IsLoopback(deployment.Listen) && AddressesForFriends(deployment.Listen).ToList() is [_, ..] addresses)
        Console.WriteLine($"Friends join with --server {string.Join(" or ", addresses)}");

    world.TargetFrameRate = FramesPerSecond;
    host.StepUntilQuit(world);

    if (!store.TrySync())
        throw new CannotRunException($"The accounts in {deployment.ServicesFolder} cannot be written: {store.Failure}");
});

static void RequireOwn(IPAddress listen)
{
    try
    {
        using var probe = new UdpClient(new IPEndPoint(listen, 0));
    }
    catch (SocketException failure)
    {
        throw new CannotRunException($"This machine does not have the address {listen}; --listen 0.0.0.0 takes all that it has.", failure);
    }
}

static IEnumerable<IPAddress> AddressesForFriends(IPAddress listen) =>
    from card in NetworkInterface.GetAllNetworkInterfaces()
    where card.OperationalStatus != OperationalStatus.Down
    from own in card.GetIPProperties().UnicastAddresses
    where own.Address.AddressFamily == AddressFamily.InterNetwork && !IPAddress.IsLoopback(own.Address)
    where listen.Equals(IPAddress.Any) || listen.Equals(own.Address)
    select own.Address;
