using Quellmark.Engine;
using Quellmark.Engine.Net;

namespace Quellmark.Harness;

/// <summary>
/// The web as one program reaches it over its cable. Request and answer each take as long as a reliable message does, and an answer that
/// finds the cable pulled is lost: its asker waits until his time is up, although the server has done what he asked.
/// </summary>
internal sealed class SlowWeb(MemoryWeb web, MemoryNetwork network, MemoryTransport cable) : IWebLink
{
    private readonly List<Trip> trips = [];

    public void Send(WebRequest request, float timeLimit)
    {
        var trip = new Trip(request, network.Now + timeLimit) { Due = cable.IsCut ? network.Now : network.Arrival(isReliable: true) };
        trips.Add(trip);

        if (trip.Due <= network.Now)
            ReachServer(trip);
    }

    public bool TryReceive(out (WebRequest Request, WebAnswer Answer) next)
    {
        for (int i = 0; i < trips.Count; i++)
        {
            if (trips[i] is { Answer: null } setOut && setOut.Due <= network.Now)
                ReachServer(setOut);

            if (Outcome(trips[i]) is { } outcome)
            {
                next = (trips[i].Request, outcome);
                trips.RemoveAt(i);
                return true;
            }
        }

        next = default;
        return false;
    }

    private void ReachServer(Trip trip)
    {
        web.Send(trip.Request, timeLimit: 0);
        web.TryReceive(out var back);

        // That nobody is there needs no way back.
        (trip.Answer, trip.Due) = (back.Answer, back.Answer.Status == 0 ? network.Now : network.Arrival(isReliable: true));
    }

    private WebAnswer? Outcome(Trip trip)
    {
        if (trip.Answer is { } answer && trip.Due <= network.Now)
        {
            if (answer.Status == 0 || !cable.IsCut)
                return answer;

            trip.Due = double.PositiveInfinity;
        }

        return network.Now >= trip.Limit ? WebAnswer.TimedOut : null;
    }

    private sealed record Trip(WebRequest Request, double Limit)
    {
        /// <summary>When the request is at the server, and from then on when its answer is back.</summary>
        public double Due { get; set; }

        public WebAnswer? Answer { get; set; }
    }
}
