using Quellmark.BattleServer;
using Quellmark.Engine.Net;
using Quellmark.Game.Core;
using Quellmark.Hosting;

return ProgramHost.Run(ProgramKind.BattleServer, args, BattleServerOptions.Help, host =>
{
    // The transport's thread wakes up rarely, because that is most of what a battle server costs. Messages are flushed at once, so only
    // acknowledgements wait for it.
    using var transport = new UdpTransport(host.Deployment.Listen, isAlsoHere: true) { MillisecondsBetweenRounds = 25 };
    var world = host.NewWorld(host.WorldOptions with { Transport = transport });
    BattleServerProgram.Start(world, host.Arguments);

    using (world.Enter())
    {
        int pieces = QMConfigManager.Tables.configUnitData.Records.Count;
        Console.WriteLine($"Quellmark battle server is ready, with {pieces} pieces in the box.");
    }

    host.StepUntilQuit(world);
});
