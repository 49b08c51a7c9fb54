using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Harness;

/// <summary>A client of links and an account, without a screen: for what no hand would send, and for many at once.</summary>
/// <param name="runUntil">Steps all programs until something holds, for at most so many seconds; false when it never did.</param>
public sealed class BareClient(World world, Func<Func<bool>, double, bool> runUntil) : Participant
{
    public override World World => world;

    public VNNetClient Link => Ask(() => VNNetClient.Instance!);

    public PlayerMeModel Me => Ask(() => VNPlayersManager.PlayerMe!);

    public string Id => Link.PlayFabId;

    public GameAuthen Login => Link.Get<GameAuthen>()!;

    public bool IsConnected => Link.IsConnectedServerAPI;

    /// <summary>What a screen would have shown.</summary>
    public NotedPrompts Shown => world.Get<NotedPrompts>();

    /// <summary>One that is logged in under this name, in the menu, with the game server connected.</summary>
    public static BareClient Join(Simulation simulation, string name) =>
        new BareClient(simulation.Add(name, Start), simulation.RunUntil).LoggedIn();

    /// <summary>Makes a bare client of a world, which begins to log in with this id.</summary>
    public static BareClient As(string loginId, World world, Func<Func<bool>, double, bool> runUntil)
    {
        world.Preferences.Set(SaveTag.CustomUID, loginId);
        Start(world);
        return new BareClient(world, runUntil);
    }

    /// <summary>The program: it logs in by itself, and its scenes are empty.</summary>
    public static void Start(World world)
    {
        using var _ = world.Enter();
        Languages.Speak(world, Languages.Written);
        world.Set<Prompts>(world.Get<NotedPrompts>());

        foreach (string scene in (string[])[SceneName.Login, SceneName.Main_Menu, SceneName.Battle])
            world.Scenes.Register(scene, _ => { });

        QMBattleClient.FollowTickets(world);
        var login = GameAuthen.Begin();
        QMDataManager.InitOnLaunch();
        login.LoginWithUID();
    }

    /// <summary>Waits for the login, and takes the world's name.</summary>
    public BareClient LoggedIn()
    {
        WaitUntil(() => Link.IsConnectedServerAPI && world.Scenes.Active == SceneName.Main_Menu, "the game server");
        bool isNamed = false;
        Do(() => BackEnd.Instance.Call(BackEndCalls.UpdateDisplayName, new(world.Name), _ => isNamed = true, _ => isNamed = true));
        WaitUntil(() => isNamed, "his name");
        return this;
    }

    /// <summary>Begins anew, which brings the whole account again.</summary>
    public void LogIn() => Do(() => GameAuthen.Begin().LoginWithUID());

    /// <summary>From now on he goes to a match that is found, as a menu does. Without this he only gets its ticket.</summary>
    public void FollowTickets() => Do(() => new SceneObject().Add<MatchMakeConnectHandler>());

    /// <summary>Sends a request and waits for what comes of it.</summary>
    public R Send<R>(IVNURequest request) where R : VNUBaseReceiveResponse, new()
    {
        R? answer = null;
        var type = request.GetRequestType();

        // The program asks by itself, too: after a long frame, whether its match goes on. A second request of a type is never sent.
        WaitUntil(() => !Link.IsProcessingRequest(type), $"its own {type}");

        if (!Ask(() => Link.Request<R>(request, (response, _, _) => answer = response)))
            throw new InvalidOperationException($"{world} could not send {type}.");

        WaitUntil(() => answer is not null, $"the answer to {type}");
        return answer!;
    }

    /// <summary>From now on, what comes with each message of a type on his bus.</summary>
    public List<T> Hear<T>(MessageType<T> type)
    {
        List<T> heard = [];
        world.Bus.ListenNow(type, heard.Add);
        return heard;
    }

    public void WaitUntil(Func<bool> isThere, string what, double seconds = 30)
    {
        if (!runUntil(() => Ask(isThere), seconds))
            throw new StuckException($"{world} has waited {seconds} s in vain for {what}.");
    }
}
