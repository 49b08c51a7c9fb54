using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;
using Quellmark.Engine;

namespace Quellmark.LocalServices.Web;

/// <summary>The real web port. Its threads read requests and write answers; in between each waits for the world's next frame.</summary>
public sealed class WebListener : IDisposable
{
    private const int MostConnections = 4096;

    private readonly ConcurrentQueue<(WebCall Call, TaskCompletionSource<WebReply> Reply)> waiting = [];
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
            kestrel.Limits.MaxConcurrentConnections = MostConnections;
            kestrel.Listen(address, port);

            // The battle servers always call the loopback address.
            if (!address.Equals(IPAddress.Any) && !address.Equals(IPAddress.Loopback))
                kestrel.Listen(IPAddress.Loopback, port);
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

    private async Task Serve(HttpContext context)
    {
        var request = context.Request;
        WebReply reply;

        try
        {
            // Every body is read as a form: the match log's posts call theirs JSON.
            using var reader = new FormReader(request.Body);
            var form = (await reader.ReadFormAsync()).ToDictionary(field => field.Key, field => field.Value[0] ?? "");
            var call = new WebCall(request.Method, request.Path.Value ?? "/", form, context.Connection.RemoteIpAddress!, request.Host.Host);
            var answered = new TaskCompletionSource<WebReply>(TaskCreationOptions.RunContinuationsAsynchronously);

            waiting.Enqueue((call, answered));
            reply = await answered.Task.WaitAsync(context.RequestAborted);
        }
        catch (InvalidDataException)
        {
            reply = WebReply.Only(HttpStatusCode.BadRequest);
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
