using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public interface IVNUMessageReceiver
{
    /// <summary>Reads the body into fields, and changes nothing else: a message that cannot be read has no effect.</summary>
    void Read(ByteReader reader);

    void Process();
}

/// <summary>A message from a server, on either link. Every message that arrives gets a receiver of its own.</summary>
public abstract class VNUBaseMessageReceiver : IVNUMessageReceiver
{
    /// <summary>As it stands the message has no body.</summary>
    public virtual void Read(ByteReader reader) { }

    public abstract void Process();
}
