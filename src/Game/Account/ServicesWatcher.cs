using Quellmark.Engine;
using Quellmark.Game.Core;

namespace Quellmark.Game.Account;

/// <summary>Starts the services on the client's own machine.</summary>
public interface IServicesStarter
{
    /// <summary>Whether those that were started last are still there, ready or not.</summary>
    bool IsRunning { get; }

    /// <summary>The sentence with which they have given up, if they have.</summary>
    string? Problem { get; }

    void Start();
}

/// <summary>
/// Sees to it that a client which plays on its own machine finds the services there: it asks for them every few seconds, which also keeps
/// them from leaving, and starts them when nobody answers. A world that was never told to <see cref="Watch"/> waits for nothing.
/// </summary>
public sealed class ServicesWatcher
{
    /// <summary>What the services answer, and a stranger on their port does not.</summary>
    public const string Greeting = "Quellmark";

    /// <summary>What they answer while they are another user's.</summary>
    public const string Taken = "Another user of this machine has the game open, or a match that goes on. "
        + "Close it there first, or choose other ports with --ports.";

    private const double SecondsWhileWell = 3;
    private const double SecondsWhileStarting = 0.1;
    private const double SecondsAfterFailure = 30;

    // Services that end without a word have found others at work, which may still be starting.
    private const double SecondsBetweenStarts = 2;

    private bool isWatching;
    private double nextQuestion;
    private double missedSince;
    private double startedAt = double.NegativeInfinity;

    /// <summary>The services are not there yet, but on their way: a login should wait.</summary>
    public bool IsStarting { get; private set; }

    /// <summary>Why there are no services, in their own words if they have left any.</summary>
    public string? Problem { get; private set; }

    public void Watch(World world, IServicesStarter starter)
    {
        var deployment = world.Get<Deployment>();

        if (!deployment.IsServerHere)
            return;

        isWatching = true;
        Begin(world.Clock.Seconds);

        // A routine of its own: the world's list of actions is emptied with every scene.
        world.Routines.Start(KeepAsking(), this);

        IEnumerator<Wait> KeepAsking()
        {
            string address = deployment.ServicesPing;

            while (true)
            {
                yield return Wait.For(world.Web.Get(address, answer => Hear(world, starter, answer), timeLimit: 2));
                yield return Wait.Until(() => world.Clock.Seconds >= nextQuestion);
            }
        }
    }

    /// <summary>
    /// Somebody is about to log in, or has got no answer. It asks at once, starts the services at once if they are gone, and counts them as
    /// on their way until it knows.
    /// </summary>
    public void LookAgain(World world)
    {
        if (isWatching && !IsStarting)
            Begin(world.Clock.Seconds);
    }

    private void Begin(double now)
    {
        (IsStarting, Problem) = (true, null);
        (missedSince, nextQuestion, startedAt) = (now, now, double.NegativeInfinity);
    }

    private void Hear(World world, IServicesStarter starter, WebAnswer answer)
    {
        double now = world.Clock.Seconds;

        if (answer.IsSuccess && answer.Text == Greeting)
        {
            (IsStarting, Problem, nextQuestion) = (false, null, now + SecondsWhileWell);
            return;
        }

        if (!IsStarting)
            Begin(now);

        var deployment = world.Get<Deployment>();
        string? refusal = answer.Text == Taken ? Taken : startedAt >= missedSince ? starter.Problem : null;

        if (refusal is not null || now - missedSince > deployment.connectInitTimeout)
        {
            Problem = refusal ?? $"The services do not answer on port {deployment.WebPort}.";
            (IsStarting, nextQuestion) = (false, now + SecondsAfterFailure);
            world.Log.Warning(Problem);
            return;
        }

        if (!starter.IsRunning && now - startedAt >= SecondsBetweenStarts)
        {
            startedAt = now;
            starter.Start();
        }

        nextQuestion = now + SecondsWhileStarting;
    }
}
