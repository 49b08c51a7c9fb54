using Quellmark.Client;
using Quellmark.Client.Platform;
using Quellmark.Engine.Net;

return Desktop.Run(args, usage: "", desktop =>
{
    using var transport = new UdpTransport(desktop.Host.Deployment.ClientListen);
    var world = desktop.NewWorld(transport);
    ClientProgram.Start(world);

    using var visitor = new Visitor(desktop, world);
    visitor.Run();
});
