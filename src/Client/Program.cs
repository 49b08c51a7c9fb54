using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Hosting;

return Desktop.Run(args, usage: "", desktop =>
{
    using var transport = new UdpTransport(desktop.Host.Deployment.ClientListen);
    var world = desktop.NewWorld(transport);
    world.Get<ServicesWatcher>().Watch(world, new ServicesProcess(desktop.Host.Deployment));
    ClientProgram.Start(world);

    using var visitor = new Visitor(desktop, world);
    visitor.Run();
});
