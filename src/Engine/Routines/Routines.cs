namespace Quellmark.Engine;

/// <summary>
/// Runs routines. The first stretch of a routine runs inside the call that starts it, up to the first wait.
/// A routine ends with its owner, when it is stopped, or when it fails; none of its closing steps run then.
/// </summary>
public sealed class Routines(Clock clock, Log log)
{
    private readonly List<Routine> running = [];
    private int ended;

    public int Count => running.Count - ended;

    /// <summary>Starts a routine that belongs to <paramref name="owner"/>: a component, or any object that can stop it.</summary>
    public Routine Start(IEnumerator<Wait> body, object owner)
    {
        var routine = new Routine(body, owner);
        running.Add(routine);
        Resume(routine);
        return routine;
    }

    /// <summary>Stops a routine; one that has ended, or none, is no fault.</summary>
    public void Stop(Routine? routine)
    {
        if (routine is null or { IsDone: true })
            return;

        routine.IsDone = true;
        ended++;
    }

    public void StopAll(object owner)
    {
        foreach (var routine in running)
        {
            if (ReferenceEquals(routine.Owner, owner))
                Stop(routine);
        }
    }

    internal void Update()
    {
        // By index: routines may start others, whose first wait began in this frame.
        for (int i = 0; i < running.Count; i++)
        {
            var routine = running[i];

            if (!routine.IsDone && !routine.Wait.IsForEndOfFrame && routine.Since < clock.Frame)
                Continue(routine);
        }

        Sweep();
    }

    internal void EndFrame()
    {
        for (int i = 0; i < running.Count; i++)
        {
            var routine = running[i];

            if (!routine.IsDone && routine.Wait.IsForEndOfFrame)
                Continue(routine);
        }

        Sweep();
    }

    private void Continue(Routine routine)
    {
        if (routine.Owner is IMortal { IsDestroyed: true })
            Stop(routine);
        else if (IsOver(routine))
            Resume(routine);
    }

    private bool IsOver(Routine routine)
    {
        try
        {
            return routine.Wait.IsOver(clock);
        }
        catch (Exception failure)
        {
            log.Failure(routine.Owner, failure);
            Stop(routine);
            return false;
        }
    }

    private void Resume(Routine routine)
    {
        try
        {
            if (routine.Body.MoveNext())
            {
                routine.Wait = routine.Body.Current.From(clock);
                routine.Since = clock.Frame;
                return;
            }
        }
        catch (Exception failure)
        {
            log.Failure(routine.Owner, failure);
        }

        Stop(routine);
    }

    private void Sweep()
    {
        if (ended == 0)
            return;

        running.RemoveAll(static routine => routine.IsDone);
        ended = 0;
    }
}
