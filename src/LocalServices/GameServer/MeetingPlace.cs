using Quellmark.Engine;
using Quellmark.LocalServices.Matches;
using Quellmark.LocalServices.MatchLog;
using Quellmark.LocalServices.Social;

namespace Quellmark.LocalServices.GameServer;

/// <summary>The half of the game server in which players meet: matches, parties and chat.</summary>
internal static class MeetingPlace
{
    /// <summary>Seconds between two looks at what is due. Nothing here is in a greater hurry.</summary>
    private const float Pace = 0.1f;

    public static void Open(Services services)
    {
        var servers = new BattleServers(services);
        var matchmaking = new Matchmaking(services, servers);
        var rooms = new Rooms(services, matchmaking);

        rooms.EnteredLobby += new BattleRequests(services, servers).CatchUp;
        _ = new Invitations(services, rooms);
        _ = new Chat(services, rooms);
        Tournaments.Open(services.Link.Requests);
        new MatchLogCommands(services, isRunning: matchId => servers.Find(matchId) is not null).Open();

        Repeat(services.World, matchmaking.Update);
        Repeat(services.World, servers.Update);
        Repeat(services.World, services.Midnight.Update);
    }

    private static void Repeat(World world, Action look)
    {
        double due = 0;

        world.FrameActions.Add(() =>
        {
            if (world.Clock.Seconds < due)
                return;

            due = world.Clock.Seconds + Pace;
            look();
        });
    }
}
