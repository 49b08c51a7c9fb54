using Quellmark.Game.Account;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;
using Quellmark.Simulations.GameServer;
using static Quellmark.Game.Account.PFConstants;
using StoredAccount = Quellmark.LocalServices.Accounts.Account;

namespace Quellmark.Simulations.Services;

/// <summary>Ada at the counter, asking one thing after the other.</summary>
internal sealed class Visit
{
    private readonly List<string> posted = [];

    public Visit(Counter counter)
    {
        (Counter, Client) = (counter, counter.Enrol("Ada"));
        Client.World.Bus.Passing += message =>
        {
            if (message.Sender is VNUBaseReceiveResponse)
                posted.Add(message.Type);
        };
    }

    public Counter Counter { get; }

    public BareClient Client { get; }

    /// <summary>The classes of all that she has asked.</summary>
    public HashSet<Type> Sent { get; } = [];

    public PlayerMeModel Me => Client.Me;

    public StoredAccount Stored => Counter.Services.Account(Client.Id);

    /// <summary>Changes her account, and lets her log in again to see it.</summary>
    public void Has(Action<StoredAccount> change)
    {
        Counter.Services.Change(Client.Id, change);
        Client.LogIn();
        Client.WaitUntil(() => Client.IsConnected, "the game server");
    }

    /// <summary>Another player, who is not there; tells his id.</summary>
    public string Meets(string name, Action<StoredAccount>? prepare = null) => Counter.Services.Running.Enrol(name, prepare);

    /// <summary>For the services alone.</summary>
    public void Waits(int seconds) => Counter.SkipTo(Counter.Now.AddSeconds(seconds));

    /// <param name="change">All that she has more or less of afterwards, as "GO+200 GE-20"; none where chance decides.</param>
    /// <param name="messages">If any, all that the response posts, in their order.</param>
    public R Gets<R>(IVNURequest request, string? change = "", params string[] messages) where R : VNUBaseReceiveResponse, new()
    {
        var before = Stored;
        posted.Clear();
        var response = Ask<R>(request);

        Assert.Equal(ErrorCode.OK, response.ErrorCode);
        Counter.AssertInStep(Client);

        if (change is not null)
            Assert.Equal(change, Difference(before, Stored));

        if (messages.Length > 0)
            Assert.Equal(messages, posted);

        return response;
    }

    public void IsRefused(IVNURequest request, ErrorCode code)
    {
        string? Record() => Counter.Services.Running.Store.Text("SELECT record FROM accounts WHERE id = ?1", Client.Id);
        string? before = Record();

        Assert.Equal(code, Ask<AuthTicketResponse>(request).ErrorCode);
        Assert.Equal(before, Record());
        Counter.AssertInStep(Client);
    }

    /// <summary>She gets exactly what the chest shows, and pays the gems.</summary>
    public void Opens(ChestType type, ChestOpenType way, int cards, int gems = 0)
    {
        var before = Stored;
        var chest = Gets<OpenChestResponse>(new OpenChestRequest(type, way), change: null).Contents;
        var after = Stored;

        Assert.Equal(((int)type, cards), (chest.chestType, chest.itemsReward!.Count));
        Assert.Equal(before.Holds(GEM) - gems + chest.gemReward, after.Holds(GEM));
        Assert.Equal(before.Holds(GOLD) + chest.numGoldEachReward!.Sum(), after.Holds(GOLD));
        Assert.Equal([MessageType.OnOpenChest, .. Enumerable.Repeat<string>(MessageType.OnGrantNewItem, cards)], posted.Take(cards + 1));

        foreach (var same in chest.itemsReward.GroupBy(card => card.id!))
            Assert.Equal(before.Holds(same.Key) + same.Sum(card => card.UsesAdded), after.Holds(same.Key));
    }

    /// <summary>She is seated, with a double for a battle server.</summary>
    public BattleServerDouble Plays(IVNURequest request)
    {
        var services = Counter.Services;
        services.Launcher.Program = (world, arguments) => world.Set(new BattleServerDouble(world, arguments));
        Gets<MatchMakingResponse>(request);
        Client.WaitUntil(() => services.Running.Matches.IsPlaying(Client.Id), "her table");
        return services.Launcher.Running[^1].Find<BattleServerDouble>()!;
    }

    /// <summary>Her king falls, and she claims what she has been paid for that.</summary>
    public BattleRewardData Ends(BattleServerDouble match, int place)
    {
        match.Report(Client, place, standing: place - 1);
        Counter.Simulation.Run(0.2);
        return Gets<ClaimBattleRewardResponse>(new ClaimBattleRewardRequest(match.Id)).rewardData;
    }

    private R Ask<R>(IVNURequest request) where R : VNUBaseReceiveResponse, new()
    {
        Sent.Add(request.GetType());
        return Counter.Ask<R>(Client, request);
    }

    private string Difference(StoredAccount before, StoredAccount after) => Client.Ask(() => string.Join(' ',
        from id in Catalog.Currencies.Concat(Catalog.Items.Select(item => item.Id))
        where after.Holds(id) != before.Holds(id)
        select $"{id}{after.Holds(id) - before.Holds(id):+0;-0}"));
}
