using Quellmark.Game;
using Quellmark.Game.Match;
using Quellmark.Game.NetClient;
using Quellmark.Game.Wire;

namespace Quellmark.Tour;

/// <summary>A screen, a dialog or a telling state that is worth a picture.</summary>
/// <param name="Reach">Leads there from the station before.</param>
public sealed record Station(string Name, Action Reach)
{
    /// <summary>Seconds between arriving and the picture, in which things slide to their places.</summary>
    public double Settles { get; init; } = 0.8;

    /// <summary>The way here breaks something on purpose, so errors in a log are no flaw.</summary>
    public bool ExpectsErrors { get; init; }

    /// <summary>The dialogs that this account cannot reach: the station shows what it meets instead.</summary>
    public IReadOnlyList<UIDialogName> InPlaceOf { get; init; } = [];
}

/// <summary>
/// The stations of one area, each reached from the one before; every route begins on an evening of its own. A new one is a class in
/// the folder Routes, and nothing else: "ShopRoute" is walked as "shop".
/// </summary>
public abstract class Route
{
    public string Area => GetType().Name[..^nameof(Route).Length].ToLowerInvariant();

    public virtual string Name => Area;

    public abstract IReadOnlyList<Station> Stations { get; }

    /// <summary>Whose screen the pictures show. The first station seats him: <c>Player = Venue.Join("Ada")</c>.</summary>
    public Player Player { get; protected set; } = null!;

    public Venue Venue { get; set; } = null!;

    /// <summary>For stations that cut cables or look into a server. Among real processes the route ends before them.</summary>
    protected Evening Evening => Venue as Evening ?? throw new NotSupportedException("needs the simulation");

    public static IEnumerable<Route> All() =>
        from type in typeof(Route).Assembly.GetTypes()
        where type.IsSubclassOf(typeof(Route)) && !type.IsAbstract
        orderby type.Name
        from route in ((Route)Activator.CreateInstance(type)!).Walks()
        select route;

    protected virtual Route[] Walks() => [this];

    /// <summary>In a match: one of the others says this, or it has happened to him.</summary>
    protected void Hear(EMessageChatType kind, string data) => Player.Do(() => Player.World.Bus.Post(
        this, MessageType.ServerSendChatToClient, new DataMessageChat(kind, VNPlayersManager.Instance.otherPlayers.Keys.First(), data),
        Player.Table.MessageFilter));
}
