using Quellmark.BattleServer;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>
/// An evening under attack. Ada and Bea play a match and Cy does his chores in the menu, all three honestly, and what they say and hear
/// is recorded. Forgeries of it rain on the battle server from three of its seats, on the services from people with accounts, on all
/// programs from strangers, and on two more clients from their own servers. The same seed and count give the same evening.
/// </summary>
public sealed partial class Siege
{
    /// <summary>As many as fall within the first five rounds. More take more evenings.</summary>
    public const int MostForgeries = 200_000;

    private const int FullHP = 100;
    private const int FramesPerSecond = 30;

    private readonly ulong seed;
    private readonly GameRandom random;
    private readonly Forger forger;
    private readonly Fidget fidget;
    private readonly List<Intruder> seated = [], customers = [];

    private Evening evening = null!;
    private Player ada = null!, bea = null!, cy = null!;

    // The two whom their servers lie to: she at the table, he in the menu.
    private Player dot = null!, eli = null!;

    private QMServerGameManager match = null!;
    private MatchAudit audit = null!;
    private ServerBattleConnectionInfo ticket = null!;
    private OrderedDictionary<RequestType, Action> requests = null!;
    private Action[] menuChores = [], tableChores = [];
    private int frame;

    public Siege(ulong seed)
    {
        (this.seed, random) = (seed, new GameRandom(seed, stream: 13));
        (forger, fidget) = (new Forger(random), new Fidget(random));
    }

    public List<string> Faults { get; } = [];

    /// <summary>The frames so far. It may be read from another thread, to see that none of them hangs.</summary>
    public int Progress => Volatile.Read(ref frame);

    private Simulation Simulation => evening.Simulation;

    public Siege Run(int forgeries)
    {
        using (evening = new Evening(seed, new Deployment { Phases = new(8, 3, 12), MatchmakingWait = 2 }))
        {
            try
            {
                Gather();
                Attack(forgeries);
                SeeMatchOut();
            }
            catch (Exception failure)
            {
                // What a world lets through would have ended its process.
                Faults.Add(failure is StuckException ? failure.Message : failure.ToString());
            }

            ReadLogs();
        }

        return this;
    }

    private void Gather()
    {
        (ada, bea, dot, cy) = (evening.Join("Ada"), evening.Join("Bea"), evening.Join("Dot"), evening.JoinRich("Cyril"));
        seated.AddRange(Enumerable.Range(1, 3).Select(number => new Intruder(evening, $"Cheat{number}")));
        customers.AddRange(Enumerable.Range(1, 32).Select(number => new Intruder(evening, $"Pest{number}")));
        Record();
        eli = evening.JoinRich("Eli");
        string[] friends = [cy.Id, eli.Id, .. customers.Take(4).Select(pest => pest.Id)];

        for (int i = 1; i < friends.Length; i++)
            Array.ForEach(friends[..i], other => evening.Befriend(friends[i], other));

        SitDown();

        (requests, menuChores, tableChores) =
            (Chores.Requests(eli.Id, ticket.sessionId), Chores.InMenu(eli.Id, ticket.sessionId), Chores.AtTable(dot.Id));

        foreach (var chore in requests.Values.Concat(menuChores))
        {
            cy.Do(chore);
            Pass();
        }
    }

    private void SitDown()
    {
        ada.World.Bus.ListenNow(MessageType.OnGetBattleServerConnectionInfo, told => ticket = told);
        Array.ForEach([ada, bea, dot], player => player.Do(() => MatchSearch.Open().Begin()));
        seated.ForEach(cheat => cheat.Socket.Poll());
        seated.ForEach(cheat => cheat.GameServer.Send(Search, Delivery.ReliableOrdered));
        ada.WaitUntil(() => ticket is not null, "her ticket");

        var battleServer = evening.Services.Launcher.Running.Single();

        foreach (var cheat in seated)
            cheat.BattleServer = cheat.Socket.Connect(Deployment.Loopback, ticket.port, GreetingAtTable(battleServer, cheat.Id));

        RecordTable(battleServer);
        ada.WaitForCards();
        match = evening.MatchOf(ada);

        // Before anybody buys.
        audit = new MatchAudit(match.World);
    }

    private void Attack(int forgeries)
    {
        // The first half is for what is made once and kept.
        FireUntil(forgeries / 2);
        Scales.Watch(Weighed, () => FireUntil(forgeries * 3 / 4), () => FireUntil(forgeries));
        Faults.AddRange([.. Scales.Swellings, .. audit.Faults]);

        void FireUntil(int count)
        {
            while (Sent < count && Faults.Count == 0)
            {
                Fire(mayCheatsFall: Sent >= forgeries * 0.99);
                Pass();
                CheckSeats();
            }
        }
    }

    /// <summary>One frame, in which the honest go on with what they do.</summary>
    private void Pass()
    {
        Volatile.Write(ref frame, frame + 1);

        foreach (var player in (Player[])[ada, bea])
        {
            if (random.Range(0, 6) == 0 && player.Table is { isEndGame: false } table)
                player.Do(random.Range(0, 8) == 0 ? random.Pick(tableChores) : () => fidget.Act(table));
        }

        if (frame % 5 == 0)
            cy.Do(random.Range(0, 3) == 0 ? random.Pick(menuChores) : random.Pick(requests.Values));

        if (frame % FramesPerSecond == 0)
            KeepGoing();

        long allocated = GC.GetAllocatedBytesForCurrentThread();
        Simulation.Step();
        CheckAppetite(GC.GetAllocatedBytesForCurrentThread() - allocated);

        seated.ForEach(cheat => cheat.Socket.Poll());
        customers.ForEach(pest => pest.Socket.Poll());
        stranger?.Poll();
    }

    /// <summary>Without gold, link or menu, all that follows would be turned away at the door.</summary>
    private void KeepGoing()
    {
        using (match.World.Enter())
        {
            foreach (var seat in seated.Select(SeatOf).Where(seat => seat is { playerGold: < 10, isEndGame: false }))
                seat.playerGold += 20;

            // So rich, the cheats would soon have felled the honest.
            foreach (var player in (Player[])[ada, bea])
                match.GetUserManagerByID(player.Id)?.roundInfo.playerHP = FullHP;
        }

        customers.ForEach(pest => pest.CallAgainIfSentAway());

        // A lie may send him to a table or to the login. And his login is worth lying about, too.
        if (Sent > 0 && frame % (20 * FramesPerSecond) == 0 && (eli.World.Scenes.Active != SceneName.Main_Menu || random.Range(0, 2) == 0))
        {
            eli = evening.Restart(eli);
            CountAtEli();
        }
    }

    /// <summary>The attack is over, and all kings are made frail so that the match soon is.</summary>
    private void SeeMatchOut()
    {
        evening.Kill(eli);
        evening.Kill(dot);
        evening.Kill(cy);
        evening.Stage(ada, _ => match.userManagers.ToList().ForEach(seat => seat.playerHP = Math.Min(seat.playerHP, 1)));

        foreach (var player in (Player[])[ada, bea])
        {
            player.WaitUntil(() => Interlocked.Increment(ref frame) > 0 && player.Sees("ResultDialog"), "her result", seconds: 600);

            if (evening.Services.Account(player.Id)[PFConstants.STAT_TOTAL_MATCHES] is not 1 and int matches)
                Faults.Add($"{player} has been paid for {matches} matches");
        }
    }

    private QMGameManager SeatOf(Intruder cheat) => match.GetUserManagerByID(cheat.Id) ?? throw new StuckException("A cheat has no seat.");
}
