using System.Net;
using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.LocalServices.AccountService;
using Quellmark.LocalServices.Assets;
using Quellmark.LocalServices.Requests;
using Quellmark.LocalServices.GameServer;
using Quellmark.LocalServices.Storage;
using Quellmark.LocalServices.Web;

namespace Quellmark.LocalServices;

/// <summary>The outside parties of the game in one world.</summary>
public static class ServicesProgram
{
    /// <summary>
    /// Builds the services. Whoever runs the world gives it its <see cref="Store"/> before (without one nothing outlasts the world), and
    /// afterwards brings web requests to <see cref="Services.Web"/>.
    /// </summary>
    public static Services Start(World world)
    {
        using var _ = world.Enter();
        var services = world.Set(new Services(world, world.Find<Store>() ?? world.Set(Store.InMemory())));

        services.Web.Get(WebPaths.Ping + "*", call =>
        {
            if (call.Path != WebPaths.Ping && call.Name != services.Deployment.ServicesMark)
                return WebReply.Only(HttpStatusCode.NotFound);

            // What another user won here would stay here, and his match would end when the first one logs off.
            if (services.IsForOneUser && call.Query.Length > 0 && call.Query != Deployment.AsUser)
                return services.Lifetime.IsNeeded ? WebReply.Text(ServicesWatcher.Taken) : WebReply.Only(HttpStatusCode.NotFound);

            services.Lifetime.Touch();
            return WebReply.Text(ServicesWatcher.Greeting);
        });

        AccountCalls.Open(services);
        NewsPages.Open(services);
        AssetHost.Open(services);
        AccountRequests.Open(services.Link.Requests);
        MeetingPlace.Open(services);
        services.Link.Open();
        return services;
    }
}
