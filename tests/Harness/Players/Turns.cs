using System.Runtime.ExceptionServices;

namespace Quellmark.Harness;

/// <summary>
/// Lets several scripts that wait for frames run side by side. Each has a thread to keep its place on, but only one runs at a time, and
/// after every frame they come in the same order: a seed repeats as it does with one.
/// </summary>
/// <param name="passFrame">One frame of every program.</param>
public sealed class Turns(Action passFrame)
{
    private readonly List<Script> scripts = [];
    private int current;
    private ExceptionDispatchInfo? failure;

    /// <summary>The same as <see cref="PassFrames"/> for somebody who has no company.</summary>
    public static void Alone(Action passFrame, Func<bool> isEnough)
    {
        do
            passFrame();
        while (!isEnough());
    }

    /// <summary>Until all have ended. What one of them throws ends the others, and comes out here.</summary>
    public void Run(IEnumerable<Action> actions)
    {
        scripts.AddRange(actions.Select(action => new Script(action)));
        var threads = scripts.ConvertAll(script => new Thread(() => Perform(script)) { IsBackground = true });

        threads.ForEach(thread => thread.Start());
        scripts[current = 0].Go.Release();
        threads.ForEach(thread => thread.Join());
        scripts.Clear();
        failure?.Throw();
    }

    /// <summary>Lets frames pass, at least one, until it is enough. The others act meanwhile.</summary>
    public void PassFrames(Func<bool> isEnough)
    {
        if (scripts.Count == 0)
        {
            Alone(passFrame, isEnough);
            return;
        }

        var own = scripts[current];
        (own.IsEnough, own.Thrown) = (isEnough, null);

        if (NextInTurn() is var next && next != own)
        {
            next.Go.Release();
            own.Go.Wait();
        }

        if (failure is not null)
            throw new OperationCanceledException();

        own.Thrown?.Throw();
    }

    private void Perform(Script script)
    {
        script.Go.Wait();

        try
        {
            script.Action();
        }
        catch (Exception thrown)
        {
            failure ??= ExceptionDispatchInfo.Capture(thrown);
        }

        script.HasEnded = true;

        if (!scripts.TrueForAll(other => other.HasEnded))
            NextInTurn().Go.Release();
    }

    // Whoever waits runs the frames and asks for all: a change of thread costs more than most frames.
    private Script NextInTurn()
    {
        while (true)
        {
            current = (current + 1) % scripts.Count;

            try
            {
                if (current == 0 && failure is null)
                    passFrame();
            }
            catch (Exception thrown)
            {
                failure = ExceptionDispatchInfo.Capture(thrown);
            }

            if (scripts[current] is { HasEnded: false } script && (failure is not null || script.IsDue()))
                return script;
        }
    }

    private sealed record Script(Action Action)
    {
        public SemaphoreSlim Go { get; } = new(0);

        public Func<bool> IsEnough { get; set; } = () => true;

        /// <summary>By its question, on whichever thread asked it.</summary>
        public ExceptionDispatchInfo? Thrown { get; set; }

        public bool HasEnded { get; set; }

        public bool IsDue()
        {
            try
            {
                return IsEnough();
            }
            catch (Exception thrown)
            {
                Thrown = ExceptionDispatchInfo.Capture(thrown);
                return true;
            }
        }
    }
}
