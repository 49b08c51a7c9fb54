using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public interface IVNURequest
{
    RequestType GetRequestType();

    /// <summary>Writes the body alone, never the frame's kind or the type.</summary>
    void Write(ByteWriter writer);
}

/// <summary>Something that is asked of the game server. As it stands it has no body.</summary>
public abstract class VNUBaseRequest(RequestType type) : IVNURequest
{
    public RequestType RequestType => type;

    public RequestType GetRequestType() => type;

    public virtual void Write(ByteWriter writer) { }
}
