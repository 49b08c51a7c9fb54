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

/// <summary>A request whose body is one number.</summary>
public abstract class NumberRequest(RequestType type, int number) : VNUBaseRequest(type)
{
    public sealed override void Write(ByteWriter writer) => writer.Put(number);
}

/// <summary>A request whose body is one text.</summary>
public abstract class TextRequest(RequestType type, string? text) : VNUBaseRequest(type)
{
    public sealed override void Write(ByteWriter writer) => writer.Put(text);
}
