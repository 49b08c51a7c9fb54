using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.Game.Match;

namespace Quellmark.BattleServer;

/// <summary>Makes a world the host of one match. It quits by itself when the match is over, or when nobody comes.</summary>
public static class BattleServerProgram
{
    /// <summary>Enough for every rule; the players' own programs show the movement in between.</summary>
    private const int FramesPerSecond = 30;

    /// <summary>Getting ready is a chain of calls and answers, and each of them waits for a frame.</summary>
    private const int FramesPerSecondAtStart = 200;

    /// <param name="world">Has a transport that is not yet listening, and the content.</param>
    /// <param name="arguments">The launcher's options: see <see cref="BattleServerOptions"/>.</param>
    /// <exception cref="CannotRunException">An option cannot be read, or the port is taken.</exception>
    public static void Start(World world, params IReadOnlyList<string> arguments)
    {
        var options = BattleServerOptions.ParseArg(arguments);
        using var _ = world.Enter();

        if (options.Others.Count > 0)
            world.Log.Info($"These options have no effect: {string.Join(' ', options.Others)}");

        var main = new SceneObject(world, "BattleServer");
        var connector = main.Add(new BattleServerConnector(options));
        var rounds = main.Add(new QMServerGameManager(ChessPool.Create(world)));
        var matchLog = world.Set(new ExternalHttpServer(rounds, options.LauncherAddress + WebPaths.MatchLog));
        main.Add(new QMBattleServer(connector, rounds, matchLog));
        connector.Open();
        connector.StartRoutine(HurryAtStart(world));
    }

    private static IEnumerator<Wait> HurryAtStart(World world)
    {
        world.TargetFrameRate = FramesPerSecondAtStart;
        yield return Wait.RealSeconds(1);
        world.TargetFrameRate = FramesPerSecond;
    }
}
