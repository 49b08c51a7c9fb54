using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using Quellmark.Engine;
using Quellmark.Game.Core;
using Quellmark.LocalServices.Web;

namespace Quellmark.LocalServices;

/// <summary>
/// Services with another folder, and so with other accounts, that have the ports. Those of one folder know each other by its lock.
/// </summary>
internal static class Neighbours
{
    private const string ByHand = "hand";

    private static readonly TimeSpan patience = TimeSpan.FromSeconds(10), pause = TimeSpan.FromMilliseconds(50);

    /// <summary>
    /// Lets others have the ports: services that a client has started go for those that somebody starts by hand, and when nobody plays.
    /// </summary>
    public static void Heed(Services services, bool isForClients) => services.Web.Post(WebPaths.MakeWay, call =>
    {
        if (!call.IsFromThisMachine)
            return WebReply.Only(HttpStatusCode.Forbidden);

        bool isLeaving = isForClients && (call[ByHand] == bool.TrueString || !services.Lifetime.IsNeeded);

        // The answer has to leave before the program ends.
        if (isLeaving)
            services.World.Routines.Start(Wait.RealSeconds(0.2f).Then(services.World.Quit), services);

        return WebReply.Text(services.Deployment.ServicesFolder) with { Status = isLeaving ? HttpStatusCode.OK : HttpStatusCode.Conflict };
    });

    /// <summary>Asks the services that have the ports to end. Gives their folder; none when nobody was there.</summary>
    /// <exception cref="CannotRunException">They go on.</exception>
    public static string? AskToLeave(Deployment deployment, bool isForClients)
    {
        using var client = new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = patience };

        try
        {
            var (status, folder) = Ask();

            // A client that was closed a moment ago still counts.
            for (var watch = Stopwatch.StartNew(); status == HttpStatusCode.Conflict && isForClients && watch.Elapsed < patience;)
            {
                Thread.Sleep(pause);
                (status, folder) = Ask();
            }

            if (status == HttpStatusCode.Conflict)
            {
                throw new CannotRunException(
                    $"The services that run here have other accounts, those in {folder}. End them first, or choose other ports with --ports.");
            }

            if (status != HttpStatusCode.OK)
                return null;

            SpinWait.SpinUntil(() => IsFree(deployment.GamePort), patience);
            return folder;
        }
        catch (AggregateException failure) when (failure.InnerException is HttpRequestException or OperationCanceledException)
        {
            // No services answer. If another program has the port, the attempt to open it will say so.
            return null;
        }

        (HttpStatusCode Status, string Folder) Ask()
        {
            var question = new FormUrlEncodedContent([new(ByHand, $"{!isForClients}")]);
            using var answer = client.PostAsync($"http://{Deployment.Loopback}:{deployment.WebPort}{WebPaths.MakeWay}", question).Result;
            return (answer.StatusCode, answer.Content.ReadAsStringAsync().Result);
        }
    }

    private static bool IsFree(int port)
    {
        try
        {
            using var probe = new UdpClient(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            Thread.Sleep(pause);
            return false;
        }
    }
}
