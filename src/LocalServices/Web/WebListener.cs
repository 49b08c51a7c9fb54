using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Connections;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Quellmark.Engine;

namespace Quellmark.LocalServices.Web;

/// <summary>The real web port. Its threads read requests and write answers; in between each waits for the world's next frame.</summary>
public sealed class WebListener : IDisposable
{
    private const int MostConnections = 4096;

    /// <summary>A household of friends behind one router needs a quarter of these.</summary>
    private const int MostFromOneAddress = 64;

    /// <summary>This machine runs the battle servers, and perhaps many clients.</summary>
    private const int MostFromThisMachine = MostConnections / 2;

    /// <summary>For all of a request's head, and again for all of its body.</summary>
    private static readonly TimeSpan longestReading = TimeSpan.FromSeconds(10);

    private readonly ConcurrentQueue<(WebCall Call, TaskCompletionSource<WebReply> Reply)> waiting = [];
    private readonly ConcurrentDictionary<IPAddress, int> connections = [];
    private readonly WebApplication server;

    /// <exception cref="CannotRunException">The port cannot be had.</exception>
    public WebListener(IPAddress address, int port)
    {
        var builder = WebApplication.CreateEmptyBuilder(new WebApplicationOptions());
        builder.Services.AddSingleton<IHostLifetime, NoSignals>();

        builder.WebHost.UseKestrelCore().ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = WebRoutes.LargestBody;
            kestrel.Limits.MaxRequestBufferSize = WebRoutes.LargestBody;
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
            kestrel.Limits.RequestHeadersTimeout = longestReading;
            kestrel.Listen(address, port, Share);

            // The battle servers always call the loopback address.
            if (!address.Equals(IPAddress.Any) && !address.Equals(IPAddress.Loopback))
                kestrel.Listen(IPAddress.Loopback, port, Share);
        });

        server = builder.Build();
        server.Run(Serve);

        try
        {
            server.Start();
        }
        catch (Exception failure) when (failure is IOException or SocketException)
        {
            Dispose();
            throw new CannotRunException($"The web port {port} of {address} is taken or forbidden; --ports chooses others.", failure);
        }
    }

    /// <summary>Answers what has come so far. What comes meanwhile waits, so that a flood does not hold the frame.</summary>
    public void AnswerWaiting(WebRoutes routes)
    {
        for (int left = waiting.Count; left > 0 && waiting.TryDequeue(out var next); left--)
            next.Reply.SetResult(routes.Answer(next.Call));
    }

    public void Dispose() => ((IDisposable)server).Dispose();

    /// <summary>
    /// Whether a page in somebody's browser asks by itself. It may be anybody's page, and it reaches this port from inside the house. Our
    /// own programs send no such header, and a page that a player opens is navigated to. A name that only leads to this machine and is not
    /// its own belongs to such a page as well.
    /// </summary>
    private static bool IsFromPage(HttpRequest request)
    {
        string host = request.Host.Host;
        bool isForThisMachine = IPAddress.IsLoopback(request.HttpContext.Connection.RemoteIpAddress!);

        return request.Headers.Origin.Count > 0
            || request.Headers.TryGetValue("Sec-Fetch-Mode", out var mode) && mode != "navigate"
            || isForThisMachine && !IPAddress.TryParse(host, out _) && !IsOwnName(host);
    }

    // A network may add its own name to the machine's, but whoever owns a domain can put "localhost" before it.
    private static bool IsOwnName(string host) =>
        host.Equals("localhost", StringComparison.OrdinalIgnoreCase)
        || host.Split('.')[0].Equals(Environment.MachineName, StringComparison.OrdinalIgnoreCase);

    /// <summary>Nobody takes the connections of all others.</summary>
    private void Share(ListenOptions port) => port.Use(next => async connection =>
    {
        var from = ((IPEndPoint)connection.RemoteEndPoint!).Address;
        int most = IPAddress.IsLoopback(from) ? MostFromThisMachine : MostFromOneAddress;

        try
        {
            if (connections.AddOrUpdate(from, 1, (_, count) => count + 1) <= most)
                await next(connection);
            else
                connection.Abort();
        }
        finally
        {
            // The last one takes the entry with it.
            if (connections.AddOrUpdate(from, 0, (_, count) => count - 1) == 0)
                connections.TryRemove(new(from, 0));
        }
    });

    private async Task Serve(HttpContext context)
    {
        var request = context.Request;
        WebReply reply;

        if (IsFromPage(request))
        {
            context.Response.StatusCode = (int)HttpStatusCode.Forbidden;
            return;
        }

        try
        {
            using var limit = CancellationTokenSource.CreateLinkedTokenSource(context.RequestAborted);
            limit.CancelAfter(longestReading);

            using var body = new MemoryStream();
            await request.Body.CopyToAsync(body, limit.Token);

            // Every body is read as a form: the match log's posts call theirs JSON.
            using var reader = new FormReader(Encoding.UTF8.GetString(body.GetBuffer(), 0, (int)body.Length));
            var form = reader.ReadForm().ToDictionary(field => field.Key, field => field.Value[0] ?? "");
            var call = new WebCall(request.Method, request.Path.Value ?? "/", form, context.Connection.RemoteIpAddress!, request.Host.Host)
            {
                Query = request.QueryString.Value ?? "",
            };
            var answered = new TaskCompletionSource<WebReply>(TaskCreationOptions.RunContinuationsAsynchronously);

            waiting.Enqueue((call, answered));
            reply = await answered.Task.WaitAsync(context.RequestAborted);
        }
        catch (InvalidDataException)
        {
            reply = WebReply.Only(HttpStatusCode.BadRequest);
        }
        catch (OperationCanceledException)
        {
            context.Abort();
            return;
        }

        context.Response.StatusCode = (int)reply.Status;
        context.Response.ContentType = reply.ContentType;
        context.Response.ContentLength = reply.Body.Length;

        if (!HttpMethods.IsHead(request.Method))
            await context.Response.Body.WriteAsync(reply.Body);
    }

    /// <summary>The program's host hears the signals; the web server would otherwise swallow them.</summary>
    private sealed class NoSignals : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}
