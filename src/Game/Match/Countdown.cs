namespace Quellmark.Game.Match;

/// <summary>
/// The countdown of a seat that keeps its own time, in whole seconds. Its first tick tells the full length and its last one 0.
/// </summary>
internal sealed class Countdown
{
    private bool isFirstTick;
    private float sinceTick;

    public int SecondsLeft { get; set; }

    public bool IsRunning { get; private set; }

    /// <summary>It waits until the player has seen his new shop.</summary>
    public bool IsAboutToStart { get; private set; }

    public void Start(int seconds) => (SecondsLeft, IsRunning, isFirstTick) = (seconds, true, true);

    /// <summary>Stands still where it is.</summary>
    public void Hold() => (IsRunning, IsAboutToStart) = (false, false);

    /// <summary>Goes on from where it was held.</summary>
    public void GoOn() => (IsRunning, isFirstTick, IsAboutToStart) = (true, true, false);

    /// <summary>Forgets what was left of the last phase.</summary>
    public void Clear(bool isAboutToStart) => (SecondsLeft, IsRunning, IsAboutToStart) = (0, false, isAboutToStart);

    /// <summary>True when another second has passed.</summary>
    public bool TryTick(float seconds)
    {
        sinceTick += seconds;

        if (sinceTick < 1)
            return false;

        sinceTick = 0;
        SecondsLeft -= isFirstTick ? 0 : 1;
        isFirstTick = false;
        return true;
    }

    /// <summary>True when nothing is left; then it stops.</summary>
    public bool TryEnd()
    {
        if (SecondsLeft >= 1)
            return false;

        IsRunning = false;
        return true;
    }
}
