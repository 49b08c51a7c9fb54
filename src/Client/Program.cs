using Quellmark.Client;
using Quellmark.Client.Outside;
using Quellmark.Client.Platform;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Hosting;

return Desktop.Run(args, usage: "", desktop =>
{
    using var transport = new UdpTransport(desktop.Host.Deployment.ClientListen);
    using var analytics = new AnalyticsFile(desktop.Host.Deployment.DataFolder);
    var world = desktop.NewWorld(transport);
    world.Get<ServicesWatcher>().Watch(world, new ServicesProcess(desktop.Host.Deployment));
    world.Set<Device>(new DesktopDevice());
    world.Set<Analytics>(analytics);
#if DEBUG
    world.Set(new ScreenshotController(world));
#endif
    ClientProgram.Start(world);

    using var visitor = new Visitor(desktop, world);
    visitor.Run();
});
