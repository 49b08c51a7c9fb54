using Quellmark.Engine;
using Quellmark.Game;
using Quellmark.Game.Account;
using Quellmark.Game.BattleLink;
using Quellmark.Game.Core;
using Quellmark.Game.Match;
using Quellmark.Game.MessageBox;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;
using Quellmark.LocalServices.Content;

namespace Quellmark.Harness;

/// <summary>
/// A client with its real links and game manager, and no screen: its menu and its battle scene hold only what the rules need.
/// It keeps what it is told, across restarts too.
/// </summary>
public sealed class LinkedPlayer(string id) : Participant
{
    private readonly NotedPrompts shown = new();
    private readonly List<BattleRewardData> paidInMenu = [];
    private World running = null!;

    public string Id => id;

    /// <summary>The program that runs, or ran last.</summary>
    public override World World => running;

    /// <summary>None outside the battle scene.</summary>
    public QMGameManager? Table => Ask(() => QMGameManager.clientMeInstance);

    public QMBattleClient? Link => Ask(() => QMBattleClient.Instance);

    /// <summary>Every difference that the link has found between table and seat, and put right.</summary>
    public List<string> Mended { get; } = [];

    public List<MessageItem> Boxes => shown.Messages;

    public List<string> Toasts => shown.Lines;

    /// <summary>From the result dialog, or from the menu for a match that ended without him.</summary>
    public List<BattleRewardData> Rewards => [.. shown.Dialogs.Select(dialog => (BattleRewardData)dialog.Parameter!), .. paidInMenu];

    public List<DataMessageChat> Heard { get; } = [];

    public void Do(Action<QMGameManager> action) =>
        Do(() => action(Table ?? throw new InvalidOperationException($"{id} is not at a table.")));

    /// <summary>Says something to the battle server of which his own table knows nothing.</summary>
    public void Send(IVNUMessageSender message) => Do(_ => Link!.SendMessageToBattleServer(message));

    /// <summary>Closes the newest message box.</summary>
    public void Answer(DialogResult answer)
    {
        var box = Boxes[^1];
        Boxes.Remove(box);
        Ask(() => box.callback!(answer));
    }

    /// <summary>Gives any client without a screen a menu and a table.</summary>
    /// <param name="mended">Hears what its link puts right.</param>
    public static void RegisterScenes(World world, Action<string> mended)
    {
        world.Scenes.Register(SceneName.Main_Menu, _ =>
        {
            var menu = new SceneObject("Menu");
            menu.Add<MatchMakeConnectHandler>();
            menu.Add<LastBattle>();
        });

        world.Scenes.Register(SceneName.Battle, _ =>
        {
            Seats.Build(world, MessageType.DefaultQMGameManager, SeatRole.Own);
            QMBattleClient.Instance!.Sync.Mended += mended;
        });
    }

    internal void Start(World world)
    {
        running = world;
        Boxes.Clear();
        world.Set<Prompts>(shown);
        world.Bus.ListenNow(MessageType.OnRewardBattle, paidInMenu.Add);
        world.Bus.ListenNow(MessageType.UIReceiveChatFromGameManager, Heard.Add);
        RegisterScenes(world, Mended.Add);
        world.Scenes.Load(SceneName.Main_Menu);
        VNPlayersManager.Instance.CreatePlayerMe(id, id).KingIdEquipped = Catalog.OfNewcomer(PFConstants.CLASS_KING).Number;

        var netClient = VNNetClient.Install();
        QMBattleClient.FollowTickets(world);
        (netClient.PlayFabId, netClient.SessionTicket) = (id, "ticket");
        (netClient.host, netClient.port) = (Deployment.Loopback, world.Get<Deployment>().GamePort);

        // He has no login to go back to.
        netClient.Get<NetworkConnectionHelper>()!.maxAttemptRetry = int.MaxValue;
        netClient.ConnectServerAPI(fromLogin: true);
    }
}
