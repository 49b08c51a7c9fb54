using Quellmark.Engine;

namespace Quellmark.Harness;

/// <summary>Whoever has a client, with a screen or without, and a way into its world for what no hand could bring about.</summary>
public abstract class Participant
{
    /// <summary>Of his client.</summary>
    public abstract World World { get; }

    public void Do(Action action)
    {
        using var _ = World.Enter();
        action();
    }

    public T Ask<T>(Func<T> question)
    {
        using var _ = World.Enter();
        return question();
    }
}
