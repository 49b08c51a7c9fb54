/*
 * Builds the parts that serve one world and holds them, so that a part given this object reaches
 * the others through it. ServicesProgram.Start makes it, puts it into the world, and only then
 * opens the routes and the link.
 */
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Accounts;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Matches;
using Quellmark.LocalServices.MatchLog;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;

namespace Quellmark.LocalServices;

/// <summary>What the rooms of this house share.</summary>
public sealed class Services
{
    internal Services(World world, Store store)
    {
        World = world;
        Store = store;
        Web = new WebRoutes(world, store);
        Lifetime = new Lifetime(world);
        Accounts = new AccountBook(world, store);
        Logins = new Logins(world.Clock, store);
        Friends = new Friends(world.Clock, store);
        // From here on some parts receive this object half built. While the constructor of
        // GameLink runs, Midnight, Matches and MatchLog are still null, so it can use only what is
        // assigned above.
        Link = new GameLink(this);
        Midnight = new Midnight(this);
        Matches = new MatchBook(this);
        MatchLog = new MatchLogBook(world.Log, world.Clock, store);
    }

    public World World { get; }

    public Store Store { get; }

    public WebRoutes Web { get; }

    public Lifetime Lifetime { get; }

    public AccountBook Accounts { get; }

    public Logins Logins { get; }

    public Friends Friends { get; }

    public GameLink Link { get; }

    internal Midnight Midnight { get; }

    public MatchBook Matches { get; }

    public MatchLogBook MatchLog { get; }

    /// <summary>
    /// Looked up at each reading, so a Deployment that is set after the constructor has run is
    /// found too.
    /// </summary>
    public Deployment Deployment => World.Get<Deployment>();

    public DateTime Now => World.Clock.Utc;

    /// <summary>A client has started them, and they end with its user's session.</summary>
    public bool IsForOneUser { get; set; }

    /// <summary>Whoever logs in is told to come back later.</summary>
    public bool IsUnderMaintenance { get; set; }
}
