using System.Text.Json;
using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.NetClient;

/// <summary>
/// Posts forms one at a time, in the order in which they were given: a service never hears of a match's end before its
/// beginning. Every request gets exactly one answer, at the latest when its time is up; none is tried again.
/// </summary>
public sealed class HttpRequestManager : Singleton<HttpRequestManager>
{
    // The services read the body as a form, although this is what they are told.
    private const string ContentType = "application/json";

    private readonly World world = World.Current;

    // Its head is the one in flight.
    private readonly Queue<HttpRequestUnit> queueNetworkMessageUnit = [];

    /// <summary>Nothing waits, and nothing is under way.</summary>
    public bool IsIdle => queueNetworkMessageUnit.Count == 0;

    /// <param name="host">The address before the request's path; without one, that of the match log.</param>
    public void SendRequest<TResponse>(HttpRequestBase request, Action<TResponse>? callback = null, string? host = null)
        where TResponse : HttpResponseBase, new()
    {
        string address = $"{(string.IsNullOrEmpty(host) ? world.Get<Deployment>().MatchLogAddress : host)}/{request.path}";
        queueNetworkMessageUnit.Enqueue(new(address, request, answer => callback?.Invoke(Read<TResponse>(answer))));

        if (queueNetworkMessageUnit.Count == 1)
            SendHead();
    }

    /// <summary>Forgets all requests; their callbacks never run.</summary>
    public void Clear() => queueNetworkMessageUnit.Clear();

    private void SendHead()
    {
        if (!queueNetworkMessageUnit.TryPeek(out var unit))
            return;

        int timeLimit = world.Get<Deployment>().WebTimeout;
        world.Web.Post(unit.Address, unit.requestData.GetData(), answer => OnAnswer(unit, answer), timeLimit, ContentType);
    }

    private void OnAnswer(HttpRequestUnit unit, WebAnswer answer)
    {
        if (!queueNetworkMessageUnit.TryPeek(out var head) || !ReferenceEquals(head, unit))
            return;

        // The queue moves on first, so that a callback which fails does not hold it up.
        queueNetworkMessageUnit.Dequeue();
        SendHead();
        unit.Deliver(answer);
    }

    private TResponse Read<TResponse>(WebAnswer answer) where TResponse : HttpResponseBase, new()
    {
        if (!answer.IsSuccess || answer.Body.Length == 0)
            return new TResponse { error = HttpResponseBase.NoAnswer };

        try
        {
            var response = MatchLogJson.Read<TResponse>(answer.Text);

            if (response.error != 0)
                world.Log.Warning($"Response with error {response.error}");

            return response;
        }
        catch (JsonException failure)
        {
            world.Log.Error($"Error at HttpResponse:{failure.Message}");
            return new TResponse { error = HttpResponseBase.Unreadable };
        }
    }

    private sealed record HttpRequestUnit(string Address, HttpRequestBase requestData, Action<WebAnswer> Deliver);
}
