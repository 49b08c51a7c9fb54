using System.Net;
using Quellmark.Engine;
using Quellmark.Engine.Net;
using Quellmark.Game.Wire;

namespace Quellmark.LocalServices.GameServer;

/// <summary>
/// Brings what players send to whoever deals with it. Each is one transaction; every request is answered, and one that fails costs
/// itself and nothing else.
/// </summary>
public sealed class Dispatcher(Services services)
{
    private readonly Dictionary<RequestType, RequestHandler> requests = [];
    private readonly Dictionary<MessageToServer, Action<Call>> messages = [];
    private readonly Dictionary<short, Action<Call>> frames = [];

    // A menu that opens asks a dozen things at once, and nobody presses ten buttons a second.
    private readonly RateLimit<string> rate = new(services.World.Clock, perSecond: 10, burst: 60);
    private readonly ByteWriter answer = new();

    public void On(RequestType type, RequestHandler handler) => requests.Add(type, handler);

    public void On(MessageToServer id, Action<Call> handler) => messages.Add(id, handler);

    /// <summary>For a kind of frame that is neither request nor message.</summary>
    public void OnFrame(short kind, Action<Call> handler) => frames.Add(kind, handler);

    /// <param name="playerId">None for somebody who has not proved who he is.</param>
    internal void Answer(string? playerId, short kind, RequestType type, ByteReader body, Peer? peer, IPEndPoint address)
    {
        ErrorCode code =
            playerId is null ? ErrorCode.REQUEST_UNCONNECTED
            : !rate.Allows(playerId) ? ErrorCode.FAILED
            : requests.TryGetValue(type, out var handler) ? Run(handler, playerId)
            : ErrorCode.WRONG_TYPE_REQUEST_HANDLER;

        if (code != ErrorCode.OK)
        {
            Begin(code);
            Send();
        }

        ErrorCode Run(RequestHandler handler, string asker)
        {
            var outcome = ErrorCode.OK;
            Begin(outcome);

            try
            {
                services.Store.TryTransaction(() =>
                {
                    // First in the line, so that the answer goes before all that the handler pushes.
                    services.Store.AfterCommit(Send);
                    outcome = handler(new Call(services, asker, body, answer));
                    return outcome == ErrorCode.OK;
                });

                return outcome;
            }
            catch (WireException)
            {
                return ErrorCode.InvalidParams;
            }
            catch (Exception failure)
            {
                services.World.Log.Failure(type, failure);
                return ErrorCode.INTERNAL_SERVER_ERROR;
            }
        }

        void Begin(ErrorCode outcome)
        {
            answer.Reset();
            answer.Put(kind);
            answer.Put((int)type);
            answer.Put((int)outcome);
        }

        void Send() => services.Link.Send(peer, address, answer.Data);
    }

    internal void Hear(string playerId, MessageToServer id, ByteReader body) => Hear(playerId, messages.GetValueOrDefault(id), body);

    internal void Hear(string playerId, short kind, ByteReader body) => Hear(playerId, frames.GetValueOrDefault(kind), body);

    private void Hear(string playerId, Action<Call>? handler, ByteReader body)
    {
        if (handler is not null && rate.Allows(playerId))
            services.Store.Transaction(() => handler(new Call(services, playerId, body, answer)));
    }
}
