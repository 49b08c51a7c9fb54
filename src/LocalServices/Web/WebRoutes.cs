using System.Net;
using Quellmark.Engine;
using Quellmark.LocalServices.Storage;

namespace Quellmark.LocalServices.Web;

/// <summary>Who answers which path. Each request is one transaction, and one that fails costs itself and nothing else.</summary>
public sealed class WebRoutes(World world, Store store)
{
    /// <summary>In bytes. The longest honest body, the start of a match for its log, has a fifth of it.</summary>
    public const int LargestBody = 64 * 1024;

    private readonly List<(string Method, string Path, Func<WebCall, WebReply> Answer)> routes = [];
    private readonly RateLimit<IPAddress> rate = new(world.Clock, perSecond: 20, burst: 200);

    /// <summary>Answers GET and HEAD. A path that ends with "*" stands for all that begin so.</summary>
    public void Get(string path, Func<WebCall, WebReply> answer) => routes.Add(("GET", path, answer));

    /// <summary>Answers a posted form. A path that ends with "*" stands for all that begin so.</summary>
    public void Post(string path, Func<WebCall, WebReply> answer) => routes.Add(("POST", path, answer));

    public WebReply Answer(WebCall call)
    {
        // The machine's own programs are many behind one address, and whoever runs them could as well end the services.
        if (!call.IsFromThisMachine && !rate.Allows(call.From))
            return WebReply.Only(HttpStatusCode.TooManyRequests);

        string method = call.Method == "HEAD" ? "GET" : call.Method;
        var route = routes.Find(route => route.Method == method && Leads(route.Path, call.Path));
        var reply = WebReply.Only(HttpStatusCode.NotFound);

        if (route.Answer is null)
            return reply;

        using var _ = world.Enter();

        try
        {
            store.Transaction(() => reply = route.Answer(call));
            return store.TrySync() ? reply : WebReply.Only(HttpStatusCode.InternalServerError);
        }
        catch (Exception failure)
        {
            world.Log.Failure(route.Path, failure);
            return WebReply.Only(HttpStatusCode.InternalServerError);
        }
    }

    /// <summary>Answers a request that has come over a simulated web, from <paramref name="from"/> or from this machine.</summary>
    public WebAnswer Answer(Engine.WebRequest request, IPAddress? from = null)
    {
        var address = new Uri(request.Address);
        var form = request.Form ?? new Dictionary<string, string>();

        var reply = form.Sum(field => field.Key.Length + field.Value.Length) > LargestBody
            ? WebReply.Only(HttpStatusCode.RequestEntityTooLarge)
            : Answer(new WebCall(request.Method, address.AbsolutePath, form, from ?? IPAddress.Loopback, address.Host)
            {
                Query = address.Query,
            });

        return new WebAnswer((int)reply.Status, reply.Body);
    }

    private static bool Leads(string route, string path) =>
        route.EndsWith('*') ? path.AsSpan().StartsWith(route.AsSpan(..^1)) : path == route;
}
