using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Accounts;

namespace Quellmark.Harness;

/// <summary>A whole game from one seed: the services, the battle servers that they start, and as many players as come.</summary>
public sealed partial class Evening : Venue
{
    /// <param name="deployment">For all programs; shorter phases, say.</param>
    public Evening(ulong seed, Deployment? deployment = null) : this(new Simulation(seed) { Deployment = deployment ?? new() })
    {
    }

    /// <param name="simulation">In which nothing runs yet.</param>
    public Evening(Simulation simulation)
    {
        Simulation = simulation;
        Services = new SimulatedServices(Simulation);
    }

    public Simulation Simulation { get; }

    public SimulatedServices Services { get; }

    public override IReadOnlyList<string> Errors => Simulation.Errors;

    public override void Step(float? seconds = null) => Simulation.Step(seconds);

    /// <summary>Ends a player's client without a word to anybody.</summary>
    public void Kill(Player player) => Simulation.Kill(player.World);

    /// <summary>Starts his client again, on the same data; he sits in front of its first scene.</summary>
    public Player Restart(Player player) => Seat(Simulation.Restart(player.World));

    /// <summary>His client a second time, beside the first one and on the same data; he sits in front of its first scene.</summary>
    public Player OpenSecondWindow(Player player) => Seat(Simulation.StartBeside(player.World));

    /// <summary>Starts his client again and waits for its menu.</summary>
    public Player Return(Player player)
    {
        player = Restart(player);
        player.WaitForMenu();
        return player;
    }

    /// <summary>A seasoned player in the menu, with every lock open and plenty of everything.</summary>
    /// <param name="given">Changes his account further before he sees it.</param>
    public Player JoinRich(string name, Action<Account>? given = null, Action<World>? equip = null)
    {
        var player = Join(name, equip);
        Services.MakeRich(player.Id);
        Services.Change(player.Id, account => given?.Invoke(account));
        return Return(player);
    }

    public override void Dispose() => Services.Dispose();

    protected override World StartClient(string name, Action<World> program) => Simulation.Add(name, program);
}
