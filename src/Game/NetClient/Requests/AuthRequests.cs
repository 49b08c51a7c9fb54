using Quellmark.Game.Wire;

namespace Quellmark.Game.NetClient;

// A second way of showing a ticket. This client shows its own when it connects.

public abstract class AuthRequest(RequestType type, string playFabId, string authTicket) : VNUBaseRequest(type)
{
    public override void Write(ByteWriter writer)
    {
        writer.Put(playFabId);
        writer.Put(authTicket);
    }
}

public sealed class AuthTicketRequest(string playFabId, string authTicket)
    : AuthRequest(RequestType.AUTH_CONNECTION, playFabId, authTicket);

public sealed class AuthRetryRequest(string playFabId, string authTicket) : AuthRequest(RequestType.AUTH_RETRY, playFabId, authTicket);

public sealed class AuthTicketResponse : VNUBaseReceiveResponse;

public sealed class AuthRetryResponse : VNUBaseReceiveResponse;
