using Quellmark.Game.Core;
using Quellmark.Hosting;

return ProgramHost.Run(ProgramKind.BattleServer, args, "The host of one match.", host =>
{
    var world = host.NewWorld(host.WorldOptions);

    using (world.Enter())
        Console.WriteLine($"Quellmark battle server is ready, with {QMConfigManager.configUnitData.Records.Count} pieces in the box.");

    // Thirty steps a second are enough for every rule; the players' own programs show the movement in between.
    host.StepUntilQuit(world, framesPerSecond: 30);
});
