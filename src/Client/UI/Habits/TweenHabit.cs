using Quellmark.Client.UI.Elements;
using Quellmark.Engine;

namespace Quellmark.Client.UI;

/// <summary>A movement that is described where its element is built, and played whenever somebody wants it.</summary>
public abstract class TweenHabit : Habit
{
    private readonly List<Tween> running = [];
    private bool isWanted;

    public float duration { get; init; } = 0.3f;

    public float delay { get; init; }

    public Func<float, float> ease { get; init; } = Ease.OutQuad;

    /// <summary>How often it plays; a negative number means without end.</summary>
    public int loop { get; init; } = 1;

    /// <summary>Every second time it runs backwards.</summary>
    public bool pingPong { get; init; }

    /// <summary>Plays when the element is shown for the first time.</summary>
    public bool playOnAwake { get; init; }

    /// <summary>Plays whenever the element is shown.</summary>
    public bool playOnEnable { get; init; }

    /// <summary>Plays when this begins to hold, and stops when it ends.</summary>
    public Func<bool>? PlaysWhile { get; init; }

    public abstract void Play();

    /// <summary>Ends it without completing; other movements of the element go on.</summary>
    public virtual void Stop()
    {
        foreach (var tween in running)
            tween.Kill();

        running.Clear();
    }

    protected internal override void Started()
    {
        if (playOnAwake && !playOnEnable)
            Play();
    }

    protected internal override void OnShown()
    {
        isWanted = false;

        if (playOnEnable)
            Play();
    }

    protected internal override void Update(float seconds)
    {
        if (PlaysWhile?.Invoke() is not { } wanted || wanted == isWanted)
            return;

        isWanted = wanted;

        if (wanted)
            Play();
        else
            Stop();
    }

    protected Tween Run(float seconds, Action<float> apply)
    {
        running.RemoveAll(static tween => tween.IsDone);
        running.Add(Element.Animate(seconds, apply).Ease(ease).Loop(loop == 0 ? 1 : loop, pingPong));
        return running[^1];
    }
}
