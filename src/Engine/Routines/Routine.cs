namespace Quellmark.Engine;

/// <summary>A method that goes on over many frames.</summary>
public sealed class Routine : IAwaited
{
    internal Routine(IEnumerator<Wait> body, object owner)
    {
        Body = body;
        Owner = owner;
    }

    /// <summary>True once it has come to its end or was stopped.</summary>
    public bool IsDone { get; internal set; }

    internal IEnumerator<Wait> Body { get; }

    internal object Owner { get; }

    internal Wait Wait { get; set; }

    /// <summary>The frame in which the present wait began.</summary>
    internal long Since { get; set; }
}
