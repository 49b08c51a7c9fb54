using Quellmark.Client;
using Quellmark.Game;

namespace Quellmark.Simulations;

/// <summary>
/// The map of the two large houses. Every room, a folder and the namespace of its name, knows of its house only the rooms behind its
/// arrow, so it can be read without all others. Rooms on one line are one thing, and whoever knows a line knows no line below it.
/// </summary>
public sealed class RoomTests
{
    private const string Game = """
        Wire -> nobody
        Core -> Wire
        Prompting -> Wire Core
        Resources -> Wire Core
        Account Badges NetClient -> Wire Core Prompting Resources
        Board Buffs Match Merge Replay Units -> Wire Core Prompting Resources Account NetClient
        BattleLink -> Wire Core Prompting Resources Account NetClient Board Buffs Match Merge Replay Units
        """;

    private const string Client = """
        Audio -> nobody
        Graphics -> nobody
        UI -> Audio Graphics
        Resources -> Audio Graphics UI
        Showcase -> Audio Graphics UI Resources
        Start -> Audio Graphics UI Resources
        Outside -> Audio Graphics UI Start
        Menu -> Audio Graphics UI Resources Showcase Start
        BattleUI -> Audio Graphics UI Resources Showcase Menu
        Tutorial -> Graphics UI Menu BattleUI
        Platform -> Audio Graphics UI Outside
        Program -> Audio UI Showcase Start Outside Menu BattleUI Tutorial Platform
        """;

    [Theory]
    [InlineData(typeof(Prompts), Game)]
    [InlineData(typeof(ClientProgram), Client)]
    public void A_room_knows_only_those_on_the_map(Type house, string map)
    {
        var lines = map.Split('\n').Select(line => line.Split(' ')).ToList();

        var strangers = (
            from type in house.Assembly.GetTypes()
            where IsInRoom(type)
            from used in References.Of(type)
            where IsInRoom(used) && !LineOf(type).Contains(RoomOf(used))
            select $"{type} knows {used}").ToList();

        Assert.True(strangers.Count == 0, string.Join('\n', strangers));

        // Its own is the first to name a room, so nobody further up can.
        string[] LineOf(Type type) => lines.First(line => line.Contains(RoomOf(type)));

        // The messages' names belong to none: they only list what all rooms have to tell each other.
        bool IsInRoom(Type type) =>
            $"{type.Namespace}.".StartsWith($"{house.Namespace}.", StringComparison.Ordinal) && type != typeof(MessageType);
    }

    private static string RoomOf(Type type) => type.Namespace!.Split('.') switch
    {
        [_, nameof(Client)] => "Program",
        [_, nameof(Game)] or [_, nameof(Game), "MessageBox"] => "Prompting",
        var names => names[2],
    };
}
