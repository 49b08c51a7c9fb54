using Quellmark.Client;
using Quellmark.Client.UI;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.NetClient;

namespace Quellmark.Harness;

/// <summary>Where players meet: a simulated <see cref="Evening"/>, or real processes and sockets.</summary>
public abstract class Venue : IDisposable
{
    protected Venue() => Turns = new Turns(() => Step());

    /// <summary>For players who act at the same time.</summary>
    public Turns Turns { get; }

    /// <summary>Of every player's window, in pixels.</summary>
    public (int Width, int Height) WindowSize { get; set; } = (540, 960);

    /// <summary>What any of the programs has logged as an error; a healthy evening has nothing here.</summary>
    public abstract IReadOnlyList<string> Errors { get; }

    /// <summary>The <see cref="Player.Forbearance"/> of all who come.</summary>
    protected virtual double Forbearance => 1;

    /// <summary>Somebody who starts the game for the first time, in front of its first scene. The tutorial waits for him.</summary>
    public Player Newcomer(string name, Action<World>? equip = null) => Start(name, equip, hasTutorial: true);

    /// <summary>The same for somebody whom the login leads straight to the menu.</summary>
    /// <param name="equip">Gives his machine what it has besides, such as <see cref="Phone.PutUnder"/>.</param>
    public Player Arrive(string name, Action<World>? equip = null) => Start(name, equip, hasTutorial: false);

    /// <summary>A whole client: logged in under this name, in the menu, with the game server connected.</summary>
    public Player Join(string name, Action<World>? equip = null)
    {
        var player = Arrive(name, equip);

        player.WaitUntil(() => VNNetClient.Instance!.Get<GameAuthen>() is { LoadedPlayerData: true }, "his account");
        player.Do(() => BackEnd.Instance.Call(
            BackEndCalls.UpdateDisplayName, new(name), named => VNPlayersManager.PlayerMe!.Nickname = named.Name, error: _ => { }));

        player.WaitForMenu();
        return player;
    }

    /// <summary>A client without scenes or account, for what can be shown alone.</summary>
    /// <param name="show">Puts it on the display.</param>
    /// <param name="dialogs">In place of the game's.</param>
    public Player Peek(Action<World>? show = null, IEnumerable<UIDialogController>? dialogs = null) => Seat(StartClient("guest", world =>
    {
        ClientProgram.Furnish(world, dialogs ?? Dialogs.All);
        show?.Invoke(world);
    }));

    /// <summary>One frame of every program, of the usual length unless one is given.</summary>
    public abstract void Step(float? seconds = null);

    public abstract void Dispose();

    /// <summary>Makes a world that this venue steps, and runs the program's start within it.</summary>
    protected abstract World StartClient(string name, Action<World> program);

    protected Player Seat(World client)
    {
        var player = new Player(client, Turns.PassFrames) { Forbearance = Forbearance };
        player.Resize(WindowSize.Width, WindowSize.Height);
        return player;
    }

    private Player Start(string name, Action<World>? equip, bool hasTutorial) => Seat(StartClient(name, world =>
    {
        equip?.Invoke(world);
        ClientProgram.Start(world, hasTutorial);
    }));
}
