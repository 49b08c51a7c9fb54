using Quellmark.Engine;
using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

public interface IVNUReceiveResponse
{
    void Read(ByteReader reader);

    /// <summary>Takes the answer over into the player's model. It runs for a success alone, and before the asker hears of it.</summary>
    void Execute();
}

/// <summary>What the game server has answered. As it stands it has no body and changes nothing.</summary>
public abstract class VNUBaseReceiveResponse : IVNUReceiveResponse
{
    /// <summary>With any other than <see cref="ErrorCode.OK"/>, the fields of the response mean nothing.</summary>
    public ErrorCode ErrorCode { get; private set; }

    public int errorCode => (int)ErrorCode;

    public virtual void Read(ByteReader reader) { }

    public virtual void Execute() { }

    /// <summary>Reads a response and applies it. No reader stands for no answer in time.</summary>
    public static R GetResponseData<R>(ByteReader? reader) where R : VNUBaseReceiveResponse, new()
    {
        var response = new R();

        try
        {
            response.ErrorCode = reader is null ? ErrorCode.REQUEST_TIME_OUT : (ErrorCode)reader.GetInt();

            if (response.ErrorCode == ErrorCode.OK)
            {
                response.Read(reader!);
                response.Execute();
            }
        }
        catch (Exception failure)
        {
            World.Current.Log.Error($"Could not read the data of class = {typeof(R).Name}, reason:{failure}");
            response.ErrorCode = ErrorCode.FAILED;
        }

        return response;
    }
}
