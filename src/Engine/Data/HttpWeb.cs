#pragma warning disable RS0030 // This is the service that owns the connections to web servers.

using System.Collections.Concurrent;

namespace Quellmark.Engine;

/// <summary>Requests over HTTP. The answers wait here until the frame asks for them.</summary>
public sealed class HttpWeb : IWebLink, IDisposable
{
    // Made with the first request: a program that shows something first should not wait for it. It calls the game's own services alone,
    // often on this very machine, and a proxy for the web would not find them.
    private readonly Lazy<HttpClient> client =
        new(() => new HttpClient(new SocketsHttpHandler { UseProxy = false }) { Timeout = Timeout.InfiniteTimeSpan });
    private readonly ConcurrentQueue<(WebRequest, WebAnswer)> answers = [];

    public void Send(WebRequest request, float timeLimit) => _ = Ask(request, TimeSpan.FromSeconds(timeLimit));

    public bool TryReceive(out (WebRequest Request, WebAnswer Answer) next) => answers.TryDequeue(out next);

    public void Dispose()
    {
        if (client.IsValueCreated)
            client.Value.Dispose();
    }

    private async Task Ask(WebRequest request, TimeSpan timeLimit)
    {
        try
        {
            using var limit = new CancellationTokenSource(timeLimit);
            using var message = new HttpRequestMessage(new HttpMethod(request.Method), request.Address);

            if (request.Form is not null)
                message.Content = new FormUrlEncodedContent(request.Form);

            if (request.ContentType is not null)
                message.Content?.Headers.ContentType = new(request.ContentType);

            using var response = await client.Value.SendAsync(message, HttpCompletionOption.ResponseHeadersRead, limit.Token);
            await response.Content.LoadIntoBufferAsync(request.MostBytes, limit.Token);
            byte[] body = await response.Content.ReadAsByteArrayAsync(limit.Token);
            long length = response.Content.Headers.ContentLength ?? body.Length;
            answers.Enqueue((request, new WebAnswer((int)response.StatusCode, body) { Length = length }));
        }
        catch (OperationCanceledException)
        {
            answers.Enqueue((request, WebAnswer.TimedOut));
        }
        catch (Exception failure)
            when (failure is HttpRequestException or IOException or InvalidOperationException or UriFormatException
                or NotSupportedException)
        {
            answers.Enqueue((request, WebAnswer.Failed(failure.Message)));
        }
    }
}
