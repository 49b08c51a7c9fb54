using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

/// <summary>A request that waits for its answer. It ends once: with the answer, or when its time is up.</summary>
public sealed class VNURequestUnit(IVNURequest request, Action<ByteReader?, VNURequestUnit>? callback, float timeOut)
{
    public enum State { None, Requesting, Completed, Timeout }

    public IVNURequest Request { get; } = request ?? throw new ArgumentNullException(null, "VNURequestUnit request cannot be null!");

    public int Id => (int)Request.GetRequestType();

    /// <summary>Real seconds: a game that is paused does not wait longer.</summary>
    public float TimeOut => timeOut;

    public float TimeElapsed { get; private set; }

    public bool IsTimeOut => TimeOut <= TimeElapsed;

    /// <summary>It has left without a link.</summary>
    internal bool IsLoose { get; set; }

    /// <summary>Nothing has been done yet: it is asked again over the next link, unless its time is up before.</summary>
    internal bool AwaitsLink { get; set; }

    public State StateStatus { get; private set; } = State.Requesting;

    public void Requesting(float seconds) => TimeElapsed += seconds;

    public void OnCompleted(ByteReader reader) => End(State.Completed, reader);

    public void OnTimeout() => End(State.Timeout, null);

    private void End(State how, ByteReader? reader)
    {
        if (StateStatus != State.Requesting)
            return;

        StateStatus = how;
        callback?.Invoke(reader, this);
    }
}
