namespace Quellmark.Engine;

/// <summary>
/// The tweens of a world. A tween belongs to a target: killing by target, or the target's destruction, ends it
/// without completing.
/// </summary>
public sealed class Tweens(Clock clock, Log log)
{
    private readonly List<Tween> running = [];

    public int Count => running.Count;

    /// <summary>Hands the eased progress from 0 to 1 to <paramref name="apply"/>.</summary>
    public Tween Run(object? target, float seconds, Action<float> apply)
    {
        var tween = new Tween(target, seconds, apply);
        running.Add(tween);
        return tween;
    }

    /// <summary>Ends all tweens of a target where they are; none of them completes.</summary>
    public void Kill(object target)
    {
        foreach (var tween in running)
        {
            if (ReferenceEquals(tween.Target, target))
                tween.Kill();
        }
    }

    public bool IsMoving(object target)
    {
        foreach (var tween in running)
        {
            if (!tween.IsDone && ReferenceEquals(tween.Target, target))
                return true;
        }

        return false;
    }

    internal void Update()
    {
        // By index: a tween that completes may start the next one.
        for (int i = 0; i < running.Count; i++)
        {
            var tween = running[i];

            if (tween.Target is IMortal { IsDestroyed: true })
                tween.Kill();

            if (tween.IsDone)
                continue;

            try
            {
                tween.Advance(tween.IsOnRealTime ? clock.RealDeltaTime : clock.DeltaTime);
            }
            catch (Exception failure)
            {
                log.Failure(tween.Target, failure);
                tween.Kill();
            }
        }

        running.RemoveAll(static tween => tween.IsDone);
    }
}
